namespace Orvo.Quest;

/// <summary>A target, the factor of the attack or heal that it gets, and the cell on which it was found.</summary>
public readonly record struct OpponentCard(QuestCard Card, float Bias, int Line, int Row)
{
    public OpponentCard(QuestCard card, float bias) : this(card, bias, card.Cell.Line, card.Cell.Row)
    {
    }
}
