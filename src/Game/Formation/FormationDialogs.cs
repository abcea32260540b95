/*
 * Opens the save and load menus and the questions that follow, with texts and layout taken from
 * the editor's page. Menus gather in a list and are closed together, while the caution and the
 * error have one slot each, whose old dialog is dismissed before the next takes its place.
 * Whatever would replace or leave the field passes through SetVisibilityCautionDialog first, and
 * only a Yes there reaches the editor or its requests. Saving goes to the requests straight from
 * the menu's button.
 */
namespace Orvo.Formation;

using Ixtrel;
using Orvo.Apps;
using Orvo.Editors;
using Orvo.Localizations;
using static Orvo.Editors.EditorTexts;
using static Orvo.Localizations.Wording;

/// <summary>The dialogs for saving and loading, in the classic or the reformed layout, and the questions that they lead to.</summary>
sealed class FormationDialogs(FormationManager editor, EditorDialogs dialogs)
{
    const string Tap = "se_sys_tap", Ok = "se_sys_ok";

    /// <summary>
    /// The order matters: the caution of template n stands at index n - 1. ChooseTemplate reads it
    /// that way, and AskToLoadTemplate turns the index back into the number.
    /// </summary>
    static readonly Caution[] TemplateCautions =
        [Caution.Template1, Caution.Template2, Caution.Template3, Caution.Template4, Caution.Template5, Caution.Template6];

    /// <summary>The save or load dialog, and what was opened from it.</summary>
    readonly List<EditorDialog> _menus = [];
    /// <summary>
    /// These may still refer to a dialog that has been closed, so they are dismissed through Live.
    /// </summary>
    AlertDialog? _cautionDialog, _errorDialog;

    FormationPage Page => editor.Page;

    /// <summary>Opens or closes the save dialog. A field that breaks a limit only gets a warning.</summary>
    public void SetVisibilitySaveDialog(bool isVisible)
    {
        // Menus close even when a new one is to open, so save and load never stack on each other.
        CloseMenus();
        if (!isVisible)
            return;
        if (Page.IsOverLimit(editor.Field))
            SetVisibilityCautionDialog(Caution.OverLimit);
        else if (Page.IsReformed)
            InitializeSaveDialog2();
        else
            InitializeSaveDialog();
    }

    /// <summary>
    /// Closes open menus as saving does, but a field over its limit doesn't stop the load dialog.
    /// </summary>
    public void SetVisibilityLoadDialog(bool isVisible)
    {
        CloseMenus();
        if (!isVisible)
            return;
        if (Page.IsReformed)
            InitializeLoadDialog2();
        else
            InitializeLoadDialog();
    }

    /// <summary>
    /// Shows one caution at a time. None only dismisses the present one, and leaves the menus open.
    /// </summary>
    public void SetVisibilityCautionDialog(Caution flag)
    {
        _cautionDialog.Live?.Dismiss();
        // Template cautions share one path that works out the number. OverLimit has a Yes without
        // an action, since there is nothing to decide; Recovery is the question that can't be
        // cancelled.
        _cautionDialog = flag switch
        {
            Caution.None => null,
            >= Caution.Template1 and <= Caution.Template3 or >= Caution.Template4 and <= Caution.Template6 => AskToLoadTemplate(flag),
            Caution.Automatic => AskToLoad("menu_caution_text_auto_all", FormationRequests.Automatic),
            Caution.Copy => AskToLoad("menu_caution_text_copy", FormationRequests.Copy),
            Caution.Clear => Ask("menu_caution_text_all_delete", editor.ClearDeck),
            Caution.Leave => Ask("menu_caution_text_cancel", () => editor.PostProcess(isSaved: false)),
            Caution.OverLimit => ShowCaution(Page.OverLimitText(editor.Field), Yes(null)),
            Caution.Recovery => AskToRecover(),
            _ => ShowCaution("", Yes(null), No(null)),
        };
    }

