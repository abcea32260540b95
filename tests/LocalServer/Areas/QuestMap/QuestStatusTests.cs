/*
 * Plays quest maps against the local server as a game client would, then checks the replies, the
 * reopened pages and the stored account. Most tests enter a map through TestWalker.Enter, which
 * signs up a fresh player, and then post steps or fields. The walker's indexer reads the variables
 * of the last opened page, not those of a reply, so the effect of a post shows there only after
 * another Open. A post with isHeard set to false leaves the walker's cell and post counter
 * unchanged, so the next post reaches the server as a repeat.
 */
namespace Orvo.Server.Tests;

public sealed class QuestStatusTests : IDisposable
{
    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public async Task PointsThatWereNotSharedOutAtOnceWaitOnTheQuestPage()
    {
        var player = await TestPlayer.SignUp(_server);
        Assert.DoesNotContain("map/points", await player.Text("quest/top"));
        player.Edit(account => account.QuestMap.UnspentPoints = 5);
        Assert.Contains("map/points", await player.Text("quest/top"));

        // Of the 5 points, the first two posts take 2 and 1. The third asks for 3 when 2 are left
        // and the fourth has a negative share, so both must change nothing. The last takes the
        // remaining 2, which gives 2 for hp and 1 + 2 = 3 for dp.
        string[] posts = ["hp=2&dp=0", "hp=0&dp=1", "hp=3&dp=0", "hp=-1&dp=1", "hp=0&dp=2"];
        foreach (string post in posts)
            await player.Submit("map/points", [.. post.Split('&').Select(field => (field[..2], field[3..]))]);
        Assert.Equal((2, 3, 0), (player.Stored.EnergyBonus, player.Stored.CostBonus, player.Stored.QuestMap.UnspentPoints));
        Assert.DoesNotContain("map/points", await player.Text("quest/top"));
    }

    [Fact]
    public async Task StepsArePaidOnceAndRememberedOverARestart()
    {
        var walker = await TestWalker.Enter(_server);
        var before = walker.Player.Stored;
        // An empty string marks a cell that is still covered; once a cell is open its variable is
        // gone and the indexer gives null.
        Assert.Equal("", walker["is_map_open4_4"]);

        // One money entry per step: 79 is taken as sent, while 9999 and abc each count as 30. The
        // money_now field must have no effect on the balance.
        const string fields = "d_money_history=79, 9999, abc&ui_highspeed_flag=true&battle_skip_flag=1&money_now=1000000";
        // The reply is dropped, so the walker stays on its old cell and sends the same path and
        // counter again. The server has to recognise the repeat and answer with the result of the
        // first try.
        await walker.Post("RDD", fields, isHeard: false);
        var reply = await walker.Post("RDD", fields + "&retry_cnt=1");
        await walker.Post("LDD");

        // Three steps bring 15 experience, 5 for each; paying the repeat as well would give 30 and
        // add the money twice.
        Assert.Equal(("49", "15", $"{before.Credits + 79 + 30 + 30}"), (reply["EP_now"], reply["EXP_now"], reply["money_now"]));
        await walker.Open("map/enter?map=karrow");
        Assert.Equal(new MapCell(1, 5), walker.Cell);
        Assert.Null(walker["map_item1_5"]);
        // The item on the last cell was one piece of metal a, b or c. Which one is left open, so
        // only the sum of the three stocks is fixed.
        Assert.Equal(1, "abc".Sum(metal => (int)walker.Variables[$"stock_num_{metal}"]!));
        // From (1, 5) the cell two steps down is uncovered, while (2, 7), three steps away, is
        // still covered.
        Assert.Equal((null, ""), (walker["is_map_open1_7"], walker["is_map_open2_7"]));
        Assert.Equal(("1", "1"), (walker["ui_highspeed_flag"], walker["battle_skip_flag"]));

        _server.Restart();
        await walker.Player.SignIn();
        // Signing in again is needed after the restart; the cell must then come from the saved
        // account.
        await walker.Open("map/enter?map=karrow");
        Assert.Equal(new MapCell(1, 5), walker.Cell);
    }

