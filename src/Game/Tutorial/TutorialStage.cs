namespace Orvo.Tutorial;

using Orvo.Battle;

/// <summary>The scene of the prologue: scenery, figures, the title card, and the panels of card, formation and victory.</summary>
public sealed class TutorialStage : Component
{
    /// <summary>Seconds for each character that is typed, from the title card until the scene is left.</summary>
    const float OpeningInterval = 0.1f;

    /// <summary>The lines of the card panel: where each stands, and the key of its value. Its caption has "text_" before that.</summary>
    static readonly (string Path, string Key)[] CardValues =
    [
        ("ParamLeft/Rarity", "rarity"), ("ParamLeft/Cost", "cost"), ("ParamLeft/Atk", "atk"), ("ParamLeft/Hp", "hp"), ("ParamLeft/Accuracy", "acc"),
        ("ParamRight/Range", "range"), ("ParamRight/Def", "def"), ("ParamRight/Action", "num"), ("ParamRight/Eva", "eva"), ("ParamLeft2/Price", "price"),
    ];

    public SceneObject TopObj = null!, BottomObj = null!, LayerObj = null!, PrologueStartObj = null!;
    public SceneObject SoldiersLeft = null!, SoldiersCenter = null!, SoldiersRight = null!;
    public SceneObject CardDetailObj = null!, PrepareBattlePanelObj = null!, WinBattleObj = null!;
    public Button StartBattleButton = null!;
    public Image BackGround = null!;
    public ChapterHeader HeaderObj = null!;
    public CallSignPanel InputDialogObj = null!;
    public StoryPanel story = null!;

    /// <summary>The colour of the soldier in front while the guide stands before him.</summary>
    public Color behindGuide;

    TutorialTexts _texts = null!;
    TutorialCalls _calls = null!;

    /// <summary>The two buttons that lead on from the card's panel.</summary>
    public SceneObject[] CardButtons => [CardDetailObj.Find("Content/NextButtonTop")!, CardDetailObj.Find("Content/Panel/NextButton")!];

    internal void Initialize(TutorialTexts texts, TutorialCalls calls)
    {
        _texts = texts;
        _calls = calls;
        HeaderObj.Initialize(texts);
        story.Initialize(texts);
        InputDialogObj.Initialize(texts, calls);
    }

    public void ShowCues(bool awaitsTap)
    {
        story.ShowCues(awaitsTap);
        var soldier = SoldiersCenter.Get<Image>()!;
        soldier.color = (story.ShowsGuide ? behindGuide : Color.White).WithAlpha(soldier.color.A); // he fades in
    }

    public void PlayTitleCard()
    {
        PrologueStartObj.SetText("Text", $"{_texts.Story("2-2")}\n\n{_texts.Story("2-3")}");
        var animator = PrologueStartObj.Get<Animator>()!;
        animator.Play("Start");
        StartRoutine(EndProcess(animator));
    }

    /// <summary>Shows the first card with its values.</summary>
    /// <param name="layerflag">Whether the dimming layer stays over it.</param>
    /// <param name="next">Called when one of its two buttons is pressed.</param>
    public void AssignCardData(bool layerflag, Action next)
    {
        ShowPanel(CardDetailObj);
        LayerObj.IsActive = true;
        var content = CardDetailObj.Find("Content")!;
        StartRoutine(LoadGraphic("_l", layerflag, content.Find("Panel/Card")!));
        foreach (var button in CardButtons)
        {
            button.SetText("Text", _texts.Label("txt_next"));
            button.Get<Button>()!.ReplaceHandlers(next);
        }

        content.SetText("Panel/Title/Text", _texts.CardName);
        foreach (var (path, key) in CardValues)
            content.SetText($"Panel/{path}/Text", ValueLine(key));
        content.SetText("Panel/ParamRight/Lvl/Text", _texts.Label("text_lvl") + _texts.Label("lvl"));
        content.SetText("Panel/AtkPtn/Text", $"{ValueLine("pattern")}\n{_texts.Label("pattern_sub")}");
        content.SetText("Panel/CardMessage/Text", _texts.CardComment);
    }

