namespace Orvo.MapBase;

using Orvo.Localizations;

/// <summary>The HUD that all modes share: read-outs, switches, and the notice, goal, level-up and error panels.</summary>
abstract class MapUiManager : MapBase<MapManager>
{
    /// <summary>Seconds for which the banner of a new level stays.</summary>
    const float LevelUpTime = 3;

    public MapMeter Ep = null!, Exp = null!, CreditDetail = null!;
    public Text LevelDetail = null!;
    public Toggle UiHighSpeedToggle = null!, CameraControlToggle = null!, UiSkipToggle = null!, ToggleSkip = null!;

    /// <summary>The buttons that a panel or a drag of the board locks.</summary>
    public Group Footer = null!;

    public SceneObject Badge = null!, BadgeCover = null!, Connecting = null!;
    public Animator ScreenAllAnim = null!, LevelUpAnim = null!;
    public MapDialog ExaustAnim = null!, ErrorDialogAnim = null!, GoalAnim = null!;
    public BattleUi battleUi = null!;

    /// <summary>The number of panels and drags that lock the board.</summary>
    int _locks;
    Routine? _banner;

    /// <summary>Whether a panel is open or the board is being dragged.</summary>
    public bool IsLocked => _locks > 0;

    /// <summary>Whether the last step completed a level.</summary>
    public bool IsLevelUp { get; protected set; }

    protected MapParams Params => mapManager.MapParams;

    public override void Initialize(MapManager manager)
    {
        base.Initialize(manager);
        foreach (var map in Object.All<MiniMap>())
            map.Initialize(manager);

        // Listeners come after the page's values, which make no sound.
        UiHighSpeedToggle.Object.IsActive = Page.IsValidUi("is_valid_ui_highspeed_button");
        UiHighSpeedToggle.isOn = Params.IsHighSpeed;
        UiHighSpeedToggle.onChanged.Add(SwitchPlaySpeed);
        ApplySpeed();
        CameraControlToggle.Object.IsActive = Params.IsValidMapMove;
        CameraControlToggle.isOn = SystemData.IsMapDraggable;
        mapManager.MapCamera.CanControl = CameraControlToggle.isOn;
        CameraControlToggle.onChanged.Add(ToggleCameraControle);
        UiSkipToggle.Object.IsActive = Params.IsValidSkipUi;
        UiSkipToggle.isOn = Params.IsBattleSkip;
        ToggleSkip.isOn = Params.IsBattleSkip;
        UiSkipToggle.onChanged.Add(ToggleBattleSkip);
        ToggleSkip.onChanged.Add(ToggleBattleSkip);
        SetBadge();
        DisplayUpdate();
    }

    /// <summary>Uncovers the board.</summary>
    public virtual void GameStart()
    {
        StartRoutine(MapUtil.WaitAnimation(ScreenAllAnim, "Hide", () => ScreenAllAnim.Object.IsActive = false));
        MapSoundManager.Play("se_event_join_me_cong", "se_gacha_stage");
    }

    /// <summary>Locks or frees the board. Locks are counted: whoever passes false passes true exactly once.</summary>
    public void SetInputEnable(bool flag)
    {
        _locks += flag ? -1 : 1;
        Footer.interactable = !IsLocked;
    }

    /// <summary>Shows the player's counters as they stand.</summary>
    public virtual void DisplayUpdate()
    {
        UpdateEpNum(Params.EpNow);
        UpdateExpNum(Params.ExpNow);
        UpdateCreditNum(Params.MoneyNow);
        LevelDetail.Object.Parent!.IsActive = Page.CheckKey("ui_lvl_text");
        LevelDetail.Set($"{Page.Text("ui_lvl_text")} : {Params.Level}");
    }

    public void UpdateEpNum(int value) => Ep.Show(value, Params.EpMax);

    public void UpdateExpNum(long value) => Exp.Show(value, Params.ExpMax);

    public void UpdateCreditNum(long value) => CreditDetail.Show(value);

    /// <summary>Shows that the player has met a card; the panel that follows is the mode's.</summary>
    public virtual void EncountEnemy(MapCard enemy)
    {
    }

    /// <inheritdoc cref="EncountEnemy"/>
    public virtual void EncountBoss(MapCard boss)
    {
    }

    /// <inheritdoc cref="EncountEnemy"/>
    public virtual void EncountAlly(MapCard ally)
    {
    }

    public void Connect() => ShowConnecting(true);

    public void Disconnect() => ShowConnecting(false);

