/*
 * Lays out the lumps of a frame once, then has Fire.Draw ask Burn for the cover and heat of each
 * place. The ring goes beneath the fire; flash, star and sparks go over it. Lumps and sparks draw
 * on the same random stream, one after the other.
 */
namespace Orvo.Art;

/// <summary>An explosion: a white flash, then round lumps from white over yellow and orange to soot, eaten away from the middle.</summary>
sealed class Explosion(SKColor colour) : Effect(colour)
{
    const int Lumps = 22;

    static readonly Vector2 centre = new(128, 130);

    public override void Draw(Ink ink, float time)
    {
        float grown = Out(time * 1.25f);
        Ring(ink, centre, new(34 + 86 * Out(time * 1.6f)), 5 * (1 - time), Colour, 0.8f - 1.6f * time);
        var random = Random();
        var lumps = Enumerable.Range(0, Lumps).Select(i =>
        {
            // The root spreads the lumps evenly over the disc instead of crowding them in the
            // middle: it runs from about 0.12 to 0.98.
            float away = MathF.Sqrt((i + 0.3f) / Lumps);
            var at = centre + Geometry.Polar(i * Geometry.GoldenAngle, away * random.Between(58, 76) * (0.25f + 0.75f * grown)) - new Vector2(0, 12 * time);
            // ToArray fixes the lumps here. Left lazy, they would take new random numbers each
            // time Burn walked through them.
            return (At: at, Size: random.Between(24, 36) * (1.1f - 0.35f * away) * (0.45f + 0.65f * grown), Height: 34 * (1 - away * away));
        }).ToArray();
        Fire.Draw(ink, at => Burn(lumps, at, time), Tones.Hex("FF6A1E").Veil(0.9f * (1 - Part(time, 0.3f, 0.8f))));
        if (time < 0.25f)
        {
            Haze(ink, centre, 124, Tones.Hex("FFE2A0"), 0.95f * (1 - time * 4));
            Star(ink, centre, 122 * (1 - time * 3), Tones.Hex("FFF6D8"), 10);
        }
        for (int i = 0; i < 20; i++)
        {
            float angle = random.Between(0, 360);
            var at = centre + new Vector2(0, 14 * time * time) + Geometry.Polar(angle, 108 * Out(time * 1.5f) * random.Between(0.6f, 1.05f));
            Spark(ink, at, angle, 16 * (1 - time), 2.6f * (1 - time), Colour);
        }
    }

    /// <summary>
    /// Finds how much of a place burns, and how hot. The lumps are balls: the one that stands out most is seen, hottest where it
    /// faces the light.
    /// </summary>
    static (float Cover, float Heat) Burn((Vector2 At, float Size, float Height)[] lumps, Vector2 at, float time)
    {
        float away = Vector2.Distance(at, centre) / 100;
        if (away > 1.25f)
            return default;
        // Shifts the place by noise before the lumps are looked up, which frays their round edges
        // more as time goes on.
        var torn = at + new Vector2(Fire.Unrest(at, 17, 3), Fire.Unrest(at, 17, 8)) * (4 + 9 * time);
        float top = 0, depth = 0, light = 0;
        foreach (var (middle, size, height) in lumps)
        {
            var place = (torn - middle) / size;
            // Outside this ball; going on would take the root of a negative number.
            if (place.LengthSquared() >= 1)
                continue;
            float bulge = MathF.Sqrt(1 - place.LengthSquared());
            // How far the place lies inside a lump, in units. It stays 0 where there is none,
            // which makes the cover 0.
            depth = MathF.Max(depth, (1 - place.Length()) * size);
            if (height + bulge * size > top)
            {
                top = height + bulge * size;
                light = bulge * 0.75f - place.X * 0.3f - place.Y * 0.4f;
            }
        }
        // What is left to burn grows with the distance from the centre. With light and noise at 0,
        // the middle is gone at about time 0.59, a place 80 units out at about 0.93.
        float left = away * 0.75f + 0.3f * light + 0.35f * Fire.Unrest(at, 26, 5) - (time - 0.5f) * 1.8f;
        float cover = MathF.Min(1, depth / 1.5f) * Math.Clamp(left * 9 + 1.5f, 0, 1) * (1 - Part(time, 0.75f, 1.05f));
        return (cover, 1.06f - time * 0.95f + 0.42f * light - 0.5f * away);
    }
}
