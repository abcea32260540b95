namespace Orvo.Battle.Tests;

using Orvo.Engine;

public sealed class BattleReplayTests
{
    [Theory]
    [InlineData("fight")]
    [InlineData("defend")]
    [InlineData("partner")]
    [InlineData("time")]
    [InlineData("results")]
    [InlineData("skills")]
    [InlineData("weapons0")]
    [InlineData("weapons1")]
    [InlineData("weapons2")]
    public void Every_battle_comes_to_its_end(string name)
    {
        using var player = new BattlePlayer(BattlePlayer.Samples.Show(name));
        player.PlayToEnd();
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
            player.CheckBoard(new ExpectedBoard(script), $"battle {seed}");
        }
    }

    [Fact]
    public void A_battle_watched_again_ends_the_same()
    {
        string script = BattlePlayer.Samples.Show("fight");
        using var player = new BattlePlayer(script);
        player.Until(() => player.Battle.Turn == 5);
        player.Battle.ReplayStart();
        player.Until(() => player.Battle.Turn < 0);
        player.PlayToEnd();
        player.CheckBoard(new ExpectedBoard(script), "the second time");
        Assert.Equal(0, player.World.Log.Errors);
    }
}