    [Fact]
    public async Task TheGoalsLightIsRememberedUntilTheRunEnds()
    {
        var walker = await TestWalker.Enter(_server);
        await walker.Post("R", isHeard: false);
        Assert.Equal("0", walker["goal_seen"]);
        // The steps of this repeat are already paid, but its new flag must still be kept, or a
        // light seen between two tries would be lost.
        await walker.Post("R", "goal_seen=true"); // seen while the first try was lost

        _server.Restart();
        await walker.Player.SignIn();
        await walker.Open("map/enter?map=karrow");
        // This post does not mention the flag, which must not clear it.
        await walker.Post("R");
        await walker.Open("map/enter?map=karrow");
        Assert.Equal("1", walker["goal_seen"]);

        // The flag belongs to the run, so removing the runs makes the next page start from 0.
        walker.Player.Edit(account => account.QuestMap.Runs.Clear());
        await walker.Open("map/enter?map=karrow");
        Assert.Equal("0", walker["goal_seen"]);
    }

    /// <summary>
    /// The piece starts on 1_1. Fields given here replace those the walker fills in, so moved1=3_1
    /// turns a plain step to 2_1 into a jump of two cells. The path RDDRL steps onto the enemy at
    /// 3_3 and then tries to walk on, and RLRLRL needs six EP where the page grants 5.
    /// </summary>
    [Theory]
    [InlineData("RD", "moved0=2_1")] // not the stored cell
    [InlineData("D", "")] // a wall
    [InlineData("RU", "")] // off the board
    [InlineData("R", "moved1=3_1")] // a jump
    [InlineData("R", "moved1=undefined")]
    [InlineData("RDDRL", "")] // past an enemy
    [InlineData("RLRLRL", "")] // more than the EP pay
    [InlineData("R", "avoid_point=3_3")]
    [InlineData("R", "together_ally_position=2_1")]
    [InlineData("R", "tell_ally_boss_position=5_4")] // an ally who has not been reached
    [InlineData("R", "d_move_clear_count=x")]
    public async Task ForgedPostsChangeNothing(string steps, string fields)
    {
        var walker = await TestWalker.Enter(_server, "demo/map?map=karrow&ep=5");
        string before = await File.ReadAllTextAsync(walker.Player.AccountFile, TestContext.Current.CancellationToken);

        // The valid switch rides along to prove that a refused post is dropped as a whole, not
        // just its bad field.
        var reply = await walker.Post(steps, fields + "&battle_skip_flag=1");

        Assert.Equal(("1", "The way was lost"), (reply["is_event_end"], reply["event_end_header"]));
        // Comparing the raw account file also catches changes in members that no assertion names.
        Assert.Equal(before, await File.ReadAllTextAsync(walker.Player.AccountFile, TestContext.Current.CancellationToken));
    }

    [Fact]
    public async Task OnlyTheLastPageMayPostAndStrangersGoToTheTitle()
    {
        var walker = await TestWalker.Enter(_server);
        // Taking an exit closes the page for posting, although the walker still holds its callback
        // addresses.
        await walker.Leave("event_end");
        Assert.Contains("is_event_end", await walker.Post("R"));

        walker.Player.Session = "";
        Assert.Equal("0", (await walker.Post())["reload_flag"]);
    }

