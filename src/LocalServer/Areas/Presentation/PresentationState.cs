namespace Orvo.Server;

/// <summary>What an account remembers of card draws.</summary>
sealed class PresentationState
{
    /// <summary>The kind of the last draw, a key of <c>draws.tsv</c>.</summary>
    public string LastDraw { get; set; } = "";

    /// <summary>The card that the last draw has brought.</summary>
    public long LastSerial { get; set; }

    /// <summary>Whether the player had no such card before the last draw.</summary>
    public bool WasLastNew { get; set; }

    /// <summary>The number of races that the player has opened.</summary>
    public int Races { get; set; }

    /// <summary>The card of the craft that the player has picked for the last race; 0 for none.</summary>
    public long Favourite { get; set; }
}
