namespace Orvo.Server;

/// <summary>A practice game that shows something which the usual ones seldom or never do.</summary>
/// <param name="Name">Its part of an address.</param>
/// <param name="Label">On the demo page.</param>
/// <param name="Change">Turns the usual set-up into this one.</param>
sealed record LaneVariant(string Name, string Label, Action<JsonObject, Call> Change)
{
    /// <summary>Ids of cards that take the place of the side's deck.</summary>
    public long[]? Own { get; init; }

    /// <inheritdoc cref="Own"/>
    public long[]? Enemy { get; init; }
}
