namespace Orvo.Server.Tests;

using System.Globalization;
using System.Net;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

public sealed class PlayTests : IDisposable
{
    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public async Task BattlesCostAPointPayAndShowOnTheHomeScreen()
    {
        var player = await TestPlayer.SignUp(_server);
        var before = (await Home(player))["player"]!;
        var won = 0;
        for (var i = 0; i < 10; i++)
        {
            var script = ScriptOf(await player.PostForPage("battle/start", ("kind", "rival"), ("number", $"{i}")));
            new ScriptReplay(script, i).Run();
            won += (int)script["variable"]!["data"]!["base"]!["win_lose"]! == 1 ? 1 : 0;
        }

        var after = (await Home(player))["player"]!;
        Assert.Equal((10, 0), ((int)before["amp"]!, (int)after["amp"]!));
        Assert.True(Shown(after["money"]) > Shown(before["money"]));
        Assert.InRange(won, 1, 9);
        Assert.Equal(HttpStatusCode.Redirect, (await player.Submit("battle/start", ("kind", "rival"), ("number", "0"))).StatusCode);

        _server.Clock.Pass(TimeSpan.FromMinutes(31));
        Assert.Equal(2, (int)(await Home(player))["player"]!["amp"]!);
    }

    [Fact]
    public async Task GiftsAndGoalsPayOnce()
    {
        var player = await TestPlayer.SignUp(_server);
        await player.Submit("gift/take", ("id", "1"));
        await player.Submit("gift/take", ("id", "1"));
        await player.Post("api/guild/chat/write_do", ("message", "Hello"), ("chat_type", "0"), ("state", "0"));
        await player.Submit("goals/take", ("key", "chatter"));
        await player.Submit("goals/take", ("key", "chatter"));
        await player.Submit("goals/take", ("key", "twenty_wins"));

        var home = await Home(player);
        Assert.Equal((80, 3300), ((int)home["crystal"]!["total_num"]!, Shown(home["player"]!["money"])));
    }

    [Fact]
    public async Task APurchasePaysOutOnceAndOnlyWhenItWasAllowed()
    {
        var player = await TestPlayer.SignUp(_server);
        Task<JsonNode> accept(string nonce) =>
            player.Post("shop/accept_signature", ("article_id", "1"), ("result_json", $"{{\"developerPayload\":\"{nonce}\"}}"));
        Assert.Equal(400, (int)(await accept(""))["code"]!);

        var nonce = (await player.Post("shop/check_iab_flow", ("product_id", "crystal_pack_c"), ("price", "15.99")))["nonce"]!.ToString();
        Assert.Equal(200, (int)(await accept(nonce))["code"]!);
        Assert.Equal(400, (int)(await accept(nonce))["code"]!);
        Assert.Equal(50 + 980 + 120 + 200, (int)(await Home(player))["crystal"]!["total_num"]!);

        await player.Post("api/shop/set_age", ("type", "20"));
        Assert.Equal(1, (int)(await player.Post("shop/check_iab_flow", ("product_id", "crystal_pack_a"), ("price", "0.99")))["result"]!);
    }

    [Fact]
    public async Task TheStrongestDeckIsStrongerAndKeepsTheRules()
    {
        using var world = new GameWorld(new ServerOptions { DataFolder = _server.DataFolder, AssetsFolder = TestServer.Assets });
        var player = await TestPlayer.SignUp(_server);
        var before = Shown((await Home(player))["deck_score"]);
        await player.Submit("card/arrange");

        Assert.True(Shown((await Home(player))["deck_score"]) > before);
        var account = world.Accounts.ById(player.Id)!;
        var cards = account.Decks[0].Places.Select(
            place => (place.Value, world.Cards[account.Card(place.Value.Serial).Card], Cell: Arrangement.Cell(place.Key))).ToArray();
        Assert.InRange(cards.Sum(c => c.Item2.Kind == CardKind.Stack ? (c.Value.Units + 9) / 10 : c.Item2.Cost), 100, 120);
        Assert.Distinct(cards.SelectMany(c => Arrangement.Cells(c.Item2, c.Cell.Row, c.Cell.Column)));
        Assert.All(cards.GroupBy(c => c.Value.Serial), group => Assert.True(group.Sum(c => c.Value.Units) <= account.Card(group.Key).Units));
    }

    [Fact]
    public async Task NewsCountUntilTheyAreLookedAtAndFollowTheLanguage()
    {
        var player = await TestPlayer.SignUp(_server);
        await player.Submit("battle/start", ("kind", "rival"), ("number", "0"));
        await player.Get("api/news/getPlayerUpdateJson");
        await player.Get("api/news/getNewsJson");
        await player.Submit("item/shop/buy", ("key", "battle"));
        await player.Submit("item/shop/buy", ("key", "battle")); // full already
        await player.SignIn("de_DE");

        var home = await Home(player);
        Assert.Equal("Gekauft: BP-Kapsel", (string?)home["whats_new_list"]![0]!["detail"]);
        Assert.Equal((1, 0), ((int)home["whats_new_list"]!["count"]!, (int)home["mds_list_num"]!));
    }

    [Theory]
    [InlineData(8, 21, "21:59", "21:59")]
    [InlineData(8, 21, "22:00", "1.08:00")]
    [InlineData(8, 21, "07:30", "08:00")]
    [InlineData(22, 6, "03:10", "03:10")]
    [InlineData(22, 6, "07:00", "22:00")]
    [InlineData(5, 4, "04:30", "04:30")]
    public void RemindersWaitForTheirHours(int start, int end, string due, string sent)
    {
        DateTimeOffset At(string time) => DateTimeOffset.UnixEpoch + TimeSpan.Parse(time, System.Globalization.CultureInfo.InvariantCulture);
        Assert.Equal(At(sent), new PushWindow { Start = start, End = end }.NotBefore(At(due)));
    }

    static Task<JsonNode> Home(TestPlayer player) => player.Get("api/unity?act1=/home/home&act2=/unity/home");

    /// <summary>A number as the home screen shows it: "3,000".</summary>
    static long Shown(JsonNode? number) => long.Parse((string)number!, NumberStyles.AllowThousands, CultureInfo.InvariantCulture);

    internal static JsonNode ScriptOf(string page)
    {
        var link = Regex.Match(page, "vazidav://unity.open/\\?scene=Battle&amp;params=([^\"]+)").Groups[1].Value;
        return JsonNode.Parse(Uri.UnescapeDataString(WebUtility.HtmlDecode(link)))!;
    }
}
