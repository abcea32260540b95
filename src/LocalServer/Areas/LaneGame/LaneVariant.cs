namespace Orvo.Server;

/// <summary>A practice game that shows something which the usual ones seldom or never do.</summary>
/// <param name="Name">The word for the game in an address.</param>
/// <param name="Label">The words of its button on the demo page.</param>
/// <param name="Change">Turns the usual set-up into this one.</param>
sealed record LaneVariant(string Name, string Label, Action<JsonObject, Call> Change)
{
    /// <summary>The ids of cards that take the place of the player's deck; null leaves it.</summary>
    public long[]? Own { get; init; }

    /// <summary>The ids of cards that take the place of the enemy's deck; null leaves it.</summary>
    public long[]? Enemy { get; init; }
}
