namespace Orvo.Art;

/// <summary>Something that happens in a moment, drawn in a square of 256 units at any time from 0 to 1.</summary>
abstract class Effect(SKColor colour)
{
    protected SKColor Colour => colour;
    protected SKColor Bright => colour.Mix(Tones.White, 0.65f);

    /// <summary>An arrowhead that points up.</summary>
    protected static Outline Chevron { get; } = Outline.Polygon(new(0, -24), new(48, 12), new(48, 34), new(0, 0), new(-48, 34), new(-48, 12));

    public abstract void Draw(Ink ink, float time);

    /// <summary>Makes the random numbers of a frame. All frames draw the same, so that each spark keeps its own way.</summary>
    protected RandomStream Random() => new(GetType().Name, "sparks");

    /// <summary>Eases out: fast at first, then slower.</summary>
    protected static float Out(float t) => 1 - MathF.Pow(1 - Math.Clamp(t, 0, 1), 3);

    /// <summary>Finds how far time has come between two moments, from 0 to 1.</summary>
    protected static float Part(float time, float from, float to) => Math.Clamp((time - from) / (to - from), 0, 1);

    /// <summary>Draws a form of light: white, with an edge and a glow in the effect's colour.</summary>
    protected void Shine(Ink ink, Outline form, float strength)
    {
        ink.Line(form, colour.Veil(0.8f * strength), 10, 7, SKBlendMode.Plus);
        ink.Line(form, colour.Veil(strength), 6);
        ink.Flat(form, Tones.White.Veil(strength), 0.6f);
    }

    protected static void Spark(Ink ink, Vector2 at, float degrees, float length, float width, SKColor colour)
    {
        if (length < 0.5f || width < 0.1f)
            return;
        var along = Geometry.Polar(degrees, 1);
        var across = along.Across() * width;
        var spark = Outline.Polygon(at + along * length, at + across, at - along * length * 0.35f, at - across);
        ink.Flat(spark, colour.Veil(0.6f), width * 1.6f, SKBlendMode.Plus);
        ink.Flat(spark, colour.Mix(Tones.White, 0.6f));
    }

    /// <summary>Draws a star with four long rays and four short ones.</summary>
    protected static void Star(Ink ink, Vector2 at, float radius, SKColor colour, float turn = 0)
    {
        if (radius < 1)
            return;
        var star = Outline.Polygon([.. Enumerable.Range(0, 8).Select(i => at + Geometry.Polar(i * 45 + turn, i % 2 == 0 ? radius : radius * 0.16f))]);
        ink.Flat(star, colour.Veil(0.7f), radius * 0.25f, SKBlendMode.Plus);
        ink.Flat(star, colour.Mix(Tones.White, 0.75f));
    }

    protected static void Haze(Ink ink, Vector2 at, float radius, SKColor colour, float strength)
    {
        if (strength <= 0 || radius < 1)
            return;
        using var light = Brush.Radial(at, radius, SKBlendMode.Plus, (colour.Veil(strength), 0), (colour.Veil(strength * 0.45f), 0.45f), (colour.Veil(0), 1));
        ink.Canvas.DrawCircle(at, radius, light);
    }

    protected static void Ring(Ink ink, Vector2 at, Vector2 radius, float width, SKColor colour, float strength)
    {
        if (strength <= 0)
            return;
        var ring = Outline.Oval(at.X, at.Y, radius.X, radius.Y);
        ink.Line(ring, colour.Veil(0.6f * strength), width * 2, width * 0.8f, SKBlendMode.Plus);
        ink.Line(ring, colour.Mix(Tones.White, 0.6f).Veil(strength), width);
    }
}
