namespace Orvo.Engine;

/// <summary>
/// What an object wants of the layout it lies in. Without one it keeps its size. Anything tied to both edges of its layout
/// takes the room that is left.
/// </summary>
public sealed class Sizing : Component
{
    /// <summary>It may shrink down to this when there is little room; 0 keeps it from shrinking.</summary>
    public Vector2 min;

    /// <summary>It never gets larger, and long texts wrap there; 0 has no limit.</summary>
    public Vector2 max;

    /// <summary>0 leaves it to the object itself.</summary>
    public Vector2 preferred;

    /// <summary>Takes the size of its text.</summary>
    public Fit fit;

    /// <summary>The layout leaves it alone.</summary>
    public bool free;

    /// <summary>Outside of layouts nobody else would do it.</summary>
    protected internal override void OnLateUpdate()
    {
        if (fit != Fit.none && Object.Box != null && (free || Object.Parent?.Get<Layout>() is not { IsRunning: true }))
            Measure.FitToContent(Object, fit);
    }
}
