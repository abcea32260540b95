namespace Orvo.Engine;

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

/// <summary>A drawn surface with four corners; strips of them make trails and floors.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Corners
{
    public Corner TopLeft, BottomLeft, BottomRight, TopRight;

    /// <summary>Makes it an upright rectangle from one corner to the opposite one.</summary>
    public void Place(float left, float top, float right, float bottom)
    {
        TopLeft.Position = new Vector3(left, top, 0);
        BottomLeft.Position = new Vector3(left, bottom, 0);
        BottomRight.Position = new Vector3(right, bottom, 0);
        TopRight.Position = new Vector3(right, top, 0);
    }

    /// <summary>Makes it a rectangle on the plane of an object; y grows upwards.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public void Place(in Matrix4x4 world, float left, float top, float right, float bottom)
    {
        // The plane is spanned by two axes: cheaper than four products with the whole matrix.
        var x = new Vector3(world.M11, world.M12, world.M13);
        var y = new Vector3(world.M21, world.M22, world.M23);
        var start = world.Translation + x * left + y * bottom;
        var across = x * (right - left);
        var up = y * (top - bottom);
        BottomLeft.Position = start;
        BottomRight.Position = start + across;
        TopLeft.Position = start + up;
        TopRight.Position = start + across + up;
    }

    /// <param name="uv">The part of the texture that is shown.</param>
    public void Paint(SKRect uv, uint tint) => Paint(uv, tint, tint);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public void Paint(SKRect uv, uint top, uint bottom)
    {
        TopLeft.Uv = new Vector2(uv.Left, uv.Top);
        BottomLeft.Uv = new Vector2(uv.Left, uv.Bottom);
        BottomRight.Uv = new Vector2(uv.Right, uv.Bottom);
        TopRight.Uv = new Vector2(uv.Right, uv.Top);
        TopLeft.Uv2 = Vector2.Zero;
        BottomLeft.Uv2 = Vector2.UnitY;
        BottomRight.Uv2 = Vector2.One;
        TopRight.Uv2 = Vector2.UnitX;
        TopLeft.Tint = TopRight.Tint = top;
        BottomLeft.Tint = BottomRight.Tint = bottom;
    }

    /// <summary>Moves the finished surface into the space of an object.</summary>
    public void Transform(in Matrix4x4 world)
    {
        TopLeft.Position = Vector3.Transform(TopLeft.Position, world);
        BottomLeft.Position = Vector3.Transform(BottomLeft.Position, world);
        BottomRight.Position = Vector3.Transform(BottomRight.Position, world);
        TopRight.Position = Vector3.Transform(TopRight.Position, world);
    }

    /// <summary>Puts uv from 0 to 1 into the place that the picture has in its texture, and lays a tint over the surface's own.</summary>
    internal void Paint(TextureArea area, uint tint)
    {
        var corner = new Vector2(area.Uv.Left, area.Uv.Top);
        var extent = new Vector2(area.Uv.Width, area.Uv.Height);
        TopLeft.Uv = corner + TopLeft.Uv * extent;
        BottomLeft.Uv = corner + BottomLeft.Uv * extent;
        BottomRight.Uv = corner + BottomRight.Uv * extent;
        TopRight.Uv = corner + TopRight.Uv * extent;
        Multiply(tint);
    }

    /// <summary>Lays a premultiplied tint over the surface's own.</summary>
    public void Multiply(uint tint)
    {
        TopLeft.Tint = Multiply(TopLeft.Tint, tint);
        BottomLeft.Tint = Multiply(BottomLeft.Tint, tint);
        BottomRight.Tint = Multiply(BottomRight.Tint, tint);
        TopRight.Tint = Multiply(TopRight.Tint, tint);
    }

    static uint Multiply(uint a, uint b)
    {
        uint result = 0;
        for (int shift = 0; shift < 32; shift += 8)
            result |= ((a >> shift & 255) * (b >> shift & 255) + 127) / 255 << shift;
        return result;
    }
}
