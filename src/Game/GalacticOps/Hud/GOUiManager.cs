namespace Orvo.GalacticOperations;

using Orvo.MapBase;

/// <summary>The read-outs, banners and buttons of the operations. The markers over the board and the panels are parts of their own.</summary>
sealed class GOUiManager : MapUiManager, IOverlay
{
    public MapMeter Hp = null!;
    public Text TipsText = null!;
    public Color dangerTip;

    /// <summary>The numbers of containers: bronze, silver, gold and signal.</summary>
    public List<Text> containers = [];

    public Animator HpGaugeAnim = null!, SectorStartAnim = null!, EnemyTurnAnim = null!;
    public Button UiLeftButton = null!, UiRightButton = null!, UtilityButton = null!;
    public Text UtilityButtonLabel = null!;
    public Image UtilityIcon = null!;
    public Picture recoverIcon = null!, standByIcon = null!;
    public Text RecoverCautionText = null!;

    [At("Top/SectorStartAnim/Frame/TitleText")]
    public Text SectorTitle = null!;

    public SceneObject RecoverUi = null!, MapDetail = null!;
    public Toggle mapDetailToggle = null!;
    public GOPanels Panels = null!;

    Action? _utility;
    bool _isUtilityAvailable, _isEnemyTurn;

    /// <summary>What the last step has found, an attack has brought, or a press has lacked. The tip tells of it until the next step.</summary>
    string? _news;

    /// <summary>How far the turn has come, which decides what the button in the middle of the footer does.</summary>
    public enum UtilityStatus
    {
        /// <summary>The player has not walked yet, and can recover if hurt.</summary>
        None,

        /// <summary>The player has walked, and can end the turn.</summary>
        Moving,

        /// <summary>The button looks like <see cref="Moving"/>, and does nothing.</summary>
        Limit,
    }

    /// <summary>The words of this overlay, which is the question whether to recover. It holds the board until it is answered.</summary>
    string IOverlay.Caption => RecoverCautionText.text;

    bool IOverlay.Cancelable => true;

    public GOMarkers Markers => field ??= mapManager.Object.Find<GOMarkers>()!;

    GOManager Mode => (GOManager)mapManager;

