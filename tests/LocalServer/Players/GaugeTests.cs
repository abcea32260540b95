namespace Orvo.Server.Tests;

public sealed class GaugeTests
{
    /// <summary>Ten points at most, one every 15 minutes.</summary>
    [Theory]
    [InlineData(5, 10, 14, 4)]
    [InlineData(5, 10, 15, 5)] // the ten minutes before the point was spent still count
    [InlineData(5, 40, 45, 7)]
    [InlineData(10, 10, 24, 9)] // a full gauge has nothing begun
    [InlineData(10, 10, 25, 10)]
    public void SpendingAPointKeepsTheRechargeThatHasBegun(int points, int spentAt, int readAt, int expected)
    {
        var (start, each) = (DateTimeOffset.UnixEpoch, TimeSpan.FromMinutes(15));
        var gauge = new Gauge(points, start).Changed(-1, start.AddMinutes(spentAt), 10, each);
        Assert.Equal(expected, gauge.Now(start.AddMinutes(readAt), 10, each));
    }
}
