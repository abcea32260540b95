namespace Orvo.Server;

/// <summary>What holds for one turn of a war only, as it is stored.</summary>
sealed class WarTurn
{
    public int Number { get; set; } = 1;

    /// <summary>Whether the turn's minute runs. It begins when the player is back from the replay of the turn before.</summary>
    public bool HasBegun { get; set; }

    public DateTimeOffset BeganAt { get; set; }

    public DateTimeOffset EndsAt { get; set; }

    /// <summary>Whether the turn was cut short because the player had nothing left to spend.</summary>
    public bool EndsEarly { get; set; }

    /// <summary>When the player last opened a page. Until he is back on the bridge the minute waits; null while it runs.</summary>
    public DateTimeOffset? StoppedAt { get; set; }

    /// <summary>The number of mates who have acted. They come one after the other.</summary>
    public int MatesDone { get; set; }

    public int GainsLeft { get; set; } = WarRules.GainsPerTurn;

    /// <summary>The cells that the player has put into each system.</summary>
    public Dictionary<ShipSystem, int> Charged { get; set; } = [];

    public bool HasBoarded { get; set; }

    /// <summary>The player's own fighter, when it is out.</summary>
    public Sortie? Sortie { get; set; }

    public TimeSpan Rest(DateTimeOffset now) => EndsAt > now ? EndsAt - now : TimeSpan.Zero;

    /// <summary>Lets the minute wait, if it runs.</summary>
    public void Stop(DateTimeOffset now)
    {
        if (!HasBegun)
            return;
        GoOn(now);
        StoppedAt = now;
    }

    /// <summary>Lets the minute run on from where it stopped. It doesn't wait for ever: who stays away too long finds it shorter, or over.</summary>
    public void GoOn(DateTimeOffset now)
    {
        if (StoppedAt is { } then && now > then)
            Move(TimeSpan.FromTicks(Math.Min((now - then).Ticks, WarRules.LongestStop.Ticks)));
        StoppedAt = null;
    }

    /// <summary>Shifts the minute. What is left of it stays, although the clock shows another time.</summary>
    public void Move(TimeSpan by)
    {
        BeganAt += by;
        EndsAt += by;
    }
}

/// <summary>A fighter that the player has sent out.</summary>
/// <param name="Row">The fighter's row in the hangar.</param>
/// <param name="Serial">The serial of the owned card.</param>
sealed record Sortie(int Row, long Serial, ScriptFighter Fighter);
