namespace Orvo.MapBase;

/// <summary>What the page says of an enemy, a boss or an ally. Missing texts are empty.</summary>
sealed record CardRecord
{
    public string Name { get; init; } = "";

    public string Comment { get; init; } = "";

    public string Lvl { get; init; } = "";

    /// <summary>The cost of its deck.</summary>
    public string Capacity { get; init; } = "";

    /// <summary>0 when the page names none.</summary>
    public Side SideParams { get; init; }

    public string Class { get; init; } = "";

    /// <summary>The image key of its insignia; empty for a card without a class.</summary>
    public string InsigniaKey { get; init; } = "";

    /// <summary>The caption of its battle button.</summary>
    public string CommandBattle { get; init; } = "";

    public bool IsAvoid { get; init; }

    public MaxAttack IsMaxAttack { get; init; }
}

/// <summary>Whether a card offers the full attack.</summary>
/// <param name="Defined">Off leaves it to the page's switch for all.</param>
readonly record struct MaxAttack(bool Defined, bool Enabled);
