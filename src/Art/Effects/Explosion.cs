namespace Orvo.Art;

using System.Numerics;
using SkiaSharp;

/// <summary>White flash, then round lumps from white over yellow and orange to soot, eaten away from the middle.</summary>
sealed class Explosion(SKColor colour) : Effect(colour)
{
    static readonly SKColor[] heat = [Tones.Hex("FFFDF0"), Tones.Hex("FFE27A"), Tones.Hex("FF9A2E"), Tones.Hex("D8431E"), Tones.Hex("5A2430"),
        Tones.Hex("2E2A38")];

    public override void Draw(Ink ink, float time)
    {
        var grown = Out(time);
        Ring(ink, new(128, 132), new(30 + 92 * grown), 7 * (1 - time) + 0.6f, Colour, 0.8f * (1 - time));
        var random = Random();
        var lumps = Enumerable.Range(0, 20).Select(i => (At: new Vector2(128, 132 - 12 * time) + Geometry.Polar(i * 137.5f, MathF.Sqrt(i / 20f) * 64 * grown),
            Size: (18 + 15 * random.Unit()) * (0.5f + 0.75f * grown))).ToArray();
        ink.Canvas.SaveLayer();
        Billows.Draw(ink, lumps, 4, (step, _) => Heat(time * 0.95f + 0.36f - step * 0.2f));
        Hollow(ink, lumps, Part(time, 0.34f, 1));
        ink.Canvas.Restore();
        if (time < 0.3f)
        {
            var flash = 1 - time / 0.3f;
            Haze(ink, new(128, 130), 124, Tones.Hex("FFE2A0"), 0.95f * flash);
            Star(ink, new(128, 130), 118 * (0.7f + 0.5f * time), Colour, 10);
        }
        for (var i = 0; i < 20; i++)
        {
            var angle = random.Between(0, 360);
            var at = new Vector2(128, 132 + 26 * time * time) + Geometry.Polar(angle, 112 * grown * random.Between(0.55f, 1.05f));
            Spark(ink, at, angle, 14 * (1 - time), 2.8f * (1 - time), Colour);
        }
    }

    static void Hollow(Ink ink, (Vector2 At, float Size)[] lumps, float part)
    {
        if (part <= 0) return;
        using var hole = Brush.Fill(Tones.White, 1.5f, SKBlendMode.DstOut);
        foreach (var (at, size) in lumps)
        {
            var away = at - new Vector2(128, 128);
            ink.Canvas.DrawCircle(new Vector2(132, 140) + away * new Vector2(0.86f, 0.8f), size * 1.36f * part, hole);
        }
        ink.Canvas.DrawCircle(128, 136, 66 * part, hole);
    }

    static SKColor Heat(float age)
    {
        var place = Math.Clamp(age, 0, 1) * (heat.Length - 1.01f);
        var step = (int)place;
        return heat[step].Mix(heat[step + 1], place - step);
    }
}
