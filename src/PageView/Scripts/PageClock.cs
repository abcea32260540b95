namespace Orvo.Pages;

using System.Globalization;
using Jint.Runtime;

/// <summary>The time of a page and its timers. They follow the steps of the game, also when these run faster than real time.</summary>
sealed class PageClock(ScriptLimit limit) : DefaultTimeSystem(TimeZoneInfo.Local, CultureInfo.InvariantCulture)
{
    const int MostTimers = 10_000, MostInAStep = 200;

    readonly PriorityQueue<int, (double Due, int Number)> _due = new();
    readonly Dictionary<int, Action> _timers = [];
    readonly DateTimeOffset _began = DateTimeOffset.UtcNow;
    double _milliseconds;
    int _lastNumber;

    /// <summary>The time that scripts read. It is never behind the real time, or a script that waits for it would wait for ever.</summary>
    public override DateTimeOffset GetUtcNow()
    {
        var stepped = _began.AddMilliseconds(_milliseconds);
        var real = DateTimeOffset.UtcNow;
        return stepped > real ? stepped : real;
    }

    /// <returns>The number by which the timer can be cancelled.</returns>
    public int After(double milliseconds, Action action)
    {
        if (_timers.Count >= MostTimers)
            limit.Stop();
        _timers[++_lastNumber] = action;
        _due.Enqueue(_lastNumber, (_milliseconds + (milliseconds > 0 ? milliseconds : 0), _lastNumber));
        return _lastNumber;
    }

    public void Cancel(int number) => _timers.Remove(number);

    /// <summary>Runs the timers that are due. Those that are set meanwhile wait for the next step at least.</summary>
    public void Advance(float seconds, Action<Exception> report)
    {
        _milliseconds += seconds * 1000;
        int newest = _lastNumber;
        for (int count = 0; count < MostInAStep && _due.TryPeek(out int number, out var at) && at.Due <= _milliseconds && number <= newest; count++)
        {
            _due.Dequeue();
            try
            {
                if (_timers.Remove(number, out var action))
                    action();
            }
            catch (Exception e)
            {
                report(e);
            }
        }
    }
}
