namespace Orvo.Battle.Tests;

using Orvo.Engine;

public sealed class BattleReplayTests
{
    [Theory]
    [InlineData("fight")]
    [InlineData("defend")]
    [InlineData("partner")]
    [InlineData("crowd")]
    [InlineData("time")]
    [InlineData("results")]
    [InlineData("skills")]
    [InlineData("weapons0")]
    [InlineData("weapons1")]
    [InlineData("weapons2")]
    public void Every_battle_comes_to_its_end(string name)
    {
        string script = BattlePlayer.Samples.Show(name);
        using var player = new BattlePlayer(script);
        player.PlayToEnd();
        player.CheckBoard(new ExpectedBoard(script).Units, name);
        Assert.Equal(0, player.World.Log.Errors);
    }

    [Fact]
    public void The_board_ends_as_the_script_says_at_every_speed()
    {
        for (int seed = 0; seed < 14; seed++)
        {
            string script = BattlePlayer.Samples.Fight(seed);
            using var player = new BattlePlayer(script, speed: seed % 6 - 3);
            player.PlayToEnd();
            player.CheckBoard(new ExpectedBoard(script).Units, $"battle {seed}");
        }
    }

    [Theory]
    [InlineData("fight", 1)]
    [InlineData("defend", 4)]
    [InlineData("weapons1", 11)]
    public void A_battle_watched_again_ends_the_same(string name, int turn)
    {
        string script = BattlePlayer.Samples.Show(name);
        using var player = new BattlePlayer(script);
        player.Until(() => player.Battle.Turn == turn);
        player.Battle.ReplayStart();
        player.Until(() => player.Battle.Turn < 0);
        player.PlayToEnd();
        player.CheckBoard(new ExpectedBoard(script).Units, name);
        Assert.Equal(0, player.World.Log.Errors);
    }

    [Fact]
    public void The_player_may_leave_at_any_moment()
    {
        string script = BattlePlayer.Samples.Show("fight");
        for (int steps = 2; steps < 3000; steps = steps * 3 + 1)
        {
            using var player = new BattlePlayer(script);
            for (int i = 0; i < steps; i++)
                player.World.Step();
            player.Battle.skipButton.Click();
            for (int i = 0; i < 60; i++)
                player.World.Step();
            Assert.Equal((0, 1f), (player.World.Log.Errors, player.World.Clock.Scale));
        }
    }
}
