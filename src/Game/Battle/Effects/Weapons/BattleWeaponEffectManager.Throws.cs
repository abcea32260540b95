namespace Orvo.Battle;

/// <summary>Blades that are thrown, or go with a blaster, as long as the enemy is out of reach.</summary>
public sealed partial class BattleWeaponEffectManager
{
    /// <summary>In which the blade is held up before it flies.</summary>
    const float ReadyTime = 0.4f;

    /// <param name="color">The end of the animation's name.</param>
    IEnumerator<Wait> VOSSEL_THROW_COMMON(Strike strike, string color)
    {
        var attacker = strike.Attacker;
        yield return Wait.All(VosselReady(attacker));
        attacker.effect_weapon_anim.Restart("Invisible");
        PlayWeaponSound(SwingSound);
        yield return Wait.All(CommonShoot(strike, new Missile($"VosselThrow{color}") { Rotation = new Vector3(90, 0, 0), Pace = 5, Waits = false, Order = 6 }));
    }

    static IEnumerator<Wait> VosselReady(BattleCard card)
    {
        card.ShowTrails(false);
        card.effect_weapon_anim.Restart("Set");
        yield return Wait.Seconds(ReadyTime);
    }

    IEnumerator<Wait> VosselThrowAndCombatCommonProcess(Strike strike, string color) =>
        IsInReach(strike.Attacker) ? VOSSEL_COMMON(strike) : VOSSEL_THROW_COMMON(strike, color);

    IEnumerator<Wait> VosselAndBlusterCommonProcess(Strike strike) =>
        IsInReach(strike.Attacker) ? VOSSEL_COMMON(strike) : CommonBlaster(strike);

    /// <summary>It fires when its bearer uses his skill.</summary>
    IEnumerator<Wait> TRESSIK_BLASTER(Strike strike) =>
        bMgr.isInvokeSkill(strike.Attacker.unitID) ? CommonBlaster(strike) : VOSSEL_COMMON(strike);

    /// <summary>The lines have met, and the card stands in front.</summary>
    bool IsInReach(BattleCard card)
    {
        const float nearly = 0.01f;
        float depth = card.obj.LocalPosition.Z;
        bool isInFront = card.ally_enemy_flag ? depth + nearly >= CardPlace.DepthOf(0, 0) : depth - nearly <= CardPlace.DepthOf(1, 0);
        return isInFront && bMgr.getCurrentIntervalNum() <= 0;
    }
}
