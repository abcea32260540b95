namespace Orvo.Formation;

using Ixtrel;
using Orvo.Editors;
using static Orvo.Editors.EditorTexts;

/// <summary>The screen on which the player arranges who goes exploring: how it opens, what lies on its field, and how it is left.</summary>
public sealed class FormationManager : Component, IFacts
{
    const string CrashMarker = "Formation";

    [At("Title/TitleText")]
    public Text TitleText = null!;

    /// <summary>Hides the screen until its pictures are there.</summary>
    [At("LayerAll")]
    public Animator LayerAllAnim = null!;

    EditorBoard _board = null!;
    DeckEditCardManager _cards = null!;
    CardInfoPattern _cardInfoDisplay = CardInfoPattern.Atk_Def_Cost;

    /// <summary>The totals of the last count; null before the first.</summary>
    DeckParams? _old;

    internal FormationPage Page { get; } = new(Controller.PageParams.Variable);

    internal DeckGrid Field => _board.Grid;

    internal FormationDialogs Dialogs { get; private set; } = null!;

    internal FormationRequests Requests => Object.Get<FormationRequests>()!;

    IReadOnlyDictionary<string, object?> IFacts.Facts =>
        new Dictionary<string, object?>(_board.Facts) { ["mode"] = Page.IsReformed ? "reformed" : "classic" };

    /// <summary>What so many units of a stack cost in one place.</summary>
    public static int CalcStackCost(int stackNum) => Stacks.CalcStackCost(stackNum);

    /// <summary>The accuracy of so many units of a stack.</summary>
    public static int CalcStackAcc(int baseAcc, int stackNum) => Stacks.CalcStackAcc(baseAcc, stackNum);

    [Callable]
    public void CloseInfoDialog() => _board.UiClose();

    /// <summary>Lets a toggle fold the skill (2) or the ability (3) of the detail panel out and in.</summary>
    public void PanelToggle(Toggle toggle, int number) =>
        toggle.onChanged.Add(isOn => (number == 2 ? _board.EditUiCard.Skill : _board.EditUiCard.Ability).Text.Object.IsActive = isOn);

    /// <summary>Replaces all that is on the field. That is no edit, so the totals show no change.</summary>
    /// <param name="valueOf">Gives the text of a key; null for one that was not sent.</param>
    internal void LoadDeckProc(Func<string, string?> valueOf)
    {
        bool isLoaded = DeckForm.TryRead(Field, valueOf, _cards, World.Log.Warning);
        _board.Totals.UpdateDeckParams(Field.Totals, Field.Totals, countsFromBefore: _old == null);
        _board.Totals.ShowStrength(Field.Strength, isEdited: false);
        _old = Field.Totals;
        _board.Show();
        if (!isLoaded)
            Object.Get<EditorDialogs>()!.TellThatNothingFits();
    }

    internal void ClearDeck() => LoadDeckProc(static _ => null);

    /// <summary>Answers the question about a save that never arrived. It is not asked again, whatever the answer.</summary>
    internal void Recover(bool takesRecord)
    {
        LoadDeckProc(takesRecord ? PendingSave.Recall().GetValueOrDefault : PageValue);
        PendingSave.Clear();
    }

    /// <summary>Leaves the screen.</summary>
    internal void PostProcess(bool isSaved) => Controller.LoadUrlOrHome(isSaved ? Page.CallBackUrl : Page.CallBackCancelUrl);

    protected override void OnCreated() => _board = Object.Get<EditorBoard>()!;

    protected override void OnStart()
    {
        Controller.TakeWholeScreen(withAnimation: false);
        if (Controller.PageParams.HasVariables)
            StartRoutine(Open());
        else
            Controller.OnError(Controller.ErrorType.Unknown, "The formation editor was opened without variables");
    }

    static string? PageValue(string key) => Controller.PageParams.Variable[key].Text;

