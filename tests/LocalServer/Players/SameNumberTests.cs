/*
 * Sets one account to known numbers and compares every showing of them as text. The home reply is
 * the reference: the map page's parameters, the war's init reply, the deck editors and the words
 * of the HTML pages must agree with it. `Words` turns a page into plain words with single spaces
 * between them, so that a phrase can be looked up whatever markup lies within it. Each test runs
 * against a server of its own, which `Dispose` ends.
 */
namespace Orvo.Server.Tests;

using System.Globalization;
using System.Net;
using System.Text.RegularExpressions;

/// <summary>What a player has is the same number wherever it is shown.</summary>
public sealed partial class SameNumberTests : IDisposable
{
    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public async Task EveryPlaceShowsTheSame()
    {
        var player = await TestPlayer.SignUp(_server);
        player.Edit(account =>
        {
            account.Level = 12;
            account.Experience = 33;
            account.Credits = 4321;
            account.Crystals = 77;
            account.Energy = new Gauge(17, _server.Clock.GetUtcNow());
            account.Battle = new Gauge(4, _server.Clock.GetUtcNow());
            account.Card(account.LeaderSerial).Level = 9;
        });
        var home = await player.Home();
        long leader = player.Stored.LeaderSerial;
        var status = home["player"]!;
        var card = home["leader_card"]!;

        await player.Submit(WarPages.Folder + "begin");
        await player.Post(WarCalls.Api + "init"); // only announces the war
        (JsonNode Place, string Keys)[] screens =
        [
            (TestPlayer.ParametersOf(await player.Text("demo/map?map=market"))["variable"]!, "EP_now EP_max BP_now BP_max EXP_now money_now"),
            ((await player.Post(WarCalls.Api + "init"))["player"]!, "hp hp_max amp amp_max now_exp money"),
        ];
        // The six values stand in the same order as the keys of each screen above, because the two
        // sides are compared as joined text. A new value needs its place in all three.
        string expected = $"{status["hp"]} {status["hp_max"]} {status["amp"]} {status["amp_max"]} {home["header_player"]!["now_exp"]} {status["money"]}";
        // Commas are taken out of the expected text only, so a grouped 4,321 from the home reply
        // has to be a plain 4321 on the screens.
        Assert.All(screens, screen => Assert.Equal(expected.Replace(",", ""), string.Join(' ', screen.Keys.Split(' ').Select(key => screen.Place[key]))));
        foreach (string editor in (string[])["card/deck/edit", "card/formation/edit"])
        {
            var cards = TestPlayer.ParametersOf(await player.Text(editor))["variable"]!.AsObject();
            // Finds the slot that holds the leader and keeps its prefix: "card3_serial" becomes
            // "card3_", from which the next line reads "card3_atk" and "card3_def". `First` throws
            // if the leader is in no slot.
            string key = cards.First(value => value.Key.EndsWith("_serial") && $"{value.Value}" == $"{leader}").Key.Replace("serial", "");
            Assert.Equal(($"{card["attack"]}", $"{card["defence"]}"), ($"{cards[key + "atk"]}", $"{cards[key + "def"]}"));
        }

        (string Page, string Text)[] pages =
        [
            .. ((string[])["card/top", "battle/top", "quest/top", "quest/line/top", "gacha/top", "item/shop/list", "gift/list"])
                .Select(page => (page, $" {status["money"]} {home["crystal"]!["total_num"]} ")),
            ("quest/top", $"EP {status["hp"]} / {status["hp_max"]} "),
            ("quest/line/top", $"EP {status["hp"]} / {status["hp_max"]} "),
            ("battle/top", $"BP {status["amp"]} / {status["amp_max"]} "),
            ("card/top", $"Deck strength {home["deck_score"]} "),
            ("card/top", $"In the deck {player.Stored.AttackDeck.Places.Values.DistinctBy(static placed => placed.Serial).Count()} "),
            ("battle/top", $"Deck strength {home["deck_score"]} "),
            ($"card/detail?serial={leader}", $"Level 9 Leader S ATK {(int)card["attack"]!:N0} DEF {(int)card["defence"]!:N0} "),
        ];
        // The texts end with a blank so that "EP 17 / 3 " does not match a page that says "EP 17 /
        // 30".
        await Assert.AllAsync(pages, async shown => Assert.Contains(shown.Text, await Words(player, shown.Page)));
    }

    /// <summary>The editors add up what each card is worth by themselves.</summary>
    [Fact]
    public async Task TheDeckIsAsStrongInItsEditor()
    {
        var player = await TestPlayer.SignUp(_server);
        // All levels are set on the same account, one after another, so that fractions in the
        // strengths get many chances to round differently.
        await Assert.AllAsync(Enumerable.Range(1, 40), async level =>
        {
            player.Edit(account => account.Cards.ForEach(owned => owned.Level = level));
            var cards = TestPlayer.ParametersOf(await player.Text("card/deck/edit"))["variable"]!.AsObject();
            // Maps each serial to the strength in the same slot. The culture is fixed because the
            // page writes a decimal point, and `ToDictionary` throws if a serial stands in two
            // slots.
            var strengths = cards.Where(static value => value.Key.EndsWith("_serial"))
                .ToDictionary(static value => $"{value.Value}", value => double.Parse($"{cards[value.Key.Replace("serial", "strength")]}", CultureInfo.InvariantCulture));
            // A card counts once for each of its units, and only the sum is rounded: 10.4 and 10.4
            // make 20.8 and so 21, where rounding each first would give 20.
            double sum = player.Stored.AttackDeck.Places.Values.Sum(placed => placed.Units * strengths[$"{placed.Serial}"]);
            Assert.Equal((string?)(await player.Home())["deck_score"], $"{Math.Round(sum):N0}");
        });
    }

    [Fact]
    public async Task TheCardThatIsChosenLeadsEverywhere()
    {
        var player = await TestPlayer.SignUp(_server);
        // `Serial` names the copy that the player owns and is what the form sends; `Card` is the
        // key into the world's cards, where the picture comes from.
        var chosen = player.Stored.Cards.Last(owned => _server.Server.World.Cards[owned.Card].Kind == CardKind.Character);
        await player.Submit("card/lead", ("serial", $"{chosen.Serial}"));
        Assert.Equal(_server.Server.World.Cards[chosen.Card].Picture, (string?)(await player.Home())["leader_card"]!["thumb"]);
        Assert.Contains(" Leader ", await Words(player, $"card/detail?serial={chosen.Serial}"));
    }

    /// <summary>
    /// Tags go first and entities are decoded after that, so that an escaped "&amp;lt;" is not
    /// taken for a tag. Blanks are joined last, since each removed tag leaves one:
    /// "&lt;b&gt;EP&lt;/b&gt; 17" ends as " EP 17".
    /// </summary>
    static async Task<string> Words(TestPlayer player, string page) =>
        Blanks().Replace(WebUtility.HtmlDecode(Markup().Replace(await player.Text(page), " ")), " ");

    /// <summary>
    /// Head, script and svg stand before the single tag because the first alternative that fits
    /// wins; otherwise their contents would stay behind as words. `Singleline` lets them run over
    /// line breaks.
    /// </summary>
    [GeneratedRegex(@"<head>.*?</head>|<script.*?</script>|<svg.*?</svg>|<[^>]*>", RegexOptions.Singleline)]
    private static partial Regex Markup();

    [GeneratedRegex(@"\s+")]
    private static partial Regex Blanks();
}
