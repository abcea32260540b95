/*
 * Turns a language type into its language text; a type without a case of its own, EN included,
 * gives EN.
 */
namespace Orvo.Consts;

public static partial class Language
{
    public enum LanguageType
    {
        JA,
        EN,
        DE,
        FR,
    }

    public static string GetLanguageFromLanguageType(LanguageType langType) => langType switch
    {
        LanguageType.JA => JA,
        LanguageType.DE => DE,
        LanguageType.FR => FR,
        _ => EN,
    };
}
