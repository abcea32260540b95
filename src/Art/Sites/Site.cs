namespace Orvo.Art;

/// <summary>
/// A place where battles are fought: 720 × 1280 units, drawn from far to near. All that catches the eye sits in the top third,
/// at the sides and at the foot; cards stand in the middle.
/// </summary>
abstract class Site(string name)
{
    protected const int Width = 720, Height = 1280;

    static readonly SKRect all = new(0, 0, Width, Height);

    protected RandomStream Random { get; } = new(name, "site");
    protected Ink Ink { get; private set; } = null!;
    protected SKCanvas Canvas => Ink.Canvas;

    /// <summary>The colour that calms the middle, how strongly, and the colour of the corners.</summary>
    protected abstract (SKColor Fog, float Strength, SKColor Corners) Mood { get; }

    protected abstract void Paint();

    public SKImage Draw(int width, int height) => Layer.Draw(width, height, canvas =>
    {
        // Other proportions show the middle.
        float scale = Math.Max(width / (float)Width, height / (float)Height);
        canvas.Translate((width - Width * scale) / 2, (height - Height * scale) / 2);
        canvas.Scale(scale);
        Ink = new(canvas);
        Paint();
        Calm();
    });

    void Calm()
    {
        var (fog, strength, corners) = Mood;
        using (Ink.Within(Matrix3x2.CreateScale(520, 560) * Matrix3x2.CreateTranslation(Width / 2, Height * 0.56f)))
        using (var veil = Brush.Radial(Vector2.Zero, 1, SKBlendMode.SrcOver, (fog.Veil(strength), 0), (fog.Veil(strength * 0.92f), 0.35f),
            (fog.Veil(strength * 0.5f), 0.68f), (fog.Veil(0), 1)))
            Canvas.DrawRect(-1, -1, 2, 2, veil);
        using (Ink.Within(Matrix3x2.CreateScale(720, 940) * Matrix3x2.CreateTranslation(Width / 2, Height / 2)))
        using (var frame = Brush.Radial(Vector2.Zero, 1, SKBlendMode.SrcOver, (corners.Veil(0), 0.5f), (corners.Veil(0.3f), 0.78f), (corners.Veil(0.8f), 1)))
            Canvas.DrawRect(-2, -2, 4, 4, frame);
        Finish.Grain(Canvas, all, 0.1f);
    }

    /// <summary>Colours the whole ground from top to bottom.</summary>
    protected void Sky(params ReadOnlySpan<(SKColor Colour, float At)> stops)
    {
        using var fill = Brush.Gradient(Vector2.Zero, new(0, Height), stops);
        Canvas.DrawRect(all, fill);
    }

    /// <summary>Draws a shape coloured from one height to another.</summary>
    protected void Land(Outline outline, SKColor top, SKColor bottom, float from, float to)
    {
        using var fill = Brush.Gradient(new(0, from), new(0, to), (top, 0), (bottom, 1));
        Ink.Shaded(outline, fill);
    }

    /// <summary>Draws what the place is known for: a design of <c>land.txt</c>, in the haze of the distance.</summary>
    protected void Landmark(string design, Vector2 at, float scale, SKColor haze)
    {
        using var stage = new Stage();
        new Painter(stage, new(SubjectColours.Of(Side.Neutral, 1), SideColours.Of(Side.Neutral))).Draw(design, at.X, at.Y, 0, scale);
        using var drawn = stage.Finish();
        using var far = Brush.Fogged(haze);
        Canvas.DrawPicture(drawn.Body, far);
    }

    /// <summary>Draws a wide soft light.</summary>
    protected void Glow(Vector2 at, float radius, SKColor colour, float strength, SKBlendMode blend = SKBlendMode.Screen)
    {
        using var light = Brush.Radial(at, radius, blend, (colour.Veil(strength), 0), (colour.Veil(strength * 0.55f), 0.35f),
            (colour.Veil(strength * 0.16f), 0.7f), (colour.Veil(0), 1));
        Canvas.DrawCircle(at, radius, light);
    }

    /// <summary>Makes an outline of everything below a line that runs from edge to edge.</summary>
    protected static Outline Below(Func<float, float> line, float step = 5)
    {
        var points = new List<Vector2> { new(-20, Height + 20) };
        for (float x = -20; x <= Width + 20; x += step)
            points.Add(new(x, line(x)));
        points.Add(new(Width + 20, Height + 20));
        return Outline.Polygon([.. points]);
    }

