/*
 * Paints one layer of a VectorShape, which calls Draw for its layers in turn on a canvas already
 * moved and scaled. Draw fits the path to the wanted size, then builds the paint from colours,
 * blur and stroke. Path is kept for later draws, so fitting works on copies.
 */
namespace Orvo.Art;

/// <summary>
/// Line is centred on the path, while Edge lies wholly inside it and is rounded to whole pixels.
/// </summary>
enum VectorStroke { Fill, Line, Edge }

/// <summary>One line of a shape: a path and how to paint it.</summary>
/// <param name="Colours">The colours. Null stands for the tint.</param>
sealed record VectorLayer(SKPath Path, VectorStroke Stroke, float Width, IReadOnlyList<SKColor?> Colours, bool Across, float Blur, bool Add)
{
    /// <summary>
    /// Returns a new path even when the size is unchanged, so the caller owns it and can dispose of
    /// it without harming Path. Without a grow point the path is scaled, otherwise it is pulled
    /// apart by the difference in size.
    /// </summary>
    public SKPath Fit(SKSize own, SKPoint? grow, float width, float height)
    {
        if (grow is not { } from)
            return Transformed(SKMatrix.CreateScale(width / own.Width, height / own.Height));
        return Stretched(from, width - own.Width, height - own.Height);
    }

    public void Draw(SKCanvas canvas, SKSize own, SKPoint? grow, float width, float height, SKColor tint)
    {
        using var path = Fit(own, grow, width, height);
        // Uses the bounds after fitting, so the gradient spans the stretched shape. A single
        // colour needs no shader, but the list must not be empty.
        using var shader = Colours.Count > 1 ? Gradient(path.Bounds, tint) : null;
        // The alpha of the colour counts for gradients, too.
        using var paint = new SKPaint { IsAntialias = true, Color = shader != null ? SKColors.White : Colours[0] ?? tint };
        using var softness = Blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Blur) : null;
        paint.Shader = shader;
        paint.MaskFilter = softness;
        if (Add)
            paint.BlendMode = SKBlendMode.Plus;
        if (Stroke != VectorStroke.Fill)
        {
            paint.Style = SKPaintStyle.Stroke;
            // An edge is stroked at double width because the clip below cuts off the outer half.
            paint.StrokeWidth = Stroke == VectorStroke.Edge ? OnWholePixels(canvas) * 2 : Width;
            paint.StrokeJoin = SKStrokeJoin.Miter;
        }
        if (Stroke == VectorStroke.Edge)
        {
            canvas.Save();
            canvas.ClipPath(path, SKClipOperation.Intersect, antialias: true);
        }
        canvas.DrawPath(path, paint);
        if (Stroke == VectorStroke.Edge)
            canvas.Restore();
    }

    /// <summary>Finds the line width for a canvas. Frames stand on whole pixels: any other width would blur them.</summary>
    float OnWholePixels(SKCanvas canvas)
    {
        // At 1.3 pixels a unit, a width of 1 rounds to 1 pixel and comes back as 0.77 units. Thin
        // lines keep at least one pixel. A mirrored or quarter-turned canvas has no positive
        // ScaleX and uses the plain width.
        float pixels = canvas.TotalMatrix.ScaleX;
        return pixels > 0 ? Math.Max(1, MathF.Round(Width * pixels)) / pixels : Width;
    }

    SKShader Gradient(SKRect box, SKColor tint)
    {
        var end = Across ? new SKPoint(box.Right, box.Bottom) : new SKPoint(box.Left, box.Bottom);
        return SKShader.CreateLinearGradient(new(box.Left, box.Top), end, [.. Colours.Select(colour => colour ?? tint)], SKShaderTileMode.Clamp);
    }

    SKPath Transformed(SKMatrix matrix)
    {
        using var builder = new SKPathBuilder();
        builder.AddPath(Path, in matrix);
        return builder.Detach();
    }

    /// <summary>Stretches the path: points beyond the place where the shape grows move along with the far edge.</summary>
    SKPath Stretched(SKPoint from, float wider, float higher)
    {
        // With from.X at 10 and 30 more width, a point at 14 moves to 44, but one at exactly 10
        // stays. Corners wholly on one side keep their form, since their control points move
        // alike.
        SKPoint Move(SKPoint point) => new(point.X > from.X ? point.X + wider : point.X, point.Y > from.Y ? point.Y + higher : point.Y);
        using var builder = new SKPathBuilder();
        using var lines = Path.CreateRawIterator();
        var points = new SKPoint[4];
        for (var verb = lines.Next(points); verb != SKPathVerb.Done; verb = lines.Next(points))
        {
            switch (verb)
            {
                case SKPathVerb.Move: builder.MoveTo(Move(points[0])); break;
                // From here on, points[0] repeats the end of the previous step, so only the later
                // points are added.
                case SKPathVerb.Line: builder.LineTo(Move(points[1])); break;
                case SKPathVerb.Quad: builder.QuadTo(Move(points[1]), Move(points[2])); break;
                case SKPathVerb.Conic: builder.ConicTo(Move(points[1]), Move(points[2]), lines.ConicWeight()); break;
                case SKPathVerb.Cubic: builder.CubicTo(Move(points[1]), Move(points[2]), Move(points[3])); break;
                case SKPathVerb.Close: builder.Close(); break;
            }
        }
        return builder.Detach();
    }
}
