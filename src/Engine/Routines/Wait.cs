namespace Orvo.Engine;

/// <summary>What a routine waits for. A struct, so that waiting makes no garbage; <c>default</c> is the next step.</summary>
public readonly struct Wait
{
    internal enum Kind : byte
    {
        Step,
        Seconds,
        RealSeconds,
        Inner,
        End,
    }

    internal Kind For { get; private init; }
    internal float Time { get; private init; }
    internal object? What { get; private init; }

    /// <summary>The next step.</summary>
    public static Wait Step => default;

    /// <summary>Game time.</summary>
    public static Wait Seconds(float seconds) => new() { For = Kind.Seconds, Time = seconds };

    /// <summary>Not slowed down or sped up with the game.</summary>
    public static Wait RealSeconds(float seconds) => new() { For = Kind.RealSeconds, Time = seconds };

    /// <summary>Runs another routine inside this one.</summary>
    public static Wait All(IEnumerator<Wait> inner) => new() { For = Kind.Inner, What = inner };

    /// <summary>Waits for something that goes on by itself, such as a routine or a tween.</summary>
    public static Wait Until(IEnding other) => new() { For = Kind.End, What = other };

    /// <summary>
    /// Waits until an animator has come so far in a state; 1 is its end. When that can't happen any more it is over at once,
    /// with a line in the log.
    /// </summary>
    public static Wait Until(Animator animator, string state, float progress = 1) => Until(new AnimationWait(animator, state, progress));

    /// <summary>Asks in each step. It takes no step when that is false already.</summary>
    public static Wait While(Func<bool> holds)
    {
        return All(Poll());

        IEnumerator<Wait> Poll()
        {
            while (holds())
                yield return Step;
        }
    }

    /// <summary>A routine that waits for this, and then calls.</summary>
    public IEnumerator<Wait> Then(Action action)
    {
        yield return this;
        action();
    }

    public static implicit operator Wait(Routine other) => Until(other);

    public static implicit operator Wait(Tween other) => Until(other);
}
