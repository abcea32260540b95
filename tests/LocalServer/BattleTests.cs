/*
 * Fights battles between seeded random decks and checks two things: that a replay of the script
 * ends in the same state as the simulator's record, and that neither place in the battle is
 * favoured. Random makes the teams, and Fight turns them into a record and a script that has
 * passed through JSON text, as a reader would receive it.
 */
namespace Orvo.Server.Tests;

using System.Text.Json.Nodes;
using Xunit.Sdk;

public sealed class BattleTests
{
    static readonly CardCatalog Cards = new(TestServer.Assets);

    /// <summary>Clients show the blows of one turn in any order; the board must end as the server says all the same.</summary>
    [Fact]
    public void Random_battles_end_as_written_in_whatever_order_blows_land()
    {
        // The loop stops at the first seed that fails.
        for (var seed = 0; seed < 200; seed++)
        {
            var battle = Fight(seed, Random(seed, 0), Random(seed, 1));
            var replay = new ScriptReplay(battle.Script, seed);
            try
            {
                replay.Run();
                foreach (var unit in battle.Record.Units.Where(unit => !unit.IsReserve))
                    Assert.Equal((unit.Lives, unit.Gauge), replay.State(unit.Number));
            }
            catch (XunitException e)
            {
                // The seed is put into the message so that the battle can be repeated. Only failed
                // assertions are caught; other exceptions pass through without it.
                throw new XunitException($"Battle {seed}: {e.Message}");
            }
        }
    }

    [Fact]
    public void Neither_side_has_an_advantage()
    {
        // Equal decks meet, so an even result is 400 points: 190 wins, 20 draws and 190 defeats
        // give 380 + 20.
        var points = Enumerable.Range(0, 400).Sum(seed => Fight(seed, Random(seed, 0), Random(seed, 0)).Record.Winner switch { 0 => 2, null => 1, _ => 0 });
        Assert.InRange(points, 340, 460);
    }

    static (BattleRecord Record, JsonNode Script) Fight(int seed, BattleTeam one, BattleTeam other)
    {
        var record = new BattleSimulator(one, other, new Random(seed)).Run();
        var script = new BattleScript(record, "en") { Callback = "", Pictures = "", Say = text => text }.Write();
        return (record, JsonNode.Parse(script.ToJsonString())!);
    }

    /// <summary>Cards at random for a cost of 120, stacks in what room is left.</summary>
    static BattleTeam Random(int seed, int team)
    {
        var random = new Random(2 * seed + team);
        var choice = Cards.All.Where(card => !card.IsSupport).OrderBy(_ => random.Next()).ToArray();
        var (deck, cost) = (new List<Card>(), 0);
        foreach (var card in choice.Where(card => card.Kind != CardKind.Stack))
        {
            // Places must grow by the new card; if its count stays at that of the deck, the card
            // found no room.
            if (cost + card.Cost > 110 || Arrangement.Places([.. deck, card]).Count <= deck.Count)
                continue;
            deck.Add(card);
            cost += card.Cost;
        }
        deck.AddRange(choice.Where(card => card.Kind == CardKind.Stack).Take(4));
        return new BattleTeam($"Team {team}", 1 + team, (Side)(1 + random.Next(3)), [.. Arrangement.Places(deck).Select(place =>
        {
            var (row, column) = Arrangement.Cell(place.Key);
            var card = deck[place.Value];
            // The value of a place is the card's index in the deck, so the first card chosen
            // leads. Stacks fight with a count of 10, other cards with 1.
            return new Fighter(card, 1, 0, card.Kind == CardKind.Stack ? 10 : 1) { Row = row, Column = column, IsLeader = place.Value == 0 };
        })]);
    }
}
