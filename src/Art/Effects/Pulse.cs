/*
 * Sends four rings out one after another, each thinner and fainter as it goes, over a haze that
 * shrinks and a brief star.
 */
namespace Orvo.Art;

/// <summary>Waves that paralyse: rings run outwards one behind the other and shake.</summary>
sealed class Pulse(SKColor colour) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        Haze(ink, new(128, 128), 74 * (1 - time), Colour, 0.95f * (1 - time));
        for (int i = 0; i < 4; i++)
        {
            // Ring i starts at i * 0.17 / 1.5, so the last one sets out at 0.34.
            float way = time * 1.5f - i * 0.17f;
            if (way is <= 0 or >= 1)
                continue;
            // Twelve whole waves fit round the ring, six points to each, so its end meets its
            // start without a step.
            var points = Enumerable.Range(0, 72).Select(j =>
                new Vector2(128, 128) + Geometry.Polar(j * 5, 16 + 98 * Out(way) + 4.5f * MathF.Sin(j * 5 * MathF.PI / 180 * 12 + i + time * 30)));
            var ring = Outline.Polygon([.. points]);
            ink.Line(ring, Colour.Veil(0.7f * (1 - way)), 11 * (1 - way) + 2, 4, SKBlendMode.Plus);
            ink.Line(ring, Bright.Veil(1 - way), 4.5f * (1 - way) + 0.8f);
        }
        if (time < 0.3f)
            Star(ink, new(128, 128), 70 * (1 - time * 3), Colour);
    }
}
