/*
 * Draws light that rises from a floor at the height 210: two flat rings widen there, a column
 * thins out above them, and ten signs climb and swing. One fade, in until 0.2 and out from 0.6,
 * weighs on them all.
 */
namespace Orvo.Art;

/// <summary>A ring on the floor, a column of light, rising crosses.</summary>
sealed class Healing(SKColor colour) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        float fade = time < 0.2f ? time / 0.2f : 1 - Part(time, 0.6f, 1);
        Ring(ink, new(128, 210), new Vector2(1, 0.3f) * (40 + 56 * Out(time)), 4, Colour, fade);
        Ring(ink, new(128, 210), new Vector2(1, 0.3f) * (22 + 42 * Out(time)), 2, Colour, fade * 0.7f);
        using (var light = Brush.Gradient(new(0, 210), new(0, 30), (Colour.Veil(0.5f * fade), 0), (Colour.Veil(0.2f * fade), 0.5f), (Colour.Veil(0), 1)))
            ink.Shaded(Outline.Polygon(new(62, 212), new(194, 212), new(176, 30), new(80, 30)), light, 10, SKBlendMode.Plus);
        var random = Random();
        for (int i = 0; i < 10; i++)
        {
            // The signs start a tenth of the climb apart and wrap at 1. Their brightness is zero
            // at both ends of the climb, which hides the jump from top to bottom.
            float rise = (time * 1.05f + i / 10f) % 1;
            var at = new Vector2(128 + MathF.Sin(i * 2.4f + rise * 3) * (62 - 14 * rise), 206 - rise * 170);
            float size = (7 + 9 * random.Unit()) * (1 - 0.4f * rise);
            float bright = fade * MathF.Sin(rise * MathF.PI);
            if (i % 3 == 2)
                Star(ink, at, size * bright, Colour);
            else
                DrawCross(ink, at, size, bright);
        }
    }

    void DrawCross(Ink ink, Vector2 at, float size, float bright)
    {
        // Half the width of a bar is 0.32 of its reach: size 10 gives a = 3.2 and b = 10.
        float a = size * 0.32f;
        float b = size;
        var cross = Outline.Polygon(new(-a, -b), new(a, -b), new(a, -a), new(b, -a), new(b, a), new(a, a), new(a, b), new(-a, b), new(-a, a), new(-b, a),
            new(-b, -a), new(-a, -a)).Move(at.X, at.Y);
        ink.Flat(cross, Colour.Veil(0.8f * bright), 5, SKBlendMode.Plus);
        ink.Flat(cross, Bright.Veil(bright));
    }
}
