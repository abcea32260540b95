/*
 * Connects the buttons of the deck editor's frame to dialogs, and hands those dialogs the
 * DeckEditManager actions to run on the player's answer. Initialize has to come first: it sets the
 * editor, board and questions that the other methods rely on. Show then redraws the frame from
 * Params each time the board raises Shown, and after a successful save. Results come back from the
 * editor through ShowSaveComplete and ShowRefusal.
 */
namespace Orvo.DeckEdit;

using Orvo.Editors;
using Orvo.Localizations;
using static Orvo.Editors.EditorTexts;
using static Orvo.Localizations.Wording;

/// <summary>The frame of the deck editor: its title bar and footer, and the questions that their buttons ask.</summary>
sealed class DeckEditUiManager : Component
{
    [At("Title/Decks")]
    public Button TemplateListButton = null!;

    [At("Title/Decks/Text")]
    public Text TemplateListButtonLabel = null!;

    [At("Title/Roles")]
    public Button AssignmentButton = null!;

    [At("Title/Switch")]
    public Button DeckSwitchButton = null!;

    [At("Title/Switch/Text")]
    public Text DeckSwicthButtonLabel = null!;

    [At("Upper/Field")]
    public SceneObject DeckObj = null!;

    [At("Upper/Support")]
    public SupportView SupportDeckObj = null!;

    DeckEditManager _editor = null!;
    EditorBoard _board = null!;
    DeckQuestions _questions = null!;

    /// <summary>Whether the player has gone to another deck. Until then the page's own words for its deck are shown.</summary>
    public bool HasSwitched { get; set; }

    DeckEditParams Params => _editor.Params;

    string DeckName => DeckQuestions.NameOf(Params.Slot);

    /// <summary>
    /// DeckEditManager.Begin calls it once, after the board has its cards and grid and before the
    /// first deck is loaded. A second call would subscribe Show to the board again.
    /// </summary>
    public void Initialize(DeckEditManager editor, EditorBoard board)
    {
        _editor = editor;
        _board = board;
        _questions = new DeckQuestions(Object.Get<EditorDialogs>()!);
        board.Totals.cost.Limit = Params.Limits.CostMax;
        board.Bar.UnitLimit = $"{Params.Limits.StackNumMax}";
        SupportDeckObj.Initialize(Params, UiAbilityDetail);
        board.Shown += Show;

        board.OnClick(board.ButtonCancel, UiCancel);
        board.OnClick(board.ButtonSave, UiSave);
        board.OnClick(board.ButtonMenu, () => DeckMenuDialog.Show(editor, _questions));
        // The mode is read at the click, not here: the same list leads to support decks while one
        // is being edited, and to normal decks otherwise.
        board.OnClick(TemplateListButton, () => TemplateListDialog.Show(editor, _questions, Params.SupportDeckEditMode ? UiSwitchEditMode : SwitchTemplate));
        board.OnClick(AssignmentButton, () => AssignmentDialog.Show(Params, _questions.Dialogs, Show));
        board.OnClick(DeckSwitchButton, SwitchMode);
        board.OnClick(board.Bar.FilterResetButton, UiFilterReset);
        board.OnClick(board.Bar.InfoButton, SwitchOverlay);
        board.OnBackPressed(() =>
        {
            DeckEditUtil.Play("se_sys_menu_opn");
            DeckEditUtil.Play("se_sys_tap");
            UiCancel();
        });
    }

    /// <param name="errorMessage">Why nothing was saved; empty when the deck was.</param>
    public void ShowSaveComplete(string errorMessage)
    {
        if (errorMessage.Length > 0)
        {
            ShowRefusal(errorMessage);
            return;
        }

        // After a normal deck is saved, SaveProcess has already updated Params.Roles, so this
        // redraw brings the role marks up to date before the message appears.
        Show();
        DeckEditUtil.Play("se_sys_menu_entr");
        _questions.Tell(PageText("ui_save_complete_text").Replace("%s", DeckName));
    }

    public void ShowRefusal(string reason)
    {
        DeckEditUtil.Play("se_sys_ng");
        _questions.Tell(reason, Localization.StringConsts.Error);
    }

    /// <summary>
    /// Takes everything from Params, HasSwitched and the board's selection and keeps nothing
    /// itself, so it can run any number of times.
    /// </summary>
    void Show()
    {
        bool isSupport = Params.SupportDeckEditMode;
        DeckObj.IsActive = !isSupport;
        SupportDeckObj.Object.IsActive = isSupport;
        TemplateListButtonLabel.text = HasSwitched ? DeckName : PageText("template_name_now", DeckName);
        AssignmentButton.Object.IsActive = !isSupport && !Params.IsDisableTemplateAssign;
        // Roles are looked up by DeckNo, whereas the deck's name comes from Slot.
        AssignmentButton.Object.Get<RoleMarks>()!.Show(role => Params.Roles.Has(Params.DeckNo, role));
        UpdateDeckSwitchButton();
        // While a card is selected, the ways to other decks are locked.
        SetTemplateListButtonInteractable(_board.Selection == null);
    }

