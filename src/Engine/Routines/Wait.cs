namespace Orvo.Engine;

/// <summary>Tells a routine for what to wait. It is a struct, so that waiting makes no garbage; <c>default</c> is the next step.</summary>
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

    /// <summary>Waits for the next step.</summary>
    public static Wait Step => default;

    /// <summary>Waits for some seconds of game time.</summary>
    public static Wait Seconds(float seconds) => new() { For = Kind.Seconds, Time = seconds };

    /// <summary>Waits for some seconds that are not slowed down or sped up with the game.</summary>
    public static Wait RealSeconds(float seconds) => new() { For = Kind.RealSeconds, Time = seconds };

    /// <summary>Runs another routine inside this one, and waits for its end.</summary>
    public static Wait All(IEnumerator<Wait> inner) => new() { For = Kind.Inner, What = inner };

    /// <summary>Waits for something that goes on by itself, such as a routine or a tween.</summary>
    public static Wait Until(IEnding other) => new() { For = Kind.End, What = other };

    /// <summary>
    /// Waits until an animator has come so far in a state; 1 is its end. When that can't happen any more it is over at once,
    /// with a line in the log.
    /// </summary>
    public static Wait Until(Animator animator, string state, float progress = 1) => Until(new AnimationWait(animator, state, progress));

    /// <summary>Waits as long as something holds, and asks in each step. When it doesn't hold at all, no step passes.</summary>
    public static Wait While(Func<bool> holds)
    {
        return All(Poll());

        IEnumerator<Wait> Poll()
        {
            while (holds())
                yield return Step;
        }
    }

    /// <summary>Makes a routine that waits for this, and then calls.</summary>
    public IEnumerator<Wait> Then(Action action)
    {
        yield return this;
        action();
    }

    public static implicit operator Wait(Routine other) => Until(other);

    public static implicit operator Wait(Tween other) => Until(other);
}
