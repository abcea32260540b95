/*
 * Tests how the two sides choose, pay for and put their cards, and how the bars show it. A
 * LaneTable plays without a window, time passes through Pass, and the board is read as uid@line
 * and lane. Most tests set TurnIntervalTime to 99, so that cards stay where they were put, and
 * then compare the board just before and just after something is due.
 */
namespace Orvo.Game.Tests;

public sealed class LaneSideTests
{
    /// <summary>
    /// Card 2 costs more than either side can ever have here, so it stands for the card that can't
    /// be paid.
    /// </summary>
    const string Deck = "'CardsArray': [{'Uid': 1, 'Cost': 4}, {'Uid': 2, 'Cost': 99}, {'Uid': 3, 'Cost': 4}, {'Uid': 4, 'Cost': 4}]";

    /// <summary>Cards are written as side, line and lane.</summary>
    [Theory]
    [InlineData(0, "e20 e30 p41", 2)]
    [InlineData(7, "p00 e11", 0)]
    [InlineData(0, "e40 e41 p42 e43", -1)]
    [InlineData(1, "p00 p01 e22", 2)]
    [InlineData(2, "p00 e21", 1)]
    [InlineData(2, "p00 e20 e41 e22 e32 e23 e33", 0)]
    [InlineData(2, "p00 p01 p31 p02 p12 p32 p03 p13 p33", 2)]
    public void StrategiesChooseTheirLane(int intelligence, string cards, int lane)
    {
        var table = new LaneTable($"{{'Enemy': {{'Intelligence': {intelligence}}}}}");
        foreach (string card in cards.Split(' '))
            table.Stage.PutInResumePlay(table.Card(card[0] == 'p'), card[1] - '0', card[2] - '0');
        Assert.Equal(lane, table.Game.Enemy.DetermineRow());
    }

    [Fact]
    public void TheEnemyPutsAtIntervalsAndKeepsWhatItCannotPay()
    {
        // The first put is due after 2 seconds and the next ones every 5. At 7 seconds card 2 is
        // too dear and goes behind card 4, which uses up that turn; at 12 seconds card 3 is put.
        // So the deck ends as 4, 2.
        var table = new LaneTable($"{{'Stage': {{'TurnIntervalTime': 99}}, 'Enemy': {{'Intelligence': 0, {Deck}}}}}");
        table.Pass(1.9f);
        Assert.Equal("", table.Board);
        table.Pass(0.2f);
        Assert.Equal("1@40", table.Board);
        table.Pass(10.2f);
        Assert.Equal("1@40 3@41", table.Board);
        Assert.Equal([4, 2], table.Game.Enemy.Deck.Select(card => card.Uid));
        Assert.Equal(20, table.Game.Enemy.CurrentCost);
    }

    /// <summary>Entries are written as time, lane and uid; uid 0 is a pause.</summary>
    [Theory]
    [InlineData(true, "10,0,1 35,1,3", 3.4f, "1@40")]
    [InlineData(true, "10,0,1 35,1,3", 3.6f, "1@40 3@41")]
    [InlineData(true, "30,0,0 10,0,1", 2.9f, "")]
    [InlineData(true, "0,0,2 0,0,77 0,9,3 10,0,1", 1.1f, "1@40")]
    [InlineData(true, "0,0,1 0,0,3 0,1,4", 1, "1@40 4@41")]
    [InlineData(false, "0,0,1 0,0,3 0,1,4", 1, "1@40")]
    public void ScenariosWaitSkipAndPause(bool isSeparate, string entries, float seconds, string board)
    {
        // Times are tenths of a second, so 35 is due between 3.4 and 3.6 seconds. A pause at 30
        // holds back the entry after it, though that is marked 10. A card that is too dear, an
        // unknown uid and lane 9 are skipped. When card 3 finds its cell taken, it holds back card
        // 4 unless the lanes run separately.
        var table = Scenario(entries, $"'IsSeparateLane': {(isSeparate ? 1 : 0)}");
        table.Pass(seconds);
        Assert.Equal(board, table.Board);
    }

