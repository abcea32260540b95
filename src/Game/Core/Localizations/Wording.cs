namespace Orvo.Localizations;

/// <summary>Offers short forms for screens that say much: <c>using static Orvo.Localizations.Wording</c>.</summary>
static class Wording
{
    public static string Localized(string key) => LocalizationManager.Instance.GetValue(key);

    /// <inheritdoc cref="LocalizationManager.Amount"/>
    public static string Amount(long number) => LocalizationManager.Instance.Amount(number);
}
