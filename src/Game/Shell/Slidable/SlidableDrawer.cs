namespace Orvo.Controllers.Slidable;

/// <summary>A panel that slides from one place to another.</summary>
public abstract class SlidableDrawer : Component, ISlidable
{
    /// <summary>So near, in layout units, it has arrived.</summary>
    protected const float Epsilon = 2;

    public Vector2 firstAnchoredPosition, lastAnchoredPosition;

    /// <summary>About how long it takes, in seconds.</summary>
    public float duration = 0.1f;

    public readonly Event onOpen = new(), onOpened = new(), onClose = new(), onClosed = new();

    Vector2 _velocity;

    public event Action? OnBeginChangeOfWindowHeight, OnEndChangeOfWindowHeight;

    public StateType State { get; private set; } = StateType.Closed;

    /// <summary>Where it goes, or is.</summary>
    public Vector2 DestAnchorPosition { get; private set; }

    public virtual void Open()
    {
        Slide(StateType.Opening, lastAnchoredPosition);
        onOpen.Raise();
        OnBeginChangeOfWindowHeight?.Invoke();
    }

    public virtual void OpenImmediately()
    {
        Object.IsActive = true;
        Rest(StateType.Opened, lastAnchoredPosition);
        onOpened.Raise();
        OnEndChangeOfWindowHeight?.Invoke();
    }

    public virtual void Close()
    {
        Slide(StateType.Closing, firstAnchoredPosition);
        onClose.Raise();
        OnBeginChangeOfWindowHeight?.Invoke();
    }

    public virtual void CloseImmediately()
    {
        Object.IsActive = false;
        Rest(StateType.Closed, firstAnchoredPosition);
        onClosed.Raise();
        OnEndChangeOfWindowHeight?.Invoke();
    }

    /// <summary>A panel that was away always comes in from its closed place.</summary>
    protected override void OnEnabled() => Object.Box!.AnchoredPosition = DestAnchorPosition = firstAnchoredPosition;

    protected override void OnUpdate()
    {
        if (State is StateType.Opened or StateType.Closed)
            return;
        var box = Object.Box!;
        if (Vector2.DistanceSquared(box.AnchoredPosition, DestAnchorPosition) <= Epsilon * Epsilon)
            Arrive();
        else
            box.AnchoredPosition = Smooth.Towards(box.AnchoredPosition, DestAnchorPosition, ref _velocity, duration, Clock.RealDelta);
    }

    protected virtual void Arrive()
    {
        if (State == StateType.Closing)
            CloseImmediately();
        else
            OpenImmediately();
    }

    void Slide(StateType state, Vector2 goal)
    {
        Object.IsActive = true;
        State = state;
        DestAnchorPosition = goal;
    }

    void Rest(StateType state, Vector2 place)
    {
        State = state;
        DestAnchorPosition = place;
        Object.Box!.AnchoredPosition = place;
    }
}
