namespace Orvo.Battle;

using System.Numerics;
using Orvo.Engine;
using static BattleDefine;

/// <summary>Short animations on cards: skills, states and what happens to a card. Each has a name, which is also its state in the template.</summary>
public sealed partial class BattleEffectManager : Component
{
    /// <summary>How fast they play.</summary>
    const float CARD_EFFECT_ANIMATION_SPEED = 1.5f;

    /// <summary>Effects on cards that are hidden when they have played.</summary>
    readonly List<Animator> autoStopList = [];

    BattleManager bMgr = null!;

    /// <summary>Where each effect sits on its card. The tables that come with battles add more.</summary>
    readonly Dictionary<string, Vector3> effectDic = [];

    public void Initialize(BattleManager manager)
    {
        bMgr = manager;
        effectDic.Clear();
        foreach (var (name, place) in CardEffects.Places)
            effectDic.Add(name, place);
    }

    /// <returns>The new object; null when the card's own one plays, or nothing does.</returns>
    public SceneObject? PlayEffect(BattleCard card, EFFECT_TYPE type, bool newObject = false) =>
        CardEffects.NameOf(type) is { } name ? PlayEffectFunc(card, name, newObject, SkillSign.Of(type)) : Miss(type);

    /// <param name="name">Of the effect's state.</param>
    /// <param name="sign">For those that tell which value changes.</param>
    public SceneObject? PlayEffect(BattleCard card, string name, bool newObject = false, string? sign = null) =>
        effectDic.ContainsKey(name) ? PlayEffectFunc(card, name, newObject, sign) : Miss(name);

    /// <summary>On any object with the states of an effect; its place and speed stay.</summary>
    public void PlayEffectFree(Animator? animator, EFFECT_TYPE type)
    {
        if (CardEffects.NameOf(type) is not { } name)
        {
            Miss(type);
            return;
        }

        if (!animator.Exists)
            return;
        animator.Object.IsActive = true;
        animator.Rebind();
        animator.Play(name);
        autoStopList.Add(animator);
    }

    /// <summary>Runs for the whole battle and switches off effects that have played.</summary>
    public IEnumerator<Wait> AutoStop()
    {
        while (true)
        {
            for (int i = autoStopList.Count - 1; i >= 0; i--)
            {
                if (!HasPlayed(autoStopList[i]))
                    continue;
                if (autoStopList[i].Exists)
                    autoStopList[i].Object.IsActive = false;
                autoStopList.RemoveAt(i);
            }

            yield return Wait.Step;
        }
    }

    /// <summary>Switches an effect off when it has played once.</summary>
    public static IEnumerator<Wait> AutoStop(Animator animator)
    {
        while (!HasPlayed(animator))
            yield return Wait.Step;
        if (animator.Exists)
            animator.Object.IsActive = false;
    }

    static bool HasPlayed(Animator animator) => !animator.Exists || !animator.Object.IsOn || animator.Progress > 1;

    SceneObject? PlayEffectFunc(BattleCard card, string name, bool newObject, string? sign = null)
    {
        var item = newObject ? World.Templates.Copy(EFFECT_CARD_PATH, card.obj) : card.effect_obj;
        var animator = newObject ? item.Get<Animator>()! : card.effect_anim;
        item.IsActive = true;
        (item.LocalPosition, item.LocalRotation) = (effectDic[name], Quaternion.Identity);
        animator.Rebind();
        animator.speed = CARD_EFFECT_ANIMATION_SPEED;
        animator.Play(name);
        ShowSign(item, sign);
        if (newObject)
        {
            item.Name = name;
            return item;
        }

        item.LocalScale = CARD_EFFECT_SCALE * RoundOn(card);
        autoStopList.Add(animator);
        return null;
    }

    /// <summary>Wide and high cards are stretched: what lies on them must not be.</summary>
    internal static Vector3 RoundOn(BattleCard card)
    {
        var stretch = card.obj.LocalScale;
        float least = Math.Min(stretch.X, stretch.Y);
        return new Vector3(least / stretch.X, least / stretch.Y, 1);
    }

    static void ShowSign(SceneObject effect, string? sign) =>
        effect.Find<Quad>("Sign")?.texture = World.The<Pictures>()[sign ?? "icon/blade"];

    SceneObject? Miss(object what)
    {
        World.Log.Note("battle", $"Missing Skill!!! {what}");
        return null;
    }
}
