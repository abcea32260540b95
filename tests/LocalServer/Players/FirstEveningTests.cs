namespace Orvo.Server.Tests;

using System.Globalization;

/// <summary>
/// A new player's first two hours, several times with other luck: he fights the strongest who isn't stronger than himself, and every half
/// hour fetches what he has earned and spends it. <c>./test fights</c> prints what came in, what it has bought, and whom he can't beat yet.
/// </summary>
public sealed class FirstEveningTests(ITestOutputHelper output)
{
    const int Minutes = 120, MinutesUntilShopping = 30, MinutesUntilArranging = 5;

    static readonly int _evenings = FairnessTests.Fights > 100 ? 12 : 6;

    [Fact]
    public async Task EachPurchaseIsFeltAndTheLastOpponentsStayHard()
    {
        var evenings = await Task.WhenAll(Enumerable.Range(1, _evenings).Select(seed => Task.Run(() => new Evening(seed).Play())));

        foreach (var purchases in evenings.SelectMany(evening => evening.Purchases).GroupBy(purchase => purchase.Minute))
        {
            output.WriteLine($"After {purchases.Key} minutes:");
            foreach (var purchase in purchases)
                output.WriteLine($"  {purchase}");
            Assert.InRange(purchases.Average(purchase => purchase.Gain), 0.03, 0.2);
        }
        foreach (var last in evenings.SelectMany(evening => evening.LastOpponents).GroupBy(last => last.Name))
        {
            output.WriteLine($"{last.Key}, {last.First().Strength}, is {string.Join(", ", last.Select(one => $"{one.Odds} ({one.Wins:P0})"))}.");
            Assert.All(last, one => Assert.Contains("hard", one.Odds));
            Assert.InRange(last.Average(one => one.Wins), 0, 0.3);
        }
    }

    /// <param name="Without">The strength of the best deck without the cards that were bought, and with them.</param>
    sealed record Purchase(int Minute, int Level, string Purse, int Cards, int Without, int With)
    {
        public double Gain => (double)With / Without - 1;

        public override string ToString() => string.Create(
            CultureInfo.InvariantCulture, $"level {Level}, {Purse} bought {Cards} cards: strength {Without} to {With}, {100 * Gain:+0.0} %");
    }

    sealed record LastOpponent(string Name, int Strength, string Odds, double Wins);

    sealed class Evening
    {
        readonly TestServer _server;
        readonly Teams _teams;

        public Evening(int seed)
        {
            _server = new TestServer(seed: seed);
            _teams = new Teams(World);
        }

        GameWorld World => _server.Server.World;

        public List<Purchase> Purchases { get; } = [];

        public List<LastOpponent> LastOpponents { get; } = [];

        public async Task<Evening> Play()
        {
            using (_server)
            {
                var player = await TestPlayer.SignUp(_server);
                for (int minute = 1; minute <= Minutes; minute++)
                {
                    await Fight(player, minute % 2 == 0 ? OwnTeam.Formation : OwnTeam.Deck);
                    if (minute == Minutes)
                        LastOpponents.AddRange([LastOf(OwnTeam.Deck, player.Stored), LastOf(OwnTeam.Formation, player.Stored)]);
                    _server.Clock.Pass(TimeSpan.FromMinutes(1));
                    if (minute % MinutesUntilShopping == 0)
                        await Shop(player, minute);
                    if (minute % MinutesUntilArranging == 0)
                        await Arrange(player);
                }
            }
            return this;
        }

        async Task Fight(TestPlayer player, OwnTeam team)
        {
            await player.Submit("gift/spare");
            int own = team.Fighters(_teams, player.Stored).Strength;
            int chosen = team.Opponents(World).Select((row, number) => team.Meet(_teams, row, number)).ToList().FindLastIndex(enemy => enemy.Strength <= own);
            await player.Submit("battle/start", ("kind", team.Kind), ("number", $"{chosen}"));
        }

        static async Task Arrange(TestPlayer player)
        {
            await player.Submit("map/points", ("hp", "0"), ("dp", $"{player.Stored.QuestMap.UnspentPoints}"));
            await player.Submit(OwnTeam.Deck.Arrange);
            await player.Submit(OwnTeam.Formation.Arrange);
        }

        async Task Shop(TestPlayer player, int minute)
        {
            foreach (var goal in World.Deeds.Goals)
                await player.Submit("goals/take", ("key", goal["key"]));
            foreach (var gift in player.Stored.Gifts)
                await player.Submit("gift/take", ("id", $"{gift.Id}"));
            await Arrange(player);
            var before = player.Stored;
            int drawn = 0;
            foreach (var draw in World.Read("draws").Rows)
            {
                while ((await player.Submit("gacha/draw?draw=" + draw["key"])).Headers.Location!.OriginalString == "/gacha/show")
                    Assert.InRange(++drawn, 1, 100); // a draw that costs nothing would go on for ever
            }
            await Arrange(player);
            var after = player.Stored;
            string purse = $"{before.Credits} credits, {before.Crystals} crystals and {before.AllyPoints} ally points";
            Purchases.Add(new Purchase(
                minute, after.Level, purse, after.Cards.Count - before.Cards.Count, CardView.Score(before, World.Cards), CardView.Score(after, World.Cards)));
        }

        LastOpponent LastOf(OwnTeam team, Account account)
        {
            int number = team.Opponents(World).Count - 1;
            var row = team.Opponents(World)[number];
            BattleTeam Own() => team.Fighters(_teams, account);
            BattleTeam Enemy() => team.Meet(_teams, row, number);
            return new LastOpponent(row["name"], Enemy().Strength, Strength.Odds(Own().Strength, Enemy().Strength), FairnessTests.ShareOfWins(Own, Enemy));
        }
    }
}
