/*
 * Draws a burst whose star shoots out and is drawn in again by 0.72, while ring and splinters go
 * on outwards. Star and splinters share one stream of chance, so the order of the draws decides
 * what each gets.
 */
namespace Orvo.Art;

/// <summary>A blow that lands: a white star of uneven rays, then a ring and flying splinters.</summary>
sealed class Hit(SKColor colour) : Effect(colour)
{
    const int Rays = 11;

    static readonly Vector2 centre = new(128, 128);

    public override void Draw(Ink ink, float time)
    {
        float fade = 1 - time;
        var random = Random();
        Haze(ink, centre, 100, Colour, 1.1f * fade * fade);
        if (time > 0.25f)
            Ring(ink, centre, new(20 + 70 * Out(time)), 6 * fade, Colour, fade);
        float reach = Out(time * 5 + 0.2f) * (1 - Part(time, 0.3f, 0.72f));
        // Corners lie 180 / 11 = 16.4 degrees apart and shift by at most 5, so neighbours can't
        // change places. Odd ones form the hollows; even ones alternate between long and short
        // rays.
        var star = Outline.Polygon([.. Enumerable.Range(0, 2 * Rays).Select(i =>
            centre + Geometry.Polar(i * 180f / Rays + random.Between(-5, 5),
                reach * (i % 2 == 1 ? 21 : i % 4 == 0 ? random.Between(98, 122) : random.Between(56, 78))))]);
        if (reach > 0.05f)
            Shine(ink, star, 1);
        for (int i = 0; i < 12; i++)
        {
            float angle = i * 30 + random.Between(-10, 10);
            Spark(ink, centre + Geometry.Polar(angle, 24 + 84 * Out(time) * random.Between(0.6f, 1.05f)), angle, random.Between(16, 30) * fade, 4 * fade,
                Colour);
        }
    }
}
