/*
 * Builds the table entries through which CSS text for borders, outlines, corner radii, border
 * images and box shadows changes a ComputedStyle. An entry pairs a name with a StyleProperty,
 * whose setter reads the text in a StyleScope and writes through a slot, a delegate that returns a
 * reference to the field. Side makes the entries for one edge, and shorthands name the longhands
 * they cover. The border-image entries share one BorderPicture field, so their setters start from
 * its present value or from BorderPicture.None.
 */
namespace Orvo.Pages;

static partial class StyleProperties
{
    static readonly string[] BorderParts = ["border-top", "border-right", "border-bottom", "border-left"];

    /// <summary>
    /// Inline and block names are bound to fixed sides: border-inline is left and right,
    /// border-block top and bottom. For border-radius the text after a slash is dropped, so "10px
    /// 20px / 5px" sets the corners from "10px 20px". A slash is put before the text of
    /// border-image-width so that ReadBorderPicture takes it for widths and keeps the source and
    /// cuts.
    /// </summary>
    static IEnumerable<(string, StyleProperty)> BorderProperties() =>
    [
        .. Side("border-top", (ComputedStyle s) => ref s.BorderTop),
        .. Side("border-right", (ComputedStyle s) => ref s.BorderRight),
        .. Side("border-bottom", (ComputedStyle s) => ref s.BorderBottom),
        .. Side("border-left", (ComputedStyle s) => ref s.BorderLeft),
        .. Side("outline", (ComputedStyle s) => ref s.Outline),
        ("border", Same(BorderParts)),
        ("border-width", Sides("border-top-width", "border-right-width", "border-bottom-width", "border-left-width")),
        ("border-style", Sides("border-top-style", "border-right-style", "border-bottom-style", "border-left-style")),
        ("border-color", Sides("border-top-color", "border-right-color", "border-bottom-color", "border-left-color")),
        ("border-inline", Same("border-left", "border-right")),
        ("border-block", Same("border-top", "border-bottom")),
        ("outline-offset", StyleProperty.Of((ComputedStyle s) => ref s.OutlineOffset, (scope, text) => scope.Length(text)?.Pixels)),
        ("border-top-left-radius", Radius((ComputedStyle s) => ref s.RadiusTopLeft)),
        ("border-top-right-radius", Radius((ComputedStyle s) => ref s.RadiusTopRight)),
        ("border-bottom-right-radius", Radius((ComputedStyle s) => ref s.RadiusBottomRight)),
        ("border-bottom-left-radius", Radius((ComputedStyle s) => ref s.RadiusBottomLeft)),
        ("border-radius",
            Several(["border-top-left-radius", "border-top-right-radius", "border-bottom-right-radius", "border-bottom-left-radius"], (scope, text) =>
            Sides("border-top-left-radius", "border-top-right-radius", "border-bottom-right-radius", "border-bottom-left-radius")
                .Set(scope, text.Split('/')[0].Trim()))),
        ("border-image", StyleProperty.Always((ComputedStyle s) => ref s.BorderPicture, (scope, text) => ReadBorderPicture(scope, text, BorderPicture.None))),
        ("-webkit-border-image", StyleProperty.Always((ComputedStyle s) => ref s.BorderPicture,
            (scope, text) => ReadBorderPicture(scope, text, BorderPicture.None with { Fills = true }))),
        ("border-image-source", StyleProperty.Always((ComputedStyle s) => ref s.BorderPicture,
            (scope, text) => scope.Style.BorderPicture with { Source = ReadImage(scope, text) })),
        ("border-image-slice",
            StyleProperty.Always((ComputedStyle s) => ref s.BorderPicture, (scope, text) => ReadBorderPicture(scope, text, scope.Style.BorderPicture))),
        ("border-image-width",
            StyleProperty.Always((ComputedStyle s) => ref s.BorderPicture, (scope, text) => ReadBorderPicture(scope, "/" + text, scope.Style.BorderPicture))),
        ("box-shadow", StyleProperty.OfObject((ComputedStyle s) => ref s.Shadows, ReadShadows)),
    ];

