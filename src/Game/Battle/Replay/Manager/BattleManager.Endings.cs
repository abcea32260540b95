namespace Orvo.Battle;

using static BattleDefine;
using static BattleUtil;

/// <summary>How battles end: won, lost or drawn, by the clock, or without a fight.</summary>
public partial class BattleManager
{
    const float TimesUpTime = 2.5f, BannerDelay = 1;

    /// <summary>Frames before the end of a penalty in which the cards are gone already.</summary>
    const int GoneFrames = 100;

    [At("Content/Battle/Banners/BattleStart")]
    public SceneObject battleStartObj = null!;

    [At("Content/Battle/Banners/YouWin")]
    public SceneObject youWinObj = null!;

    [At("Content/Battle/Banners/YouLose")]
    public SceneObject youLoseObj = null!;

    [At("Content/Battle/Banners/Draw")]
    public SceneObject drawObj = null!;

    [At("Content/Battle/Banners/NewRecord")]
    public SceneObject newRecordObj = null!;

    [At("Content/Battle/Banners/TimesUp")]
    public SceneObject timesUpObj = null!;

    /// <summary>The banners by their names.</summary>
    readonly Dictionary<string, SceneObject> directionDic = [];

    /// <summary>As the viewer sees it.</summary>
    public WIN_LOSE Outcome => (BaseDic.WinLose, ChangeView) switch
    {
        (WIN_LOSE.WIN, true) => WIN_LOSE.LOSE,
        (WIN_LOSE.LOSE, true) => WIN_LOSE.WIN,
        var (outcome, _) => outcome,
    };

    /// <summary>A trap or a penalty decides, and nobody fights.</summary>
    public bool isOverlayNeedInitialized() => BaseDic.Reason is REASON.TRAP or REASON.PUNISH_LV or REASON.PUNISH_STICK;

    void End()
    {
        _damage.RefreshCard(true);
        Controls.touchBlockObj.IsActive = true;
        StartRoutine(CallMethodAsync(() => Controls.touchBlockObj.IsActive = false, BLOCK_TIME));
        StartRoutine(CallMethodAsync(Controls.OfferNext, END_WAIT_TIME));
        if (Outcome != WIN_LOSE.WIN && BaseDic.Reason == REASON.TIME_LIMIT)
            StartRoutine(TimeLimit());
        else
            StartRoutine(CallMethodAsync(ShowOutcome, BannerDelay));
    }

    void ShowOutcome()
    {
        (Outcome switch
        {
            WIN_LOSE.WIN => youWinObj,
            WIN_LOSE.LOSE => youLoseObj,
            _ => drawObj,
        }).IsActive = true;
        PlayOutcome(Outcome == WIN_LOSE.WIN);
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

    /// <summary>The clock has decided: that is told first, and fades.</summary>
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

    /// <summary>The lines close in, and then something else decides: a trap, or a penalty.</summary>
    IEnumerator<Wait> Punishment_Trap(bool isPunishment)
    {
        bCamera.Reset();
        bCamera.CanControl = false;
        Controls.touchBlockObj.IsActive = true;
        Controls.PlayAtNormalSpeed();
        for (int step = 0; step < _clock.Distance - 1; step++)
        {
            StartRoutine(bcControl.MoveFront(step, _clock.Distance, _board));
            for (int frame = MOVE_FRAME_NUM[0] + 5; frame > 0; frame--)
                yield return Wait.Step;
        }

        yield return Wait.All(isPunishment ? ShowPunishment() : ShowTrap());
        if (Outcome is WIN_LOSE.WIN or WIN_LOSE.LOSE)
            PlayOutcome(Outcome == WIN_LOSE.WIN);

        // The text is for the one whom it befell: the owner attacks.
        if (isPunishment)
        {
            StartRoutine(ShowText(ChangeView ? variableDic.punishWinText : variableDic.punishLoseText));
            yield return Wait.All(overlay.Play(Outcome == WIN_LOSE.WIN ? "YouWin" : "YouLose"));
        }
        else
        {
            StartRoutine(ShowText(ChangeView ? variableDic.trapWinText : variableDic.trapLoseText));
            yield return Wait.Seconds(END_WAIT_TIME);
        }

        Controls.OfferNext();
        while (Controller.ScreenPointer is not { Phase: PointerPhase.Began })
            yield return Wait.Step;
        Skip();
    }

    IEnumerator<Wait> ShowPunishment()
    {
        StartRoutine(bUiEffect.Fade(bUiEffect.BlackOverlay, true, FADE_FRAME_NUM, true));
        var banner = StartRoutine(overlay.PlayGod());
        while (overlay.GetCurrentFrame() < BattleOverlay.EndOf("BattleGod") - GoneFrames)
            yield return Wait.Step;
        BattleBoard.GroupOf(0).IsActive = BattleBoard.GroupOf(1).IsActive = false;
        yield return banner;
        StartRoutine(bUiEffect.Fade(bUiEffect.BlackOverlay, false, FADE_FRAME_NUM + 20, false));
    }

    IEnumerator<Wait> ShowTrap()
    {
        bUiEffect.Gray[0].Object.Parent!.IsActive = true;
        foreach (var band in bUiEffect.Gray)
            StartRoutine(bUiEffect.Fade(band, true, FADE_FRAME_NUM, true, 0.5f));
        yield return Wait.All(overlay.PlayTrap(ChangeView));
        foreach (var band in bUiEffect.Gray)
            StartRoutine(bUiEffect.Fade(band, false, FADE_FRAME_NUM, false, 0.5f));
        overlay.SetDisplay(false);
    }

    /// <summary>In the panel of skills, at the foot of the screen.</summary>
    IEnumerator<Wait> ShowText(string told)
    {
        var panel = bUiEffect.BattlePanel;
        panel.Box!.AnchorMin = panel.Box.AnchorMax = new(0.5f, 0);
        panel.Find("Card")!.IsActive = false;
        var text = panel.Find<Text>("Text")!;
        text.text = told;
        text.align = Alignment.Center;
        text.Object.Box!.Pin(new(0.5f), default, new(270, 70));
        return bUiEffect.RiseAnim(panel, true, "FadeIn_Punish");
    }
}
