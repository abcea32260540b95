namespace Orvo.DeckEdit;

using Orvo.Editors;

/// <summary>The deck and the support deck being edited, and what is exchanged with the server about them.</summary>
/// <param name="report">Hears of each card of a loaded deck that had to be left out.</param>
sealed class DeckEditDeckManager(DeckEditParams parameters, DeckEditCardManager cards, Action<string> report)
{
    readonly DeckGrid _deck = new(), _support = new(isSupport: true);

    /// <summary>The one that is being edited.</summary>
    public DeckGrid Grid => parameters.SupportDeckEditMode ? _support : _deck;

    public OrderedDictionary<string, string> GetLoadPostParams(LoadPattern pattern, int deckNo, bool isCopy) => new()
    {
        ["load_deck_template"] = pattern.ParamsName(),
        ["from_deck_no"] = $"{parameters.DeckNo}",
        ["to_deck_no"] = $"{deckNo}",
        ["is_copy"] = isCopy && pattern != LoadPattern.Auto ? "1" : "0",
    };

    public OrderedDictionary<string, string> GetSavePostParams() => new(
    [
        new("deck_no", $"{parameters.DeckNo}"),
        .. DeckRoles.All.Select(role => KeyValuePair.Create(DeckRoles.KeyOf(role), $"{parameters.Roles.Chosen(role)}")),
        .. DeckForm.Write(Grid),
    ]);

    /// <summary>Places the deck or support deck of a page or a reply.</summary>
    /// <param name="valueOf">Null for a key that was not sent.</param>
    /// <param name="isCopy">It is still the same deck, so the same cards are barred from it.</param>
    public void LoadProcess(Func<string, string?> valueOf, bool isCopy)
    {
        DeckForm.Read(Grid, valueOf, cards, report);
        if (isCopy)
            return;
        foreach (var card in cards.CardSerialDic.Values)
            card.SetBitFlag(BitFlag.InDeck | BitFlag.Support | BitFlag.PlacementRestrict, false);
        if (Grid.IsSupport)
            Mark(Enumerable.Range(1, Footprint.DeckCells).SelectMany(DeckForm.KeysOf), BitFlag.InDeck);
        else
            Mark(Numbered("support", Math.Min(parameters.SupportDeckSlotNum, Math.Max(Footprint.SupportSlots, cards.CardSerialDic.Count))), BitFlag.Support);
        Mark(Numbered("restrict", cards.CardSerialDic.Count), BitFlag.PlacementRestrict);

        void Mark(IEnumerable<string> keys, BitFlag flag)
        {
            foreach (string key in keys)
                cards.Find(valueOf(key))?.SetBitFlag(flag, true);
        }
    }

    static IEnumerable<string> Numbered(string key, int count) => Enumerable.Range(1, Math.Max(0, count)).Select(number => $"{key}{number}");
}
