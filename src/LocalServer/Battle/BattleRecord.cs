namespace Orvo.Server;

/// <summary>A battle that has been fought.</summary>
sealed record BattleRecord(BattleTeam[] Teams, IReadOnlyList<Fighter> Units, IReadOnlyList<Card> Skills)
{
    /// <summary>What each side was worth when it came to the fight, in which others may join it.</summary>
    public int[] Strengths { get; } = [.. Teams.Select(static team => team.Strength)];

    /// <summary>What happened before the first turn.</summary>
    public BattleTurn Opening { get; } = new();

    public List<BattleTurn> Turns { get; } = [];

    /// <summary>The side that has won: 0 the attackers, 1 the defenders, null in a draw.</summary>
    public int? Winner { get; set; }

    public int TurnLimit { get; set; } = BattleSimulator.MostTurns;

    public bool IsOutOfTime { get; set; }
}
