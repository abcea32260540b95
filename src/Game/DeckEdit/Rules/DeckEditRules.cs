/*
 * Holds the one set of rules that the deck editor gives to the editor code it shares with the
 * formation editor.
 */
namespace Orvo.DeckEdit;

using Orvo.Editors;

/// <summary>How the deck editor behaves where the formation editor behaves otherwise.</summary>
static class DeckEditRules
{
    /// <summary>
    /// StackValues takes every value from CardValues.OfUnits except Acc, which Stacks.CalcStackAcc
    /// works out from the card's own Acc and the units.
    /// </summary>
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
}
