namespace Orvo.Engine;

/// <summary>A corner as an <see cref="IVertexModifier"/> sees it.</summary>
public struct GraphicVertex
{
    /// <summary>The place in layout units from the upper left corner of the box, y up.</summary>
    public Vector3 Position;

    public SKColor Color;

    /// <summary>The place in the texture.</summary>
    public Vector2 Uv;

    /// <summary>A second place, which only shaders read.</summary>
    public Vector2 Uv2;

    /// <summary>The number of the texture that a letter comes from. Copies keep it.</summary>
    internal int Page;
}
