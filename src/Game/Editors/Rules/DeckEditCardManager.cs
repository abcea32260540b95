namespace Orvo.Editors;

/// <summary>All cards of a page, by kind and by serial. Of two with the same serial the first counts.</summary>
sealed class DeckEditCardManager
{
    readonly OrderedDictionary<string, DeckEditCard> _bySerial = [];

    public DeckEditCardManager(IEnumerable<DeckEditCard> cards)
    {
        foreach (var card in cards)
            _bySerial.TryAdd(card.Serial, card);
        CardDic = _bySerial.Values.ToLookup(static card => card.CardTypeData);
    }

    public IReadOnlyDictionary<string, DeckEditCard> CardSerialDic => _bySerial;

    /// <summary>The cards of each kind, in the order of the page.</summary>
    public ILookup<CardType, DeckEditCard> CardDic { get; }

    public DeckEditCard? Find(string? serial) => serial == null ? null : CardSerialDic.GetValueOrDefault(serial);
}
