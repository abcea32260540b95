namespace Orvo.Editors;

using Ixtrel;
using static EditorTexts;

/// <summary>The bar above the list: kind, filter and sort, each with its window of choices. The sort is remembered for both editors.</summary>
sealed class EditorBar : Component
{
    [At("Kind")]
    public Toggle CardTypeButton = null!;

    [At("Kind/Text")]
    public Text CardTypeToggleText = null!;

    [At("Filter")]
    public Toggle FilterButton = null!;

    [At("Filter/Text")]
    public Text FilterToggleText = null!;

    [At("Sort")]
    public Toggle SortToggle = null!;

    [At("Sort/Text")]
    public Text SortToggleText = null!;

    /// <summary>Takes the place of the kind while a support deck is edited.</summary>
    [At("Reset")]
    public Button FilterResetButton = null!;

    [At("Info")]
    public Button InfoButton = null!;

    /// <summary>Takes the place of the filter while stacks are listed.</summary>
    [At("Units")]
    public SceneObject StackNumObj = null!;

    [At("Units/Value")]
    public Text StackLimitValueText = null!;

    DeckEditClassifyManager _classify = null!;
    EditorRules _rules = null!;
    Action _showList = null!;

    /// <summary>The most units on the grid, as the page words it.</summary>
    public string UnitLimit { get; set; } = "";

    public void Begin(DeckEditClassifyManager classify, EditorRules rules, Action showList)
    {
        _classify = classify;
        _rules = rules;
        _showList = showList;
        var stored = (SortType)SystemData.GetDeckSortStatus();
        classify.SortChoice = IsOffered(stored) ? stored : SortType.Recent;
        InfoButton.sound = rules.Sounds.Info ?? "";
        Offer(CardTypeButton, "category", SetToggleTypeList);
        Offer(FilterButton, "filter", SetToggleFilterList);
        Offer(SortToggle, "sort", SetToggleSortList);
    }

    public void UpdateSortInfo()
    {
        SystemData.SetDeckSortStatus((int)_classify.SortChoice);
        CardTypeButton.Object.IsActive = !_classify.IsSupport;
        FilterResetButton.Object.IsActive = _classify.IsSupport;
        FilterButton.Object.IsActive = _classify.Kind == CardType.Character;
        StackNumObj.IsActive = _classify.Kind == CardType.Stack;
        CardTypeToggleText.text = Label(_classify.Kind);
        FilterToggleText.text = Label(_classify.FilterChoice);
        SortToggleText.text = Label(_classify.SortChoice);
    }

    public void ShowUnits(long placed) => StackLimitValueText.Set($"{placed} / {UnitLimit}");

    static string Label(CardType kind) => PageText($"tab_{kind.ParamsName()}_text");

    static string Label(FilterType filter) => PageText($"sort1_select{(int)filter}");

    static string Label(SortType sort) => PageText($"sort2_select{(int)sort}");

    /// <summary>Whether this editor has a sort, and the page a name for it.</summary>
    bool IsOffered(SortType sort) => sort >= 0 && sort < _rules.SortsEnd && Label(sort) != "";

    /// <summary>Gives a selector its window of choices. It is on while that is open.</summary>
    void Offer(Toggle selector, string titleKey, Action<ChoiceWindow> fill) => selector.onChanged.Add(isOn =>
    {
        if (!isOn)
            return;
        AudioManager.Play("se_sys_menu_entr", -1);
        var dialog = Object.Above<EditorDialogs>()!.Open("Prefab/Editors/ChoiceWindow", PageText(titleKey));
        dialog.OnClose += () => selector.Live?.isOn = false;
        fill(new ChoiceWindow(dialog, _rules.Sounds.Choice, _showList));
    });

    void SetToggleTypeList(ChoiceWindow window) =>
        window.Offer(Enum.GetValues<CardType>(), _classify.Kind, Label, chosen => _classify.Kind = chosen, inPairs: false);

    void SetToggleSortList(ChoiceWindow window) => window.Offer(
        [.. Enum.GetValues<SortType>().Where(IsOffered)], _classify.SortChoice, Label, chosen => _classify.SortChoice = chosen);

    void SetToggleFilterList(ChoiceWindow window)
    {
        window.Offer(_classify.OfferedFilters, _classify.FilterChoice, Label, chosen => _classify.FilterChoice = chosen);
        if (_classify.RaceChoice is { } races)
            window.OfferRaces(races, chosen => _classify.RaceChoice = chosen);
    }
}
