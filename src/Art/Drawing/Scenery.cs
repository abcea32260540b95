namespace Orvo.Art;

/// <summary>Draws things that stand far behind everything else.</summary>
static class Scenery
{
    /// <summary>Draws wide, soft patches of colour, all leaning the same way.</summary>
    public static void Clouds(Ink ink, RandomStream random, SKRect area, int count, params SKColor[] veils) =>
        // With room below, or those at the lower edge would be cut off there.
        Layer.DrawSoft(ink.Canvas, area with { Bottom = area.Bottom + 240 }, SKBlendMode.SrcOver, soft =>
        {
            for (int i = 0; i < count; i++)
            {
                var at = new Vector2(random.Between(area.Left, area.Right), random.Between(area.Top, area.Bottom));
                float size = random.Between(60, 190);
                using var _ = soft.Within(Matrix3x2.CreateScale(2.3f, 0.7f) * Geometry.Place(at, random.Between(-35, 10)));
                soft.Flat(Outline.Circle(0, 0, size * 0.6f), veils[i % veils.Length], size * 0.33f);
            }
        });

    /// <summary>Draws stars. Most stand high, and the lower ones are dimmer.</summary>
    public static void Stars(Ink ink, RandomStream random, SKRect area, int count, SKColor colour)
    {
        for (int i = 0; i < count; i++)
        {
            float depth = random.Unit() * random.Unit();
            float size = random.Between(0.4f, 1.7f);
            using var fill = Brush.Fill(colour.Veil(random.Between(0.25f, 0.9f) * (1 - depth * 0.9f)));
            ink.Canvas.DrawCircle(random.Between(area.Left, area.Right), area.Top + depth * area.Height, size, fill);
        }
    }

    /// <summary>Draws the large moon or sun, lit from the upper left, with a wide glow.</summary>
    public static void Disc(Ink ink, Vector2 at, float radius, SideColours colours)
    {
        var area = SKRect.Create(at.X - radius - 150, at.Y - radius - 150, radius * 2 + 300, radius * 2 + 300);
        Layer.DrawSoft(ink.Canvas, area, SKBlendMode.Screen, soft => soft.Flat(Outline.Circle(at.X, at.Y, radius * 1.02f), colours.Hot.Veil(0.5f), 46));
        using var fill = DiscLight(at, radius, colours);
        ink.Canvas.DrawCircle(at, radius, fill);
    }

    public static Brush DiscLight(Vector2 at, float radius, SideColours c) =>
        Brush.Gradient(at + new Vector2(-0.4f, -1) * radius, at + new Vector2(0.3f, 1) * radius,
            (c.DiscLight, 0), (c.DiscLight.Mix(c.DiscDark, 0.55f), 0.45f), (c.DiscDark, 0.8f), (c.DiscDark.Mix(c.Mid, 0.7f), 1));

    /// <summary>Makes a chain of hills across the area, lower in the middle where the subject stands.</summary>
    public static Outline Ridge(RandomStream random, SKRect area, float foot, float height, float fineness = 0.011f)
    {
        const int step = 5;
        int seed = random.Index(10000);
        var edge = new List<Vector2> { new(area.Left - step, area.Bottom + step) };
        for (float x = area.Left - step; x <= area.Right + step; x += step)
        {
            float aside = Math.Min(1.1f, Math.Abs(x - area.MidX) / (area.Width / 2));
            float peak = 1 - MathF.Abs(Noise.Fractal(x * fineness + 3, seed, 5) * 2 - 1) * 1.25f;
            edge.Add(new(x, foot - peak * height * (0.35f + aside * 0.9f)));
        }
        edge.Add(new(area.Right + step, area.Bottom + step));
        return Outline.Polygon([.. edge]);
    }

    /// <summary>Draws beams of light that leave a point in all directions.</summary>
    public static void Rays(Ink ink, RandomStream random, Vector2 from, float length, SKColor colour, int count = 22)
    {
        for (int i = 0; i < count; i++)
        {
            float angle = random.Between(0, 360), width = random.Between(1.2f, 5);
            var ray = Outline.Polygon(from, from + Geometry.Polar(angle - width, length), from + Geometry.Polar(angle + width, length));
            ink.Flat(ray, colour.Veil(random.Between(0.05f, 0.16f)), 2, SKBlendMode.Screen);
        }
    }
}
