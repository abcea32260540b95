/*
 * Draws the borders of boxes on the painter's canvas: plain and carved ones, dashes, pictures, and
 * the lines that table cells share. An ordinary border is drawn as one ring if its visible sides
 * are solid and alike; otherwise each side is drawn by itself, with the canvas clipped to its
 * share of the frame. Sides are numbered clockwise from the top, 0 to 3, and the arrays of sides
 * and corners must keep to that order.
 */
namespace Orvo.Pages;

sealed partial class PagePainter
{
    void PaintBorder(ComputedStyle style, SKRect area, Edges border, SKRoundRect shape)
    {
        if (border == NoEdges)
            return;
        BorderSide[] sides = [style.BorderTop, style.BorderRight, style.BorderBottom, style.BorderLeft];
        PaintSides(style, sides, area, border, shape, Corners.Inside(style, area, border));
    }

    /// <summary>
    /// Expects the sides as top, right, bottom, left, with shape as the outer and inner as the
    /// inner edge of the same border.
    /// </summary>
    void PaintSides(ComputedStyle style, BorderSide[] sides, SKRect area, Edges border, SKRoundRect shape, SKRoundRect inner)
    {
        var used = sides.Where(side => side.Used > 0).ToList();
        // Sides without width do not count, so a lone solid left border is uniform too. Without
        // the count an empty list would pass the test, and used[0] would throw below.
        bool isUniform = used.Count > 0 && used.TrueForAll(side => side.Style is BorderStyle.Solid && style.ColorOf(side) == style.ColorOf(used[0]));
        if (isUniform)
        {
            // What lies between the outer and the inner edge: so single sides work, and corners stay round.
            using var paint = new SKPaint { Color = style.ColorOf(used[0]), IsAntialias = true };
            canvas.DrawRoundRectDifference(shape, inner, paint);
            return;
        }

        for (int i = 0; i < 4; i++)
        {
            if (sides[i].Used > 0)
                PaintSide(i, sides[i], style.ColorOf(sides[i]), area, border, shape, inner);
        }
    }

    /// <returns>False while there is no picture: then the plain border stands in.</returns>
    bool PaintBorderPicture(BorderPicture frame, SKRect area, Edges border)
    {
        // Widths of the picture's own go before those of the border; they only set where the
        // pieces land, not the layout.
        var inside = (frame.Widths.Length > 0 ? Edges.Of(frame.Widths, area.Size) : border).Inside(area);
        if (frame.Source?.Gradient is { } gradient)
        {
            using var colors = GradientShader.Create(gradient, area);
            using var paint = new SKPaint { Shader = colors };
            // An empty inner shape takes nothing away, so the gradient covers the whole area.
            canvas.DrawRoundRectDifference(new SKRoundRect(area), new SKRoundRect(frame.Fills ? default : inside), paint);
            return true;
        }

        if (frame.Source?.Address is not { } address || pictures.Find(address) is not { Image: { } picture, Size: { } size })
            return false;
        var whole = SKRect.Create(size);
        var middle = Edges.Of(frame.Cuts, size).Inside(whole);
        // The cuts are worked out in the picture's stated size, but Skia wants the source in real
        // pixels. A picture 100 pixels wide with a size of 50 has its places doubled.
        var toPixels = SKMatrix.CreateScale(picture.Width / size.Width, picture.Height / size.Height);
        for (int part = 0; part < 9; part++)
        {
            // Part 4 is the middle, drawn only if the frame fills the box. Each piece is drawn
            // once, stretched to its place.
            if (part != 4 || frame.Fills)
                canvas.DrawImage(picture, toPixels.MapRect(Ninth(whole, middle, part)), Ninth(area, inside, part), PictureSampling);
        }

        return true;
    }

    /// <summary>
    /// Cuts the frame between two rectangles into a grid, counted row by row. Part 5 is column 2 of
    /// row 1: from inner.Right to outer.Right, and from inner.Top to inner.Bottom.
    /// </summary>
    static SKRect Ninth(SKRect outer, SKRect inner, int part)
    {
        ReadOnlySpan<float> across = [outer.Left, inner.Left, inner.Right, outer.Right], down = [outer.Top, inner.Top, inner.Bottom, outer.Bottom];
        return new SKRect(across[part % 3], down[part / 3], across[part % 3 + 1], down[part / 3 + 1]);
    }