    public void SetVisibilityErrorDialog(bool isVisible)
    {
        _errorDialog.Live?.Dismiss();
        // A complaint from the network manager goes before the page's general message.
        string reason = Network.NetworkManagerSecured.Complaint ?? PageText("error_message");
        _errorDialog = isVisible ? dialogs.Alert(PageText("retry_header"), reason, Yes(null)) : null;
    }

    /// <summary>Opens the list of templates, which only the reformed layout has.</summary>
    public void ShowTemplateList()
    {
        if (Page.IsReformed)
            InitializeTemplateList();
    }

    /// <summary>
    /// Kept in no field, so hiding the error dialog doesn't dismiss this one. Its close button is
    /// off, which leaves OK as the answer.
    /// </summary>
    public void ShowTimeOutDialog() => dialogs.Alert(
        Localization.StringConsts.Error,
        Localized("UNITY_CLIENT_ERROR_NETWORK_TIMEOUT"),
        new(enabled: true, Localization.StringConsts.OK)).CloseButtonEnabled = false;

    void CloseMenus()
    {
        // The player may have closed some of these already, hence the check through Live.
        foreach (var menu in _menus)
            menu.Live?.Dismiss();
        _menus.Clear();
    }

    static AlertDialog.ButtonSettings Yes(Action? action) => Answer(PageText("menu_caution_button_yes", Localization.StringConsts.Yes), action);

    static AlertDialog.ButtonSettings No(Action? action) => Answer(PageText("menu_caution_button_no", Localization.StringConsts.No), action);

    /// <summary>
    /// The sound comes before the action, and a null action leaves a button that only acknowledges.
    /// </summary>
    static AlertDialog.ButtonSettings Answer(string label, Action? action) => new(enabled: true, label, () =>
    {
        AudioManager.Play(Ok, -1);
        action?.Invoke();
    }, Tap);

    EditorDialog OpenMenu(string name, string titleKey)
    {
        var dialog = dialogs.Open($"Prefab/Formation/{name}", PageText(titleKey));
        dialog.Bind("CloseButton", dialog.Cancel, "se_sys_menu_cls");
        // Menus closed by the player are dropped here, so the list doesn't grow while others stay
        // open. The template list, for one, is added beside the load dialog beneath it.
        _menus.RemoveAll(static menu => !menu.Exists);
        _menus.Add(dialog);
        return dialog;
    }

    /// <summary>
    /// A template button here asks for a name first; the save follows from that second dialog.
    /// </summary>
    void InitializeSaveDialog() => BindTemplates(OpenSaveMenu("SaveDialog"), FormationDefine.NamedTemplates, InitializeTemplateName, Tap);

    void InitializeSaveDialog2() => OpenSaveMenu("SaveDialog2");

    void InitializeLoadDialog()
    {
        var dialog = OpenLoadMenu("LoadDialog");
        dialog.Bind("CopyButton", () => SetVisibilityCautionDialog(Caution.Copy), Tap, Ok);
        BindTemplates(dialog, FormationDefine.NamedTemplates, ChooseTemplate, Tap, Ok);
    }

    /// <summary>
    /// The reformed layout reaches its templates through a further list instead of buttons in this
    /// dialog.
    /// </summary>
    void InitializeLoadDialog2() => OpenLoadMenu("LoadDialog2").Bind("ButtonTemplateList", ShowTemplateList, Tap, Ok);

    void InitializeTemplateList() =>
        BindTemplates(OpenMenu("TemplateListDialog", "menu_template_list_button"), FormationDefine.ListedTemplates, ChooseTemplate, Tap);

    EditorDialog OpenSaveMenu(string name)
    {
        var dialog = OpenMenu(name, "ui_center_button_text");
        // Templates count from 1, so 0 stands for none of them.
        dialog.Bind("SaveButton", () => editor.Requests.SaveDeck(0), Tap);
        return dialog;
    }

