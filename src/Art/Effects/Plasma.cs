/*
 * Draws seven flares over a haze and then the ball, whose radius of 62 covers the roots of the
 * flares at 44.
 */
namespace Orvo.Art;

/// <summary>A ball of light with a white heart, round which flares whirl for ever.</summary>
sealed class Plasma(SKColor colour) : Effect(colour)
{
    const int Flares = 7;

    static readonly Vector2 centre = new(128, 128);

    public override void Draw(Ink ink, float time)
    {
        Haze(ink, centre, 126, Colour, 1);
        for (int i = 0; i < Flares; i++)
        {
            // In one run a flare moves 360 / 7 = 51.4 degrees, on to the place of the next, so
            // time 1 looks like time 0.
            float angle = (i + time) * 360 / Flares;
            var flare = Outline.Leaf(centre + Geometry.Polar(angle, 44), angle + 64, 76, 26, 34);
            ink.Flat(flare, Colour, 5, SKBlendMode.Plus);
            ink.Flat(flare, Bright.Veil(0.7f), 3);
        }
        using var ball = Brush.Radial(centre, 62, SKBlendMode.SrcOver, (Tones.White, 0), (Tones.White, 0.55f), (Bright, 0.72f), (Colour, 0.92f),
            (Colour.Veil(0), 1));
        ink.Canvas.DrawCircle(centre, 62, ball);
    }
}
