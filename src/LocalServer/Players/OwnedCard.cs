namespace Orvo.Server;

/// <summary>A card in the player's hands. Stacks count their units.</summary>
sealed class OwnedCard
{
    public required long Serial { get; init; }

    public required long Card { get; init; }

    public int Units { get; set; } = 1;

    public int Level { get; set; } = 1;

    public int Evolution { get; set; }

    /// <summary>The serial of the vehicle that the card flies; 0 for none.</summary>
    public long Flies { get; set; }

    /// <summary>Whether the card may not enter the first deck.</summary>
    public bool IsRestricted { get; set; }

    public bool IsSpecial { get; set; }

    public bool IsDestroyed { get; set; }
}
