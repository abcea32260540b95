using Orvo.Engine;

/// <summary>The moments that advertising partners count. They are only noted.</summary>
public sealed class AdManager : Component
{
    public static void TrackLaunch(string userId, string reengagementParam)
    {
    }
}
