namespace Orvo.Server;

/// <summary>
/// One of the two teams that a player sends into battle, and whom it meets there: the attack deck fights rivals for BP, the formation
/// goes exploring and fights bosses for EP.
/// </summary>
sealed record OwnTeam
{
    /// <summary>The sites where rivals are met, the first ones among the stars.</summary>
    static readonly int[] RivalSites = [3, 6, 5, 7, 4, 2, 11, 1];

    public static readonly OwnTeam Deck = new()
    {
        Kind = "rival",
        OpponentTable = "rivals",
        List = "battle/top",
        Template = "battle.html",
        Hint = "battle",
        Price = 1,
        Points = static call => call.BattlePoints,
        Meet = static (teams, rival, number) => teams.OfRival(rival, number),
        SiteOf = static (_, number) => RivalSites[number % RivalSites.Length],
        BackLabel = Fight.ChooseNext,

        Places = static (account, cards) => Lineups.OfDeck(account, cards, account.AttackDeck),
        Admission = static (account, cards) => Server.Admission.ToDeck(account, cards, account.AttackDeck),
        Replace = static (account, places) => account.AttackDeck.Places = places,
        Fighters = static (teams, account) => teams.Of(account, account.AttackDeck),
        Editor = DeckPage.Path,
        Arrange = "card/arrange",
        Home = "card/top",
        NameOf = static call => DeckNumbers.NameOf(call, call.Account.AttackDeck),
        StrengthLabel = "Deck strength",
        PointsLabel = "Battle points",
        EditLabel = "Change the deck",
    };

    public static readonly OwnTeam Formation = new()
    {
        Kind = "boss",
        OpponentTable = "bosses",
        List = "quest/top",
        Template = "quest.html",
        Hint = "quest",
        Price = 10,
        Points = static call => call.Energy,
        Meet = static (teams, boss, number) => teams.OfBoss(boss, number),
        SiteOf = static (boss, _) => boss.Int("site"),
        BackLabel = "To the bosses",

        Places = Lineups.Exploring,
        Admission = Server.Admission.ToFormation,
        Replace = static (account, places) => account.Formation = places,
        Fighters = static (teams, account) => teams.Exploring(account),
        Editor = FormationPage.Path,
        Arrange = "card/arrange?formation=1",
        Home = "quest/top",
        NameOf = static call => call.Say("Formation"),
        StrengthLabel = "Formation strength",
        PointsLabel = "Energy points",
        EditLabel = "Change the formation",
    };

    /// <summary>The word that forms have for an opponent.</summary>
    public required string Kind { get; init; }

    public required string OpponentTable { get; init; }

    /// <summary>The page that lists the opponents, and its template.</summary>
    public required string List { get; init; }

    public required string Template { get; init; }

    /// <summary>The hint that leads new players to the opponents.</summary>
    public required string Hint { get; init; }

    /// <summary>What a battle costs, in <see cref="Points"/>.</summary>
    public required int Price { get; init; }

    public required Func<Call, Points> Points { get; init; }

    /// <summary>Brings an opponent of the table onto the field, by row and number.</summary>
    public required Func<Teams, Table.Row, int, BattleTeam> Meet { get; init; }

    /// <summary>Where an opponent is met, by row and number.</summary>
    public required Func<Table.Row, int, int> SiteOf { get; init; }

    /// <summary>The words on the button that leads from a battle back to the list.</summary>
    public required string BackLabel { get; init; }

    /// <summary>The cards that fight, by place.</summary>
    public required Func<Account, CardCatalog, Dictionary<int, Placed>> Places { get; init; }

    /// <summary>The cards that could.</summary>
    public required Func<Account, CardCatalog, Admission> Admission { get; init; }

    public required Action<Account, Dictionary<int, Placed>> Replace { get; init; }

    public required Func<Teams, Account, BattleTeam> Fighters { get; init; }

    /// <summary>The page on which the player arranges the team.</summary>
    public required string Editor { get; init; }

    /// <summary>The page that offers to arrange it automatically.</summary>
    public required string Arrange { get; init; }

    /// <summary>The page to which that leads back, unless another one has opened it.</summary>
    public required string Home { get; init; }

    public required Func<Call, string> NameOf { get; init; }

    public required string StrengthLabel { get; init; }

    public required string PointsLabel { get; init; }

    public required string EditLabel { get; init; }

    public IReadOnlyList<Table.Row> Opponents(GameWorld world) => world.Read(OpponentTable).Rows;

    public int Strength(Call call) => Strength(call, Places(call.Account, call.World.Cards));

    /// <summary>The strength that the team has when it is arranged automatically.</summary>
    /// <param name="leader">Who leads it; null for the player's leader.</param>
    public int BestStrength(Call call, OwnedCard? leader = null) => Strength(call, Strongest(call, leader));

    public Dictionary<int, Placed> Strongest(Call call, OwnedCard? leader = null) =>
        DeckBuilder.Strongest(Admission(call.Account, call.World.Cards), leader);

    static int Strength(Call call, Dictionary<int, Placed> places) => CardView.Score(call.Account, call.World.Cards, places);
}
