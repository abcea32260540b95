namespace Orvo.Battle;

using static BattleDefine;
using static BattleUtil;

/// <summary>
/// One step after another: the opening, the turns, the end. A step is taken when all that the last one has started is over,
/// and when the frames have passed that the speed puts between them.
/// </summary>
public partial class BattleManager
{
    /// <summary>Values of <see cref="Turn"/> before the fight. From 0 on it counts the turns, and the last two only name what happens then.</summary>
    public enum BattleState
    {
        Punishment = -10,
        Punishment_Wait = -9,
        Trap = -8,
        Trap_Wait = -7,
        Replay = -5,
        Prepare = -4,
        Prepare_Cutin = -3,
        Prepare_Start = -2,
        Prepare_Strength = -1,
        Start = 0,
        Fighting = 1,
        End = 2,
    }

    const int FramesASecond = 30;
    const float StartBannerTime = 2.5f;

    [At("Content/Battle/Banners/BattleStart")]
    public SceneObject battleStartObj = null!;

    /// <summary>The banner at the start has been seen.</summary>
    public bool BattleStartEndFlag { get; set; }

    /// <summary>Something of the last step is still on its way, or the player has paused or reads a dialog.</summary>
    bool MustWait => PauseFlag && !IsDark || Controller.GetTopDialog() != null || !bcControl.CoroutineCount.IsCompleted || !bceMgr.CoroutineCount.IsCompleted || !bCardAction.CoroutineCount.IsCompleted
        || _panels.Count > 0 || Turn < 0 && !bUiEffect.CoroutineCount.IsCompleted;

    /// <summary>The board is still to be shown. Neither a pause nor a slow speed leaves the player before a black screen.</summary>
    bool IsDark => Turn == (int)BattleState.Prepare;

    protected override void OnUpdate()
    {
        if (!isAvailable || bcGen.LoadCount > 0 || !_scenery.isEndBgLoad || !bNetworkMgr.isLoadComplete())
            return;
        if (Turn == (int)BattleState.Replay)
        {
            if (!bUiEffect.Black.Object.IsOn)
                StartRoutine(bUiEffect.Fade(bUiEffect.Black, fadeFlag: true, FADE_FRAME_NUM, activeFlag: true));
            _clock.Advance();
        }

        // In every frame, or a short tap could fall between two steps.
        BattleStartEndFlag |= Turn == (int)BattleState.Prepare_Strength && Controls.IsTouched;
        if (MustWait || !_clock.Tick(IsDark ? 0 : Controls.Speed.Interval))
            return;
        if (Turn < 0)
            Prepare((BattleState)Turn);
        else if (!IsOver)
            TakeTurn();
    }

    /// <summary>A step of the opening. Some have to wait for what the one before has shown.</summary>
    void Prepare(BattleState state)
    {
        switch (state)
        {
            case BattleState.Prepare: ShowBoard(); break;
            case BattleState.Prepare_Cutin: _cutin.CutinProc(BaseDic.Cutin); break;
            case BattleState.Prepare_Start when CutinEndFlag: ShowStart(); break;
            case BattleState.Prepare_Strength when BattleStartEndFlag: TellStrengths(); break;
            case BattleState.Punishment or BattleState.Trap when BattleStartEndFlag: EndWithoutFight(state == BattleState.Punishment); break;
            default: return;
        }

        _clock.Advance();
    }

    void ShowBoard()
    {
        Clock.Rate = FramesASecond; // only now: downloads are handed on step by step, and would take twice as long
        PlaySound("bg_tarrowind", SOUND_TYPE.OTHER);
        Controller.EndProcessing();
        if (isViewBattleStrengthPanel)
            Header.ShowStrengths(_script.SideOf(0).Strength.Start, _script.SideOf(1).Strength.Start);
        StartRoutine(bUiEffect.Fade(bUiEffect.Black, fadeFlag: false, FADE_FRAME_NUM, activeFlag: false));
        StartRoutine(bcControl.MoveInit(_board, _clock.Distance));
        bCamera.StartCameraAnimation();
    }

