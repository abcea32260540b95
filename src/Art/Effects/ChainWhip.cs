/*
 * Builds the chain link by link from a fixed foot, each link starting where the last one ended,
 * then marks the free end with a star and a ring while the blow lasts.
 */
namespace Orvo.Art;

/// <summary>A chain lashes out from below, curls round the target and falls back.</summary>
sealed class ChainWhip(SKColor colour) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        float fade = 1 - Part(time, 0.8f, 1);
        // Both branches give 1 at time 0.35, so the chain does not jump; from 0.6 it shrinks to
        // 0.45 of its length.
        float reach = time < 0.35f ? Out(time / 0.35f) : 1 - 0.55f * Part(time, 0.6f, 1);
        // Runs from 110 to -40 by time 0.4. Each link adds an eleventh of it to the heading, so
        // the bend goes from 10 degrees a link to about -3.6 the other way.
        float curl = 150 * (1 - Part(time, 0, 0.4f)) - 40;
        var at = new Vector2(128, 250);
        float heading = -90 - curl * 0.6f;
        for (int i = 0; i < 15; i++)
        {
            var next = at + Geometry.Polar(heading, 13 * reach);
            var link = (i % 2 == 0 ? Outline.Ring(0, 0, 5, 9.5f) : Outline.Box(-10, -3, 10, 3, 3))
                .Transform(Matrix3x2.CreateScale(1, i % 2 == 0 ? 0.72f : 1) * Geometry.Place((at + next) / 2, heading));
            ink.Flat(link, Colour.Veil(0.5f * fade), 5, SKBlendMode.Plus);
            ink.Flat(link, Tones.Hex("AEB9D8").Veil(fade));
            ink.Side(link, new(2, 2.4f), Tones.White.Veil(0.9f * fade));
            at = next;
            heading = heading + curl / 11 + MathF.Sin(i * 0.7f + time * 9) * 5;
        }
        if (time is > 0.25f and < 0.6f)
        {
            float hit = 1 - (time - 0.25f) / 0.35f;
            Star(ink, at, 66 * hit, Colour, 16);
            Ring(ink, at, new(14 + 50 * (1 - hit)), 5 * hit, Colour, hit);
        }
    }
}
