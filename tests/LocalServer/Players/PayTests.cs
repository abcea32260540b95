namespace Orvo.Server.Tests;

using System.Globalization;
using System.Net;
using System.Text.RegularExpressions;

/// <summary>What a page says that the player got is what home shows more, and what something costs is gone.</summary>
public sealed partial class PayTests : IDisposable
{
    /// <summary>The words that pages have for what is paid, in the order of <see cref="AtHome"/>.</summary>
    static readonly string[] Kinds = ["credits", "crystals", "EXP", "Ally points"];

    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public async Task EveryPageThatPaysTellsTheTruth()
    {
        (string Name, Func<TestPlayer, Task<string>> PageOf)[] ways =
        [
            ("rival", static player => Fight(player, "rival", 0)),
            ("stronger rival", static player => Fight(player, "rival", 9)),
            ("boss", static player => Fight(player, "boss", 0)),
            ("enemy on a map", static async player =>
            {
                await Walk(player, "karrow&at=2_3", "R", "map_event_skip");
                return await player.Text("battle/result");
            }),
            ("letter on a map", static player => Walk(player, "karrow&at=4_6", "D", "popup_positive")),
            ("avoided enemy", static player => Walk(player, "market&at=2_5", "R", "atk_dialog_avoid")),
            ("goal of a map", ReachGoal),
            ("operations", ComeHome),
            ("lane game", static player => PlayLanes(player, "bs=1 cg=1 cs=3 cb=5")),
            ("lost lane game", static player => PlayLanes(player, "bs=2")),
            ("war", WinWar),
            ("power cells", GainCells),
            ("gift", static player => Take(player, "gift/list", "/gift/take?id=1")),
            ("goal", player =>
            {
                player.Edit(account => _server.Server.World.Deeds.Add(account, "chat"));
                return Take(player, "goals/top", "/goals/take?key=chatter");
            }),
            ("crystals", static async player =>
            {
                string receipt = PurchaseTests.ReceiptOf("crystal_pack_b", await PurchaseTests.Begin(player, "crystal_pack_b"));
                Assert.Equal(200, await PurchaseTests.Accept(player, "2", "4.99", receipt));
                return Before(await player.Text("item/shop/result_crystal.php?article_id=2"), "<br>"); // then comes what there is now
            }),
        ];
        await Assert.AllAsync(ways, async way =>
        {
            var player = await TestPlayer.SignUp(_server);
            player.Edit(static account => account.Level = 30); // no new level meanwhile, which would begin to count anew
            int[] before = await AtHome(player);
            string page = await way.PageOf(player);
            int[] after = await AtHome(player);
            Assert.Equal(after.Zip(before, static (one, other) => one - other), ToldBy(page));
        });
    }

    /// <param name="points">Of the home screen; empty for what is paid with credits, crystals or ally points.</param>
    [Theory]
    [InlineData("battle/top", "amp")]
    [InlineData("quest/top", "hp")]
    [InlineData("quest/line/top", "hp")]
    [InlineData("battle/result", "amp")]
    [InlineData("quest/line/result", "hp")]
    [InlineData("gacha/top", "")]
    [InlineData("item/shop/list", "")]
    [InlineData("item/use/confirm", "")]
    public async Task EachButtonTakesThePriceThatItNames(string path, string points)
    {
        var player = await TestPlayer.SignUp(_server);
        await player.Submit("gacha/draw"); // the free one
        await Fight(player, "rival", 0);
        await PlayLanes(player, "bs=2");
        player.Edit(static account => account.Level = 30);
        var buttons = await Buttons();
        Assert.NotEmpty(buttons);
        await Assert.AllAsync(buttons, async named =>
        {
            OwnOnly(Number(named));
            string button = (await Buttons()).Single(button => button.Groups["action"].Value == named.Groups["action"].Value).Value;
            Assert.DoesNotContain("disabled", button);
            int before = await Left();
            var fields = Field().Matches(button).Select(static field => (field.Groups["name"].Value, field.Groups["value"].Value));
            await player.Submit(named.Groups["action"].Value[1..], [.. fields]);
            Assert.Equal(Number(named), before - await Left());
        });

        void OwnOnly(int amount) => player.Edit(account =>
        {
            account.Credits = account.Crystals = account.AllyPoints = amount;
            account.Energy = account.Battle = new Gauge(points == "" ? 0 : amount, _server.Clock.GetUtcNow()); // nobody buys a capsule for full ones
        });

        async Task<List<Match>> Buttons()
        {
            string page = WebUtility.HtmlDecode(WithoutPictures().Replace(await player.Text(path), ""));
            return [.. Button().Matches(page).DistinctBy(static button => button.Groups["action"].Value)];
        }

        async Task<int> Left() => await player.Home() is var home && points != ""
            ? (int)home["player"]![points]!
            : (int)home["crystal"]!["total_num"]! + (int)TestPlayer.Amount(home["player"]!["money"]) + (int)TestPlayer.Amount(home["player"]!["friend_point"]);
    }

