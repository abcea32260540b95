namespace Orvo.DeckEdit;

using Orvo.Core;
using Orvo.Editors;
using Orvo.Engine;
using Orvo.Shell;
using static Orvo.Editors.EditorTexts;

/// <summary>The deck editor: it brings the screen up, and carries out what the player has confirmed. <see cref="DeckEditUiManager"/> asks first.</summary>
sealed class DeckEditManager : Component, IFacts
{
    EditorBoard _board = null!;

    /// <summary>The totals that were shown last.</summary>
    DeckParams _oldParams;
    long _oldAbilityCost;

    /// <summary>Null while no editor is open.</summary>
    public static DeckEditManager? Instance => World.Current.All<DeckEditManager>().FirstOrDefault();

    public DeckEditParams Params { get; } = new(Controller.PageParams.Variable);

    public DeckEditDeckManager DeckManager { get; private set; } = null!;

    public DeckEditAbilityManager AbilityManager { get; } = new();

    public CardInfoOverlay Overlay { get; } = new(PageText);

    public DeckEditNetworkManager NetworkManager => Object.Get<DeckEditNetworkManager>()!;

    public DeckEditUiManager UiManager => Object.Get<DeckEditUiManager>()!;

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
        Request(fields, isCopy: false);
    }

    public void SwitchToSupportDeckEdit(int slot)
    {
        Switch(slot, isSupport: true);
        Request(DeckManager.GetLoadPostParams((LoadPattern)slot, Params.DeckNo, isCopy: false), isCopy: false);
    }

    /// <summary>Fills the deck or support deck that is being edited from another one, or automatically.</summary>
    public void Load(LoadPattern pattern) => Request(DeckManager.GetLoadPostParams(pattern, Params.DeckNo, isCopy: true), isCopy: true);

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
        NetworkManager.Request(DeckRequest.SaveSupport, DeckManager.GetSavePostParams(), reply => SaveProcess(reply, isSupportDeck: true));

    /// <summary>Shows the characters of these races, whatever else they are.</summary>
    public void FilterBy(Race races)
    {
        _board.Classify.SetRaceTypeToggle(races, isOr: true);
        _board.Classify.FilterChoice = FilterType.All;
        _board.ShowList();
    }

    public void Leave() => EditorExit.To($"{DeckEditNetworkManager.GetUrl("callback_cancel")}&deck_no={Params.DeckNo}");

    protected override void OnCreated()
    {
        _board = Object.Get<EditorBoard>()!;
        if (World.All<DeckEditManager>().Any(other => other != this))
            Object.Destroy();
    }

    protected override void OnStart()
    {
        Controller.SetContentArea(spread: true, withAnimation: false);
        Controller.StartProcessing();
        StartRoutine(Open());
    }

    IEnumerator<Wait> Open()
    {
        yield return Wait.Step; // the spinner is seen before a long list is read
        if (Controller.PageParams.HasVariables)
            Begin(Controller.PageParams.Variable);
        else
            NetworkManager.Fail();
        Controller.EndProcessing();
    }

    void Begin(Json page)
    {
        if (DeckEditUtil.CheckKey("music_file"))
            DeckEditUtil.Play(PageText("music_file"));
        var cards = DeckEditCardReader.Read(page);
        DeckManager = new DeckEditDeckManager(Params, cards, World.Log.Warning);
        _board.Begin(cards, DeckEditRules.Editing, card => DeckEditRules.CoverKey(card, _board.Grid) is { } key ? PageText(key) : null, Overlay.Of);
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
            _board.Classify.SetUiFilterSupport(Params.SupportFilterTypeList);
        else
            _board.Classify.SetUiFilterFormation();
        UiManager.HasSwitched = true;
        _board.Edit(DeckManager.Grid);
        Clear();
    }

    void Request(IReadOnlyDictionary<string, string> fields, bool isCopy) => NetworkManager.Request(
        Params.SupportDeckEditMode ? DeckRequest.LoadSupport : DeckRequest.Load, fields, reply => FinishLoad(reply, isCopy));

    /// <summary>A refusal has no cards, and must not be taken for an empty deck.</summary>
    void FinishLoad(IReadOnlyDictionary<string, string> reply, bool isCopy)
    {
        string errorMessage = DeckReply.ErrorMessage(reply);
        if (errorMessage.Length == 0)
            LoadProcess(reply.GetValueOrDefault, isCopy);
        else if (isCopy)
            UiManager.ShowRefusal(errorMessage);
        else
            NetworkManager.Fail(errorMessage); // the last deck is gone from the grid, and a save would overwrite one that was never shown
    }

    /// <summary>The grid is emptied first, so that the totals count up from zero and all abilities are new.</summary>
    void LoadProcess(Func<string, string?> valueOf, bool isCopy)
    {
        Clear();
        DeckManager.LoadProcess(valueOf, isCopy);
        if (Params.SupportDeckEditMode)
            _board.Classify.Kind = CardType.Character;
        FilterBy(Race.All);
        _board.Recount();
    }

    void SaveProcess(IReadOnlyDictionary<string, string> reply, bool isSupportDeck)
    {
        if (reply.GetValueOrDefault("reload_flag") == "1")
        {
            NetworkManager.Fail(reply.GetValueOrDefault("reload_text"));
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
            _board.totals.Show(grid.Totals, _oldParams, countsFromBefore: true);
            _oldParams = grid.Totals;
            return;
        }

        var strength = SupportStrength.CalcRaceStrength(grid);
        AbilityManager.UpdateList(strength.Abilities);
        UiManager.support.UpdateSupportDeckParams(strength, _oldAbilityCost, AbilityManager.AbilityList);
        _oldAbilityCost = strength.Cost;
    }
}
