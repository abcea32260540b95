/*
 * Scrolls a window over a long list by finger, by wheel and by setting Position, and compares the
 * rows shown or the Offset reached. The constructor builds the window from two templates and has
 * the list write each row's index as its text, which Shown reads back. Position runs from 1 at the
 * top to 0 at the end, while Offset counts units from the start. Touches go through TestScreen,
 * where each Down, Move or Up runs one step, so a finger's speed is the units between two calls.
 */
namespace Orvo.Engine.Tests;

using System.Text;

public class ScrollTests
{
    readonly TestScreen _screen = new();
    readonly Scroll _scroll;
    readonly List _list;

    /// <summary>A window of 200 × 100 onto a list of 1,000 rows of 20, 5 apart.</summary>
    public ScrollTests()
    {
        // Both templates are registered before the copy is made, since the window's list names
        // "Row" as its item.
        var templates = _screen.World.Templates;
        templates.Add("Row", Encoding.UTF8.GetBytes("""<object fill="0,0,0,-" size="0,20"><Image/><Button/><Text/></object>"""));
        templates.Add("Window", Encoding.UTF8.GetBytes("""
            <object pin="top left" size="200,100">
              <Image/><Scroll/>
              <object name="Content" fill="0,0,0,-"><List item="Row" gap="5"/></object>
              <object name="Bar" size="4,10"><Image/></object>
            </object>
            """));
        _scroll = templates.Copy("Window", _screen.Canvas).Get<Scroll>()!;
        _list = _scroll.Object.Find<List>()!;
        _list.Show(1000, (index, row) => row.Get<Text>()!.Set($"{index}"));
        _screen.World.AssertNoErrors();
    }

    [Fact]
    public void OnlyRowsInViewExist()
    {
        _screen.World.Step();
        // Rows start every 25 units, so rows 0 to 3 end at 95 and row 4 would start at 100, just
        // out of view.
        Assert.Equal("0 1 2 3", Shown());
        _scroll.Position = 0;
        _screen.World.Step();
        Assert.Equal("996 997 998 999", Shown());
        _scroll.Position = 0.5f;
        _screen.World.Step();
        // The list is 1000 × 25 - 5 = 24,995 long, which leaves 24,895 to scroll. Half of that is
        // 12,447.5: row 497 ends at 12,445 and row 498 starts at 12,450.
        Assert.Equal("498 499 500 501", Shown());
        Assert.InRange(_list.Object.Children.Count, 4, 6);
    }

    /// <summary>The second half of a double click goes to the object that took the first half.</summary>
    [Fact]
    public void AnEntryKeepsItsRowWhenTheListIsFilledAgain()
    {
        // These positions lie about 50, 75 and 25 units from the top. Going down and then back up
        // makes the list reassign its rows before it is refreshed.
        foreach (float position in (ReadOnlySpan<float>)[0.998f, 0.997f, 0.999f])
        {
            _scroll.Position = position;
            _screen.World.Step();
        }

        var rows = _list.Object.Children.Where(static row => row.IsActive).ToDictionary(static row => row.Get<Text>()!.text);
        _list.Refresh();
        Assert.All(rows, row => Assert.Equal(row.Key, row.Value.Get<Text>()!.text));
    }

    [Fact]
    public void TheBarStandsWhereTheListDoes()
    {
        // The spread runs the lambda at once, one position after another, so each height is read
        // after its own step. At position 0, the end of the list, the bar is lowest.
        float[] heights = [.. ((float[])[0, 0.5f, 1]).Select(position =>
        {
            _scroll.Position = position;
            _screen.World.Step();
            return _scroll.bar!.Object.Position.Y - _scroll.Object.Position.Y;
        })];
        Assert.Equal([-90, -50, -10], heights.Select(static height => (int)height));
    }

    [Fact]
    public void ScrollingMakesNoGarbage()
    {
        // The first fling does what is needed only once, so that the measured run shows scrolling
        // alone. The check of Offset proves that the list really moved.
        Fling();
        _screen.World.Run(30);
        Fling();
        Assert.Equal(0, Garbage.Of(() => _screen.World.Run(30)));
        Assert.True(_scroll.Offset.Y > 200);
    }

    [Fact]
    public void AThrownListGlidesOnAsFastAsTheFingerWasAndComesToRest()
    {
        Fling(); // 10 units a step
        float before = _scroll.Offset.Y;
        _screen.World.Run(1);
        // The first step after release must carry on at no more than the finger's 10 units, yet
        // not stop short.
        Assert.InRange(_scroll.Offset.Y - before, 4, 10);
        _screen.World.Run(400);
        float last = _scroll.Offset.Y;
        _screen.World.Run(60);
        Assert.Equal(last, _scroll.Offset.Y);
    }