    [Fact]
    public async Task ALevelFillsTheEnergyAndItsPointsAreSpentOnce()
    {
        var walker = await TestWalker.Enter(_server, "demo/map?map=karrow&ep=1&exp=-5");
        // The first step spends the only EP and its 5 experience reach the next level, which
        // refills the energy. The second step then costs one, so 53 means a full energy of 54.
        var reply = await walker.Post("RL");
        Assert.Equal(("2", "53", "5"), (reply["lvl"], reply["EP_now"], reply["add_status_params"]));

        // 4 + 2 exceeds the 5 points; the next pair adds up to 5 but has a negative share. Neither
        // refusal may use up points or block the valid post that follows.
        Assert.Contains("is_event_end", await walker.Post("", "hp=4&dp=2", "uppoint"));
        Assert.Contains("is_event_end", await walker.Post("", "hp=-1&dp=6", "uppoint"));
        await walker.Post("", "hp=3&dp=2", "uppoint", isHeard: false);
        // The same distribution again: EP_max is 54 + 3 = 57, where a second booking would give
        // 60.
        reply = await walker.Post("", "hp=3&dp=2", "uppoint");
        Assert.Equal(("57", "57", "122", "0"), (reply["EP_max"], reply["ep_base"], reply["cost_base"], reply["add_status_params"]));
    }

    [Fact]
    public async Task TheHighestLevelGainsNoExperience()
    {
        var walker = await TestWalker.Enter(_server);
        walker.Player.Edit(account => (account.Level, account.Experience) = (Growth.HighestLevel, 7));
        var reply = await walker.Post("R");
        // The reply shows 0 while the stored 7 stays untouched.
        Assert.Equal(("0", "0", 7), (reply["EXP_now"], reply["EXP_play_num"], walker.Player.Stored.Experience));
    }

    [Fact]
    public async Task AnAllyHelpsOnceThoughEveryPostNamesHer()
    {
        var walker = await TestWalker.Enter(_server, "demo/map?map=karrow&at=4_4&ep=10");
        await walker.Post("R", "together_ally_position=5_4");
        var reply = await walker.Post("L", "together_ally_position=5_4");
        // Two steps take 10 EP down to 8 and the ally adds 5. Counting her again on the second
        // post would give 18.
        Assert.Equal(("13", "1"), (reply["EP_now"], reply["ally_help"]));

        await walker.Open("map/show?map=demo");
        // An ally who has been used is gone from the board, and the page shows that she helped
        // rather than gave hints.
        Assert.Equal(("1", null, "0"), (walker["ally_help"], walker["map_ally5_4"], walker["is_target_search"]));
    }

    [Fact]
    public async Task AnAllyWhoIsAskedGivesHintsOnThisMap()
    {
        var walker = await TestWalker.Enter(_server, "demo/map?map=karrow&at=4_4");
        await walker.Post("R", "tell_ally_boss_position=5_4");
        await walker.Open("map/show?map=demo");
        Assert.Equal(("1", null, "0"), (walker["is_target_search"], walker["map_ally5_4"], walker["ally_help"]));
    }

    [Theory]
    [InlineData("ui_highspeed_flag", "true")]
    [InlineData("battle_skip_flag", "1")]
    [InlineData("ui_minimap_flag", "true")]
    public async Task ASwitchStaysAsThePlayerHasLeftIt(string name, string on)
    {
        var walker = await TestWalker.Enter(_server);
        // Going back to on in the third round proves that switching off is not final. Each round
        // posts from the page opened in the round before, so the setting has to carry over from
        // the other map too.
        foreach (var (sent, shown) in new[] { (on, "1"), ("0", "0"), (on, "1") })
        {
            await walker.Post("", $"{name}={sent}");
            await walker.Open("map/enter?map=market"); // on every map
            Assert.Equal(shown, walker[name]);
        }
    }

