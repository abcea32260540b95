namespace Orvo.Art;

using System.Numerics;
using SkiaSharp;

/// <summary>The disc of light that a spinning blade draws: a tail behind each of its ends. It is one picture, which the battle turns.</summary>
sealed class Whirl(SKColor colour) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        Haze(ink, new(128, 128), 120, Colour, 0.6f);
        foreach (var end in (ReadOnlySpan<float>)[-90, 90])
        {
            Vector2 At(int step, float depth) => new Vector2(128, 128) + Geometry.Polar(end + step * 5, 108 - depth * (1 - step / 30f));
            Shine(ink, Outline.Polygon([.. Enumerable.Range(0, 31).Select(i => At(i, 0)), .. Enumerable.Range(0, 31).Select(i => At(30 - i, 18))]), 1);
        }
    }
}
