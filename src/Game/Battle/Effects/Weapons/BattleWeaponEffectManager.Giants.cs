/*
 * Plays the attacks of the largest weapons as routines that each take one Strike, start their
 * visuals, mark those who are hurt with TouchAll and then call Land. Burn makes the particles for
 * three of them at a fixed place in the world, while the creature plays on the attacker's own
 * weapon object. Only the laser spends time waiting; the others do everything in their first step
 * and leave the rest to routines they started.
 */
namespace Orvo.Battle;

using Orvo.Utils;
using static BattleDefine;
using static BattleUtil;

/// <summary>The largest weapons: a creature, a siege platform, a capital ship, a fighter's laser.</summary>
public sealed partial class BattleWeaponEffectManager
{
    const string CannonSound = "se_battle_god_fire01";

    /// <summary>The places in the world from which the laser comes, for the viewer's side and the other one.</summary>
    static readonly Vector3[] RIZIZOVO_LASER_POS = [new(0, 1, 2), new(0, 1, 1.4f)];

    /// <summary>Where the platform stands on its card while it fires.</summary>
    static readonly Vector3 MERVOLK_MERCILESS_ACTION = new(-0.75f, 0.45f, -0.1f);

    IEnumerator<Wait> HUGE_CREATURE(Strike strike)
    {
        var animator = strike.Attacker.effect_weapon_anim;
        animator.Object.IsActive = true;
        animator.Rebind();
        // The object is placed only while isPlayEffect is false. CommonNearAnimation guards its
        // placing with the same flag on the attacker, so whichever runs first sets it for both.
        if (!strike.Attacker.isPlayEffect)
        {
            strike.Attacker.isPlayEffect = true;
            animator.Object.LocalPosition = new Vector3(0, -0.4f, -0.8f);
            animator.Object.LocalRotation = Quaternion.Identity;
        }

        animator.Play("Boss");
        PlaySound("se_factionbattle_title", SOUND_TYPE.OTHER);
        TouchAll(strike);
        Flourish.Show(strike.Target, "Bite", strike.Look.Color);
        Land(strike);
        // Runs on its own and hides the creature once the animation has played, so this routine
        // can end now.
        StartRoutine(BattleEffectManager.AutoStop(animator));
        yield break;
    }

    /// <summary>The whole picture shakes.</summary>
    IEnumerator<Wait> RIZIZOVO(Strike strike)
    {
        var attacker = strike.Attacker;
        var platform = attacker.effect_weapon_anim;
        platform.Object.IsActive = true;
        platform.Object.LocalPosition = MERVOLK_MERCILESS_ACTION;
        platform.Play("RizizovoAction1");
        // Side is the index into an array of two, so it must be 0 or 1.
        Burn(RIZIZOVO_LASER_PATH, CardPlace.InGap(RIZIZOVO_LASER_POS[attacker.Side]));
        Join(strike);
        TouchAll(strike);
        Land(strike);
        attacker.mervolk_rizizovo_count = 0;
        // Without a camera or its target object the shake is skipped; the results have already
        // landed by then.
        cameraTransform?.Get<BattleCamera>()?.TargetObj.Live?.Shake(new Vector3(-0.7f, 0, 0), 2);
        PlaySound(CannonSound, SOUND_TYPE.OTHER);
        yield break;
    }

    IEnumerator<Wait> DRUMHALT(Strike strike)
    {
        Burn(DRUMHALT_PATH, strike.Target.obj.Position);
        Join(strike);
        TouchAll(strike);
        Land(strike);
        PlaySound(CannonSound, SOUND_TYPE.OTHER);
        yield break;
    }

    IEnumerator<Wait> PALLISK_LASER(Strike strike)
    {
        const float aiming = 0.5f, burning = 1.5f;
        yield return Wait.Seconds(aiming);
        // Starts one unit from the attacker along its forward direction, after half a second of
        // aiming.
        var laser = Burn(PALLISK_LASER_PATH, strike.Attacker.obj.Position + new Vector3(0, 0, strike.Forward));
        if (strike.Attacker.ally_enemy_flag)
        {
            laser.Object.Get<RendererSortingOrder>()?.SortingOrder = 0;
        }
        else
        {
            // The other side's laser is turned half round to fire the opposite way, and its
            // particles start twice as large.
            laser.Object.LocalAngles = new Vector3(0, 180, 0);
            laser.StartSizeFactor = 2;
        }

        PlaySound(CannonSound, SOUND_TYPE.OTHER);
        Join(strike);
        TouchAll(strike);
        Land(strike);
        // The results have landed already; this only keeps the routine running, for about 2
        // seconds in all with the aiming.
        yield return Wait.Seconds(burning);
    }

    /// <summary>Particles that end by themselves.</summary>
    Particles Burn(string template, Vector3 place)
    {
        // Copied without a parent, so the fire stays where it is put even if a card moves.
        var fire = World.Templates.Copy(template, null).Get<Particles>()!;
        fire.Object.Position = place;
        StartRoutine(AutoDestroy(fire));
        return fire;
    }
}
