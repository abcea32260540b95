namespace Orvo.Battle;

using static BattleDefine;

/// <summary>Tells what becomes of a shot. That is known from the moment it is fired.</summary>
public static class ShotRules
{
    /// <summary>The target's blade knocks the bolt away. Other cards jump aside.</summary>
    public static bool IsParried(BattleCard attacker, BattleCard target) =>
        attacker.weaponCategory == WEAPON_CATEGORY.BLASTER && target.Weapon.Parries;

    /// <param name="result">What came of the first target, which decides.</param>
    /// <returns>How the shot goes on after its target; <see cref="REFLECT_FLAG.NONE"/> when it ends there.</returns>
    public static REFLECT_FLAG After(ACTION_RESULT result, BattleCard attacker, BattleCard? target) => result switch
    {
        ACTION_RESULT.REFLECT_DAMAGE or ACTION_RESULT.REFLECT_DEFEAT => REFLECT_FLAG.DAMAGE,
        ACTION_RESULT.REFLECT_AVOID => REFLECT_FLAG.AVOID_SHIELD,
        ACTION_RESULT.AVOID when target != null && IsParried(attacker, target) => REFLECT_FLAG.AVOID_VOSSEL,
        _ => REFLECT_FLAG.NONE,
    };
}
