/*
 * Follows new players through the prologue and checks where the server sends them, what they
 * receive at its end and how names are judged. The server is created with the prologue switched
 * on, so the first page leads to prologue.html with the page number reached so far. Ordinary calls
 * raise that number, and tutorial/finish_gacha_list closes the prologue, after which the home page
 * gives hints until quest and battle have been visited.
 */
namespace Orvo.Server.Tests;

using System.Net;

public sealed class PrologueTests : IDisposable
{
    const string FirstPage = "content_viewer/initialize";

    readonly TestServer _server = new(hasPrologue: true);

    public void Dispose() => _server.Dispose();

    [Fact]
    public async Task ThePageOnlyRisesAndIsRememberedUntilTheClosingPage()
    {
        var player = await TestPlayer.SignUp(_server);
        (string Call, int Page)[] road =
        [
            ("tutorial/guide/get_count?count=22", 0), ("gacha/tutorial/gacha", 8), ("tutorial/guide/gacha_result", 10), ("gacha/tutorial/gacha", 10),
            ("tutorial/guide/quest_clear", 13), ("tutorial/guide/get_count?count=22", 13), ("POST battle/battle_do", 16), ("tutorial/battle_win", 16),
            ("POST player/update_name?nickname=ng_lng", 16), ("POST player/update_name?nickname=Bo", 21), ("ally/invite/autoinvite", 23),
        ];

        foreach (var (call, page) in road)
        {
            // Entries of two words are posted, the others fetched.
            await (call.Split(' ') is [_, var path] ? player.Submit(path) : player.Fetch(call));
            // The address is escaped inside another one, and the following %26name ends the
            // number, so page 1 could not pass for 16.
            Assert.Contains($"local.open/?path=prologue.html%3Fp%3D{page}%26name%3D", await player.Text(FirstPage));
        }
        _server.Restart();
        Assert.Contains("p%3D23%26", await player.Text("home/home"));

        Assert.Contains("menu.show", await player.Text("tutorial/finish_gacha_list"));
        // A prologue call after the end must not start it again.
        await player.Fetch("gacha/tutorial/gacha");
        Assert.DoesNotContain("local.open", await player.Text(FirstPage));
    }

    [Fact]
    public async Task ThePrologueEndsWithAnOpenChestAndItsDrawsAndVictoriesCount()
    {
        var player = await TestPlayer.SignUp(_server);
        Assert.Matches("chest.*[+]1,000.*[+]30", await player.Text("tutorial/finish_gacha_list"));
        // The chest is given on the first visit only.
        Assert.DoesNotContain("chest", await player.Text("tutorial/finish_gacha_list"));

        var home = await player.Home();
        // 80 crystals are the 50 of a new account plus 30 from the chest. No gift is waiting, so
        // the chest pays straight into the account.
        Assert.Equal((4000, 80, 0), (TestPlayer.Amount(home["player"]!["money"]), (int)home["crystal"]!["total_num"]!, (int)home["gift_num"]!));
        string goals = await player.Text("goals/top");
        // Both goals can be taken although this player has neither drawn nor fought outside the
        // prologue.
        Assert.Contains("/goals/take?key=first_draw", goals);
        Assert.Contains("/goals/take?key=first_win", goals);
    }

    [Fact]
    public async Task HomePointsAtQuestAndThenAtBattleUntilEachHasBeenSeen()
    {
        var player = await TestPlayer.SignUp(_server);
        var hints = new List<string?>();

        foreach (string? page in new[] { "tutorial/finish_gacha_list", "card/top", "quest/top", "battle/top" })
        {
            await player.Fetch(page);
            var home = await player.Home();
            // Null stands for a home page without a tutorial. Opening the cards changes nothing;
            // only the quest page moves the hint on to battle, and the battle page ends it.
            hints.Add((bool)home["is_tutorial"]! ? (string?)home["tutorial_data"]!["type"] : null);
        }

        Assert.Equal(["quest", "quest", "battle", null], hints);
    }

    [Fact]
    public async Task AnAccountFromBeforeThePrologueCountsAsFinished()
    {
        var player = await TestPlayer.SignUp(_server);

        // The member is removed during the restart so that the server loads an account without it.
        // The name is compared without regard to case, and Single fails if the file has no such
        // member.
        _server.Restart(() =>
        {
            var file = System.Text.Json.Nodes.JsonNode.Parse(File.ReadAllText(player.AccountFile))!.AsObject();
            file.Remove(file.Single(member => member.Key.Equals("tutorial", StringComparison.OrdinalIgnoreCase)).Key);
            File.WriteAllText(player.AccountFile, file.ToJsonString());
        });

        Assert.DoesNotContain("local.open", await player.Text(FirstPage));
        Assert.False((bool)(await player.Home())["is_tutorial"]!);
    }

    /// <summary>
    /// Fifteen characters are too many, but the row of 𠮷 passes although each takes two UTF-16
    /// units, so whole characters are counted. The word ng_lng is refused in any case and inside a
    /// longer name.
    /// </summary>
    [Theory]
    [InlineData("", false)]
    [InlineData("  ", false)]
    [InlineData("fifteen letters", false)]
    [InlineData("a\nb", false)]
    [InlineData("Mr NG_LNG", false)]
    [InlineData("Red <Fox>", true)]
    [InlineData("𠮷𠮷𠮷𠮷𠮷𠮷𠮷𠮷𠮷𠮷𠮷𠮷𠮷𠮷", true)]
    public async Task ANameIsStoredOnlyWhenItIsAllowed(string name, bool isAllowed)
    {
        var player = await TestPlayer.SignUp(_server);

        var reply = await player.Post("player/update_name", ("nickname", name));

        // The reply and the account must agree: a refused name reports a nonzero ng_lng and is not
        // stored.
        Assert.Equal((isAllowed, isAllowed), ((int)reply["ng_lng"]! == 0, player.Stored.Name == name));
    }

    [Fact]
    public async Task WithoutASessionNothingPassesForSuccess()
    {
        var stranger = new TestPlayer(_server);

        var reply = await stranger.Fetch("tutorial/battle_win");

        // A page request is redirected to an error page that opens without a session, while a post
        // gets an error field in its JSON.
        Assert.Equal(HttpStatusCode.TemporaryRedirect, reply.StatusCode);
        Assert.Contains("session_error", reply.Headers.Location!.AbsoluteUri);
        Assert.Equal(HttpStatusCode.OK, (await stranger.Fetch(reply.Headers.Location.AbsoluteUri)).StatusCode);
        Assert.Equal(1, (int)(await stranger.Post("player/update_name", ("nickname", "Bo")))["error"]!);
    }
}
