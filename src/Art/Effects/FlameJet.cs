namespace Orvo.Art;

using System.Numerics;
using SkiaSharp;

/// <summary>Fire that shoots up from one point, narrow at first, then wide and torn. It may sweep from side to side.</summary>
sealed class FlameJet(SKColor colour, bool sweeps) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        var strength = MathF.Min(1, time * 6) * (1 - Part(time, 0.75f, 1));
        var lean = sweeps ? -30 + 60 * Part(time, 0.1f, 0.8f) : MathF.Sin(time * 14) * 3;
        var root = new Vector2(128, 250);
        var lumps = new List<(Vector2 At, float Size)>();
        for (var i = 0; i < 46; i++)
        {
            var way = (time * 2.2f + i / 46f) % 1;
            if (way > Out(time * 3)) continue;
            var aside = MathF.Sin(i * 2.4f) * (3 + 46 * way);
            lumps.Add((root + Geometry.Polar(-90 + lean * (0.6f + 0.4f * way), 232 * way) + new Vector2(aside, 0), 6 + 26 * MathF.Sin(MathF.Min(1, way * 1.15f) * 2.7f)));
        }
        lumps.Sort((a, b) => a.At.Y.CompareTo(b.At.Y));
        Haze(ink, root + Geometry.Polar(-90 + lean, 124), 100, Colour, 0.55f * strength);
        using var veil = new SKPaint { Color = Tones.White.Veil(strength) };
        ink.Canvas.SaveLayer(veil);
        Billows.Draw(ink, lumps, 4, (step, i) =>
        {
            var way = (root.Y - lumps[i].At.Y) / 232;
            return step switch
            {
                0 => Tones.Hex("C2341E").Veil(0.75f - way * 0.6f),
                1 => Colour.Mix(Tones.Hex("E8541E"), way).Veil(0.95f - way * 0.7f),
                2 => Tones.Hex("FFD86A").Mix(Colour, way).Veil(1 - way * 0.75f),
                _ => Tones.White.Mix(Tones.Hex("FFC04A"), way).Veil(1 - way * 0.85f),
            };
        });
        ink.Canvas.Restore();
    }
}
