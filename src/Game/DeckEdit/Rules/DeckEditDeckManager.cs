namespace Orvo.DeckEdit;

using Orvo.Editors;

/// <summary>The deck and the support deck being edited, and what is exchanged with the server about them.</summary>
/// <param name="report">Hears of each card of a loaded deck that had to be left out.</param>
sealed class DeckEditDeckManager(DeckEditParams parameters, DeckEditCardManager cards, Action<string> report)
{
    readonly DeckGrid _deck = new(), _support = new(isSupport: true);

    /// <summary>The grid that is being edited: that of the deck, or that of its support deck.</summary>
    public DeckGrid Grid => parameters.SupportDeckEditMode ? _support : _deck;

    public OrderedDictionary<string, string> GetLoadPostParams(LoadPattern pattern, int deckNo, bool isCopy) => new()
    {
        ["load_deck_template"] = pattern.ParamsName(),
        ["from_deck_no"] = $"{parameters.DeckNo}",
        ["to_deck_no"] = $"{deckNo}",
        ["is_copy"] = isCopy && pattern != LoadPattern.Auto ? "1" : "0",
    };

    public OrderedDictionary<string, string> GetSavePostParams() => SaveFields(_deck);

    public OrderedDictionary<string, string> GetSaveSupportDeckPostParams() => SaveFields(_support);

    /// <summary>Places the deck of a page or a reply, and bars the cards of its support deck.</summary>
    /// <param name="valueOf">Gives the text of a key; null for one that was not sent.</param>
    /// <param name="isCopy">Whether the cards come from another deck. It is still the same one that is edited, so the same cards are barred from it.</param>
    /// <returns>False if none of its cards could be placed.</returns>
    public bool LoadProcess(Func<string, string?> valueOf, bool isCopy)
    {
        bool isLoaded = DeckForm.TryRead(_deck, valueOf, cards, report);
        int slots = Math.Min(parameters.SupportDeckSlotNum, Math.Max(Footprint.SupportDeckCardNum, cards.CardSerialDic.Count));
        if (!isCopy)
            Bar(valueOf, Numbered("support", slots), BitFlag.Support);
        return isLoaded;
    }

    /// <summary>Places the support deck of a reply, and bars the cards of its deck.</summary>
    public bool LoadSupportDeckProcess(Func<string, string?> valueOf, bool isCopy)
    {
        bool isLoaded = DeckForm.TryRead(_support, valueOf, cards, report);
        if (!isCopy)
            Bar(valueOf, Enumerable.Range(1, Footprint.DeckCardNum).SelectMany(DeckForm.KeysOf), BitFlag.InDeck);
        return isLoaded;
    }

    OrderedDictionary<string, string> SaveFields(DeckGrid grid) => new(
    [
        new("deck_no", $"{parameters.DeckNo}"),
        .. DeckRoles.All.Select(role => KeyValuePair.Create(DeckRoles.KeyOf(role), $"{parameters.Roles.Chosen(role)}")),
        .. DeckForm.Write(grid),
    ]);

    /// <summary>Bars the cards under these keys and the restricted ones, and no others.</summary>
    void Bar(Func<string, string?> valueOf, IEnumerable<string> takenKeys, BitFlag taken)
    {
        foreach (var card in cards.CardSerialDic.Values)
            card.SetBitFlag(BitFlag.InDeck | BitFlag.Support | BitFlag.PlacementRestrict, isOn: false);
        foreach (string key in takenKeys)
            cards.Find(valueOf(key))?.SetBitFlag(taken, isOn: true);
        foreach (string key in Numbered("restrict", cards.CardSerialDic.Count))
        {
            if (cards.Find(valueOf(key)) is not { } card)
                continue;
            card.SetBitFlag(BitFlag.PlacementRestrict, isOn: true);
            card.RestrictText = valueOf($"{key}_text");
        }
    }

    static IEnumerable<string> Numbered(string key, int count) => Enumerable.Range(1, Math.Max(0, count)).Select(number => $"{key}{number}");
}
