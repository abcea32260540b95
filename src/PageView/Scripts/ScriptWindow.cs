namespace Orvo.Pages;

using Jint;
using Jint.Native;

/// <summary>What scripts want from the window besides sizes: timers, the way back, the player's answer.</summary>
sealed class ScriptWindow(Engine engine, PageClock clock, IPageHost host)
{
    public int After(double milliseconds, JsValue callback) => clock.After(milliseconds, () =>
    {
        engine.Invoke(callback);
        engine.Advanced.ProcessTasks();
    });

    public void Cancel(int timer) => clock.Cancel(timer);

    /// <summary>Goes through the pages that were seen before.</summary>
    public void Go(int steps) => host.Go(steps);

    public bool Ask(string text, bool isQuestion) => host.Ask(text, isQuestion);
}
