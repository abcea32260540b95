/*
 * Draws the sweep as arcs between a tail and a head angle, both on the way from -222 to 40
 * degrees. Crescent builds glow, body and white core from these angles with different thickness.
 * All of it lies in a flattened, tilted space that lasts to the end of Draw, so star and sparks
 * are placed round its zero point too.
 */
namespace Orvo.Art;

/// <summary>A crescent of light that sweeps round, thins from its tail and ends in a star.</summary>
sealed class Slash(SKColor colour) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        float tail = Out(Part(time, 0.2f, 1)) * 0.5f, head = Out(time / 0.4f);
        // The head arrives at 0.4, but the tail only gets half way, to -222 + 131 = -91, so an arc
        // is left for the fade to take.
        float from = float.Lerp(-222, 40, tail), to = float.Lerp(-222, 40, head);
        float fade = 1 - Part(time, 0.5f, 1);
        float thick = 66 * (0.08f + 0.92f * (1 - Part(time, 0.25f, 1)));
        // The squeeze must come before the turn; the other way round, the circle would become an
        // ellipse without a tilt.
        using var placed = ink.Within(Matrix3x2.CreateScale(1, 0.72f) * Geometry.Place(new(128, 136), -20));
        ink.Flat(Crescent(114, from, to, thick * 1.25f), Colour.Veil(0.5f * fade), 15, SKBlendMode.Plus);
        ink.Flat(Crescent(114, from, to, thick), Colour.Veil(0.9f * fade), 1.2f, SKBlendMode.Plus);
        ink.Flat(Crescent(113, float.Lerp(from, to, 0.14f), to, thick * 0.52f), Tones.White.Veil(0.95f * fade), 1.2f);
        ink.Line(Outline.Polyline([.. Enumerable.Range(0, 40).Select(i => Geometry.Polar(float.Lerp(from - 14, to, i / 39f), 121))]),
            Bright.Veil(0.6f * fade), 1.6f);
        if (time < 0.5f)
            Star(ink, Geometry.Polar(to, 112), 44 * (1 - time * 1.6f), Colour, 20);
        var random = Random();
        for (int i = 0; i < 14; i++)
        {
            float angle = float.Lerp(from, to, random.Unit());
            Spark(ink, Geometry.Polar(angle, 116 + 40 * time * random.Unit()), angle + 64, 13 * fade, 1.9f * fade, Colour);
        }
    }

    /// <summary>Makes a crescent that is thickest two thirds along, and sharp at both ends.</summary>
    static Outline Crescent(float radius, float from, float to, float thick)
    {
        const int steps = 48;
        // The sine peaks where part to the power 1.7 is 0.5, at part 0.665. Max keeps out the tiny
        // negative sine that rounding gives at part 1, for which Pow would return NaN.
        float Width(float part) => thick * MathF.Pow(MathF.Max(0, MathF.Sin(MathF.PI * MathF.Pow(part, 1.7f))), 0.8f);
        Vector2 At(float part, float depth) => Geometry.Polar(float.Lerp(from, to, part), radius - depth);
        // The outer edge runs forwards and the inner one back, so the outline closes without
        // crossing itself.
        return Outline.Polygon([.. Enumerable.Range(0, steps + 1).Select(i => At(i / (float)steps, 0)),
            .. Enumerable.Range(0, steps + 1).Select(i => At(1 - i / (float)steps, Width(1 - i / (float)steps)))]);
    }
}
