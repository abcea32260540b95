namespace Orvo.Art;

using System.Numerics;
using SkiaSharp;

/// <summary>Light licks up the sides of a card, or runs down them, for ever. The middle stays free for the picture.</summary>
sealed class Aura(SKColor colour, bool isRising) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        var frame = Outline.Box(38, 38, 218, 218, 10);
        ink.Line(frame, Colour.Veil(0.6f + 0.2f * MathF.Sin(time * MathF.Tau)), 16, 9, SKBlendMode.Plus);
        ink.Line(frame, Bright.Veil(0.9f), 3);
        for (var i = 0; i < 34; i++)
        {
            // Tongues stand along the sides, and a few on the edge that they run to.
            var way = (time + i * 0.618f) % 1;
            var side = i % 2 == 0 ? 38f : 218f;
            var onEdge = i % 5 == 4;
            var x = onEdge ? 46 + i * 37 % 164 : side + MathF.Sin(i * 2.4f) * 7;
            var y = onEdge ? 40 - way * 34 : 218 - way * 190;
            if (!isRising) y = 256 - y;
            var bright = MathF.Sin(way * MathF.PI);
            var length = (onEdge ? 26 : 40) * bright * (isRising ? 1 : -1);
            var tongue = Outline.Polygon(new(x - 7 * bright, y), new(x, y - length), new(x + 7 * bright, y), new(x, y + length * 0.25f));
            ink.Flat(tongue, Colour.Veil(0.8f * bright), 5, SKBlendMode.Plus);
            ink.Flat(tongue, Bright.Veil(bright));
        }
    }
}
