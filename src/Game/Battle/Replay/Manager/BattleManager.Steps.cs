namespace Orvo.Battle;

using static BattleDefine;
using static BattleUtil;

/// <summary>
/// One step after another: the opening, the turns, the end. A step is taken when all that the last one has started is over,
/// and when the frames have passed that the speed puts between them.
/// </summary>
public partial class BattleManager
{
    /// <summary>Values of <see cref="turnCurrent"/> before the fight. From 0 on it counts the turns, and the last two only name what happens then.</summary>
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

    int turnCurrent = (int)BattleState.Prepare, turnBattleEnd, turnLimit, gridIntervalNum;
    REASON reason;

    /// <summary>Frames that the speed puts between two steps, and those since the last one.</summary>
    int interval, intervalCount;

    /// <summary>The banner at the start has been seen.</summary>
    public bool BattleStartEndFlag { get; set; }

    /// <summary>Whoever shows something may say so here. It is not kept: steps wait for the counters alone.</summary>
    public bool ProgressFlag
    {
        set { }
    }

    /// <summary>The cut-in before the battle is over.</summary>
    public bool CutinEndFlag { get; set; }

    /// <summary>A turn of the fight is still to come.</summary>
    bool IsFighting => turnCurrent > 0 && turnCurrent <= turnBattleEnd;

    bool MustWait => PauseFlag || !bcControl.CoroutineCount.IsCompleted || !bceMgr.CoroutineCount.IsCompleted || !bCardAction.CoroutineCount.IsCompleted
        || _panels.Count > 0 || turnCurrent < 0 && !bUiEffect.CoroutineCount.IsCompleted;

    protected override void OnUpdate()
    {
        if (!isAvailable || bcGen.LoadCount > 0 || !isEndBgLoad || !bNetworkMgr.isLoadComplete())
            return;
        if (turnCurrent == (int)BattleState.Replay)
        {
            if (!bUiEffect.Black.Object.IsOn)
                StartRoutine(bUiEffect.Fade(bUiEffect.Black, true, FADE_FRAME_NUM, true));
            turnCurrent = (int)BattleState.Prepare;
        }

        // In every frame, or a short tap could fall between two steps.
        BattleStartEndFlag |= turnCurrent == (int)BattleState.Prepare_Strength && IsTouched;
        if (MustWait || intervalCount++ <= interval)
            return;
        intervalCount = 0;
        if (turnCurrent < 0)
            Prepare((BattleState)turnCurrent);
        else if (turnCurrent <= turnBattleEnd + 1)
            TakeTurn();
    }

    void Prepare(BattleState state)
    {
        switch (state)
        {
            case BattleState.Prepare:
                Clock.Rate = FramesASecond; // only now: downloads are handed on step by step, and would take twice as long
                PlaySound("bg_tarrowind", SOUND_TYPE.OTHER);
                Controller.EndProcessing();
                ShowPlates(hasBonuses: false);
                StartRoutine(bUiEffect.Fade(bUiEffect.Black, false, FADE_FRAME_NUM, false));
                StartRoutine(bcControl.MoveInit(_board, gridIntervalNum));
                bCamera.StartCameraAnimation();
                turnCurrent = (int)BattleState.Prepare_Cutin;
                break;

            case BattleState.Prepare_Cutin:
                turnCurrent = (int)BattleState.Prepare_Start;
                CutinProc();
                break;

            case BattleState.Prepare_Start when CutinEndFlag:
                bUiEffect.UpdateBattleStrength(_script.SideOf(0).Strength.Start);
                battleStartObj.IsActive = true;
                PlaySound("se_factionbattle_start", SOUND_TYPE.OTHER);
                StartRoutine(CallMethodAsync(() => BattleStartEndFlag = true, StartBannerTime));
                PlaySound(variableDic.Music, SOUND_TYPE.OTHER);
                turnCurrent = (int)(reason switch
                {
                    REASON.TRAP => BattleState.Trap,
                    REASON.PUNISH_LV or REASON.PUNISH_STICK => BattleState.Punishment,
                    _ => BattleState.Prepare_Strength,
                });
                break;

            case BattleState.Prepare_Strength when BattleStartEndFlag:
                battleStartObj.IsActive = false;
                bCamera.InitializeUiCamera();
                var told = new BattlePanels(_script);
                _panels.Add(bUiEffect.SupportCardProc, told.SupportCardProc(turn: 0));
                _panels.Add(bUiEffect.SupportAbilityProc, told.SupportAbilityProc());
                _panels.Add(bUiEffect.RisePanel, told.BattleStrengthProc());
                _panels.Add(bUiEffect.RisePanel, told.SkillProc());
                StartRoutine(_panels.ExecuteCoroutine());
                turnCurrent = (int)BattleState.Start;
                break;

            case BattleState.Punishment or BattleState.Trap when BattleStartEndFlag:
                battleStartObj.IsActive = false;
                bCamera.CameraSettingValue = BattleCamera.CameraSetting.BattleStart;
                StartRoutine(Punishment_Trap(state == BattleState.Punishment));
                turnCurrent = (int)(state == BattleState.Trap ? BattleState.Trap_Wait : BattleState.Punishment_Wait);
                break;
        }
    }

    /// <summary>The opening turn, a turn of the fight, or the end.</summary>
    void TakeTurn()
    {
        if (replayTurn >= 0)
        {
            Replay();
            return;
        }

        // The turn counts even when something in it fails: the battle must go on.
        try
        {
            if (turnCurrent == 0)
                Open();
            else if (turnCurrent <= turnBattleEnd)
                Fight();
            else
                End();
        }
        finally
        {
            ShowTurn(Math.Min(turnCurrent, turnBattleEnd));
            turnCurrent++;
            replayButton.Object.IsActive = IsFighting;
        }
    }

    void Open()
    {
        if (isViewBattleStrengthPanel)
            StartRoutine(bUiEffect.RiseAnim(bUiEffect.BattleStrength, false, "FadeOut"));
        ShowPlates(hasBonuses: true);
        bCamera.CameraSettingValue = BattleCamera.CameraSetting.BattleStart;
        StartRoutine(bcControl.MoveFront(0, gridIntervalNum, _board));
    }

    void Fight()
    {
        _panels.Add(bUiEffect.SupportCardProc, new BattlePanels(_script).SupportCardProc(turnCurrent));
        StartRoutine(_panels.ExecuteCoroutine());
        if (turnCurrent < gridIntervalNum)
            StartRoutine(bcControl.MoveFront(turnCurrent, gridIntervalNum, _board));
        if (turnCurrent == 1)
            StartRoutine(bCamera.MoveCamera());
        if (turnCurrent >= 2)
        {
            bCamera.CanControl = true;
            bCamera.CameraSettingValue = BattleCamera.CameraSetting.BattleSequence;
        }

        Execute(turnCurrent);
        CardStateUpdate();
        if (turnCurrent == turnLimit - AlertTurns)
            StartRoutine(TimeLimit_Alert());
    }
}
