namespace Orvo.Server.Tests;

using System.Net;
using System.Text.RegularExpressions;

public sealed class DrawTests : IDisposable
{
    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public async Task AFormDrawsOnceHoweverOftenItIsSent()
    {
        var player = await TestPlayer.SignUp(_server);
        int cards = player.Stored.Cards.Count;

        string free = await FormOf(player);
        await player.Submit(free);
        await player.Submit(free);
        Assert.Equal((cards + 1, 50), (player.Stored.Cards.Count, player.Stored.Crystals));

        player.Edit(account => account.Crystals = 70);
        string paid = await FormOf(player);
        await player.Submit(paid);
        _server.Restart();
        Assert.Equal("/gacha/show", (await player.Submit(paid)).Headers.Location!.OriginalString);
        await player.Submit(free);
        Assert.Equal((cards + 2, 40), (player.Stored.Cards.Count, player.Stored.Crystals));
    }

    [Fact]
    public async Task OneCardADayIsFree()
    {
        var player = await TestPlayer.SignUp(_server);
        player.Edit(account => account.Crystals = 1000);
        List<int> paid = [];
        for (int draw = 0; draw < 6; draw++)
        {
            int before = player.Stored.Crystals;
            await player.Submit(await FormOf(player));
            paid.Add(before - player.Stored.Crystals);
            _server.Clock.Pass(TimeSpan.FromHours(12)); // from noon
        }

        Assert.Equal([0, 0, 30, 0, 30, 0], paid);
    }

    [Fact]
    public async Task WithTooFewCrystalsNothingIsDrawn()
    {
        var player = await TestPlayer.SignUp(_server);
        int cards = player.Stored.Cards.Count;
        await player.Submit(await FormOf(player));
        player.Edit(account => account.Crystals = 29);

        var reply = await player.Submit(await FormOf(player));

        Assert.Equal(("/gacha/top?draw=daily", 29, 1), (reply.Headers.Location!.OriginalString, player.Stored.Crystals, player.Stored.Cards.Count - cards));
    }

    [Fact]
    public async Task TheShowTellsTheTruthOfTheCardThatWasGained()
    {
        var player = await TestPlayer.SignUp(_server);
        player.Edit(account => account.Crystals = 3000);

        for (int i = 0; i < 20; i++)
        {
            var before = player.Stored.Cards;
            await player.Submit(await FormOf(player));
            string link = Regex.Match(await player.Text("gacha/show"), "tweenc.open/\\?params=([^\"]+)").Groups[1].Value;
            var show = JsonNode.Parse(Uri.UnescapeDataString(WebUtility.HtmlDecode(link)))!["variable"]!;

            var gained = player.Stored.Cards[^1];
            var card = _server.Server.World.Cards[gained.Card];
            Assert.Equal($"{card.Rarity}", (string?)show["card_rare_1"]);
            Assert.Equal(card.Side switch { Side.Light => "1", Side.Dark => "2", _ => "3" }, (string?)show["is_side1"]);
            Assert.Equal(before.Exists(owned => owned.Card == card.Id) ? "0" : "1", (string?)show["is_new_1"]);
            Assert.Contains($"gacha/top?drawn={gained.Serial}&", (string?)show["callback"]);
        }
    }

    [Fact]
    public void EachRarityComesAsOftenAsItsChanceSays() => Assert.All((int[][])[[40, 30, 18, 9, 3], [0, 0, 60, 30, 10]], static chances =>
    {
        var drawn = Enumerable.Range(0, 100).ToLookup(luck => DrawPages.RarityOf(chances, luck));
        Assert.Equal(chances, Enumerable.Range(1, 5).Select(rarity => drawn[rarity].Count()));
    });

    [Theory]
    [InlineData(70055, true)] // a support card
    [InlineData(70001, false)]
    public async Task ASupportCardIsSaidToHelpFromTheSupportDeck(long serial, bool isSaid)
    {
        var player = await TestPlayer.SignUp(_server);
        player.Edit(account => account.Cards.Add(new OwnedCard { Serial = 80001, Card = account.Card(serial).Card }));
        string page = await player.Text("gacha/top?drawn=80001");
        Assert.Equal((isSaid, !isSaid), (page.Contains("Helps from the support deck"), page.Contains("Several of the same card")));
    }

    [Fact]
    public async Task EachDrawKeepsItsPlace()
    {
        var player = await TestPlayer.SignUp(_server);
        player.Edit(account => account.Credits = account.Crystals = account.AllyPoints = 10_000);
        string[] draws = ["daily", "choir", "bow"];
        foreach (string draw in draws)
        {
            await player.Submit($"gacha/draw?draw={draw}");
            string page = await player.Text("gacha/top?drawn=" + player.Stored.Presentation.LastSerial);
            Assert.Equal(draws, Regex.Matches(page, "action=\"/gacha/draw[^\"]+draw=(\\w+)").Select(form => form.Groups[1].Value));
        }
    }

    static async Task<string> FormOf(TestPlayer player)
    {
        var form = Regex.Match(await player.Text("gacha/top"), "action=\"/([^\"]+)\".*?name=\"after\" value=\"(\\d+)\"");
        return WebUtility.HtmlDecode($"{form.Groups[1].Value}&after={form.Groups[2].Value}");
    }
}
