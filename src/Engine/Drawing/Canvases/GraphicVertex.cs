namespace Orvo.Engine;

/// <summary>A corner as an <see cref="IVertexModifier"/> sees it.</summary>
public struct GraphicVertex
{
    /// <summary>In layout units from the upper left corner of the box, y up.</summary>
    public Vector3 Position;

    public SKColor Color;

    /// <summary>The place in the texture, and one that only shaders read.</summary>
    public Vector2 Uv, Uv2;

    /// <summary>Which texture a letter comes from. Copies keep it.</summary>
    internal int Page;
}
