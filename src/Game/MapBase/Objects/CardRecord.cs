namespace Orvo.MapBase;

/// <summary>What the page says of an enemy, a boss or an ally. Missing texts are empty.</summary>
sealed record CardRecord
{
    public string Name { get; init; } = "";

    public string Comment { get; init; } = "";

    public string Lvl { get; init; } = "";

    /// <summary>The cost of the card's deck.</summary>
    public string Capacity { get; init; } = "";

    /// <summary>The side of the card; 0 when the page names none.</summary>
    public Side SideParams { get; init; }

    public string Class { get; init; } = "";

    /// <summary>The image key of the card's insignia; empty for a card without a class.</summary>
    public string InsigniaKey { get; init; } = "";

    /// <summary>The caption of the button that begins the battle.</summary>
    public string CommandBattle { get; init; } = "";

    public bool IsAvoid { get; init; }

    public MaxAttack IsMaxAttack { get; init; }
}

/// <summary>Whether a card offers the full attack.</summary>
/// <param name="Defined">Whether the card says so itself. Otherwise the page's switch for all counts.</param>
readonly record struct MaxAttack(bool Defined, bool Enabled);
