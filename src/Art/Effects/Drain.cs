/*
 * Moves three rings and eighteen sparks inwards, then covers their meeting point with a haze, a
 * dark disc and its bright rim, all swelling and fading with one sine over the time.
 */
namespace Orvo.Art;

/// <summary>Rings and sparks run inwards into a dark point.</summary>
sealed class Drain(SKColor colour) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        float strength = MathF.Sin(time * MathF.PI);
        for (int i = 0; i < 3; i++)
        {
            // The rings are a third of the way apart. A ring starts again at radius 108 with
            // strength 0, so its return is not seen.
            float way = (time + i / 3f) % 1;
            Ring(ink, new(128, 128), new(100 * (1 - way) + 8), 3.4f, Colour, 0.8f * strength * way);
        }
        for (int i = 0; i < 18; i++)
        {
            float way = (time + i / 18f) % 1;
            float angle = i * Geometry.GoldenAngle + time * 150;
            Spark(ink, new Vector2(128, 128) + Geometry.Polar(angle, 108 * (1 - way)), angle + 205, 17 * way * strength + 2, 3.4f * strength, Colour);
        }
        Haze(ink, new(128, 128), 62 * strength, Colour, 0.95f);
        // Must come after the rings and sparks, as it hides where they end.
        ink.Flat(Outline.Circle(128, 128, 15 * strength), Tones.Hex("12060F"));
        ink.Line(Outline.Circle(128, 128, 15 * strength + 1), Tones.White.Veil(0.9f * strength), 2.6f);
    }
}
