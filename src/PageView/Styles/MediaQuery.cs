/*
 * Answers whether a media query list holds for a Viewport. Fits cuts the list at its commas, and
 * one part that holds is enough. FitsOne takes off a leading "not" or "only", cuts the rest at
 * "and" and wants each piece to hold. A piece in brackets goes to HasFeature, or back to FitsOne
 * if it holds "not" or further brackets. HasFeature tries the range form with its signs first,
 * then the form "name: value". Nothing is kept between calls.
 */
namespace Orvo.Pages;

using System.Globalization;
using System.Text.RegularExpressions;

/// <summary>Whether the rules of an <c>@media</c> block hold for a view.</summary>
static partial class MediaQuery
{
    /// <summary>
    /// An empty query fits any view. The text is lowercased here because the words below are
    /// compared exactly and Unit only looks for small letters.
    /// </summary>
    public static bool Fits(string query, Viewport view) => query == "" || CssText.Split(query, ',').Exists(part => FitsOne(part.ToLowerInvariant(), view));

    static bool FitsOne(string query, Viewport view)
    {
        // The "not" turns round the whole rest, "and" included: "not screen and (color)" fails
        // because both pieces hold. A doubled "not" never fits.
        if (query.StartsWith("not ", StringComparison.Ordinal))
            return !query.StartsWith("not not", StringComparison.Ordinal) && !FitsOne(query[4..], view);
        if (query.StartsWith("only ", StringComparison.Ordinal))
            query = query[5..];
        // The outer brackets come off before the test: "((color) or (hover))" becomes "(color) or
        // (hover)", and one option is enough. A bare word that is not listed, such as "print",
        // does not hold.
        return And().Split(query).All(part => part.Trim() switch
        {
            "all" or "screen" or "" => true,
            ['(', .. var inside, ')'] => inside.StartsWith("not ", StringComparison.Ordinal) ? !FitsOne(inside[4..], view)
                : inside.StartsWith('(') ? Or().Split(inside).Any(option => FitsOne(option, view)) : HasFeature(inside, view),
            var other => other.StartsWith("not ", StringComparison.Ordinal) && !FitsOne(other[4..], view),
        });
    }

    static bool HasFeature(string feature, Viewport view)
    {
        // With a width of 500, "400px <= width < 700px" is tested as 400 <= 500 and 500 < 700. A
        // half that is missing is an empty group, which Compare lets pass.
        if (Comparison().Match(feature) is { Success: true } range)
        {
            // (400px <= width < 700px) and its halves
            float size = range.Groups["name"].Value == "height" ? view.Height : view.Width;
            return Compare(range.Groups["low"].Value, range.Groups["lowSign"].Value, size, view, isLeft: true)
                && Compare(range.Groups["high"].Value, range.Groups["highSign"].Value, size, view, isLeft: false);
        }

        string[] parts = feature.Split(':', 2, StringSplitOptions.TrimEntries);
        string value = parts.Length > 1 ? parts[1] : "";
        // NaN makes each comparison with it false, so a feature whose length cannot be read does
        // not hold.
        float Pixels() => LengthParser.Parse(value, new Units(16, 16, view))?.Pixels ?? float.NaN;
        float Shape() => (value.Split('/') is [var width, var height] ? CssNumbers.Parse(width) / CssNumbers.Parse(height) : CssNumbers.Parse(value)) ?? float.NaN;
        return parts[0] switch
        {
            "min-width" or "min-device-width" => view.Width >= Pixels(),
            "max-width" or "max-device-width" => view.Width <= Pixels(),
            "min-height" or "min-device-height" => view.Height >= Pixels(),
            "max-height" or "max-device-height" => view.Height <= Pixels(),
            "width" or "device-width" => value == "" || view.Width == Pixels(),
            "height" => value == "" || view.Height == Pixels(),
            "min-aspect-ratio" => view.Width / view.Height >= Shape(),
            "max-aspect-ratio" => view.Width / view.Height <= Shape(),
            "orientation" => value == (view.Width > view.Height ? "landscape" : "portrait"),
            "-webkit-min-device-pixel-ratio" or "min-resolution" => Ratio(value) <= view.PixelsPerUnit,
            "-webkit-max-device-pixel-ratio" or "max-resolution" => Ratio(value) >= view.PixelsPerUnit,
            "prefers-color-scheme" => value == "light",
            "prefers-reduced-motion" => value == "no-preference",
            "hover" or "any-hover" => value == "hover",
            "pointer" or "any-pointer" => value is "coarse" or "",
            "color" or "scripting" => true,
            _ => false,
        };
    }

    static bool Compare(string limit, string sign, float size, Viewport view, bool isLeft)
    {
        if (limit == "")
            return true;
        float pixels = LengthParser.Parse(limit.Trim(), new Units(16, 16, view))?.Pixels ?? float.NaN;
        // The limit keeps the side of the sign it was written on, so the sign never has to be
        // turned round.
        var (a, b) = isLeft ? (pixels, size) : (size, pixels);
        return sign switch { "<" => a < b, "<=" => a <= b, ">" => a > b, ">=" => a >= b, _ => a == b };
    }

    static float Ratio(string text)
    {
        // The unit is cut off before reading: "192dpi" gives 192 / 96 = 2, while "2dppx" and plain
        // "2" give 2. Unreadable text gives NaN, which fails both the lower and the upper test.
        float value = float.TryParse(Unit().Replace(text, ""), NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : float.NaN;
        return text.EndsWith("dpi", StringComparison.Ordinal) ? value / 96 : value;
    }

    /// <summary>
    /// Skips an "and" whose next bracket is a closing one, as that one stands inside brackets.
    /// </summary>
    [GeneratedRegex(@"\band\b(?![^(]*\))")]
    private static partial Regex And();

    [GeneratedRegex(@"\bor\b(?![^(]*\))")]
    private static partial Regex Or();

    [GeneratedRegex(@"[a-z]+$")]
    private static partial Regex Unit();

    /// <summary>
    /// The lookbehind at the end asks for a sign somewhere, so a bare "width" does not match and is
    /// left to the named features.
    /// </summary>
    [GeneratedRegex(@"^(?:(?<low>[^<>=]+?)\s*(?<lowSign>[<>]=?|=)\s*)?(?<name>width|height)\s*(?:(?<highSign>[<>]=?|=)\s*(?<high>[^<>=]+))?$(?<=[<>=].*)")]
    private static partial Regex Comparison();
}
