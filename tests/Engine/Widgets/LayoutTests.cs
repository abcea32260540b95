/*
 * Checks how rows, columns and grids size and place their children. The tests build objects on a
 * TestScreen, let the world step so that the layouts run, and only then read boxes. Left and Top
 * turn an object's place into distances from its parent's upper left corner, which is what the
 * expected numbers count from.
 */
namespace Orvo.Engine.Tests;

using System.Globalization;

public class LayoutTests
{
    readonly TestScreen _screen = new();

    /// <summary>Things in a row or column of 200 × 100: "40" has that size along it, "min-40" may shrink, "~" takes what is left.</summary>
    [Theory]
    [InlineData("Row", "left", "40 60", "0+40 50+60")]
    [InlineData("Row", "center", "40 60", "45+40 95+60")]
    [InlineData("Row", "right", "40 60", "90+40 140+60")]
    [InlineData("Row", "left", "40 ~ 60", "0+40 50+80 140+60")]
    [InlineData("Row", "left", "~ ~", "0+95 105+95")]
    [InlineData("Row", "left", "100-150 90", "0+100 110+90")]
    [InlineData("Row", "left", "50-150 90", "0+100 110+90")]
    [InlineData("Row", "left", "150 90", "0+150 160+90")]
    [InlineData("Column", "top left", "20 30", "0+20 30+30")]
    [InlineData("Column", "bottom left", "20 30", "40+20 70+30")]
    [InlineData("Column", "top left", "20 ~", "0+20 30+70")]
    public void RoomIsDivided(string kind, string align, string items, string places)
    {
        bool isRow = kind == "Row";
        var item = _screen.Add("Layout", 0, 0, 200, 100);
        Layout layout = isRow ? item.Add<Row>() : item.Add<Column>();
        layout.gap = 10;
        layout.align = Alignment.Parse(align);
        foreach (string size in items.Split(' '))
        {
            // The 7 × 7 is overwritten below for both kinds of entry, so it does not show up in
            // the expected places.
            var child = _screen.Add(size, 0, 0, 7, 7, item);
            if (size == "~")
            {
                child.Box!.Fill(0, 0, 0, 0);
                continue;
            }

            // "100-150" gives a size of 150 that may shrink to 100. A single number gets no Sizing
            // and keeps its size even when room is short: "150 90" ends at 250 in a row of 200.
            float[] numbers = Array.ConvertAll(size.Split('-'), number => float.Parse(number, CultureInfo.InvariantCulture));
            child.Box!.Size = new Vector2(numbers[^1]);
            if (numbers.Length > 1)
                child.Add<Sizing>().min = new Vector2(numbers[0]);
        }

        // The step divides the room. For "40 ~ 60" the filler gets 200 - 40 - 60 - 2 × 10 = 80.
        // "50-150 90" wants 250, so the first gives up just the missing 50 and stays at 100, above
        // its minimum.
        _screen.World.Step();
        Assert.Equal(
            places, string.Join(' ', item.Children.Select(child => isRow ? $"{Left(child)}+{child.Box!.Width}" : $"{Top(child)}+{child.Box!.Height}")));
    }

    [Fact]
    public void LayoutsInLayoutsFitTheirContentInOneStep()
    {
        var list = _screen.Add("List", 0, 0, 200, 0);
        var column = list.Add<Column>();
        column.fit = Fit.height;
        column.gap = 4;
        column.padding = new Edges(10, 5, 10, 5);
        var row = _screen.Add("Row", 0, 0, 0, 0, list);
        row.Box!.Fill(0, 0, 0, null);
        row.Add<Row>().fit = Fit.height;
        var tall = _screen.Add("Tall", 0, 0, 30, 60, row);
        _screen.Add("Below", 0, 0, 50, 20, list);

        _screen.World.Step();
        // The height is 5 + 60 + 4 + 20 + 5 = 94 and the row's width 200 - 10 - 10 = 180. One step
        // must settle both, although the list's height depends on the row's.
        Assert.Equal((94, 180, 60), (list.Box!.Height, row.Box.Width, row.Box.Height));
        Assert.Equal(69, Top(list.Children[1]));

        tall.IsActive = false;
        _screen.World.Step();
        // An inactive child takes no room, but the emptied row still counts with its gap: 5 + 0 +
        // 4 + 20 + 5.
        Assert.Equal(34, list.Box.Height);
    }

    [Fact]
    public void AGridTakesAsManyColumnsAsFit()
    {
        var item = _screen.Add("Grid", 0, 0, 130, 0);
        var grid = item.Add<Grid>();
        grid.cell = new Vector2(40, 30);
        grid.gap = 5;
        grid.fit = Fit.height;
        for (int i = 0; i < 4; i++)
            _screen.Add("Card", 0, 0, 1, 1, item);
        _screen.World.Step();
        // Three columns fill the width exactly, 3 × 40 + 2 × 5 = 130, so the fourth card starts a
        // second row at 30 + 5 = 35.
        Assert.Equal(65, item.Box!.Height);
        Assert.Equal((0, 35), (Left(item.Children[3]), Top(item.Children[3])));
    }

    [Fact]
    public void ASettledLayoutMakesNoGarbage()
    {
        for (int i = 0; i < 20; i++)
        {
            var item = _screen.Add("Row", 0, 0, 200, 20);
            item.Add<Row>().fit = Fit.both;
            _screen.Add("A", 0, 0, 20, 20, item).Add<Sizing>().min = new Vector2(10);
            _screen.Add("B", 0, 0, 20, 20, item);
        }

        // These steps let the layouts settle first, as only the steps after that must allocate
        // nothing.
        _screen.World.Run(5);
        Assert.Equal(0, Garbage.Of(() => _screen.World.Run(60)));
    }

    static float Left(SceneObject item) => item.LocalPosition.X + item.Box!.Min.X - item.Parent!.Box!.Min.X;

    /// <summary>
    /// Y grows upwards, so the distance from the top is the parent's upper edge minus the item's.
    /// </summary>
    static float Top(SceneObject item) => item.Parent!.Box!.Max.Y - item.LocalPosition.Y - item.Box!.Max.Y;
}
