namespace Orvo.Core;

static class AppVersion
{
    /// <summary>The program's version. Servers compare it with the lowest one that they still talk to.</summary>
    public const string Name = "6.0.2";
}
