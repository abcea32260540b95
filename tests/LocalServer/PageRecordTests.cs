namespace Orvo.Server.Tests;

using System.Net;
using System.Text;
using System.Text.RegularExpressions;

/// <summary>
/// What the server's pages say after an evening of play, what it costs, and where their buttons lead, as <c>PageRecord.txt</c> has
/// it. A translation stands below the first line that has it. After a wanted change "./test record Pages" writes all anew. The
/// gallery shows the pages of a new player.
/// </summary>
public sealed partial class PageRecordTests
{
    static readonly string RecordPath = Path.Combine(TestServer.Assets, "..", "tests", "LocalServer", "PageRecord.txt");

    static readonly string[] Translations = [.. Consts.Language.List.Except([Consts.Language.EN])];

    /// <summary>What the menus lead to, and how fights, draws, maps and wars end.</summary>
    static readonly string[] Entrances =
    [
        "/quest/top", "/battle/top", "/quest/line/top", "/goals/top", "/gacha/top", "/card/top", "/guild/top", "/guild/event/warship_combat/top", "/gift/list",
        "/item/shop/list", "/help/detail", "/battle/result", "/quest/line/result", "/map/points?from=quest/top", "/race/favourite?from=battle/top%23race", "/map/no_ep?map=karrow",
        "/gacha/top?drawn=70007", "/map/goal?map=karrow", "/operations/map", "/operations/outcome", "/" + WarPages.Result,
    ];

    /// <summary>The pages that tell how something has ended. They are read once more after <see cref="EndOtherwise"/>.</summary>
    static readonly string[] Results = ["/battle/result", "/quest/line/result", "/operations/map", "/operations/outcome", "/" + WarPages.Result];

    [Fact]
    public async Task PagesSayWhatTheirRecordSays()
    {
        var pages = await Task.WhenAll(new[] { Consts.Language.EN }.Concat(Translations).Select(ReadPages));
        string text = Write(pages[0], pages[1..]);
        await Compare(RecordPath, text);
    }

    /// <summary>Compares a text with its record, or writes that anew.</summary>
    internal static async Task Compare(string path, string text)
    {
        if (Environment.GetEnvironmentVariable("RENEWED_RECORD") is "all" or "Pages")
            await File.WriteAllTextAsync(path, text, TestContext.Current.CancellationToken);
        string record = await File.ReadAllTextAsync(path, TestContext.Current.CancellationToken);
        string[] before = LinesWithPage(record);
        string[] now = LinesWithPage(text);
        Assert.True(
            text == record, "The server says something else than its record, or in another order. If that is wanted: ./test record Pages\n"
                + string.Join('\n', before.Except(now).Select(static line => "- " + line).Concat(now.Except(before).Select(static line => "+ " + line))));
    }

    static string Write(List<(string Path, string[] Lines)> pages, List<(string Path, string[] Lines)>[] translations)
    {
        var text = new StringBuilder();
        var written = new HashSet<string>();
        foreach (var (page, (path, lines)) in pages.Index())
        {
            text.Append($"# {path}\n");
            foreach (var (line, english) in lines.Index())
            {
                text.Append($"{english}\n");
                foreach (var (language, translation) in Translations.Zip(translations))
                {
                    Assert.Equal((path, lines.Length), (translation[page].Path, translation[page].Lines.Length));
                    string words = WordsOf(translation[page].Lines[line]);
                    if (words != WordsOf(english) && written.Add(Numbers().Replace($"{language} {WordsOf(english)} {words}", "")))
                        text.Append($"    {language} {words}\n");
                }
            }

            text.Append('\n');
        }

        return text.ToString();
    }

    static string WordsOf(string line) => Blanks().Replace(Facts().Replace(line, " "), " ").Trim();

    static string[] LinesWithPage(string record) =>
        [.. record.Split("\n\n").SelectMany(static page => page.Split('\n')[1..].Select(line => $"{page.Split('\n')[0][2..]}: {line}"))];

