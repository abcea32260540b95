namespace Orvo.Controllers.Slidable;

using System.Numerics;
using Orvo.Engine;

/// <summary>A panel that grows from one part of the screen to another. Its corners are shares of its parent.</summary>
public abstract class SlidableCurtain : Component, ISlidable
{
    public Vector2 firstAnchorMin, firstAnchorMax, lastAnchorMin, lastAnchorMax;

    /// <summary>About how long it takes, in seconds.</summary>
    public float duration = 0.1f;

    public readonly Event onOpen = new(), onOpened = new(), onClose = new(), onClosed = new();

    public event Action? OnBeginChangeOfWindowHeight, OnEndChangeOfWindowHeight;

    public StateType State { get; private set; } = StateType.Closed;

    public Vector2 DestAnchorMin { get; private set; }

    public Vector2 DestAnchorMax { get; private set; }

    public virtual void Open()
    {
        onOpen.Raise();
        OnBeginChangeOfWindowHeight?.Invoke();
        OpenImmediately();
    }

    public virtual void OpenImmediately()
    {
        Object.IsActive = true;
        Place(StateType.Opened, lastAnchorMin, lastAnchorMax);
        onOpened.Raise();
        OnEndChangeOfWindowHeight?.Invoke();
    }

    public virtual void Close()
    {
        onClose.Raise();
        OnBeginChangeOfWindowHeight?.Invoke();
        CloseImmediately();
    }

    public virtual void CloseImmediately()
    {
        Object.IsActive = false;
        Place(StateType.Closed, firstAnchorMin, firstAnchorMax);
        onClosed.Raise();
        OnEndChangeOfWindowHeight?.Invoke();
    }

    void Place(StateType state, Vector2 min, Vector2 max)
    {
        (State, DestAnchorMin, DestAnchorMax) = (state, min, max);
        (Object.Box!.AnchorMin, Object.Box.AnchorMax) = (min, max);
    }
}