    void ShowStart()
    {
        bUiEffect.StrengthPanel.UpdateBattleStrength(_script.SideOf(0).Strength.Start);
        battleStartObj.IsActive = true;
        PlaySound("se_factionbattle_start", SOUND_TYPE.OTHER);
        StartRoutine(CallMethodAsync(() => BattleStartEndFlag = true, StartBannerTime));
        PlaySound(variableDic.Music, SOUND_TYPE.OTHER);
    }

    /// <summary>Everything that makes a side stronger has its panel, in this order.</summary>
    void TellStrengths()
    {
        battleStartObj.IsActive = false;
        bCamera.InitializeUiCamera();
        var told = new BattlePanels(_script);
        _panels.Add(bUiEffect.SupportCardProc, told.SupportCardProc(turn: 0));
        _panels.Add(bUiEffect.SupportAbilityProc, told.SupportAbilityProc());
        _panels.Add(bUiEffect.RisePanel, told.BattleStrengthProc());
        _panels.Add(bUiEffect.RisePanel, told.SkillProc());
        StartRoutine(_panels.ExecuteCoroutine());
    }

    void EndWithoutFight(bool isPunishment)
    {
        battleStartObj.IsActive = false;
        bCamera.CameraSettingValue = BattleCamera.CameraSetting.BattleStart;
        StartRoutine(Punishment_Trap(isPunishment));
    }

    /// <summary>The lines close in, and then something else decides. Any touch leads on.</summary>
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

        yield return Wait.All(Endings.Punishment_Trap(isPunishment));
        while (Controller.ScreenPointer is not { Phase: PointerPhase.Began })
            yield return Wait.Step;
        Skip();
    }

    /// <summary>The opening turn, a turn of the fight, or the end.</summary>
    void TakeTurn()
    {
        if (_clock.IsReplayAsked)
        {
            Replay();
            return;
        }

        // The turn counts even when something in it fails: the battle must go on.
        try
        {
            if (Turn == 0)
                Open();
            else if (_clock.IsFighting)
                Fight();
            else
                End();
        }
        finally
        {
            int shown = Math.Min(Turn, _clock.LastTurn);
            Header.ShowTurn(shown, _clock.TimeLeftIn(shown));
            _clock.Advance();
            replayButton.Object.IsActive = _clock.IsFighting;
        }
    }

    void Open()
    {
        var strength = bUiEffect.StrengthPanel.Object;
        if (strength.IsActive)
            StartRoutine(bUiEffect.RiseAnim(strength, fadeflag: false, "FadeOut"));
        bCamera.CameraSettingValue = BattleCamera.CameraSetting.BattleStart;
        StartRoutine(bcControl.MoveFront(0, _clock.Distance, _board));
    }

    void Fight()
    {
        _panels.Add(bUiEffect.SupportCardProc, new BattlePanels(_script).SupportCardProc(Turn));
        StartRoutine(_panels.ExecuteCoroutine());
        if (Turn < _clock.Distance)
            StartRoutine(bcControl.MoveFront(Turn, _clock.Distance, _board));
        if (Turn == 1)
            StartRoutine(bCamera.MoveCamera());
        if (Turn >= 2)
        {
            bCamera.CanControl = true;
            bCamera.CameraSettingValue = BattleCamera.CameraSetting.BattleSequence;
        }

        Execute(Turn);
        LastingMarks.CardStateUpdate(_board, beMgr);
        if (_clock.IsTimeRunningOut)
            Header.StartRoutine(Header.TimeLimit_Alert());
    }

    void End()
    {
        _damage.RefreshCard();
        Endings.End();
        bcControl.PutOutBlades();
    }

    /// <summary>Brings in the panel with the strength of the viewer's side, if the battle has one. It then stays until the fight begins.</summary>
    public void ShowBattleStrength()
    {
        var panel = bUiEffect.StrengthPanel.Object;
        if (isViewBattleStrengthPanel && !panel.IsActive)
            StartRoutine(bUiEffect.RiseAnim(panel, fadeflag: true, "FadeIn"));
    }
}
