namespace Orvo.Server;

/// <summary>The most calls in an hour, for those that anybody may make, signed in or not, and that leave something on the disk.</summary>
sealed class HourlyLimit(int most)
{
    readonly List<DateTimeOffset> _recent = [];

    public bool IsReached(DateTimeOffset now)
    {
        _recent.RemoveAll(at => (now - at).Duration() >= TimeSpan.FromHours(1)); // the clock may have been set back
        return _recent.Count >= most;
    }

    public void Count(DateTimeOffset now) => _recent.Add(now);
}
