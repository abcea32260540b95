namespace Orvo.Game.Tests;

using Orvo.Quest;

/// <summary>
/// The server's set-ups under the client's rules: auto play with a new player's cards, without a window.
/// Shots land at once here; on the screen the second opponent is a little easier, and the third a little harder.
/// </summary>
public sealed class LaneBalanceTests(SignedInGame player) : IClassFixture<SignedInGame>
{
    const int Games = 200;

    [Theory]
    [InlineData(0, 94, 100)]
    [InlineData(1, 50, 75)]
    [InlineData(2, 12, 35)]
    public void OpponentsGetHarder(int opponent, int leastPercent, int mostPercent)
    {
        player.Begin();
        player.Ask($"demo/lane?number={opponent}");
        var setup = Json.Read(player.Ask("api/quest/line/load_deck"));
        int wins = Enumerable.Range(0, Games).Count(seed => Play(setup, seed) == BattleStateType.Win);
        Assert.InRange(100 * wins / Games, leastPercent, mostPercent);
    }

    static BattleStateType Play(Json setup, int seed)
    {
        var game = new QuestGame(5, 4, new Random(seed));
        game.Bind(setup);
        game.Player.UseAutoMode = true;
        game.Start();
        while (game.IsPlayingGame)
            game.Step(1 / 30f);
        return game.BattleState;
    }
}
