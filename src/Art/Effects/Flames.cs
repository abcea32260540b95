/*
 * Sends 34 lumps along one path and hands them to Billows, which asks back for the tone of a lump
 * in each step. At time 1 each lump has the place and size it had at time 0, so the run can
 * repeat.
 */
namespace Orvo.Art;

using System.Numerics;
using SkiaSharp;

/// <summary>A jet of fire that runs from left to right; the frames follow each other without a gap.</summary>
sealed class Flames(SKColor colour) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        var lumps = new List<(Vector2 At, float Size)>();
        for (var i = 0; i < 34; i++)
        {
            var way = (time + i / 34f) % 1;
            var wave = MathF.Sin(i * 2.4f) * (6 + 40 * way);
            lumps.Add((new(14 + way * 226, 128 + wave - 20 * way * way), 7 + 24 * MathF.Sin(way * 2.6f)));
        }
        lumps.Sort((a, b) => b.At.X.CompareTo(a.At.X));
        Haze(ink, new(120, 124), 120, Colour, 0.5f);
        Billows.Draw(ink, lumps, 4, (step, i) =>
        {
            // Sorting has cut the tie between index and phase, so the way is won back from x: 127
            // gives (127 - 14) / 226 = 0.5.
            var way = (lumps[i].At.X - 14) / 226;
            return step switch
            {
                0 => Tones.Hex("C2341E").Mix(Tones.Hex("5A2430"), way * 0.7f).Veil(1 - way * 0.55f),
                1 => Colour.Mix(Tones.Hex("E8541E"), way).Veil(1 - way * 0.5f),
                2 => Tones.Hex("FFD86A").Mix(Colour, way).Veil(1 - way * 0.45f),
                _ => Tones.Hex("FFFBE0").Mix(Tones.Hex("FFC04A"), way).Veil(1 - way * 0.4f),
            };
        });
    }
}
