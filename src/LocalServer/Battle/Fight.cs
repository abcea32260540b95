namespace Orvo.Server;

/// <summary>How the player's last battle ended and what it paid; decided when it began, told when it has been watched.</summary>
/// <param name="Rival">The name of the other side; empty if it is named after the card that led it.</param>
sealed record Fight(
    string Rival, int? Winner, int Credits, int Experience, int AllyPoints, int LevelsGained, string Back = "battle/top", string BackLabel = Fight.ChooseNext)
{
    public const string ChooseNext = "Choose an opponent";

    /// <summary>The card that led the other side; 0 in the files of earlier versions.</summary>
    public long RivalLeader { get; init; }

    public int Site { get; init; } = 1;

    /// <summary>Why the battle ended as it did; null in the files of earlier versions.</summary>
    public FightReport? Report { get; init; }

    /// <summary>The league points that were won or lost; null where none are at stake.</summary>
    public int? LeaguePoints { get; init; }

    public string NameOfRival(CardCatalog cards, string language) => Rival == "" && cards.Has(RivalLeader) ? cards[RivalLeader].Name(language) : Rival;
}
