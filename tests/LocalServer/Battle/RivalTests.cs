/*
 * Plays battles through the web pages as a signed-up player and checks what they cost, pay and
 * show afterwards. The usual path is a post to battle/start, then a look at the script, the home
 * data, the stored account or the page battle/result. Edit prepares an account in a state that
 * would take long to reach by playing, and Stored reads what the server has kept. Each test has
 * its own server, so accounts and clock are not shared.
 */
namespace Orvo.Server.Tests;

using System.Net;

public sealed class RivalTests : IDisposable
{
    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public async Task BattlesCostAPointPayAndShowOnTheHomeScreen()
    {
        var player = await TestPlayer.SignUp(_server);
        var before = (await player.Home())["player"]!;
        int won = 0;
        for (int i = 0; i < 10; i++)
        {
            // Each of the ten fights has another rival and spends one of the ten points. The
            // replay also checks that the script can be played.
            var script = TestPlayer.ParametersOf(await player.PostForPage("battle/start", ("kind", "rival"), ("number", $"{i}")));
            new ScriptReplay(script, i).Run();
            won += (int)script["variable"]!["data"]!["base"]!["win_lose"]! == 1 ? 1 : 0;
        }

        var after = (await player.Home())["player"]!;
        Assert.Equal((10, 0), ((int)before["amp"]!, (int)after["amp"]!));
        Assert.True(TestPlayer.Amount(after["money"]) > TestPlayer.Amount(before["money"]));
        // The first ten rivals must be neither all beatable nor all too strong for a new player.
        Assert.InRange(won, 1, 9);
        // No points are left, so an eleventh battle is answered with a redirect instead of a
        // battle page.
        Assert.Equal(HttpStatusCode.Redirect, (await player.Submit("battle/start", ("kind", "rival"), ("number", "0"))).StatusCode);

        // The test moves the server's clock instead of waiting; 31 minutes bring back two points.
        _server.Clock.Pass(TimeSpan.FromMinutes(31));
        Assert.Equal(2, (int)(await player.Home())["player"]!["amp"]!);
    }

    /// <summary>
    /// Rival 0 is beaten and gives 12 points, while rival 11 wins and takes 6. From 5 points that
    /// would be -1, so the result stops at 0.
    /// </summary>
    [Theory]
    [InlineData("0", 100, 112)]
    [InlineData("11", 100, 94)]
    [InlineData("11", 5, 0)] // never below
    public async Task AWinRaisesAPlayersLeagueAndADefeatLowersIt(string rival, int before, int after)
    {
        var player = await TestPlayer.SignUp(_server);
        player.Edit(account => account.LeaguePoints = before);
        await player.Submit("battle/start", ("kind", "rival"), ("number", rival));
        Assert.Equal(after, player.Stored.LeaguePoints);
    }

    /// <summary>
    /// With three wins before, this is the fourth battle and has no speeches; with four it is the
    /// fifth and has them.
    /// </summary>
    [Theory]
    [InlineData(3, 0)]
    [InlineData(4, 1)]
    public async Task TheFirstFourBattlesOpenWithoutSpeeches(int battlesBefore, int speeches)
    {
        var player = await TestPlayer.SignUp(_server);
        player.Edit(account => account.Wins = battlesBefore);
        var script = TestPlayer.ParametersOf(await player.PostForPage("battle/start", ("kind", "boss"), ("number", "0")));
        Assert.Equal(speeches, (int)script["variable"]!["data"]!["base"]!["cutin_info"]!["cutin_id"]!);
    }

    [Fact]
    public async Task ABattlesOutcomeSurvivesARestart()
    {
        var player = await TestPlayer.SignUp(_server);
        await player.Submit("battle/start", ("kind", "boss"), ("number", "0"));
        string result = await player.Text("battle/result");

        // The page is fetched before and after the restart and must be the same to the letter, so
        // whatever it shows has to come from stored data.
        _server.Restart();

        Assert.Equal(result, await player.Text("battle/result"));
        Assert.Contains("href=\"/quest/top#opponent0\"", result);
        Assert.Equal((1, 3570), (player.Stored.Wins, player.Stored.Credits));
    }

    [Fact]
    public async Task ABeatenOpponentWhoIsEasyPaysHalf()
    {
        var player = await TestPlayer.SignUp(_server);
        // The order matters: the first fight pays in full, and only then is the rival one who was
        // beaten before. The half is rounded down, so 501 would become 250.
        int first = await Fight(), second = await Fight();
        Assert.Equal(first / 2, second);

        async Task<int> Fight()
        {
            await player.Submit("battle/start", ("kind", "rival"), ("number", "0"));
            return player.Stored.LastFight!.Credits;
        }
    }

