namespace Orvo.Battle;

using static BattleDefine;

/// <summary>Short animations on cards: skills, states and what happens to a card. Each has a name, which is also its state in the template.</summary>
public sealed partial class BattleEffectManager : Component
{
    /// <summary>How fast the effects on cards play.</summary>
    const float CARD_EFFECT_ANIMATION_SPEED = 1.5f;

    /// <summary>Effects on cards that are hidden when they have played.</summary>
    readonly List<AutoStopObj> autoStopList = [];

    BattleManager bMgr = null!;

    /// <summary>Where each effect sits on its card. The tables that come with battles add more.</summary>
    readonly Dictionary<string, Vector3> effectDic = [];

    public IReadOnlyDictionary<string, Vector3> EffectDic => effectDic;

    public void Initialize(BattleManager manager)
    {
        bMgr = manager;
        effectDic.Clear();
        foreach (var (name, place) in CardEffects.Places)
            effectDic.Add(name, place);
    }

    /// <returns>The new object; null when the card's own one plays, or nothing does.</returns>
    public SceneObject? PlayEffect(BattleCard card, EFFECT_TYPE type, bool newObject = false) =>
        GetEffectCardName(type) is { Length: > 0 } name ? PlayEffectFunc(card, name, newObject) : Miss(type);

    /// <param name="name">The effect, which is also its state in the template.</param>
    public SceneObject? PlayEffect(BattleCard card, string name, bool newObject = false) =>
        effectDic.ContainsKey(name) ? PlayEffectFunc(card, name, newObject) : Miss(name);

    /// <summary>Plays an effect on any object that has its states. The object's place and speed stay.</summary>
    public void PlayEffectFree(Animator? animator, EFFECT_TYPE type)
    {
        if (GetEffectCardName(type) is not { Length: > 0 } name)
        {
            Miss(type);
            return;
        }

        if (!animator.Exists)
            return;
        animator.Object.IsActive = true;
        animator.Restart(name);
        autoStopList.Add(new(animator.Object, animator));
    }

    /// <summary>Runs for the whole battle and switches off effects that have played.</summary>
    public IEnumerator<Wait> AutoStop()
    {
        while (true)
        {
            for (int i = autoStopList.Count - 1; i >= 0; i--)
            {
                if (!HasPlayed(autoStopList[i].anim))
                    continue;
                autoStopList[i].go.Live?.IsActive = false;
                autoStopList.RemoveAt(i);
            }

            yield return Wait.Step;
        }
    }

    /// <summary>Switches an effect off when it has played once.</summary>
    public static IEnumerator<Wait> AutoStop(Animator animator) => AutoMethod(animator, () => animator.Live?.Object.IsActive = false);

    /// <summary>Does something when an animation has played once.</summary>
    public static IEnumerator<Wait> AutoMethod(Animator animator, BattleMethod method)
    {
        while (!HasPlayed(animator))
            yield return Wait.Step;
        method();
    }

    static bool HasPlayed(Animator animator) => !animator.Exists || !animator.Object.IsOn || animator.Progress > 1;

    /// <summary>Finds the name of a skill's effect. Empty when there is nothing to see.</summary>
    static string GetEffectCardName(EFFECT_TYPE type) => SkillLook.Of(type).Effect;

    SceneObject? PlayEffectFunc(BattleCard card, string name, bool newObject)
    {
        if (!newObject && card.ShowsItsFall)
            return null;
        var item = newObject ? World.Templates.Copy(EFFECT_CARD_PATH, card.obj) : card.effect_obj;
        var animator = newObject ? item.Get<Animator>()! : card.effect_anim;
        item.IsActive = true;
        animator.Rebind(); // before the place is set: it puts back that of the last effect
        item.LocalPosition = effectDic[name];
        item.LocalRotation = Quaternion.Identity;
        animator.speed = CARD_EFFECT_ANIMATION_SPEED;
        animator.Play(name);
        if (newObject)
        {
            item.Name = name;
            return item;
        }

        item.LocalScale = CARD_EFFECT_SCALE * Flourish.RoundOn(card);
        autoStopList.Add(new(animator.Object, animator));
        return null;
    }

    SceneObject? Miss(object what)
    {
        if (what is EFFECT_TYPE and not EFFECT_TYPE.ATK_TIME_UP)
            Note("EFFECT_TYPE is not found! No Effect is Played.");
        Note($"Missing Skill!!! {what}");
        return null;
    }

    void Note(string text) => World.Log.Note("battle", text);

    readonly record struct AutoStopObj(SceneObject go, Animator anim);
}
