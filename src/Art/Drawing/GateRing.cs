namespace Orvo.Art;

/// <summary>The shape of the old gates.</summary>
static class GateRing
{
    /// <summary>Angle of the cut that divides every gate.</summary>
    public const float Slant = -66;

    /// <param name="side">1 for the half on the right, −1 for the left</param>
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
