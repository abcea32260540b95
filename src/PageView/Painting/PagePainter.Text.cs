/*
 * Draws the lines of a paragraph, their decorations and the markers of list items. PaintLines goes
 * through the lines in view and paints the inline frames of each before its text; PaintText then
 * stacks the layers of one fragment, and PaintWords draws the glyphs for each of these layers.
 * Places within a paragraph are relative to its area, so the area's corner is added on the way to
 * the canvas. PaintMarker works apart from this, from a box's own baseline, and is called for
 * boxes that have a marker.
 */
namespace Orvo.Pages;

sealed partial class PagePainter
{
    void PaintLines(Paragraph paragraph)
    {
        float x = paragraph.Area.Left;
        float y = paragraph.Area.Top;
        foreach (var line in paragraph.Lines)
        {
            // Frames and shadows stick out of their line.
            if (canvas.QuickReject(SKRect.Create(paragraph.Reach.Left, y + line.Top - 60, paragraph.Reach.Width, line.Height + 120)))
                continue;
            _timeLimit.Check();
            // The frames of a line come before all its text, so that no background covers letters
            // of a neighbouring fragment.
            foreach (var frame in line.Frames)
            {
                if (frame.Inline.HasFrame && !frame.Inline.Style.IsHidden && frame.Inline.Opacity > 0)
                    PaintInlineFrame(frame, x, y);
            }

            foreach (var text in line.Fragments)
            {
                if (!text.Inline.Style.IsHidden && text.Inline.Opacity > 0)
                    PaintText(text, paragraph, line);
            }
        }
    }

