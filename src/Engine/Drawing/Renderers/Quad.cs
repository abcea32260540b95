namespace Orvo.Engine;

using System.Runtime.CompilerServices;

/// <summary>A flat picture in space, on the object's own x and y axes.</summary>
public class Quad : SurfaceRenderer
{
    const float PixelsPerUnit = 100;

    /// <summary>The size in units of the object. 0 takes the picture's own, 100 pixels a unit.</summary>
    public Vector2 size = Vector2.One;

    /// <summary>The point of the picture that lies on the object: (0,0) lower left, (1,1) upper right.</summary>
    public Vector2 pivot = new(0.5f);

    /// <summary>Whether edges are smoothed. Not for floors and walls that lie side by side, where that would show as lines.</summary>
    public bool smooth = true;

    Pose? _pose;

    /// <summary>The part of the picture that is shown: a frame of a strip, or more than the whole for one that repeats.</summary>
    public SKRect Part { get; set; } = SKRect.Create(1, 1);

    private protected bool FacesCamera { get; init; }

    internal override (Vector2 Min, Vector2 Max)? Bounds => (-pivot * Extent, (Vector2.One - pivot) * Extent);

    Vector2 Extent => size != Vector2.Zero ? size
        : texture == null ? Vector2.One
        : new Vector2(texture.Size.Width, texture.Size.Height) / PixelsPerUnit;

    internal override void Draw(DrawView view)
    {
        // Most stand in space where their object is: no copy of the matrix is made for them.
        if (view is { Canvas: null, Progress: >= 1 } && !FacesCamera)
            Draw(view, Object.Matrix);
        else
            Draw(view, PlaceIn(view));
    }

    [MethodImpl(MethodImplOptions.NoInlining)] // so that the small methods in it are inlined instead
    void Draw(DrawView view, in Matrix4x4 place)
    {
        var material = Material;
        var extent = Extent;

        var area = view.FindTexture(texture, place, extent, !IsWithin(Part));
        if (!area.IsReady)
            return;
        ref var corners = ref Add(view, material, area, place.Translation, 1, smooth)[0];
        corners.Place(place, -pivot.X * extent.X, (1 - pivot.Y) * extent.Y, (1 - pivot.X) * extent.X, -pivot.Y * extent.Y);
        corners.Paint(area.Cut(Part), Tint(view, material));
    }

    Matrix4x4 PlaceIn(DrawView view)
    {
        if (view.Canvas != null)
            return Object.Matrix * view.ToRaster;
        var place = (_pose ??= new Pose()).Between(Object.Matrix, Clock.Step, view.Progress);
        if (!FacesCamera)
            return place;
        var facing = view.CameraPlace;
        facing.X *= place.X.Length();
        facing.Y *= place.Y.Length();
        facing.W = place.W;
        return facing;
    }

    static bool IsWithin(SKRect part) => part is { Left: >= 0, Top: >= 0, Right: <= 1, Bottom: <= 1 };
}
