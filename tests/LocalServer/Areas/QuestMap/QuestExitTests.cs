namespace Orvo.Server.Tests;

using System.Net;

public sealed class QuestExitTests : IDisposable
{
    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public async Task ABattleIsFoughtAndPaidOnce()
    {
        var walker = await TestWalker.Enter(_server, "demo/map?map=bounty&at=7_3");
        await walker.Post("L");
        var before = walker.Player.Stored;

        Assert.Contains("scene=Battle", await walker.Leave("map_event"));
        await walker.Open(walker.PathOf("map_event"));

        var after = walker.Player.Stored;
        Assert.Equal((before.Credits + 210, 1, before.LeaguePoints), (after.Credits, after.Wins, after.LeaguePoints));
        Assert.Equal((new MapCell(6, 3), null, "2", "1"), (walker.Cell, walker["map_enemy6_3"], walker["bounty_point"], walker["target_destroy"]));
        Assert.Contains("Back to the map", await walker.Player.Text("battle/result"));
    }

    [Fact]
    public async Task ARunEndsOnTheBoardWhereItHasBegun()
    {
        var walker = await TestWalker.Enter(_server);
        Edit(run => (run.Board, run.Cell) = ([.. run.Board, "........"], new(8, 8))); // stands in for a map that a newer version has made smaller
        await walker.Open("map/enter?map=karrow");
        Assert.Equal("8", walker["map_scale_y"]);
        await walker.Post("U");
        Assert.Contains("Exit reached", await walker.Leave("map_goal"));

        await walker.Open("map/enter?map=karrow");
        Edit(run => (run.Board, run.Cell) = ([], new(4, 1))); // a run of an earlier version, on what is a wall now
        await walker.Open("map/enter?map=karrow");
        Assert.Equal(("7", new(1, 1)), (walker["map_scale_y"], walker.Cell));

        void Edit(Action<QuestRun> change) => walker.Player.Edit(account => change(account.QuestMap.Runs["karrow"]));
    }

    [Fact]
    public async Task TheFormationEditorLeadsBackToItsMap()
    {
        var walker = await TestWalker.Enter(_server);
        var editor = await walker.Player.Variables(walker.PathOf("ui_right"));
        string[] back = [.. ((string[])["callback", "callback_cancel"]).Select(key => $"{editor[key]}")];
        Assert.All(back, static address => Assert.Contains("/map/show?map=karrow&", address));

        editor = await walker.Player.Variables(FormationPage.PathFrom("unknown"));
        Assert.Contains("/quest/top?", $"{editor["callback"]}");
    }

    [Fact]
    public async Task TheGoalAddsUpWhatTheWayHasPaid()
    {
        var walker = await TestWalker.Enter(_server, "demo/map?map=karrow&at=2_3&exp=-5");
        long before = walker.Player.Stored.Credits;
        await walker.Post("R");
        await walker.Leave("map_event_skip");
        long earned = walker.Player.Stored.Credits - before;
        walker.Player.Edit(static account => account.QuestMap.Runs["demo"].Cell = new MapCell(8, 7));

        string page = await walker.Player.Text("map/goal?map=demo");
        Assert.Contains($"On the way</span><b class=\"gold\">+{earned}</b>", page);
        Assert.Contains("Level 2 <span class=\"tag\">+1</span></span><b>+31 EXP</b>", page);
        Assert.Contains("enemies are level 20", page);
    }

    [Fact]
    public async Task AnEnemysNameIsReadInTheLanguageOfTheDay()
    {
        var walker = await TestWalker.Enter(_server, "demo/map?map=bounty&at=7_3");
        await walker.Post("L");
        await walker.Leave("map_event");

        walker.Player.Edit(account => account.Language = "de");
        Assert.Contains("Gießereiaxt", WebUtility.HtmlDecode(await walker.Player.Text("battle/result")));
        Assert.Contains("Sieg gegen Gießereiaxt", $"{(await walker.Player.Home())["whats_new_list"]!["news0"]!["detail"]}");
    }