    IEnumerator<Wait> Open()
    {
        Controller.StartProcessing();
        LogManager.AddLog(LogManager.LogType.Crash, CrashMarker);
        try
        {
            Begin();
            yield return Wait.All(LoadImages());
        }
        finally
        {
            LogManager.RemoveLog(LogManager.LogType.Crash, CrashMarker); // leaving early is no crash either
        }

        CompleteLoadImage();
    }

    void Begin()
    {
        _cards = FormationCardReader.LoadCardData(Controller.PageParams.Variable);
        Dialogs = new FormationDialogs(this, Object.Get<EditorDialogs>()!);
        _board.Begin(_cards, FormationDefine.Editing, card => Page.CoverOf(card, Field), OverlayOf);
        _board.ClassifyManager.OfferedFilters = DeckEditClassifyManager.FiltersBefore(FilterType.SupportAbility);
        AssignJsonData();
        _board.Changed += CalcDeck;
        _board.OnClick(_board.ButtonCancel, AskToLeave);
        _board.OnClick(_board.ButtonSave, () => Dialogs.SetVisibilitySaveDialog(true));
        _board.OnClick(_board.ButtonMenu, () => Dialogs.SetVisibilityLoadDialog(true));
        _board.OnClick(_board.Bar.InfoButton, DisplayCardInfoText);
        _board.OnBackPressed(AskToLeave);
        playBgm();
    }

    /// <summary>The page's texts and limits that no template takes by itself.</summary>
    void AssignJsonData()
    {
        TitleText.text = $"{PageText("title_text")}        <size=10>{PageText("front_text")}</size>";
        _board.Totals.cost.Limit = Page.CostMax;
        _board.Bar.UnitLimit = PageText("stack_num_max");
    }

    static void playBgm()
    {
        if (PageValue("music_file") is { } music)
            AudioManager.Play(music, -1);
    }

    /// <summary>Waits for the pictures of the field and of the first characters.</summary>
    IEnumerator<Wait> LoadImages()
    {
        var pictures = Object.Get<CardPictures>()!;
        pictures.TimeOut = FormationDefine.GET_IMAGE_TIME_LATER;
        List<DeckEditCard> awaited =
        [
            .. Enumerable.Range(1, FormationDefine.DECK_MAX).SelectMany(DeckForm.KeysOf).Select(key => _cards.Find(PageValue(key))).OfType<DeckEditCard>(),
            .. _cards.CardDic[CardType.Character].Take(FormationDefine.PRE_LOAD_IMAGE_MAX_NUM + 1),
        ];
        Clock.Rate = Clock.LoadingRate;
        float waited = 0;
        do
        {
            awaited.RemoveAll(card => pictures.LoadImage(card) != null);
            yield return Wait.Step;
            waited += Clock.RealDelta;
        }
        while (awaited.Count > 0 && waited < FormationDefine.GET_IMAGE_TIME_LATER);
        Clock.Rate = Clock.UsualRate;
    }

    void CompleteLoadImage()
    {
        _board.ShowList();
        LoadDeckProc(PendingSave.Exists ? static _ => null : PageValue);
        Controller.EndProcessing();
        LayerAllAnim.Play("FadeIn");
        if (PendingSave.Exists)
            Dialogs.SetVisibilityCautionDialog(Caution.Recovery);
    }

    void AskToLeave() => Dialogs.SetVisibilityCautionDialog(Caution.Leave);

    void CalcDeck()
    {
        _board.Totals.UpdateDeckParams(Field.Totals, _old ?? default, countsFromBefore: false);
        _board.Totals.ShowStrength(Field.Strength);
        _old = Field.Totals;
    }

    void DisplayCardInfoText()
    {
        _cardInfoDisplay = _cardInfoDisplay.Next();
        _board.Show();
    }

    CardOverlay? OverlayOf(DeckEditCard card) => CardOverlay.Of(card, _cardInfoDisplay, PageText, skillKey: "card_skill_text", showsStackLevel: true);
}
