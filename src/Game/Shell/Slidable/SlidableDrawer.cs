namespace Orvo.Controllers.Slidable;

using System.Numerics;
using Orvo.Engine;

/// <summary>A panel that slides from one place to another.</summary>
public abstract class SlidableDrawer : Component, ISlidable
{
    public Vector2 firstAnchoredPosition, lastAnchoredPosition;

    /// <summary>About how long it takes, in seconds.</summary>
    public float duration = 0.1f;

    public readonly Event onOpen = new(), onOpened = new(), onClose = new(), onClosed = new();

    public event Action? OnBeginChangeOfWindowHeight, OnEndChangeOfWindowHeight;

    public StateType State { get; private set; } = StateType.Closed;

    /// <summary>Where it goes, or is.</summary>
    public Vector2 DestAnchorPosition { get; private set; }

    public virtual void Open()
    {
        onOpen.Raise();
        OnBeginChangeOfWindowHeight?.Invoke();
        OpenImmediately();
    }

    public virtual void OpenImmediately()
    {
        Object.IsActive = true;
        (State, DestAnchorPosition) = (StateType.Opened, lastAnchoredPosition);
        Object.Box!.AnchoredPosition = DestAnchorPosition;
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
        (State, DestAnchorPosition) = (StateType.Closed, firstAnchoredPosition);
        Object.Box!.AnchoredPosition = DestAnchorPosition;
        onClosed.Raise();
        OnEndChangeOfWindowHeight?.Invoke();
    }
}
