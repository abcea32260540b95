namespace Orvo.Battle;

using static BattleDefine;

/// <summary>Shows the panels of skills, bonuses and support cards over the battle. This file has the fades and waits, which others use too.</summary>
public sealed partial class BattleUIEffect : Component
{
    BattleManager bMgr = null!;
    BattleEffectManager beMgr = null!;
    Animator panelAnim = null!;

    /// <summary>The lamps on both name plates, the viewer's first.</summary>
    SkillLamps[] _lamps = [];

    /// <summary>Counts panels that are shown. Before the fight no step is taken while there is one.</summary>
    public Running CoroutineCount { get; } = new();

    /// <summary>The darkness over the whole screen.</summary>
    public Image Black { get; private set; } = null!;

    /// <summary>The darkness behind the banner of an ending.</summary>
    public Image BlackOverlay { get; private set; } = null!;

    /// <summary>The two bands beside that banner.</summary>
    public Image[] Gray { get; private set; } = [];

    public SkillPanel SkillPanel { get; private set; } = null!;

    public SceneObject BattlePanel => SkillPanel.Object;

    public StrengthPanel StrengthPanel { get; private set; } = null!;

    public void Initialize(BattleManager manager)
    {
        bMgr = manager;
        beMgr = Object.Get<BattleEffectManager>()!;
        Black = Find<Image>(BG_BLACK);
        BlackOverlay = Find<Image>(BG_BLACK_OVERLAY);
        Gray = [Find<Image>(BG_GRAY_UP_OVERLAY), Find<Image>(BG_GRAY_DOWN_OVERLAY)];
        Gray[0].Object.Parent!.IsActive = false;
        SkillPanel = Find<SkillPanel>(IMAGE_PANEL);
        panelAnim = BattlePanel.Get<Animator>()!;
        BattlePanel.IsActive = false;
        StrengthPanel = Find<StrengthPanel>(IMAGE_BATTLE_STRENGTH);
        StrengthPanel.Initialize(manager.variableDic.StrengthTitle);
        _lamps = [Find<SkillLamps>("Content/Battle/HUD/NameAlly"), Find<SkillLamps>("Content/Battle/HUD/NameEnemy")];
        InitializeSupportCard();
    }

    /// <summary>Prepares a replay: switches off the lamps and hides all panels.</summary>
    public void Reset()
    {
        Array.ForEach(_lamps, static lamps => lamps.Reset());
        BattlePanel.IsActive = StrengthPanel.Object.IsActive = false;
        supportCardInfo?.Obj.IsActive = false;
    }

    public static void SetAlpha(Image? image, float alpha) => image.Live?.color = image!.color.WithAlpha(alpha);

    public static void SetAlpha(Text? text, float alpha) => text.Live?.color = text!.color.WithAlpha(alpha);

    /// <summary>Fades a picture in or out.</summary>
    /// <param name="fadeFlag">Towards the picture's full colour, else away.</param>
    /// <param name="activeFlag">The picture stays switched on at the end.</param>
    /// <param name="limitAlpha">Where a fade-in ends and a fade-out begins; 0 is full.</param>
    /// <param name="startAlpha">Where a fade-in begins.</param>
    public IEnumerator<Wait> Fade(Image? image, bool fadeFlag, int frameNum, bool activeFlag, float limitAlpha = 0, float startAlpha = 0)
    {
        if (!image.Exists)
            yield break;
        image.Object.IsActive = true;
        float limit = limitAlpha == 0 ? 1 : limitAlpha;
        for (int i = 1; i <= frameNum; i++)
        {
            float share = i / (float)frameNum;
            SetAlpha(image, fadeFlag ? float.Lerp(startAlpha, limit, share) : limit * (1 - share));
            yield return Wait.Step;
        }

        image.Object.IsActive = activeFlag;
    }

    /// <summary>Plays a state of a panel to its end, or until somebody touches the screen.</summary>
    /// <param name="fadeflag">The panel stays; else it is hidden afterwards.</param>
    public IEnumerator<Wait> RiseAnim(SceneObject panel, bool fadeflag, string animName)
    {
        using var _ = CoroutineCount.Enter();
        panel.IsActive = true;
        var animator = panel.Get<Animator>()!;
        animator.Play(animName);
        yield return Wait.Step;
        while (animator.Progress <= 1 && Controller.ScreenPointer is not { IsDown: true })
            yield return Wait.Step;
        yield return Wait.Step;
        panel.IsActive = fadeflag;
    }

    /// <summary>Waits until an animation has played. A touch may end it.</summary>
    /// <param name="animator">Null is that of the panel of skills.</param>
    /// <param name="addTime">Further plays of a state that loops. It also goes on as long as the battle is paused: somebody is reading.</param>
    public IEnumerator<Wait> WaitAnimation(Animator? animator = null, float addTime = 0, bool canSkip = true)
    {
        do
            yield return Wait.Step;
        while (((animator ?? panelAnim).Progress <= addTime + 1 || addTime > 0 && bMgr.PauseFlag) && !(canSkip && bMgr.Controls.IsTouched));
        yield return Wait.Step;
    }

    /// <summary>Waits for some seconds, which stand still while the battle is paused. A touch ends the wait.</summary>
    public IEnumerator<Wait> WaitTime(float limit)
    {
        yield return Wait.Step;
        for (float passed = 0; passed <= limit && !bMgr.Controls.IsTouched; passed += bMgr.PauseFlag ? 0 : Clock.Delta)
            yield return Wait.Step;
        yield return Wait.Step;
    }

    SceneObject Find(string path) => World.Find(path) ?? throw new InvalidOperationException($"The battle has no {path}.");

    T Find<T>(string path) where T : class => Find(path).Get<T>() ?? throw new InvalidOperationException($"{path} is no {typeof(T).Name}.");

    static void PlaySound(string label) => BattleUtil.PlaySound(label, BattleUtil.SOUND_TYPE.OTHER);
}
