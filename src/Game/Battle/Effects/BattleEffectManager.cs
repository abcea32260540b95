namespace Orvo.Battle;

using Orvo.Engine;

/// <summary>Skills and states on cards: what they look like.</summary>
public sealed class BattleEffectManager : Component
{
    public void Initialize(BattleManager manager)
    {
    }

    /// <summary>Runs for the whole battle and switches off effects that have played.</summary>
    public IEnumerator<Wait> AutoStop()
    {
        yield break;
    }

    /// <returns>The new object; null when the card's own one plays.</returns>
    public SceneObject? PlayEffect(BattleCard card, BattleDefine.EFFECT_TYPE type, bool newObject = false) => null;

    public void PlayEffectFree(Animator animator, BattleDefine.EFFECT_TYPE type)
    {
    }

    /// <param name="skill">What the turn says of the skill.</param>
    /// <param name="info">Its entry in the list of skills.</param>
    public void PlayEffectList(Json skill, Json info, bool isBeforeBattle)
    {
    }

    /// <summary>Shows the card's face again (true), or hides it in noise.</summary>
    public IEnumerator<Wait> CloakingDevicesProgress(BattleCard card, bool flag)
    {
        yield break;
    }

    /// <summary>The card is thrown back and returns.</summary>
    public IEnumerator<Wait> ShockPush(BattleCard card)
    {
        yield break;
    }
}