    /// <summary>Draws one side, cut off slantwise where it meets its neighbours.</summary>
    void PaintSide(int side, BorderSide border, SKColor color, SKRect area, Edges widths, SKRoundRect shape, SKRoundRect inner)
    {
        var inside = widths.Inside(area);
        // Corners run clockwise from the top left, so a side lies between the corner of its own
        // number and the next; the left side, 3, ends at corner 0.
        SKPoint[] outerCorners = [new(area.Left, area.Top), new(area.Right, area.Top), new(area.Right, area.Bottom), new(area.Left, area.Bottom)];
        SKPoint[] innerCorners = [new(inside.Left, inside.Top), new(inside.Right, inside.Top),
            new(inside.Right, inside.Bottom), new(inside.Left, inside.Bottom)];
        using var cut = new SKPathBuilder();
        int next = (side + 1) % 4;
        cut.MoveTo(outerCorners[side]);
        cut.LineTo(outerCorners[next]);
        cut.LineTo(Farther(outerCorners[next], innerCorners[next], shape));
        cut.LineTo(Farther(outerCorners[side], innerCorners[side], shape));
        cut.Close();
        using var path = cut.Detach();
        canvas.Save();
        // With square corners the cut has hard edges: two soft ones would let the background shine
        // through along the slant.
        canvas.ClipPath(path, antialias: shape.Type != SKRoundRectType.Rect);
        if (border.Style is BorderStyle.Dashed or BorderStyle.Dotted)
            PaintDashes(side, border, color, area, widths);
        else
            PaintRing(side, border, color, area, widths, shape, inner);
        // The clip must go before the next side is drawn, as clips only ever narrow.
        canvas.Restore();
    }

    /// <summary>With round corners the cut goes on towards the middle of the box.</summary>
    static SKPoint Farther(SKPoint outer, SKPoint inner, SKRoundRect shape)
    {
        // A round ring reaches further in than the border is wide, and a cut that ended at the
        // inner corner would clip it. With a border of 5 the cut goes 20 deep.
        float factor = shape.Type == SKRoundRectType.Rect ? 1 : 4;
        return new SKPoint(outer.X + (inner.X - outer.X) * factor, outer.Y + (inner.Y - outer.Y) * factor);
    }

    void PaintRing(int side, BorderSide border, SKColor color, SKRect area, Edges widths, SKRoundRect shape, SKRoundRect inner)
    {
        using var paint = new SKPaint { IsAntialias = true };
        // Light is taken to come from the top left, so top and left are shaded alike, and right
        // and bottom the other way.
        bool isUpper = side is 0 or 3;
        paint.Color = border.Style switch
        {
            BorderStyle.Inset or BorderStyle.Groove => isUpper ? Darker(color) : Lighter(color),
            BorderStyle.Outset or BorderStyle.Ridge => isUpper ? Lighter(color) : Darker(color),
            _ => color,
        };
        // Below a width of 2 there is no room for two rings, and a single one is drawn in the
        // colour chosen above.
        if (border.Style is BorderStyle.Double or BorderStyle.Groove or BorderStyle.Ridge && border.Width >= 2)
        {
            // A double border of 6 has rings from 0 to 2 and from 4 to 6. Groove and ridge split
            // it at 3, without a gap.
            float part = border.Style == BorderStyle.Double ? 3 : 2;
            var outerPart = new Edges(widths.Top / part, widths.Right / part, widths.Bottom / part, widths.Left / part).Inside(area);
            var innerPart = new Edges(widths.Top * (1 - 1 / part), widths.Right * (1 - 1 / part),
                widths.Bottom * (1 - 1 / part), widths.Left * (1 - 1 / part)).Inside(area);
            canvas.DrawRoundRectDifference(shape, new SKRoundRect(outerPart), paint);
            // The inner half takes the opposite shade, which makes the edge look carved.
            if (border.Style != BorderStyle.Double)
                paint.Color = paint.Color == Lighter(color) ? Darker(color) : Lighter(color);
            canvas.DrawRoundRectDifference(new SKRoundRect(innerPart), inner, paint);
            return;
        }

        canvas.DrawRoundRectDifference(shape, inner, paint);
    }

