/*
 * Shows a row with a toggle for each role, and keeps the choices in DeckRoles until a save. Every
 * toggle goes through SetAssignmentTemp, which stores the choice before it calls changed, so the
 * caller already sees the new state.
 */
namespace Orvo.DeckEdit;

using Orvo.Editors;
using static Orvo.Editors.EditorTexts;

/// <summary>Chooses the roles that the deck gets with its next save. A role that it has can only be taken by another deck.</summary>
static class AssignmentDialog
{
    public static void Show(DeckEditParams parameters, EditorDialogs dialogs, Action changed)
    {
        var roles = parameters.Roles;
        var dialog = dialogs.Open("Prefab/DeckEdit/Assignment", PageText("assignment_dialog_title_text"));
        // The longer escape must go first; otherwise the shorter one would match inside it and
        // leave a backslash behind.
        dialog["AssignmentDialogSentence"].Get<Text>()!.text = PageText("assignment_dialog_message_text").Replace(@"\\n", "\n").Replace(@"\n", "\n");
        dialog.Bind("Ok", dialog.Dismiss, "se_sys_tap");
        foreach (var role in DeckRoles.All)
        {
            var row = dialog[$"{role}"].Get<AssignmentRow>()!;
            string holder = DeckQuestions.NameOf(DeckEditParams.SlotOf(roles.Saved(role)));
            row.AssignmentDialogNowText.text = PageText("assignment_dialog_assign_now") + holder;
            row.Toggle.isOn = roles.Has(parameters.DeckNo, role);
            row.Toggle.interactable = roles.Saved(role) != parameters.DeckNo;
            // Added after isOn has its first value, so that filling in the row doesn't count as a
            // choice.
            row.Toggle.onChanged.Add(isOn => SetAssignmentTemp(role, isOn));
        }

        void SetAssignmentTemp(Assignment role, bool isOn)
        {
            roles.SetAssignmentInfoTemp(role, isOn ? parameters.DeckNo : 0);
            changed();
        }
    }
}
