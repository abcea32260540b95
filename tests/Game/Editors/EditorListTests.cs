/*
 * Checks in four languages that the editor list's texts fit and stay readable. Each test opens an
 * editor page with the language in its address, then measures the laid-out text or the pixels of
 * the objects on the board.
 */
namespace Orvo.Game.Tests;

using Orvo.Editors;
using Orvo.Gallery;

/// <summary>What is read in the list of both editors, and in the bar above it.</summary>
public sealed class EditorListTests : EditorGame
{
    [Theory]
    [InlineData("en")]
    [InlineData("ja")]
    [InlineData("de")]
    [InlineData("fr")]
    public void EachSortIsReadWholeInItsField(string language)
    {
        Open("card/deck/edit?sub_ln=" + language);
        var field = EditorHand.Find("Sort/Text").Get<Text>()!;
        // Sorts without a text are left out; the check for an empty list is needed because
        // Assert.All passes on one.
        string[] sorts = [.. Enum.GetValues<SortType>().Select(static sort => EditorTexts.PageText($"sort2_select{(int)sort}")).Where(static text => text != "")];
        Assert.NotEmpty(sorts);
        Assert.Distinct(sorts);
        Assert.All(sorts, sort =>
        {
            field.text = sort;
            Assert.True(field.Layout.IsWhole, sort);
        });
    }

    /// <summary>One of the first cards bears the mark of an event.</summary>
    [Theory]
    [InlineData("en")]
    [InlineData("ja")]
    [InlineData("de")]
    [InlineData("fr")]
    public void NoMarkLiesOnTheWordsOfACard(string language)
    {
        Open("card/formation/edit?sub_ln=" + language);
        Tap("Lower/Bar/Info", "Lower/Bar/Info");
        // First throws if no card shows the mark, so the test cannot pass without one.
        var mark = Board.List.Rows.Object.Children.Select(static card => card.Find("Marks/Event")!).First(static mark => mark.IsOn);
        var words = mark.Parent!.Parent!.Find("Info/Print/Tags")!;
        var canvas = mark.Above<Canvas>()!;
        Assert.True(words.Get<Text>()!.Layout.IsWhole);
        // Both areas are converted through the same canvas, so that they can be compared.
        Assert.False(canvas.ToPixels(mark).IntersectsWith(canvas.ToPixels(words)));
    }
}
