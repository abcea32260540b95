/*
 * Draws a bolt from the top to the ground, with a pool of light, a star and sparks at its foot.
 * The stream of chance is seeded by the step of the run, so the bolt keeps its shape for a moment
 * and then leaps to another. DrawLine calls itself for each branch and passes 0 branches on, which
 * ends the recursion.
 */
namespace Orvo.Art;

/// <summary>A new jagged line every moment, with branches at half width.</summary>
sealed class Lightning(SKColor colour) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        // The factor 7.99 instead of 8 keeps time 1 in the last step, 7.
        var random = new RandomStream("lightning " + (int)(time * 7.99f), "line");
        float fade = time < 0.1f ? 0.7f : 1 - Part(time, 0.55f, 1) * 0.85f;
        DrawLine(ink, random, new(128 + random.Between(-26, 26), 4), new(128, 214), 44, 7.5f * (0.55f + 0.45f * fade), fade, branches: 3);
        ink.Flat(Outline.Oval(128, 216, 62, 13), Colour.Veil(0.8f * fade), 9, SKBlendMode.Plus);
        Star(ink, new(128, 214), 36 * fade, Colour, 8);
        for (int i = 0; i < 8; i++)
        {
            float angle = -165 + i * 21f;
            Spark(ink, new Vector2(128, 214) + Geometry.Polar(angle, 22 + 46 * time), angle, 11 * fade, 2 * fade, Colour);
        }
    }

    void DrawLine(Ink ink, RandomStream random, Vector2 from, Vector2 to, float swing, float width, float fade, int branches)
    {
        List<Vector2> points = [from, to];
        // Each round puts a shifted point between neighbours and about halves the swing: 2 points
        // grow to 3, 5, 9, 17 and 33, while a swing of 44 falls to 22.9, 11.9, 6.2 and 3.2.
        for (int i = 0; i < 5; i++, swing *= 0.52f)
        {
            List<Vector2> finer = [points[0]];
            for (int j = 0; j + 1 < points.Count; j++)
            {
                finer.Add(Vector2.Lerp(points[j], points[j + 1], random.Between(0.4f, 0.6f))
                    + (points[j + 1] - points[j]).Unit().Across() * random.Between(-swing, swing));
                finer.Add(points[j + 1]);
            }
            points = finer;
        }
        var line = Outline.Polyline([.. points]);
        ink.Line(line, Colour.Veil(0.5f * fade), width * 4.5f, width * 3, SKBlendMode.Plus);
        ink.Line(line, Colour.Veil(0.95f * fade), width * 1.5f, 0.8f, SKBlendMode.Plus);
        ink.Line(line, Tones.White.Veil(fade), width * 0.62f);
        for (int i = 0; i < branches; i++)
        {
            // Of the 33 points, the first six and the last few are left out, so no branch starts
            // close to either end.
            var root = points[6 + random.Index(points.Count - 12)];
            DrawLine(ink, random, root, root + Geometry.Polar(random.Between(30, 150), random.Between(36, 78)), 14, width * 0.5f, fade, 0);
        }
    }
}
