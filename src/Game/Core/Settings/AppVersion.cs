namespace Orvo.Core;

static class AppVersion
{
    /// <summary>The program's version, from <c>Directory.Build.props</c>. Servers compare it with the lowest one that they still talk to.</summary>
    public static string Name { get; } = typeof(AppVersion).Assembly.GetName().Version!.ToString(fieldCount: 3);
}