    GOParams State => Mode.GOParams;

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
        float height = Page.Float("ui_map_window_height") ?? 0;
        if (height > 0)
            MapDetail.Box!.Height = height;
        SetUtilityButton(UtilityStatus.None);
    }

    public override void GameStart()
    {
        base.GameStart();
        MapSoundManager.Play("se_sys_tap_start");
        if (!State.isOpening)
            return;
        if (Page.Text("ui_sector") is { } word && Page.Text("sector_num") is { } number)
            SectorTitle.Set($"{word} <size=30>{number}</size>");
        SectorStartAnim.Object.IsActive = true;
        StartRoutine(MapUtil.WaitAnimation(SectorStartAnim, "Show", () => SectorStartAnim.Object.IsActive = false));
    }

    public override void DisplayUpdate()
    {
        base.DisplayUpdate();
        UpdateHp();
        GetItem();
    }

    public void UpdateHp()
    {
        Hp.Show(State.HpNow, State.HpMax);
        HpGaugeAnim.Set("isCaution", State.IsInDanger);
        Mode.GOPlayer.UpdateHp();
        if (Mode.IsStarted) // the page's own music begins with the start, and would replace it
            Mode.Music.SetDanger(State.IsInDanger);
        ShowTip();
    }

    public void UpdateEp() => Ep.Show(State.EpNow, State.EpMax);

    public void UpdateExp() => Exp.Show(State.ExpNow, State.ExpMax);

    /// <summary>Shows the player's containers.</summary>
    public void GetItem()
    {
        for (int i = 0; i < containers.Count; i++)
            containers[i].Set($"{Mode.GOPlayer.ItemDic[ItemType.Bronze_Container + i]}");
    }

    public void PlayerTurnStart()
    {
        DisplayUpdate();
        SetUtilityButton(Mode.GOPlayer.TurnMoveCount > 0 ? UtilityStatus.Moving : UtilityStatus.None);
        SetAvailableUtitlityButton(true);
        Markers.AttackTargetUpdate();
        EndEnemyTurn();
    }

    /// <summary>Shows what a step has changed.</summary>
    /// <param name="find">What lay on the cell.</param>
    public void UpdateDisplayMove(ItemType? find)
    {
        _news = find is { } type ? Page.Text($"item{(int)type}_tip") : null;
        UpdateHp();
        SetUtilityButton(UtilityStatus.Moving);
        Markers.HpEffect();
        Markers.AttackTargetUpdate();
    }

    /// <summary>Tells somebody who has pressed too far away how far the piece can go.</summary>
    public void ShowReach()
    {
        _news = Page.Text("reach_tip") ?? _news;
        ShowTip();
    }

    public void PlayerTurnEnd()
    {
        ShowRecovery(false);
        ChangeUtility(null); // its word stays until the reply brings the next one
        SetAvailableUtitlityButton(false);
        Markers.ResetAttackTarget();
    }

    /// <summary>Shows the values of a reply, whose script is about to be played.</summary>
    public void UpdateCommunicate(MapValues reply)
    {
        _news = reply.Text("outcome_tip") is { Length: > 0 } outcome ? outcome : _news;
        UpdateHp();
        UpdateEp();
        UpdateExp();
        SetUtilityButton(UtilityStatus.None);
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

    public void SetUtilityButton(UtilityStatus status)
    {
        if (status != UtilityStatus.None)
            OfferUtility(status == UtilityStatus.Moving ? Mode.GOPlayer.StandBy : static () => { }, "ui_standby_text", standByIcon);
        else if (State.HpNow < State.HpMax)
            OfferUtility(ChooseRecovery, "ui_recover_text", recoverIcon);
        else
            OfferUtility(null, null, recoverIcon);
    }

    public void SetAvailableUtitlityButton(bool flag) => _isUtilityAvailable = flag;

    /// <param name="flag">Whether a recovery waits to be confirmed; the board rests meanwhile.</param>
    public void RecoverToggle(bool flag)
    {
        Mode.GOPlayer.RecoverToggle(!flag);
        ShowRecovery(flag);
        _utility = flag ? ConfirmRecovery : ChooseRecovery;
    }

    [Callable]
    public void PressUtility() => _utility?.Invoke();

    [Callable]
    public void CancelRecovery()
    {
        if (!RecoverUi.IsActive)
            return;
        MapSoundManager.Play("se_sys_ng");
        RecoverToggle(false);
    }

    void IOverlay.GoBack() => CancelRecovery();

    protected override void OnDisabled() => Controller.HidePanel(this);

    protected override void OnBattleSkipChanged() => Panels.ToggleBattleUi();

    protected override void OnLateUpdate()
    {
        if (mapManager == null)
            return;
        UtilityButton.interactable = _isUtilityAvailable && _utility != null && Mode.GOPlayer.moveSequence == MoveSequence.None;
        MapDetail.IsActive = mapDetailToggle.isOn;
        MapDetail.Get<Group>()!.alpha = IsLocked ? 0 : 1; // it keeps its room, or the counters below it would jump
    }

    void OfferUtility(Action? press, string? labelKey, Picture icon)
    {
        ChangeUtility(press);
        UtilityButtonLabel.Set(labelKey == null ? "" : Page.Text(labelKey));
        UtilityButtonLabel.Object.IsActive = labelKey != null;
        UtilityIcon.sprite = icon;
    }

    void ChangeUtility(Action? press)
    {
        if (press != _utility)
            World.The<Input>().NoteChange(UtilityButton.Object);
        _utility = press;
    }

    void ChooseRecovery()
    {
        MapSoundManager.Play("se_event_join_me_cong");
        if (State.isEpEnough)
            RecoverToggle(true);
        else
            ExaustEp();
    }

    void ConfirmRecovery()
    {
        MapSoundManager.Play("se_factionbattle_recovery_up");
        Mode.GOPlayer.Rest();
    }

    void ShowRecovery(bool isShown)
    {
        RecoverUi.IsActive = isShown;
        Markers.ShowRecovery(isShown);
        if (isShown)
            Controller.ShowPanel(this);
        else
            Controller.HidePanel(this);
    }

    /// <summary>Shows a tip that fits the player's HP. Once yellow, it stays so.</summary>
    void ShowTip()
    {
        if (Mode.GOPlayer.AwaitsOrder && Page.Text("standby_tip") is { } wait)
        {
            TipsText.Set(wait);
        }
        else if (State.IsInDanger && Page.Text("caution_hp_text_dj") is { } danger)
        {
            TipsText.Set(danger);
            TipsText.color = dangerTip;
        }
        else if (_news != null)
        {
            TipsText.Set(_news);
        }
        else if (!State.IsInDanger)
        {
            string tip = Page.Text("caution_hp_text") ?? TipsText.text;
            TipsText.Set(State.HpNow > State.cautionHp ? "" : tip);
        }
    }

    /// <summary>Gives a button its way out. One that the page switches off leaves its room to the others.</summary>
    void BindExit(Button button, string side, Action leave)
    {
        button.interactable = Page.IsValidUi($"is_valid_ui_{side}_button");
        button.Object.IsActive = button.interactable;
        button.Object.Find<Text>("Text")!.Set(button.interactable ? Page.Text($"ui_{side}_text") : "");
        button.onClick.Add(leave);
    }

    void ToggleMapDetail(bool isOn)
    {
        MapSoundManager.Play(isOn ? "se_sys_window_opn" : "se_sys_window_cls");
        State.isMinimap = isOn;
    }
}
