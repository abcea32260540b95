namespace Orvo.DeckEdit;

using Orvo.Editors;
using static Orvo.Localizations.Wording;

/// <summary>What the Info button shows on the cards of the list while a support deck is edited.</summary>
enum CardInfoSupportPattern
{
    None,
    Race,
    All,
    Length,
}

/// <summary>The small print over the cards of the list, which the Info button takes through its patterns.</summary>
/// <param name="text">Gives the page's text for a key.</param>
sealed class CardInfoOverlay(Func<string, string> text)
{
    CardInfoPattern _cardInfoPatternData;

    /// <summary>The pattern for a support deck; null while a deck is edited.</summary>
    CardInfoSupportPattern? _cardInfoSupportPatternData;

    /// <summary>Goes back to the first pattern. A deck begins without any print, a support deck with all of it.</summary>
    public void Reset(bool isSupport)
    {
        _cardInfoPatternData = CardInfoPattern.None;
        _cardInfoSupportPatternData = isSupport ? CardInfoSupportPattern.All : null;
    }

    public void SwitchCardInfoText() => _cardInfoPatternData = _cardInfoPatternData.Next();

    public void SwitchCardInfoSupportText() =>
        _cardInfoSupportPatternData = _cardInfoSupportPatternData < CardInfoSupportPattern.All ? _cardInfoSupportPatternData + 1 : CardInfoSupportPattern.None;

    public CardOverlay? Of(DeckEditCard card) => _cardInfoSupportPatternData switch
    {
        null => CardOverlay.Of(card, _cardInfoPatternData, text, skillKey: "skill_text", showsStackLevel: false),
        CardInfoSupportPattern.Race => new([], [], card.RaceIcons),
        CardInfoSupportPattern.All => OfSupport(card),
        _ => null,
    };

    /// <summary>The whole print for a support deck. Support cards have no races in theirs, since they add nothing to any.</summary>
    CardOverlay OfSupport(DeckEditCard card)
    {
        string[] tags = card.CheckBitFlag(BitFlag.SupportAbility) ? [text("ability_text")] : [];
        var cost = (text("cost_text"), $"{card.Cost}");
        return card.CheckBitFlag(BitFlag.SupportCard)
            ? new(tags, [cost], [])
            : new(tags, [cost, (text("race_type_value_text"), Decimal(card.KindValue))], card.RaceIcons);
    }
}
