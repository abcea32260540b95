/*
 * Lets simulated battles between random decks check the simulator and the script written from its
 * record. Random builds a deck from a seed, and Fight runs the two teams through BattleSimulator,
 * writes the record as a script and parses that script again from its text. The tests then compare
 * the replayed script with the record, or look at the record and script themselves. Randomness
 * comes from the seeds, so a failing seed can be run again alone.
 */
namespace Orvo.Server.Tests;

using static Orvo.Battle.BattleDefine;

public sealed class BattleTests
{
    static readonly CardCatalog Cards = new(TestServer.Assets);

    /// <summary>Clients show the blows of one turn in any order; the board must end as the server says all the same.</summary>
    [Fact]
    public void RandomBattlesEndAsWrittenInWhateverOrderBlowsLand()
    {
        // The two teams use Random(seed, 0) and Random(seed, 1), whose generators start from 2 *
        // seed and 2 * seed + 1, so no two decks here share a generator seed.
        Assert.All(Enumerable.Range(0, 200), static seed =>
        {
            var battle = Fight(seed, Random(seed, 0), Random(seed, 1));
            var replay = new ScriptReplay(battle.Script, seed);
            replay.Run();
            // The state is read only after Run has played the whole script. Reserve units are left
            // out of the comparison.
            Assert.All(battle.Record.Units.Where(unit => !unit.IsReserve), unit => Assert.Equal((unit.Lives, unit.Gauge), replay.State(unit.Number)));
        });
    }

    [Fact]
    public void NeitherSideHasAnAdvantage()
    {
        // Both sides get the same deck, so only the place as first or second team can tip the
        // result. A win of team 0 gives 2 points and a draw 1, so 400 fights that are even give
        // 400, and the range allows 60 either way.
        int points = Enumerable.Range(0, 400).Sum(seed => Fight(seed, Random(seed, 0), Random(seed, 0)).Record.Winner switch { 0 => 2, null => 1, _ => 0 });
        Assert.InRange(points, 340, 460);
    }

    [Fact]
    public void TheEyeCanFollowTheFirstTurns()
    {
        Assert.All(Enumerable.Range(0, 30), static seed =>
        {
            var turns = Fight(seed, Random(seed, 0), Random(seed, 1)).Record.Turns;
            Assert.True(turns.Count >= 8);
            Assert.Empty(turns[0].Skills);
            // Units are counted, not blows: one that strikes twice in a turn counts once, and
            // healing does not count.
            Assert.All(turns.Take(5), turn => Assert.InRange(turn.Deeds.Where(IsBlow).DistinctBy(deed => deed.Unit).Count(), 0, 3));
        });
    }

    [Fact]
    public void AnEverydayBattleOpensWithOnePanel()
    {
        Assert.All(Enumerable.Range(0, 30), static seed =>
        {
            var record = Fight(seed, Random(seed, 0), Random(seed, 1)).Record;
            var data = new BattleScript(record, "en") { Callback = "", Pictures = "", Say = text => text, Headline = seed }.Write()["variable"]!["data"]!;
            var sides = data["base"]!["battle_strength"]!.AsObject();
            // A kind of bonus counts once even if both sides have it; type -1 stands for none.
            // With a leader bonus on both sides, no attribute bonus and no skill in the first
            // scene, the sum is 1.
            int bonuses = ((string[])["attribute", "leader"]).Count(bonus => sides.Any(side => (int)side.Value![bonus]!["type"]! != -1));
            Assert.Equal(1, bonuses + (data["scenario"]![0]!["skill"]?.AsArray().Count ?? 0));
        });
    }

    /// <summary>Others may join a side in the fight. It still bears the number that the list of opponents has shown.</summary>
    [Fact]
    public void ABattleShowsTheStrengthsThatCameToIt()
    {
        Assert.All(Enumerable.Range(0, 60), static seed =>
        {
            BattleTeam own = Random(seed, 0), enemy = Random(seed, 1);
            // The strengths must be read before the fight, since the teams may grow during it.
            var before = (own.Strength, enemy.Strength);
            var shown = Fight(seed, own, enemy).Script["variable"]!["data"]!["base"]!["battle_strength"]!;
            Assert.Equal(before, ((int)shown["owner"]!["org"]!, (int)shown["enemy"]!["org"]!));
        });
    }

    static bool IsBlow(Deed deed) => deed.Results[0].Effect != ACTION_RESULT.RECOVER;

    static (BattleRecord Record, JsonNode Script) Fight(int seed, BattleTeam one, BattleTeam other)
    {
        var record = new BattleSimulator(one, other, new Random(seed)).Run();
        var script = new BattleScript(record, "en") { Callback = "", Pictures = "", Say = text => text }.Write();
        return (record, JsonNode.Parse(script.ToJsonString())!);
    }

    /// <summary>Cards at random for a cost of 120, stacks in what room is left.</summary>
    static BattleTeam Random(int seed, int team)
    {
        // One generator serves both the shuffle and the side below, so an added or moved draw
        // changes the teams of every seed.
        var random = new Random(2 * seed + team);
        var choice = Cards.All.Where(card => !card.IsSupport).OrderBy(_ => random.Next()).ToArray();
        var deck = new List<Card>();
        int cost = 0;
        foreach (var card in choice.Where(card => card.Kind != CardKind.Stack))
        {
            // A card is passed over if it would lift the cost above 110 or would get no place
            // beside the cards already chosen. At cost 104 a card of 6 still fits, one of 7 does
            // not, and cheaper cards further on are still tried.
            if (cost + card.Cost > 110 || Arrangement.Places([.. deck, card]).Count <= deck.Count)
                continue;
            deck.Add(card);
            cost += card.Cost;
        }
        // Stacks are added without a check of cost or room; the fighters below are made from the
        // places, so a stack without a place does not fight.
        deck.AddRange(choice.Where(card => card.Kind == CardKind.Stack).Take(4));
        return new BattleTeam($"Team {team}", 1 + team, (Side)(1 + random.Next(3)), [.. Arrangement.Places(deck).Select(place =>
        {
            var (row, column) = Arrangement.Cell(place.Key);
            var card = deck[place.Value];
            return new Fighter(card, 1, 0, card.Kind == CardKind.Stack ? 10 : 1) { Row = row, Column = column, IsLeader = place.Value == 0 };
        })]);
    }
}
