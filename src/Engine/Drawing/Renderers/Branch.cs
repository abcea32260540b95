namespace Orvo.Engine;

/// <summary>How a part of the tree is drawn: passed on from each object to those below.</summary>
struct Branch
{
    public Canvas? Canvas;
    public float Opacity;

    /// <summary>In pixels of the window.</summary>
    public SKRectI Clip;

    /// <summary>Where all of it counts as standing; null when each thing stands for itself.</summary>
    public SceneObject? Depth;

    /// <summary>The object's own layer, or that of the nearest one above that has one.</summary>
    public string Layer;

    /// <summary>Cuts off what reaches out of the object's box.</summary>
    public void CutTo(SceneObject item)
    {
        if (Canvas is { } canvas)
            Clip = SKRectI.Intersect(Clip, SKRectI.Round(canvas.Ground.ToPixels(item)));
    }
}
