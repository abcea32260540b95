namespace Orvo.Editors;

/// <summary>The support ability of a card, level by level.</summary>
/// <param name="DefaultText">Its description, with gaps for the numbers of the level reached.</param>
/// <param name="Thresholds">The sum that each of its races needs, for each level.</param>
sealed record CardAbility(int Id, string DefaultText, Race RaceData, float[] Thresholds, float[] Effects, int StartTurn, int ContinueTurn);
