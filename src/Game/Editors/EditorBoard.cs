namespace Orvo.Editors;

using Ixtrel;

/// <summary>
/// What both editors are made of: a grid, a list and a detail panel. It turns taps and drops into changes of the grid, and draws all
/// three from it afterwards.
/// </summary>
sealed class EditorBoard : Component
{
    [At("Upper/Field/Grid")]
    public EditorGrid Cells = null!;

    [At("Upper/Field/Totals")]
    public EditorTotals Totals = null!;

    [At("Lower/Bar")]
    public EditorBar Bar = null!;

    [At("Lower/List")]
    public EditorList List = null!;

    [At("Lower/Details")]
    public DeckEditUiCard EditUiCard = null!;

    [At("Footer/Cancel")]
    public Button ButtonCancel = null!;

    [At("Footer/Save")]
    public Button ButtonSave = null!;

    [At("Footer/Menu")]
    public Button ButtonMenu = null!;

    /// <summary>The slots of a support deck; the formation editor has none.</summary>
    public EditorGrid? Slots;

    EditorRules _rules = null!;
    Func<DeckEditCard, string?> _coverOf = null!;

    /// <summary>Raised when the grid may be worth something else.</summary>
    public event Action? Changed;

    /// <summary>Raised when everything was drawn anew, also when only the selection has changed.</summary>
    public event Action? Shown;

    public DeckGrid Grid { get; private set; } = new();

    public DeckEditClassifyManager ClassifyManager { get; private set; } = null!;

    /// <summary>What the detail panel shows; null while it is closed.</summary>
    public CardSelection? Selection { get; private set; }

    public Dictionary<string, object?> Facts => new()
    {
        ["grid"] = Grid.Placements.Select(static placed => new Dictionary<string, object?>
        {
            ["cell"] = placed.Cell,
            ["serial"] = placed.Card.Serial,
            ["units"] = placed.Units,
        }).ToList(),
        ["atk"] = Grid.Totals.Atk,
        ["def"] = Grid.Totals.Def,
        ["cost"] = Grid.Totals.Cost,
        ["list"] = List.Cards.Select(static card => card.Serial).ToList(),
        ["selected"] = Selection?.Card.Serial,
    };

    EditorGrid View => Grid.IsSupport ? Slots! : Cells;

    /// <param name="coverOf">Gives the reason why a card of the list can't be placed; null when it can.</param>
    /// <param name="overlayOf">Gives the small print over a card of the list.</param>
    public void Begin(DeckEditCardManager cards, EditorRules rules, Func<DeckEditCard, string?> coverOf, Func<DeckEditCard, CardOverlay?> overlayOf)
    {
        _rules = rules;
        _coverOf = coverOf;
        ClassifyManager = new DeckEditClassifyManager(cards);
        foreach (var view in Slots == null ? [Cells] : (EditorGrid[])[Cells, Slots])
        {
            view.Tapped += Tap;
            view.Lifted += CloseProcess;
            view.Dropped += LocateCardFromDeck;
            view.Brought += LocateCardFromCardList;
        }

        List.Begin(card => new ListEntry(Grid.FreeUnits(card), coverOf(card), overlayOf(card)), ShowInfo);
        List.Drag.Lift = Lift;
        Bar.Begin(ClassifyManager, rules, ShowList);
        EditUiCard.MarksPerfectValues = rules.MarksPerfectValues;
    }

    /// <summary>Begins to edit another grid. Its owner shows the view that belongs to it.</summary>
    public void Edit(DeckGrid grid)
    {
        Selection = null;
        Grid = grid;
        Show();
    }

    /// <summary>Applies the chosen kind, filter and sort, and goes back to the top of the list.</summary>
    public void ShowList()
    {
        Bar.UpdateSortInfo();
        List.Show(ClassifyManager.Execute());
    }

    /// <summary>Counts the grid's worth and draws it anew. To be called after every change of the grid.</summary>
    public void Recount()
    {
        Changed?.Invoke();
        Show();
    }

    /// <summary>Closes the detail panel. Every way out of it leads through here, so that units chosen there are never lost.</summary>
    public void CloseProcess()
    {
        if (Selection is not { } selection)
            return;
        Selection = null;
        if (selection.Apply() || (selection.EditPatternData == EditPattern.FromDeck && _rules.RecountsUnchanged))
            Recount();
        else
            Show();
    }

