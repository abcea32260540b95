namespace Orvo.Quest;

/// <summary>The picture of a card, as the rules know it: they tell it what happens, and ask it two things.</summary>
public interface ICardView
{
    /// <summary>Whether the last animation is over. A card is not dealt again while it is still seen leaving.</summary>
    bool HasFinishedPlayingCardAnimation { get; }

    bool IsPlayingEffectCardAnimationOf(string state);

    /// <param name="state">One of <see cref="CardAnimation"/>.</param>
    void PlayCardAnimation(string state);

    /// <param name="state">One of <see cref="CardEffect"/>; an unknown one shows nothing.</param>
    void PlayEffectCardAnimation(string state);

    /// <summary>The card has come from the deck into the player's hand.</summary>
    void OnDrawn();

    /// <summary>The card has entered the board. If it is a vehicle, it has struck.</summary>
    void OnPut();

    void OnAdvanced(bool isEdge);

    /// <summary>The card attacks or heals another.</summary>
    void OnActed(QuestCard target);

    /// <summary>The card has hurt the other side with bare hands or a blade.</summary>
    void OnStruckSide();

    /// <param name="count">How many containers of this colour the player has now.</param>
    void OnDropped(QuestContainer.Rarity rarity, int count);

    /// <param name="hasCrossed">The card leaves at the far end, alive.</param>
    void OnRemoved(bool hasCrossed);
}
