namespace Orvo.Engine;

/// <summary>
/// A list of what happens on a click, a change and the like. Calls that a template binds stay apart from listeners that code
/// adds: code can take its own away, and switch single bound ones off.
/// </summary>
public abstract class EventList
{
    /// <summary>What the template binds.</summary>
    public List<BoundCall> Bound { get; } = [];

    /// <summary>The type of the event's own value, if it has one.</summary>
    internal abstract Type? ValueType { get; }

    /// <summary>Takes away all listeners that code has added.</summary>
    public abstract void Clear();

    protected void CallBound(object? value)
    {
        // A bound call may open a screen that changes this list.
        for (int i = 0; i < Bound.Count; i++)
        {
            if (Bound[i] is { IsOn: true } call && call.Target.Exists)
                call.Call(value);
        }
    }
}

public sealed class Event : EventList
{
    event Action? Added;

    /// <summary>Somebody listens.</summary>
    public bool IsHeard => Added != null || Bound.Count > 0;

    internal override Type? ValueType => null;

    public void Add(Action listener) => Added += listener;

    public void Remove(Action listener) => Added -= listener;

    public override void Clear() => Added = null;

    public void Raise()
    {
        CallBound(null);
        Added?.Invoke();
    }
}

/// <summary>An event with a value of its own, such as a slider's.</summary>
public sealed class Event<T> : EventList
{
    event Action<T>? Added;

    internal override Type? ValueType => typeof(T);

    public void Add(Action<T> listener) => Added += listener;

    public void Remove(Action<T> listener) => Added -= listener;

    public override void Clear() => Added = null;

    public void Raise(T value)
    {
        if (Bound.Count > 0)
            CallBound(value);
        Added?.Invoke(value);
    }
}
