namespace Orvo.Server;

sealed class Deck
{
    public required string Name { get; set; }

    public Dictionary<int, Placed> Places { get; set; } = [];

    public Dictionary<int, long> Support { get; set; } = [];

    public bool Attacks { get; set; }

    public bool Defends { get; set; }

    public bool Trains { get; set; }
}

/// <summary>Who stands at a place (1 to 18, row by row); large cards at their upper left one.</summary>
sealed record Placed(long Serial, int Units = 1);
