namespace Orvo.Art;

using System.Numerics;
using SkiaSharp;

/// <summary>A cloud that swells and rises; then the wind eats it from its shadow side, until only bright wisps are left.</summary>
sealed class Smoke(SKColor colour) : Effect(colour)
{
    /// <summary>A few large lumps and a tail of small ones: place in the cloud and size.</summary>
    static readonly (Vector2 Place, float Size)[] heap =
    [
        (new(0.3f, -0.72f), 0.9f), (new(-0.42f, -0.4f), 1.05f), (new(0.66f, 0.02f), 0.95f), (new(-0.86f, 0.36f), 0.7f), (new(0, 0.2f), 1.25f),
        (new(-0.16f, 1), 0.55f), (new(-0.3f, 1.5f), 0.32f),
    ];

    public override void Draw(Ink ink, float time)
    {
        var fade = MathF.Min(1, time * 8) * (1 - Part(time, 0.76f, 1));
        var grown = Out(time * 1.1f);
        var lumps = heap.Select((lump, i) =>
        {
            // What is higher is carried further, so the cloud leans into the wind.
            var drift = new Vector2((1 - lump.Place.Y) * 9 * grown + MathF.Sin(i * 2 + time * 4) * 3, -grown * 58);
            return (At: new Vector2(120, 196) + lump.Place * new Vector2(14 + 44 * grown, 10 + 38 * grown) + drift, Size: lump.Size * (12 + 27 * grown));
        }).ToArray();
        var cloud = new Cloud(Tones.Hex("4C5678"), Tones.Hex("DDE3F2").Mix(Colour, 0.04f), default)
        {
            Thinned = 0.8f * Part(time, 0.2f, 1),
            Blur = 1.2f + time * 2,
        };
        cloud.Draw(ink.Canvas, lumps, "smoke", fade);
    }
}
