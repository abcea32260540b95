namespace Orvo.Art;

/// <summary>Draws flat outlines so that they look like solid things under one light from the upper left.</summary>
sealed partial class Ink(SKCanvas canvas)
{
    /// <summary>The direction towards the light.</summary>
    static readonly Vector2 light = new(-0.62f, -0.78f);

    public SKCanvas Canvas => canvas;

    /// <summary>
    /// Draws a solid piece: a shadow on what lies beneath, hard shading away from the light, a lit edge, a dark seam. The factors
    /// make each of these weaker or stronger.
    /// </summary>
    public void Shape(Outline outline, SKColor colour, float contact = 1, float shade = 1, float edge = 1, float sheen = 1, float seam = 1)
    {
        var box = outline.Bounds;
        float size = Math.Min(box.Width, box.Height);
        if (size < 0.5f)
            return;
        using var path = outline.ToPath();
        if (contact > 0)
            ContactShadow(path, Math.Clamp(size * 0.12f, 3, 12) * contact);
        using (var fill = Brush.Gradient(new(box.Left + box.Width * 0.2f, box.Top), new(box.Left + box.Width * 0.7f, box.Bottom),
            (colour.Lighter(0.16f * sheen), 0), (colour, 0.45f), (colour.Darker(0.26f * sheen), 1)))
            canvas.DrawPath(path, fill);
        using (Inside(path))
        {
            if (shade > 0)
            {
                float depth = Math.Clamp(size * 0.17f, 2.5f, 30) * shade;
                Beyond(path, light * depth, colour.Darker(0.5f).Veil(0.85f), Math.Min(0.8f, depth * 0.06f));
                Beyond(path, light * depth * 1.1f, Tones.Night.Veil(0.35f), depth * 0.9f);
            }
            if (edge > 0)
                Beyond(path, light * -Math.Clamp(size * 0.035f, 1.1f, 3.4f) * edge, colour.Lighter(0.62f).Veil(0.9f), 0.3f);
        }
        if (seam > 0)
            using (var line = Brush.Line(colour.Darker(0.82f).Veil(0.75f * seam), 1.3f)) canvas.DrawPath(path, line);
    }

    /// <summary>Draws the shadow of a piece, which falls only on what is already drawn.</summary>
    void ContactShadow(SKPath path, float depth)
    {
        canvas.Save();
        canvas.Translate(-light.X * depth * 0.9f, -light.Y * depth * 1.2f);
        using (var shadow = Brush.Fill(Tones.Night.Veil(0.55f), depth, SKBlendMode.SrcATop)) canvas.DrawPath(path, shadow);
        canvas.Restore();
    }

    /// <summary>Fills all that the path leaves free when it is moved.</summary>
    void Beyond(SKPath path, Vector2 moved, SKColor colour, float blur)
    {
        using var rest = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        var box = path.Bounds;
        box.Inflate(400, 400);
        rest.AddRect(box);
        rest.AddPath(path, moved.X, moved.Y);
        using var fill = Brush.Fill(colour, blur);
        using var area = rest.Detach();
        canvas.DrawPath(area, fill);
    }

    /// <summary>Colours the part of a shape that it leaves free when it is moved: a lit edge, or a shadow side.</summary>
    public void Side(Outline outline, Vector2 moved, SKColor colour, float blur = 0)
    {
        using var path = outline.ToPath();
        using (Inside(path)) Beyond(path, moved, colour, blur);
    }

    public void Flat(Outline outline, SKColor colour, float blur = 0, SKBlendMode blend = SKBlendMode.SrcOver)
    {
        using var path = outline.ToPath();
        using var fill = Brush.Fill(colour, blur, blend);
        canvas.DrawPath(path, fill);
    }

    /// <summary>Draws a shape with colours that run through it.</summary>
    /// <param name="blur">The blur of its edges, as of a beam of light.</param>
    public void Shaded(Outline outline, Brush colours, float blur = 0, SKBlendMode blend = SKBlendMode.SrcOver)
    {
        using var path = outline.ToPath();
        using var softness = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null;
        SKPaint paint = colours;
        paint.BlendMode = blend;
        paint.MaskFilter = softness;
        canvas.DrawPath(path, paint);
    }

    public void Line(Outline outline, SKColor colour, float width, float blur = 0, SKBlendMode blend = SKBlendMode.SrcOver)
    {
        using var path = outline.ToPath();
        using var line = Brush.Line(colour, width, blur, blend);
        canvas.DrawPath(path, line);
    }

    /// <summary>Draws a cut in a surface of the given colour, with its lower lip lit.</summary>
    public void Groove(Outline outline, SKColor surface, float width = 2.2f)
    {
        Line(outline, surface.Darker(0.72f), width);
        Line(outline.Move(-light.X * width * 0.7f, -light.Y * width * 0.7f), surface.Lighter(0.35f).Veil(0.55f), width * 0.45f);
    }

    /// <summary>Draws a shape that shines by itself: coloured haze around, nearly white in the middle.</summary>
    public void Glow(Outline outline, SKColor colour, float reach = 10, float white = 0.75f)
    {
        using var path = outline.ToPath();
        var box = path.TightBounds;
        using (var haze = Brush.Fill(colour.Veil(0.55f), reach, SKBlendMode.Plus)) canvas.DrawPath(path, haze);
        using (var haze = Brush.Fill(colour.Veil(0.8f), reach * 0.4f, SKBlendMode.Plus)) canvas.DrawPath(path, haze);
        using (var core = Brush.Radial(new(box.MidX, box.MidY), Math.Max(1, Math.Max(box.Width, box.Height) * 0.55f), SKBlendMode.SrcOver,
            (colour.Mix(Tones.White, white), 0), (colour.Mix(Tones.White, white * 0.75f), 0.5f), (colour.Mix(Tones.White, white * 0.3f), 1)))
            canvas.DrawPath(path, core);
        using (Inside(path)) Beyond(path, Vector2.Zero, colour.Veil(0.9f), Math.Max(0.6f, Math.Min(box.Width, box.Height) * 0.12f));
    }

    /// <summary>Keeps all drawing inside the outline until the result is disposed.</summary>
    public Scope Inside(Outline outline)
    {
        using var path = outline.ToPath();
        return Inside(path);
    }

    Scope Inside(SKPath path)
    {
        canvas.Save();
        canvas.ClipPath(path, SKClipOperation.Intersect, antialias: true);
        return new(canvas);
    }

    /// <summary>Moves, turns or scales all drawing until the result is disposed.</summary>
    public Scope Within(Matrix3x2 place)
    {
        canvas.Save();
        canvas.Concat(place.ToSkia());
        return new(canvas);
    }

    public readonly struct Scope(SKCanvas canvas) : IDisposable
    {
        public void Dispose() => canvas.Restore();
    }
}