    void PaintDashes(int side, BorderSide border, SKColor color, SKRect area, Edges widths)
    {
        float width = border.Width;
        bool isDotted = border.Style == BorderStyle.Dotted;
        // The line runs along the middle of the side, since a stroke spreads evenly to both sides
        // of it.
        var (from, to) = side switch
        {
            0 => (new SKPoint(area.Left, area.Top + widths.Top / 2), new SKPoint(area.Right, area.Top + widths.Top / 2)),
            1 => (new SKPoint(area.Right - widths.Right / 2, area.Top), new SKPoint(area.Right - widths.Right / 2, area.Bottom)),
            2 => (new SKPoint(area.Left, area.Bottom - widths.Bottom / 2), new SKPoint(area.Right, area.Bottom - widths.Bottom / 2)),
            _ => (new SKPoint(area.Left + widths.Left / 2, area.Top), new SKPoint(area.Left + widths.Left / 2, area.Bottom)),
        };

        // Whole dashes only: the gaps give way.
        float length = SKPoint.Distance(from, to), dash = isDotted ? width : width >= 3 ? width * 2 : width * 3;
        float gap = isDotted ? width : width >= 3 ? width : width * 2;
        // Counts pairs of dash and gap, with one more dash to end on. A side of 100 with a width
        // of 4 has dashes of 8 and gaps of 4: 92 / 12 rounds to 8, and the gap becomes 92 / 8 - 8
        // = 3.5.
        int count = Math.Max(1, (int)MathF.Round((length - dash) / (dash + gap)));
        gap = Math.Max(0.1f, (length - dash) / count - dash);
        bool isRound = isDotted && width > 1;
        // Round dots are dashes of almost no length, which the caps widen to the full width. The
        // negative phase moves them half a width on, so that the first does not stick out of the
        // corner.
        using var effect = isRound ? SKPathEffect.CreateDash([0.01f, dash + gap - 0.01f], -width / 2) : SKPathEffect.CreateDash([dash, gap], 0);
        using var paint = new SKPaint
        {
            Color = color,
            IsAntialias = isRound,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = width,
            PathEffect = effect,
            StrokeCap = isRound ? SKStrokeCap.Round : SKStrokeCap.Butt,
        };
        canvas.DrawLine(from, to, paint);
    }

    /// <summary>Finds the colour of the shadow side of a border that looks carved. Black ones would show none.</summary>
    static SKColor Darker(SKColor color) => Shade(color, -0.33f, new SKColor(0x54, 0x54, 0x54));

    /// <summary>
    /// A colour whose strongest channel is already full stays as it is.
    /// </summary>
    static SKColor Lighter(SKColor color) => Shade(color, 0.33f, new SKColor(0xA8, 0xA8, 0xA8));

    static SKColor Shade(SKColor color, float by, SKColor forBlack)
    {
        float strongest = Math.Max(color.Red, Math.Max(color.Green, color.Blue)) / 255f;
        if (strongest == 0)
            return forBlack.WithAlpha(color.Alpha);
        // One factor for all channels keeps the hue. The clamp keeps the strongest within 255, so
        // the casts cannot overflow.
        float factor = Math.Clamp(strongest + by, 0, 1) / strongest;
        return new SKColor((byte)(color.Red * factor), (byte)(color.Green * factor), (byte)(color.Blue * factor), color.Alpha);
    }

    /// <summary>Neighbours draw the same line over each other, half in each cell.</summary>
    void PaintSharedBorders(Box box, BorderSide[] sides)
    {
        var area = box.Area;
        // Each line is centred on the edge of the cell: with a width of 2 it reaches 1 out and 1
        // in.
        float top = sides[0].Used / 2, right = sides[1].Used / 2, bottom = sides[2].Used / 2, left = sides[3].Used / 2;
        void Line(BorderSide side, SKRect place)
        {
            if (side.Used <= 0)
                return;
            using var paint = new SKPaint { Color = side.Color ?? box.Style.Text.Color };
            canvas.DrawRect(place, paint);
        }

        // All lines run on to the outer corners, so no notch is left there. The upright ones come
        // last and cover the level ones where they cross.
        Line(sides[0], new SKRect(area.Left - left, area.Top - top, area.Right + right, area.Top + top));
        Line(sides[2], new SKRect(area.Left - left, area.Bottom - bottom, area.Right + right, area.Bottom + bottom));
        Line(sides[3], new SKRect(area.Left - left, area.Top - top, area.Left + left, area.Bottom + bottom));
        Line(sides[1], new SKRect(area.Right - right, area.Top - top, area.Right + right, area.Bottom + bottom));
    }
}
