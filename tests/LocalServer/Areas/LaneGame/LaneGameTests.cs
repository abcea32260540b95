namespace Orvo.Server.Tests;

public sealed class LaneGameTests : IDisposable
{
    const string LoadDeck = "api/quest/line/load_deck";

    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public async Task AGameCostsOnceAndItsSetUpStaysTheSame()
    {
        var player = await TestPlayer.SignUp(_server);
        Assert.Contains("/quest/line/top", await player.Text("battle/top"));
        player.Edit(account => account.AttackDeck.Places.Remove(9));
        int energy = Energy(player);
        await player.PostForPage("quest/line/start", ("number", "2"));
        var setup = await Start(player, number: 2);
        Assert.Equal(energy - 5, Energy(player));
        Assert.Contains("scene=Quest", await player.Text("quest/line/top"));

        player.Edit(account => account.Cards.ForEach(card => card.Level++));
        Assert.Equal(setup.ToJsonString(), (await player.Get(LoadDeck)).ToJsonString());
        Assert.Equal(14, setup["Player"]!["CardsArray"]!.AsArray().Count);

        Assert.NotEqual(HashOf(setup), HashOf(await Start(player, number: 2)));
        Assert.Contains("Unknown game", await Report(player, setup));
        Assert.Equal(energy - 10, Energy(player));
    }

    [Theory]
    [InlineData("0", 4)]
    [InlineData("3", 50)]
    public async Task NoGameBeginsWithoutEnergyOrOpponent(string number, int energy)
    {
        var player = await TestPlayer.SignUp(_server);
        player.Edit(account => account.Energy = new Gauge(energy, _server.Server.World.Clock.GetUtcNow()));
        await player.PostForPage("quest/line/start", ("number", number));
        Assert.Equal((null, energy), (player.Stored.LaneGame.Open, Energy(player)));
    }

    [Fact]
    public async Task EverySetUpKeepsTheClientsRules()
    {
        var player = await TestPlayer.SignUp(_server);
        await Assert.AllAsync([.. LaneVariants.All.Select(variant => $"show={variant.Name}"), "number=0", "number=1", "number=2"], async query =>
        {
            await player.Text($"demo/lane?{query}");
            var setup = (await player.Get(LoadDeck)).AsObject();
            JsonNode[] cards = [.. setup["Player"]!["CardsArray"]!.AsArray()!, .. setup["Enemy"]!["CardsArray"]!.AsArray()!];
            Assert.False(setup.ContainsKey("code") || setup.ContainsKey("message"));
            Assert.True(setup.IndexOf("Stage") < setup.IndexOf("Player") && setup.IndexOf("PlayLog") < setup.IndexOf("Player"));
            Assert.Equal((16, 16), (HashOf(setup).Length, setup["ResumePlay"]!["Nuuska"]!.ToString().Length));
            Assert.Distinct(cards.Select(card => (int)card["Uid"]!));
            Assert.Distinct(cards.Select(card => (string)card["CardSerial"]!));
            Assert.DoesNotContain(cards, card => (int)card["AtkAreaType"]! < 0);
        });
    }

    [Theory]
    [InlineData(1019, 2)]
    [InlineData(1028, 14)]
    [InlineData(1063, 43)]
    [InlineData(2001, 1000)]
    [InlineData(2019, 2000)]
    public void WeaponsBecomeThoseThatTheLaneGameKnows(long card, int weapon) => Assert.Equal(weapon, LaneDeck.WeaponOf(_server.Server.World.Cards[card]));

    [Theory]
    [InlineData("bs=1 cg=1 cs=3 cb=5", 1000, 1, 20)]
    [InlineData("bs=1 vr=181.00", 300, 0, 20)]
    [InlineData("bs=2", 30, 0, 8)]
    [InlineData("bs=3 cb=1 vr=0.50", 80, 0, 8)]
    public async Task AReportPaysOnce(string fields, int credits, int crystals, int experience)
    {
        var player = await TestPlayer.SignUp(_server);
        var setup = await Start(player);
        var before = player.Stored;
        string page = await Report(player, setup, fields);
        Assert.Equal(page, await Report(player, setup, fields));
        Assert.Equal(page, await Report(player, setup, "bs=1 cb=2"));

        var after = player.Stored;
        Assert.Equal((credits, crystals, experience), (after.Credits - before.Credits, after.Crystals - before.Crystals, after.Experience));
        Assert.Equal(1, after.Goals.Single(goal => goal.Key == "daily_battle").Done);
        Assert.Equal(experience == 20, after.Goals.Exists(goal => goal.Key == "first_win"));
        Assert.Equal(experience == 20, (await player.Text("quest/line/top")).Contains("Beaten</span>"));
        Assert.Null(after.LaneGame.Open);
    }

