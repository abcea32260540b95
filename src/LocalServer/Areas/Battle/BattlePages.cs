namespace Orvo.Server;

/// <summary>Rivals and bosses to fight.</summary>
static class BattlePages
{
    /// <summary>What a battle with a rival costs, in BP.</summary>
    const int RivalPrice = 1;

    /// <summary>What a battle with a boss costs, in EP.</summary>
    const int BossPrice = 10;

    /// <summary>The sites where rivals are met, the first ones among the stars.</summary>
    static readonly int[] RivalSites = [3, 6, 5, 7, 4, 2, 11, 1];

    public static void Add(Routes routes)
    {
        routes.Page("battle/top", Rivals);
        routes.Page("quest/top", Sites);
        routes.Page("quest/bosses", static _ => Reply.GoTo("/quest/top#bosses"));
        routes.Submit("battle/start", Start);
        routes.Page(BattleResult.Path, BattleResult.Show);
    }

    static Reply Rivals(Call call) => Opponents(call, isBoss: false, (rival, row) =>
    {
        row["side"] = rival["side"];
        row["sideName"] = call.Say(rival["side"]);
    });

    /// <summary>Lists the sites of the world, each with something large in the way.</summary>
    static Reply Sites(Call call) => Opponents(call, isBoss: true, (boss, row) =>
    {
        var site = call.World.Read("sites").Rows.First(site => site["number"] == boss["site"]);
        row["name"] = site["name"];
        row["text"] = call.Say(site["text"]);
        row["picture"] = "/img/" + PictureNames.Background(site.Int("number"));
    });

    /// <summary>Lists rivals or bosses. The first rival who has not been beaten gets the golden button; above the bosses a map has it.</summary>
    static Reply Opponents(Call call, bool isBoss, Action<Table.Row, JsonObject> describe)
    {
        call.Account.Tutorial.Hints.Remove(isBoss ? "quest" : "battle"); // the player has found the page
        var rows = new JsonArray();
        int own = OwnStrength(call, isBoss);
        var opponents = call.World.Read(isBoss ? "bosses" : "rivals").Rows;
        foreach (var opponent in opponents)
        {
            var enemy = TeamOf(call.World, opponent, rows.Count, isBoss);
            var row = new JsonObject
            {
                ["number"] = rows.Count,
                ["opponent"] = enemy.NameIn(call.Language),
                ["leader"] = Page.Card(call, call.World.Cards[DeckEntry.ParseAll(opponent["deck"])[0].Card]),
                ["beaten"] = call.Account.Beaten.Contains(opponent["name"]),
                ["enemyStrength"] = Page.Amount(call, enemy.Strength),
                ["odds"] = call.Say(Strength.Odds(own, enemy.Strength)),
                ["credits"] = Page.Amount(call, PayFor(call, own, enemy).Won.Credits),
            };
            describe(opponent, row);
            rows.Add(row);
        }
        if (!isBoss && rows.FirstOrDefault(row => !(bool)row!["beaten"]!) is { } next)
            next["look"] = "primary";
        var (points, price) = PriceOf(call, isBoss);
        int best = CardPages.BestStrength(call, isBoss);
        return Page.Show(call, isBoss ? "quest.html" : "battle.html", new JsonObject
        {
            ["arrange"] = best <= own ? null : new JsonObject
            {
                ["link"] = WayBack.To(ListOf(isBoss), CardPages.ArrangePath(isBoss)),
                ["best"] = Page.Amount(call, best),
            },
            ["levelPoints"] = LevelPoints.Row(call, ListOf(isBoss)),
            [isBoss ? "sites" : "rivals"] = rows,
            ["hunted"] = rows.Where((_, number) => opponents[number]["name"] == call["boss"]).FirstOrDefault()?.DeepClone(), // a banner's boss stands first
            ["league"] = League(call),
            ["strength"] = Page.Amount(call, own),
            ["strengthOf"] = call.Say(isBoss ? "Formation strength" : "Deck strength"),
            ["points"] = Page.Gauge(points),
            ["pointsOf"] = call.Say(isBoss ? "Energy points" : "Battle points"),
            ["price"] = $"{price} {points.Name}",
            ["tired"] = Page.Shortage(call, points, price),
        });
    }

    /// <summary>The player's league, and how far the next one is.</summary>
    static string League(Call call)
    {
        string league = $"{call.Say("League")} {Growth.League(call.Account)} · {call.Account.LeaguePoints}";
        return Growth.NextLeagueAt(call.Account) is { } next ? $"{league} / {next}" : league;
    }

    /// <summary>What a battle pays. An opponent who has been beaten and has become easy pays half: the next one is worth more.</summary>
    static BattlePay PayFor(Call call, int own, BattleTeam enemy)
    {
        var pay = BattlePay.For(enemy);
        return call.Account.Beaten.Contains(enemy.Name) && Strength.Odds(own, enemy.Strength) == "easy" ? pay.Halved() : pay;
    }

    public static (Points Points, int Price) PriceOf(Call call, bool isBoss) => isBoss ? (call.Energy, BossPrice) : (call.BattlePoints, RivalPrice);

    public static Dictionary<int, Placed> OwnSide(Call call, bool isBoss) =>
        isBoss ? Lineups.Exploring(call.Account, call.World.Cards) : Lineups.OfDeck(call.Account, call.World.Cards, call.Account.AttackDeck);

    public static int OwnStrength(Call call, bool isBoss) => CardView.Score(call.Account, call.World.Cards, OwnSide(call, isBoss));

    static BattleTeam TeamOf(GameWorld world, Table.Row opponent, int number, bool isBoss) =>
        isBoss ? new Teams(world).OfBoss(opponent, number) : new Teams(world).OfRival(opponent, number);

    public static string ListOf(bool isBoss) => isBoss ? "quest/top" : "battle/top";

    static Reply Start(Call call)
    {
        var account = call.Account;
        var world = call.World;
        bool isBoss = call["kind"] == "boss";
        var opponents = world.Read(isBoss ? "bosses" : "rivals").Rows;
        var (points, price) = PriceOf(call, isBoss);
        if (call.Int("number", 0, opponents.Count - 1) is not { } number || OwnSide(call, isBoss).Count == 0 || !points.TrySpend(price))
            return Reply.GoTo("/" + ListOf(isBoss));
        var teams = new Teams(world);
        var opponent = opponents[number];
        var enemy = TeamOf(world, opponent, number, isBoss);
        var encounter = new Encounter(isBoss ? teams.Exploring(account) : teams.Of(account, account.AttackDeck), enemy, $"{ListOf(isBoss)}#opponent{number}")
        {
            Pay = PayFor(call, OwnStrength(call, isBoss), enemy),
            BackLabel = isBoss ? "To the bosses" : Fight.ChooseNext,
            IsRanked = true,
            HasCutin = isBoss,
            Site = isBoss ? opponent.Int("site") : RivalSites[number % RivalSites.Length],
        };
        var battle = encounter.Fight(call);
        if (battle.IsWon)
            account.Beaten.Add(enemy.Name);
        return battle.Watch(call);
    }
}
