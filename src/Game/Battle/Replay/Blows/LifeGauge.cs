namespace Orvo.Battle;

using static BattleDefine;

/// <summary>The life and stacks of a card, as they are shown. Blows of a turn may land in another order than the server has counted them.</summary>
/// <param name="Life">The hit points on the green bar.</param>
/// <param name="Stacks">The number on the counter.</param>
public readonly record struct LifeGauge(int Life, int Stacks)
{
    /// <summary>Works out what the card shows after a blow.</summary>
    /// <param name="told">Life and stacks that are left, as the server has counted.</param>
    /// <param name="isLate">A blow that counts later has landed before: its numbers hold.</param>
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
