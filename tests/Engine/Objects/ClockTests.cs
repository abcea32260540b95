namespace Orvo.Engine.Tests;

public sealed class ClockTests : IDisposable
{
    readonly TestClock _wall = new();
    readonly World _world;

    public ClockTests() => _world = new World(_wall);

    public void Dispose() => _world.Dispose();

    [Fact]
    public void ByTheRealClockTheDateFollowsTheWallAndNeverGoesBack()
    {
        var start = _wall.GetUtcNow();
        double Play(TimeSpan onTheWall)
        {
            _wall.Pass(onTheWall);
            _world.Pass(seconds: 1 / 60.0);
            return (_world.Clock.Now - start).TotalMinutes;
        }

        Assert.Equal(10, Play(TimeSpan.FromMinutes(10)), 0.01);
        Assert.Equal(10, Play(TimeSpan.FromMinutes(-60)), 0.01);
        for (int i = 0; i < 3600; i++)
            Play(TimeSpan.FromSeconds(1 / 60.0));
        Assert.Equal(11, Play(TimeSpan.Zero), 0.01);
        Assert.Equal(12, Play(TimeSpan.FromMinutes(61)), 0.01);
        Assert.Equal(1, _world.Clock.RealTime / 60, 0.01);
    }

    [Fact]
    public void ByTheVirtualClockTheDateMovesWithTheSteps()
    {
        var start = _wall.GetUtcNow();
        _wall.Pass(TimeSpan.FromHours(1));
        _world.Run(120);
        Assert.Equal(2, (_world.Clock.Now - start).TotalSeconds, 0.001);
    }
}
