/*
 * Sends six arcs across the square, each a little behind the last and flatter, and fades them
 * together from the middle of the run.
 */
namespace Orvo.Art;

/// <summary>A blow that hits only air: curved strokes sweep past to one side.</summary>
sealed class Gust(SKColor colour) : Effect(colour)
{
    public override void Draw(Ink ink, float time)
    {
        float fade = MathF.Min(1, time * 7) * (1 - Part(time, 0.5f, 1));
        for (int i = 0; i < 6; i++)
        {
            float way = time * 1.4f - i * 0.06f;
            if (way <= 0)
                continue;
            // The visible piece is at most 0.45 long and is cut at both ends of the path: for i =
            // 0 at time 0.5 it goes from 0.25 to 0.7.
            float from = MathF.Max(0, way - 0.45f);
            float to = MathF.Min(1, way);
            if (to <= from)
                continue;
            float radius = 118 - i * 13f;
            float y = 128 + (i - 2.5f) * 15;
            var points = Enumerable.Range(0, 25).Select(j =>
            {
                float part = float.Lerp(from, to, j / 24f);
                return new Vector2(8 + 240 * part, y - radius * 0.5f * MathF.Sin(part * MathF.PI));
            }).ToArray();
            // A stroke is thick in its middle.
            var back = points.Reverse().Select((point, j) => point + new Vector2(0, (10 - i) * MathF.Sin(j / 24f * MathF.PI)));
            // The back edge runs the other way, and its offset vanishes at both ends, so the
            // outline closes in two sharp points.
            var stroke = Outline.Polygon([.. points, .. back]);
            ink.Flat(stroke, Colour.Veil(0.6f * fade), 5, SKBlendMode.Plus);
            ink.Flat(stroke, Bright.Veil(0.9f * fade));
        }
    }
}
