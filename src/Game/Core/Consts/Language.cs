namespace Orvo.Consts;

public static class Language
{
    public const string JA = "ja", EN = "en", DE = "de", FR = "fr";

    public enum LanguageType
    {
        JA,
        EN,
        DE,
        FR,
    }

    /// <summary>The languages the game speaks.</summary>
    public static List<string> List => [JA, EN, DE, FR];

    public static string GetLanguageFromLanguageType(LanguageType langType) => langType switch
    {
        LanguageType.JA => JA,
        LanguageType.DE => DE,
        LanguageType.FR => FR,
        _ => EN,
    };
}
