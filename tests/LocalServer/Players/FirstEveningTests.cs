namespace Orvo.Server.Tests;

/// <summary>
/// A new player's first two hours: he fights the strongest whom he can beat, and now and then fetches what he has earned and spends it.
/// <c>./test fights</c> prints what came in, what it has bought, and what is left.
/// </summary>
public sealed class FirstEveningTests(ITestOutputHelper output) : IDisposable
{
    const int Minutes = 120, MinutesUntilShopping = 30;

    readonly TestServer _server = new();

    GameWorld World => _server.Server.World;

    public void Dispose() => _server.Dispose();

    [Fact]
    public async Task AnEveningsEarningsMakeTheDeckStronger()
    {
        var player = await TestPlayer.SignUp(_server);
        var beginning = player.Stored;
        for (int minute = 1; minute <= Minutes; minute++)
        {
            await Fight(player, minute % 2 == 0 ? OwnTeam.Formation : OwnTeam.Deck);
            _server.Clock.Pass(TimeSpan.FromMinutes(1));
            if (minute % MinutesUntilShopping == 0)
                await Shop(player);
        }

        var end = player.Stored;
        var withoutDraws = player.Stored;
        withoutDraws.Cards.RemoveRange(beginning.Cards.Count, end.Cards.Count - beginning.Cards.Count);
        withoutDraws.AttackDeck.Places = DeckBuilder.Strongest(Admission.ToDeck(withoutDraws, World.Cards, withoutDraws.AttackDeck));
        double wins = WinsOf(end, beginning), winsByDraws = WinsOf(end, withoutDraws);
        output.WriteLine($"Against the deck of the beginning it wins {wins:P0}, and {winsByDraws:P0} against the best one without the new cards.");
        Assert.InRange(wins, 0.6, 1);
        Assert.True(CardView.Score(end, World.Cards) > CardView.Score(withoutDraws, World.Cards));
    }

    /// <summary>The strongest opponent who is not called hard.</summary>
    async Task Fight(TestPlayer player, OwnTeam team)
    {
        await player.Submit("gift/spare");
        var teams = new Teams(World);
        int own = team.Fighters(teams, player.Stored).Strength;
        var opponents = team.Opponents(World).Select((row, number) => team.Meet(teams, row, number));
        int chosen = opponents.ToList().FindLastIndex(opponent => Strength.Odds(own, opponent.Strength) is "easy" or "even");
        await player.Submit("battle/start", ("kind", team.Kind), ("number", $"{chosen}"));
    }

    async Task Shop(TestPlayer player)
    {
        foreach (var goal in World.Deeds.Goals)
            await player.Submit("goals/take", ("key", goal["key"]));
        foreach (var gift in player.Stored.Gifts)
            await player.Submit("gift/take", ("id", $"{gift.Id}"));
        await player.Submit("map/points", ("hp", "0"), ("dp", $"{player.Stored.QuestMap.UnspentPoints}"));
        var before = player.Stored;
        foreach (var draw in World.Read("draws").Rows)
        {
            while ((await player.Submit("gacha/draw?draw=" + draw["key"])).Headers.Location!.OriginalString == "/gacha/show")
            {
            }
        }
        await player.Submit("card/arrange");
        var after = player.Stored;
        output.WriteLine($"Level {after.Level}, {after.Wins} wins: {Purse(before)} bought {after.Cards.Count - before.Cards.Count} cards, {Purse(after)} are left. Strength {CardView.Score(before, World.Cards)} to {CardView.Score(after, World.Cards)}.");
    }

    static string Purse(Account account) => $"{account.Credits} credits, {account.Crystals} crystals and {account.AllyPoints} ally points";

    double WinsOf(Account one, Account other)
    {
        var teams = new Teams(World);
        BattleTeam Deck(Account account) => teams.Of(account, account.AttackDeck);
        return Enumerable.Range(0, FairnessTests.Fights).AsParallel()
            .Sum(seed => new BattleSimulator(Deck(one), Deck(other), new Random(seed)).Run().Winner switch { 0 => 1, null => 0.5, _ => 0 }) / FairnessTests.Fights;
    }
}
