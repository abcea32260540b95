namespace Orvo.Art;

using System.Numerics;
using SkiaSharp;

/// <summary>The disc of light that a spinning blade draws: a tail behind each of its ends. It is one picture, which the battle turns.</summary>
sealed class Whirl(SKColor colour, int ends, int rings) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        Haze(ink, new(128, 128), 120, Colour, 0.6f);
        for (var i = 0; i < ends * rings; i++)
            DrawTail(ink, -90 + 360f * i / ends + i / ends * 90, 108 - i / ends * 42);
    }

    void DrawTail(Ink ink, float from, float radius)
    {
        const int steps = 30;
        Vector2 At(int step, float depth) => new Vector2(128, 128) + Geometry.Polar(from + 300f / ends * step / steps, radius - depth * (steps - step) / steps);
        Shine(ink, Outline.Polygon([.. Enumerable.Range(0, steps + 1).Select(i => At(i, 0)),
            .. Enumerable.Range(0, steps + 1).Select(i => At(steps - i, 20))]), 1);
    }
}
