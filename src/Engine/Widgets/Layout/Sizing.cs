namespace Orvo.Engine;

/// <summary>
/// Tells the layout that an object lies in what size it wants. Without this component it keeps its size. Anything tied to both edges
/// of its layout takes the room that is left.
/// </summary>
public sealed class Sizing : Component
{
    /// <summary>The size down to which it may shrink when there is little room. 0 keeps it from shrinking.</summary>
    public Vector2 min;

    /// <summary>The size beyond which it never grows, where long texts wrap. 0 has no limit.</summary>
    public Vector2 max;

    /// <summary>The size that it wants. 0 leaves that to the object itself.</summary>
    public Vector2 preferred;

    /// <summary>The directions in which it takes the size of what is in it.</summary>
    public Fit fit;

    /// <summary>Whether the layout leaves it alone.</summary>
    public bool free;

    /// <summary>Sizes the object outside of layouts, where nobody else would do it.</summary>
    protected internal override void OnLateUpdate()
    {
        if (fit != Fit.none && Object.Box != null && (free || Object.Parent?.Get<Layout>() is not { IsRunning: true }))
            Measure.FitToContent(Object, fit);
    }
}
