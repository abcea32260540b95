namespace Orvo.DeckEdit;

using Orvo.Editors;

/// <summary>How the deck editor behaves where the formation editor behaves otherwise.</summary>
static class DeckEditRules
{
    public static readonly EditorRules Editing = new()
    {
        SwapsLargeCards = true,
        AppliesUnitsAtOnce = false,
        MostUnits = static card => card.StackNumMax,
        StackValues = static (card, units) => CardValues.OfUnits(card, units) with { Acc = Stacks.CalcStackAcc(card.Acc, units) },
        RemovesStackFromList = true,
        RemovesBarredCards = false,
        RecountsUnchanged = true,
        SortsEnd = SortType.Length,
        MarksPerfectValues = false,
        Sounds = new(Choice: "se_sys_tap", Info: "se_sys_tap", SecondTap: null, EmptyTap: null),
    };

    /// <summary>The key of the page's text that covers a card of the list; null when the card can be placed.</summary>
    public static string? CoverKey(DeckEditCard card, DeckGrid grid) =>
        grid.IsCardPlaced(card) && grid.FreeUnits(card) <= 0 ? grid.IsSupport ? "in_support_deck_text" : "in_deck_text"
        : card.CheckBitFlag(BitFlag.PlacementRestrict) ? "placement_restrict_text"
        : card.CheckBitFlag(BitFlag.Support) ? "in_support_deck_text"
        : card.CheckBitFlag(BitFlag.InDeck) ? "in_deck_text"
        : card.IsAwayAsPilot ? "caution_pilot_text"
        : null;
}
