/*
 * Checks that the sound test list shows its labels five to a page and goes round at both ends.
 */
namespace Ixtrel.Tests;

public class SoundTestListTests
{
    /// <summary>
    /// A jump beyond an end lands on the page at the other end, however far it goes: 10 forward
    /// from page 1 of 3 gives page 1, where counting round would give page 2.
    /// </summary>
    [Theory]
    [InlineData(12, 0, "(1/3) 1: l1, 2: l2, 3: l3, 4: l4, 5: l5")]
    [InlineData(12, 1, "(2/3) 6: l6, 7: l7, 8: l8, 9: l9, 10: l10")]
    [InlineData(12, -1, "(3/3) 11: l11, 12: l12, 0: empty, 0: empty, 0: empty")]
    [InlineData(12, 10, "(1/3) 1: l1, 2: l2, 3: l3, 4: l4, 5: l5")]
    [InlineData(12, -10, "(3/3) 11: l11, 12: l12, 0: empty, 0: empty, 0: empty")]
    [InlineData(0, 1, "(1/0) 0: empty, 0: empty, 0: empty, 0: empty, 0: empty")]
    [InlineData(0, -1, "(1/0) 0: empty, 0: empty, 0: empty, 0: empty, 0: empty")]
    public void PagesGoRound(int labels, int pages, string expected)
    {
        var list = new SoundTestList([.. Enumerable.Range(1, labels).Select(number => $"l{number}")]);
        if (pages > 0)
            list.Next(pages);
        else if (pages < 0)
            list.Previous(-pages);
        Assert.Equal(expected, list.PageInfo + string.Join(",", Enumerable.Range(0, SoundTestList.PLAYER_MAX).Select(list.CaptionOf)));
    }
}
