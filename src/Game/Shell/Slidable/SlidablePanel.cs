namespace Orvo.Controllers.Slidable;

/// <summary>The base of all sliding panels: they come and go softly, and tell of it.</summary>
public abstract class SlidablePanel : Component, ISlidable
{
    /// <summary>The seconds that its way takes, about.</summary>
    public float duration = 0.1f;

    public readonly Event onOpen = new(), onOpened = new(), onClose = new(), onClosed = new();

    public event Action? OnBeginChangeOfWindowHeight, OnEndChangeOfWindowHeight;

    public StateType State { get; private set; } = StateType.Closed;

    public virtual void Open() => Slide(StateType.Opening, onOpen);

    public virtual void OpenImmediately()
    {
        Object.IsActive = true;
        Rest(StateType.Opened, onOpened);
    }

    public virtual void Close() => Slide(StateType.Closing, onClose);

    public virtual void CloseImmediately()
    {
        Object.IsActive = false;
        Rest(StateType.Closed, onClosed);
    }

    /// <summary>Chooses the place to which the panel goes.</summary>
    protected abstract void Aim(bool isOpen);

    /// <summary>Puts the panel there at once.</summary>
    protected abstract void Jump();

    /// <summary>Moves the panel a step nearer.</summary>
    /// <returns>Whether it was there already, or so near that nobody sees the difference.</returns>
    protected abstract bool Approach();

    /// <summary>Puts the panel in its closed place, from which one that was away always comes.</summary>
    protected override void OnEnabled()
    {
        Aim(isOpen: false);
        Jump();
    }

    protected override void OnUpdate()
    {
        if (State is StateType.Opening or StateType.Closing && Approach())
            Arrive();
    }

    protected virtual void Arrive()
    {
        if (State == StateType.Closing)
            CloseImmediately();
        else
            OpenImmediately();
    }

    void Slide(StateType state, Event begun)
    {
        Object.IsActive = true;
        State = state;
        Aim(isOpen: state == StateType.Opening);
        begun.Raise();
        OnBeginChangeOfWindowHeight?.Invoke();
    }

    void Rest(StateType state, Event ended)
    {
        State = state;
        Aim(isOpen: state == StateType.Opened);
        Jump();
        ended.Raise();
        OnEndChangeOfWindowHeight?.Invoke();
    }
}
