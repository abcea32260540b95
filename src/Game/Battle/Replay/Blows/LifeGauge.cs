namespace Orvo.Battle;

using static BattleDefine;

/// <summary>What a result does to a card's life and its stacks. Blows of a turn may land in another order than the server has counted them.</summary>
/// <param name="Life">What the green bar shows.</param>
/// <param name="Stacks">What the counter shows.</param>
public readonly record struct LifeGauge(int Life, int Stacks)
{
    /// <param name="told">What the server says is left.</param>
    /// <param name="isLate">A later result has been shown already: its numbers hold.</param>
    /// <returns>Null when the card doesn't even flinch: a blow never heals.</returns>
    public LifeGauge? After(ACTION_RESULT result, LifeGauge told, bool isStackable, bool isLate)
    {
        bool isHealing = result == ACTION_RESULT.RECOVER;
        if (!isStackable && !isHealing && told.Life > Life)
            return null;
        if (isLate)
            return this;
        if (!isStackable)
            return this with { Life = told.Life };

        // The next one of the stack begins with a full bar, so here it may rise.
        return told.Stacks < Stacks || isHealing ? told : this with { Life = Math.Min(Life, told.Life) };
    }
}
