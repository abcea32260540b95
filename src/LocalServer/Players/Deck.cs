namespace Orvo.Server;

/// <summary>One of a player's six decks, with its support deck and its roles.</summary>
sealed class Deck
{
    public required string Name { get; set; }

    /// <summary>The cards by their places.</summary>
    public Dictionary<int, Placed> Places { get; set; } = [];

    /// <summary>The serials of the cards in support, by their slots from 1.</summary>
    public Dictionary<int, long> Support { get; set; } = [];

    /// <summary>Whether this is the deck that meets the rivals.</summary>
    public bool Attacks { get; set; }

    public bool Defends { get; set; }

    public bool Trains { get; set; }
}

/// <summary>Who stands at a place. Places count from 1 to 18, row by row; a large card stands at its upper left one.</summary>
sealed record Placed(long Serial, int Units = 1);