    static async Task<List<(string Path, string[] Lines)>> ReadPages(string language)
    {
        using var server = new TestServer();
        var player = await TestPlayer.SignUp(server);
        await player.SignIn(language);
        player.Edit(account => PlayAnEvening(account, server));
        var pages = await Visit(player);
        await player.Submit("card/arrange?formation=1"); // else the page of a defeat advises only that
        player.Edit(EndOtherwise);
        foreach (string result in Results)
            pages.Add(($"{result}, the other way", LinesOf(await player.Text(result[1..]))));
        return pages;
    }

    internal static void PlayAnEvening(Account account, TestServer server)
    {
        var world = server.Server.World;
        var now = server.Clock.GetUtcNow();
        account.Name = "Ada Lamp";
        world.Deeds.Add(account, "win", 5);
        world.Deeds.Add(account, "map", 1);
        world.Deeds.Claim(account, "first_win");
        account.Beaten.Add("Little Anchor");
        account.QuestMap.UnspentPoints = 5;
        account.QuestMap.Clears["karrow"] = 2;
        account.QuestMap.Runs["karrow"] = new QuestRun { Site = "karrow", Cell = new MapCell(8, 7) };
        account.GalacticOps.Run = new OperationRun
        {
            Sector = 4,
            HasReturned = true,
            Enemies = [new Foe { Number = Foe.FirstNumber, Life = 3, LifeMax = 5 }],
            Attack = new NotedAttack(default, IsFull: false, IsWon: true),
        };
        account.War.Number = 1;
        account.War.Outcome = WarOutcome.Lost;
        account.LastFight = new Fight("Little Anchor", 0, 230, 28, 10, 1)
        {
            RivalLeader = account.Leader.Card,
            Site = 3,
            Report = new FightReport(IsFormation: false, new SideReport(3686, 7), new SideReport(1235, 0), Turns: 12, BossLife: null, account.Leader.Card, BestShare: 34),
            LeaguePoints = 12,
        };
        account.LaneGame.Outcomes.Add(new LaneOutcome("", "Little Anchor", IsPractice: false, new LaneReport(LaneResult.Loss, 1, 0, 0, 60, 5), 80, 0, 8, 0));
        account.Purchases.Done.Add(new Purchase("crystal_pack_a", 60, now.AddDays(-2), Name: "Pocketful"));
        account.Purchases.Done.Add(new Purchase("crystal_pack_b", 300, now.AddDays(-1), 20, Name: "Lunch Box"));
        account.Energy = new Gauge(0, now);
        account.Battle = new Gauge(0, now);
        account.LastFreeDraw = world.Deeds.Today;
        account.Crystals = 12;
    }

    static void EndOtherwise(Account account)
    {
        var fight = account.LastFight!;
        account.QuestMap.UnspentPoints = 0;
        account.LastFight = fight with
        {
            Winner = 1,
            LevelsGained = 0,
            LeaguePoints = -6,
            Report = fight.Report! with { IsFormation = true, Own = new SideReport(3690, 0), BossLife = 40 },
        };
        account.LaneGame.Outcomes[0] = account.LaneGame.Outcomes[0] with
        {
            Report = new LaneReport(LaneResult.Win, 1, 2, 3, 125, 9),
            Credits = 650,
            Crystals = 1,
            Experience = 20,
            LevelsGained = 1,
        };
        var operation = account.GalacticOps.Run!;
        operation.HasReturned = false;
        operation.Hp = 0;
        operation.FallenTo = Foe.CardOf(Foe.FirstNumber);
        operation.Containers = new() { [FindKind.Bronze] = 4, [FindKind.Silver] = 3, [FindKind.Gold] = 2 };
        operation.Attack = operation.Attack! with { IsWon = false };
        account.War.Outcome = WarOutcome.Won;
        account.War.Enemy.Hull = 0;
        account.War.CombatLog = [new(2, WarSide.Own, new WarNote(WarWords.ShotHit, 4000)), new(3, WarSide.Enemy, new WarNote(WarWords.Boarded, 800))];
    }

