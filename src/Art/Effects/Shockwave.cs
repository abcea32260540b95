/*
 * Lays three rings flat by squeezing their height to 0.34 and sets 26 spikes of light on a similar
 * ellipse that grows with them. One fade dims rings and spikes, while the haze shrinks to nothing
 * by time 1.
 */
namespace Orvo.Art;

/// <summary>The ground rings: a flat wave runs away, and light stands up from it.</summary>
sealed class Shockwave(SKColor colour) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        float grown = Out(time);
        float fade = 1 - Part(time, 0.35f, 1);
        var centre = new Vector2(128, 176);
        for (int i = 0; i < 3; i++)
            Ring(ink, centre, new Vector2(1, 0.34f) * (16 + 106 * grown * (1 - i * 0.22f)), (9 - i * 2.4f) * fade + 0.6f, Colour, fade * (1 - i * 0.2f));
        for (int i = 0; i < 26; i++)
        {
            var place = Geometry.Polar(i * 360f / 26, 1) * new Vector2(112, 38) * grown;
            // The sine gives uneven heights between 6 and 86 that stay with their spike from frame
            // to frame; the last factor lets the spikes grow out of the ground until 0.2.
            float height = (46 + 40 * MathF.Sin(i * 2.3f)) * fade * MathF.Min(1, time * 5);
            var foot = centre + place;
            ink.Flat(Outline.Polygon(foot + new Vector2(-3.4f, 0), foot + new Vector2(0, -height), foot + new Vector2(3.4f, 0)), Colour.Veil(0.8f * fade),
                2.4f, SKBlendMode.Plus);
            ink.Flat(Outline.Polygon(foot + new Vector2(-1.2f, 0), foot + new Vector2(0, -height * 0.8f), foot + new Vector2(1.2f, 0)), Bright.Veil(fade));
        }
        Haze(ink, centre, 100 * (1 - time), Colour, 0.9f * (1 - time));
    }
}
