namespace Orvo.Art;

using System.Numerics;
using SkiaSharp;

/// <summary>Arrows that rise or sink past a card when its values change.</summary>
sealed class Surge(SKColor colour, bool up) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        var fade = MathF.Min(1, time * 6) * (1 - Part(time, 0.7f, 1));
        Ring(ink, new(128, up ? 214 : 44), new Vector2(1, 0.28f) * (50 + 40 * Out(time)), 4, Colour, fade);
        for (var i = 0; i < 5; i++)
        {
            var way = (time * 0.9f + i * 2 % 5 * 0.2f) % 1;
            var bright = fade * MathF.Sin(way * MathF.PI);
            var x = 128 + (i - 2) * 34;
            var y = up ? 216 - way * 176 : 40 + way * 176;
            var size = 1 - MathF.Abs(i - 2) * 0.16f;
            var arrow = Outline.Polygon(new(0, -16), new(17, 3), new(17, 15), new(0, -3), new(-17, 15), new(-17, 3))
                .Transform(Geometry.Place(new(x, y), up ? 0 : 180, size));
            ink.Flat(arrow, Colour.Veil(0.8f * bright), 7, SKBlendMode.Plus);
            ink.Flat(arrow, Bright.Veil(bright));
            ink.Line(Outline.Polyline(new(x, y + (up ? 14 : -14) * size), new(x, y + (up ? 60 : -60) * size)), Colour.Veil(0.35f * bright), 10 * size, 3,
                SKBlendMode.Plus);
        }
    }
}