    [Fact]
    public void AScenarioStartsOverAndLeavesTheWayToTheGoalOpen()
    {
        var table = Scenario("10,0,1", "'IsCommitmentGoal': true");
        table.Pass(1.1f);
        // With the card gone its cell is free again, and the single entry can put it a second time
        // once the scenario starts over.
        table.Stage.Remove(table.Stage.GetCard(4, 0)!);
        // While this card heads for the goal in lane 0, the scenario leaves the lane open;
        // clearing the flag is enough to let the put happen.
        var runner = table.Own(3, 0, "'Uid': 9, 'IsCommitmentGoal': true");
        table.Game.EnemyScenario.SetProgress(0, 0, index: 5); // no such entry
        table.Pass(3);
        Assert.Equal("9@30", table.Board);
        runner.IsCommitmentGoal = false;
        table.Pass(0.1f);
        Assert.Equal("9@30 1@40", table.Board);
    }

    [Fact]
    public void OnlyAPutThatTheLaneTakesIsPaid()
    {
        var table = new LaneTable($"{{'Player': {{'HandsMax': 3, 'CardMaxPerRow': 1, 'CostIncrement': 0, {Deck}}}}}");
        var player = table.Game.Player;
        var hud = table.Game.UIManager;
        table.Pass(0.5f);
        Assert.Equal([1, 2], player.HandsList.Select(card => card.Uid));
        table.Pass(1);
        // These two make lanes 0 and 1 refuse: lane 0 already holds the one card that
        // CardMaxPerRow allows, and in lane 1 an enemy stands on the first cell. -1 and 4 are no
        // lanes.
        table.Own(2, 0, "'Uid': 8");
        table.Foe(0, 1, "'Uid': 9");

        player.Grab(1);
        Assert.Null(player.SelectedCard);
        foreach (int refused in (int[])[-1, 0, 1, 4])
        {
            player.Grab(0);
            // While card 1 is held, the bar already shows what would remain: (10 - 4) / 10 = 0.6.
            // A refused put brings it back to 1.
            Assert.Equal(0.6f, hud.CostShareLeft);
            player.Release(refused);
            Assert.Equal((10, 1, 1), (player.CurrentCost, player.Hands[0]!.Uid, hud.CostShareLeft));
        }

        player.Grab(0);
        player.Release(2);
        // Paying leaves 10 - 4 = 6, and one second at 2 a second makes 8. Five more would make 18,
        // but the cost stops at its maximum of 10.
        player.CostIncrement = 2;
        table.Pass(1);
        Assert.Equal(("9@01 1@02 8@20", 8, 4), (table.Board, player.CurrentCost, player.Hands[0]!.Uid));
        table.Pass(5);
        Assert.Equal(10, hud.Cost);
    }

    [Fact]
    public void AutoPlayPutsWhatItCanPay()
    {
        // A cost of 8 pays for two cards of 4 and is then used up, so the board stays at two
        // however long the game runs.
        var table = new LaneTable($"{{'Stage': {{'TurnIntervalTime': 99}}, 'Player': {{'HandsMax': 4, 'UseAutoMode': true, 'Intelligence': 1, 'CostMax': 8, {Deck}}}}}");
        table.Pass(2.9f);
        Assert.Equal("", table.Board);
        table.Pass(20);
        Assert.Equal((2, 0), (table.Stage.GetCardsList().Count, table.Game.Player.CurrentCost));
    }

    [Fact]
    public void BarsShowLossesOnlyAndBearAMaximumOfNothing()
    {
        var game = new LaneTable("{'Player': {'CostMax': 0}}").Game;
        var bar = game.UIManager.Player;
        // Each loss is measured from the life before it and cut to a whole number: -0.5 gives 0
        // and -12.5 gives -12. The gain up to 1999 gives 0, and -50 counts as no life, so the last
        // loss is 1999.
        Assert.Equal([0, -12, 0, -1999], ((float[])[1999.5f, 1987, 1999, -50]).Select(life =>
        {
            game.Player.Life = life;
            return bar.TakeDamage();
        }));
        Assert.Equal((0, 2000, 0), (bar.Value, bar.Max, game.UIManager.CostShare));
    }

    static LaneTable Scenario(string entries, string settings)
    {
        // The third number serves as both serial and uid, which keeps the entries short.
        var written = entries.Split(' ').Select(entry => entry.Split(',')).Select(e => $"{{'Time': {e[0]}, 'Lane': {e[1]}, 'Serial': {e[2]}, 'Uid': {e[2]}}}");
        return new LaneTable($$$"""
            {'Stage': {'TurnIntervalTime': 99}, 'Enemy': { {{{Deck}}} },
             'EnemyScenario': {'Enable': true, {{{settings}}}, 'ScenarioDataArray': [{{{string.Join(',', written)}}}]}}
            """);
    }
}
