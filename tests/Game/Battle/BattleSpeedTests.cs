namespace Orvo.Battle.Tests;

public sealed class BattleSpeedTests
{
    [Fact]
    public void NothingIsAllocatedWhileATurnIsQuiet()
    {
        using var player = new BattlePlayer(BattlePlayer.Samples.Show("weapons0"), speed: 2);
        player.Until(() => player.Battle.Turn == 8);
        player.Battle.speedSlider.value = ReplaySpeed.Paused;
        player.World.Run(200);
        Assert.Equal(0, Garbage.Of(() => player.World.Run(60)));
    }
}
