/*
 * Checks the grid shared by the editors: placing, moving, totals, and its written record. Cells
 * are numbered from 1 to 18 along three rows of six, and a large card is named by its top left
 * cell. TestCards.Grid places cards one after another and Draw shows the result as letters. The
 * record tests write a grid with PendingSave and read one back with DeckForm, which is stricter
 * than placing by hand.
 */
namespace Orvo.Game.Tests;

using Orvo.Editors;

public sealed class DeckGridTests
{
    readonly TestCards _cards = new();

    /// <summary>
    /// A card placed later wins: Q on cell 3 covers 3, 4, 9 and 10, so a and T leave while b on 5
    /// stays. Large cards that would cross the edge are shifted, so Q on 18 starts at 11.
    /// </summary>
    [Theory]
    [InlineData("Q18", "...... ....QQ ....QQ")] // pushed inwards
    [InlineData("Q1 a8", "...... .a.... ......")]
    [InlineData("a3 T4 b5 Q3", "..QQb. ..QQ.. ......")]
    [InlineData("W6 T18", "....WW .....T .....T")]
    public void PlacingSendsBackWhatIsInTheWay(string places, string expected) => Assert.Equal(expected, TestCards.Draw(_cards.Grid(places)));

    [Theory]
    [InlineData("W1", 1, 2, true, ".WW... ...... ......")]
    [InlineData("a1 b2", 1, 2, false, "ba.... ...... ......")]
    [InlineData("a1 p2", 2, 1, false, "pa.... ...... ......")]
    [InlineData("Q1 R4", 1, 4, true, "RR.QQ. RR.QQ. ......")]
    [InlineData("Q1 R4", 1, 4, false, "...QQ. ...QQ. ......")]
    [InlineData("Q1 R4", 1, 3, true, "..QQ.. ..QQ.. ......")]
    [InlineData("Q1 a4", 4, 1, true, "a..... ...... ......")]
    [InlineData("Q1 a4", 1, 1, true, "QQ.a.. QQ.... ......")]
    public void MovingSwapsOrDisplaces(string places, int from, int to, bool swapsLarge, string expected)
    {
        var grid = _cards.Grid(places);
        // Two large cards swap only if asked to, and only if the target is the other's own first
        // cell: Q moved to 3 merely overlaps R on 4, and R leaves. Moving a card onto itself
        // changes nothing.
        grid.Move(from, to, swapsLarge);
        Assert.Equal(expected, TestCards.Draw(grid));
    }

    [Fact]
    public void UnitsTravelWithTheirStack()
    {
        var grid = _cards.Grid("s5x5 s6x9");
        grid.Move(5, 6, swapsLarge: false);
        Assert.Equal([9, 5], grid.Placements.Select(static placed => placed.Units));
        // The swap must not change the stock: 45 − 5 − 9 = 31.
        Assert.Equal(31, grid.FreeUnits(_cards["s"]));
    }

    /// <summary>
    /// Cost is counted for each place, not for all units together: twice 6 units cost 1 + 1 = 2,
    /// but 12 in one place cost 3. Attack and defence just add up: 100 + 5 × 30 = 250.
    /// </summary>
    [Theory]
    [InlineData("a1 s2x5", 250, 180, 13, 5)]
    [InlineData("s1x6 s2x6", 360, 240, 2, 12)]
    [InlineData("s1x12", 360, 240, 3, 12)]
    public void TotalsPriceEachPlaceOfAStack(string places, int atk, int def, int cost, int units) =>
        Assert.Equal(new DeckParams(atk, def, cost, units), _cards.Grid(places).Totals);

    /// <summary>
    /// The cases fit a price per unit that rises every five units above 10: 1 each up to 15, 2 each
    /// up to 20, and so on, so 40 units cost 1 + 5 × (1 + 2 + 3 + 4 + 5 + 6) = 106. The largest
    /// count must stop at the top of int instead of overflowing.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(10, 1)]
    [InlineData(11, 2)]
    [InlineData(15, 6)]
    [InlineData(16, 8)]
    [InlineData(21, 19)]
    [InlineData(40, 106)]
    [InlineData(int.MaxValue, int.MaxValue)]
    public void LargeStacksAreDear(int units, int cost) => Assert.Equal(cost, Stacks.CalcStackCost(units));

    [Fact]
    public void TheRecordListsTheCellsInOrder() => Assert.Equal(
        "deck1_card=a&deck4_stack=s&deck4_stack_num=7&deck9_vehicle=p&reload_flag=1", PendingSave.Write(_cards.Grid("p9 s4x7 a1")));

    /// <summary>
    /// Here the earlier entry stays, and a large card over the edge is refused, not shifted. A
    /// stack is cut to its stock, 9 to 5, without a report, and an unreadable count becomes 1. What
    /// follows reload_flag is ignored, also without a report.
    /// </summary>
    [Theory]
    [InlineData("deck1_card=x&deck2_card=a", "deck2_card=a&", 1)]
    [InlineData("deck1_vehicle=Q&deck8_card=a", "deck1_vehicle=Q&", 1)]
    [InlineData("deck6_vehicle=Q&deck13_vehicle=T", "", 2)]
    [InlineData("deck1_card=a&deck2_card=a&deck1_card=b", "deck1_card=a&", 1)]
    [InlineData("deck1_stack=t&deck1_stack_num=ten", "deck1_stack=t&deck1_stack_num=1&", 0)]
    [InlineData("deck1_stack=t&deck1_stack_num=9&deck2_stack=t", "deck1_stack=t&deck1_stack_num=5&", 1)]
    [InlineData("deck1_card=a&reload_flag=1&deck2_card=b", "deck1_card=a&", 0)]
    public void WhatCannotBePlacedIsLeftOutAndReported(string record, string expected, int reports)
    {
        // The card on 18 shows that reading clears the grid first, even if nothing can then be
        // placed and TryRead returns false.
        var grid = _cards.Grid("b18");
        var reported = new List<string>();
        bool isLoaded = DeckForm.TryRead(grid, PendingSave.Read(record).Pairs.GetValueOrDefault, _cards.All, reported.Add);
        Assert.Equal(expected != "", isLoaded);
        Assert.Equal((expected + "reload_flag=1", reports), (PendingSave.Write(grid), reported.Count));
    }
}
