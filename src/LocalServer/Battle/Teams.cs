namespace Orvo.Server;

using System.Globalization;
using static Orvo.Battle.BattleDefine;

/// <summary>Brings decks onto the field: a player's own, and those of rivals and bosses.</summary>
sealed class Teams(GameWorld world)
{
    /// <summary>Where the ids of rivals begin. They are nobody's accounts, so theirs have a range of their own.</summary>
    const long FirstRivalId = 1_000_000_000;

    public BattleTeam Of(Account account, Deck deck) => Of(account, Lineups.OfDeck(account, world.Cards, deck), deck, isFormation: false);

    /// <summary>Who fights everything under Explore: the formation, or the attack deck while that is empty. The attack deck's support helps.</summary>
    public BattleTeam Exploring(Account account) => Of(account, Lineups.Exploring(account, world.Cards), account.AttackDeck, isFormation: true);

    BattleTeam Of(Account account, Dictionary<int, Placed> places, Deck supported, bool isFormation)
    {
        var leader = LeaderOf(account, places.Values);
        var fighters = places.OrderBy(place => place.Key).Select(place =>
        {
            var owned = account.Card(place.Value.Serial);
            var (row, column) = Arrangement.Cell(place.Key);
            return new Fighter(world.Cards[owned.Card], owned.Level, owned.Evolution, place.Value.Units)
            {
                Row = row,
                Column = column,
                IsLeader = owned == leader,
            };
        });
        var spare = account.Cards.Where(owned => places.Values.All(placed => placed.Serial != owned.Serial))
            .Select(owned => world.Cards[owned.Card]).FirstOrDefault(card => card.Kind == CardKind.Vehicle);
        return new BattleTeam(account.Name, long.Parse(account.Id, CultureInfo.InvariantCulture), account.Side, WithReserve([.. fighters], spare))
        {
            Abilities = Abilities(account, supported),
            IsFormation = isFormation,
        };
    }

    /// <summary>Who leads into the fight: the player's leader, or the strongest character while that one stays in reserve.</summary>
    OwnedCard? LeaderOf(Account account, IEnumerable<Placed> placed) => placed.Select(place => account.Card(place.Serial))
        .Where(owned => world.Cards[owned.Card].Kind == CardKind.Character)
        .MaxBy(owned => owned == account.Leader ? double.MaxValue : new CardView(owned, world.Cards[owned.Card]).Strength);

    public BattleTeam OfRival(Table.Row rival, int number) =>
        Arranged(rival["name"], number, Enum.Parse<Side>(rival["side"]), rival["deck"], rival.Int("cards"));

    public BattleTeam OfBoss(Table.Row boss, int number) =>
        Arranged(boss["name"], 100 + number, Side.Neutral, boss["deck"], boss.Int("cards"), boss.Int("life"));

    /// <summary>Puts a deck of the world's tables onto the field. Its first card leads, and has many times its life if it is a boss.</summary>
    /// <param name="deck">The cards, as <see cref="DeckEntry.ParseAll"/> reads them.</param>
    public BattleTeam Arranged(string name, int number, Side side, string deck, int level, int strength = 1)
    {
        var cards = DeckEntry.ParseAll(deck);
        var catalog = cards.Select(entry => world.Cards[entry.Card]).ToArray();
        var fighters = Arrangement.Places(catalog).OrderBy(place => place.Key).Select(place =>
        {
            var (row, column) = Arrangement.Cell(place.Key);
            var fighter = new Fighter(catalog[place.Value], level, evolution: 0, cards[place.Value].Units)
            {
                Row = row,
                Column = column,
                IsLeader = place.Value == 0,
            };
            if (strength > 1 && fighter.IsLeader)
                fighter.MakeBoss(strength);
            return fighter;
        });
        var spare = world.Cards[side switch { Side.Light => 2001, Side.Dark => 2003, _ => 2005 }];
        return new BattleTeam(name, FirstRivalId + number, side, WithReserve([.. fighters], spare))
        {
            IsNamedAfterLeader = name == catalog[0].Name("en"),
        };
    }

    /// <summary>Adds a vehicle that waits beside the field, if somebody can call it.</summary>
    static List<Fighter> WithReserve(List<Fighter> fighters, Card? vehicle)
    {
        if (vehicle != null && fighters.Exists(fighter => fighter.Card.Row["skill_effect"] == nameof(EFFECT_TYPE.CALL_UNION_REINFORCEVEHICLE)))
            fighters.Add(new Fighter(vehicle, level: 1, evolution: 0, units: 1) { IsReserve = true });
        return fighters;
    }

    /// <summary>The abilities of a support deck that are active, at the levels that the deck editor shows.</summary>
    List<SupportAbility> Abilities(Account account, Deck deck)
    {
        var support = Lineups.SupportOf(account, world.Cards, deck).OrderBy(slot => slot.Key).Select(slot => account.Card(slot.Value))
            .Select(owned => new CardView(owned, world.Cards[owned.Card])).ToArray();
        float[] sums = AbilityLevels.RaceSums(support.Select(view => (view.Card.RaceBits, (float)view.Card.SupportValue)));
        var carriers =
            from view in support
            let ability = AbilityTable.Of(view.Card)
            where ability != null
            select (view.Card, Ability: ability, Level: ability.LevelOf(view, sums));
        var rules = world.Read("abilities").Rows.ToDictionary(row => row["ability"]);
        var abilities = new List<SupportAbility>();
        foreach (var (card, ability, level) in AbilityLevels.BestOfEach(carriers, c => c.Ability.Name, c => c.Level).Where(c => c.Level > 0))
        {
            var rule = rules[ability.Name];
            int effect = ability.Effects[level - 1];
            int lastTurn = ability.HasTurns ? ability.FirstTurn + ability.Turns - 1 : rule.Int("until");
            int until = lastTurn > 0 ? lastTurn : BattleSimulator.MostTurns;
            var changes = Change.Read(rule["does"], effect);
            abilities.Add(new SupportAbility(abilities.Count + 1, card, ability.Numbers(effect), changes, ability.FirstTurn, until, card.IsSupport));
        }
        return abilities;
    }
}
