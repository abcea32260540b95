/*
 * Closes a ring and four brackets in on the centre, with strokes that grow between the brackets,
 * and lets a haze flash up at 0.35 and die away by 0.7.
 */
namespace Orvo.Art;

/// <summary>Four brackets turn in from afar, lock on and flash.</summary>
sealed class Sight(SKColor colour) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        float closed = Out(time * 2.4f);
        float fade = MathF.Min(1, time * 8) * (1 - Part(time, 0.7f, 1));
        var centre = new Vector2(128, 128);
        Ring(ink, centre, new(104 - 30 * closed), 3, Colour, 0.9f * fade);
        for (int i = 0; i < 4; i++)
        {
            // The bracket starts 80 degrees past its diagonal and turns back to it. It is turned
            // by the angle of its place, so its corner keeps pointing outwards.
            float angle = i * 90 + 45 + 80 * (1 - closed);
            var bracket = Outline.Polygon(new(-26, -34), new(8, 0), new(-26, 34), new(-26, 20), new(-8, 0), new(-26, -20))
                .Transform(Geometry.Place(centre + Geometry.Polar(angle, 116 - 12 * closed), angle));
            Shine(ink, bracket, fade);
            Spark(ink, centre + Geometry.Polar(i * 90, 104 - 12 * closed), i * 90 + 180, 34 * closed * fade, 5 * fade, Colour);
        }
        if (time is > 0.35f and < 0.7f)
            Haze(ink, centre, 110, Colour, (0.7f - time) * 2.4f);
    }
}
