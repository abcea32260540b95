/*
 * Reads numbers in the invariant culture, with a point for decimals on any machine, and gives null
 * for missing or unreadable text.
 */
namespace Orvo.Pages;

using System.Globalization;

/// <summary>Numbers in styles and attributes.</summary>
static class CssNumbers
{
    /// <summary>50% is 0.5.</summary>
    public static float? Parse(string? text)
    {
        bool isShare = text is [.., '%'];
        // 1e99 is read as infinity without failing, hence the second check.
        if (!float.TryParse(isShare ? text![..^1] : text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) || !float.IsFinite(number))
            return null;
        return isShare ? number / 100 : number;
    }

    public static int? Int(string? text) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : null;
}
