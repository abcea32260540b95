namespace Orvo.Server;

using System.Globalization;

/// <summary>Brings decks onto the field: a player's own, and those of rivals and bosses.</summary>
sealed class Teams(GameWorld world)
{
    /// <summary>Rivals are nobody's accounts; their ids have a range of their own.</summary>
    const long FirstRivalId = 1_000_000_000;
    const int BossLevel = 40;

    public BattleTeam Of(Account account, Deck deck)
    {
        var fighters = deck.Places.OrderBy(place => place.Key).Select(place =>
        {
            var owned = account.Card(place.Value.Serial);
            var (row, column) = Arrangement.Cell(place.Key);
            return new Fighter(world.Cards[owned.Card], owned.Level, owned.Evolution, place.Value.Units)
            {
                Row = row,
                Column = column,
                IsLeader = owned.Serial == account.LeaderSerial,
            };
        });
        var spare = account.Cards.Where(owned => deck.Places.Values.All(placed => placed.Serial != owned.Serial))
            .Select(owned => world.Cards[owned.Card]).FirstOrDefault(card => card.Kind == CardKind.Vehicle);
        return new BattleTeam(account.Name, long.Parse(account.Id, CultureInfo.InvariantCulture), account.Side, WithReserve([.. fighters], spare))
        {
            Abilities = Abilities(account, deck),
        };
    }

    /// <summary>A rival's cards have a third of the rival's level.</summary>
    public BattleTeam OfRival(Table.Row rival, int number) =>
        Arranged(rival["name"], number, Enum.Parse<Side>(rival["side"]), rival["deck"], 1 + rival.Int("level") / 3);

    public BattleTeam OfBoss(Table.Row boss, int number) => Arranged(boss["name"], 100 + number, Side.Neutral, boss["deck"], BossLevel, boss.Int("strength"));

    /// <summary>The first card leads; a boss has many times its life.</summary>
    /// <param name="deck">Ids of cards, stacks with their units: <c>1100 1103 3019x15</c>.</param>
    public BattleTeam Arranged(string name, int number, Side side, string deck, int level, int strength = 1)
    {
        var cards = deck.Split(' ').Select(entry => entry.Split('x')).ToArray();
        var catalog = cards.Select(entry => world.Cards[long.Parse(entry[0], CultureInfo.InvariantCulture)]).ToArray();
        var fighters = Arrangement.Places(catalog).OrderBy(place => place.Key).Select(place =>
        {
            var (row, column) = Arrangement.Cell(place.Key);
            var units = cards[place.Value] is [_, var count] ? int.Parse(count, CultureInfo.InvariantCulture) : 1;
            var fighter = new Fighter(catalog[place.Value], level, 0, units) { Row = row, Column = column, IsLeader = place.Value == 0 };
            if (strength > 1 && fighter.IsLeader)
                fighter.MakeBoss(strength);
            return fighter;
        });
        var spare = world.Cards[side switch { Side.Light => 2001, Side.Dark => 2003, _ => 2005 }];
        return new BattleTeam(name, FirstRivalId + number, side, WithReserve([.. fighters], spare));
    }

    /// <summary>A vehicle waits beside the field when somebody can call it.</summary>
    static List<Fighter> WithReserve(List<Fighter> fighters, Card? vehicle)
    {
        if (vehicle != null && fighters.Exists(fighter => fighter.Card.Row["skill_effect"] == nameof(SkillEffect.CALL_UNION_REINFORCEVEHICLE)))
            fighters.Add(new Fighter(vehicle, 1, 0, 1) { IsReserve = true });
        return fighters;
    }

    /// <summary>Abilities of the support deck that enough of its cards have in common.</summary>
    List<SupportAbility> Abilities(Account account, Deck deck)
    {
        var support = deck.Support.OrderBy(place => place.Key).Select(place => account.Card(place.Value)).ToArray();
        var effects = world.Read("abilities").Rows.ToDictionary(row => row["ability"]);
        var abilities = new List<SupportAbility>();
        foreach (var owned in support.Where(owned => world.Cards[owned.Card].Row["ability"] != "").DistinctBy(owned => world.Cards[owned.Card].Row["ability"]))
        {
            var card = world.Cards[owned.Card];
            var races = card.Row["ability_races"].Split('+');
            var value = card.IsSupport
                ? owned.Evolution + 1
                : support.Select(other => world.Cards[other.Card]).Where(other => other.Races.Intersect(races).Any()).Sum(other => other.SupportValue);
            var level = card.Row["ability_levels"].Split(' ').Select(Pair).LastOrDefault(level => value >= level.First);
            if (level.First == 0)
                continue;
            var rule = effects[card.Row["ability"]];
            var turns = card.Row["ability_turns"] is { Length: > 0 } text ? Pair(text) : (First: 0, Second: 0);
            var until = turns.First > 0 ? turns.First + turns.Second - 1 : rule.Int("until") is > 0 and var last ? last : BattleSimulator.MostTurns;
            var changes = Change.Read(rule["does"], level.Second);
            object[] numbers = turns.First == 0 ? [level.Second] : [turns.First, level.Second, turns.Second];
            abilities.Add(new SupportAbility(abilities.Count + 1, card, numbers, changes, turns.First, until, card.IsSupport));
        }
        return abilities;
    }

    /// <summary>"4:8" or "3+2".</summary>
    static (int First, int Second) Pair(string text)
    {
        var parts = text.Split(':', '+');
        return (int.Parse(parts[0], CultureInfo.InvariantCulture), int.Parse(parts[1], CultureInfo.InvariantCulture));
    }
}
