/*
 * Draws four bows spaced a quarter of the path apart. At time 1 each has reached the place where
 * the next one stood at time 0, so the motion can repeat without a jump.
 */
namespace Orvo.Art;

/// <summary>Bows of light that fly upwards one behind the other and grow, for ever.</summary>
sealed class StunWaves(SKColor colour) : Effect(colour)
{
    const int Waves = 4;

    public override void Draw(Ink ink, float time)
    {
        Haze(ink, new(128, 140), 96, Colour, 0.8f);
        for (int i = 0; i < Waves; i++)
        {
            float way = (i + time) / Waves;
            // Zero at both ends of the path, which hides the bow that leaves and the one that
            // enters; full from about 0.1 to 0.9.
            float strength = MathF.Min(1, 3.2f * MathF.Sin(way * MathF.PI));
            var bow = Bow(new(128, 226 - 96 * way), 26 + 82 * way, 10 + 12 * way);
            ink.Flat(bow, Colour.Veil(0.8f * strength), 12, SKBlendMode.Plus);
            ink.Flat(bow, Bright.Veil(strength));
        }
    }

    /// <summary>Makes a bow that is thickest in the middle.</summary>
    static Outline Bow(Vector2 centre, float radius, float thickness)
    {
        const int steps = 20, opening = 120;
        // The angles run from -150 to -30. The division is in whole numbers but exact, as each
        // step is 6 degrees.
        var outer = Enumerable.Range(0, steps + 1).Select(i => centre + Geometry.Polar(-90 - opening / 2 + opening * i / steps, radius));
        // Runs backwards so that the two edges join into one closed outline. The sine brings the
        // thickness to zero at both tips.
        var inner = Enumerable.Range(0, steps + 1).Reverse().Select(i =>
            centre + Geometry.Polar(-90 - opening / 2 + opening * i / steps, radius - thickness * MathF.Sin(i * MathF.PI / steps)));
        return Outline.Polygon([.. outer, .. inner]);
    }
}