    [Theory]
    [InlineData("bs=0")]
    [InlineData("bs=4")]
    [InlineData("bs=win")]
    [InlineData("cg=2")]
    [InlineData("cs=4")]
    [InlineData("cb=-1")]
    [InlineData("bs=3 vr=-0.01")]
    [InlineData("vr=181.01")]
    [InlineData("vr=NaN")]
    [InlineData("vr=11.90")]
    [InlineData("fp=2000.01")]
    [InlineData("pm=3000.00")]
    [InlineData("pm=1000.00")]
    [InlineData("cid3=1")]
    [InlineData("cid12=70002")]
    public async Task AnImpossibleReportClosesTheGameUnpaid(string fields)
    {
        var player = await TestPlayer.SignUp(_server);
        var setup = await Start(player);
        long credits = player.Stored.Credits;
        Assert.Contains("Result refused", await Report(player, setup, fields));
        Assert.Contains("Result refused", await Report(player, setup));
        Assert.Equal((null, credits), (player.Stored.LaneGame.Open, player.Stored.Credits));
    }

    [Fact]
    public async Task WithoutAnOpenGameThereIsAFreeOneThatPaysNothing()
    {
        var player = await TestPlayer.SignUp(_server);
        int energy = Energy(player);
        long credits = player.Stored.Credits;
        Assert.Contains("Victory", await Report(player, await player.Get(LoadDeck), "cb=5"));
        Assert.Equal((energy, credits), (Energy(player), player.Stored.Credits));
        Assert.Empty(player.Stored.Goals);
    }

    [Fact]
    public async Task TheLogKeepsTheLatestRecordsOfTheOpenGame()
    {
        var player = await TestPlayer.SignUp(_server);
        string header = $$"""{"o":"1","h":"{{HashOf(await Start(player))}}"}""";
        foreach (string text in (string[])[header + """{"i":"gs"}""", """{"h":"other"}{"i":"rt"}""", "}", "", header + """{"i":"ge"}"""])
            await player.Post("api/quest/line/log", ("l", text));
        Assert.Equal("""{"i":"gs"}{"i":"ge"}""", player.Stored.LaneGame.Log);

        await player.Post("api/quest/line/log", ("l", header + string.Concat(Enumerable.Repeat("""{"i":"lm"}""", 7000))));
        Assert.Equal(string.Concat(Enumerable.Repeat("""{"i":"lm"}""", 65536 / 10)), player.Stored.LaneGame.Log);

        await Start(player);
        Assert.Equal("", player.Stored.LaneGame.Log);
    }

    [Theory]
    [InlineData("bs=1", "You broke through in lane 3.")]
    [InlineData("bs=3 fp=0.00", "Your lane 1 broke. Keep a card ready for it.")]
    [InlineData("bs=3 fp=0.00", "Each of theirs did 2,000 damage, each of yours 433.")]
    [InlineData("bs=3 fp=500.00", "You retreated.")]
    [InlineData("bs=3 fp=500.00 vr=180.02", "Neither side broke in time. That counts as a defeat.")]
    public async Task TheResultTellsWhichLaneBroke(string fields, string why)
    {
        var player = await TestPlayer.SignUp(_server);
        var setup = await Start(player);
        string own = (string)setup["Player"]!["CardsArray"]![0]!["CardSerial"]!;
        string enemy = (string)setup["Enemy"]!["CardsArray"]![0]!["CardSerial"]!;
        string records = string.Concat(new[] { (own, 2), (own, 2), (own, 3), (enemy, 0) }.Select(crossing => $$"""{"i":"cx","s":"{{crossing.Item1}}","r":"{{crossing.Item2}}"}"""));
        await player.Post("api/quest/line/log", ("l", $$"""{"h":"{{HashOf(setup)}}"}{"i":"le","l":"1400.0"}{"i":"le","l":"700.0"}{{records}}"""));

        string page = await Report(player, setup, fields);

        Assert.Contains(why, page);
        Assert.Contains("<b>700</b>", page);
    }

    static string HashOf(JsonNode setup) => (string)setup["Security"]!["Hash"]!;

    internal static async Task<JsonNode> Start(TestPlayer player, int number = 0)
    {
        Assert.Contains("scene=Quest", await player.PostForPage("quest/line/start", ("number", $"{number}")));
        return await player.Get(LoadDeck);
    }

    /// <param name="changes">What differs from a plain win, such as <c>bs=3 cg=1</c>.</param>
    internal static Task<string> Report(TestPlayer player, JsonNode setup, string changes = "")
    {
        var fields = new Dictionary<string, string>();
        foreach (var (i, card) in setup["Player"]!["CardsArray"]!.AsArray().Index())
            fields[$"cid{i}"] = (string)card!["CardSerial"]!;
        foreach (string[]? field in $"bs=1 cg=0 cs=0 cb=0 vr=60.00 fp=500.00 pm=2000.00 {changes}".Trim().Split(' ').Select(field => field.Split('=')))
            fields[field[0]] = field[0].Length == 2 ? TestPlayer.Encipher(field[1], HashOf(setup)) : field[1];
        return player.PostForPage("quest/line/result", [("h", HashOf(setup)), ("dc", "0"), .. fields.Select(field => (field.Key, field.Value))]);
    }

    int Energy(TestPlayer player) => Growth.Energy(player.Stored, _server.Server.World.Clock.GetUtcNow());
}
