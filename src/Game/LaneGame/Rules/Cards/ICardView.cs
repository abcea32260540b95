namespace Orvo.Quest;

/// <summary>What the rules tell the picture of a card, and the two things that they ask it.</summary>
public interface ICardView
{
    /// <summary>A card is not dealt again while it is still seen leaving.</summary>
    bool HasFinishedPlayingCardAnimation { get; }

    bool IsPlayingEffectCardAnimationOf(string state);

    /// <param name="state">One of <see cref="CardAnimation"/>.</param>
    void PlayCardAnimation(string state);

    /// <param name="state">One of <see cref="CardEffect"/>; an unknown one shows nothing.</param>
    void PlayEffectCardAnimation(string state);

    /// <summary>It has come from the deck into the player's hand.</summary>
    void OnDrawn();

    /// <summary>It has entered the board; a vehicle has struck.</summary>
    void OnPut();

    void OnAdvanced(bool isEdge);

    /// <summary>It attacks or heals.</summary>
    void OnActed(QuestCard target);

    /// <summary>It has hurt the other side with bare hands or a blade.</summary>
    void OnStruckSide();

    /// <param name="count">Of this colour, with the new one.</param>
    void OnDropped(QuestContainer.Rarity rarity, int count);

    /// <param name="hasCrossed">It leaves at the far end, alive.</param>
    void OnRemoved(bool hasCrossed);
}
