/*
 * Shows attacks that play on the attacker's own weapon object, and healing on a friend.
 * CommonNearAnimation waits a random moment, places the weapon if needed, plays it and lands the
 * results after the delay of a blow. CommonCardEffect has no such delay and hands its single
 * result straight to ReceiveDamage. Both leave it to AutoStop to hide what has played.
 */
namespace Orvo.Battle;

using static BattleDefine;
using static BattleUtil;

/// <summary>Attacks that reach out from the attacker's own card, and healing.</summary>
public sealed partial class BattleWeaponEffectManager
{
    IEnumerator<Wait> CommonNearAnimation(Strike strike, NearBlow blow)
    {
        yield return Hesitate(NEAR_ATTACK_RANDOM_TIME);
        var attacker = strike.Attacker;
        var animator = attacker.effect_weapon_anim;
        animator.Object.IsActive = true;
        animator.Rebind();
        if (!attacker.isPlayEffect)
        {
            attacker.isPlayEffect = true;
            var item = animator.Object;
            if (blow.Material.Length > 0 && item.Get<SurfaceRenderer>() is { } surface)
                surface.material = blow.Material;
            // Forward is 1 or -1, so for one side the place is mirrored on all three axes: (0,
            // 0.5, -0.1) becomes (0, -0.5, 0.1).
            item.LocalPosition = blow.Place * strike.Forward;
            item.LocalAngles = new Vector3(0, 0, attacker.ally_enemy_flag ? 0 : 180);
            // A blow without a scale keeps the one the object has.
            item.LocalScale = blow.Scale ?? item.LocalScale;
        }

        animator.Play(blow.State);
        ShowThrust(strike);
        PlayWeaponSound(blow.Sound);
        yield return Wait.Seconds(NEAR_ATTACK_DAMAGE_WAIT);
        TouchAll(strike);
        Land(strike);
        StartRoutine(BattleEffectManager.AutoStop(animator));
    }

    /// <summary>A friend is healed. Only the first result counts.</summary>
    IEnumerator<Wait> CommonCardEffect(Strike strike, string state)
    {
        ShowHealing(strike.Target, state);
        Join(strike);
        Touch(strike, strike.Target);
        if (!strike.Attacker.death_flag) // it would stand up again
            strike.Attacker.obj_card_anim.Restart(state);

        // Marks the strike as done by hand, since the result goes to ReceiveDamage directly and
        // not through Land. Results must hold at least one entry.
        strike.IsDone = true;
        bMgr.ReceiveDamage(strike.Results[0], strike.Attacker, strike.Target);
        yield break;
    }

    /// <summary>
    /// Uses the animator of plus_status and not effect_obj, on which ShowHit plays. Place, turn and
    /// scale are set anew each time.
    /// </summary>
    void ShowHealing(BattleCard card, string state)
    {
        var animator = card.plus_status.anim;
        var item = animator.Object;
        item.IsActive = true;
        item.LocalPosition = new Vector3(0, 0, -0.1f);
        item.LocalRotation = Quaternion.Identity;
        item.LocalScale = HealingScale(card);
        animator.Restart(state);
        StartRoutine(BattleEffectManager.AutoStop(animator));
        PlaySound("se_battle_heal_01", SOUND_TYPE.OTHER);
    }

    internal static Vector3 HealingScale(BattleCard card)
    {
        // A vehicle's face is stretched the other way round than its cells.
        if (card.cardType == CARD_TYPE.CARD_TYPE_VEHICLE)
            return new Vector3(RECOVER_VEHICLE_SCALE * card.size.Y, RECOVER_VEHICLE_SCALE * card.size.X, 1);
        // The shorter side counts, so the effect stays square: a size of 2 by 3 gives twice the
        // base scale both ways, where a vehicle would get factors of 3 and 2.
        return RECOVER_CHARACTER_BASE_SCALE * new Vector3(new Vector2(Math.Min(card.size.X, card.size.Y)), 1);
    }
}
