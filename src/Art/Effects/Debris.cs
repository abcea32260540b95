/*
 * Draws nine puffs of dust, a short flash and seventeen tumbling rocks, all driven outwards by one
 * eased value.
 */
namespace Orvo.Art;

/// <summary>A rock bursts: edged pieces fly apart over a puff of dust.</summary>
sealed class Debris(SKColor colour) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        float grown = Out(time);
        float fade = 1 - Part(time, 0.55f, 1);
        for (int i = 0; i < 9; i++)
            Haze(ink, new Vector2(128, 150) + Geometry.Polar(i * 40, 52 * grown), 52 * (0.6f + grown * 0.5f), Colour.Darker(0.2f), 0.5f * fade);
        if (time < 0.3f)
            Star(ink, new(128, 128), 96 * (1 - time * 3), Colour, 14);
        var random = Random();
        // Each rock takes its random numbers in the same order in each frame: distance, size,
        // corners, sign. Another draw in between would change the shapes and ways of the rocks.
        for (int i = 0; i < 17; i++)
        {
            float way = random.Between(40, 122) * grown;
            var at = new Vector2(128, 128 + 66 * time * time) + Geometry.Polar(i * Geometry.GoldenAngle, way);
            float size = random.Between(6, 17) * (1 - 0.45f * time);
            // Corners stand 60 degrees apart and stray by at most 16, so they keep their order and
            // the outline does not cross itself.
            var rock = Outline.Polygon([.. Enumerable.Range(0, 6).Select(j => Geometry.Polar(j * 60 + random.Between(-16, 16),
                size * random.Between(0.75f, 1.1f)))]).Transform(Geometry.Place(at, time * 300 * random.Sign()));
            ink.Flat(rock, Colour.Veil(fade));
            ink.Side(rock, new(size * 0.5f, size * 0.6f), Colour.Lighter(0.6f).Veil(fade));
        }
    }
}
