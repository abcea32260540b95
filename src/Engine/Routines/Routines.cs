namespace Orvo.Engine;

/// <summary>Runs methods that last over many steps. When one ends, is stopped or fails, its <c>finally</c> blocks run.</summary>
public sealed class Routines(World world)
{
    readonly List<Routine> _all = [];

    internal Routine Start(Component owner, IEnumerator<Wait> body)
    {
        var routine = new Routine(owner, body);
        if (!owner.Exists || !owner.Object.IsOn)
        {
            world.Log.Warning($"{owner.Object.Path}: {owner.GetType().Name} can't start a routine while it is off");
            routine.IsCompleted = true;
            return routine;
        }

        _all.Add(routine);
        (owner.Routines ??= []).Add(routine);
        Continue(routine);
        return routine;
    }

    internal void Stop(Routine routine)
    {
        if (routine.IsRunning)
            routine.MustStop = true; // it stops itself: that counts at its next wait
        else
            End(routine);
    }

    internal void StopAll(Component owner)
    {
        if (owner.Routines is not { Count: > 0 } routines)
            return;
        foreach (var routine in routines.ToArray())
            Stop(routine);
    }

    internal void Update()
    {
        int count = _all.Count;
        bool hasOver = false;
        for (int i = 0; i < count; i++)
        {
            var routine = _all[i];
            if (!routine.IsCompleted && IsReady(routine))
                Continue(routine);
            hasOver |= routine.IsCompleted;
        }

        if (hasOver)
            _all.RemoveAll(static routine => routine.IsCompleted);
    }

    /// <summary>Tells whether a routine can go on. One that was started or went on in this step waits at least until the next one.</summary>
    bool IsReady(Routine routine) => routine.Since < world.Clock.Step && routine.Wait.For switch
    {
        Wait.Kind.Seconds => world.Clock.Time >= routine.Due,
        Wait.Kind.RealSeconds => world.Clock.RealTime >= routine.Due,
        Wait.Kind.End => ((IEnding)routine.Wait.What!).IsCompleted,
        _ => true,
    };

    void Continue(Routine routine)
    {
        routine.IsRunning = true;
        do
        {
            if (!MoveNext(routine))
            {
                if (routine.Callers is not { Count: > 0 })
                {
                    Finish(routine);
                    break;
                }

                routine.Body = routine.Callers.Pop();
                continue;
            }

            var wait = routine.Body.Current;
            if (wait.For == Wait.Kind.Inner)
            {
                (routine.Callers ??= new()).Push(routine.Body);
                routine.Body = (IEnumerator<Wait>)wait.What!;
                continue;
            }

            routine.Wait = wait;
            routine.Since = world.Clock.Step;
            routine.Due = wait.Time - Clock.Rounding + (wait.For == Wait.Kind.Seconds ? world.Clock.Time : world.Clock.RealTime);
            break;
        }
        while (!routine.MustStop);

        routine.IsRunning = false;
        if (routine.MustStop)
            End(routine);
    }

    /// <summary>
    /// Runs a routine's method to its next wait; false when it is over. An inner one that fails is reported, and the one that waits
    /// for it goes on.
    /// </summary>
    bool MoveNext(Routine routine)
    {
        try
        {
            if (routine.Body.MoveNext())
                return true;
        }
        catch (Exception e)
        {
            world.Log.Error($"{routine.Owner.Object.Path}: a routine of {routine.Owner.GetType().Name} failed", e);
        }

        Dispose(routine, routine.Body);
        return false;
    }

    void End(Routine routine)
    {
        if (routine.IsCompleted)
            return;
        Finish(routine);
        Dispose(routine, routine.Body); // from the inside out
        while (routine.Callers is { Count: > 0 })
            Dispose(routine, routine.Callers.Pop());
    }

    static void Finish(Routine routine)
    {
        routine.IsCompleted = true;
        routine.Owner.Routines?.Remove(routine);
    }

    void Dispose(Routine routine, IEnumerator<Wait> body)
    {
        try
        {
            body.Dispose();
        }
        catch (Exception e)
        {
            world.Log.Error($"{routine.Owner.Object.Path}: the end of a routine of {routine.Owner.GetType().Name} failed", e);
        }
    }
}
