namespace Orvo.Server;

/// <summary>An enemy or a boss of a run, as the encounter shows it and as it fights.</summary>
/// <param name="Deck">The cards, as <see cref="DeckEntry.ParseAll"/> reads them. The first one leads.</param>
sealed record QuestRival(string Name, string Deck, int Level, int Strength, bool IsBoss)
{
    const int LevelsPerClear = 10, HighestLevel = 60;

    /// <summary>A number that keeps their ids apart from those of the league's rivals and bosses.</summary>
    const int TeamNumber = 200;

    /// <summary>What the rival says when it is met, in English words.</summary>
    public required string Comment { get; init; }

    public long Card => DeckEntry.ParseAll(Deck)[0].Card;

    public static QuestRival Of(Call call, Quest quest, QuestThing thing)
    {
        var site = quest.Site;
        var run = quest.Run;
        int place = run.Things.Where(other => other.Kind == thing.Kind).ToList().IndexOf(thing);
        if (thing.Kind == QuestKind.Enemy)
            return Enemy(call.World, site, place, run.Round);
        var boss = site.Bosses[place % site.Bosses.Length];
        if (run.Demo?["boss"] is { } name && RowOf(call.World, name).Exists)
            boss = new QuestBoss(name, HighestLevel);
        return Boss(call.World, boss);
    }

    /// <param name="round">How often the map was cleared before.</param>
    public static int LevelIn(int round) => (int)Math.Min(HighestLevel, LevelsPerClear * (round + 1L));

    /// <summary>An enemy. Its deck has the map's enemy cards twice, its own first.</summary>
    public static QuestRival Enemy(GameWorld world, QuestSite site, int place, int round)
    {
        long[] cards = Enumerable.Range(place, 2 * site.Enemies.Length).Select(i => site.Enemies[i % site.Enemies.Length]).ToArray();
        return new QuestRival(world.Cards[cards[0]].Name("en"), $"{string.Join(' ', cards)} {site.Stack}", LevelIn(round), Strength: 1, IsBoss: false)
        {
            Comment = site.Comments[place % site.Comments.Length],
        };
    }

    public static QuestRival Boss(GameWorld world, QuestBoss boss)
    {
        var row = RowOf(world, boss.Name);
        return new QuestRival(boss.Name, boss.Deck ?? row["deck"], boss.Level, boss.Deck == null ? row.Int("life") : boss.Strength, IsBoss: true)
        {
            Comment = boss.Comment,
        };
    }

    public BattleTeam Team(GameWorld world) => new Teams(world).Arranged(Name, TeamNumber, world.Cards[Card].Side, Deck, Level, Strength);

    public int Cost(GameWorld world) => Team(world).Fighters.Where(fighter => !fighter.IsReserve).Sum(fighter => fighter.Card.Cost);

    static Table.Row RowOf(GameWorld world, string name) => world.Read("bosses").Rows.FirstOrDefault(row => row["name"] == name);
}