    [Fact]
    public async Task ADefeatIsExplainedAndLeadsToWhoFought()
    {
        var player = await TestPlayer.SignUp(_server);
        // A formation of a single card makes the defeat by boss 7 certain enough to test, and
        // leaves room for the advice to arrange more cards.
        player.Edit(account => account.Formation = account.Formation.Take(1).ToDictionary());
        await player.Submit("battle/start", ("kind", "boss"), ("number", "7"));

        var fight = player.Stored.LastFight!;
        Assert.Equal((1, true, 0), (fight.Winner, fight.Report!.IsFormation, fight.Report.Own.Left));
        Assert.InRange(fight.Report.BossLife!.Value, 1, 100);
        string page = await player.Text("battle/result");
        // The page is HTML, where the & of an address is written as an entity, so it is turned
        // back before the search.
        Assert.Contains("href=\"/card/arrange?formation=1&from=battle/result\"", page.Replace("&amp;", "&"));
        Assert.Contains("href=\"/quest/top#opponent7\"", page);
        Assert.Contains("name=\"number\" value=\"7\"", page);
        Assert.Matches(@"/quest/top\?\w+=\w+#opponent7$", $"{(await player.Home())["whats_new_list"]!["news0"]!["link"]}");

        // Following the advice fills the formation. The result page is then fetched again, because
        // its advice now leads to editing the formation instead of arranging it.
        await player.Submit("card/arrange?formation=1&from=battle/result");
        Assert.InRange(player.Stored.Formation.Count, 2, 18);
        page = await player.Text("battle/result");
        Assert.Contains("href=\"/card/formation/edit?from=battle/result\"", page);
        Assert.Contains("/battle/result?", $"{(await player.Variables("card/formation/edit?from=battle/result"))["callback"]}");
        // The (?s) lets the dot match line breaks, since the two texts stand on different lines of
        // the page.
        Assert.Matches("(?s)Try again!.*class=\"primary large\" >Again", page);
    }

    /// <summary>
    /// The explanation needs both a draw, with null as winner, and lost points. A draw that cost
    /// nothing and a plain defeat go without it.
    /// </summary>
    [Theory]
    [InlineData(null, -6, true)]
    [InlineData(null, 0, false)]
    [InlineData(1, -6, false)]
    public async Task ADrawSaysWhyItCostsLeaguePoints(int? winner, int points, bool isSaid)
    {
        var player = await TestPlayer.SignUp(_server);
        player.Edit(account => account.LastFight = new Fight("Little Anchor", winner, 30, 8, 2, 0) { LeaguePoints = points });
        Assert.Equal(isSaid, (await player.Text("battle/result")).Contains("counts a draw as a defeat"));
    }

    [Fact]
    public async Task ABossIsCalledLikeItsCardInEveryLanguage()
    {
        var player = await TestPlayer.SignUp(_server);
        // The language is set before any page is read, so the list, the script and the result must
        // all use the German name, while the form still sends the number 7.
        player.Edit(account => account.Language = "de");
        Assert.Contains("Gezeitenschlange", await player.Text("quest/top"));

        var script = TestPlayer.ParametersOf(await player.PostForPage("battle/start", ("kind", "boss"), ("number", "7")));
        Assert.Equal("Gezeitenschlange", $"{script["variable"]!["data"]!["base"]!["enemy_user_name"]}");
        string result = await player.Text("battle/result");
        Assert.Contains("Gezeitenschlange", result);
        Assert.Contains("name=\"number\" value=\"7\"", result);
    }

    [Fact]
    public async Task WhatIsMendedAfterAFightLeadsBackToItsResult()
    {
        var player = await TestPlayer.SignUp(_server);
        // Two points are spent one at a time. After the first, one is left and the player stays on
        // the points page, which keeps the way back in its address; after the last, the redirect
        // leads to the result.
        player.Edit(account => account.QuestMap.UnspentPoints = 2);
        Assert.Equal("/map/points?from=battle/result", await Spend());
        Assert.Equal("/battle/result", await Spend());

        async Task<string> Spend() => $"{(await player.Submit("map/points?from=battle/result", ("hp", "1"), ("dp", "0"))).Headers.Location}";
    }

    [Fact]
    public async Task AResultOfAnEarlierVersionIsShown()
    {
        var player = await TestPlayer.SignUp(_server);
        // Only the six main values are given and Report is left out, so the page must manage
        // without it and offer the way to battle/top.
        player.Edit(account => account.LastFight = new Fight("Little Anchor", 1, 30, 8, 2, 0));
        Assert.Contains("href=\"/battle/top\"", await player.Text("battle/result"));
    }

    [Fact]
    public async Task AResultIsShownThoughTheLeadersCardIsGone()
    {
        var player = await TestPlayer.SignUp(_server);
        await player.Submit("battle/start", ("kind", "boss"), ("number", "0"));
        // The copy keeps everything else about the fight, so the link to opponent 0 must still
        // appear although the leader's number has changed.
        player.Edit(account => account.LastFight = account.LastFight! with { RivalLeader = 9_999_999 });
        Assert.Contains("href=\"/quest/top#opponent0\"", await player.Text("battle/result"));
    }
}