    /// <summary>
    /// Copiers work on single parts, so copying border-top-width from another style leaves the line
    /// style and colour of that edge alone.
    /// </summary>
    static IEnumerable<(string, StyleProperty)> Side(string name, StyleProperty.Slot<BorderSide> slot)
    {
        yield return ($"{name}-width", new StyleProperty((scope, text) =>
        {
            if (BorderWidth(scope, text) is { } width)
                slot(scope.Style).Width = width;
        }, (to, from) => slot(to).Width = slot(from).Width, false));
        yield return ($"{name}-style", new StyleProperty((scope, text) =>
        {
            if (BorderKind(text) is { } style)
                slot(scope.Style).Style = style;
        }, (to, from) => slot(to).Style = slot(from).Style, false));
        yield return ($"{name}-color", new StyleProperty((scope, text) =>
        {
            // The keyword is kept as null, the same value that a shorthand without a colour
            // leaves.
            if (text.Equals("currentcolor", StringComparison.OrdinalIgnoreCase))
                slot(scope.Style).Color = null;
            else if (scope.Color(text) is { } color)
                slot(scope.Style).Color = color;
        }, (to, from) => slot(to).Color = slot(from).Color, false));
        yield return (name, new StyleProperty((scope, text) =>
        {
            // Parts left out of the shorthand are reset: "solid red" gives width 3. The side is
            // built apart and stored after the loop, so one unreadable word leaves the style as it
            // was.
            var side = new BorderSide(3, BorderStyle.None, null);
            foreach (string word in CssText.Words(text))
            {
                if (BorderWidth(scope, word) is { } width)
                    side.Width = width;
                else if (BorderKind(word) is { } style)
                    side.Style = style;
                else if (word.Equals("currentcolor", StringComparison.OrdinalIgnoreCase))
                    side.Color = null;
                else if (scope.Color(word) is { } color)
                    side.Color = color;
                else
                    return;
            }

            slot(scope.Style) = side;
        }, (to, from) => slot(to) = slot(from), false));
    }

    /// <summary>Thin lines never vanish, and thick ones end at whole screen pixels, as in browsers.</summary>
    static float? BorderWidth(StyleScope scope, string text)
    {
        float? width = text switch { "thin" => 1, "medium" => 3, "thick" => 5, _ => scope.Length(text)?.Pixels };
        float pixel = 1 / scope.Units.View.PixelsPerUnit;
        // At 2 pixels per unit a pixel is 0.5, so 1.3 becomes floor(2.6 + 0.01) * 0.5 = 1, and 0.1
        // is raised to 0.5. The 0.01 keeps a quotient such as 2.9999 from losing a whole pixel.
        // Null, zero and negative widths pass through unchanged.
        return width is > 0 ? Math.Max(pixel, MathF.Floor(width.Value / pixel + 0.01f) * pixel) : width;
    }

    static BorderStyle? BorderKind(string text) => text == "auto" ? BorderStyle.Solid : Keywords<BorderStyle>.Find(text);

    static StyleProperty Radius(StyleProperty.Slot<Length> slot) =>
        StyleProperty.Of(slot, (scope, text) => CssText.Words(text) is [var across, ..] ? scope.Length(across) : null);

    /// <summary>The picture and where to cut it; after a slash how wide its edges are drawn. Edges are always stretched.</summary>
    static BorderPicture ReadBorderPicture(StyleScope scope, string text, BorderPicture picture)
    {
        // The index cuts the text directly, so Find has to return a valid position even when there
        // is no slash.
        int slash = CssText.Find(text, 0, '/');
        var words = CssText.Words(text[..slash]);
        Length[] cuts = [.. words.Where(word => Number(word) != null)
            .Select(word => word.EndsWith('%') ? new Length(0, Number(word)!.Value) : new Length(Number(word)!.Value))];
        // Takes what lies between the first and the second slash: 10px in "30 / 10px / 5px".
        Length[] widths = [.. CssText.Words(text[slash..].TrimStart('/').Split('/')[0]).Select(scope.Length).OfType<Length>()];
        // What the text does not give is taken over from the picture passed in, so one reader
        // serves both the shorthand and the single properties.
        return new BorderPicture(
            words.Select(word => ReadImage(scope, word)).FirstOrDefault(source => source != null) ?? picture.Source,
            cuts.Length > 0 ? cuts : picture.Cuts,
            widths.Length > 0 ? widths : picture.Widths,
            picture.Fills || words.Contains("fill"));
    }
}
