namespace Orvo.DeckEdit;

enum Assignment
{
    Offence,
    Defense,
    Training,
}

/// <summary>Which deck has each role, and the roles that the player has chosen for the deck being edited but not saved yet.</summary>
/// <param name="assignmentInfo">A deck number for each role; 0 is none.</param>
sealed class DeckRoles(int[] assignmentInfo)
{
    public static readonly Assignment[] All = Enum.GetValues<Assignment>();

    readonly int[] _assignmentInfoTemp = new int[All.Length];

    /// <summary>The word for a role in pages and forms.</summary>
    public static string KeyOf(Assignment role) => $"{role}".ToLowerInvariant();

    public int Saved(Assignment role) => assignmentInfo[(int)role];

    /// <summary>The deck that the next save sends for a role; 0 leaves the role where it is.</summary>
    public int Chosen(Assignment role) => _assignmentInfoTemp[(int)role];

    /// <summary>Whether a deck has the role, or will have it once it is saved.</summary>
    public bool Has(int deckNo, Assignment role) => Saved(role) == deckNo || Chosen(role) == deckNo;

    public void SetAssignmentInfoTemp(Assignment role, int deckNo) => _assignmentInfoTemp[(int)role] = deckNo;

    /// <summary>Takes the choices over, once the server has accepted them.</summary>
    public void UpdateAssignmentInfo()
    {
        foreach (var role in All.Where(role => Chosen(role) > 0))
            assignmentInfo[(int)role] = Chosen(role);
        DropChoices();
    }

    public void DropChoices() => Array.Clear(_assignmentInfoTemp);
}