    [Fact]
    public async Task WhatSomethingCostsIsGone()
    {
        // Each way gets ready to pay, and hands back what then costs something.
        (string Price, Func<TestPlayer, Task<Func<Task>>> Prepare)[] ways =
        [
            ("1 EP", static async player =>
            {
                var walker = new TestWalker(player);
                await walker.Open("map/enter?map=karrow");
                return () => walker.Post("R");
            }),
            ("1 BP", static player => Meet(player, "atk_dialog_normal_skip")),
            ("2 BP", static player => Meet(player, "map_event_max_skip")),
            ("100 credits", static player => Meet(player, "atk_dialog_avoid")),
            ("5 EP", static player => Operate(player, "status", ("recover_button_flag", "true"))),
            ("2 BP", static player => Operate(player, "status", ("battle_map_enemy", "2_1"), ("battle_boost_flag", "true"), ("battle_skip_flag", "1"))),
            ("1 signal container", static player => Operate(player, "event")),
            ("2 level points", static player => Task.FromResult<Func<Task>>(() => player.Submit("map/points", ("hp", "1"), ("dp", "1")))),
            ("", static player => Task.FromResult<Func<Task>>(() => player.Submit("item/shop/buy?key=energy"))), // the EP are full
            ("6 EP", player => Command(player, "Third turn", "power_resource_get?cnt=3")),
            ("4 capsules", player => Command(player, "Five capsules", "power_resource_get?cnt=2")),
            ("20 cells", player => Command(player, "Third turn", "charge?action_type=2&charge_power_resource=20")),
            ("160 charge, 20 fuel", player => Command(player, "Shot ordered", "turn_end")),
        ];
        await Assert.AllAsync(ways, async way =>
        {
            var player = await TestPlayer.SignUp(_server);
            player.Edit(static account => account.QuestMap.UnspentPoints = 5);
            var pay = await way.Prepare(player);
            var before = Owned(player);
            await pay();
            var spent = Owned(player).Zip(before, static (now, then) => (now.Name, Amount: then.Amount - now.Amount)).Where(static item => item.Amount > 0);
            Assert.Equal(way.Price, string.Join(", ", spent.Select(static item => $"{item.Amount} {item.Name}")));
        });
    }

    /// <summary>Everything with which a player pays.</summary>
    (string Name, long Amount)[] Owned(TestPlayer player)
    {
        var account = player.Stored;
        var now = _server.Clock.GetUtcNow();
        return
        [
            ("credits", account.Credits), ("crystals", account.Crystals), ("ally points", account.AllyPoints), ("level points", account.QuestMap.UnspentPoints),
            ("EP", new Points(account, now, isEnergy: true).Value), ("BP", new Points(account, now, isEnergy: false).Value),
            ("signal container", account.GalacticOps.Run?.Count(FindKind.Signal) ?? 0),
            ("cells", account.War.Cells), ("capsules", account.War.Capsules),
            ("charge", account.War.Own[ShipSystem.MainCannon]), ("fuel", account.War.Own[ShipSystem.Fighters]),
        ];
    }

