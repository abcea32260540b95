namespace Orvo.Battle;

using static BattleCard;
using static BattleDefine;

/// <summary>Takes away marks that stay on a card for a turn: raised and lowered strength, a stun, a cloak.</summary>
static class LastingMarks
{
    const string Stun = "Stun", Idle = "Idle";

    /// <summary>Looks after the marks of all cards. A turn calls this once, when it has begun.</summary>
    public static void CardStateUpdate(BattleBoard board, BattleEffectManager effects)
    {
        foreach (var card in board)
        {
            PowerUpStatUpdate(card);
            PowerDownStatUpdate(card);
            StunStatUpdate(card);
            CloakingStatUpdate(card, effects);
        }
    }

    static void PowerUpStatUpdate(BattleCard card)
    {
        if (Age(ref card.powerUpParams))
        {
            Hide(card.powerUpAnim);
            BattleUtil.SetAlpha(card.minus_status.anim.Object.Get<SurfaceRenderer>(), 1);
        }
    }

    static void PowerDownStatUpdate(BattleCard card)
    {
        if (Age(ref card.powerDownParams))
            Hide(card.powerDownAnim);
    }

    static void StunStatUpdate(BattleCard card)
    {
        var mark = card.minus_status;
        if (mark.name == Stun && mark.count >= 0 && ++mark.count == 2)
        {
            mark.anim.Rebind();
            Hide(mark.anim);
        }
    }

    /// <summary>Lets a cloaked card come back out of the noise.</summary>
    static void CloakingStatUpdate(BattleCard card, BattleEffectManager effects)
    {
        if (!Age(ref card.shader_changed))
            return;
        card.shaderCoroutine?.Stop();
        card.shaderCoroutine = effects.StartRoutine(effects.CloakingDevicesProgress(card, true));
    }

    /// <summary>Makes a mark one turn older.</summary>
    /// <returns>True when its time is over. New marks stay for one more update.</returns>
    static bool Age(ref ContinuousEffectParams state)
    {
        bool isOver = state == ContinuousEffectParams.Delete;
        state = state == ContinuousEffectParams.Invoke ? ContinuousEffectParams.Delete : ContinuousEffectParams.None;
        return isOver;
    }

    static void Hide(Animator? mark)
    {
        if (!mark.Exists)
            return;
        mark.Play(Idle);
        mark.Object.IsActive = false;
    }

    public static void ShowStun(BattleCard card)
    {
        var mark = card.minus_status;
        var item = mark.anim.Object;
        item.IsActive = true;
        if (mark.name != Stun)
        {
            mark.name = Stun;
            item.LocalScale = new Vector3(STUN_SCALE * CARD_RATIO, STUN_SCALE, 1);
        }

        mark.anim.Restart(Stun);
        mark.count = 0;
        BattleUtil.SetAlpha(item.Get<SurfaceRenderer>(), card.powerUpParams == ContinuousEffectParams.None ? 1 : STUN_ALPHA);
    }
}
