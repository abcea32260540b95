namespace Orvo.Game.Tests;

using Orvo.Battle;
using Orvo.Battle.Tests;
using Orvo.Gallery.Tests;

/// <summary>Plays whole battles, and compares each of their turns with the record "films".</summary>
public sealed class BattleFilmTests(Record record) : IClassFixture<Record>
{
    const int EndingSeconds = 5;

    /// <summary>The last turn of the first showing gives way to the second one, which must be like the first.</summary>
    [Theory]
    [InlineData("fight")]
    [InlineData("defend")]
    [InlineData("time")]
    [InlineData("results")]
    [InlineData("skills")]
    [InlineData("weapons0")]
    public void ABattleAndTheSameAgain(string name)
    {
        using var player = new BattlePlayer(BattlePlayer.Samples.Show(name));
        var battle = player.Battle;
        var film = new Film(player.World, player.World.All<Component>, depth: 5);

        var first = film.Until(() => battle.Turn > 0 && battle.Turn == (int)player.Facts["lastTurn"]!, TurnOf);
        battle.ReplayStart();
        player.Until(() => battle.Turn < 0);
        double end = double.MaxValue;
        var second = film.Until(
            () =>
            {
                if (battle.IsOver)
                    end = Math.Min(end, player.World.Clock.Time + EndingSeconds);
                return player.World.Clock.Time >= end;
            }, TurnOf);

        Assert.All(first.Where(static scene => char.IsDigit(scene.Key[0])), scene => Assert.Equal(scene.Value, second[scene.Key]));
        Assert.All(second, scene => record.Check("films/Battle", $"{name}, {scene.Key}", scene.Value));

        string TurnOf() => battle.IsOver ? "end" : battle.Turn < 0 ? $"{(BattleManager.BattleState)battle.Turn}" : $"{battle.Turn:00}";
    }
}
