namespace Orvo.DeckEdit;

using Orvo.Editors;
using Orvo.Engine;
using Orvo.Localizations;
using static Orvo.Editors.EditorTexts;

/// <summary>The frame of the deck editor: its title bar and footer, and the questions that their buttons ask.</summary>
sealed class DeckEditUiManager : Component
{
    [At("Title/Decks")]
    public Button templateList = null!;

    [At("Title/Roles")]
    public Button assignment = null!;

    [At("Title/Switch")]
    public Button deckSwitch = null!;

    [At("Upper/Field")]
    public SceneObject deck = null!;

    [At("Upper/Support")]
    public SupportView support = null!;

    DeckEditManager _editor = null!;
    EditorBoard _board = null!;
    DeckQuestions _questions = null!;

    /// <summary>Until then the page's own words for its deck are shown.</summary>
    public bool HasSwitched { get; set; }

    DeckEditParams Params => _editor.Params;

    string DeckName => DeckQuestions.NameOf(Params.Slot);

    public void Initialize(DeckEditManager editor, EditorBoard board)
    {
        _editor = editor;
        _board = board;
        _questions = new DeckQuestions(Object.Get<EditorDialogs>()!);
        board.totals.cost.Limit = Params.Limits.CostMax;
        board.bar.UnitLimit = $"{Params.Limits.StackNumMax}";
        support.Initialize(Params, UiAbilityDetail);
        board.Shown += Show;

        board.OnClick("Footer/Cancel", UiCancel);
        board.OnClick("Footer/Save", UiSave);
        board.OnClick("Footer/Menu", () => DeckMenuDialog.Show(editor, _questions));
        board.OnClick("Title/Decks", () => TemplateListDialog.Show(editor, _questions, Params.SupportDeckEditMode ? UiSwitchEditMode : SwitchTemplate));
        board.OnClick("Title/Roles", () => AssignmentDialog.Show(Params, _questions.Dialogs, Show));
        board.OnClick("Title/Switch", SwitchMode);
        board.OnClick("Lower/Bar/Reset", UiFilterReset);
        board.OnClick("Lower/Bar/Info", SwitchCardInfoText);
        board.OnBackPressed(() =>
        {
            DeckEditUtil.Play("se_sys_menu_opn");
            DeckEditUtil.Play("se_sys_tap");
            UiCancel();
        });
    }

    /// <param name="errorMessage">Empty when the deck was saved.</param>
    public void ShowSaveComplete(string errorMessage)
    {
        if (errorMessage.Length > 0)
        {
            ShowRefusal(errorMessage);
            return;
        }

        Show();
        DeckEditUtil.Play("se_sys_menu_entr");
        _questions.Tell(PageText("ui_save_complete_text").Replace("%s", DeckName));
    }

    public void ShowRefusal(string reason)
    {
        DeckEditUtil.Play("se_sys_ng");
        _questions.Tell(reason, Localization.StringConsts.Error);
    }

    void Show()
    {
        bool isSupport = Params.SupportDeckEditMode, isFree = _board.Selection == null;
        deck.IsActive = !isSupport;
        support.Object.IsActive = isSupport;
        templateList.Object.Find<Text>("Text")!.text = HasSwitched ? DeckName : PageText("template_name_now", DeckName);
        templateList.interactable = isFree && !Params.IsDisableTemplateList;
        assignment.Object.IsActive = !isSupport && !Params.IsDisableTemplateAssign;
        assignment.Object.Get<RoleMarks>()!.Show(role => Params.Roles.Has(Params.DeckNo, role));
        deckSwitch.Object.IsActive = !Params.IsInvisibleSwitchDeckType;
        deckSwitch.Object.Find<Text>("Text")!.text = PageText(isSupport ? "ui_status_formation" : "ui_status_support");
        deckSwitch.interactable = isFree && !Params.IsDisableSwitchDeckType;
    }

    void SwitchMode()
    {
        if (Params.SupportDeckEditMode)
            SwitchTemplate(Params.Slot);
        else
            UiSwitchEditMode(Params.Slot);
    }

    void UiCancel() => _questions.Ask(PageText("menu_caution_text_cancel"), _editor.Leave);

    void UiFilterReset() => _questions.Ask(PageText("filter_reset_text"), () => _editor.FilterBy(Race.All));

    void SwitchCardInfoText()
    {
        _editor.Overlay.Advance();
        _board.Show();
    }

    void UiSave()
    {
        if (Params.Limits.BrokenBy(_board.Grid).ToArray() is [_, ..] broken)
        {
            _questions.Tell(string.Concat(broken.Select(static key => PageText(key))));
            return;
        }

        string kind = Params.SupportDeckEditMode ? "_support" : "";
        string title = PageText($"save{kind}_menu_header_text");
        Action save = Params.SupportDeckEditMode ? _editor.SaveSupport : _editor.Save;
        _questions.Dialogs.Alert(
            HasSwitched ? PageText($"save{kind}_menu_header_template_text", title).Replace("%s", DeckName) : title,
            PageText($"ui_save{kind}_details_text"),
            new(true, PageText($"save{kind}_menu_button", Localized("APP_EDITOR_SAVE")), save, "se_sys_tap"));
    }

    /// <summary>Asks before going to another deck, or back from a support deck.</summary>
    void SwitchTemplate(int slot) => _questions.Confirm(
        Params.SupportDeckEditMode ? PageText("switch_support_to_formation_text") : WithName("switch_template_text", slot),
        () => _editor.SwitchTemplate(slot));

    /// <summary>Asks before going to a support deck.</summary>
    void UiSwitchEditMode(int slot) => _questions.Confirm(
        Params.SupportDeckEditMode ? WithName("switch_support_template_text", slot) : PageText("switch_formation_to_support_text"),
        () => _editor.SwitchToSupportDeckEdit(slot));

    static string WithName(string key, int slot) => DeckEditUtil.CheckKey(key) ? $"{PageText(key)}\n{DeckQuestions.NameOf(slot)}" : "";

    void UiAbilityDetail(int index)
    {
        if (_board.Selection != null)
            _board.UiClose();
        if (_editor.AbilityManager.GetAbilityParams(index) is { } ability)
            AbilityDetailDialog.Show(ability, _questions.Dialogs, _editor.FilterBy);
    }
}
