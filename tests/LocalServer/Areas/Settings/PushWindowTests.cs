/*
 * Checks that a reminder due outside the player's hours is moved to the next start hour, and that
 * one due inside them keeps its time.
 */
namespace Orvo.Server.Tests;

public sealed class PushWindowTests
{
    /// <summary>
    /// The end hour counts in full, so 21:59 still fits 8 to 21. A start after the end runs over
    /// midnight, and 5 to 4 covers the whole day.
    /// </summary>
    [Theory]
    [InlineData(8, 21, "21:59", "21:59")]
    [InlineData(8, 21, "22:00", "1.08:00")]
    [InlineData(8, 21, "07:30", "08:00")]
    [InlineData(22, 6, "03:10", "03:10")]
    [InlineData(22, 6, "07:00", "22:00")]
    [InlineData(5, 4, "04:30", "04:30")]
    public void RemindersWaitForTheirHours(int start, int end, string due, string sent)
    {
        DateTimeOffset At(string time) => DateTimeOffset.UnixEpoch + TimeSpan.Parse(time, System.Globalization.CultureInfo.InvariantCulture);
        Assert.Equal(At(sent), new PushWindow { Start = start, End = end }.NotBefore(At(due)));
    }
}
