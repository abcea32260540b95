namespace Orvo.Pages;

using AngleSharp.Browser;
using AngleSharp.Common;

/// <summary>The scripts and events of one page, run one after the other until the page is closed.</summary>
sealed class PageEvents(CancellationToken closed) : IEventLoop
{
    readonly TaskQueue _queue = new();

    public bool IsEmpty => _queue.IsEmpty;

    public Task Arrival => _queue.Arrival;

    public void Run(Action<Exception> report) => _queue.Run(report);

    public ICancellable Enqueue(Action<CancellationToken> action, TaskPriority priority)
    {
        var task = new PageTask();
        _queue.Add(() =>
        {
            if (!closed.IsCancellationRequested && !task.IsCancellationRequested)
                action(task.Token);
            task.IsCompleted = true;
        });
        return task;
    }

    public void CancelAll() => _queue.Clear();

    public void Spin()
    {
    }

    sealed class PageTask : CancellationTokenSource, ICancellable
    {
        public bool IsCompleted { get; set; }

        public bool IsRunning => false; // nobody can ask while it runs
    }
}
