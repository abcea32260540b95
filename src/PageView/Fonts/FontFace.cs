namespace Orvo.Pages;

/// <summary>A font at one size, with what fills in for letters that it lacks.</summary>
sealed class FontFace
{
    const int MostWords = 20_000;

    readonly PageFonts _fonts;
    readonly SKFont _font;
    readonly string _families;
    readonly SKFontStyle _style;
    readonly Dictionary<(string Text, float Spacing, bool IsTrimmed), ShapedText> _words = [];
    readonly Dictionary<SKTypeface, SKFont> _others = [];
    readonly Dictionary<(char Before, char After), float> _kerning = [];

    public FontFace(PageFonts fonts, SKTypeface typeface, string families, SKFontStyle style, float size)
    {
        _fonts = fonts;
        _families = families;
        _style = style;
        _font = Create(typeface, size);
        var metrics = _font.Metrics;
        (Ascent, Descent) = fonts.HeightOf(metrics);
        LineHeight = Ascent + Descent + fonts.Round(metrics.Leading);
        AverageWidth = metrics.AverageCharacterWidth;
        WidestLetter = fonts.Round(metrics.MaxCharacterWidth);
        XHeight = metrics.XHeight;
        Size = size;
    }

    public float Size { get; }
    public float Ascent { get; }
    public float Descent { get; }
    public float LineHeight { get; }
    public float XHeight { get; }
    public float AverageWidth { get; }
    public float WidestLetter { get; }

    /// <param name="spacing">The <c>letter-spacing</c>: room after every letter.</param>
    /// <param name="isTrimmed">Whether the text begins with a Japanese sign that loses its empty half, as another one stands before it.</param>
    public ShapedText Shape(string text, float spacing = 0, bool isTrimmed = false)
    {
        if (_words.TryGetValue((text, spacing, isTrimmed), out var word))
            return word;
        if (_words.Count >= MostWords)
            _words.Clear(); // a clock in a page has a new word every second
        return _words[(text, spacing, isTrimmed)] = ShapeNew(text, spacing, isTrimmed);
    }

    public float Measure(string text) => Shape(text).Width;

    /// <summary>Finds the kerning where two words meet, or a word and a space. They are shaped one by one, so shaping alone doesn't see it.</summary>
    public float KerningBetween(char before, char after)
    {
        if (_kerning.TryGetValue((before, after), out float kerning))
            return kerning;
        bool hasPairs = before < '\u0250' && after < '\u0250' || IsKana(before) && IsKana(after);
        return _kerning[(before, after)] = hasPairs ? Measure($"{before}{after}") - Measure($"{before}") - Measure($"{after}") : 0;
    }

    static bool IsKana(char letter) => letter is >= '\u3040' and <= '\u30ff';

    ShapedText ShapeNew(string text, float spacing, bool isTrimmed)
    {
        float[] ends = new float[text.Length];
        using var builder = new SKTextBlobBuilder();
        float x = 0, ascent = 0, descent = 0;
        bool isEmpty = true;
        for (int start = 0; start < text.Length;)
        {
            var font = FontAt(text, start, out int end);
            while (end < text.Length && FontAt(text, end, out int next) == font)
                end = next;
            if (font != _font)
            {
                var (up, down) = _fonts.HeightOf(font.Metrics);
                ascent = Math.Max(ascent, up);
                descent = Math.Max(descent, down);
            }

            AddRun(builder, font, text.AsSpan(start, end - start), ends.AsSpan(start, end - start), ref x, spacing, isTrimmed && start == 0);
            isEmpty = false;
            start = end;
        }

        return new ShapedText(text, isEmpty ? null : builder.Build(), ends, ascent, descent, isTrimmed);
    }

    static void AddRun(SKTextBlobBuilder builder, SKFont font, ReadOnlySpan<char> text, Span<float> ends, ref float x, float spacing, bool isTrimmed)
    {
        var shaped = TextShaper.Shape(font.Typeface, text, isSpaced: spacing != 0);
        var glyphs = shaped.GetGlyphInfoSpan();
        var places = shaped.GetGlyphPositionSpan();
        float perUnit = font.Size / font.Typeface.UnitsPerEm;
        var run = builder.AllocatePositionedRun(font, glyphs.Length);
        for (int i = 0; i < glyphs.Length; i++)
        {
            int character = (int)glyphs[i].Cluster, next = i + 1 < glyphs.Length ? (int)glyphs[i + 1].Cluster : text.Length;
            if (character > 0 ? LineBreaks.ShareRoom(text[character - 1], text[character]) : isTrimmed)
                x -= font.Size / 2;
            run.Glyphs[i] = (ushort)glyphs[i].Codepoint;
            run.Positions[i] = new SKPoint(x + places[i].XOffset * perUnit, -places[i].YOffset * perUnit);
            x += places[i].XAdvance * perUnit;
            if (next > character && places[i].XAdvance != 0)
                x += spacing;
            ends[character..Math.Max(next, character)].Fill(x);
        }
    }

    /// <summary>Whether a character is invisible: it only says where lines may end, or which way the text runs.</summary>
    static bool IsInvisible(char letter) => letter is '\u00ad' or >= '\u200b' and <= '\u200f' or '\u2060' or '\ufe0e' or '\ufe0f' or '\ufeff';

    SKFont FontAt(string text, int at, out int next)
    {
        var rune = System.Text.Rune.TryGetRuneAt(text, at, out var valid) ? valid : System.Text.Rune.ReplacementChar;
        next = at + rune.Utf16SequenceLength;
        if (_font.GetGlyph(rune.Value) != 0 || IsInvisible(text[at]))
            return _font;
        var typeface = _fonts.FindFor(rune.Value, _families, _style);
        if (!_others.TryGetValue(typeface, out var font))
            _others[typeface] = font = Create(typeface, _font.Size);
        return font;
    }

    SKFont Create(SKTypeface typeface, float size) => new(typeface, size)
    {
        Subpixel = true,
        Hinting = SKFontHinting.None,
        Edging = SKFontEdging.Antialias,
        Embolden = _style.Weight >= 600 && typeface.FontWeight < 600,
        SkewX = _style.Slant != SKFontStyleSlant.Upright && typeface.FontSlant == SKFontStyleSlant.Upright ? -0.25f : 0,
    };
}
