namespace Orvo.Controllers.Slidable;

/// <summary>A panel that grows from one part of the screen to another. Its corners are shares of its parent.</summary>
public abstract class SlidableCurtain : Component, ISlidable
{
    /// <summary>So near, as a share of the parent, it has arrived.</summary>
    const float Epsilon = 0.00625f;

    public Vector2 firstAnchorMin, firstAnchorMax, lastAnchorMin, lastAnchorMax;

    /// <summary>About how long it takes, in seconds.</summary>
    public float duration = 0.1f;

    public readonly Event onOpen = new(), onOpened = new(), onClose = new(), onClosed = new();

    Vector2 _velocityMin, _velocityMax;

    public event Action? OnBeginChangeOfWindowHeight, OnEndChangeOfWindowHeight;

    public StateType State { get; private set; } = StateType.Closed;

    public Vector2 CurrentAnchorMin => Object.Box!.AnchorMin;

    public Vector2 CurrentAnchorMax => Object.Box!.AnchorMax;

    public Vector2 DestAnchorMin { get; private set; }

    public Vector2 DestAnchorMax { get; private set; }

    public virtual void Open()
    {
        Slide(StateType.Opening, lastAnchorMin, lastAnchorMax);
        onOpen.Raise();
        OnBeginChangeOfWindowHeight?.Invoke();
    }

    public virtual void OpenImmediately()
    {
        Object.IsActive = true;
        Rest(StateType.Opened, lastAnchorMin, lastAnchorMax);
        onOpened.Raise();
        OnEndChangeOfWindowHeight?.Invoke();
    }

    public virtual void Close()
    {
        Slide(StateType.Closing, firstAnchorMin, firstAnchorMax);
        onClose.Raise();
        OnBeginChangeOfWindowHeight?.Invoke();
    }

    public virtual void CloseImmediately()
    {
        Object.IsActive = false;
        Rest(StateType.Closed, firstAnchorMin, firstAnchorMax);
        onClosed.Raise();
        OnEndChangeOfWindowHeight?.Invoke();
    }

    /// <summary>The next opening goes up to there.</summary>
    protected void SetOpenTop(float share) => lastAnchorMax = DestAnchorMax = new Vector2(1, share);

    /// <summary>A panel that was away always grows from its closed place.</summary>
    protected override void OnEnabled() => Rest(State, firstAnchorMin, firstAnchorMax);

    protected override void OnUpdate()
    {
        if (State is StateType.Opened or StateType.Closed)
            return;
        var box = Object.Box!;
        if (IsNear(box.AnchorMin, DestAnchorMin) && IsNear(box.AnchorMax, DestAnchorMax))
        {
            Arrive();
            return;
        }

        box.AnchorMin = Smooth.Towards(box.AnchorMin, DestAnchorMin, ref _velocityMin, duration, Clock.RealDelta);
        box.AnchorMax = Smooth.Towards(box.AnchorMax, DestAnchorMax, ref _velocityMax, duration, Clock.RealDelta);
    }

    static bool IsNear(Vector2 place, Vector2 goal) => Vector2.DistanceSquared(place, goal) <= Epsilon * Epsilon;

    void Arrive()
    {
        if (State == StateType.Closing)
            CloseImmediately();
        else
            OpenImmediately();
    }

    void Slide(StateType state, Vector2 min, Vector2 max)
    {
        Object.IsActive = true;
        State = state;
        DestAnchorMin = min;
        DestAnchorMax = max;
    }

    void Rest(StateType state, Vector2 min, Vector2 max)
    {
        State = state;
        DestAnchorMin = min;
        DestAnchorMax = max;
        Object.Box!.AnchorMin = min;
        Object.Box.AnchorMax = max;
    }
}
