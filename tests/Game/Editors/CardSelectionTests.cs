/*
 * Checks CardSelection, the state behind the detail panel, under the rules of the deck editor and
 * of the formation editor. Select builds a selection on a grid, either from a card in the list or
 * from an occupied cell, and the two starts have different limits. The tests then press the
 * panel's buttons or place the card, and compare stock, stack and grid.
 */
namespace Orvo.Game.Tests;

using Orvo.DeckEdit;
using Orvo.Editors;
using Orvo.Formation;

/// <summary>The detail panel's rules, as each of the two editors has them.</summary>
public sealed class CardSelectionTests
{
    /// <summary>
    /// Constants, because attribute arguments can be nothing else; they name the editor in each
    /// case.
    /// </summary>
    const bool Deck = true, Formation = false;

    readonly TestCards _cards = new();

    /// <param name="tapped">A serial for the list, a number for a cell.</param>
    /// <param name="expected">Stock, stack, and the buttons that can be pressed.</param>
    [Theory]
    [InlineData(Deck, "t1x2", "t", "", "2 1 -+M")]
    [InlineData(Deck, "t1x2", "t", "+M", "0 3 -")]
    [InlineData(Deck, "t1x5", "t", "+M", "0 0 ")]
    [InlineData(Deck, "", "t", "--", "5 0 +M")]
    [InlineData(Deck, "t1x2", "1", "--", "4 1 +M")]
    [InlineData(Deck, "s1x19", "1", "++", "25 20 -")]
    [InlineData(Formation, "s1x39", "1", "++", "5 40 -")]
    [InlineData(Formation, "", "s", "M+", "25 20 -")]
    [InlineData(Formation, "", "s", "M-++", "24 21 -+M")]
    [InlineData(Formation, "", "s", "M-++M", "25 20 -")]
    public void StackButtonsKeepToStockAndLimits(bool isDeck, string places, string tapped, string presses, string expected)
    {
        // Of 5 units of t, 2 lie on the grid; a selection from the list starts with 1, which
        // leaves 2 in stock. From a cell, the cell's own units count as available and the stack
        // never goes below 1, while from the list it can reach 0.
        var selection = Select(isDeck, _cards.Grid(places), tapped);
        // In the formation list Max stops at 20, yet Take and two Adds lead on to 21, and another
        // Max returns to 20. From a formation cell the stack can grow to 40.
        foreach (char press in presses)
            (press == '+' ? selection.Add : press == '-' ? selection.Take : (Action)selection.Max)();
        string buttons = (selection.CanTake ? "-" : "") + (selection.CanAdd ? "+" : "") + (selection is { OffersMax: true, CanMax: true } ? "M" : "");
        Assert.Equal(expected, $"{selection.StockIntValue} {selection.StackIntValue} {buttons}");
    }

    [Theory]
    [InlineData(Deck, 0, 1, 0, 30, 4)]
    [InlineData(Deck, 5, 1, 150, 40, 4)]
    [InlineData(Formation, 0, 1, 30, 50, 4)]
    [InlineData(Formation, 5, 1, 150, 50, 20)]
    [InlineData(Formation, 15, 6, 450, 60, 60)]
    public void ThePanelShowsTheWholeStack(bool isDeck, int units, int cost, long atk, int acc, long eva)
    {
        // Attack is 30 for each unit in both editors, so 5 units have 150. With no units the deck
        // shows attack 0, while the formation shows the values of one unit. Evasion is multiplied
        // only in the formation: 4 × 5 = 20.
        var values = RulesOf(isDeck).StackValues(_cards["s"], units);
        Assert.Equal((cost, atk, acc, eva), (values.Cost, values.Atk, values.Acc, values.Eva));
    }

    [Theory]
    [InlineData(Deck, "s", "a..... ...... ......")]
    [InlineData(Deck, "2", "a.s... ...... ......")]
    [InlineData(Formation, "a", ".ss... ...... ......")]
    [InlineData(Formation, "s", null)]
    [InlineData(Deck, "b", null)]
    public void RemoveTakesOnePlaceOrAll(bool isDeck, string tapped, string? expected)
    {
        var grid = _cards.Grid("a1 s2x3 s3x4");
        var selection = Select(isDeck, grid, tapped);
        selection.Remove();
        // Whether removal was offered is asked on a fresh grid, since Remove has already changed
        // the first one. In the deck a stack tapped in the list loses all its places, one tapped
        // on a cell only that place.
        Assert.Equal(expected, Select(isDeck, _cards.Grid("a1 s2x3 s3x4"), tapped).isRemoveCard ? TestCards.Draw(grid) : null);
    }

    [Theory]
    [InlineData("a", (long)BitFlag.Pilot, false)]
    [InlineData("p", (long)BitFlag.Pilot, true)]
    [InlineData("a", (long)BitFlag.Support, false)]
    [InlineData("a", (long)BitFlag.InDeck, false)]
    [InlineData("p", (long)BitFlag.PlacementRestrict, false)]
    [InlineData("b", 0, false)]
    [InlineData("s", 0, true)]
    public void SomeCardsCanOnlyBeRead(string serial, long flag, bool canPlace)
    {
        // Flag 0 sets nothing, so the last two cases depend on the grid alone: b already lies
        // there and can only be read, while the stack s can be placed again. Pilot bars the
        // character a but not the vehicle p.
        _cards[serial].SetBitFlag((BitFlag)flag, true);
        Assert.Equal(canPlace, Select(Deck, _cards.Grid("b1 s2x3"), serial).isEditCard);
    }

    [Fact]
    public void AStackPlacedOnItselfHasTheNewCount()
    {
        var grid = _cards.Grid("s1x6");
        // Picked from the list, s starts with one unit, which replaces the six in the cell instead
        // of joining them.
        Select(Formation, grid, "s").PlaceAt(1);
        Assert.Equal(1, grid.Totals.StackNum);
    }

    static EditorRules RulesOf(bool isDeck) => isDeck ? DeckEditRules.Editing : FormationDefine.Editing;

    /// <summary>
    /// A leading digit means a cell, and only that one digit is read; the cell must be occupied, or
    /// there is no block to select.
    /// </summary>
    CardSelection Select(bool isDeck, DeckGrid grid, string tapped) =>
        char.IsDigit(tapped[0]) ? new(grid, RulesOf(isDeck), grid.GetDeckBlock(tapped[0] - '0')!) : new(grid, RulesOf(isDeck), _cards[tapped]);
}
