namespace Orvo.Engine;

/// <summary>A started routine: to wait for, or to stop.</summary>
public sealed class Routine : IEnding
{
    internal Routine(Component owner, IEnumerator<Wait> body) => (Owner, Body) = (owner, body);

    public bool IsCompleted { get; internal set; }

    internal Component Owner { get; }
    internal IEnumerator<Wait> Body { get; set; }
    internal Stack<IEnumerator<Wait>>? Callers { get; set; }
    internal Wait Wait { get; set; }
    internal double Due { get; set; }
    internal long Since { get; set; }
    internal bool IsRunning { get; set; }
    internal bool MustStop { get; set; }

    public void Stop() => Owner.World.Routines.Stop(this);
}
