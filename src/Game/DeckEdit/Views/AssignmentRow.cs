namespace Orvo.DeckEdit;

/// <summary>A role in the dialog that gives roles to the deck.</summary>
sealed class AssignmentRow : Component
{
    /// <summary>Tells which deck has the role now.</summary>
    public Text AssignmentDialogNowText = null!;

    public Toggle Toggle = null!;
}
