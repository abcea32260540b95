namespace Orvo.Battle;

using static BattleDefine;

/// <summary>Shows where a shot hits, and lets it be heard.</summary>
public partial class BattleCollisionBullet
{
    /// <summary>A blast of two pictures that overlap.</summary>
    const string DoubleHit = "BrommetHit";

    static readonly Vector3 BeforeFace = new(0, 0, -0.1f);

    BattleHitEffect.HitEffectData? hitEffectData;

    void ShowHit()
    {
        if (hitEffectData == null || resultDic.Length == 0)
            return;
        if (hitEffectData.sound_label.Length > 0)
            BattleUtil.PlaySound(hitEffectData.sound_label, BattleUtil.SOUND_TYPE.OTHER);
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

        target.effect_obj.LocalPosition = BeforeFace;
        if (hit.shader_name.Length > 0)
            target.effect_obj.Get<SurfaceRenderer>()?.material = hit.shader_name;
        Show(target, hit.effect_name);
    }

    void ShowMiss(BattleCard target) => Show(target, "Miss");

    void Show(BattleCard target, string state)
    {
        target.effect_obj.IsActive = true;
        target.effect_anim.Restart(state);
        bMgr.Weapons.StartRoutine(Auto_Stop(target.effect_anim, state)); // the shot itself is soon gone
    }

    static IEnumerator<Wait> Auto_Stop(Animator effect, string state)
    {
        while (effect.Exists && effect.Is(state) && effect.Progress <= 1)
            yield return Wait.Step;
        if (effect.Exists && effect.Is(state))
            effect.Object.IsActive = false;
    }
}
