namespace Orvo.Server.Tests;

using System.Net;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

/// <summary>Follows every menu entry, banner, line of news, link and button that a player can reach.</summary>
public sealed partial class PageTests : IDisposable
{
    static readonly string[] OpenedByCode = ["help/company", "help/error", "item/shop/result_crystal.php", "item/use/confirm"];

    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Theory]
    [InlineData("en_US")]
    [InlineData("ja_JP")]
    public async Task EveryLinkAndButtonLeadsToAPageOrAScreen(string language)
    {
        var player = await TestPlayer.SignUp(_server);
        await player.SignIn(language);
        var scenes = await Crawl(player, [.. OpenedByCode, .. InTemplates(), .. await AtHome(player)]);

        // The first round has fought, made news and begun a war.
        player.Edit(account => new WarCrews(account.War, account.IsOfficer).BeginTurn(_server.Clock.GetUtcNow()));
        scenes.UnionWith(await Crawl(player, ["battle/result", WarPages.Folder + "abordage_add/confirm", .. await AtHome(player)]));

        Assert.Superset(new HashSet<string> { "Home", "Battle", "DeckEdit", "Formation", "Map", "Quest", "WarshipCombat", "Racing", "Shop" }, scenes);
        Assert.All(scenes, scene => Assert.True(File.Exists(Path.Combine(TestServer.Assets, "Scene", scene + ".xml")), scene));
    }

    [Fact]
    public async Task TheBannerOfAHuntShowsItsBossAboveTheMaps()
    {
        var player = await TestPlayer.SignUp(_server);
        Assert.Matches("(?s)Bralmoth.*Karrow Mines", await player.Text((await AtHome(player)).First(path => path.Contains("Bralmoth"))));
    }

    /// <summary>A page that only opens a screen must leave the music to it.</summary>
    [Theory]
    [InlineData("quest/top", true)]
    [InlineData("guild/event/warship_combat/top", true)]
    [InlineData("race/top", false)]
    public async Task PagesBetweenTheModesPlayTheMusicOfHome(string page, bool isPlayed)
    {
        var player = await TestPlayer.SignUp(_server);
        Assert.Equal(isPlayed, (await player.Text(page)).Contains(Music.Play(Music.Home)));
    }

    /// <summary>Whoever plays for long meets large numbers where newcomers have small ones.</summary>
    [Theory]
    [InlineData("quest/line/result", "600 / 2.000")]
    [InlineData("battle/top", "Liga 8 · 1.212")]
    [InlineData("battle/result", "1.500 / 2.040")]
    [InlineData("card/top", "In Reserve 1.2")]
    [InlineData("card/detail?serial=1", "×1.200")]
    [InlineData("operations/outcome", "1.150 Credits")]
    public async Task LargeNumbersAreWrittenAsTheLanguageDoes(string path, string expected)
    {
        var player = await TestPlayer.SignUp(_server);
        await player.SignIn("de_DE");
        player.Edit(account =>
        {
            PageRecordTests.PlayAnEvening(account, _server);
            account.Level = Growth.HighestLevel;
            account.Experience = 1500;
            account.QuestMap.UnspentPoints = 0; // else its button stands in the place of the experience
            account.LeaguePoints = 1212;
            long stack = _server.Server.World.Cards.All.First(card => card.Kind == CardKind.Stack).Id;
            account.Cards.Add(new OwnedCard { Serial = 1, Card = stack, Units = 1200 });
            account.Cards.AddRange(Enumerable.Range(80_000, 1200).Select(serial => new OwnedCard { Serial = serial, Card = account.Leader.Card }));
            var game = account.LaneGame.Outcomes[0];
            account.LaneGame.Outcomes[0] = game with { Report = game.Report! with { Life = 600 }, Course = new LaneCourse(1725, new int[4], new int[4]) };
            account.GalacticOps.Run!.Sector = 20;
            account.GalacticOps.Run.Enemies[0].Life = 0;
        });
        Assert.Contains(expected, TextOf(await player.Text(path)));
    }

    /// <summary>The title's words come with the client, the page's from the server.</summary>
    [Theory]
    [InlineData("en")]
    [InlineData("ja")]
    [InlineData("de")]
    [InlineData("fr")]
    public async Task TheContactPageIsCalledLikeItsLinkOnTheTitle(string language)
    {
        string texts = await File.ReadAllTextAsync(Path.Combine(TestServer.Assets, "Json/Localization", language, "Client.json"), TestContext.Current.CancellationToken);
        string page = await new TestPlayer(_server).Text($"contact/form?ln={language}");
        Assert.Equal(JsonNode.Parse(texts)!["APP_TITLE_CONTACT"]!.GetValue<string>(), HeadingOf(page));
    }

    /// <returns>The scenes that pages have opened.</returns>
    static async Task<HashSet<string>> Crawl(TestPlayer player, string[] entrances)
    {
        var open = new Queue<Way>(entrances.Distinct().Select(path => new Way("/" + path.TrimStart('/'))));
        var seen = open.ToHashSet();
        HashSet<string> scenes = [], pressed = [];
        List<string> broken = [];
        var headings = new Dictionary<string, string>();
        var links = new List<(string Name, string Path)>();
        while (open.TryDequeue(out var way))
        {
            player.Edit(account =>
            {
                account.Energy = account.Battle = new Gauge(Growth.BattleMax - 1, account.Since);
                account.Credits = account.Crystals = account.AllyPoints = 10_000;
            });
            if (way.Form != null && pressed.Add(way.Path) && await CountsTwice(player, way))
                broken.Add($"{way} counts twice");
            var (status, page) = await Follow(player, way);
            if (status != HttpStatusCode.OK)
                broken.Add($"{way}: {status}");
            scenes.UnionWith(Scene().Matches(page).Select(scene => scene.Groups[1].Value));
            if (way.Form == null)
                headings[way.Path] = HeadingOf(page);
            links.AddRange(NamedLink().Matches(page).Select(link => (TextOf(link.Groups["name"].Value), WebUtility.HtmlDecode(link.Groups["path"].Value))));
            foreach (var next in WaysOf(page).Where(next => seen.Add(next with { Form = next.Form == null ? null : Number().Replace(next.Form, "") })))
                open.Enqueue(next);
            Assert.True(seen.Count < 1000, $"The pages never end: {way}");
        }
        Assert.Empty(broken);
        Assert.All(links.Where(link => headings.ContainsValue(link.Name)).Distinct(), link => Assert.Equal(link.Name, headings[link.Path]));
        return scenes;
    }

    /// <summary>The name of the screen, for pages that only open one.</summary>
    static string HeadingOf(string page) =>
        Heading().Match(page) is { Success: true } heading ? TextOf(heading.Groups[1].Value) : Scene().Match(page).Groups[1].Value;

    /// <summary>The words in a piece of a page, without pictures and smaller words.</summary>
    static string TextOf(string html) => WebUtility.HtmlDecode(Extras().Replace(html, "")).Trim();

    /// <summary>Presses a button twice. The second time must neither cost nor pay anything, and lead to the same.</summary>
    static async Task<bool> CountsTwice(TestPlayer player, Way button)
    {
        string first = await Press();
        return await Press() != first;

        async Task<string> Press()
        {
            using var reply = await Send(player, button);
            return $"{reply.Headers.Location} {await reply.Content.ReadAsStringAsync()} {await File.ReadAllTextAsync(player.AccountFile)}";
        }
    }

    static Task<HttpResponseMessage> Send(TestPlayer player, Way way) => way.Form == null
        ? player.Fetch(way.Path)
        : player.Submit(way.Path, [.. Field().Matches(way.Form).Select(field => (field.Groups[1].Value, field.Groups[2].Value))]);

    static async Task<(HttpStatusCode Status, string Page)> Follow(TestPlayer player, Way way)
    {
        using var reply = await Send(player, way);
        return reply.Headers.Location is { } next
            ? await Follow(player, new Way(next.OriginalString))
            : (reply.StatusCode, await reply.Content.ReadAsStringAsync(TestContext.Current.CancellationToken));
    }

    static IEnumerable<Way> WaysOf(string page) =>
    [
        .. Link().Matches(page).Select(link => new Way(WebUtility.HtmlDecode(link.Groups[1].Value))),
        .. Form().Matches(page).Where(form => !form.Value.Contains("disabled"))
            .Select(form => new Way(WebUtility.HtmlDecode(form.Groups[1].Value), string.Concat(Field().Matches(form.Value)))),
    ];

    static IEnumerable<string> InTemplates() =>
        from file in Directory.EnumerateFiles(TestServer.Assets, "*.xml", SearchOption.AllDirectories)
        from link in TemplateLink().Matches(File.ReadAllText(file))
        select link.Groups[1].Value;

    static async Task<string[]> AtHome(TestPlayer player) =>
        [.. HomeLink().Matches((await player.Home()).ToJsonString()).Select(link => Regex.Unescape(link.Groups[1].Value))];

    /// <summary>The demo is left out: its links make the server misbehave.</summary>
    [GeneratedRegex("(?:href|data-back)=\"(/(?!demo)[^\"#]*)")]
    private static partial Regex Link();

    [GeneratedRegex("<a [^>]*href=\"(?<path>/(?!demo)[^\"#]*)\"[^>]*>(?<name>.*?)</a>", RegexOptions.Singleline)]
    private static partial Regex NamedLink();

    [GeneratedRegex("<h1[^>]*>(.*?)</h1>")]
    private static partial Regex Heading();

    [GeneratedRegex("<svg.*?</svg>|<small>.*?</small>|<[^>]*>", RegexOptions.Singleline)]
    private static partial Regex Extras();

    [GeneratedRegex("<form[^>]* action=\"(/(?!demo)[^\"]*).*?</form>", RegexOptions.Singleline)]
    private static partial Regex Form();

    [GeneratedRegex("type=\"hidden\" name=\"([^\"]*)\" value=\"([^\"]*)\"")]
    private static partial Regex Field();

    /// <summary>The field by which the server knows a form that comes again. It is another one on each page.</summary>
    [GeneratedRegex("type=\"hidden\" name=\"after\" value=\"\\d+\"")]
    private static partial Regex Number();

    [GeneratedRegex(@"unity\.open/\?scene=(\w+)")]
    private static partial Regex Scene();

    [GeneratedRegex(" Url=\"([^\":]+)\"")]
    private static partial Regex TemplateLink();

    [GeneratedRegex("\"(?:uri|link|goals_link)\":\"(?:http://[^/]+)?([^\"?]+(?:\\?(?!PHPSESSID)[^\"]*)?)")]
    private static partial Regex HomeLink();

    /// <param name="Form">The hidden fields of a button; null for a link.</param>
    sealed record Way(string Path, string? Form = null);
}