    /// <summary>Gives a button of the screen its action, which finds the detail panel closed.</summary>
    public void OnClick(Button button, Action action) => button.onClick.Add(CloseProcess + action);

    /// <summary>Gives the back key its action, which finds no card in the air.</summary>
    public void OnBackPressed(Action action) => Controller.OnBackPressed += () =>
    {
        View.CancelDrag();
        action();
    };

    [Callable]
    public void UiClose()
    {
        Play("se_sys_menu_cls");
        CloseProcess();
    }

    /// <summary>Closes the panel as its button does, if it is open.</summary>
    public void UiCardInfoClose()
    {
        if (Selection != null)
            UiClose();
    }

    [Callable]
    public void Remove()
    {
        if (Selection is not { isRemoveCard: true } selection)
            return;
        Play("se_sys_menu_cls");
        selection.Remove();
        Selection = null;
        Recount();
    }

    [Callable]
    public void AddUnit() => ChangeUnits(static selection => selection.Add());

    [Callable]
    public void TakeUnit() => ChangeUnits(static selection => selection.Take());

    [Callable]
    public void MaxUnits() => ChangeUnits(static selection => selection.Max());

    public void Show()
    {
        View.Show(Grid, Selection);
        List.Refresh();
        EditUiCard.Show(Selection, Selection is { Card: { IsBarred: true } card } ? _coverOf(card) : null);
        Bar.ShowUnits(Grid.Totals.StackNum);

        // Until the panel closes, they don't count the units that are chosen there.
        Totals.IsDimmed = Selection != null && !_rules.AppliesUnitsAtOnce;
        Shown?.Invoke();
    }

    void ShowInfo(DeckEditCard card)
    {
        CloseProcess();
        ShowCardInfo(new CardSelection(Grid, _rules, card));
    }

    /// <summary>Lets a card of the list be dragged onto the grid. A stack brings as many units as its panel would propose.</summary>
    bool Lift(DeckEditCard card)
    {
        CloseProcess();
        var selection = new CardSelection(Grid, _rules, card);
        if (selection.isEditCard)
            View.Carry(selection);
        return selection.isEditCard;
    }

    void ShowCardInfo(CardSelection selection)
    {
        Play("se_sys_window_opn");
        Selection = selection;
        Show();
    }

    void Tap(int cell)
    {
        if (Selection is { EditPatternData: EditPattern.FromCardList } fromList)
        {
            LocateCardFromCardList(fromList, cell);
            return;
        }

        var before = Selection;
        CloseProcess();
        if (Grid.GetDeckBlock(cell) is not { } placed)
            Play(before == null ? _rules.Sounds.EmptyTap : null);
        else if (placed.Cell == before?.Cell)
            Play(_rules.Sounds.SecondTap);
        else
            ShowCardInfo(new CardSelection(Grid, _rules, placed));
    }

    void LocateCardFromCardList(CardSelection selection, int cell)
    {
        if (selection.isEditCard)
            Land(selection.PlaceAt(cell).Cell, isChange: true);
    }

    /// <param name="to">The cell on which the card was let go; null outside the grid, which removes it.</param>
    void LocateCardFromDeck(int from, int? to)
    {
        if (to is { } anchor)
        {
            Grid.Move(from, anchor, _rules.SwapsLargeCards);
            Land(anchor, isChange: anchor != from);
            return;
        }

        Play("se_sys_menu_cls");
        Grid.RemoveCardProcess(from);
        Recount();
    }

    void Land(int anchor, bool isChange)
    {
        Play("se_battle_trap_on");
        Play("se_sys_menu_cls");
        Selection = null;
        if (isChange || _rules.RecountsUnchanged)
            Changed?.Invoke();
        Show();
        View.Bounce(anchor);
    }

    void ChangeUnits(Action<CardSelection> change)
    {
        if (Selection is not { } selection)
            return;
        Play("se_sys_tap");
        change(selection);
        if (_rules.AppliesUnitsAtOnce && selection.Apply())
            Changed?.Invoke();
        Show();
    }

    static void Play(string? sound)
    {
        if (sound != null)
            AudioManager.Play(sound, -1);
    }
}
