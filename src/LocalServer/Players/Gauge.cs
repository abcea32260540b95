namespace Orvo.Server;

/// <summary>
/// Points that come back one by one: the value at one moment tells every later one. A moment that has yet to come counts as now,
/// for the clock may have been set back.
/// </summary>
sealed record Gauge(int Value = 0, DateTimeOffset At = default)
{
    /// <summary>The value now. More than the maximum (a level-up, a capsule) stays until it is spent.</summary>
    public int Now(DateTimeOffset now, int max, TimeSpan each) =>
        Value >= max ? Value : (int)Math.Min(max, Value + (now - Since(now)) / each);

    /// <summary>The time until the gauge is full again.</summary>
    public TimeSpan Rest(DateTimeOffset now, int max, TimeSpan each) =>
        Value >= max ? TimeSpan.Zero : TimeSpan.FromTicks(Math.Max(0, (Since(now) + (max - Value) * each - now).Ticks));

    /// <summary>Spends or adds points without losing the part of the next one that has already passed.</summary>
    public Gauge Changed(int by, DateTimeOffset now, int max, TimeSpan each)
    {
        int value = Now(now, max, each);
        var since = value >= max ? now : Since(now) + (value - Value) * each;
        return new Gauge(Math.Max(0, value + by), since);
    }

    DateTimeOffset Since(DateTimeOffset now) => At > now ? now : At;
}
