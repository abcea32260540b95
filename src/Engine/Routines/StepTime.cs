/*
 * Keeps a UTC tick count that stands still between steps and is read anew from the world's clock
 * each time World.Beginning is raised. CreateTimer makes timers that stay in a shared list while
 * they wait, and the same event fires those that are due, on the thread that raises it. One lock
 * guards the list and each timer's due time and period.
 */
namespace Orvo.Engine;

/// <summary>
/// The world's time for code on other threads, such as a server in the same program: its delays pass with the steps, also on
/// the virtual clock, which doesn't wait for them.
/// </summary>
public sealed class StepTime : TimeProvider
{
    readonly World _world;
    readonly Lock _lock = new();
    readonly List<StepTimer> _timers = [];
    long _now;

    public StepTime(World world)
    {
        _world = world;
        _now = world.Clock.Now.UtcTicks;
        world.Beginning += Advance;
    }

    public override DateTimeOffset GetUtcNow() => new(Interlocked.Read(ref _now), TimeSpan.Zero);

    public override TimeZoneInfo LocalTimeZone => _world.Clock.LocalTimeZone;

    /// <summary>
    /// Must match GetTimestamp, which gives 100 ns ticks, or elapsed times come out wrong.
    /// </summary>
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp() => Interlocked.Read(ref _now);

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new StepTimer(this, callback, state);
        timer.Change(dueTime, period);
        return timer;
    }

    void Advance()
    {
        Interlocked.Exchange(ref _now, _world.Clock.Now.UtcTicks);
        if (!IsAnyDue())
            return;
        // Copied under the lock but fired outside it, so that a callback can add, change or
        // dispose timers while the loop runs.
        StepTimer[] due;
        lock (_lock)
            due = [.. _timers.Where(timer => timer.Due <= _now)];
        foreach (var timer in due)
            timer.Fire();
    }

    /// <summary>Tells whether any timer is due. It is asked at each step, so it makes no garbage.</summary>
    bool IsAnyDue()
    {
        lock (_lock)
        {
            foreach (var timer in _timers)
            {
                if (timer.Due <= _now)
                    return true;
            }
        }

        return false;
    }

    sealed class StepTimer(StepTime time, TimerCallback callback, object? state) : ITimer
    {
        TimeSpan _period;

        public long Due { get; private set; }

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            lock (time._lock)
            {
                _period = period;
                Due = time._now + dueTime.Ticks;
                bool waits = dueTime != Timeout.InfiniteTimeSpan;
                // A timer already in the list only gets its new due time; a second Rest(1) would
                // have no Rest(-1) to match it.
                if (waits && !time._timers.Contains(this))
                {
                    time._timers.Add(this);
                    time._world.Jobs.Rest(1);
                }
                else if (!waits)
                {
                    Leave();
                }
            }

            return true;
        }

        public void Fire()
        {
            lock (time._lock)
            {
                // Counts from the old due time, once a step: due at 10 ms with a period of 10, a
                // step to 50 makes it 20, so it fires again next step. A zero or infinite period
                // (-1 ms) ends it here.
                if (_period > TimeSpan.Zero)
                    Due += _period.Ticks;
                else
                    Leave();
            }

            callback(state);
        }

        public void Dispose()
        {
            lock (time._lock)
                Leave();
        }

        public ValueTask DisposeAsync()
        {
            Dispose();
            return ValueTask.CompletedTask;
        }

        void Leave()
        {
            // Remove is false for a timer that has already left, so disposing twice gives back
            // only one Rest.
            if (time._timers.Remove(this))
                time._world.Jobs.Rest(-1);
        }
    }
}
