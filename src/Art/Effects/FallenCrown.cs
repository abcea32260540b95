/*
 * Draws one moment of a crown that drops, tips and darkens as time runs from 0 to 1. A single fade
 * weighs on haze, sparks and crown, so they come and go together.
 */
namespace Orvo.Art;

using System.Numerics;
using SkiaSharp;

/// <summary>A leader falls: the crown breaks loose, tips over and goes out.</summary>
sealed class FallenCrown(SKColor colour) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        var fade = MathF.Min(1, time * 6) * (1 - Part(time, 0.7f, 1));
        Haze(ink, new(128, 120), 118, Colour, 0.75f * fade);
        for (var i = 0; i < 12; i++)
        {
            // Each spark runs a twelfth of the path ahead of the last and wraps at 1. The sine
            // below makes its length zero at both ends, so the jump back isn't seen.
            var way = (time + i / 12f) % 1;
            Spark(ink, new(36 + i * 17, 24 + 210 * way), 90, 26 * fade * MathF.Sin(way * MathF.PI), 3 * fade, Colour);
        }
        var at = new Vector2(128 + 22 * time, 84 + 112 * time * time);
        using (ink.Within(Geometry.Place(at, 74 * time * time, 1.15f)))
        {
            var crown = Outline.Polygon(new(-50, -26), new(-24, 2), new(0, -40), new(24, 2), new(50, -26), new(40, 34), new(-40, 34));
            ink.Flat(crown, Colour.Veil(0.8f * fade), 10, SKBlendMode.Plus);
            ink.Flat(crown, Tones.Hex("FFC857").Mix(Tones.Hex("5A2430"), time).Veil(fade));
            ink.Line(crown, Tones.White.Veil(0.8f * fade), 2.6f);
            if (time > 0.3f) ink.Line(Outline.Polyline(new(6, -34), new(-6, -8), new(8, 8), new(-2, 34)), Tones.Hex("2A0A1A").Veil(fade), 4.5f);
        }
    }
}
