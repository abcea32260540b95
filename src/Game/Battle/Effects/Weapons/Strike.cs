namespace Orvo.Battle;

using Orvo.Engine;

/// <summary>One action of a turn: who strikes whom, and what the server says came of it. The results take effect once, whatever happens.</summary>
/// <param name="Records">The action, then its results.</param>
/// <param name="Target">Of the first result; the others follow their own.</param>
sealed class Strike(Json[] records, BattleCard attacker, BattleCard target)
{
    public BattleCard Attacker => attacker;

    public BattleCard Target => target;

    public WeaponLook Look { get; } = WeaponLook.Of(attacker);

    public Json[] Records => records;

    /// <summary>One for each card that is hit.</summary>
    public Json[] Results => records[1..];

    /// <summary>The results are applied, or a shot carries them.</summary>
    public bool IsDone { get; set; }

    /// <summary>Along the battle's long axis: away from the viewer for his own cards.</summary>
    public int Forward => attacker.ally_enemy_flag ? 1 : -1;
}