    [Fact]
    public async Task BattlesAndLevelsOfAMapCountForGoals()
    {
        var walker = await TestWalker.Enter(_server, "demo/map?map=karrow&at=2_3&exp=-5");
        await walker.Post("R");
        await walker.Leave("map_event_skip");

        var done = walker.Player.Stored.Goals.ToDictionary(goal => goal.Key, goal => goal.Done);
        Assert.Equal((1, 1, 1), (done["daily_battle"], done["first_win"], done["level_five"]));
    }

    [Theory]
    [InlineData("map=karrow&boss=Mervolk&at=8_4", "D", "map_event_skip", "boss_position_x", null)]
    [InlineData("map=market&bp=0&at=2_5", "R", "map_event", "map_enemy3_5", "0")]
    [InlineData("map=market&bp=1&at=2_5", "R", "map_event_max_skip", "map_enemy3_5", "1")]
    public async Task WithoutAWinTheOpponentStaysAndThePlayerStepsBack(string query, string step, string exit, string opponent, string? battlePoints)
    {
        var walker = await TestWalker.Enter(_server, "demo/map?" + query);
        var start = walker.Cell;
        await walker.Post(step);
        await walker.Leave(exit);
        await walker.Open("map/show?map=demo");

        Assert.Equal((start, battlePoints), (walker.Cell, walker["BP_now"]));
        Assert.NotNull(walker[opponent]);
    }

    [Theory]
    [InlineData("atk_dialog_normal_skip", "9", 470)]
    [InlineData("map_event_max_skip", "8", 940)]
    [InlineData("atk_dialog_avoid", "10", -100)]
    public async Task TheMarketTakesItsPrice(string exit, string battlePoints, int credits)
    {
        var walker = await TestWalker.Enter(_server, "demo/map?map=market&at=2_5");
        Assert.Equal("1", (await walker.Post("R"))["is_disp_dialog_atk_avoid"]);
        long before = walker.Player.Stored.Credits;
        await walker.Leave(exit);
        await walker.Open(walker.PathOf(exit));

        Assert.Equal((battlePoints, null, before + credits), (walker["BP_now"], walker["map_enemy3_5"], walker.Player.Stored.Credits));
    }

    [Theory]
    [InlineData("ep_end", "Not enough EP")]
    [InlineData("bp_end", "Not enough BP")]
    public async Task WhosePointsHaveComeBackMeanwhileWalksOn(string exit, string title)
    {
        var walker = await TestWalker.Enter(_server);
        walker.Player.Edit(account => account.Energy = account.Battle = new Gauge(0, _server.Clock.GetUtcNow()));
        Assert.Contains(title, await walker.Leave(exit));
        _server.Clock.Pass(TimeSpan.FromMinutes(15));
        Assert.Contains("unity.open", await walker.Leave(exit));
    }

    [Fact]
    public async Task ALetterIsReadOnce()
    {
        var walker = await TestWalker.Enter(_server, "demo/map?map=karrow&at=4_6");
        await walker.Post("D");
        long before = walker.Player.Stored.Credits;
        await walker.Leave("popup_positive");
        await walker.Leave("popup_positive");
        Assert.Equal(before + 200, walker.Player.Stored.Credits);
    }

    [Fact]
    public async Task ALetterWaitsUntilItIsReadOrThePlayerWalksOn()
    {
        var walker = await TestWalker.Enter(_server, "demo/map?map=karrow&at=4_6");
        await walker.Post("D");
        await walker.Open("map/show?map=demo"); // the game had ended while the window was open
        Assert.Equal("Lost mail", walker["popup_dialog_title1"]);
        await walker.Leave("popup_positive");
        await walker.Open("map/show?map=demo");
        Assert.Equal((null, new MapCell(4, 7)), (walker["map_popup4_7"], walker.Cell));

        walker = await TestWalker.Enter(_server, "demo/map?map=karrow&at=4_6");
        await walker.Post("DU");
        await walker.Open("map/show?map=demo");
        Assert.Null(walker["map_popup4_7"]);
    }

