namespace Orvo.Server;

/// <summary>One of the two sides of a battle.</summary>
sealed class BattleTeam(string name, long userId, Side side, IReadOnlyList<Fighter> fighters)
{
    public string Name => name;

    public long UserId => userId;

    public Side Side => side;

    public List<Fighter> Fighters { get; } = [.. fighters];

    public List<SupportAbility> Abilities { get; init; } = [];

    public Fighter Leader => Fighters.Find(fighter => fighter.IsLeader) ?? Fighters[0];

    /// <summary>Those on the field.</summary>
    public IEnumerable<Fighter> Standing => Fighters.Where(fighter => fighter is { IsAlive: true, IsReserve: false });

    public bool HasFallen => !Standing.Any();

    /// <summary>Cards that lead well raise everyone.</summary>
    public bool HasLeaderBonus => Leader.Card.Flags.Contains("leader");

    /// <summary>The first free place for a card, front row first.</summary>
    public (int Row, int Column)? FreePlace(Card card)
    {
        for (var row = 0; row + card.Depth <= 3; row++)
        {
            for (var column = 0; column + card.Width <= 6; column++)
            {
                var (top, left) = (row, column);
                if (!Standing.Any(f => top < f.Row + f.Card.Depth && f.Row < top + card.Depth && left < f.Column + f.Card.Width && f.Column < left + card.Width))
                    return (row, column);
            }
        }
        return null;
    }
}
