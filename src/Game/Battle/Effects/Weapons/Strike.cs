namespace Orvo.Battle;

/// <summary>One action of a turn: who strikes whom, and what the server says came of it. The results take effect once, whatever happens.</summary>
/// <param name="Results">The results, one for each card that is hit.</param>
/// <param name="Target">The card of the first result. The other results name their own.</param>
sealed record Strike(Blow[] Results, BattleCard Attacker, BattleCard Target)
{
    public WeaponLook Look { get; init; } = WeaponLook.Of(Attacker.Weapon);

    /// <summary>The results are applied, or a shot carries them.</summary>
    public bool IsDone { get; set; }

    /// <summary>Along the battle's long axis: away from the viewer for his own cards.</summary>
    public int Forward => Attacker.ally_enemy_flag ? 1 : -1;
}