    [Theory]
    [InlineData("map/time_up?map=bounty")]
    [InlineData("map/goal?map=bounty")]
    [InlineData("map/show?map=bounty")]
    [InlineData("map/enter?map=bounty")]
    public async Task AGoalThatWasReachedInTimePaysHoweverLateThePlayerLeaves(string exit)
    {
        var walker = await TestWalker.Enter(_server, "map/enter?map=bounty");
        walker.Player.Edit(account => account.QuestMap.Runs["bounty"].Cell = new MapCell(1, 7));
        _server.Clock.Pass(TimeSpan.FromMinutes(11));
        long before = walker.Player.Stored.Credits;

        Assert.Contains("Exit reached", await walker.Player.Text(exit));
        Assert.Equal((before + 500, 1), (walker.Player.Stored.Credits, walker.Player.Stored.QuestMap.Clears["bounty"]));

        await walker.Open("map/enter?map=bounty");
        _server.Clock.Pass(TimeSpan.FromMinutes(11));
        Assert.Contains("Time is up", await walker.Player.Text(exit));
        await walker.Open("map/enter?map=bounty"); // told once, the player begins anew
    }

    [Fact]
    public async Task TheGoalPaysOnceAndTheNextBoardIsFullAndStronger()
    {
        var walker = await TestWalker.Enter(_server);
        Assert.Contains("unity.open", await walker.Player.Text("map/goal?map=karrow"));
        walker.Player.Edit(account =>
        {
            var run = account.QuestMap.Runs["karrow"];
            run.Cell = new MapCell(8, 7);
            foreach (var (place, container) in run.Things.Where(thing => thing.Kind == QuestKind.Container).Index())
            {
                container.Number = place + 2;
                container.IsGone = true;
            }
        });
        await walker.Open("map/enter?map=karrow");
        var before = walker.Player.Stored;

        Assert.Contains("Silver container", await walker.Leave("map_goal"));
        await walker.Leave("map_goal");

        var after = walker.Player.Stored;
        Assert.Equal((before.Credits + 800, before.Crystals + 12), (after.Credits, after.Crystals));
        Assert.Contains("Clears: 1", await walker.Player.Text("quest/top"));
        await walker.Open("map/enter?map=karrow");
        Assert.Equal((new MapCell(1, 1), "20", "0"), (walker.Cell, walker["ene_lvl1"], walker["stock_num_b"]));
    }

    [Fact]
    public void EachMetalHasItsPrice()
    {
        var run = new QuestRun();
        run.Things.AddRange(((int[])[1, 2, 2, 3, 3, 3]).Select(static metal => new QuestThing { Kind = QuestKind.Container, Number = metal, IsGone = true }));
        Assert.Equal(
            ["Bronze container ×1: 100 0", "Silver container ×2: 600 0", "Gold container ×3: 0 6"],
            QuestPay.AtGoal(run, isFirstClear: false).Take(3).Select(static pay => $"{pay.Name} ×{pay.Count}: {pay.Total.Credits} {pay.Total.Crystals}"));
    }

    [Fact]
    public async Task ANewPlayerAlwaysBeatsTheEnemiesAndUsuallyTheBosses()
    {
        const int battles = 100;
        var account = (await TestPlayer.SignUp(_server)).Stored;
        var world = _server.Server.World;
        foreach (var site in QuestSite.Real[..2])
            Assert.All(Enumerable.Range(0, 3), place => Assert.Equal(battles, Wins(QuestRival.Enemy(world, site, place, round: 0))));
        Assert.All(QuestSite.Real[..2], site => Assert.InRange(Wins(QuestRival.Boss(world, site.Bosses[0])), battles * 0.8, battles * 0.97));
        Assert.InRange(Wins(QuestRival.Boss(world, new QuestBoss("Mervolk", 60))), 0, 20);

        int Wins(QuestRival rival) => Enumerable.Range(0, battles)
            .Count(seed => new BattleSimulator(new Teams(world).Exploring(account), rival.Team(world), new Random(seed)).Run().Winner == 0);
    }
}
