namespace Orvo.Engine;

using System.Collections.Concurrent;

/// <summary>Runs work on other threads. The game sees results only at the start of a step, on its own thread.</summary>
public sealed class Jobs(Log log)
{
    readonly ConcurrentQueue<Result> _results = new();
    readonly List<Result> _arrived = [];

    /// <summary>The jobs for which the virtual clock waits. It is also the lock for <see cref="_sleeping"/>.</summary>
    readonly HashSet<long> _awaited = [];
    int _undelivered, _sleeping;
    long _lastJob;

    /// <summary>Whether nothing is under way and all results have been handed over.</summary>
    public bool IsIdle => Volatile.Read(ref _undelivered) == 0;

    /// <param name="done">Gets the result at the start of a step.</param>
    /// <param name="failed">Gets the exception when the work fails. Without it the failure goes to the log.</param>
    /// <returns>What routines can wait for. It is over when the job has failed, too.</returns>
    public IEnding Run<T>(Func<T> work, Action<T> done, Action<Exception>? failed = null) => Run(() => Task.FromResult(work()), done, failed);

    /// <inheritdoc cref="Run{T}(Func{T}, Action{T}, Action{Exception})"/>
    public IEnding Run<T>(Func<Task<T>> work, Action<T> done, Action<Exception>? failed = null)
    {
        long job = Interlocked.Increment(ref _lastJob);
        var ending = new Ending();
        Interlocked.Increment(ref _undelivered);
        lock (_awaited)
            _awaited.Add(job);
        Task.Run(async () =>
        {
            try
            {
                var result = await work().ConfigureAwait(false);
                _results.Enqueue(new Result(job, () => done(result), ending));
            }
            catch (Exception e)
            {
                _results.Enqueue(new Result(job, () => (failed ?? Report)(e), ending));
            }

            Change(() => _awaited.Remove(job));
        });
        return ending;
    }

    /// <summary>Does something at the start of the next step. May be called from any thread.</summary>
    public void Post(Action action)
    {
        Interlocked.Increment(ref _undelivered);
        _results.Enqueue(new Result(Interlocked.Increment(ref _lastJob), action));
    }

    /// <summary>Says how many more jobs, or fewer, wait for steps to pass: for those nobody must wait.</summary>
    public void Rest(int change) => Change(() => _sleeping += change);

    /// <summary>Hands over the results, in the order in which the jobs began and not in which their threads ended: equal games stay equal.</summary>
    internal void Deliver()
    {
        // Only what is there now: a result may ask for more work that is done at once.
        while (_results.TryDequeue(out var arrived))
            _arrived.Add(arrived);
        if (_arrived.Count == 0)
            return;
        _arrived.Sort(static (a, b) => a.Job.CompareTo(b.Job));
        foreach (var result in _arrived)
        {
            Interlocked.Decrement(ref _undelivered);
            try
            {
                result.HandOver();
            }
            catch (Exception e)
            {
                Report(e);
            }

            result.Ending?.IsCompleted = true;
        }

        _arrived.Clear();
    }

    /// <summary>Waits until the jobs are done. What takes longer is not waited for again.</summary>
    public void WaitForAll(TimeSpan atMost)
    {
        if (IsIdle)
            return;
        long end = Environment.TickCount64 + (long)atMost.TotalMilliseconds;
        lock (_awaited)
        {
            while (_awaited.Count > _sleeping)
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

    readonly record struct Result(long Job, Action HandOver, Ending? Ending = null);

    sealed class Ending : IEnding
    {
        public bool IsCompleted { get; set; }
    }
}