    /// <summary>Opens the bridge for a command. A turn can be ended only after its minute.</summary>
    async Task<Func<Task>> Command(TestPlayer player, string setUp, string command)
    {
        var turn = await OpenBridge(player, setUp);
        if (command == "turn_end")
            _server.Clock.Pass(TimeSpan.FromMinutes(1));
        return () => player.Post(WarCalls.Api + command, turn);
    }

    /// <summary>Meets an enemy of the Night Market.</summary>
    /// <returns>What deals with it.</returns>
    static async Task<Func<Task>> Meet(TestPlayer player, string exit)
    {
        var walker = new TestWalker(player);
        await walker.Open("demo/map?map=market&at=2_5");
        await walker.Post("R");
        return () => walker.Leave(exit);
    }

    /// <summary>Enters the Cold Archive, and stands beside an enemy, or on the trader for his page.</summary>
    static async Task<Func<Task>> Operate(TestPlayer player, string exit, params (string, string)[] fields)
    {
        await player.Submit("operations/enter");
        player.Edit(account =>
        {
            var run = account.GalacticOps.Run!;
            run.Hp = 50;
            run.Enemies[0].Cell = new(2, 1);
            run.Containers[FindKind.Signal] = 1;
            if (exit == "event")
                run.Cell = run.Trader!.Value;
        });
        string path = await ExitOf(player, exit);
        return () => fields.Length > 0 ? player.PostForPage(path, fields) : player.Text(path);
    }

    /// <summary>Opens the board of an operation.</summary>
    /// <returns>The path of one of its exits.</returns>
    static async Task<string> ExitOf(TestPlayer player, string exit)
    {
        var board = TestPlayer.ParametersOf(await player.Text("operations/map"))["variable"]!;
        return new Uri($"{board["callback_" + exit]}").PathAndQuery[1..].Split("&PHPSESSID")[0];
    }

    static async Task<string> Fight(TestPlayer player, string kind, int number)
    {
        await player.Submit("battle/start", ("kind", kind), ("number", $"{number}"));
        return await player.Text("battle/result");
    }

    /// <summary>The step itself pays, too, and is taken back.</summary>
    static async Task<string> Walk(TestPlayer player, string map, string step, string exit)
    {
        var walker = new TestWalker(player);
        await walker.Open("demo/map?map=" + map);
        var before = player.Stored;
        await walker.Post(step);
        player.Edit(account => (account.Credits, account.Experience) = (before.Credits, before.Experience));
        return await walker.Leave(exit);
    }

    static async Task<string> ReachGoal(TestPlayer player)
    {
        var walker = new TestWalker(player);
        await walker.Open("map/enter?map=karrow");
        player.Edit(static account =>
        {
            var run = account.QuestMap.Runs["karrow"];
            run.Cell = new MapCell(8, 7);
            run.AddBounty(3);
            foreach (var (place, container) in run.Things.Where(static thing => thing.Kind == QuestKind.Container).Index())
            {
                container.Number = place + 2;
                container.IsGone = true;
            }
        });
        await walker.Open("map/enter?map=karrow");
        return await walker.Leave("map_goal");
    }

    /// <summary>Plays an operation, and comes home from the second sector, the first that has a check point.</summary>
    static async Task<string> ComeHome(TestPlayer player)
    {
        await player.Submit("operations/enter");
        player.Edit(static account => account.GalacticOps.Run!.Cell = new(9, 9));
        await player.Text(await ExitOf(player, "next"));
        player.Edit(static account =>
        {
            account.GalacticOps.Run!.Cell = new(1, 9);
            account.GalacticOps.Run.Containers = new() { [FindKind.Bronze] = 2, [FindKind.Silver] = 1, [FindKind.Gold] = 3 };
        });
        await player.Text(await ExitOf(player, "escape"));
        return await player.Text("operations/map");
    }

    static async Task<string> PlayLanes(TestPlayer player, string result) => await LaneGameTests.Report(player, await LaneGameTests.Start(player), result);

