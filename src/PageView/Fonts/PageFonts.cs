namespace Orvo.Pages;

using SkiaSharp;

/// <summary>Finds the fonts that pages ask for, and others for letters that those lack.</summary>
/// <param name="pixelsPerUnit">Browsers round the heights of fonts to whole pixels of the screen.</param>
sealed class PageFonts(float pixelsPerUnit)
{
    const int MostFaces = 200;

    readonly Dictionary<(string Family, int Weight, bool IsItalic, float Size), FontFace> _faces = [];
    readonly Dictionary<(string Family, SKFontStyle Style), SKTypeface?> _families = [];
    readonly Dictionary<(int Letter, SKFontStyle Style), SKTypeface?> _substitutes = [];
    readonly Dictionary<(int Weight, bool IsItalic), SKFontStyle> _styles = [];

    public float Round(float size) => MathF.Round(size * pixelsPerUnit) / pixelsPerUnit;

    public FontFace For(in TextStyle style)
    {
        var key = (style.Family, style.Weight, style.IsItalic, style.Size);
        if (_faces.TryGetValue(key, out var face))
            return face;
        if (_faces.Count >= MostFaces)
            _faces.Clear(); // pages that animate their text size
        var fontStyle = StyleOf(style.Weight, style.IsItalic);
        return _faces[key] = new FontFace(this, Find(style.Family, fontStyle), fontStyle, style.Size);
    }

    public SKTypeface? FindFor(int letter, SKFontStyle style)
    {
        if (!_substitutes.TryGetValue((letter, style), out var typeface))
            _substitutes[(letter, style)] = typeface = SKFontManager.Default.MatchCharacter(null, style, ["ja"], letter);
        return typeface;
    }

    SKFontStyle StyleOf(int weight, bool isItalic)
    {
        if (!_styles.TryGetValue((weight, isItalic), out var style))
            _styles[(weight, isItalic)] = style = new SKFontStyle(weight, (int)SKFontStyleWidth.Normal, isItalic ? SKFontStyleSlant.Italic : SKFontStyleSlant.Upright);
        return style;
    }

    SKTypeface Find(string families, SKFontStyle style)
    {
        foreach (string name in CssText.Split(families, ','))
        {
            if (Match(Generic(CssText.Unquote(name)), style) is { } typeface)
                return typeface;
        }

        return Match("Times New Roman", style) ?? Match("serif", style) ?? SKTypeface.Default;
    }

    SKTypeface? Match(string family, SKFontStyle style)
    {
        if (!_families.TryGetValue((family, style), out var typeface))
            _families[(family, style)] = typeface = SKFontManager.Default.MatchFamily(family, style);
        return typeface;
    }

    /// <summary>The fonts that browsers take for the families without a name.</summary>
    static string Generic(string family) => family.ToLowerInvariant() switch
    {
        "sans-serif" or "system-ui" or "-apple-system" or "blinkmacsystemfont" or "ui-sans-serif" => "Arial",
        "serif" or "ui-serif" => "Times New Roman",
        "monospace" or "ui-monospace" => "monospace",
        "cursive" or "fantasy" => "Times New Roman",
        _ => family,
    };
}
