namespace Orvo.Game.Tests;

using System.Text.Json.Nodes;
using Orvo.Quest;

/// <summary>
/// The server's set-ups under the client's rules: auto play with a new player's deck, and with the same deck some levels later, without a
/// window. Shots land at once here; on the screen the second opponent is a little easier, and the third a little harder.
/// </summary>
public sealed class LaneBalanceTests(SignedInGame player) : IClassFixture<SignedInGame>
{
    const int Games = 200;

    [Theory]
    [InlineData(0, 0, 94, 100)]
    [InlineData(1, 0, 50, 75)]
    [InlineData(2, 0, 15, 40)]
    [InlineData(2, 20, 70, 95)]
    public void OpponentsGetHarder(int opponent, int levels, int leastPercent, int mostPercent)
    {
        player.Begin();
        player.Ask($"demo/lane?number={opponent}");
        var grown = JsonNode.Parse(player.Ask("api/quest/line/load_deck"))!;
        foreach (var card in grown["Player"]!["CardsArray"]!.AsArray())
        {
            foreach (string value in (string[])["Atk", "Def"])
                card![value] = (int)card[value]! * (100 + 2 * levels) / 100;
        }

        var setup = Json.Read(grown.ToJsonString());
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
