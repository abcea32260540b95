namespace Orvo.Battle;

using System.Numerics;
using Orvo.Engine;
using static BattleDefine;

/// <summary>What is seen and heard where a shot hits.</summary>
public partial class BattleCollisionBullet
{
    /// <summary>A blast of two pictures that overlap.</summary>
    const string DoubleHit = "BrommetHit";

    static readonly Vector3 BeforeFace = new(0, 0, -0.1f);

    BattleHitEffect? _hit;

    void ShowHit()
    {
        if (_hit == null || resultDic.Length == 0)
            return;
        if (_hit.Sound.Length > 0)
            BattleUtil.PlaySound(_hit.Sound, BattleUtil.SOUND_TYPE.OTHER);
        if (_hit.IsNewObject)
        {
            if (TargetOf(resultDic[0]) is { } first)
                ShowBlast(first, _hit);
            return;
        }

        foreach (var result in resultDic)
        {
            if ((ACTION_RESULT)ToInt(result["result"]) is ACTION_RESULT.DAMAGE or ACTION_RESULT.DEFEAT && TargetOf(result) is { } target)
                ShowOn(target);
        }
    }

    BattleCard? TargetOf(Json result) => bMgr.GetCard(ToInt(result["tunid"]));

    void ShowBlast(BattleCard target, BattleHitEffect hit)
    {
        if (hit.Name != DoubleHit)
        {
            AddBlast(target, hit, hit.Name);
            return;
        }

        AddBlast(target, hit, $"{DoubleHit}0");
        AddBlast(target, hit, $"{DoubleHit}1");
    }

    void AddBlast(BattleCard target, BattleHitEffect hit, string state)
    {
        var blast = World.Templates.Copy(EFFECT_CARD_PATH);
        blast.Position = target.obj_card.Position;
        blast.LocalScale = hit.Scale;
        World.Find("3D/Card")?.Get<BattleBillboard>()?.AddEffect(blast);
        blast.Get<Animator>()?.Play(state);
    }

    /// <summary>On the card's own object for effects.</summary>
    void ShowOn(BattleCard target)
    {
        if (_hit is not { Name.Length: > 0 } hit)
            return;
        target.effect_obj.LocalPosition = BeforeFace;
        if (hit.Material.Length > 0)
            target.effect_obj.Get<SurfaceRenderer>()?.material = hit.Material;
        Show(target, hit.Name);
    }

    void ShowMiss(BattleCard target) => Show(target, "Miss");

    void Show(BattleCard target, string state)
    {
        target.effect_obj.IsActive = true;
        target.effect_anim.Rebind();
        target.effect_anim.Play(state);
        bMgr.Weapons.StartRoutine(HideAfter(target.effect_anim, state)); // the shot itself is soon gone
    }

    static IEnumerator<Wait> HideAfter(Animator effect, string state)
    {
        while (effect.Exists && effect.Is(state) && effect.Progress <= 1)
            yield return Wait.Step;
        if (effect.Exists && effect.Is(state))
            effect.Object.IsActive = false;
    }
}
