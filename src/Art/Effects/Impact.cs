/*
 * Draws a flash that is over by 0.55, a ring that widens and twelve stones that fly out, turn,
 * sink and shrink.
 */
namespace Orvo.Art;

/// <summary>A heavy blow without a blade: a jagged flash, a ring of dust and stones that jump away.</summary>
sealed class Impact(SKColor colour) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        float grown = Out(time * 1.4f);
        float fade = 1 - Part(time, 0.25f, 1);
        var random = Random();
        var jags = Enumerable.Range(0, 22)
            .Select(i => new Vector2(128, 128) + Geometry.Polar(i * 360f / 22 + 8, (i % 2 == 0 ? random.Between(78, 112) : 42) * (0.4f + 0.6f * grown)));
        // The outline is made outside the condition below because its random draws come before
        // those of the stones. Made inside, the stones would take other values of the stream from
        // 0.55 on.
        var flash = Outline.Polygon([.. jags]);
        if (time < 0.55f)
        {
            float strength = 1 - Part(time, 0.3f, 0.55f);
            ink.Flat(flash, Colour.Veil(0.8f * strength), 9, SKBlendMode.Plus);
            ink.Flat(flash, Colour.Mix(Tones.White, 0.25f).Veil(strength));
            // Scaling by 0.6 works from the corner at 0, so a shift of 128 * 0.4 = 51.2 brings the
            // centre back to 76.8 + 51.2 = 128.
            ink.Flat(flash.Transform(Geometry.Place(new(128 * 0.4f, 128 * 0.4f), 0, 0.6f)), Tones.White.Veil(strength));
        }
        Ring(ink, new(128, 128), new(30 + 84 * grown), 9 * fade, Colour, 0.8f * fade);
        for (int i = 0; i < 12; i++)
        {
            var at = new Vector2(128, 128 + 40 * time * time) + Geometry.Polar(i * 30 + random.Between(0, 20), random.Between(60, 116) * grown);
            ink.Flat(Outline.Polygon(new(-6, -4), new(4, -7), new(7, 3), new(-2, 7))
                .Transform(Geometry.Place(at, i * 50 + time * 260, random.Between(0.5f, 1.2f) * (0.3f + fade))), Colour.Mix(Tones.White, 0.4f).Veil(fade));
        }
    }
}
