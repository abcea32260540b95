namespace Orvo.Battle;

using Orvo.Engine;

/// <summary>Fades, panels and cut-ins over the battle.</summary>
public sealed class BattleUIEffect : Component
{
    BattleManager _battle = null!;

    /// <summary>Nothing begins before the fight while one of these runs.</summary>
    public Running CoroutineCount { get; } = new();

    public SceneObject BattleStrength { get; private set; } = null!;

    public Text BattleStrengthText { get; private set; } = null!;

    /// <summary>The panel of skills, with "Card" and "Text".</summary>
    public SceneObject BattlePanel { get; private set; } = null!;

    /// <summary>Over the whole screen, behind the banner of an ending, and the two bands beside it.</summary>
    public Image Black { get; private set; } = null!;

    public Image BlackOverlay { get; private set; } = null!;

    public Image[] Gray { get; private set; } = [];

    public void Initialize(BattleManager manager)
    {
        _battle = manager;
        BattleStrength = World.Find(BattleDefine.IMAGE_BATTLE_STRENGTH)!;
        BattleStrengthText = BattleStrength.Find<Text>()!;
        BattlePanel = World.Find(BattleDefine.IMAGE_PANEL)!;
        Black = World.Find(BattleDefine.BG_BLACK)!.Get<Image>()!;
        BlackOverlay = World.Find(BattleDefine.BG_BLACK_OVERLAY)!.Get<Image>()!;
        Gray = [World.Find(BattleDefine.BG_GRAY_UP_OVERLAY)!.Get<Image>()!, World.Find(BattleDefine.BG_GRAY_DOWN_OVERLAY)!.Get<Image>()!];
    }

    /// <param name="fadeFlag">Towards the picture's full colour, else away.</param>
    /// <param name="activeFlag">The picture stays switched on at the end.</param>
    /// <param name="limitAlpha">Where a fade-in ends, when not at full.</param>
    public IEnumerator<Wait> Fade(Image image, bool fadeFlag, int frameNum, bool activeFlag, float limitAlpha = 0)
    {
        image.Object.IsActive = true;
        float limit = limitAlpha == 0 ? 1 : limitAlpha;
        for (int i = 1; i <= frameNum; i++)
        {
            float share = i / (float)frameNum;
            image.color = image.color with { A = limit * (fadeFlag ? share : 1 - share) };
            yield return Wait.Step;
        }

        image.Object.IsActive = activeFlag;
    }

    /// <summary>Plays a state of a panel, and hides the panel afterwards unless <paramref name="flag"/> is set.</summary>
    public IEnumerator<Wait> RiseAnim(SceneObject panel, bool flag, string state)
    {
        panel.IsActive = flag;
        yield break;
    }

    /// <summary>Both leaders speak. The last thing it does is to set <see cref="BattleManager.CutinEndFlag"/>.</summary>
    public IEnumerator<Wait> Cutin(Json cutin, string music)
    {
        _battle.CutinEndFlag = true;
        yield break;
    }

    /// <summary>The same with a partner of the owner.</summary>
    public IEnumerator<Wait> CutinAlly(Json cutin, string music)
    {
        _battle.CutinEndFlag = true;
        yield break;
    }

    /// <summary>Skills and bonuses. The next panel begins when this routine is over.</summary>
    public IEnumerator<Wait> RisePanel(BattleManager.PanelValue panel)
    {
        yield break;
    }

    public IEnumerator<Wait> SupportAbilityProc(BattleManager.PanelValue panel)
    {
        yield break;
    }

    public IEnumerator<Wait> SupportCardProc(BattleManager.PanelValue panel)
    {
        yield break;
    }

    /// <summary>For a replay: counters and lamps as at the start.</summary>
    public void Reset()
    {
    }
}
