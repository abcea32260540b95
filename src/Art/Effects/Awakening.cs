/*
 * Layers a haze, sixteen rays, a ring, two turning halves and a star round one centre; they share
 * a fade, but turn at speeds of their own.
 */
namespace Orvo.Art;

/// <summary>A skill begins: rays open like a fan behind a turning ring.</summary>
sealed class Awakening(SKColor colour) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        float fade = MathF.Min(1, time * 5) * (1 - Part(time, 0.55f, 1));
        var centre = new Vector2(128, 128);
        Haze(ink, centre, 126, Colour, 0.7f * fade);
        for (int i = 0; i < 16; i++)
        {
            float angle = i * 22.5f + time * 50;
            // Long and short rays take turns, and both reach full length at time 0.625, just after
            // the fade has begun to fall at 0.55.
            float length = (i % 2 == 0 ? 118 : 84) * Out(time * 1.6f);
            var ray = Outline.Polygon(centre + Geometry.Polar(angle - 3.4f, 26), centre + Geometry.Polar(angle, length),
                centre + Geometry.Polar(angle + 3.4f, 26));
            ink.Flat(ray, Colour.Veil(0.55f * fade), 4, SKBlendMode.Plus);
            ink.Flat(ray, Bright.Veil(0.8f * fade));
        }
        Ring(ink, centre, new(40 + 62 * Out(time)), 5 * (1 - time) + 1, Colour, fade);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            ink.Flat(GateRing.Half(Vector2.Zero, 40, 48, side).Transform(Geometry.Place(centre, time * 200)), Bright.Veil(fade));
        // The radius follows the fade, and Star draws nothing below 1, so the star is gone before
        // the last moment.
        Star(ink, centre, 46 * fade, Colour, time * 90);
    }
}
