namespace Orvo.Server;

/// <summary>When notifications may arrive, in whole hours of the player's day.</summary>
sealed class PushWindow
{
    public bool IsOn { get; set; } = true;

    public int Start { get; set; } = 8;

    public int End { get; set; } = 21;

    public bool IsSummerTime { get; set; }

    /// <summary>
    /// The earliest moment for a notification: the given time if it lies in the window, else the window's next beginning. The window may
    /// span midnight.
    /// </summary>
    public DateTimeOffset NotBefore(DateTimeOffset local)
    {
        int HoursFromStart(int hour) => (hour - Start + 24) % 24;
        if (HoursFromStart(local.Hour) <= HoursFromStart(End))
            return local;
        var fullHour = local.AddTicks(-(local.Ticks % TimeSpan.TicksPerHour));
        return fullHour.AddHours(24 - HoursFromStart(local.Hour));
    }
}
