namespace Orvo.Art;

using System.Numerics;
using SkiaSharp;

/// <summary>A cloud that swells and rises; then the wind hollows every lump from below, until only bright wisps are left.</summary>
sealed class Smoke(SKColor colour) : Effect(colour)
{
    static readonly SKColor[] tones = [Tones.Hex("39415F"), Tones.Hex("67718F"), Tones.Hex("98A2C0"), Tones.Hex("CDD5EA")];

    /// <summary>A few large lumps in the middle, small ones round them: place in the cloud and size.</summary>
    static readonly (Vector2 Place, float Size)[] heap =
    [
        (new(0, -0.1f), 1.15f), (new(-0.55f, 0.12f), 0.95f), (new(0.52f, 0.08f), 1), (new(-0.2f, -0.62f), 0.8f), (new(0.36f, -0.5f), 0.72f),
        (new(-0.98f, 0.36f), 0.58f), (new(1, 0.34f), 0.62f), (new(0.05f, 0.44f), 0.86f), (new(-0.66f, -0.36f), 0.6f), (new(0.82f, -0.28f), 0.5f),
        (new(-0.48f, 0.56f), 0.62f), (new(0.56f, 0.56f), 0.6f), (new(0.08f, -0.96f), 0.46f), (new(-1.18f, 0.02f), 0.34f), (new(1.24f, 0.02f), 0.32f),
        (new(0.52f, -0.9f), 0.3f),
    ];

    public override void Draw(Ink ink, float time)
    {
        var fade = MathF.Min(1, time * 8) * (1 - Part(time, 0.66f, 1));
        var grown = Out(time * 1.1f);
        var lumps = heap.Select((lump, i) =>
        {
            // What is higher is carried further, so the cloud leans into the wind.
            var drift = new Vector2((1 - lump.Place.Y) * 9 * grown + MathF.Sin(i * 2 + time * 4) * 3, -grown * 62);
            return (At: new Vector2(120, 196) + lump.Place * new Vector2(14 + 44 * grown, 10 + 38 * grown) + drift, Size: lump.Size * (11 + 25 * grown));
        }).ToArray();
        using var veil = new SKPaint { Color = Tones.White.Veil(fade * 0.96f) };
        ink.Canvas.SaveLayer(veil);
        Billows.Draw(ink, lumps, 4, (step, i) => tones[step].Mix(Colour, 0.04f).Veil(step == 3 && heap[i].Place.Y > 0.3f ? 0 : 1));
        Hollow(ink, lumps, Part(time, 0.34f, 1));
        ink.Canvas.Restore();
    }

    static void Hollow(Ink ink, (Vector2 At, float Size)[] lumps, float part)
    {
        if (part <= 0) return;
        using var hole = Brush.Fill(Tones.White, 6, SKBlendMode.DstOut);
        for (var i = 0; i < lumps.Length; i++)
        {
            var (at, size) = lumps[i];
            var early = Math.Clamp(part * 1.5f - i % 5 * 0.05f, 0, 1);
            ink.Canvas.DrawCircle(at + new Vector2(0.34f, 0.42f) * size * (1.3f - 0.4f * early), size * 1.12f * early, hole);
        }
    }
}