    /// <summary>Shows a notice with the page's text. It stays up after Next, which usually leaves the map.</summary>
    public virtual void ExaustCommon(string textKey, Action callback, bool isOneButton)
    {
        MapSoundManager.Play(MapSoundManager.Alarm);
        var next = new MapAnswer(LocalizationManager.Instance.GetValue("UNITY_CLIENT_NEXT"), callback);
        ExaustAnim.Ask(Page.Text(textKey) ?? "", next, isOneButton ? null : new MapAnswer(Localization.StringConsts.Cancel, ExaustAnim.Close, IsCancel: true));
    }

    public virtual void ExaustEp() => ExaustCommon("energy_points", mapManager.MapNetworkManager.CallbackEpEnd, isOneButton: true);

    public virtual void ExaustBp() => ExaustCommon("battle_points", mapManager.MapNetworkManager.CallbackBpEnd, isOneButton: false);

    public void DispAttackDialog(string textKey, Action action) => ExaustCommon(textKey, action, isOneButton: false);

    protected virtual string GoalText => Page.Text("ui_goal_text") ?? "";

    public void Goal()
    {
        MapSoundManager.Play("se_area_clear");
        string label = Page.Text("ui_goal_button_label") ?? LocalizationManager.Instance.GetValue("UNITY_CLIENT_NEXT");
        GoalAnim.Ask(GoalText, new MapAnswer(label, mapManager.MapNetworkManager.CallbackGoalMap));
    }

    public void LevelUp()
    {
        MapSoundManager.Play("se_dk_level_up");
        _banner?.Stop();
        _banner = StartRoutine(ShowLevelUp());
    }

    /// <summary>Hides the banner of a new level, which lies above all panels.</summary>
    public void HideLevelUp()
    {
        _banner?.Stop();
        LevelUpAnim.Object.IsActive = false;
    }

    /// <summary>Raises the banner of a new level above the frame of a panel, which it would hide in a low window.</summary>
    public void RaiseLevelUp(SceneObject frame)
    {
        var banner = LevelUpAnim.Object.Find("Frame")!;
        float hidden = frame.LocalPosition.Y + frame.Box!.Max.Y - (banner.LocalPosition.Y + banner.Box!.Min.Y);
        LevelUpAnim.Object.Box!.AnchoredPosition = new Vector2(0, Math.Max(0, hidden));
    }

    /// <summary>Shows an error. The board stays blocked behind it, whichever answer is chosen.</summary>
    public void Error(string title, string message, MapAnswer main, MapAnswer? other = null)
    {
        Connecting.IsActive = false;
        ErrorDialogAnim.Ask(message, Closing(main), other == null ? null : Closing(other), title);

        MapAnswer Closing(MapAnswer answer) => answer with { Choose = new Action(ErrorDialogAnim.Close) + answer.Choose };
    }

    /// <summary>Called when a skip switch has changed <see cref="MapParams.IsBattleSkip"/>.</summary>
    protected virtual void OnBattleSkipChanged()
    {
    }

    void ShowConnecting(bool isConnecting)
    {
        Params.IsCommunication = isConnecting;
        Connecting.IsActive = isConnecting;
    }

    void ToggleBattleSkip(bool isOn)
    {
        if (isOn == Params.IsBattleSkip)
            return;
        MapSoundManager.Play("se_sys_menu_opn");
        Params.IsBattleSkip = isOn;
        UiSkipToggle.isOn = isOn;
        ToggleSkip.isOn = isOn;
        OnBattleSkipChanged();
    }

    /// <summary>Keeps the choice, since each fight leads to a new scene. The server doesn't know this switch.</summary>
    void ToggleCameraControle(bool isOn)
    {
        mapManager.MapCamera.CanControl = isOn;
        SystemData.IsMapDraggable = isOn;
    }

    void SwitchPlaySpeed(bool isOn)
    {
        MapSoundManager.Play("se_sys_menu_opn");
        Params.IsHighSpeed = isOn;
        ApplySpeed();
    }

    void ApplySpeed() => Clock.Scale = Params.IsHighSpeed ? Params.HighSpeedRatio : 1;

    /// <summary>Shows how many bosses wait. The badge shines when there is no room for more.</summary>
    void SetBadge()
    {
        Badge.IsActive = Page.CheckKey("boss_stock");
        Badge.Find<Text>()!.Set(Page.Text("boss_stock"));
        bool isFull = Page.CheckKey("boss_stock_max") && (Page.Int("boss_stock") ?? 0) >= (Page.Int("boss_stock_max") ?? 1);
        BadgeCover.IsActive = isFull;
    }

    IEnumerator<Wait> ShowLevelUp()
    {
        LevelUpAnim.Object.Box!.AnchoredPosition = Vector2.Zero;
        LevelUpAnim.Object.IsActive = true;
        LevelUpAnim.Restart("Show");
        yield return Wait.Seconds(LevelUpTime);
        yield return Wait.All(MapUtil.WaitAnimation(LevelUpAnim, "Hide", () => LevelUpAnim.Object.IsActive = false));
    }
}