    void UpdateDeckSwitchButton()
    {
        DeckSwitchButton.Object.IsActive = !Params.IsInvisibleSwitchDeckType;
        // The label is that of the other mode, where the button leads: a support deck shows the
        // formation text.
        DeckSwicthButtonLabel.text = PageText(Params.SupportDeckEditMode ? "ui_status_formation" : "ui_status_support");
    }

    /// <summary>Switches the buttons that lead to other decks. What the page has locked stays locked.</summary>
    void SetTemplateListButtonInteractable(bool flag)
    {
        TemplateListButton.interactable = flag && !Params.IsDisableTemplateList;
        DeckSwitchButton.interactable = flag && !Params.IsDisableSwitchDeckType;
    }

    /// <summary>Goes from a deck to its support deck, or back.</summary>
    void SwitchMode()
    {
        // The slot stays the same and only the kind of deck changes. Both methods still see the
        // old mode when they choose their question, so they ask about the change of kind and not
        // about another slot.
        if (Params.SupportDeckEditMode)
            SwitchTemplate(Params.Slot);
        else
            UiSwitchEditMode(Params.Slot);
    }

    void UiCancel() => _questions.Ask(PageText("menu_caution_text_cancel"), _editor.Leave);

    /// <summary>
    /// Only the list's filter is reset and the grid isn't touched, hence losesCards is false.
    /// Race.All is also what the editor sets after each load.
    /// </summary>
    void UiFilterReset() => _questions.Ask(PageText("filter_reset_text"), () => _editor.FilterBy(Race.All), losesCards: false);

    void SwitchOverlay()
    {
        if (Params.SupportDeckEditMode)
            _editor.Overlay.SwitchCardInfoSupportText();
        else
            _editor.Overlay.SwitchCardInfoText();
        // The board got Overlay.Of in Begin, so it has to show its cards again before the switched
        // text is seen.
        _board.Show();
    }

    void UiSave()
    {
        // BrokenBy gives the page keys of the broken limits. Their texts are joined into one
        // message with nothing between them, and the save dialog isn't reached.
        string[] broken = [.. Params.Limits.BrokenBy(_board.Grid)];
        if (broken.Length > 0)
        {
            _questions.Tell(string.Concat(broken.Select(static key => PageText(key))));
            return;
        }

        // The suffix picks the page's words for the mode: "save_support_menu_header_text" for a
        // support deck, "save_menu_header_text" for a normal one.
        string kind = Params.SupportDeckEditMode ? "_support" : "";
        string title = PageText($"save{kind}_menu_header_text");
        Action save = Params.SupportDeckEditMode ? _editor.SaveSupport : _editor.Save;
        _questions.Dialogs.Alert(
            HasSwitched ? PageText($"save{kind}_menu_header_template_text", title).Replace("%s", DeckName) : title,
            PageText($"ui_save{kind}_details_text"),
            new(enabled: true, PageText($"save{kind}_menu_button", Localized("APP_EDITOR_SAVE")), save, "se_sys_tap"));
    }

    /// <summary>Asks before going to another deck, or back from a support deck.</summary>
    void SwitchTemplate(int slot) => _questions.Confirm(
        Params.SupportDeckEditMode ? PageText("switch_support_to_formation_text") : WithName("switch_template_text", slot),
        () => _editor.SwitchTemplate(slot));

    /// <summary>Asks before going to a support deck.</summary>
    void UiSwitchEditMode(int slot) => _questions.Confirm(
        Params.SupportDeckEditMode ? WithName("switch_support_template_text", slot) : PageText("switch_formation_to_support_text"),
        () => _editor.SwitchToSupportDeckEdit(slot));

    /// <summary>
    /// Gives the page's question with the deck's name on a second line, or an empty text when the
    /// page has no such question, so that the name never stands alone.
    /// </summary>
    static string WithName(string key, int slot) => DeckEditUtil.CheckKey(key) ? $"{PageText(key)}\n{DeckQuestions.NameOf(slot)}" : "";

    void UiAbilityDetail(int index)
    {
        // The card info closes even when the index has no ability and no dialog follows.
        _board.UiCardInfoClose();
        if (_editor.AbilityManager.GetAbilityParams(index) is { } ability)
            AbilityDetailDialog.Show(ability, _questions.Dialogs, _editor.FilterBy);
    }
}
