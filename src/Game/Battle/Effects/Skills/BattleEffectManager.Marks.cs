namespace Orvo.Battle;

using static BattleCard;
using static BattleDefine;

/// <summary>What stays on a card for a turn: marks of raised and lowered strength, and the cloak. The replay takes them away again.</summary>
public sealed partial class BattleEffectManager
{
    const float CloakedAlpha = 0.2f, CloakingStep = 0.1f;

    void PowerUpEffectProc(BattleCard card)
    {
        card.powerUpParams = ContinuousEffectParams.Invoke;
        card.powerUpAnim = ShowMark(card, card.powerUpAnim, "Powerup");
        BattleUtil.SetAlpha(card.powerUpAnim.Object.Get<SurfaceRenderer>(), POWER_UP_ALPHA);
    }

    void PowerDownEffectProc(BattleCard card)
    {
        card.powerDownParams = ContinuousEffectParams.Invoke;
        card.powerDownAnim = ShowMark(card, card.powerDownAnim, "Powerdown");
    }

    /// <summary>Shows a mark that stays on the card: it is made once and shown again later.</summary>
    Animator ShowMark(BattleCard card, Animator? mark, string name)
    {
        if (mark.Exists)
        {
            mark.Object.IsActive = true;
            mark.Play(name);
            return mark;
        }

        var item = PlayEffectFunc(card, name, newObject: true)!;
        if (card.cardType == CARD_TYPE.CARD_TYPE_VEHICLE)
        {
            if (card.motionType == MOTION_TYPE.FLOAT && card.size != new Vector2(1, 2))
                item.LocalPosition += new Vector3(0, 0.1f, 0);
            float smaller = card.size == new Vector2(2, 2) ? 1.5f : 1.2f;
            item.LocalScale = new Vector3(0.7f / smaller, 1 / smaller, 1);
            item.SetParent(card.obj_card, keepsPlace: true);
        }
        else
        {
            item.SetParent(card.obj_card);
            item.LocalPosition = effectDic["Powerup"];
            item.LocalRotation = Quaternion.Identity;
            item.LocalScale = new Vector3(1.42f, 1.42f, 1);
        }

        return item.Get<Animator>()!;
    }

    void CloakingDevices(BattleCard card)
    {
        card.shader_changed = ContinuousEffectParams.Invoke;
        if (card.obj_card.Get<SurfaceRenderer>() is { } face && face.material != SHADER_CLOAKING_DEVICES)
        {
            face.material = SHADER_CLOAKING_DEVICES;
            BattleUtil.SetShaderFloat(card.obj_card, "_Alpha", 1);
            BattleUtil.SetShaderTexture(card.obj_card, "_NoiseTex", World.The<Pictures>()[NOISE_TEXTURE_PATH]);
        }

        card.shaderCoroutine?.Stop();
        card.shaderCoroutine = StartRoutine(CloakingDevicesProgress(card, false));
    }

    /// <summary>Shows the card's face again (true), or hides it in noise.</summary>
    public IEnumerator<Wait> CloakingDevicesProgress(BattleCard card, bool flag)
    {
        float alpha = BattleUtil.GetShaderFloat(card.obj_card, "_Alpha");
        while (flag ? alpha < 1 : alpha > CloakedAlpha)
        {
            alpha = Math.Clamp(alpha + (flag ? CloakingStep : -CloakingStep), CloakedAlpha, 1);
            BattleUtil.SetShaderFloat(card.obj_card, "_Alpha", alpha);
            yield return Wait.Step;
        }
    }
}
