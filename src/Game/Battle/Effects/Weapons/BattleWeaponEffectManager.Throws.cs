namespace Orvo.Battle;

using static BattleDefine;

/// <summary>Blades that are thrown, or go with a blaster, as long as the enemy is out of reach.</summary>
public sealed partial class BattleWeaponEffectManager
{
    /// <summary>Seconds for which the blade is held up before it flies.</summary>
    const float ReadyTime = 0.4f;

    IEnumerator<Wait> VOSSEL_THROW_COMMON(Strike strike)
    {
        var attacker = strike.Attacker;
        yield return Wait.All(VosselReady(attacker));
        attacker.effect_weapon_anim.Restart("Invisible");
        PlayWeaponSound(SwingSound);
        string blade = $"VosselThrow{attacker.Weapon.Blades[0]}";
        yield return Wait.All(CommonShoot(strike, new Missile(blade) { Rotation = new Vector3(90, 0, 0), Pace = 5, Waits = false, Order = 6 }));
    }

    static IEnumerator<Wait> VosselReady(BattleCard card)
    {
        card.ShowTrails(false);
        card.effect_weapon_anim.Restart("Set");
        yield return Wait.Seconds(ReadyTime);
    }

    IEnumerator<Wait> VosselThrowAndCombatCommonProcess(Strike strike) =>
        IsInReach(strike.Attacker) ? VOSSEL_COMMON(strike) : VOSSEL_THROW_COMMON(strike);

    IEnumerator<Wait> VosselAndBlusterCommonProcess(Strike strike) =>
        IsInReach(strike.Attacker) ? VOSSEL_COMMON(strike) : CommonBlaster(strike);

    /// <summary>This weapon fires when its bearer uses his skill, and strikes otherwise.</summary>
    IEnumerator<Wait> TRESSIK_BLASTER(Strike strike) =>
        bMgr.isInvokeSkill(strike.Attacker.unitID) ? CommonBlaster(strike) : VOSSEL_COMMON(strike);

    /// <summary>The picture of the light round what a card sends flying. Thrown blades draw a disc that tells their kind.</summary>
    internal static string GlowOf(WEAPON_CATEGORY family) => "battle/fx/" + family switch
    {
        WEAPON_CATEGORY.VOSSEL_THROW => "whirl-single",
        WEAPON_CATEGORY.VOSSEL_THROW_AND_COMBAT => "whirl",
        WEAPON_CATEGORY.VOSSEL_THROW_AND_COMBAT2 => "whirl-pair",
        WEAPON_CATEGORY.VOSSEL_THROW_DOUBLE_BRADE => "whirl-double",
        _ => "glow",
    };

    /// <summary>The lines have met, and the card stands in front.</summary>
    bool IsInReach(BattleCard card)
    {
        const float nearly = 0.01f;
        float depth = card.obj.LocalPosition.Z;
        bool isInFront = card.ally_enemy_flag ? depth + nearly >= CardPlace.DepthOf(0, 0) : depth - nearly <= CardPlace.DepthOf(1, 0);
        return isInFront && bMgr.getCurrentIntervalNum() <= 0;
    }
}
