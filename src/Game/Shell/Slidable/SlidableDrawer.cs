namespace Orvo.Controllers.Slidable;

/// <summary>A panel that slides from one place to another.</summary>
public abstract class SlidableDrawer : SlidablePanel
{
    /// <summary>The distance from its goal, in layout units, at which it has arrived.</summary>
    protected const float Epsilon = 2;

    public Vector2 firstAnchoredPosition, lastAnchoredPosition;

    Vector2 _velocity;

    /// <summary>The place to which it goes, or where it is.</summary>
    public Vector2 DestAnchorPosition { get; private set; }

    protected override void Aim(bool isOpen) => DestAnchorPosition = isOpen ? lastAnchoredPosition : firstAnchoredPosition;

    protected override void Jump() => Object.Box!.AnchoredPosition = DestAnchorPosition;

    protected override bool Approach()
    {
        var box = Object.Box!;
        if (Vector2.DistanceSquared(box.AnchoredPosition, DestAnchorPosition) <= Epsilon * Epsilon)
            return true;
        box.AnchoredPosition = Smooth.Towards(box.AnchoredPosition, DestAnchorPosition, ref _velocity, duration, Clock.RealDelta);
        return false;
    }
}
