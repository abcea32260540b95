namespace Orvo.Consts;

/// <summary>The languages of the game, by the codes that files, settings and servers use.</summary>
static partial class Language
{
    public const string JA = "ja", EN = "en", DE = "de", FR = "fr";

    public static List<string> List => [JA, EN, DE, FR];
}
