namespace Orvo.Localizations;

/// <summary>Offers short forms for screens that say much: <c>using static Orvo.Localizations.Wording</c>.</summary>
static class Wording
{
    public static string Localized(string key) => LocalizationManager.Instance.GetValue(key);

    /// <summary>Writes a number with its thousands set off as the language does it.</summary>
    public static string Amount(long number) => number.ToString("N0", LocalizationManager.Instance.NumberFormat);

    /// <summary>Writes a number that may have decimals.</summary>
    public static string Decimal(double number, string format = "#,0.###") => number.ToString(format, LocalizationManager.Instance.NumberFormat);
}
