namespace Orvo.Art;

static class Geometry
{
    /// <summary>The golden angle in degrees. Things that follow each other at it never lie in rows.</summary>
    public const float GoldenAngle = 137.5f;

    /// <summary>Finds a point at an angle in degrees, where 0 points right and 90 down.</summary>
    public static Vector2 Polar(float degrees, float length)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new(cos * length, sin * length);
    }

    public static float Degrees(this Vector2 direction) => MathF.Atan2(direction.Y, direction.X) * 180 / MathF.PI;

    public static Vector2 Unit(this Vector2 v) => v.LengthSquared() < 1e-10f ? Vector2.Zero : Vector2.Normalize(v);

    public static Vector2 Across(this Vector2 v) => new(-v.Y, v.X);

    /// <summary>Makes a matrix that scales, then turns, then moves to a place. A flipped thing is mirrored along its own length.</summary>
    public static Matrix3x2 Place(Vector2 at, float degrees = 0, float scale = 1, bool flipped = false) =>
        Matrix3x2.CreateScale(scale, flipped ? -scale : scale) * Matrix3x2.CreateRotation(degrees * MathF.PI / 180) * Matrix3x2.CreateTranslation(at);

    public static SKMatrix ToSkia(this Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);
}
