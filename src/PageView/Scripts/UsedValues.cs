/*
 * Computes the strings that a style query gets back. GetUsedValue fetches the current screen,
 * refreshes it, finds the element's style, area and box under the screen's root, and picks the
 * answer by property name. The small writers below it turn keywords, numbers, lengths and colours
 * into CSS text, with a point as the decimal mark whatever the player's language. Nothing is kept
 * between calls, so each query pays for a refresh and its lookups.
 */
namespace Orvo.Pages;

using System.Globalization;
using AngleSharp.Css.Dom;

/// <summary>Answers <c>getComputedStyle</c> from the layout.</summary>
sealed class UsedValues(Func<PageScreen> findScreen) : ICssUsedValueProvider
{
    public string? GetUsedValue(IElement element, string propertyName)
    {
        var screen = findScreen();
        // Refreshed before the lookups, so that style, area and box come from the same state of
        // the screen.
        screen.Refresh();
        // An element without a style answers "none" for display and null for other names.
        if (PageElements.StyleOf(screen.Root, element) is not { } style)
            return propertyName == "display" ? "none" : null;
        // Without an area the sizes count from zero instead of failing.
        var area = PageElements.AreaOf(screen.Root, element) ?? default;
        var box = PageElements.BoxOf(screen.Root, element);
        // Width and height follow box-sizing: an area 120 wide with a frame of 20 across gives
        // "100px" for a content box and "120px" otherwise. Shares in margins and paddings count of
        // the width, for top and bottom too. Unlisted names give null, except custom properties,
        // which are looked up as written.
        return propertyName switch
        {
            "display" => Word(style.Display),
            "position" => Word(style.Position),
            "float" => Word(style.Float),
            "visibility" => Word(style.Text.Visibility),
            "text-align" => Word(style.Text.Align),
            "overflow" or "overflow-y" => Word(style.OverflowY),
            "overflow-x" => Word(style.OverflowX),
            "color" => Color(style.Text.Color),
            "background-color" => Color(style.BackgroundColor),
            "opacity" => Number(style.Opacity),
            "z-index" => style.ZIndex?.ToString(CultureInfo.InvariantCulture) ?? "auto",
            "font-size" => Pixels(style.Text.Size),
            "font-weight" => style.Text.Weight.ToString(CultureInfo.InvariantCulture),
            "font-family" => style.Text.Family,
            "line-height" => float.IsNaN(style.Text.LineHeight) ? "normal" : Pixels(style.Text.LineHeight),
            "width" => Pixels(area.Width - (style.BoxSizing == BoxSizing.ContentBox ? box?.Frame.Across ?? 0 : 0)),
            "height" => Pixels(area.Height - (style.BoxSizing == BoxSizing.ContentBox ? box?.Frame.Down ?? 0 : 0)),
            "margin-top" => Pixels(style.MarginTop.In(area.Width, 0)),
            "margin-right" => Pixels(style.MarginRight.In(area.Width, 0)),
            "margin-bottom" => Pixels(style.MarginBottom.In(area.Width, 0)),
            "margin-left" => Pixels(style.MarginLeft.In(area.Width, 0)),
            "padding-top" => Pixels(style.PaddingTop.In(area.Width)),
            "padding-right" => Pixels(style.PaddingRight.In(area.Width)),
            "padding-bottom" => Pixels(style.PaddingBottom.In(area.Width)),
            "padding-left" => Pixels(style.PaddingLeft.In(area.Width)),
            "border-top-width" => Pixels(style.BorderTop.Used),
            "border-right-width" => Pixels(style.BorderRight.Used),
            "border-bottom-width" => Pixels(style.BorderBottom.Used),
            "border-left-width" => Pixels(style.BorderLeft.Used),
            _ => propertyName.StartsWith("--", StringComparison.Ordinal) ? style.Variables?.GetValueOrDefault(propertyName) : null,
        };
    }

    static string Word<T>(T value) where T : struct, Enum => Keywords<T>.Write(value);

    /// <summary>
    /// Rounds to four decimals and drops trailing zeros: 12 gives "12" and 0.33333 gives "0.3333".
    /// </summary>
    static string Number(float number) => number.ToString("0.####", CultureInfo.InvariantCulture);

    static string Pixels(float length) => Number(length) + "px";

    /// <summary>
    /// Alpha is written only when the colour is not opaque, as a share of 255: 128 becomes 0.502.
    /// </summary>
    static string Color(SKColor color) => color.Alpha == 255
        ? $"rgb({color.Red}, {color.Green}, {color.Blue})"
        : string.Create(CultureInfo.InvariantCulture, $"rgba({color.Red}, {color.Green}, {color.Blue}, {color.Alpha / 255f:0.###})");
}
