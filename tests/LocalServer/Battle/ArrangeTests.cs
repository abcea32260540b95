namespace Orvo.Server.Tests;

using System.Numerics;

public sealed class ArrangeTests : IDisposable
{
    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public async Task TheStrongestDeckIsStrongerAndKeepsTheRules()
    {
        using var world = new GameWorld(new ServerOptions { DataFolder = _server.DataFolder, AssetsFolder = TestServer.Assets });
        var player = await TestPlayer.SignUp(_server);
        long before = TestPlayer.Amount((await player.Home())["deck_score"]);
        Assert.Contains("card/arrange", await player.Text("card/top"));
        Assert.Contains("the cards of “Deck 1”", System.Net.WebUtility.HtmlDecode(await player.Text("card/arrange"))); // asks first
        Assert.Equal(before, TestPlayer.Amount((await player.Home())["deck_score"]));
        await player.Submit("card/arrange");

        Assert.True(TestPlayer.Amount((await player.Home())["deck_score"]) > before);
        var account = world.Accounts.ById(player.Id)!;
        var cards = account.Decks[0].Places.Select(
            place => (place.Value, world.Cards[account.Card(place.Value.Serial).Card], Cell: Arrangement.Cell(place.Key))).ToArray();
        Assert.InRange(cards.Sum(c => c.Item2.CostOf(c.Value.Units)), 100, 120);
        Assert.Empty(cards.Select(c => c.Value.Serial).Intersect(account.AttackDeck.Support.Values));
        Assert.Equal(cards.Sum(c => c.Item2.Cells), BitOperations.PopCount((uint)cards.Aggregate(0, (taken, c) => taken | Arrangement.Cells(c.Item2, c.Cell.Row, c.Cell.Column)))); // nobody stands on another
        Assert.All(cards.GroupBy(c => c.Value.Serial), group => Assert.True(group.Sum(c => c.Value.Units) <= account.Card(group.Key).Units));
    }

    [Fact]
    public async Task MoreCostNeverMakesTheStrongestDeckWeaker()
    {
        var account = (await TestPlayer.SignUp(_server)).Stored;
        var cards = _server.Server.World.Cards;
        int[] strengths = [.. Enumerable.Range(0, 40).Select(bonus =>
        {
            account.CostBonus = bonus;
            return CardView.Score(account, cards, DeckBuilder.Strongest(Admission.ToDeck(account, cards, account.AttackDeck)));
        })];
        Assert.Equal(strengths.Order(), strengths);
    }

    /// <summary>The editors offer it at any time, also when the team is arranged already. A leader in the support deck can't come along.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task ANewCardNeverMakesAnArrangedDeckWeaker(bool isLeaderInSupport)
    {
        var account = (await TestPlayer.SignUp(_server)).Stored;
        var cards = _server.Server.World.Cards;
        if (isLeaderInSupport)
            account.AttackDeck.Support[1] = account.LeaderSerial;
        account.AttackDeck.Places = Improve(account);
        int before = CardView.Score(account, cards, account.AttackDeck.Places);
        Assert.All(cards.All.Where(card => card.Kind != CardKind.Stack), card =>
        {
            account.Cards.Add(new OwnedCard { Serial = 80000, Card = card.Id });
            int after = CardView.Score(account, cards, Improve(account));
            account.Cards.RemoveAt(account.Cards.Count - 1);
            Assert.InRange(after, before, int.MaxValue);
        });
    }

    [Fact]
    public async Task CardsThatHaveBeenMovedGoBackToTheirPlaces()
    {
        var account = (await TestPlayer.SignUp(_server)).Stored;
        var arranged = Improve(account);
        account.AttackDeck.Places = arranged.ToDictionary(place => place.Key switch { 1 => 13, 13 => 1, _ => place.Key }, place => place.Value);
        Assert.NotEqual(arranged, account.AttackDeck.Places);
        Assert.Equal(arranged, Improve(account));
    }

    [Fact]
    public async Task ADeckThatHasBecomeTooDearIsArrangedAnew()
    {
        var account = (await TestPlayer.SignUp(_server)).Stored;
        account.AttackDeck.Places = Improve(account);
        account.CostBonus = -20;
        Assert.InRange(Improve(account).Values.Sum(placed => _server.Server.World.Cards[account.Card(placed.Serial).Card].CostOf(placed.Units)), 1, 100);
    }

    [Fact]
    public async Task TheLeaderComesAlongWhateverItCosts()
    {
        const long Legend = 70065;
        var player = await TestPlayer.SignUp(_server);
        string detail = System.Net.WebUtility.HtmlDecode(await player.Text($"card/detail?serial={Legend}"));
        await player.Submit("card/lead", ("serial", $"{Legend}"));
        Assert.Contains("so another card leads it", await player.Text("card/top"));
        await player.Submit("card/arrange");
        Assert.Contains($" → {(string?)(await player.Home())["deck_score"]}</p>", detail); // had told the price

        Assert.Contains(player.Stored.AttackDeck.Places.Values, place => place.Serial == Legend);
        string cards = await player.Text("card/top");
        Assert.DoesNotContain("so another card leads it", cards);
        Assert.Contains("The strongest deck with your leader.", cards);

        // A cheap leader leaves room for a stronger deck. Back under the Legend that is weaker, but it is what the player has chosen.
        await player.Submit("card/lead", ("serial", "70001"));
        const string Reason = "That is weaker, but your leader is among them.";
        Assert.DoesNotContain(Reason, await player.Text("card/arrange"));
        await player.Submit("card/arrange");
        await player.Submit("card/lead", ("serial", $"{Legend}"));
        Assert.Contains(Reason, await player.Text("card/arrange"));
        await player.Submit("card/arrange");
        Assert.Contains(player.Stored.AttackDeck.Places.Values, place => place.Serial == Legend);
    }

    Dictionary<int, Placed> Improve(Account account)
    {
        var cards = _server.Server.World.Cards;
        return DeckBuilder.Improve(Admission.ToDeck(account, cards, account.AttackDeck), cards, account.AttackDeck.Places);
    }
}
