namespace Orvo.Art;

/// <summary>The game's emblem: an old gate, which is a ring that a slanted cut divides into two halves.</summary>
static class GateRing
{
    /// <summary>The angle of the cut that divides every gate.</summary>
    public const float Slant = -66;

    /// <summary>The way to the side for each unit of height along that cut. Bands and edges all over the game lean so.</summary>
    public const float Lean = 0.445f;

    /// <param name="side">1 for the half on the right, −1 for the left.</param>
    public static Outline Half(Vector2 centre, float inner, float outer, float side)
    {
        const int steps = 40;
        const float gap = 4;
        float from = Slant + (side > 0 ? 0 : 180) + gap;
        Vector2 At(int i, float radius) => centre + Geometry.Polar(from + (180 - gap * 2) * i / steps, radius);
        return Outline.Polygon([.. Enumerable.Range(0, steps + 1).Select(i => At(i, outer)),
            .. Enumerable.Range(0, steps + 1).Select(i => At(steps - i, inner))]);
    }
}
