/*
 * Opens the deck menu through DeckQuestions, which remembers it as the current menu, so a yes to
 * either question dismisses it before the editor clears or loads.
 */
namespace Orvo.DeckEdit;

using static Orvo.Editors.EditorTexts;

/// <summary>The menu: a deck can be arranged automatically or emptied, a support deck only emptied.</summary>
static class DeckMenuDialog
{
    public static void Show(DeckEditManager editor, DeckQuestions questions)
    {
        bool isSupport = editor.Params.SupportDeckEditMode;
        var dialog = questions.OpenMenu(isSupport ? "Prefab/DeckEdit/SupportMenu" : "Prefab/DeckEdit/Menu", PageText("ui_right_button_text"));
        string clearKey = isSupport ? "menu_caution_text_all_delete_support" : "menu_caution_text_all_delete";
        dialog.Bind(isSupport ? "MenuSupportDialogClearButton" : "MenuDialogClearButton", () => questions.Confirm(PageText(clearKey), editor.Clear));
        if (isSupport)
            return;
        // Arranging is bound only for an ordinary deck, and the button can't be pressed while the
        // parameters disable it.
        dialog.Bind("MenuDialogAutoButton", AskToArrange).interactable = !editor.Params.IsDisableAuto;

        void AskToArrange() => questions.Confirm(DeckQuestions.WithLineBreaks("menu_caution_text_auto_all"), () => editor.Load(LoadPattern.Auto));
    }
}
