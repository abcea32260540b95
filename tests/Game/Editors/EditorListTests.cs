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
        string[] sorts = [.. Enum.GetValues<SortType>().Select(static sort => EditorTexts.PageText($"sort2_select{(int)sort}")).Where(static text => text != "")];
        Assert.NotEmpty(sorts);
        Assert.Distinct(sorts);
        Assert.All(sorts, sort =>
        {
            field.text = sort;
            Assert.True(field.Layout.IsWhole, sort);
        });
    }
}