    /// <summary>Makes jagged mountains, high at the sides and low in the middle.</summary>
    protected static Outline Mountains(float foot, float height, float fineness, int seed) => Below(x => Ridge(x, foot, height, fineness, seed), 4);

    /// <summary>Finds the height of such mountains at a place.</summary>
    protected static float Ridge(float x, float foot, float height, float fineness, int seed)
    {
        float peak = 1 - MathF.Abs(Noise.Fractal(x * fineness + 7, seed, 5) * 2 - 1) * 1.4f;
        return foot - peak * height * (0.25f + 1.3f * MathF.Pow(Aside(x), 1.4f));
    }

    /// <summary>Finds how far from the middle a place is: 0 there, 1 at the edges.</summary>
    protected static float Aside(float x) => MathF.Abs(x / Width - 0.5f) * 2;

    /// <summary>Picks a place near one of the sides, so that the middle stays free.</summary>
    protected float NearSides(float reach)
    {
        float away = Random.Unit() * Random.Unit() * reach;
        return (Random.Chance(0.5f) ? away : 1 - away) * Width;
    }

    /// <summary>Draws stars down to a height. The largest have a cross of light.</summary>
    protected void Stars(int count, float bottom, SKColor colour)
    {
        for (int i = 0; i < count; i++)
        {
            float size = Random.Unit() * Random.Unit() * 2.1f + 0.5f;
            float x = Random.Between(0, Width), y = Random.Between(0, bottom);
            float bright = Random.Between(0.3f, 0.95f) * (1 - 0.6f * y / bottom);
            using (var dot = Brush.Fill(colour.Veil(bright))) Canvas.DrawCircle(x, y, size, dot);
            if (size <= 2)
                continue;
            Glow(new(x, y), size * 6, colour, 0.4f, SKBlendMode.Plus);
            using var ray = Brush.Line(colour.Veil(0.45f), 0.8f);
            Canvas.DrawLine(x - size * 5, y, x + size * 5, y, ray);
            Canvas.DrawLine(x, y - size * 5, x, y + size * 5, ray);
        }
    }

    /// <summary>Draws a planet or sun, lit from one side.</summary>
    /// <param name="lit">The place of its brightest point, from −1 to 1 across the disc.</param>
    protected void Planet(Vector2 at, float radius, SKColor light, SKColor colour, SKColor dark, Vector2 lit, int bands = 0)
    {
        Glow(at, radius * 1.25f, light, 0.5f);
        using (var ball = SKShader.CreateTwoPointConicalGradient(at + lit * radius * 0.7f, 0, at, radius * 1.35f, [light, colour, dark, dark.Darker(0.3f)],
            [0, 0.4f, 0.78f, 1], SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { Shader = ball, IsAntialias = true })
            Canvas.DrawCircle(at, radius, paint);
        if (bands == 0)
            return;
        using var inside = Ink.Inside(Outline.Circle(at.X, at.Y, radius));
        using var turned = Ink.Within(Geometry.Place(at, -16));
        for (int i = 0; i < bands; i++)
        {
            float y = -radius + 2 * radius * (i + Random.Between(-0.4f, 0.4f)) / bands, height = Random.Between(0.02f, 0.09f) * radius, sag = radius * 0.08f;
            var band = new Outline([Knot.Sharp(new(-radius, y)), new(new(0, y + sag)), Knot.Sharp(new(radius, y)), Knot.Sharp(new(radius, y + height)),
                new(new(0, y + height + sag * 1.15f)), Knot.Sharp(new(-radius, y + height))]);
            Ink.Flat(band, (i % 2 == 0 ? light : dark).Veil(0.22f), 1);
        }
    }

    /// <summary>Draws sparks, snow or pollen over the whole picture.</summary>
    protected void Specks(int count, float top, SKColor halo, SKColor core, float largest = 3.2f)
    {
        for (int i = 0; i < count; i++)
        {
            float size = Random.Between(0.8f, largest);
            var at = new Vector2(Random.Between(0, Width), Random.Between(top, Height));
            Glow(at, size * 4, halo, 0.45f, SKBlendMode.Plus);
            using var dot = Brush.Fill(core);
            Canvas.DrawCircle(at, size * 0.55f, dot);
        }
    }
}
