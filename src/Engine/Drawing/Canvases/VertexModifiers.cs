/*
 * Carries a graphic's surfaces through the vertex modifiers on its object. Add turns a surface of
 * four corners into two triangles, Run lets the modifiers change the shared list in place, and
 * Take reads a surface back; Clear empties the list for another round. Corners hold scaled
 * positions and premultiplied tints, vertices hold layout units with y turned over and straight
 * colours, so Add and Take need the same scale.
 */
namespace Orvo.Engine;

/// <summary>Hands the surfaces of a graphic to the modifiers on its object, as the triangles that they expect.</summary>
sealed class VertexModifiers(SceneObject item)
{
    readonly List<GraphicVertex> _vertices = [];

    /// <summary>
    /// Counted anew from the list, as modifiers may add or remove vertices. An incomplete rest is
    /// left out: 13 vertices give 2 surfaces.
    /// </summary>
    public int Surfaces => _vertices.Count / 6;

    public static bool AreOn(SceneObject item)
    {
        foreach (var component in item.ComponentList)
        {
            if (component is IVertexModifier && component.IsRunning)
                return true;
        }

        return false;
    }

    public void Clear() => _vertices.Clear();

    /// <param name="scale">The pixels of a layout unit.</param>
    public void Add(in Corners corners, int page, float scale)
    {
        var upperLeft = ToVertex(corners.TopLeft, page, scale);
        var lowerRight = ToVertex(corners.BottomRight, page, scale);
        ReadOnlySpan<GraphicVertex> triangles =
            [upperLeft, ToVertex(corners.TopRight, page, scale), lowerRight, lowerRight, ToVertex(corners.BottomLeft, page, scale), upperLeft];
        _vertices.AddRange(triangles);
    }

    public void Run()
    {
        // Modifiers run in the order of the component list, each on what the one before it left.
        foreach (var component in item.ComponentList)
        {
            if (component is IVertexModifier modifier && component.IsRunning)
                modifier.Modify(_vertices);
        }
    }

    public Corners Take(int surface, float scale, out int page)
    {
        // Follows the order that Add writes: 0, 1, 2 and 4 are the four different corners, while 3
        // and 5 repeat 2 and 0 and are not read.
        int first = surface * 6;
        page = _vertices[first].Page;
        return new Corners
        {
            TopLeft = ToCorner(_vertices[first], scale),
            TopRight = ToCorner(_vertices[first + 1], scale),
            BottomRight = ToCorner(_vertices[first + 2], scale),
            BottomLeft = ToCorner(_vertices[first + 4], scale),
        };
    }

    static GraphicVertex ToVertex(in Corner corner, int page, float scale) => new()
    {
        Position = corner.Position * new Vector3(1, -1, 1) / scale,
        Color = Straight(corner.Tint),
        Uv = corner.Uv,
        Uv2 = corner.Uv2,
        Page = page,
    };

    static Corner ToCorner(in GraphicVertex vertex, float scale) => new()
    {
        Position = vertex.Position * new Vector3(1, -1, 1) * scale,
        Tint = ((Color)vertex.Color).ToTint(),
        Uv = vertex.Uv,
        Uv2 = vertex.Uv2,
    };

    static SKColor Straight(uint tint)
    {
        uint alpha = tint >> 24;
        // Undoes the premultiplication: a part of 64 at alpha 128 becomes 64 * 255 / 128 = 127.
        // Alpha 0 is answered first, since it would divide by zero.
        return alpha == 0 ? default : new SKColor(Part(tint), Part(tint >> 8), Part(tint >> 16), (byte)alpha);

        byte Part(uint value) => (byte)Math.Min(255, (value & 255) * 255 / alpha);
    }
}
