namespace Orvo.Battle.Tests;

using static BattleDefine;

public sealed class ReplayClockTests
{
    /// <summary>Two turns are fought. The values below 0 are <see cref="BattleManager.BattleState"/>.</summary>
    [Theory]
    [InlineData(REASON.DESTRUCTION, "-4 -3 -2 -1 0 1* 2* 3 over")]
    [InlineData(REASON.TRAP, "-4 -3 -2 -8 -7")]
    [InlineData(REASON.PUNISH_LV, "-4 -3 -2 -10 -9")]
    public void TheOpeningLeadsToTheFightOrToWhatTakesItsPlace(REASON reason, string steps)
    {
        var clock = new ReplayClock { LastTurn = 2, Reason = reason };
        Assert.Equal(steps, string.Join(' ', steps.Split(' ').Select(_ => Next())));

        string Next()
        {
            string step = clock.IsOver ? "over" : $"{clock.Turn}{(clock.IsFighting ? "*" : "")}";
            clock.Advance();
            return step;
        }
    }

    [Theory]
    [InlineData(0, 2)]
    [InlineData(30, 32)]
    [InlineData(60, 62)]
    public void TheSpeedPutsFramesBetweenTwoSteps(int interval, int frames)
    {
        var clock = new ReplayClock();
        Assert.Equal([frames, 2 * frames], Enumerable.Range(1, 2 * frames).Where(_ => clock.Tick(interval)));
    }

    /// <summary>The last turn is 2.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    [InlineData(2, true)]
    [InlineData(3, false)]
    public void AReplayNeedsATurnInWhosePlaceItBegins(int turn, bool isHeard)
    {
        var clock = new ReplayClock { LastTurn = 2 };
        while (clock.Turn < turn)
            clock.Advance();
        clock.AskForReplay();
        Assert.Equal(isHeard, clock.IsReplayAsked);

        clock.Restart(pause: 15);
        Assert.Equal((-5, false, 17), (clock.Turn, clock.IsReplayAsked, Enumerable.Range(1, 40).First(_ => clock.Tick(interval: 0))));
    }

    [Fact]
    public void TheSidesComeCloserWithEachTurnAndTheTimeRunsOut()
    {
        var clock = new ReplayClock { LastTurn = 30, TurnLimit = 30, Distance = 3 };
        var turns = new List<(int Turn, int Distance)>();
        for (; !clock.IsTimeRunningOut; clock.Advance())
            turns.Add((clock.Turn, clock.DistanceLeft));
        Assert.Equal([(0, 3), (1, 2), (2, 1), (3, 0), (4, 0)], turns.Where(static turn => turn.Turn is >= 0 and < 5));
        Assert.Equal(20, clock.Turn);
        Assert.Equal(1 / 3f, clock.TimeLeftIn(20), 0.001f);
    }
}
