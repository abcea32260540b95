namespace Orvo.Controllers.Slidable;

/// <summary>A panel that grows from one part of the screen to another. Its corners are shares of its parent.</summary>
public abstract class SlidableCurtain : SlidablePanel
{
    /// <summary>The distance from its goal, as a share of the parent, at which it has arrived.</summary>
    const float Epsilon = 0.00625f;

    public Vector2 firstAnchorMin, firstAnchorMax, lastAnchorMin, lastAnchorMax;

    Vector2 _velocityMin, _velocityMax;

    public Vector2 CurrentAnchorMin => Object.Box!.AnchorMin;

    public Vector2 CurrentAnchorMax => Object.Box!.AnchorMax;

    public Vector2 DestAnchorMin { get; private set; }

    public Vector2 DestAnchorMax { get; private set; }

    /// <summary>Sets the upper edge for the next opening.</summary>
    protected void SetOpenTop(float share) => lastAnchorMax = DestAnchorMax = new Vector2(1, share);

    protected override void Aim(bool isOpen)
    {
        DestAnchorMin = isOpen ? lastAnchorMin : firstAnchorMin;
        DestAnchorMax = isOpen ? lastAnchorMax : firstAnchorMax;
    }

    protected override void Jump()
    {
        Object.Box!.AnchorMin = DestAnchorMin;
        Object.Box.AnchorMax = DestAnchorMax;
    }

    protected override bool Approach()
    {
        var box = Object.Box!;
        if (IsNear(box.AnchorMin, DestAnchorMin) && IsNear(box.AnchorMax, DestAnchorMax))
            return true;
        box.AnchorMin = Smooth.Towards(box.AnchorMin, DestAnchorMin, ref _velocityMin, duration, Clock.RealDelta);
        box.AnchorMax = Smooth.Towards(box.AnchorMax, DestAnchorMax, ref _velocityMax, duration, Clock.RealDelta);
        return false;
    }

    static bool IsNear(Vector2 place, Vector2 goal) => Vector2.DistanceSquared(place, goal) <= Epsilon * Epsilon;
}