    [Fact]
    public void ADragMovesTheListInsteadOfClickingRowsAndSpringsBack()
    {
        int clicks = 0;
        _screen.World.Step();
        _list.Find(2)!.Get<Button>()!.onClick.Add(() => clicks++);
        // Row 2 lies from 50 to 70, so a tap at 60 hits it.
        _screen.Tap(50, 60);
        Assert.Equal(1, clicks);

        _screen.Down(50, 60);
        _screen.Move(50, 90);
        Assert.InRange(_scroll.Offset.Y, -30, -5); // pulled beyond its end, it follows less
        // The finger is lifted over the row it pressed, so only the drag in between keeps this
        // from being a click.
        _screen.Up(50, 60);
        _screen.World.Run(60);
        Assert.Equal(0, _scroll.Offset.Y);
        Assert.Equal(1, clicks);
    }

    [Theory]
    [InlineData(-40, 0)]
    [InlineData(0, -40)]
    public void TheContentFollowsTheFinger(float x, float y)
    {
        // The list is switched off so that it does not set the content's size, which is given by
        // hand here.
        _list.enabled = false;
        _scroll.horizontal = x != 0;
        _scroll.vertical = y != 0;
        _scroll.content.Box!.Size = new Vector2(1000);
        _screen.Down(100, 60);
        _screen.Move(100 + x, 60 + y);
        _screen.Move(100 + 2 * x, 60 + 2 * y);
        // The whole way from the press counts, including the part that began the drag: two moves
        // by -40 give an offset of 80.
        Assert.Equal(new Vector2(-2 * x, -2 * y), _scroll.Offset);
    }

    [Theory]
    [InlineData(-40, 0, "Carousel")]
    [InlineData(0, -40, "Window")]
    [InlineData(-40, -30, "Carousel")]
    public void ADragGoesToTheListThatMovesThatWay(float x, float y, string moved)
    {
        var carousel = _screen.Add("Carousel", 0, 0, 300, 200);
        _screen.Record(carousel, "drag");
        _scroll.Object.SetParent(carousel);
        _screen.Down(100, 60);
        _screen.Move(100 + x, 60 + y);
        // A slanted drag goes by its longer side: -40 across and -30 up belongs to the carousel.
        Assert.Equal(moved, _screen.Input.Pointer.Dragged!.Name == carousel.Name ? "Carousel" : "Window");
    }

    [Fact]
    public void TheWheelMovesIt()
    {
        // Roll takes pixels, so (100, 100) is the point (50, 50) in units, inside the window. Two
        // notches make 96 units, 48 each.
        _screen.Send(InputEvent.Roll(new(100, 100), new(0, -2)));
        _screen.World.Run(60);
        Assert.Equal(96, _scroll.Offset.Y);
    }

    [Theory]
    [InlineData(0, -2)]
    [InlineData(2, 0)]
    public void EitherWheelMovesAListThatLiesAcross(float x, float y)
    {
        // With the list off, the width of 1000 stands and leaves 800 to scroll. Rolling down and
        // rolling to the right must both move it to the right.
        _list.enabled = false;
        (_scroll.horizontal, _scroll.vertical) = (true, false);
        _scroll.content.Box!.Width = 1000;
        _screen.Send(InputEvent.Roll(new(100, 100), new(x, y)));
        _screen.World.Run(60);
        Assert.Equal(new(96, 0), _scroll.Offset);
    }

    [Theory]
    [InlineData(null, 96)]
    [InlineData("Dialog", 0)]
    public void OverABarTheWheelMovesTheListAboveIt(string? cover, float offset)
    {
        _scroll.Object.SetParent(_screen.Add("Ground", 0, 0, 320, 480));
        if (cover != null)
            _screen.Add(cover, 0, 0, 320, 480);
        // The bar is added last and lies in front. Pixel (0, 900) is unit (0, 450), within the bar
        // and far below the window. A cover added between ground and bar keeps the wheel from the
        // list.
        _screen.Add("Bar", 0, 430, 320, 50);
        _screen.Send(InputEvent.Roll(new(0, 900), new(0, -2)));
        _screen.World.Run(60);
        Assert.Equal(offset, _scroll.Offset.Y);
    }

    /// <summary>
    /// Seven moves and the release each go up 10 units, with no pause before the finger lifts, so
    /// the list is let go at full speed.
    /// </summary>
    void Fling()
    {
        _screen.Down(50, 90);
        for (int y = 80; y > 10; y -= 10)
            _screen.Move(50, y);
        _screen.Up(50, 10);
    }

    /// <summary>
    /// The texts are sorted as strings, which matches the order of rows only while the numbers have
    /// equally many digits.
    /// </summary>
    string Shown() => string.Join(' ', _list.Object.Children.Where(row => row.IsActive).Select(row => row.Get<Text>()!.text).Order());
}
