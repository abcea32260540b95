namespace Orvo.Engine;

using System.Runtime.InteropServices;

/// <summary>Surfaces of any form, made by code: blades, floors, walls. Their places count on the object's own axes, their uv from 0 to 1.</summary>
public sealed class Mesh : SurfaceRenderer
{
    public List<Corners> Surfaces { get; } = [];

    internal override void Draw(DrawView view)
    {
        if (Surfaces.Count == 0)
            return;
        var material = Material;
        var place = view.Canvas == null ? Object.Matrix : Object.Matrix * view.ToRaster;
        var area = view.FindWhole(texture, repeats: true);
        if (!area.IsReady)
            return;
        var surfaces = Add(view, material, area, place.Translation, Surfaces.Count);
        CollectionsMarshal.AsSpan(Surfaces).CopyTo(surfaces);
        uint tint = Tint(view, material);
        foreach (ref var corners in surfaces)
        {
            corners.Transform(place);
            corners.Paint(area, tint);
        }
    }
}
