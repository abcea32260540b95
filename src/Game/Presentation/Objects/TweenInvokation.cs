namespace Orvo.Tween;

/// <summary>An entry of a list of actions.</summary>
public sealed class TweenInvokation(bool execute, TweenActionBase? action)
{
    const int MaxDepth = 64;

    public bool execute = execute;
    public TweenActionBase? action = action;

    public TweenInvokation() : this(execute: true, action: null)
    {
    }

    /// <summary>Runs the entries that the list has now; those that are added meanwhile wait for the next time.</summary>
    public static void InvokeAll(List<TweenInvokation> list)
    {
        var nesting = World.The<Nesting>();
        if (nesting.Depth == MaxDepth)
        {
            // The whole run ends, not only this branch: a list that holds itself twice would double at every level.
            nesting.IsUnwinding = true;
            World.Current.Log.Error($"The lists of actions of a presentation nest deeper than {MaxDepth}");
            return;
        }

        nesting.Depth++;
        try
        {
            for (int i = 0, count = list.Count; i < count && !nesting.IsUnwinding; i++)
                list[i].Invoke();
        }
        finally
        {
            nesting.IsUnwinding &= --nesting.Depth > 0;
        }
    }

    public void Invoke()
    {
        if (execute)
            action.Live?.Invoke();
    }

    sealed class Nesting
    {
        public int Depth { get; set; }

        public bool IsUnwinding { get; set; }
    }
}
