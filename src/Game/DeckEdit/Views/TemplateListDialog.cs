/*
 * Fills the list of decks and wires two buttons in each row. Switching is left to the caller's
 * askToSwitch, while copying is confirmed here and then loads the slot through the editor.
 */
namespace Orvo.DeckEdit;

using Orvo.Localizations;

/// <summary>The six decks with their roles: each can be switched to, or copied into the one that is being edited.</summary>
static class TemplateListDialog
{
    /// <param name="askToSwitch">Called with the slot, from 1.</param>
    public static void Show(DeckEditManager editor, DeckQuestions questions, Action<int> askToSwitch)
    {
        var parameters = editor.Params;
        var dialog = questions.OpenMenu("Prefab/DeckEdit/TemplateList", Wording.Localized("APP_EDITOR_DECKS"));
        dialog.CancelSound = "se_sys_menu_cls";
        Action<int> askToCopy = parameters.SupportDeckEditMode ? LoadSupportTemplate : LoadTemplate;
        foreach (int slot in Enumerable.Range(1, DeckEditParams.TemplateNum))
        {
            var row = dialog[$"Template{slot}"].Get<TemplateRow>()!;
            row.Name.text = DeckQuestions.NameOf(slot);
            // Slots count from 1 but the translation is given a number from 0, so slot 1 passes 0;
            // a mark is lit where the role's saved number equals the result.
            row.Roles.Show(role => parameters.Roles.Saved(role) == DeckEditParams.TranslateDeckNo(slot - 1));
            row.Current.IsActive = slot == parameters.Slot;
            row.DeckIcon.IsActive = !parameters.SupportDeckEditMode;
            row.SupportIcon.IsActive = parameters.SupportDeckEditMode;
            dialog.Bind(row.Switch, () => askToSwitch(slot)).interactable = slot != parameters.Slot && !parameters.IsDisableTemplateSwitch;
            dialog.Bind(row.Copy, () => askToCopy(slot)).interactable = !parameters.IsDisableTemplateCopy;
        }

        // The slot is cast straight to LoadPattern, so slot 3 loads the pattern whose value is 3;
        // slots and enum values must stay in step.
        void LoadTemplate(int slot) => Ask(slot, () => editor.Load((LoadPattern)slot));

        void LoadSupportTemplate(int slot) => Ask(slot, () => editor.LoadSupportDeck((LoadPattern)slot, isCopy: true));

        void Ask(int slot, Action copy) => questions.Confirm(DeckQuestions.WithLineBreaks($"menu_caution_text_temp{slot}"), copy);
    }
}
