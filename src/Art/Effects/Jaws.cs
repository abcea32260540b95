namespace Orvo.Art;

using System.Numerics;
using SkiaSharp;

/// <summary>A great mouth opens out of the dark and snaps shut.</summary>
sealed class Jaws(SKColor colour) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        var fade = MathF.Min(1, time * 6) * (1 - Part(time, 0.75f, 1));
        var open = time < 0.45f ? Out(time / 0.3f) : 1 - MathF.Pow(Part(time, 0.45f, 0.6f), 3);
        Haze(ink, new(128, 128), 124, Colour, 0.75f * fade);
        ink.Flat(Outline.Oval(128, 128, 96, 16 + 66 * open), Tones.Hex("1A0612").Veil(0.9f * fade), 3);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            for (var i = 0; i < 9; i++)
            {
                var x = 36 + i * 23f;
                var bow = 1 - MathF.Pow((x - 128) / 104, 2);
                var root = 128 + side * (10 + 74 * open) * (0.35f + 0.65f * bow);
                var length = (i % 4 == 1 ? 54 : 34) * (0.6f + 0.4f * bow);
                var tooth = Outline.Polygon(new(x - 11, root), new(x + 11, root), new(x + 1, root - side * length));
                ink.Flat(tooth, Colour.Veil(0.8f * fade), 5, SKBlendMode.Plus);
                ink.Flat(tooth, Tones.Hex("FFF3E0").Veil(fade));
                ink.Side(tooth, new(5, 2), Colour.Mix(Tones.Night, 0.2f).Veil(0.6f * fade));
            }
            var gum = Outline.Polyline([.. Enumerable.Range(0, 21).Select(i => new Vector2(26 + i * 10.2f, 128 + side * (10 + 74 * open) * (0.35f + 0.65f * (1 - MathF.Pow((26 + i * 10.2f - 128) / 104, 2)))))]);
            ink.Line(gum, Colour.Veil(fade), 9, 1);
        }
        if (time is > 0.58f and < 0.8f) Star(ink, new(128, 128), 110 * (0.8f - time) / 0.22f, Colour, 20);
    }
}
