namespace Orvo.Battle;

using static BattleDefine;

/// <summary>Blows from close by. The card's own weapon swings; which one it is doesn't matter here.</summary>
public sealed partial class BattleWeaponEffectManager
{
    /// <summary>Seconds at most before somebody strikes: a line of cards doesn't move as one.</summary>
    const float NEAR_ATTACK_RANDOM_TIME = 0.7f;

    /// <summary>Seconds from the beginning of a swing to the blow.</summary>
    const float NEAR_ATTACK_DAMAGE_WAIT = 0.125f;

    const string SwingSound = "se_battle_vossel_swing", ShockSound = "se_battle_boss_dengeki";

    /// <param name="category">Four blades have a sound of their own for the third swing.</param>
    /// <param name="swings">Spinning blades have a fourth.</param>
    IEnumerator<Wait> VOSSEL_COMMON(Strike strike, WEAPON_CATEGORY category = WEAPON_CATEGORY.VOSSEL, int swings = 3)
    {
        int swing = World.Random.Next(1, swings + 1);
        yield return Hesitate(NEAR_ATTACK_RANDOM_TIME);
        strike.Attacker.ShowTrails(true); // blades that can be thrown are drawn only now
        Swing(strike.Attacker.effect_weapon_anim, swing);
        ShowBlow(strike, isBackhand: swing == 2);
        yield return Wait.Seconds(NEAR_ATTACK_DAMAGE_WAIT);
        Land(strike);
        if (strike.Target.cardType != CARD_TYPE.CARD_TYPE_VEHICLE)
            ShowHit(strike.Target, "VosselHit");
        PlayWeaponSound(category == WEAPON_CATEGORY.VOSSEL_4 && swing == 3 ? "se_battle_boss_vossel_spin" : SwingSound);
    }

    /// <summary>The staff strikes first, the blade follows.</summary>
    IEnumerator<Wait> VOSSEL_KOLTREN(Strike strike)
    {
        yield return Hesitate(NEAR_ATTACK_RANDOM_TIME);
        if (strike.Attacker.effect_weapon_anim_add.Exists)
            Swing(strike.Attacker.effect_weapon_anim_add, World.Random.Next(1, 4));
        StartRoutine(BattleUtil.CallMethodAsync(() => PlayWeaponSound(ShockSound), 0));
        yield return Wait.All(VOSSEL_COMMON(strike));
    }

    IEnumerator<Wait> KOLTREN(Strike strike)
    {
        yield return Hesitate(NEAR_ATTACK_RANDOM_TIME);
        Swing(strike.Attacker.effect_weapon_anim, World.Random.Next(1, 4));
        ShowBlow(strike);
        yield return Wait.Seconds(NEAR_ATTACK_DAMAGE_WAIT);
        Land(strike);
        PlayWeaponSound(ShockSound);
    }

    IEnumerator<Wait> BLOW(Strike strike)
    {
        yield return Hesitate(NEAR_ATTACK_RANDOM_TIME);
        ShowThrust(strike);
        ShowHit(strike.Target, "BlowHit");
        Land(strike);
        PlayWeaponSound("se_quest_attack_human");
    }

    /// <summary>The target is thrown back and returns; nobody waits for that.</summary>
    IEnumerator<Wait> SHOCK_PUSH(Strike strike)
    {
        yield return Hesitate(NEAR_ATTACK_RANDOM_TIME);
        ShowThrust(strike);
        StartRoutine(beMgr.ShockPush(strike.Target));
        Land(strike);
    }

    static void Swing(Animator weapon, int number) => weapon.Restart($"Action{number}");

    /// <summary>Plays a hit, or a miss, on the card's own object for effects.</summary>
    internal void ShowHit(BattleCard card, string state)
    {
        if (card.ShowsItsFall)
            return;
        card.effect_obj.IsActive = true;
        card.effect_anim.Rebind(); // before the place is set: it puts back that of the last effect
        card.effect_obj.LocalPosition = new Vector3(0, 0, -0.1f);
        card.effect_anim.Play(state);
        StartRoutine(BattleEffectManager.AutoStop(card.effect_anim));
    }
}
