namespace Orvo.Engine;

using System.Collections.Concurrent;

/// <summary>Work on other threads. The game sees results only at the start of a step, on its own thread.</summary>
public sealed class Jobs(Log log)
{
    readonly ConcurrentQueue<Action> _results = new();
    int _open, _resting;

    /// <summary>Whether nothing is under way and all results have been handed over.</summary>
    public bool IsIdle => Volatile.Read(ref _open) == 0;

    /// <param name="done">Gets the result at the start of a step.</param>
    /// <param name="failed">Without it a failure goes to the log.</param>
    public void Run<T>(Func<T> work, Action<T> done, Action<Exception>? failed = null) => Run(() => Task.FromResult(work()), done, failed);

    public void Run<T>(Func<Task<T>> work, Action<T> done, Action<Exception>? failed = null)
    {
        Interlocked.Increment(ref _open);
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
        });
    }

    /// <summary>From any thread: something to do at the start of the next step.</summary>
    public void Post(Action action)
    {
        Interlocked.Increment(ref _open);
        _results.Enqueue(action);
    }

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

    internal void WaitForAll(TimeSpan atMost)
    {
        if (!IsIdle)
            SpinWait.SpinUntil(() => _results.Count + Volatile.Read(ref _resting) >= Volatile.Read(ref _open), atMost);
    }

    /// <summary>Says how much of the open work waits for the steps themselves, so that nobody waits for it.</summary>
    internal void Rest(int change) => Interlocked.Add(ref _resting, change);

    void Report(Exception e) => log.Error("A job failed", e);
}
