namespace Orvo.DeckEdit;

using Orvo.Editors;
using static Orvo.Editors.EditorTexts;

/// <summary>The deck editor: it brings the screen up, and carries out what the player has confirmed. <see cref="DeckEditUiManager"/> asks first.</summary>
sealed class DeckEditManager : Component, IFacts
{
    EditorBoard _board = null!;

    /// <summary>The deck's totals that were shown last.</summary>
    DeckParams _oldParams;

    /// <summary>The support deck's cost that was shown last.</summary>
    long _oldAbilityCost;

    /// <summary>The deck editor that is open; null while there is none.</summary>
    public static DeckEditManager? Instance => World.Current.All<DeckEditManager>().FirstOrDefault();

    public DeckEditParams Params { get; } = new(Controller.PageParams.Variable);

    public DeckEditCardManager CardManager { get; private set; } = null!;

    public DeckEditDeckManager DeckManager { get; private set; } = null!;

    public DeckEditAbilityManager AbilityManager { get; } = new();

    public CardInfoOverlay Overlay { get; } = new(PageText);

    public DeckEditNetworkManager NetworkManager => Object.Get<DeckEditNetworkManager>()!;

    public DeckEditUiManager UiManager => Object.Get<DeckEditUiManager>()!;

    public DeckEditClassifyManager ClassifyManager => _board.ClassifyManager;

    IReadOnlyDictionary<string, object?> IFacts.Facts => new Dictionary<string, object?>(_board.Facts)
    {
        ["deck"] = Params.DeckNo,
        ["mode"] = Params.SupportDeckEditMode ? "support" : "deck",
        ["abilities"] = AbilityManager.AbilityList.Select(static ability => new Dictionary<string, object?>
        {
            ["name"] = ability.Card.AbilityName,
            ["serial"] = ability.Card.Serial,
            ["level"] = ability.Lv,
        }).ToList(),
    };

    /// <summary>Goes to another deck. What was not saved is dropped.</summary>
    public void SwitchTemplate(int slot)
    {
        // The request names the deck that is left.
        var fields = DeckManager.GetLoadPostParams((LoadPattern)slot, DeckEditParams.TranslateDeckNo(slot - 1), isCopy: false);
        Switch(slot, isSupport: false);
        Request(DeckRequest.Load, fields, isCopy: false);
    }

    public void SwitchToSupportDeckEdit(int slot)
    {
        Switch(slot, isSupport: true);
        LoadSupportDeck((LoadPattern)slot, isCopy: false);
    }

    /// <summary>Fills the deck that is being edited from another one, or automatically.</summary>
    public void Load(LoadPattern pattern) => Request(DeckRequest.Load, DeckManager.GetLoadPostParams(pattern, Params.DeckNo, isCopy: true), isCopy: true);

    public void LoadSupportDeck(LoadPattern pattern, bool isCopy) =>
        Request(DeckRequest.LoadSupport, DeckManager.GetLoadPostParams(pattern, Params.DeckNo, isCopy), isCopy);

    public void Clear()
    {
        DeckManager.Grid.Clear();
        _board.Recount();
    }

    public void Save()
    {
        PendingSave.Keep(DeckManager.Grid);
        NetworkManager.Request(DeckRequest.Save, DeckManager.GetSavePostParams(), reply => SaveProcess(reply, isSupportDeck: false));
    }

    public void SaveSupport() =>
        NetworkManager.Request(DeckRequest.SaveSupport, DeckManager.GetSaveSupportDeckPostParams(), reply => SaveProcess(reply, isSupportDeck: true));

    /// <summary>Shows the characters of these races, whatever else they are.</summary>
    public void FilterBy(Race races)
    {
        ClassifyManager.SetRaceTypeToggle(races, isOr: true);
        ClassifyManager.FilterChoice = FilterType.All;
        _board.ShowList();
    }

    public void Leave() => Controller.LoadUrlOrHome($"{DeckEditNetworkManager.GetUrl("callback_cancel")}&deck_no={Params.DeckNo}");

    protected override void OnCreated()
    {
        _board = Object.Get<EditorBoard>()!;
        if (World.All<DeckEditManager>().Any(other => other != this))
            Object.Destroy();
    }

    protected override void OnStart()
    {
        Controller.TakeWholeScreen(withAnimation: false);
        Controller.StartProcessing();
        StartRoutine(Open());
    }

