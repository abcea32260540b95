namespace Orvo.Pages;

using AngleSharp.Browser;
using AngleSharp.Common;

/// <summary>The scripts, timers and events of one page, run one after the other until the page is closed.</summary>
/// <param name="begin">Called before each of them.</param>
sealed class PageEvents(Action begin) : IEventLoop
{
    readonly TaskQueue _queue = new();
    volatile bool _isClosed;

    public bool IsClosed => _isClosed;

    public void Run(Action<Exception> report) => _queue.Run(report);

    public ICancellable Enqueue(Action<CancellationToken> action, TaskPriority priority)
    {
        var task = new PageTask();
        _queue.Add(() =>
        {
            if (!_isClosed && !task.IsCancellationRequested)
            {
                begin();
                action(task.Token);
            }

            task.IsCompleted = true;
        });
        return task;
    }

    public void CancelAll() => _isClosed = true;

    public void Spin()
    {
    }

    sealed class PageTask : CancellationTokenSource, ICancellable
    {
        public bool IsCompleted { get; set; }

        public bool IsRunning => false; // nobody can ask while it runs
    }
}
