namespace Orvo.Art;

using System.Numerics;
using SkiaSharp;

/// <summary>Somebody becomes fast: strokes of wind and double arrows race by.</summary>
sealed class Dash(SKColor colour) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        var fade = MathF.Min(1, time * 7) * (1 - Part(time, 0.65f, 1));
        for (var i = 0; i < 13; i++)
        {
            var way = (time * 1.7f + i * 0.618f) % 1;
            var at = new Vector2(-30 + 316 * way, 26 + i * 17);
            Spark(ink, at, 0, (34 + i % 3 * 22) * fade, 2.6f * fade, Colour);
        }
        for (var i = 0; i < 3; i++)
        {
            var way = Out(time * 1.5f - i * 0.1f);
            var arrow = Outline.Polygon(new(-26, -46), new(2, -46), new(38, 0), new(2, 46), new(-26, 46), new(10, 0)).Transform(Geometry.Place(new(40 + 98 * way + i * 30 * way, 128), 0, 0.85f));
            ink.Flat(arrow, Colour.Veil(0.7f * fade), 9, SKBlendMode.Plus);
            ink.Flat(arrow, (i == 2 ? Tones.White : Bright).Veil(fade * (0.5f + i * 0.25f)));
        }
    }
}