    async Task<string> WinWar(TestPlayer player)
    {
        var bridge = await OpenBridge(player, "Last turn");
        player.Edit(static account => account.War.Own.Score = 1_000_000);
        _server.Clock.Pass(TimeSpan.FromMinutes(1));
        await player.Post(WarCalls.Api + "turn_end", bridge);
        return await player.Text(WarPages.Result);
    }

    static async Task<string> GainCells(TestPlayer player)
    {
        var gain = (await player.Post(WarCalls.Api + "power_resource_get?cnt=3", await OpenBridge(player, "Third turn")))["resource_info"]!;
        return $"credits >+{gain["add_money"]}\nEXP >+{gain["add_exp"]}";
    }

    /// <returns>What every command names.</returns>
    static async Task<(string, string)[]> OpenBridge(TestPlayer player, string show)
    {
        await player.Text("demo/warship?show=" + PageMessage.Escape(show));
        var turn = (await player.Post(WarCalls.Api + "init"))["base_info"]!;
        return [.. ((string[])["version", "division", "section", "turn"]).Select(key => (key, $"{turn[key]}"))];
    }

    /// <returns>The row that offers it. The list that follows says the same.</returns>
    static async Task<string> Take(TestPlayer player, string list, string action)
    {
        string row = Before(await player.Text(list), action).Split("<div class=\"row\">")[^1];
        string next = (await player.Submit(action[1..])).Headers.Location!.OriginalString;
        string received = (await player.Text(next[1..])).Split('\n').Single(static line => line.Contains("Received:"));
        Assert.Equal(ToldBy(row), ToldBy(received));
        return row;
    }

    static string Before(string page, string text) => page[..page.IndexOf(text, StringComparison.Ordinal)];

    /// <returns>Credits, crystals, experience and ally points.</returns>
    static async Task<int[]> AtHome(TestPlayer player)
    {
        var home = await player.Home();
        var status = home["player"]!;
        return
        [
            (int)TestPlayer.Amount(status["money"]), (int)home["crystal"]!["total_num"]!, (int)home["header_player"]!["now_exp"]!,
            (int)TestPlayer.Amount(status["friend_point"]),
        ];
    }

    /// <summary>Amounts stand on a line with their icons or names, either with a sign or each behind its icon.</summary>
    static int[] ToldBy(string page)
    {
        int[] told = new int[Kinds.Length];
        foreach (string line in WithoutPictures().Replace(page, "").Split('\n'))
        {
            var gain = Gain().Match(line);
            if (gain.Success && Array.FindIndex(Kinds, line.Contains) is >= 0 and var only)
                told[only] += Number(gain);
            else
                foreach (Match amount in Amount().Matches(line))
                    told[Array.IndexOf(Kinds, amount.Groups["kind"].Value)] += Number(amount);
        }

        return told;
    }

    static int Number(Match match) =>
        int.Parse(match.Groups["number"].Value, NumberStyles.AllowThousands | NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture);

    [GeneratedRegex("<header>.*?</header>|<style>.*?</style>|<svg.*?</svg>", RegexOptions.Singleline)]
    private static partial Regex WithoutPictures();

    /// <summary>One that names a price, with its form.</summary>
    [GeneratedRegex("""<form[^>]* action="(?<action>[^"]*)"((?!</form>).)*<button[^>]*>[^\d]*(?<number>\d[\d,]*)[^\d]*</button>""", RegexOptions.Singleline)]
    private static partial Regex Button();

    [GeneratedRegex("""name="(?<name>\w+)" value="(?<value>\w*)""")]
    private static partial Regex Field();

    [GeneratedRegex(@">(?<number>[+-][\d,]+)")]
    private static partial Regex Gain();

    [GeneratedRegex("""class="(?<kind>credits|crystals)"></span>(?<number>[\d,]+)|(?<number>[\d,]+) (?<kind>EXP|crystals)""")]
    private static partial Regex Amount();
}
