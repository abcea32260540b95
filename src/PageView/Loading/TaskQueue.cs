namespace Orvo.Pages;

using System.Collections.Concurrent;

/// <summary>Keeps what comes back from other threads until the next step of the game.</summary>
sealed class TaskQueue
{
    readonly ConcurrentQueue<Action> _tasks = new();
    TaskCompletionSource _arrival = new(TaskCreationOptions.RunContinuationsAsynchronously);

    public bool IsEmpty => _tasks.IsEmpty;

    /// <summary>A task that ends when the next one is added here.</summary>
    public Task Arrival => Volatile.Read(ref _arrival).Task;

    public void Add(Action task)
    {
        _tasks.Enqueue(task);
        Interlocked.Exchange(ref _arrival, new(TaskCreationOptions.RunContinuationsAsynchronously)).SetResult();
    }

    public void Clear() => _tasks.Clear();

    /// <summary>Runs the tasks that wait. What they add is for the next time, so that a chain of them can't hold up the game.</summary>
    public void Run(Action<Exception> report)
    {
        for (int count = _tasks.Count; count > 0 && _tasks.TryDequeue(out var task); count--)
        {
            try
            {
                task();
            }
            catch (Exception e)
            {
                report(e);
            }
        }
    }
}
