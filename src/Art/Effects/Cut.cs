/*
 * Draws the line in a turned frame of its own, where it lies along the x axis, and then throws
 * twenty sparks off both sides in the coordinates of the picture.
 */
namespace Orvo.Art;

/// <summary>A blade goes through: one thin line of light from corner to corner, that opens and is gone.</summary>
sealed class Cut(SKColor colour) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        float fade = 1 - Part(time, 0.3f, 1);
        float reach = 122 * Out(time * 3);
        // Half the thickness of the line: 15.8 at the start, 0.8 at the end.
        float width = 15 * (1 - Out(time)) + 0.8f;
        using (ink.Within(Geometry.Place(new(128, 128), -52)))
        {
            Vector2 tip = new(reach, 0), side = new(0, width);
            Haze(ink, Vector2.Zero, 92 * fade, Colour, 0.75f * fade);
            ink.Flat(Outline.Polygon(-tip * 1.04f, -side * 2.2f, tip * 1.04f, side * 2.2f), Colour.Veil(0.75f * fade), 7, SKBlendMode.Plus);
            ink.Flat(Outline.Polygon(-tip, -side, tip, side), Tones.White.Veil(fade));
        }
        var random = Random();
        for (int i = 0; i < 20; i++)
        {
            float along = random.Between(-84, 84);
            float away = (i % 2 == 0 ? 1 : -1) * random.Between(14, 74) * Out(time);
            // The sparks lie outside the turned frame, so the slant is built in here: -52 runs
            // along the line, 38 is square to it, and 218 points the opposite way.
            var at = new Vector2(128, 128) + Geometry.Polar(-52, along) + Geometry.Polar(38, away);
            Spark(ink, at, away > 0 ? 38 : 218, random.Between(10, 24) * fade, 2.8f * fade, Colour);
        }
    }
}
