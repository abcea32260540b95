namespace Orvo.Map;

using Orvo.MapBase;

/// <summary>The quest map's HUD: wires the buttons, shows what steps and replies change, and hands meetings to their panels.</summary>
sealed class QuestMapUiManager : MapUiManager
{
    public Text PlanetDetail = null!, TipsText = null!;
    public Button UiLeftButton = null!, UiMapButton = null!, UiRightButton = null!;
    public Animator EpEffect = null!, ExpEffect = null!, CreditsEffect = null!;

    [At("Top/Notes/AssistAllyInfo/Card")]
    public Image AssistAllyCard = null!;

    public SceneObject AssistAllyInfo = null!, FooterInfo = null!, StepEffects = null!;
    public ContainerCounters Containers = null!;
    public TimeLimit TimeLimit = null!;
    public EventBattle eventBattle = null!;
    public AllyInfo allyInfo = null!;
    public BountyAllyInfo bountyAllyInfo = null!;
    public BountyBossInfo bountyBossInfo = null!;
    public DialogInfo dialogInfo = null!;
    public UpgradeInfo upgradeInfo = null!;
    public MapDetailPanel MapDetailAnim = null!;

    RivalEncounter? _rival;
    string? _goalText;

    QuestMapManager Quest => (QuestMapManager)mapManager;

    public override void Initialize(MapManager manager)
    {
        base.Initialize(manager);
        BindExit(UiLeftButton, "is_valid_ui_left_button", () => manager.MapNetworkManager.CallbackCommunication("callback_ui_left"));
        BindExit(UiRightButton, "is_valid_ui_right_button", manager.MapNetworkManager.CallbackUiRight);
        UiMapButton.interactable = Page.IsValidUi("is_valid_ui_map_button");
        UiMapButton.onClick.Add(() => OpenMapDetail());

        PlanetDetail.Set(StepSummary());
        TipsText.Object.IsActive = Page.Text("goals_text") is not (null or "0");
        FooterInfo.IsActive = Page.CheckKey("footer_info_text");
        Containers.Initialize(Quest);
        eventBattle.Initialize(Quest);
        TimeLimit.Initialize(Quest);
        MapDetailAnim.Initialize(Quest, PlanetDetail.text);
        int ally = Quest.QuestMapParams.AssistAllyIndex;
        if (ally > 0)
            manager.Pictures.LoadImage($"ally_img_ms[{ally - 1}]", ShowAssistAlly);
    }

    /// <summary>The last reply may tell what was left behind.</summary>
    protected override string GoalText => _goalText ?? base.GoalText;

    public void DisplayUpdate(MapValues reply)
    {
        DisplayUpdate();
        _goalText = reply.Text("ui_goal_text");
        eventBattle.Show(reply);
    }

    /// <summary>Settles a step, lets the numbers run, and celebrates a new level unless an event has the stage.</summary>
    /// <param name="isStep">Whether the player has walked. The first cell costs nothing.</param>
    public void MoveUpdate(bool isStep, bool isEvent)
    {
        var state = Quest.QuestMapParams;
        int ep = state.EpNow;
        long exp = state.ExpNow;
        long money = state.MoneyNow;
        if (isStep)
        {
            Float(CreditsEffect, '+', state.TakeStep(World.Random), "ShowCredits");
            Float(EpEffect, '-', state.EpPlayNum, "ShowValue");
            Float(ExpEffect, '+', state.ExpPlayNum, "ShowValue");
        }

        IsLevelUp = state.TryLevelUp();
        Ep.Run(ep, state.EpNow, state.EpMax);
        Exp.Run(exp, state.ExpNow, state.ExpMax);
        CreditDetail.Run(money, state.MoneyNow);
        if (IsLevelUp && !isEvent)
            LevelUp();
    }

    public void EncountRival(MapCard card)
    {
        if (card.UiTypeData is not (UiType.Enemy or UiType.Boss or UiType.Intruder))
        {
            World.Log.Warning($"The opponent on {card.point} is of the kind {card.UiTypeData}, which has no panel.");
            return;
        }

        _rival = new RivalEncounter(Quest, card);
        _rival.Open();
    }

    public override void EncountAlly(MapCard ally) => allyInfo.Show(Quest, ally);

    public void EncountBountyAlly(MapCard ally) => bountyAllyInfo.Show(Quest, ally);

    /// <param name="appears">Called when the window comes after the dark.</param>
    public void EncountCutin(QuestMapCutin card, Action appears) => bountyBossInfo.Show(Quest, card, appears);

    public void EncountPopupEvent(QuestMapPopupEvent popup) => dialogInfo.Show(Quest, popup);

    public void GetItem(QuestMapItem item) => Containers.GetItem(item.ItemTypeParams);

    /// <param name="title">A line above the map, for this opening only.</param>
    public void OpenMapDetail(string? title = null) => MapDetailAnim.Show(title);

    public void ShowUpgradeInfo() => upgradeInfo.Show(Quest);

    public void ShowAssistAlly(Picture? picture)
    {
        AssistAllyCard.sprite = picture ?? World.The<Pictures>()["card/back"];
        AssistAllyInfo.IsActive = true;
    }

    /// <summary>Shows the counters, and lays an open encounter out anew: it opens before its post is answered, which may bring other BP.</summary>
    public override void DisplayUpdate()
    {
        base.DisplayUpdate();
        OnBattleSkipChanged();
    }

    /// <summary>Keeps the numbers of a step beside the piece, wherever the camera has got to.</summary>
    protected override void OnLateUpdate()
    {
        if (mapManager != null)
            StepEffects.Box!.AnchoredPosition = mapManager.MapCamera.Camera.ToUnits(mapManager.MapPlayer.locator.Position);
    }

    protected override void OnBattleSkipChanged()
    {
        if (battleUi.IsOpen)
            _rival?.ToggleBattleUi();
    }

    static void Float(Animator effect, char sign, int amount, string state)
    {
        if (amount == 0)
            return;
        effect.Object.Find<Text>("Amount")!.Set($"{sign}{amount}");
        effect.Object.IsActive = true;
        effect.Restart(state);
    }

    void BindExit(Button button, string validKey, Action leave)
    {
        button.interactable = Page.IsValidUi(validKey);
        button.onClick.Add(MapSoundManager.PlayAccept);
        button.onClick.Add(leave);
    }

    /// <summary>Says what a step costs and gives. Empty when the page lacks a word or a number for it.</summary>
    string StepSummary()
    {
        string[] keys = ["ep_name", "exp_name", "ui_money_text", "add_money_min", "add_money_max"];
        return keys.Select(Page.Text).ToList() is [{ } ep, { } exp, { } credits, { } min, { } max]
            ? $"{ep}:{Params.EpPlayNum} {exp}:{Params.ExpPlayNum} {credits}:{min} - {max}"
            : "";
    }
}
