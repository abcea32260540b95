namespace Orvo.GalacticOperations;

using Orvo.Engine;
using Orvo.MapBase;

/// <summary>The read-outs, banners and buttons of the operations. The markers over the board and the panels are parts of their own.</summary>
sealed class GOUiManager : MapUiManager
{
    public MapMeter Hp = null!;
    public Text TipsText = null!;
    public Color dangerTip;

    /// <summary>Bronze, silver, gold and signal.</summary>
    public List<Text> containers = [];

    public Animator HpGaugeAnim = null!, SectorStartAnim = null!, EnemyTurnAnim = null!;
    public Button UiLeftButton = null!, UiRightButton = null!, UtilityButton = null!;
    public Text UtilityButtonLabel = null!;
    public Image UtilityIcon = null!;
    public Picture recoverIcon = null!, standByIcon = null!;
    public SceneObject RecoverUi = null!, MapDetail = null!;
    public Toggle mapDetailToggle = null!;
    public GOPanels Panels = null!;

    UtilityStatus _utility;
    bool _isEnemyTurn;

    /// <summary>What the button in the middle of the footer does.</summary>
    enum UtilityStatus
    {
        None,
        Recover,
        ConfirmRecovery,
        StandBy,
    }

    public GOMarkers Markers => field ??= mapManager.Object.Find<GOMarkers>()!;

    GOManager Mode => (GOManager)mapManager;

    GOParams State => Mode.GOParams;

    UtilityStatus RecoverIfHurt => State.HpNow < State.HpMax ? UtilityStatus.Recover : UtilityStatus.None;

    public override void Initialize(MapManager manager)
    {
        base.Initialize(manager);
        Markers.Initialize(Mode);
        Panels.Initialize(Mode);
        BindExit(UiLeftButton, "left", Mode.GONetworkManager.CallbackUiLeft);
        BindExit(UiRightButton, "right", Mode.GONetworkManager.CallbackUiRight);
        mapDetailToggle.Object.IsActive = State.isValidUiMinimap;
        mapDetailToggle.isOn = State.isValidUiMinimap && State.isMinimap;
        mapDetailToggle.onChanged.Add(ToggleMapDetail);
        if (Page.Float("ui_map_window_height") is > 0 and var height)
            MapDetail.Box!.Height = height;
        SetUtilityButton(RecoverIfHurt);
    }

    public override void GameStart()
    {
        base.GameStart();
        MapSoundManager.Play("se_sys_tap_start");
        if (!State.isOpening)
            return;
        if (Page.Text("ui_sector") is { } word && Page.Text("sector_num") is { } number)
            SectorStartAnim.Object.Find<Text>("Frame/Title")!.Set($"{word} <size=30>{number}</size>");
        SectorStartAnim.Object.IsActive = true;
        StartRoutine(MapUtil.WaitAnimation(SectorStartAnim, "Show", () => SectorStartAnim.Object.IsActive = false));
    }

    public override void DisplayUpdate()
    {
        base.DisplayUpdate();
        Hp.Show(State.HpNow, State.HpMax);
        HpGaugeAnim.Set("isCaution", State.IsInDanger);
        Mode.GOPlayer.UpdateHp();
        if (Mode.IsStarted) // the page's own music begins with the start, and would replace it
            Mode.Music.SetDanger(State.IsInDanger);
        ShowTip();
        for (int i = 0; i < containers.Count; i++)
            containers[i].Set($"{State.ItemDic[ItemType.Bronze_Container + i]}");
    }

    public void PlayerTurnStart()
    {
        DisplayUpdate();
        SetUtilityButton(RecoverIfHurt);
        Markers.AttackTargetUpdate();
        EndEnemyTurn();
    }

    /// <summary>A step has been taken.</summary>
    public void UpdateDisplayMove()
    {
        DisplayUpdate();
        SetUtilityButton(UtilityStatus.StandBy);
        Markers.HpEffect();
        Markers.AttackTargetUpdate();
    }

