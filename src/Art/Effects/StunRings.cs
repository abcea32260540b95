/*
 * Draws two zigzag rings that turn against each other round a star, with time as the only thing
 * that changes.
 */
namespace Orvo.Art;

/// <summary>A shot that paralyses, on its way: jagged rings quiver round a star.</summary>
sealed class StunRings(SKColor colour) : Effect(colour)
{
    const int Corners = 24;

    public override void Draw(Ink ink, float time)
    {
        var middle = new Vector2(128, 128);
        foreach (var (radius, way) in (ReadOnlySpan<(float, int)>)[(92, 1), (56, -1)])
        {
            // Long and short radii alternate, so the zigzag repeats every two corners, or 30
            // degrees. Time 0 to 1 turns it by just that and ends on the starting shape.
            var ring = Outline.Polygon([.. Enumerable.Range(0, Corners).Select(i =>
                middle + Geometry.Polar(360f / Corners * (i + 2 * way * time), radius * (i % 2 == 0 ? 1.1f : 0.9f)))]);
            ink.Line(ring, Colour.Veil(0.8f), 18, 6, SKBlendMode.Plus);
            ink.Line(ring, Colour, 13);
            ink.Line(ring, Tones.White, 6);
        }
        Star(ink, middle, 38, Colour, 90 * time);
    }
}