    /// <summary>Reads all pages to which buttons and links lead, but not the modes themselves. One page stands for all with the same path.</summary>
    static async Task<List<(string Path, string[] Lines)>> Visit(TestPlayer player)
    {
        var pages = new List<(string, string[])>();
        var open = new Queue<string>(Entrances);
        var seen = Entrances.ToHashSet();
        while (open.TryDequeue(out string? path))
        {
            string html = await player.Text(path[1..]);
            if (html == "" || html.Contains("<p hidden>"))
                continue; // leads elsewhere
            pages.Add((path, LinesOf(html)));
            foreach (Match link in Link().Matches(html))
            {
                if (seen.Add(link.Groups["path"].Value))
                    open.Enqueue(WebUtility.HtmlDecode(link.Groups["path"].Value + link.Groups["query"].Value));
            }
        }

        var banners = (await player.Home())["banner_info"]!.AsObject().SelectMany(static place => place.Value!.AsArray());
        pages.Add(("/home/home", LinesOf(string.Concat(banners.Select(static banner => $"<a href=\"/{banner!["uri"]}\">{banner["message"]}</a>")))));
        return pages;
    }

    /// <summary>Buttons and links begin with what they open. Looks, pictures and icons have their names in braces.</summary>
    static string[] LinesOf(string html)
    {
        html = Message().Replace(html, "<a href=\"${message}\">");
        html = Tag().Replace(Unseen().Replace(html, ""), static tag => Breaks().IsMatch(tag.Value) ? "\n" + FactsOf(tag.Value) : FactsOf(tag.Value));
        return [.. WebUtility.HtmlDecode(html).Split('\n').Select(static line => Blanks().Replace(line, " ").Trim()).Where(static line => line != "")];
    }

    static string FactsOf(string tag)
    {
        var target = Target().Match(tag);
        string opened = target.Success ? $"[{target.Groups["target"].Value}] " : " ";
        return opened + string.Concat(Fact().Matches(tag).Select(static fact => $"{{{fact.Groups["fact"].Value.Replace("\" value=\"", "=")}}} "));
    }

    [GeneratedRegex("href=\"(?<path>/(?!demo|map/|operations/|race/|home/)[^\"#?]*)(?<query>[^\"#]*)")]
    private static partial Regex Link();

    /// <summary>What a page tells the game as soon as it opens.</summary>
    [GeneratedRegex("<script>location.href = ['\"](?<message>[^'\"]*).*?</script>")]
    private static partial Regex Message();

    [GeneratedRegex("<head>.*?</head>|<script.*?</script>|<style.*?</style>|<path[^>]*>", RegexOptions.Singleline)]
    private static partial Regex Unseen();

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Tag();

    [GeneratedRegex("^<(div|p|h1|h2|header|label|a|form)\\b")]
    private static partial Regex Breaks();

    [GeneratedRegex(" (href|action)=\"(?<target>[^\"]*)\"")]
    private static partial Regex Target();

    /// <summary>What is seen of an element besides its words, and what a form sends.</summary>
    [GeneratedRegex("""
        (?<=\ class="[^"]*\b)(?<fact>primary|gold|good|bad|blue|bronze|silver|Light|Dark|rarity\d)\b
        |(?<=\ (?:data-icon|data-back|id|src|type)="(?:/img/)?|<option\ value=")(?<fact>(?!/img/|hidden)[^"]+)
        |(?<=\ style="width:\ )(?<fact>[^"]*)
        |\ name="(?<fact>[^"]*(?:"\ value="[^"]*)?)
        |\ (?<fact>disabled|checked|selected)>
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Fact();

    /// <summary>What is the same in every language.</summary>
    [GeneratedRegex(@"\[[^\]]*\]|\{[^}]*\}")]
    private static partial Regex Facts();

    [GeneratedRegex(@"[\d.,\u00A0]+")]
    private static partial Regex Numbers();

    [GeneratedRegex(@"\s+")]
    private static partial Regex Blanks();
}
