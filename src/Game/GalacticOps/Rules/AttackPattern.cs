namespace Orvo.GalacticOperations;

/// <summary>The attack that a status post reports.</summary>
enum AttackPattern
{
    Normal,

    /// <summary>The full attack, which costs BP.</summary>
    Max,
    None,
}
