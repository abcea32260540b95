namespace Orvo.Battle;

using static BattleDefine;

/// <summary>What a result does to a card's green bar and its stacks. Blows of a turn may land in another order than the server has counted them.</summary>
/// <param name="Bar">The width of the bar afterwards.</param>
/// <param name="Stacks">The number of stacks afterwards.</param>
/// <param name="IsFelt">Off: the card doesn't even flinch.</param>
public readonly record struct LifeGauge(float Bar, int Stacks, bool IsFelt)
{
    /// <param name="ratio">The share of life that the server names.</param>
    /// <param name="stacks">The stacks that the server names.</param>
    /// <param name="isLate">A later result has been shown already: its numbers hold.</param>
    public LifeGauge After(ACTION_RESULT result, float ratio, int stacks, bool isStackable, bool isLate)
    {
        bool isHealing = result == ACTION_RESULT.RECOVER;
        if (!isStackable && !isHealing && ratio > Bar)
            return this with { IsFelt = false };
        if (isLate)
            return this with { IsFelt = true };
        if (!isStackable)
            return new(ratio, Stacks, true);
        // The next one of the stack begins with a full bar, so here it may rise.
        bool counts = stacks < Stacks || isHealing;
        return new(counts || ratio < Bar ? ratio : Bar, counts ? stacks : Stacks, true);
    }
}
