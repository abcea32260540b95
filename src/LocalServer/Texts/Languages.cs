namespace Orvo.Server;

/// <summary>How each language writes dates and numbers. Clients send codes (de) or locales (de_DE).</summary>
static class Languages
{
    public static string Of(string? codeOrLocale) =>
        codeOrLocale is { Length: >= 2 } && Consts.Language.List.Contains(codeOrLocale[..2]) ? codeOrLocale[..2] : Consts.Language.EN;

    /// <summary>Day and month, in the order that the reader knows.</summary>
    public static string Day(DateTimeOffset at, string language) => at.ToString(language switch { "de" => "dd.MM.", "fr" => "dd/MM", "ja" => "MM/dd", _ => "d MMM" });

    public static string Date(DateTimeOffset at, string language) =>
        at.ToString(language switch { "de" => "dd.MM.yyyy", "fr" => "dd/MM/yyyy", "ja" => "yyyy/MM/dd", _ => "d MMM yyyy" });

    /// <summary>A number in groups of three digits. A German would read "3,000" as three.</summary>
    public static string Amount(long number, string language) =>
        number.ToString("N0").Replace(',', language switch { "de" => '.', "fr" => '\u00A0', _ => ',' });
}
