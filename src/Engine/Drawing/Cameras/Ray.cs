namespace Orvo.Engine;

/// <summary>A half line, such as the one under the pointer.</summary>
public readonly record struct Ray(Vector3 Start, Vector3 Direction)
{
    /// <summary>Finds where the line meets a plane.</summary>
    /// <param name="normal">A direction that stands upright on the plane.</param>
    public bool TryHit(Vector3 pointOnPlane, Vector3 normal, out Vector3 hit)
    {
        float towards = Vector3.Dot(Direction, normal);
        float distance = Vector3.Dot(pointOnPlane - Start, normal) / towards;
        hit = Start + Direction * distance;
        return MathF.Abs(towards) > 1e-6f && distance >= 0;
    }
}
