/*
 * Shows and sounds the hits of a shot, using the hit data that SetBattleCard has looked up for the
 * attacker's weapon. Arrive calls ShowHit for the targets, while Hit calls ShowOn directly, and so
 * without the sound, when a reflected shot strikes its own attacker. ShowOn then either copies a
 * blast into the scene or plays a state on the card's object for effects.
 */
namespace Orvo.Battle;

using static BattleDefine;

/// <summary>Shows where a shot hits, and lets it be heard.</summary>
public partial class BattleCollisionBullet
{
    /// <summary>A blast of two pictures that overlap.</summary>
    const string DoubleHit = "BrommetHit";

    /// <summary>
    /// Null when the attacker's weapon has neither a picture nor a sound for its hits; ShowHit and
    /// ShowOn then do nothing.
    /// </summary>
    BattleHitEffect.HitEffectData? hitEffectData;

    void ShowHit()
    {
        if (hitEffectData == null || resultDic.Length == 0)
            return;
        if (hitEffectData.sound_label.Length > 0)
            BattleUtil.PlaySound(hitEffectData.sound_label, BattleUtil.SOUND_TYPE.OTHER);
        // For results of DAMAGE, AVOID and DEFEAT, flashes appear on the first and third targets,
        // but a blast only on the first. A blast is shown even if that first target was not hurt.
        foreach (var result in hitEffectData.isInstantiate ? resultDic.Take(1) : resultDic.Where(Hurts))
        {
            if (bMgr.GetCard(result.Target) is { } target)
                ShowOn(target);
        }
    }

    static bool Hurts(Blow result) => result.Result is ACTION_RESULT.DAMAGE or ACTION_RESULT.DEFEAT;

    void ShowBlast(BattleCard target, BattleHitEffect.HitEffectData hit)
    {
        if (hit.effect_name != DoubleHit)
        {
            AddBlast(target, hit, hit.effect_name);
            return;
        }

        AddBlast(target, hit, $"{DoubleHit}0");
        AddBlast(target, hit, $"{DoubleHit}1");
    }

    void AddBlast(BattleCard target, BattleHitEffect.HitEffectData hit, string state)
    {
        var blast = World.Templates.Copy(EFFECT_CARD_PATH);
        blast.Position = target.obj_card.Position + hit.position;
        blast.LocalScale = hit.scale;
        World.Find("3D/Card")?.Get<BattleBillboard>()?.AddEffect(blast);
        blast.Get<Animator>()?.Play(state);
    }

    /// <summary>Shows the hit as a blast of its own, or on the card's object for effects.</summary>
    void ShowOn(BattleCard target)
    {
        if (hitEffectData is not { effect_name.Length: > 0 } hit)
            return;
        if (hit.isInstantiate)
        {
            ShowBlast(target, hit);
            return;
        }

        if (hit.shader_name.Length > 0)
            target.effect_obj.Get<SurfaceRenderer>()?.material = hit.shader_name;
        bMgr.Weapons.ShowHit(target, hit.effect_name);
    }
}