    /// <param name="layerflag">Whether the dimming layer lies over it.</param>
    public void ShowPreparation(bool layerflag)
    {
        ShowPanel(PrepareBattlePanelObj);
        var panel = PrepareBattlePanelObj.Find("Content/Panel")!;
        StartRoutine(LoadGraphic("_ms", layerflag, panel.Find("FormationAlly/Grid/LeaderCard")!));
        panel.SetText("SubTitle/Text", _texts.Label("text_formation"));
        panel.SetText("StartBattleButton/Text", _texts.Label("txt_battle"));
        StartBattleButton.Object.IsActive = !layerflag; // else it looks out from behind the story's panel
        panel.SetText("TopImage/Text", _texts.Story("14-1"));
    }

    /// <param name="withAllies">Whether the ten cards have fought too.</param>
    /// <param name="next">Called when its button is pressed.</param>
    public void ShowVictory(bool withAllies, Action next)
    {
        ShowPanel(WinBattleObj);
        LayerObj.IsActive = false;
        CardDetailObj.IsActive = false;
        var panel = WinBattleObj.Find("Content/Panel")!;
        panel.SetText("BattleResults/Text", _texts.Label("text_result"));
        panel.SetText("BattleResults/Victory", _texts.Label("text_victory"));
        panel.SetText("YourFormation/Text", _texts.Label("text_formation"));
        panel.SetText("NextAreaButton/Text", _texts.Label("txt_next"));
        panel.Find<Button>("NextAreaButton")!.ReplaceHandlers(next);

        SceneObject alone = panel.Find("YourFormation/Formation")!, allies = panel.Find("YourFormation/FormationAlly")!;
        alone.IsActive = !withAllies;
        allies.IsActive = withAllies;
        StartRoutine(LoadGraphic("_ms", layerflag: false, (withAllies ? allies : alone).Find("Grid/LeaderCard")!));
        StartRoutine(BattleUtil.PlaySoundAsync("se_battle_win", BattleDefine.WIN_SOUND_WAIT1));
        StartRoutine(BattleUtil.PlaySoundAsync("se_battle_win_kiran", BattleDefine.WIN_SOUND_WAIT2));
        BattleUtil.PlaySound("bg_solmaren_2", BattleUtil.SOUND_TYPE.OTHER);
    }

    string ValueLine(string key) => $"{_texts.Label("text_" + key)}:{_texts.Label(key)}";

    void ShowPanel(SceneObject panel)
    {
        TopObj.IsActive = false;
        BottomObj.IsActive = false;
        panel.IsActive = true;
    }

    /// <summary>Lets the guide begin to speak when the title card has played out.</summary>
    IEnumerator<Wait> EndProcess(Animator titleCard)
    {
        while (titleCard.Progress <= 1)
            yield return Wait.Step;
        PrologueStartObj.IsActive = false;
        story.DialogTextWriter.SetInterval(OpeningInterval);
        story.DialogTextWriter.SetText(_texts.Story("2-4"));
        HeaderObj.ProgressEpisode(0, flag: true);
    }

    /// <summary>Puts the player's first card on an image.</summary>
    /// <param name="size">The ending of the picture's name.</param>
    /// <param name="layerflag">Whether the dimming layer is on afterwards.</param>
    IEnumerator<Wait> LoadGraphic(string size, bool layerflag, SceneObject image)
    {
        yield return Wait.Step;
        _calls.ShowSpinner();
        string name = Tutorial.RESOURCE_PATH + _texts.CardImage + size;
        if (World.The<Pictures>().Find(name) is { } picture)
            image.Get<Image>()!.sprite = picture;
        else
            World.Log.Error($"There is no picture '{name}'");
        _calls.HideSpinner();
        LayerObj.IsActive = layerflag;
    }
}
