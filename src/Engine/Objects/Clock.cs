namespace Orvo.Engine;

/// <summary>The time of a world. It moves in whole steps; the date also makes up for time without any.</summary>
public sealed class Clock(TimeProvider wall)
{
    /// <summary>The tolerance for times in seconds, since steps add up to a second only nearly.</summary>
    internal const double Rounding = 1e-6;

    public const int UsualRate = 60;

    /// <summary>The steps in a second while a covered screen waits for its downloads: these are handed on step by step.</summary>
    public const int LoadingRate = 120;

    const int BeatsASecond = 5;

    readonly DateTimeOffset _start = wall.GetUtcNow();
    double _missed;

    /// <summary>The steps in a second: 60, unless the scene asks for another number.</summary>
    public int Rate { get; set; } = UsualRate;

    /// <summary>The speed of game time. 0 stops it.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>The seconds of game time in this step.</summary>
    public float Delta => RealDelta * Scale;

    /// <summary>The seconds in this step, not slowed down or sped up with the game.</summary>
    public float RealDelta => 1f / Rate;

    /// <summary>The seconds of game time since the start.</summary>
    public double Time { get; private set; }

    /// <summary>The seconds since the start, not slowed down or sped up with the game. Waits and movements are measured in them.</summary>
    public double RealTime { get; private set; }

    /// <summary>
    /// The seconds since the start, with those in which the window was minimised or the computer slept. What a server counts as
    /// well is measured in them, such as the rest of a turn.
    /// </summary>
    public double WallTime => RealTime + _missed;

    /// <summary>The number of steps since the start.</summary>
    public long Step { get; private set; }

    public TimeZoneInfo LocalTimeZone => wall.LocalTimeZone;

    /// <summary>The date and time as the game sees them. They never go back; with the virtual clock they move with the steps alone.</summary>
    public DateTimeOffset Now => _start.AddSeconds(WallTime);

    /// <summary>
    /// Whether this is one of a few steps a second. What glows slowly changes in these alone: a quiet screen is then seldom drawn
    /// anew, as all its lights have the same ones.
    /// </summary>
    public bool IsBeat => Step % (Rate / BeatsASecond) == 0;

    /// <summary>Makes up for time without steps. When the clock on the wall is set back, the date goes on from where it is.</summary>
    internal void FollowWall() => _missed += Math.Max(0, (wall.GetUtcNow() - Now).TotalSeconds);

    internal void Advance()
    {
        Step++;
        Time += Delta;
        RealTime += RealDelta;
    }
}
