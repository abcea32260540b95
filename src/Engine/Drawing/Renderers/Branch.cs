namespace Orvo.Engine;

/// <summary>The way in which a part of the tree is drawn. It is passed on from each object to those below.</summary>
struct Branch
{
    public Canvas? Canvas;
    public float Opacity;

    /// <summary>The part of the window that may be drawn into, in pixels.</summary>
    public SKRectI Clip;

    /// <summary>The object where all of it counts as standing. Null when each thing stands for itself.</summary>
    public SceneObject? Depth;

    /// <summary>The layer of the object, or that of the nearest one above that has one.</summary>
    public string Layer;

    /// <summary>Cuts off what reaches out of the object's box.</summary>
    public void CutTo(SceneObject item)
    {
        if (item.Box is { Width: <= 0 } or { Height: <= 0 })
            Clip = SKRectI.Empty; // its edges have passed each other, as in a window that slides away
        else if (Canvas is { } canvas)
            Clip = SKRectI.Intersect(Clip, SKRectI.Round(canvas.Ground.ToPixels(item)));
    }
}
