namespace Orvo.Game.Tests;

using System.Text.Json.Nodes;
using Orvo.Quest;

/// <summary>
/// The server's set-ups under the client's rules, without a window: auto play and a player's hand, with a new player's deck, and with the same
/// deck some levels later. Shots land at once here; on the screen the second opponent is a little easier, and the third a little harder.
/// </summary>
public sealed class LaneBalanceTests(SignedInGame player) : IClassFixture<SignedInGame>
{
    const int Games = 200;

    /// <summary>The steps in the second and a half that a hand takes from one card to the next.</summary>
    const int StepsPerMove = 45;

    [Theory]
    [InlineData(0, 0, false, 94, 100)]
    [InlineData(1, 0, false, 5, 30)]
    [InlineData(1, 0, true, 70, 95)]
    [InlineData(2, 0, false, 0, 10)]
    [InlineData(2, 0, true, 45, 70)]
    [InlineData(2, 20, false, 15, 45)]
    [InlineData(2, 20, true, 85, 100)]
    public void OpponentsGetHarderAndNeedAPlayer(int opponent, int levels, bool isByHand, int leastPercent, int mostPercent)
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
        int wins = Enumerable.Range(0, Games).Count(seed => Play(setup, seed, isByHand) == BattleStateType.Win);
        Assert.InRange(100 * wins / Games, leastPercent, mostPercent);
    }

    static BattleStateType Play(Json setup, int seed, bool isByHand)
    {
        var game = new QuestGame(5, 4, new Random(seed));
        game.Bind(setup);
        game.Player.UseAutoMode = !isByHand;
        game.Start();
        for (int step = 1; game.IsPlayingGame; step++)
        {
            game.Step(1 / 30f);
            if (isByHand && step % StepsPerMove == 0)
                PutByHand(game);
        }

        return game.BattleState;
    }

    /// <summary>Puts the dearest card that can be paid where it is needed most.</summary>
    static void PutByHand(QuestGame game)
    {
        var player = game.Player;
        if (player.HandsList.Where(player.CanPay).MaxBy(card => card.Cost) is not { } card)
            return;
        player.Grab(player.SlotOf(card));
        player.Release(Enumerable.Range(0, game.Stage.Rows).Where(row => game.Stage.GetCard(0, row) == null).OrderByDescending(Need).FirstOrDefault(-1));

        // An enemy whom nobody stops is stopped first, the nearest one most of all. Otherwise an empty lane is the way through.
        int Need(int row)
        {
            int own = game.Stage.GetPlayerCardsListRow(row).Count;
            return game.Stage.GetEnemyCardsListRow(row) switch
            {
                [] => own == 0 ? 2 : 0,
                [var nearest, ..] foes => 3 * foes.Count - 2 * own + (own == 0 ? 10 - 2 * nearest.Cell.Line : 0),
            };
        }
    }
}
