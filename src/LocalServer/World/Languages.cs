namespace Orvo.Server;

/// <summary>The four languages of the game. Clients send codes (de) or locales (de_DE).</summary>
static class Languages
{
    public static readonly string[] All = ["en", "ja", "de", "fr"];

    public static string Of(string? codeOrLocale) =>
        codeOrLocale is { Length: >= 2 } && All.Contains(codeOrLocale[..2]) ? codeOrLocale[..2] : "en";
}
