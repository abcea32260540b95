namespace Orvo.Server;

/// <summary>What holds for one turn of a war only, as it is stored.</summary>
sealed class WarTurn
{
    public int Number { get; set; } = 1;

    /// <summary>Its minute runs. That begins when the player is back from the replay of the turn before.</summary>
    public bool HasBegun { get; set; }

    public DateTimeOffset BeganAt { get; set; }

    public DateTimeOffset EndsAt { get; set; }

    public int MatesDone { get; set; }

    public int GainsLeft { get; set; } = WarRules.GainsPerTurn;

    /// <summary>The cells that the player has put into each system.</summary>
    public Dictionary<ShipSystem, int> Charged { get; set; } = [];

    public bool HasBoarded { get; set; }

    /// <summary>The player's own fighter, when it is out.</summary>
    public Sortie? Sortie { get; set; }

    public TimeSpan Rest(DateTimeOffset now) => EndsAt > now ? EndsAt - now : TimeSpan.Zero;
}

/// <summary>A fighter that the player has sent out.</summary>
/// <param name="Row">Its row in the hangar.</param>
/// <param name="Serial">The owned card.</param>
sealed record Sortie(int Row, long Serial, ScriptFighter Fighter);