    /// <summary>
    /// The step reports 50 credits, which is why the two refused cases end on 3050. Counting the
    /// same 50, 2950 means a single charge of 100, and a balance of 20 stops at 0 instead of going
    /// below.
    /// </summary>
    [Theory]
    [InlineData("at=2_3", "R", 3000, 2950)]
    [InlineData("at=2_3", "R", 20, 0)]
    [InlineData("at=8_4", "D", 3000, 3050)] // the boss
    [InlineData("at=6_7", "R", 3000, 3050)] // the guard of the goal
    public async Task AvoidingCostsOnceAndNotEverybodyAllowsIt(string start, string step, int credits, int left)
    {
        var walker = await TestWalker.Enter(_server, "demo/map?map=karrow&" + start);
        walker.Player.Edit(account => account.Credits = credits);
        await walker.Post(step);
        await walker.Post("", $"avoid_point={walker.Cell}");
        await walker.Post("", $"avoid_point={walker.Cell}");

        Assert.Equal(left, walker.Player.Stored.Credits);
        // The balance is higher than before only where avoiding was refused. There the enemy still
        // holds the piece, so even the step back is turned down.
        Assert.Equal(left > credits, (await walker.Post(step == "R" ? "L" : "U")).ContainsKey("is_event_end"));
    }

    [Fact]
    public async Task TimeIsCountedFromTheFirstPostAndThenRefusesSteps()
    {
        var walker = await TestWalker.Enter(_server, "map/enter?map=bounty");
        _server.Clock.Pass(TimeSpan.FromSeconds(100));
        await walker.Open("map/enter?map=bounty");
        await walker.Post();
        _server.Clock.Pass(TimeSpan.FromSeconds(100));
        // The left value is from the page opened after the first 100 seconds, the right one from a
        // post 100 seconds after the empty one. Both have lost 100 of 600, so the wait before the
        // first post is not charged to the later count.
        Assert.Equal(("500", "500"), (walker["time_left"], (await walker.Post("L"))["time_left"]));
        Assert.Contains("unity.open", await walker.Player.Text("map/time_up?map=bounty"));

        await walker.Open("map/enter?map=bounty");
        // 520 seconds are more than the 500 left in the last reply.
        _server.Clock.Pass(TimeSpan.FromSeconds(400 + 120));
        Assert.Contains("is_event_end", await walker.Post("R"));
        Assert.Contains("Time is up", await walker.Leave("time_up"));
        // Leaving has closed the run, so its end is told only once.
        Assert.DoesNotContain("Time is up", await walker.Leave("time_up"));
    }

    [Fact]
    public async Task AClockThatIsSetBackGivesNoMoreThanTheWholeTime()
    {
        var walker = await TestWalker.Enter(_server, "map/enter?map=bounty");
        await walker.Post();
        _server.Clock.Pass(TimeSpan.FromDays(-365));
        // A year backwards must not be added to the time left; it stays at the full 600.
        Assert.Equal("600", (await walker.Post("L"))["time_left"]);
        await walker.Open("map/enter?map=bounty");
        Assert.Equal("600", walker["time_left"]);
        // Exactly 600 seconds end the run, so the count goes on from the clock's new position and
        // does not wait for the lost year to pass.
        _server.Clock.Pass(TimeSpan.FromSeconds(600));
        Assert.Contains("Time is up", await walker.Leave("time_up"));
    }

    [Fact]
    public async Task AGoalReachedInTimeCountsThoughItsPostArrivesAfterTheEnd()
    {
        var walker = await TestWalker.Enter(_server, "map/enter?map=bounty");
        // The run exists only after Enter. Marking what stands on (2, 7) as gone lets the piece
        // walk on, and the page must be opened again so that the walker's cell matches the stored
        // one.
        walker.Player.Edit(account =>
        {
            var run = account.QuestMap.Runs["bounty"];
            run.Cell = new MapCell(2, 7);
            run.At(run.Cell)!.IsGone = true;
        });
        await walker.Open("map/enter?map=bounty");
        _server.Clock.Pass(TimeSpan.FromSeconds(660));

        // 660 seconds are past the limit, but this step lands on the goal and is accepted, unlike
        // the late step in the test above.
        Assert.DoesNotContain("is_event_end", await walker.Post("L"));
        Assert.Contains("Exit reached", await walker.Leave("time_up"));
    }
}
