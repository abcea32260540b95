namespace Orvo.Battle;

using static BattleDefine;
using static BattleUtil;

/// <summary>How battles end: won, lost or drawn, because the time is up, or by a trap or a penalty that takes the place of the fight.</summary>
public sealed class BattleEndings : Component
{
    /// <summary>Seconds for which the player is told that the time is up.</summary>
    const float TimesUpTime = 2.5f;

    /// <summary>Seconds from the last turn to the banner.</summary>
    const float BannerDelay = 1;

    /// <summary>Frames before the end of a penalty in which the cards are gone already.</summary>
    const int GoneFrames = 100;

    [At("Banners/YouWin")]
    public SceneObject youWinObj = null!;

    [At("Banners/YouLose")]
    public SceneObject youLoseObj = null!;

    [At("Banners/Draw")]
    public SceneObject drawObj = null!;

    [At("Banners/TimesUp")]
    public SceneObject timesUpObj = null!;

    [At("Overlay/Banner")]
    public BattleOverlay overlay = null!;

    BattleScript _script = null!;
    BattleControls _controls = null!;
    BattleUIEffect bUiEffect = null!;

    public void Initialize(BattleScript script, BattleControls controls, BattleUIEffect effects)
    {
        _script = script;
        _controls = controls;
        bUiEffect = effects;
        if (script.Base.IsFought)
        {
            overlay.SetDisplay(false);
            return;
        }

        overlay.Initialize();
        StartRoutine(overlay.SetParams());
    }

    /// <summary>Ends a fight. The player may leave when he has seen who has won.</summary>
    public void End()
    {
        _controls.touchBlockObj.IsActive = true;
        StartRoutine(CallMethodAsync(() => _controls.touchBlockObj.IsActive = false, BLOCK_TIME));
        StartRoutine(CallMethodAsync(_controls.OfferNext, END_WAIT_TIME));
        if (_script.Outcome != WIN_LOSE.WIN && _script.Base.Reason == REASON.TIME_LIMIT)
            StartRoutine(TimeLimit());
        else
            StartRoutine(CallMethodAsync(ShowOutcome, BannerDelay));
    }

    void ShowOutcome()
    {
        var banner = _script.Outcome switch
        {
            WIN_LOSE.WIN => youWinObj,
            WIN_LOSE.LOSE => youLoseObj,
            _ => drawObj,
        };
        banner.IsActive = true;
        PlayOutcome(_script.Outcome == WIN_LOSE.WIN);
    }

    void PlayOutcome(bool isWon)
    {
        PlaySound(isWon ? "bg_solmaren_2" : "bg_oldruvan_2", SOUND_TYPE.OTHER);
        if (!isWon)
        {
            StartRoutine(PlaySoundAsync("se_battle_lose_letter", LOSE_SOUND_WAIT));
            return;
        }

        StartRoutine(PlaySoundAsync("se_battle_win", WIN_SOUND_WAIT1));
        StartRoutine(PlaySoundAsync("se_battle_win_kiran", WIN_SOUND_WAIT2));
    }

    /// <summary>Says that the time is up, and then who has won.</summary>
    IEnumerator<Wait> TimeLimit()
    {
        timesUpObj.IsActive = true;
        yield return Wait.Seconds(TimesUpTime);
        timesUpObj.Get<Animator>()!.enabled = false;
        var row = timesUpObj.Find<Group>("Row1")!;
        for (int frame = FADE_FRAME_NUM - 1; frame >= 0; frame--)
        {
            row.alpha = frame / (float)FADE_FRAME_NUM;
            yield return Wait.Step;
        }

        timesUpObj.IsActive = false;
        ShowOutcome();
    }

    /// <summary>Shows the trap or the penalty that decides the battle.</summary>
    public IEnumerator<Wait> Punishment_Trap(bool isPunishment)
    {
        yield return Wait.All(isPunishment ? ShowPunishment() : ShowTrap());
        if (_script.Outcome is WIN_LOSE.WIN or WIN_LOSE.LOSE)
            PlayOutcome(_script.Outcome == WIN_LOSE.WIN);

        // The text is for the one whom it befell: the owner attacks.
        var page = _script.Variable;
        if (isPunishment)
        {
            StartRoutine(ShowText(_script.ChangeView ? page.punishWinText : page.punishLoseText));
            yield return Wait.All(overlay.Play(_script.Outcome == WIN_LOSE.WIN ? "YouWin" : "YouLose"));
        }
        else
        {
            StartRoutine(ShowText(_script.ChangeView ? page.trapWinText : page.trapLoseText));
            yield return Wait.Seconds(END_WAIT_TIME);
        }

        _controls.OfferNext();
    }

    IEnumerator<Wait> ShowPunishment()
    {
        StartRoutine(bUiEffect.Fade(bUiEffect.BlackOverlay, fadeFlag: true, FADE_FRAME_NUM, activeFlag: true));
        var banner = StartRoutine(overlay.PlayGod());
        while (overlay.GetCurrentFrame() < BattleOverlay.EndOf("BattleGod") - GoneFrames)
            yield return Wait.Step;
        BattleBoard.GroupOf(0).IsActive = BattleBoard.GroupOf(1).IsActive = false;
        yield return banner;
        StartRoutine(bUiEffect.Fade(bUiEffect.BlackOverlay, fadeFlag: false, FADE_FRAME_NUM + 20, activeFlag: false));
    }

    IEnumerator<Wait> ShowTrap()
    {
        bUiEffect.Gray[0].Object.Parent!.IsActive = true;
        foreach (var band in bUiEffect.Gray)
            StartRoutine(bUiEffect.Fade(band, fadeFlag: true, FADE_FRAME_NUM, activeFlag: true, 0.5f));
        yield return Wait.All(overlay.PlayTrap(_script.ChangeView));
        foreach (var band in bUiEffect.Gray)
            StartRoutine(bUiEffect.Fade(band, fadeFlag: false, FADE_FRAME_NUM, activeFlag: false, 0.5f));
        overlay.SetDisplay(false);
    }

    /// <summary>Shows a text in the panel of skills, at the foot of the screen.</summary>
    IEnumerator<Wait> ShowText(string told)
    {
        var panel = bUiEffect.SkillPanel;
        var box = panel.Object.Box!;
        box.AnchorMin = box.AnchorMax = new(0.5f, 0);
        panel.ShowCard(null);
        panel.Detail.text = told;
        panel.Detail.Object.Box!.Pin(new(0.5f), default, new(270, 70));
        return bUiEffect.RiseAnim(panel.Object, fadeflag: true, "FadeIn_Punish");
    }
}
