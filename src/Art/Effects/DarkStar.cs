/*
 * Paints sparks on inward spirals, then the ball over them and two rings on top, so that time 1
 * looks like time 0 and the strip can loop.
 */
namespace Orvo.Art;

/// <summary>A black ball in a ring of light, which sucks sparks in for ever.</summary>
sealed class DarkStar(SKColor colour) : Effect(colour)
{
    const int Sparks = 16;

    static readonly Vector2 Centre = new(128, 128);

    public override void Draw(Ink ink, float time)
    {
        Haze(ink, Centre, 120, Colour, 1);
        for (int i = 0; i < Sparks; i++)
        {
            // As 7 and 16 share no factor, the sixteen sparks start at sixteen different points of
            // the way. Their length is 0 where the way wraps, which hides the jump.
            float way = ((float)i * 7 / Sparks + time) % 1;
            float angle = i * 360f / Sparks + way * 110;
            Spark(ink, Centre + Geometry.Polar(angle, 118 - 74 * way), angle + 115, 24 * MathF.Sin(way * MathF.PI), 4.5f, Colour);
        }

        ink.Flat(Outline.Circle(128, 128, 44), Tones.Hex("12060F"));
        Ring(ink, Centre, new(45), 7, Colour, 1);
        Ring(ink, Centre, new(88, 20 + 5 * MathF.Sin(time * 2 * MathF.PI)), 5, Colour, 0.9f);
    }
}
