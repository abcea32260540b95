namespace Orvo.Server;

/// <summary>A closed game, as its result page shows it.</summary>
/// <param name="Report">The client's report; null when it was refused.</param>
sealed record LaneOutcome(string Hash, string Opponent, bool IsPractice, LaneReport? Report, int Credits, int Crystals, int Experience, int LevelsGained)
{
    /// <summary>How the game went; null in the files of earlier versions, and when the client's log was lost.</summary>
    public LaneCourse? Course { get; init; }
}
