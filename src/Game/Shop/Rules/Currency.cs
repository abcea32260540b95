namespace Orvo.Shop;

using System.Globalization;
using static Orvo.Localizations.Wording;

/// <summary>The two currencies in which the game is sold.</summary>
static class Currency
{
    public const string Yen = "JPY", Dollar = "USD";

    /// <summary>Tells whether a currency is the yen. Some stores name the sign instead of the code, in either of its widths.</summary>
    public static bool IsYen(string currency) => currency is Yen or "￥" || currency.StartsWith('¥');

    /// <returns>The price as players read it; empty for one that is no number.</returns>
    public static string Format(string price, string currency)
    {
        if (!decimal.TryParse(price, CultureInfo.InvariantCulture, out decimal amount))
            return "";
        var (sign, decimals) = IsYen(currency) ? ("¥", "N0") : ("$", "N2");
        return string.Format(Localized("APP_PRICE"), sign, Decimal((double)amount, decimals));
    }
}
