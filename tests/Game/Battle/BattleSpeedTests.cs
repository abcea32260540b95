namespace Orvo.Battle.Tests;

public sealed class BattleSpeedTests
{
    [Fact]
    public void Nothing_is_allocated_while_a_turn_is_quiet()
    {
        using var player = new BattlePlayer(BattlePlayer.Samples.Show("weapons0"), speed: 2);
        player.Until(() => player.Battle.Turn == 8);
        player.Battle.speedSlider.value = ReplaySpeed.Paused;
        player.World.Run(200);
        Assert.Equal(0, Garbage.Of(() => player.World.Run(60)));
    }
}
