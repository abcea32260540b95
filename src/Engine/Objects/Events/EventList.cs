namespace Orvo.Engine;

/// <summary>
/// A list of what happens on a click, a change and the like. Calls that a template binds stay apart from listeners that code
/// adds: code can take its own away, and switch single bound ones off.
/// </summary>
public abstract class EventList
{
    /// <summary>The calls that the template binds.</summary>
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
