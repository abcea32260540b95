namespace Orvo.Server;

/// <summary>How the player's last battle ended and what it paid; decided when it began, told when it has been watched.</summary>
sealed record Fight(
    string Rival, int? Winner, int Credits, int Experience, int AllyPoints, int LevelsGained, string Back = "battle/top", string BackLabel = Fight.ChooseNext)
{
    public const string ChooseNext = "Choose an opponent";

    /// <summary>The card that led the other side; 0 in the files of earlier versions.</summary>
    public long RivalLeader { get; init; }

    public int Site { get; init; } = 1;
}
