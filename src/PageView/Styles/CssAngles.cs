/*
 * Turns an angle into degrees: the letters at the end are cut off as the unit, and the rest is
 * read as a number in the invariant culture.
 */
namespace Orvo.Pages;

using System.Globalization;

static class CssAngles
{
    /// <summary>An angle in degrees; a number without a unit counts as such.</summary>
    public static float? Parse(string text)
    {
        int end = text.Length;
        while (end > 0 && char.IsAsciiLetter(text[end - 1]))
            end--;
        if (!float.TryParse(text.AsSpan(0, end), NumberStyles.Float, CultureInfo.InvariantCulture, out float number))
            return null;
        // 0.25turn and 100grad both give 90; an unknown unit gives null.
        return text[end..].ToLowerInvariant() switch
        {
            "" or "deg" => number,
            "rad" => number * 180 / MathF.PI,
            "turn" => number * 360,
            "grad" => number * 0.9f,
            _ => null,
        };
    }
}