    public void PlayerTurnEnd()
    {
        SetUtilityButton(UtilityStatus.None);
        Markers.ResetAttackTarget();
    }

    /// <summary>A reply has come, and its script is about to be played.</summary>
    public void UpdateCommunicate()
    {
        DisplayUpdate();
        SetUtilityButton(RecoverIfHurt);
    }

    public void EnemyTurn()
    {
        if (_isEnemyTurn)
            return;
        _isEnemyTurn = true;
        EnemyTurnAnim.Restart("Show");
    }

    public void EndEnemyTurn()
    {
        if (_isEnemyTurn)
            EnemyTurnAnim.Restart("Hide");
        _isEnemyTurn = false;
    }

    public override void ExaustBp() => Panels.ExaustBp();

    [Callable]
    public void PressUtility()
    {
        switch (_utility)
        {
            case UtilityStatus.Recover:
                MapSoundManager.Play("se_event_join_me_cong");
                if (State.isEpEnough)
                    RecoverToggle(true);
                else
                    ExaustEp();
                break;
            case UtilityStatus.ConfirmRecovery:
                MapSoundManager.Play("se_factionbattle_recovery_up");
                Mode.GOPlayer.TurnEnd();
                Mode.GONetworkManager.CallbackRecover();
                break;
            case UtilityStatus.StandBy:
                Mode.GOPlayer.StandBy();
                break;
        }
    }

    [Callable]
    public void CancelRecovery()
    {
        if (_utility != UtilityStatus.ConfirmRecovery)
            return;
        MapSoundManager.Play("se_sys_ng");
        RecoverToggle(false);
    }

    protected override void OnBattleSkipChanged() => Panels.ToggleBattleUi();

    protected override void OnLateUpdate()
    {
        if (mapManager == null)
            return;
        UtilityButton.interactable = _utility != UtilityStatus.None && Mode.GOPlayer is { IsTurnOpen: true, moveSequence: MoveSequence.None };
        MapDetail.IsActive = mapDetailToggle.isOn && !IsLocked;
    }

    void RecoverToggle(bool flag)
    {
        Mode.GOPlayer.RecoverToggle(!flag);
        SetUtilityButton(flag ? UtilityStatus.ConfirmRecovery : RecoverIfHurt);
    }

    void SetUtilityButton(UtilityStatus status)
    {
        _utility = status;
        UtilityButtonLabel.Set(status switch
        {
            UtilityStatus.None => "",
            UtilityStatus.StandBy => Page.Text("ui_standby_text"),
            _ => Page.Text("ui_recover_text"),
        });
        UtilityButtonLabel.Object.IsActive = status != UtilityStatus.None;
        UtilityIcon.sprite = status == UtilityStatus.StandBy ? standByIcon : recoverIcon;
        RecoverUi.IsActive = status == UtilityStatus.ConfirmRecovery;
        Markers.ShowRecovery(RecoverUi.IsActive);
    }

    /// <summary>Once yellow, the tip stays so.</summary>
    void ShowTip()
    {
        if (State.IsInDanger && Page.Text("caution_hp_text_dj") is { } danger)
        {
            TipsText.Set(danger);
            TipsText.color = dangerTip;
        }
        else if (!State.IsInDanger)
        {
            TipsText.Set(State.HpNow > State.cautionHp ? "" : Page.Text("caution_hp_text") ?? TipsText.text);
        }
    }

    void BindExit(Button button, string side, Action leave)
    {
        button.interactable = Page.IsValidUi($"is_valid_ui_{side}_button");
        button.Object.Find<Text>("Text")!.Set(button.interactable ? Page.Text($"ui_{side}_text") : "");
        button.onClick.Add(leave);
    }

    void ToggleMapDetail(bool isOn)
    {
        MapSoundManager.Play(isOn ? "se_sys_window_opn" : "se_sys_window_cls");
        State.isMinimap = isOn;
    }
}
