namespace Orvo.Battle.Tests;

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
}
