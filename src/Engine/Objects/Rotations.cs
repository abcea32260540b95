namespace Orvo.Engine;

/// <summary>Turns degrees round the axes, directions and matrices into rotations, and back.</summary>
public static class Rotations
{
    const float Degree = MathF.PI / 180;

    /// <param name="degrees">The degrees round x, y and z, applied in the order z, x, y.</param>
    public static Quaternion FromDegrees(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Degree, degrees.X * Degree, degrees.Z * Degree);

    public static Quaternion FromDegrees(float x, float y, float z) => FromDegrees(new Vector3(x, y, z));

    /// <summary>Finds the rotation that looks along a direction.</summary>
    public static Quaternion Towards(Vector3 direction, Vector3 up)
    {
        if (direction.LengthSquared() < 1e-12f)
            return Quaternion.Identity;
        var forward = Vector3.Normalize(direction);
        var right = Vector3.Cross(up, forward);
        right = right.LengthSquared() < 1e-12f ? Vector3.UnitX : Vector3.Normalize(right);
        var top = Vector3.Cross(forward, right);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            right.X, right.Y, right.Z, 0, top.X, top.Y, top.Z, 0, forward.X, forward.Y, forward.Z, 0, 0, 0, 0, 1));
    }

    /// <summary>Finds the degrees of a rotation, each from 0 to 360.</summary>
    public static Vector3 ToDegrees(this Quaternion q)
    {
        float sine = 2 * (q.W * q.X - q.Y * q.Z);
        if (MathF.Abs(sine) > 0.99999f)
        {
            // Looking straight up or down, y and z turn about the same line: all of it counts as y.
            float turn = 2 * MathF.Atan2(q.Y, q.W) / Degree;
            return new Vector3(Positive(MathF.CopySign(90, sine)), Positive(turn), 0);
        }

        return new Vector3(
            Positive(MathF.Asin(sine) / Degree),
            Positive(MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y)) / Degree),
            Positive(MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z)) / Degree));
    }

    public static Matrix4x4 Inverse(this in Matrix4x4 matrix) => Matrix4x4.Invert(matrix, out var inverse) ? inverse : Matrix4x4.Identity;

    /// <summary>Finds how much a matrix stretches along its own x axis.</summary>
    internal static float ScaleX(this in Matrix4x4 matrix) => new Vector3(matrix.M11, matrix.M12, matrix.M13).Length();

    /// <summary>Makes the matrix that first scales, then turns, then moves.</summary>
    internal static Matrix4x4 MatrixOf(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        float x = rotation.X;
        float y = rotation.Y;
        float z = rotation.Z;
        float w = rotation.W;
        return Matrix4x4.Create(
            new Vector4(0.5f - y * y - z * z, x * y + z * w, x * z - y * w, 0) * (2 * scale.X),
            new Vector4(x * y - z * w, 0.5f - x * x - z * z, y * z + x * w, 0) * (2 * scale.Y),
            new Vector4(x * z + y * w, y * z - x * w, 0.5f - x * x - y * y, 0) * (2 * scale.Z),
            new Vector4(position, 1));
    }

    static float Positive(float degrees) => (degrees % 360 + 360) % 360;
}
