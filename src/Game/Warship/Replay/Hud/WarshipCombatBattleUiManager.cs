namespace Orvo.WarshipCombat;

using static WarshipCombatBattleSound;

/// <summary>The HUD of the replay: title, the acting ship and its text, the gauges, two buttons, and the result.</summary>
public sealed class WarshipCombatBattleUiManager : Component
{
    /// <summary>Seconds from the last turn's start to the banner.</summary>
    const float SecondsToResult = 2;

    public Canvas Canvas = null!;
    public Text HeaderTitle = null!, UnderTitle = null!, Description = null!, SkipButtonText = null!, SwitchToggleText = null!;
    public Animator PanelAnim = null!, UnderPanelAnim = null!, GaugeGroup = null!;
    public ReplayGauges Gauges = null!;
    public SceneObject YouWinObj = null!, YouLoseObj = null!, DrawObj = null!, Spinner = null!;

    /// <summary>The mark before the ship's name.</summary>
    public Image SideMark = null!;

    /// <summary>The mark's colour for each side.</summary>
    public Color ownColor, enemyColor;

    /// <summary>The places of the panel in the two layouts.</summary>
    public SceneObject HighPanel = null!, LowPanel = null!;

    /// <summary>The places of the banners: they are low when the panel is high.</summary>
    public SceneObject HighBanner = null!, LowBanner = null!;

    public SceneObject Banners = null!;

    ReplayScript _script = null!;
    bool _isGaugeGroupDisplay, _isSwitchUnderPanel, _isEnding;

    string UnderPanelAnimationName => _isSwitchUnderPanel ? "ShowHeader" : "Show";

    public void Initialize(ReplayScript script)
    {
        _script = script;
        _isSwitchUnderPanel = SystemData.GetWarshipCombatLayout() == 1;
        ApplyLayout();

        // A script of one turn is the encounter, which has no title.
        if (script.Steps.Count != 1)
            Label(HeaderTitle, script.Text("title_text"));
        Label(UnderTitle, script.Ship(1).warshipNameHeaderText);
        Label(SkipButtonText, script.Text("ui_skip_text"));
        Label(SwitchToggleText, script.Text("ui_switch_text"));
        Gauges.Initialize(script);
        Description.text = "";
    }

    public void GameStart() => PanelAnim.Play("Show");

    public void ExecuteTurn(WarshipCombatPlayer player, int turn)
    {
        UnderTitle.text = _script.Ship(player.index).warshipNameHeaderText ?? "";

        var sideColor = player.index == 1 ? ownColor : enemyColor;
        UnderTitle.color = sideColor;
        SideMark.color = sideColor;
        Label(Description, _script[turn].Text);
        UnderPanelAnim.Restart(UnderPanelAnimationName);
        if (player.index == 1)
            Gauges.UpdateGauge(_script[turn].Gauges);
    }

    /// <summary>Shows or hides the gauges. Those that are shown already stay as they are, and don't fade in again.</summary>
    public void SwitchGaugeGroup(bool flag)
    {
        if (flag == _isGaugeGroupDisplay)
            return;
        _isGaugeGroupDisplay = flag;
        PlayGaugeGroup();
    }

    public void InvisibleGaugeGroup()
    {
        _isGaugeGroupDisplay = false;
        GaugeGroup.Play("Invisible");
    }

    /// <summary>Changes between the two layouts, for later replays too.</summary>
    [Callable]
    public void SwitchUnderPanel()
    {
        _isSwitchUnderPanel = !_isSwitchUnderPanel;
        SystemData.SetWarshipCombatLayout(_isSwitchUnderPanel ? 1 : 0);
        ShowUnderPanel();
    }

    /// <summary>Puts panel and gauges where the chosen layout has them.</summary>
    public void ShowUnderPanel()
    {
        ApplyLayout();
        UnderPanelAnim.Restart(UnderPanelAnimationName);
        if (_isGaugeGroupDisplay)
            PlayGaugeGroup();
    }

    /// <summary>Shakes the panel while a ship breaks. The end waits for the panel to hide, so nothing may replace that.</summary>
    public void Kill()
    {
        if (!_isEnding)
            PanelAnim.Restart("Kill");
    }

    /// <summary>Shows the banner a little later, if there is a result and the replay is not skipped by then.</summary>
    public void Result(GameResult result) => this.WaitMethod(SecondsToResult, () =>
    {
        if (_isEnding)
            return;
        switch (result)
        {
            case GameResult.Win: Win(); break;
            case GameResult.Lose: Lose(); break;
            case GameResult.Draw: Draw(); break;
        }
    });

    public void Win()
    {
        YouWinObj.IsActive = true;
        Play("bg_solmaren_2");
        this.WaitMethod(0.5f, static () => Play("se_battle_win"));
        this.WaitMethod(1.5f, static () => Play("se_battle_win_kiran"));
    }

    public void Lose() => Mourn(YouLoseObj);

    public void Draw() => Mourn(DrawObj);

    public void Load() => Spinner.IsActive = true;

    public IEnumerator<Wait> GameEnd()
    {
        _isEnding = true;
        PanelAnim.Play("Hide");
        yield return Wait.Until(PanelAnim, "Hide");
    }

    static void Label(Text label, string? text) => label.text = text ?? label.text;

    void PlayGaugeGroup() => GaugeGroup.Play((_isGaugeGroupDisplay ? "Show" : "Hide") + (_isSwitchUnderPanel ? "Under" : ""));

    void ApplyLayout()
    {
        UnderPanelAnim.Object.SetParent(_isSwitchUnderPanel ? HighPanel : LowPanel);
        Banners.SetParent(_isSwitchUnderPanel ? LowBanner : HighBanner);
    }

    void Mourn(SceneObject banner)
    {
        banner.IsActive = true;
        Play("bg_oldruvan_2");
        this.WaitMethod(1, static () => Play("se_battle_lose_letter"));
    }
}
