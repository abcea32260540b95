namespace Orvo.Engine;

using System.Runtime.InteropServices;

/// <summary>A corner of a surface as the shaders read it: 32 bytes.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Corner
{
    public Vector3 Position;

    /// <summary>The place in the texture, which may be a page that many pictures share.</summary>
    public Vector2 Uv;

    /// <summary>The colour, premultiplied. Without alpha it adds light.</summary>
    public uint Tint;

    /// <summary>The place on the surface itself, from 0 to 1: for patterns laid over a picture.</summary>
    public Vector2 Uv2;
}
