namespace Orvo.Server;

/// <summary>One of the two sides of a battle.</summary>
sealed class BattleTeam(string name, long userId, Side side, IReadOnlyList<Fighter> fighters)
{
    public string Name => name;

    public long UserId => userId;

    public Side Side => side;

    /// <summary>Whether the side is called like the card that leads it, which has another name in each language.</summary>
    public bool IsNamedAfterLeader { get; init; }

    public string NameIn(string language) => IsNamedAfterLeader ? Leader.Card.Name(language) : Name;

    public List<Fighter> Fighters { get; } = [.. fighters];

    public List<SupportAbility> Abilities { get; init; } = [];

    /// <summary>Whether this is the player's formation, not the attack deck.</summary>
    public bool IsFormation { get; init; }

    public Fighter Leader => Fighters.Find(fighter => fighter.IsLeader) ?? Fighters[0];

    /// <summary>The cards on the field.</summary>
    public IEnumerable<Fighter> Standing => Fighters.Where(fighter => fighter is { IsAlive: true, IsReserve: false });

    public bool HasFallen => !Standing.Any();

    /// <summary>Whether any card fights for its own side, and so fights better.</summary>
    public bool HasSideBonus => Fighters.Exists(fighter => fighter.Card.Side == side);

    /// <summary>Whether the leader is a card that leads well, and so raises everyone.</summary>
    public bool HasLeaderBonus => Leader.Card.Flags.Contains("leader");

    /// <summary>What the side is worth at a glance.</summary>
    public int Strength => (int)Math.Round(Fighters.Where(fighter => !fighter.IsReserve).Sum(fighter => fighter.Strength));

    /// <summary>The first free place for a card, front row first.</summary>
    public (int Row, int Column)? FreePlace(Card card) =>
        Arrangement.FreePlace(card, bestRow: 0, Standing.Aggregate(0, static (taken, other) => taken | Arrangement.Cells(other.Card, other.Row, other.Column)));
}
