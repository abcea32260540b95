namespace Orvo.Server;

/// <summary>An ability that a support deck brings into the battle.</summary>
/// <param name="Until">The last turn in which the ability works.</param>
/// <param name="IsSupportCard">Whether the ability is shown as a card when it begins to work, not before the battle.</param>
/// <param name="Numbers">The numbers that fill the gaps of the text about the ability.</param>
sealed record SupportAbility(int Number, Card Card, object[] Numbers, Change[] Changes, int From, int Until, bool IsSupportCard)
{
    /// <summary>A bundle of frames that is shown in place of the card's own picture.</summary>
    public string? MovingPicture { get; init; }
}
