namespace Orvo.Pages;

using Orvo.Engine;

/// <summary>Finds the fonts that pages ask for, and others for letters that those lack.</summary>
/// <param name="pixelsPerUnit">The pixels of the screen for each unit of the page: browsers round the heights of fonts to whole pixels.</param>
sealed class PageFonts(float pixelsPerUnit)
{
    const int MostFaces = 200;

    readonly Dictionary<(string Family, int Weight, bool IsItalic, float Size), FontFace> _faces = [];
    readonly Dictionary<(string Family, SKFontStyle Style), SKTypeface?> _families = [];
    readonly Dictionary<(int Letter, string Families, SKFontStyle Style), SKTypeface> _substitutes = [];
    readonly Dictionary<(int Weight, bool IsItalic), SKFontStyle> _styles = [];

    /// <summary>Whether generic families such as <c>serif</c> mean the fonts for Japanese.</summary>
    public bool IsJapanese { get; init; }

    /// <summary>The fonts that the page brings along, and what loads them.</summary>
    public IReadOnlyList<FontRule> Own { get; init; } = [];

    public IWebFonts? Web { get; init; }

    /// <summary>The size of one pixel of the screen, in units of the page.</summary>
    public float Pixel => 1 / pixelsPerUnit;

    /// <summary>Tells how large the dots before list items are, and how far away. Browsers count in whole pixels here.</summary>
    public (float Size, float Indent) MarkerSize(FontFace font)
    {
        float indent = MathF.Floor(font.Ascent * 2 / 3 * pixelsPerUnit + 0.01f);
        return (MathF.Floor((indent + 1) / 2) * Pixel, indent * Pixel);
    }

    /// <summary>Finds ascent and descent, in whole pixels. What hangs down is never cut off, so the baseline may move up by a pixel.</summary>
    public (float Ascent, float Descent) HeightOf(in SKFontMetrics metrics)
    {
        float ascent = Round(-metrics.Ascent), descent = Round(metrics.Descent);
        return pixelsPerUnit > 1 && descent < metrics.Descent && ascent >= Pixel ? (ascent - Pixel, descent + Pixel) : (ascent, descent);
    }

    public float Round(float size) => MathF.Floor(size * pixelsPerUnit + 0.501f) / pixelsPerUnit;

    public FontFace For(in TextStyle style)
    {
        var key = (style.Family, style.Weight, style.IsItalic, style.Size);
        if (_faces.TryGetValue(key, out var face))
            return face;
        if (_faces.Count >= MostFaces)
            _faces.Clear(); // pages that animate their text size
        var fontStyle = StyleOf(style.Weight, style.IsItalic);
        return _faces[key] = new FontFace(this, Find(style.Family, fontStyle), style.Family, fontStyle, style.Size);
    }

    /// <summary>Finds the fallback for a letter that the page's first font lacks: another font that the page names, or any that has it.</summary>
    public SKTypeface FindFor(int letter, string families, SKFontStyle style)
    {
        if (_substitutes.TryGetValue((letter, families, style), out var known))
            return known;
        var candidates = Candidates(families, style, letter);
        if (IsIdeographic(letter))
            candidates = candidates.Append(GameFontFor(style));
        var typeface = candidates.FirstOrDefault(candidate => candidate.GetGlyphs(char.ConvertFromUtf32(letter))[0] != 0)
            ?? SKFontManager.Default.MatchCharacter(null, style, IsIdeographic(letter) ? ["ja"] : null, letter)
            ?? GameFontFor(style);
        return _substitutes[(letter, families, style)] = typeface;
    }

    /// <summary>Whether a letter is one that Chinese and Japanese share. It looks different in each, and the game's pages mean the Japanese one.</summary>
    static bool IsIdeographic(int letter) => letter is >= 0x2E80 and <= 0x9FFF or >= 0xF900 and <= 0xFAFF or >= 0xFF00 and <= 0xFFEF or >= 0x20000;

    SKFontStyle StyleOf(int weight, bool isItalic)
    {
        if (!_styles.TryGetValue((weight, isItalic), out var style))
            _styles[(weight, isItalic)] = style = new SKFontStyle(weight, (int)SKFontStyleWidth.Normal,
                isItalic ? SKFontStyleSlant.Italic : SKFontStyleSlant.Upright);
        return style;
    }

    SKTypeface Find(string families, SKFontStyle style) => Candidates(families, style, 'A').FirstOrDefault()
        ?? (IsJapanese ? null : Match("Times New Roman", style) ?? Match("serif", style)) ?? GameFontFor(style);

    static SKTypeface GameFontFor(SKFontStyle style) => GameFont.Get(isBold: style.Weight > 500);

    IEnumerable<SKTypeface> Candidates(string families, SKFontStyle style, int letter)
    {
        foreach (string name in CssText.Split(families, ','))
        {
            string family = CssText.Unquote(name);
            var rule = Own.Where(rule => rule.Family.Equals(family, StringComparison.OrdinalIgnoreCase) && rule.Covers(letter))
                .MinBy(rule => rule.DistanceTo(style.Weight, style.Slant != SKFontStyleSlant.Upright));
            var typeface = (rule == null ? null : Web?.Find(rule)) ?? (IsJapanese ? Match(Japanese(family), style) : null) ?? Match(Generic(family), style)
                ?? (family is "sans-serif" or "system-ui" ? GameFontFor(style) : null);
            if (typeface != null)
                yield return typeface;
        }
    }

    SKTypeface? Match(string family, SKFontStyle style)
    {
        if (family == "")
            return null;
        if (family.Equals(GameFont.Family, StringComparison.OrdinalIgnoreCase))
            return GameFontFor(style);
        if (_families.TryGetValue((family, style), out var known))
            return known;
        var typeface = SKFontManager.Default.MatchFamily(family, style);
        return _families[(family, style)] = typeface != null && FontNames.Fits(family, typeface.FamilyName) ? typeface : null;
    }

    static string Japanese(string family) => family.ToLowerInvariant() switch
    {
        "sans-serif" => GameFont.Family,
        "serif" => "Noto Serif CJK JP",
        "monospace" => "Noto Sans Mono CJK JP",
        _ => "",
    };

    /// <summary>The fonts that browsers take for generic families.</summary>
    static string Generic(string family) => family.ToLowerInvariant() switch
    {
        "sans-serif" => "Arial",
        "system-ui" => "sans-serif",
        "serif" => "Times New Roman",
        "helvetica" => "Arial",
        "times" => "Times New Roman",
        "courier" => "Courier New",
        "cursive" or "fantasy" => "Times New Roman",
        _ => family,
    };
}
