namespace Orvo.Engine;

/// <summary>An event without a value, such as a click.</summary>
public sealed class Event : EventList
{
    event Action? Added;

    /// <summary>Whether anybody listens.</summary>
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
