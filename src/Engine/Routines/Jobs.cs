namespace Orvo.Engine;

using System.Collections.Concurrent;

/// <summary>Work on other threads. The game sees results only at the start of a step, on its own thread.</summary>
public sealed class Jobs(Log log)
{
    readonly ConcurrentQueue<Action> _results = new();

    /// <summary>The jobs that the virtual clock waits for; also the lock for the two numbers.</summary>
    readonly HashSet<object> _awaited = [];
    int _open, _resting;

    /// <summary>Whether nothing is under way and all results have been handed over.</summary>
    public bool IsIdle => Volatile.Read(ref _open) == 0;

    /// <param name="done">Gets the result at the start of a step.</param>
    /// <param name="failed">Without it a failure goes to the log.</param>
    public void Run<T>(Func<T> work, Action<T> done, Action<Exception>? failed = null) => Run(() => Task.FromResult(work()), done, failed);

    public void Run<T>(Func<Task<T>> work, Action<T> done, Action<Exception>? failed = null)
    {
        object job = new();
        Interlocked.Increment(ref _open);
        lock (_awaited)
            _awaited.Add(job);
        Task.Run(async () =>
        {
            try
            {
                var result = await work().ConfigureAwait(false);
                _results.Enqueue(() => done(result));
            }
            catch (Exception e)
            {
                _results.Enqueue(() => (failed ?? Report)(e));
            }

            Change(() => _awaited.Remove(job));
        });
    }

    /// <summary>From any thread: something to do at the start of the next step.</summary>
    public void Post(Action action)
    {
        Interlocked.Increment(ref _open);
        _results.Enqueue(action);
    }

    /// <summary>Says how many more, or fewer, of the jobs wait for steps to pass: nobody must wait for those.</summary>
    public void Rest(int change) => Change(() => _resting += change);

    internal void Deliver()
    {
        // Only what is there now: a result may ask for more work that is done at once.
        for (int count = _results.Count; count > 0 && _results.TryDequeue(out var result); count--)
        {
            Interlocked.Decrement(ref _open);
            try
            {
                result();
            }
            catch (Exception e)
            {
                Report(e);
            }
        }
    }

    /// <summary>Waits until the jobs are done. What takes longer is not waited for again.</summary>
    internal void WaitForAll(TimeSpan atMost)
    {
        if (IsIdle)
            return;
        long end = Environment.TickCount64 + (long)atMost.TotalMilliseconds;
        lock (_awaited)
        {
            while (_awaited.Count > _resting)
            {
                long left = end - Environment.TickCount64;
                if (left > 0 && Monitor.Wait(_awaited, (int)left))
                    continue;
                _awaited.Clear();
                return;
            }
        }
    }

    void Change(Action change)
    {
        lock (_awaited)
        {
            change();
            Monitor.PulseAll(_awaited);
        }
    }

    void Report(Exception e) => log.Error("A job failed", e);
}