    void PaintInlineFrame(InlineFrame frame, float x, float y)
    {
        var style = frame.Inline.Style;
        var area = frame.Area;
        area.Offset(x, y);
        // Where an element goes on in the next line its frame stays open.
        var border = new Edges(style.BorderTop.Used, frame.IsLast ? style.BorderRight.Used : 0,
            style.BorderBottom.Used, frame.IsFirst ? style.BorderLeft.Used : 0);
        // Restoring to this count ends the layer too, if one was opened. The layer makes border
        // and background fade as one picture instead of showing through each other.
        int state = canvas.Save();
        if (frame.Inline.Opacity < 1)
        {
            using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)(255 * frame.Inline.Opacity)) };
            canvas.SaveLayer(paint);
        }

        PaintFrame(style, area, border, default);
        canvas.RestoreToCount(state);
    }

    void PaintText(Fragment text, Paragraph paragraph, Line row)
    {
        ref readonly var style = ref text.Inline.Style.Text;
        float x = paragraph.Area.Left, baseline = paragraph.Area.Top + text.Baseline;
        // Lines under and over the text go below the letters, those through it come last, on top
        // of them.
        foreach (var line in style.Lines.Where(line => line.Place != TextLinePlace.Through))
            PaintTextLine(line, text, x, baseline);
        foreach (var shadow in style.Shadows.Reverse())
        {
            using var blur = shadow.Blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, shadow.Blur / 2) : null;
            using var below = new SKPaint { Color = shadow.Color, IsAntialias = true, MaskFilter = blur };
            PaintWords(text, x + shadow.X, baseline + shadow.Y, below);
        }

        var color = style.FillColor ?? style.Color;
        using var paint = new SKPaint { IsAntialias = true };
        // A gradient can be seen only through a colour that isn't opaque. The letters are first
        // drawn with the gradient and then again with the colour above it, so a fully transparent
        // colour leaves the gradient alone.
        if (color.Alpha < 255 && BackgroundInLetters(text.Inline, paragraph, row) is { } colors)
        {
            // The shader is disposed at the end of this statement, and the paint must let go of it
            // before the words are drawn in plain colour.
            using (paint.Shader = colors)
                PaintWords(text, x, baseline, paint);
            paint.Shader = null;
        }

        // The element's opacity is worked into the colour: an alpha of 200 at an opacity of 0.5
        // becomes 100.
        paint.Color = color.WithAlpha((byte)(color.Alpha * text.Inline.Opacity));
        PaintWords(text, x, baseline, paint);
        if (style.StrokeWidth > 0)
        {
            // The same paint goes on as a stroke, so the outline lies over the filled letters.
            paint.Color = style.StrokeColor ?? style.Color;
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeWidth = style.StrokeWidth;
            PaintWords(text, x, baseline, paint);
        }

        foreach (var line in style.Lines.Where(line => line.Place == TextLinePlace.Through))
            PaintTextLine(line, text, x, baseline);
    }

    /// <summary>Finds the gradient of text with <c>background-clip: text</c>: that of the element round it, seen only in the letters.</summary>
    static SKShader? BackgroundInLetters(Inline inline, Paragraph paragraph, Line line)
    {
        // Looks at the first background image only, and yields null if that one is no gradient.
        static Gradient? GradientOf(ComputedStyle style) =>
            style is { BackgroundClip: BackgroundClip.Text, BackgroundImages: [{ Gradient: var gradient }, ..] } ? gradient : null;
        // The nearest inline element comes first. The outermost inline, which has no parent, is
        // not looked at; from there the search goes on with the boxes round the paragraph.
        for (; inline.Parent != null; inline = inline.Parent)
        {
            // The gradient spans the element's frame in this line, moved from the paragraph's
            // coordinates to those of the page.
            if (GradientOf(inline.Style) is { } gradient && line.Frames.Find(frame => frame.Inline == inline) is { Area: var area })
                return GradientShader.Create(gradient, SKRect.Create(area.Location + paragraph.Area.Location, area.Size));
        }

        // A gradient found on a box spans the whole box, so it runs on from line to line.
        for (var box = paragraph.Parent; box != null; box = box.Parent)
        {
            if (GradientOf(box.Style) is { } gradient)
                return GradientShader.Create(gradient, box.Area);
        }

        return null;
    }

    void PaintWords(Fragment text, float x, float baseline, SKPaint paint)
    {
        foreach (var piece in text.Pieces)
        {
            // Spaces draw nothing. Since each piece has its own X, skipping one does not move
            // those after it.
            if (!piece.IsSpace && piece.Text?.Glyphs is { } glyphs)
                canvas.DrawText(glyphs, x + piece.X, baseline, paint);
        }
    }

    void PaintTextLine(TextLine line, Fragment text, float x, float baseline)
    {
        var font = text.Inline.Font;
        // Without a thickness of its own a line gets a tenth of the font size, 1.6 for a size of
        // 16, before rounding; it is never thinner than a pixel.
        float thickness = Math.Max(fonts.Pixel, fonts.Round(line.Thickness > 0 ? line.Thickness : font.Size / 10));
        // Counted from the baseline, where negative is up. Under the text the distance is half the
        // thickness, rounded up to whole pixels: 2 for a thickness of 3 and pixels of 1. A line
        // through the text is centred a third of the ascent above the baseline.
        float top = baseline + line.Place switch
        {
            TextLinePlace.Under => MathF.Ceiling(thickness / 2 / fonts.Pixel) * fonts.Pixel,
            TextLinePlace.Over => -font.Ascent,
            _ => -font.Ascent / 3 - thickness / 2,
        };
        // Dashes grow with the line: at a thickness of 2 they are 6 long with gaps of 4.
        using var effect = line.Style switch
        {
            BorderStyle.Dashed => SKPathEffect.CreateDash([thickness * 3, thickness * 2], 0),
            BorderStyle.Dotted => SKPathEffect.CreateDash([thickness, thickness], 0),
            _ => null,
        };
        using var paint = new SKPaint { Color = line.Color, StrokeWidth = thickness, Style = SKPaintStyle.Stroke, PathEffect = effect };
        // The upper edge is rounded, not the middle; a stroke is centred on its path, so half the
        // thickness is added when drawing.
        top = fonts.Round(top);
        canvas.DrawLine(x + text.X, top + thickness / 2, x + text.X + text.Width, top + thickness / 2, paint);
        if (line.Style != BorderStyle.Double)
            return;
        // The second line goes away from the text, upwards only for a line over it. At a thickness
        // of 2 the middles are 3 apart, which leaves a space of 1.
        float second = top + thickness / 2 + (line.Place == TextLinePlace.Over ? -1 : 1) * (thickness + 1);
        canvas.DrawLine(x + text.X, second, x + text.X + text.Width, second, paint);
    }

    /// <summary>Draws the marker of a list item, at the left of its first line or at the beginning of its text.</summary>
    void PaintMarker(Box box)
    {
        var look = (box.MarkerStyle ?? box.Style).Text;
        var font = fonts.For(look);
        // A box without an element stands for a marker within the text: it is placed by its own
        // area and not to the left of it.
        bool isInside = box.Element == null;
        float baseline = isInside ? box.Area.Bottom : box.Area.Top + (box.FirstBaseline ?? box.Frame.Top + font.Ascent);
        var (size, indent) = fonts.MarkerSize(font);
        float left = isInside ? box.Area.Left : box.Area.Left + box.Frame.Left - indent - 8 * fonts.Pixel;
        float top = baseline - font.Ascent + 3 * (font.Ascent - indent) / 2;
        // A picture is used only for markers outside the text, and only once it and its size are
        // known. Until then the marker named by the style is drawn below.
        if (look.ListPicture != null && !isInside && pictures.Find(look.ListPicture) is { Image: { } picture, Size: { } natural })
        {
            // The picture ends 7 to the left of the box and stands on the baseline.
            canvas.DrawImage(
                picture, SKRect.Create(box.Area.Left - natural.Width - 7, baseline - natural.Height, natural.Width, natural.Height), PictureSampling);
            return;
        }

        using var paint = new SKPaint { Color = look.Color, IsAntialias = true };
        switch (box.Marker)
        {
            case "disc":
                canvas.DrawCircle(left + size / 2, top + size / 2, size / 2, paint);
                break;
            case "circle":
                paint.Style = SKPaintStyle.Stroke;
                paint.StrokeWidth = fonts.Pixel;
                canvas.DrawCircle(left + size / 2, top + size / 2, size / 2, paint);
                break;
            case "square":
                canvas.DrawRect(SKRect.Create(left, top, size, size), paint);
                break;
            case "disclosure-closed" or "disclosure-open":
                PaintTriangle(left, baseline - font.Ascent / 2 + font.Ascent / 8, font.Size * 0.66f, box.Marker == "disclosure-open", paint);
                break;
            // Any other marker is text, such as a number, and ends where the box's content begins,
            // so that markers of different lengths line up at the right.
            case { } text:
                PaintText(text, box.Area.Left + box.Frame.Left - font.Measure(text), baseline, font, paint);
                break;
        }
    }

    void PaintTriangle(float left, float middle, float size, bool pointsDown, SKPaint paint)
    {
        using var triangle = new SKPathBuilder();
        float half = size / 2;
        // With a size of 10 the open triangle is 10 wide and 8 high, the closed one 8 wide and 10
        // high.
        triangle.AddPoly(pointsDown
            ? [new(left, middle - half * 0.8f), new(left + size, middle - half * 0.8f), new(left + half, middle + half * 0.8f)]
            : [new(left + size * 0.1f, middle - half), new(left + size * 0.9f, middle), new(left + size * 0.1f, middle + half)]);
        using var path = triangle.Detach();
        canvas.DrawPath(path, paint);
    }

    void PaintText(string text, float x, float baseline, FontFace font, SKPaint paint)
    {
        if (font.Shape(text).Glyphs is { } glyphs)
            canvas.DrawText(glyphs, x, baseline, paint);
    }
}
