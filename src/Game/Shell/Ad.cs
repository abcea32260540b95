namespace Orvo.Shell;

/// <summary>Advertising, which the server can switch on. This client has none to show.</summary>
public static class Ad
{
    public enum AdType
    {
        AdNetwork = 1,
    }
}