    EditorDialog OpenLoadMenu(string name)
    {
        var dialog = OpenMenu(name, "ui_right_button_text");
        // Both buttons only ask; the menu stays open behind the question until Yes closes it.
        dialog.Bind("AutoButton", () => SetVisibilityCautionDialog(Caution.Automatic), Tap, Ok);
        dialog.Bind("ClearButton", () => SetVisibilityCautionDialog(Caution.Clear), Tap, Ok);
        return dialog;
    }

    /// <summary>
    /// The dialog needs a button for each number up to count, and the page a name for each. Number
    /// 3 binds "Template3" and reads index 2; if that name is empty, the button shows "3".
    /// </summary>
    void BindTemplates(EditorDialog dialog, int count, Action<int> choose, params string[] sounds)
    {
        foreach (int number in Enumerable.Range(1, count))
        {
            string name = Page.TemplateNameArray[number - 1];
            var button = dialog.Bind($"Template{number}", () => choose(number), sounds);
            button.Object.SetText("Text", name.Length > 0 ? name : $"{number}");
        }
    }

    /// <summary>Asks for the name under which a template is saved. It keeps its name when none is typed.</summary>
    void InitializeTemplateName(int number)
    {
        string current = Page.TemplateNameArray[number - 1];
        var dialog = OpenMenu("TemplateDialog", "template_title");
        var parts = dialog.Object.Get<TemplateNameDialog>()!;
        var input = parts.InputField;
        parts.Note.text = PageText("template_lost_cards").Replace(@"\", "");
        input.placeholder = current;
        var save = dialog.Bind("SaveButton", () =>
        {
            // Read at the click, not when the dialog opens. Spaces alone trim to nothing, so the
            // current name is sent.
            string typed = input.text.Trim();
            editor.Requests.SaveDeck(number, typed.Length > 0 ? typed : current);
        });
        // Submitting the field clicks the button, so both ways of saving run the same code.
        input.onSubmit.Add(_ => save.Click());
        input.Focus();
    }

    void ChooseTemplate(int number) => SetVisibilityCautionDialog(TemplateCautions[number - 1]);

    AlertDialog AskToLoadTemplate(Caution flag)
    {
        // Template4 stands at index 3, which gives number 4 and the key "menu_caution_text_temp4".
        int number = Array.IndexOf(TemplateCautions, flag) + 1;
        return AskToLoad($"menu_caution_text_temp{number}", number);
    }

    /// <summary>Asks about a save that never arrived. The field is empty until that is answered, so there is no way round it.</summary>
    AlertDialog AskToRecover()
    {
        // Both answers call Recover, and differ only in whether the record is taken. Unlike Ask,
        // this doesn't close the menus.
        var question = ShowCaution(
            PageText("error_lost_formation_recovery"), Yes(() => editor.Recover(takesRecord: true)), No(() => editor.Recover(takesRecord: false)));
        question.Cancelable = false;
        return question;
    }

    /// <summary>
    /// The source is either a template's number or one of the constants in FormationRequests.
    /// </summary>
    AlertDialog AskToLoad(string key, int source) => Ask(key, () => editor.Requests.LoadDeck(source));

    /// <summary>Asks before what was put together is replaced or left.</summary>
    AlertDialog Ask(string key, Action yes)
    {
        // The menus close before the action runs, so a dialog that the action opens isn't swept
        // away with them. No leaves them open for another choice. The replaced text is a backslash
        // and an n as two characters, not a line break.
        var question = ShowCaution(PageText(key).Replace(@"\n", " "), Yes(CloseMenus + yes), No(null));
        // Neither answer is put forward, since a Yes gives up the present field.
        question.Recommended = AlertDialog.Answers.None;
        return question;
    }

    /// <summary>
    /// Without a second answer the caution is a plain notice, as for a field over its limit.
    /// </summary>
    AlertDialog ShowCaution(string text, AlertDialog.ButtonSettings yes, AlertDialog.ButtonSettings? no = null) =>
        dialogs.Alert(PageText("menu_caution_header_text"), text, yes, no);
}
