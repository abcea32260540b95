namespace Orvo.Battle;

/// <summary>How a weapon's attack is shown.</summary>
/// <param name="HoldsTurn">The next turn waits for its end.</param>
/// <param name="HealsSelf">Aimed at its own bearer, it shows a plain healing instead.</param>
sealed record Attack(Func<BattleWeaponEffectManager, Strike, IEnumerator<Wait>> Show, bool HoldsTurn = true, bool HealsSelf = true);
