/*
 * Plays whole battles, some of them twice, and compares the board with the result that
 * ScriptReplay works out from the same script. BattlePlayer drives the world until a turn or the
 * end is reached, and CheckBoard then compares each card's place, life and stack. A replay is
 * started with ReplayStart, after which a test waits for a turn below 0 before it waits for
 * anything else; otherwise the old turn number could satisfy the next condition at once.
 */
namespace Orvo.Battle.Tests;

using System.Text.Json.Nodes;

public sealed class BattleReplayTests
{
    [Theory]
    [InlineData("fight")]
    [InlineData("defend")]
    [InlineData("partner")]
    [InlineData("crowd")]
    [InlineData("time")]
    [InlineData("results")]
    [InlineData("skills")]
    [InlineData("weapons0")]
    [InlineData("weapons1")]
    [InlineData("weapons2")]
    public void EveryBattleComesToItsEnd(string name)
    {
        string script = BattlePlayer.Samples.Show(name);
        using var player = new BattlePlayer(script);
        player.PlayToEnd();
        player.CheckBoard(StandingAfter(script));
        player.World.AssertNoErrors();
    }

    [Fact]
    public void TheBoardEndsAsTheScriptSaysAtEverySpeed()
    {
        Assert.All(Enumerable.Range(0, 14), static seed =>
        {
            string script = BattlePlayer.Samples.Fight(seed);
            // Goes through the speeds -3 to 2: seed 0 gives -3, seed 5 gives 2 and seed 6 gives -3
            // again. The pause at 3 is left out, since such a battle would not go on. Fourteen
            // seeds try each speed at least twice.
            using var player = new BattlePlayer(script, speed: seed % 6 - 3);
            player.PlayToEnd();
            player.CheckBoard(StandingAfter(script));
        });
    }

    [Theory]
    [InlineData("fight", 1)]
    [InlineData("defend", 4)]
    [InlineData("weapons1", 11)]
    public void ABattleWatchedAgainEndsTheSame(string name, int turn)
    {
        string script = BattlePlayer.Samples.Show(name);
        using var player = new BattlePlayer(script);
        player.Until(() => player.Battle.Turn == turn);
        player.Battle.ReplayStart();
        player.Until(() => player.Battle.Turn < 0);
        player.PlayToEnd();
        player.CheckBoard(StandingAfter(script));
        player.World.AssertNoErrors();
    }

    [Theory]
    [InlineData("fight")]
    [InlineData("crowd")]
    [InlineData("skills")]
    [InlineData("results")]
    [InlineData("weapons1")]
    [InlineData("weapons2")]
    public void WatchedAgainTheCardsShowWhatTheyShowedAtFirst(string name)
    {
        string script = BattlePlayer.Samples.Show(name);
        using var player = new BattlePlayer(script);
        string[] first = SeenIn(turn: 1);
        // Waits for the last turn, so that the cards have gone through as many changes as possible
        // before they are set back.
        player.Until(() => player.Battle.Turn == (int)player.Facts["lastTurn"]!);
        player.Battle.ReplayStart();
        player.Until(() => player.Battle.Turn < 0);
        Assert.Equal(first, SeenIn(turn: 1));

        // Pauses and lets 120 steps pass so that movements come to rest, then lists the visible
        // quads. Rounding to one decimal and sorting keep tiny differences and the order of the
        // tree out of the comparison. The speed is set back before the list is made, but no step
        // runs in between.
        string[] SeenIn(int turn)
        {
            player.Until(() => player.Battle.Turn == turn);
            player.Battle.speedSlider.value = ReplaySpeed.Paused;
            player.World.Run(120);
            player.Battle.speedSlider.value = ReplaySpeed.Fastest;
            return [.. player.World.Find("3D")!.All<Quad>().Where(IsSeen).Select(static quad => $"{quad.Object.Path} at {quad.Object.Position.X:0.0}").Order()];
        }

        static bool IsSeen(Quad quad) => quad is { Object.IsOn: true, texture: not null, color.A: > 0 } && quad.Object.Above<Group>() is not { alpha: 0 };
    }

    [Fact]
    public void AReinforcementThatArrivesAgainHasItsMark()
    {
        using var player = new BattlePlayer(BattlePlayer.Samples.Show("fight"));
        player.Until(() => player.Battle.Turn == 4);
        player.Battle.ReplayStart();
        player.Until(() => player.Battle.Turn < 0);
        player.Until(() => player.Battle.Turn == 4);
        Assert.True(player.World.Find("IconAlly")!.IsOn);
    }

    [Fact]
    public void OnceTheLastTurnHasBegunItIsTooLateToWatchAgain()
    {
        using var player = new BattlePlayer(BattlePlayer.Samples.Show("time"));
        player.Until(() => player.Battle.replayButton.Object.IsOn);
        // The button must have come before its going means anything: it is also off at the
        // beginning.
        player.Until(() => !player.Battle.replayButton.Object.IsOn);
        player.Battle.ReplayStart();
        // Had the late ReplayStart worked, the turn would have gone back and the battle would not
        // be over here.
        player.Until(() => player.Battle.Turn != 13);
        Assert.True(player.Battle.IsOver);
    }

    [Fact]
    public void ThePlayerMayLeaveAtAnyMoment()
    {
        string script = BattlePlayer.Samples.Show("fight");
        // Each number is three times the last plus one, which gives many moments near the start
        // and a few far into the fight.
        Assert.All((int[])[2, 7, 22, 67, 202, 607, 1822], steps =>
        {
            using var player = new BattlePlayer(script);
            for (int i = 0; i < steps; i++)
                player.World.Step();
            player.Battle.skipButton.Click();
            for (int i = 0; i < 60; i++)
                player.World.Step();
            player.World.AssertNoErrors();
            // The battle ran at the fastest speed, so leaving has to set the clock back.
            Assert.Equal(1, player.World.Clock.Scale);
        });
    }

    /// <summary>
    /// Works out the board without a world. The lines of Standing must have the same format and
    /// order as those that CheckBoard builds, since they are compared as text.
    /// </summary>
    static IEnumerable<string> StandingAfter(string script)
    {
        var replay = new ScriptReplay(JsonNode.Parse(script)!, seed: 1) { MayStrikeFallen = true };
        replay.Run(isWholeBattle: false);
        return replay.Standing;
    }
}