    IEnumerator<Wait> Open()
    {
        yield return Wait.Step; // the spinner is seen before a long list is read
        if (Controller.PageParams.HasVariables)
            Begin(Controller.PageParams.Variable);
        else
            NetworkManager.Error();
        Controller.EndProcessing();
    }

    void Begin(Json page)
    {
        if (DeckEditUtil.CheckKey("music_file"))
            DeckEditUtil.Play(PageText("music_file"));
        CardManager = DeckEditCardReader.Read(Params);
        DeckManager = new DeckEditDeckManager(Params, CardManager, World.Log.Warning);
        _board.Begin(CardManager, DeckEditRules.Editing, card => Params.CoverOf(card, _board.Grid), Overlay.Of);
        _board.Edit(DeckManager.Grid);
        _board.Changed += Calc;
        UiManager.Initialize(this, _board);
        LoadProcess(key => page[key].Text, isCopy: false);
        if (Params.IsFirstSupportDeckEdit)
            SwitchToSupportDeckEdit(Params.Slot);
    }

    void Switch(int slot, bool isSupport)
    {
        Clear();
        Params.Switch(slot, isSupport);
        Overlay.Reset(isSupport);
        if (isSupport)
            ClassifyManager.SetUiFilterSupport(Params.SupportFilterTypeList);
        else
            ClassifyManager.SetUiFilterFormation();
        UiManager.HasSwitched = true;
        _board.Edit(DeckManager.Grid);
        Clear();
    }

    void Request(DeckRequest load, IReadOnlyDictionary<string, string> fields, bool isCopy) =>
        NetworkManager.Request(load, fields, reply => FinishLoad(reply, isCopy));

    /// <summary>Reads the reply to a load. A refusal has no cards, and must not be taken for an empty deck.</summary>
    void FinishLoad(IReadOnlyDictionary<string, string> reply, bool isCopy)
    {
        string errorMessage = DeckReply.ErrorMessage(reply);
        if (errorMessage.Length == 0)
            LoadProcess(reply.GetValueOrDefault, isCopy);
        else if (isCopy)
            UiManager.ShowRefusal(errorMessage);
        else
            NetworkManager.Error(errorMessage); // the last deck is gone from the grid, and a save would overwrite one that was never shown
    }

    /// <summary>Shows a deck that was loaded. The grid is emptied first, so that the totals count up from zero and all abilities are new.</summary>
    void LoadProcess(Func<string, string?> valueOf, bool isCopy)
    {
        Clear();
        bool isLoaded;
        if (Params.SupportDeckEditMode)
        {
            isLoaded = DeckManager.LoadSupportDeckProcess(valueOf, isCopy);
            ClassifyManager.Kind = CardType.Character;
        }
        else
        {
            isLoaded = DeckManager.LoadProcess(valueOf, isCopy);
        }

        FilterBy(Race.All);
        _board.Recount();
        if (!isLoaded)
            Object.Get<EditorDialogs>()!.TellThatNothingFits();
    }

    void SaveProcess(IReadOnlyDictionary<string, string> reply, bool isSupportDeck)
    {
        if (reply.GetValueOrDefault("reload_flag") == "1")
        {
            NetworkManager.Error(reply.GetValueOrDefault("reload_text"));
            return;
        }

        string errorMessage = DeckReply.ErrorMessage(reply);
        if (errorMessage.Length == 0 && !isSupportDeck)
        {
            PendingSave.Clear();
            Params.Roles.UpdateAssignmentInfo();
        }

        UiManager.ShowSaveComplete(errorMessage);
    }

    void Calc()
    {
        var grid = DeckManager.Grid;
        if (!grid.IsSupport)
        {
            _board.Totals.UpdateDeckParams(grid.Totals, _oldParams, countsFromBefore: true);
            _board.Totals.ShowStrength(grid.Strength);
            _oldParams = grid.Totals;
            return;
        }

        var strength = SupportStrength.CalcRaceStrength(grid);
        AbilityManager.UpdateList(strength.Abilities);
        UiManager.SupportDeckObj.UpdateSupportDeckParams(strength, _oldAbilityCost, AbilityManager.AbilityList);
        _oldAbilityCost = strength.Cost;
    }
}
