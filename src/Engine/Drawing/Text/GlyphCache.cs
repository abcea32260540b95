namespace Orvo.Engine;

using Silk.NET.OpenGL;

/// <summary>A glyph atlas: draws each character once for each real pixel size, and keeps it on a page that others share.</summary>
sealed class GlyphCache(GL gl) : IDisposable
{
    const int MostPages = 32;
    const float LargestSize = 400;

    readonly Dictionary<(long, SKTypeface?), Glyph> _glyphs = [];
    readonly Dictionary<(SKTypeface, float), SKFont> _sizes = [];
    readonly List<GlyphPage> _pages = [];
    readonly SKPaint _paint = new() { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round, Color = SKColors.White }; // Skia draws dark text thinner

    /// <summary>Counts the times when all glyphs were made anew. Whatever was built with older ones is worth nothing then.</summary>
    public int Generation { get; private set; } = 1;

    /// <summary>Counts the characters that were drawn onto a page.</summary>
    public long Version { get; private set; }

    /// <summary>
    /// Finds the number of places between two pixels at which a character may stand. Small letters need them to keep even gaps; large
    /// ones don't.
    /// </summary>
    public static int StepsFor(float size) => size < 40 ? 4 : 1;

    /// <param name="size">The size in real pixels.</param>
    /// <param name="step">The place right of a whole pixel; see <see cref="StepsFor"/>.</param>
    /// <param name="outline">The width of the line round it in pixels. The line is drawn with the character.</param>
    public Glyph Get(Fonts fonts, int character, float size, bool isBold, int step = 0, float outline = 0)
    {
        int quarters = (int)(Math.Clamp(size, 1, LargestSize) * 4 + 0.5f), line = (int)(Math.Min(outline, 60) * 4 + 0.5f);
        long key = (uint)character | (long)quarters << 21 | (long)line << 33 | (long)step << 42 | (isBold ? 1L << 45 : 0);
        if (!_glyphs.TryGetValue((key, fonts.Own), out var glyph))
            _glyphs[(key, fonts.Own)] = glyph = Draw(fonts.FaceFor(character, isBold), character, quarters / 4f, step, line / 4f);
        return glyph;
    }

    public uint TextureOf(int page) => _pages[page].Texture.Id;

    /// <summary>Starts anew when too much has piled up, as after many changes of the window's size.</summary>
    public void BeginFrame()
    {
        if (_pages.Count <= MostPages)
            return;
        Clear();
        Generation++;
    }

    /// <summary>Brings new characters to the graphics card, before they are drawn with.</summary>
    public void Upload()
    {
        foreach (var page in _pages)
            page.Upload();
    }

    public void Dispose()
    {
        Clear();
        _paint.Dispose();
    }

    Glyph Draw(SKTypeface face, int character, float size, int step, float outline)
    {
        var font = FontFor(face, size);
        ushort id = font.GetGlyph(character);
        Span<SKRect> ink = stackalloc SKRect[1];
        font.GetGlyphWidths([id], [], ink);
        if (ink[0].IsEmpty)
            return default;

        float shift = step / (float)StepsFor(size);
        ink[0].Offset(shift, 0);
        ink[0].Inflate(outline + 1, outline + 1); // a clear pixel round it keeps out its neighbours on the page
        var area = SKRectI.Ceiling(ink[0], outwards: true);
        var page = FindPage(area.Size, out var place);
        Version++;

        _paint.Style = outline > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
        _paint.StrokeWidth = outline * 2;
        using var text = SKTextBlob.Create([(byte)id, (byte)(id >> 8)], SKTextEncoding.GlyphId, font);
        page.Canvas.DrawText(text, place.X - area.Left + shift, place.Y - area.Top, _paint);

        const float unit = 1f / GlyphPage.Size;
        return new Glyph(_pages.IndexOf(page), SKRect.Create(place.X * unit, place.Y * unit, area.Width * unit, area.Height * unit), area);
    }

    GlyphPage FindPage(SKSizeI size, out SKPointI place)
    {
        if (_pages.Count > 0 && _pages[^1].TryPlace(size, out place))
            return _pages[^1];
        _pages.Add(new GlyphPage(gl));
        _pages[^1].TryPlace(size, out place);
        return _pages[^1];
    }

    SKFont FontFor(SKTypeface face, float size)
    {
        if (!_sizes.TryGetValue((face, size), out var font))
        {
            font = new SKFont(face, size) { Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true };
            _sizes[(face, size)] = font;
        }

        return font;
    }

    void Clear()
    {
        foreach (var page in _pages)
            page.Dispose();
        foreach (var font in _sizes.Values)
            font.Dispose();
        _pages.Clear();
        _sizes.Clear();
        _glyphs.Clear();
    }
}
