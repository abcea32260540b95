namespace Orvo.Engine;

using System.Runtime.InteropServices;

/// <summary>A laid-out text as surfaces, in real pixels from the upper left corner of its box. It is kept until something changes.</summary>
sealed class TextMesh
{
    readonly List<Corners> _surfaces = [];
    readonly List<Run> _runs = [];

    /// <param name="scale">The pixels of a layout unit. Characters are made in the size in which they are shown.</param>
    /// <param name="isSharp">Whether characters stand on whole pixels. Not for text that turns or stands in space.</param>
    public void Build(TextLayout layout, in TextPaint paint, GlyphCache glyphs, float scale, bool isSharp, float capitalHeight)
    {
        _surfaces.Clear();
        _runs.Clear();
        var line = paint.Outline;
        var shadow = paint.Shadow;
        int end = paint.End;
        if (shadow.Offset != Vector2.Zero)
            Add(Behind(shadow.Color, paint), null, line.Width, new Vector2(shadow.Offset.X, -shadow.Offset.Y) * scale, isOwn: false);
        if (line.Width > 0)
            Add(Behind(line.Color, paint), null, line.Width, Vector2.Zero, isOwn: false);
        Add(paint.Color, paint.Lower, 0, Vector2.Zero, isOwn: true);

        void Add(Color color, Color? lower, float outline, Vector2 shift, bool isOwn)
        {
            foreach (ref readonly var character in layout.Characters)
            {
                if (character.Character <= ' ' || character.Index >= end)
                    continue;
                float size = layout.Size * character.Size * scale;
                var pen = new Vector2(character.X, character.Y) * scale + shift;
                int step = 0;
                if (isSharp)
                    pen = Snap(pen, GlyphCache.StepsFor(size), out step);

                var glyph = glyphs.Get(layout.Fonts, character.Character, size, character.IsBold, step, outline * scale);
                if (glyph.Area.IsEmpty)
                    continue;
                var top = isOwn && character.Color is { } tagged ? tagged.WithAlpha(tagged.A * color.A) : color;
                var area = glyph.Area;
                var surface = default(Corners);
                surface.Place(pen.X + area.Left, pen.Y + area.Top, pen.X + area.Right, pen.Y + area.Bottom);
                if (lower is { } foot && character.Color == null)
                {
                    // The colours run from the top of the capitals to the line they stand on, for all letters alike.
                    float height = capitalHeight * size;
                    surface.Paint(glyph.Uv, At(area.Top / height), At(area.Bottom / height));
                    uint At(float place) => Color.Lerp(top, foot, Math.Clamp(1 + place, 0, 1)).ToTint();
                }
                else
                {
                    surface.Paint(glyph.Uv, top.ToTint());
                }

                Append(surface, glyph.Page);
            }
        }
    }

    public void Modify(VertexModifiers modifiers, float scale)
    {
        modifiers.Clear();
        foreach (var run in _runs)
        {
            foreach (ref readonly var corners in CollectionsMarshal.AsSpan(_surfaces).Slice(run.Start, run.Count))
                modifiers.Add(corners, run.Page, scale);
        }

        modifiers.Run();
        _surfaces.Clear();
        _runs.Clear();
        for (int i = 0; i < modifiers.Surfaces; i++)
            Append(modifiers.Take(i, scale, out int page), page);
    }

    /// <summary>Draws the text on a canvas.</summary>
    public void Draw(DrawView view, in BoxPlace place)
    {
        foreach (var run in _runs)
            place.Move(Add(view, view.CanvasOrder, run));
    }

    /// <summary>Draws the text in space.</summary>
    /// <param name="place">The matrix from the text's pixels to the space that is drawn.</param>
    public void Draw(DrawView view, ulong order, in Matrix4x4 place)
    {
        foreach (var run in _runs)
        {
            foreach (ref var corners in Add(view, order, run))
                corners.Transform(place);
        }
    }

    Span<Corners> Add(DrawView view, ulong order, Run run)
    {
        var added = view.Batcher.Add(order, view.Plain, view.Glyphs.TextureOf(run.Page), view.Space, run.Count);
        CollectionsMarshal.AsSpan(_surfaces).Slice(run.Start, run.Count).CopyTo(added);
        if (view.Opacity < 1)
        {
            uint share = Color.White.ToTint(view.Opacity);
            foreach (ref var corners in added)
                corners.Multiply(share);
        }

        return added;
    }

    void Append(in Corners surface, int page)
    {
        if (_runs.Count > 0 && _runs[^1].Page == page)
            _runs[^1] = _runs[^1] with { Count = _runs[^1].Count + 1 };
        else
            _runs.Add(new Run(page, _surfaces.Count, 1));
        _surfaces.Add(surface);
    }

    /// <summary>Finds the colour of outline or shadow, which fade with their letters.</summary>
    static Color Behind(Color color, in TextPaint paint) => color.WithAlpha(color.A * paint.Color.A);

    static Vector2 Snap(Vector2 pen, int steps, out int step)
    {
        float x = MathF.Floor(pen.X * steps + 0.5f);
        float whole = MathF.Floor(x / steps);
        step = (int)(x - whole * steps);
        return new Vector2(whole, MathF.Round(pen.Y));
    }

    readonly record struct Run(int Page, int Start, int Count);
}
