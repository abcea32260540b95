namespace Orvo.Core;

static class AppVersion
{
    /// <summary>Servers compare it with the lowest version that they still talk to.</summary>
    public const string Name = "6.0.2";
}
