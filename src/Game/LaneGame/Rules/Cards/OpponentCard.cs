namespace Orvo.Quest;

/// <summary>A target, and the factor of the attack or heal that it gets.</summary>
public readonly record struct OpponentCard(QuestCard Card, float Bias);
