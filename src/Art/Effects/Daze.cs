namespace Orvo.Art;

using System.Numerics;
using SkiaSharp;

/// <summary>Small stars that circle over a stunned head, for ever.</summary>
sealed class Daze(SKColor colour) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        ink.Line(Outline.Oval(128, 70, 84, 22), Colour.Veil(0.35f), 5, 3, SKBlendMode.Plus);
        for (var i = 0; i < 5; i++)
        {
            var angle = (i + time) * 72;
            var place = Geometry.Polar(angle, 1);
            var near = (place.Y + 1) / 2;
            Star(ink, new(128 + place.X * 84, 70 + place.Y * 22), 11 + 13 * near, Colour, angle);
        }
    }
}
