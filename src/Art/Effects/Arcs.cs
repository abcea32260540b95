/*
 * Draws one frame for a given time: a haze and a trembling ring, then seven jagged arcs over them,
 * all under one fade that is full from about 0.17 to 0.6.
 */
namespace Orvo.Art;

/// <summary>A cage of electric arcs closes round the target and crackles.</summary>
sealed class Arcs(SKColor colour) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        float fade = MathF.Min(1, time * 6) * (1 - Part(time, 0.6f, 1));
        // The seed changes with each tenth of the time, so the arcs jump: 0.32 and 0.38 both give
        // "arcs 3", 0.42 gives "arcs 4".
        var random = new RandomStream($"arcs {(int)(time * 9.99f)}", "line");
        Haze(ink, new(128, 128), 104, Colour, 0.6f * fade);
        Ring(ink, new(128, 128), new(88 + 6 * MathF.Sin(time * 20)), 2.4f, Colour, 0.6f * fade);
        for (int i = 0; i < 7; i++)
        {
            float from = random.Between(0, 360);
            float to = from + random.Between(90, 230);
            var points = Enumerable.Range(0, 12).Select(j =>
            {
                float part = j / 11f;
                var place = Vector2.Lerp(Geometry.Polar(from, 92), Geometry.Polar(to, 92), part);
                // The sine is 0 at both ends, so an arc starts and lands near the ring and bends
                // outwards in between, by up to about 44 units.
                var bulge = place.Unit() * 44 * MathF.Sin(part * MathF.PI);
                return new Vector2(128, 128) + place + bulge + new Vector2(random.Between(-9, 9), random.Between(-9, 9));
            });
            var arc = Outline.Polyline([.. points]);
            ink.Line(arc, Colour.Veil(0.7f * fade), 9, 5, SKBlendMode.Plus);
            ink.Line(arc, Tones.White.Veil(fade), 2.6f);
        }
        if (time < 0.35f)
            Star(ink, new(128, 128), 80 * (1 - time * 2.6f), Colour, 30);
    }
}
