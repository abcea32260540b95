namespace Orvo.Engine;

/// <summary>A routine that was started. One can wait for it, or stop it.</summary>
public sealed class Routine : IEnding
{
    internal Routine(Component owner, IEnumerator<Wait> body)
    {
        Owner = owner;
        Body = body;
    }

    public bool IsCompleted { get; internal set; }

    internal Component Owner { get; }

    /// <summary>The method that runs now: the routine's own, or the innermost one that it waits for.</summary>
    internal IEnumerator<Wait> Body { get; set; }

    /// <summary>The methods that wait for <see cref="Body"/>, the innermost on top.</summary>
    internal Stack<IEnumerator<Wait>>? Callers { get; set; }
    internal Wait Wait { get; set; }

    /// <summary>The time at which a wait for seconds is over.</summary>
    internal double Due { get; set; }

    /// <summary>The step in which the routine went on last.</summary>
    internal long Since { get; set; }

    /// <summary>Whether its code runs at this moment.</summary>
    internal bool IsRunning { get; set; }

    /// <summary>Whether its own code has stopped it, which counts at its next wait.</summary>
    internal bool MustStop { get; set; }

    public void Stop() => Owner.World.Routines.Stop(this);
}
