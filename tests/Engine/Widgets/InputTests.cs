/*
 * Checks how pointer and key events find their receivers: which object is meant, which ancestor
 * answers and which clicks are dropped. `Record` makes an object write the named kinds of event
 * into `_screen.Calls`, as in `Button.click`, and tests compare that list in order. Tests about
 * timing use `ClickAt`, which runs the world to exact steps; others send taps and drags through
 * the screen. Positions of nested objects count from their parent.
 */
namespace Orvo.Engine.Tests;

public class InputTests
{
    readonly TestScreen _screen = new();

    /// <summary>A button in a panel that can be dragged, beside a place to drop things.</summary>
    [Theory]
    [InlineData("a tap", 50, 50, 50, 50, "Button.down Button.up Button.click")]
    [InlineData("a shaky tap", 50, 50, 51, 51, "Button.down Button.up Button.click")]
    [InlineData("a tap beside the button", 20, 20, 20, 20, "Panel.down Panel.up")]
    [InlineData("a drag takes the press from the button", 50, 50, 60, 50, "Button.down Button.up Panel.begin Panel.drag Panel.end")]
    [InlineData("a drag on the panel itself", 20, 20, 30, 20, "Panel.down Panel.begin Panel.drag Panel.up Panel.end")]
    [InlineData("dropped", 20, 20, 250, 50, "Panel.down Panel.begin Panel.drag Panel.up Place.drop(Panel) Panel.end")]
    [InlineData("dropped on what lies in the place", 20, 20, 290, 50, "Panel.down Panel.begin Panel.drag Panel.up Place.drop(Panel) Panel.end")]
    public void EventsGoToTheNearestThatAnswers(string what, float fromX, float fromY, float toX, float toY, string calls)
    {
        var panel = _screen.Record(_screen.Add("Panel", 10, 10, 200, 100), "press drag");
        var button = _screen.Record(_screen.Add("Button", 30, 30, 40, 40, panel), "press click");
        // The label starts at 10 + 30 + 10 = 50, just where the taps land. It answers to nothing,
        // so a press goes up to the button, and a drag, which the button does not answer either,
        // on to the panel.
        _screen.Add("Label", 10, 10, 20, 20, button);
        var place = _screen.Record(_screen.Add("Place", 220, 10, 100, 100), "drop");
        // Reaches from 220 + 60 = 280 to 300, so the drop at 290 lands on it and goes up to
        // `Place`.
        _screen.Add("Picture", 60, 30, 20, 20, place);

        if (fromX == toX && fromY == toY)
            _screen.Tap(fromX, fromY);
        else
            _screen.Drag(fromX, fromY, toX, toY);
        Assert.True(calls == string.Join(' ', _screen.Calls), $"{what}: {string.Join(' ', _screen.Calls)}");
    }

    [Fact]
    public void TheTopmostThatIsDrawnIsMeant()
    {
        var back = _screen.Add("Back", 0, 0, 100, 100);
        var front = _screen.Add("Front", 0, 0, 100, 100);
        var image = front.Get<Image>()!;
        Assert.Equal("Front", Target());

        image.color = Color.Clear; // clear colours are in the way all the same
        Assert.Equal("Front", Target());

        image.enabled = false;
        Assert.Equal("Back", Target());

        front.Add<Text>();
        Assert.Equal("Back", Target());

        image.enabled = true;
        var group = front.Add<Group>();
        group.blocks = false;
        Assert.Equal("Back", Target());

        group.blocks = true;
        // Unlike an image in a clear colour, a group with alpha 0 lets the pointer through.
        group.alpha = 0;
        Assert.Equal("Back", Target());

        group.alpha = 1;
        // A canvas of its own with a higher order lifts `Back` over its later sibling.
        back.Add<Canvas>().order = 1;
        Assert.Equal("Back", Target());

        back.IsActive = false;
        front.Destroy();
        Assert.Null(Target());

        string? Target()
        {
            _screen.Move(50, 50);
            _screen.World.Step();
            return _screen.Input.Pointer.Target?.Name;
        }
    }

    [Fact]
    public void WhatAMaskCutsOffTakesNothing()
    {
        var view = _screen.Add("View", 0, 0, 100, 100);
        view.Add<Mask>();
        // The row covers 80 to 120 but its view ends at 100, so the tap at 110 meets only the part
        // cut off.
        _screen.Record(_screen.Add("Row", 0, 80, 100, 40, view), "click");
        _screen.Tap(50, 90);
        _screen.Tap(50, 110);
        Assert.Equal(["Row.click"], _screen.Calls);
    }

    [Fact]
    public void AQuickTapIsSeenByThoseWhoLookOnceAStep()
    {
        // Both events wait in the queue before the first step. The release is held until the
        // second, or whoever looks once a step would never see the press.
        _screen.Desktop.Input.Add(InputEvent.PointerDown(new Vector2(10, 10)));
        _screen.Desktop.Input.Add(InputEvent.PointerUp(new Vector2(10, 10)));
        var phases = new List<PointerPhase>();
        for (int i = 0; i < 3; i++)
        {
            _screen.World.Step();
            phases.Add(_screen.Input.Pointer.Phase);
        }

        Assert.Equal([PointerPhase.Began, PointerPhase.Ended, PointerPhase.Up], phases);
    }

    [Fact]
    public void SwitchingInputOffGivesUpWhatIsUnderWay()
    {
        _screen.Record(_screen.Add("Button", 0, 0, 100, 100), "press click drag");
        _screen.Down(50, 50);
        _screen.Input.IsOn = false;
        _screen.Up(50, 50);
        _screen.Tap(50, 50);
        // The press is closed with `up` but without a click, and nothing that follows is heard.
        Assert.Equal(["Button.down", "Button.up"], _screen.Calls);
    }

    /// <summary>A click on the button takes it away, and uncovers another one.</summary>
    /// <param name="steps">The steps, 60 a second, at which it is clicked there.</param>
    [Theory]
    [InlineData("the second half of a double click", new[] { 1, 8 }, "Front")]
    [InlineData("a second click", new[] { 1, 30 }, "Front Back")]
    [InlineData("a row of quick clicks", new[] { 1, 10, 19, 28, 37, 46 }, "Front Back Back Back")]
    public void ADoubleClickIsForOneThing(string what, int[] steps, string expected)
    {
        var back = _screen.Record(_screen.Add("Back", 0, 0, 100, 100), "click");
        var front = _screen.Record(_screen.Add("Front", 0, 0, 100, 100), "click");
        front.Add<Button>().onClick.Add(() => front.IsActive = false);
        // A second click 7 steps after the first is lost, one 29 steps after it goes to `Back`. In
        // the quick row two clicks are lost and three reach `Back`: lost clicks do not start the
        // wait anew, and repeated clicks on one thing count.
        ClickAt(back, steps);
        Assert.True(expected == string.Join(' ', _screen.Calls).Replace(".click", ""), $"{what}: {string.Join(' ', _screen.Calls)}");
    }

    [Fact]
    public void OnlyADoubleClickIsForOneThing()
    {
        var list = _screen.Record(_screen.Add("List", 0, 0, 100, 100), "drag");
        _screen.Record(_screen.Add("Row", 0, 0, 100, 50, list), "click");
        _screen.Record(_screen.Add("Next", 0, 50, 100, 50, list), "click");
        _screen.Tap(50, 45);
        _screen.Tap(50, 55); // too far away
        // A drag is no first half of a double click, so the tap right after it counts although it
        // meets another row.
        _screen.Drag(50, 55, 50, 45);
        _screen.Tap(50, 45);
        Assert.Equal(["Row.click", "Next.click", "List.begin", "List.drag", "List.end", "Row.click"], _screen.Calls);
    }

    /// <summary>After a flick something else lies where it began, and the next one begins there.</summary>
    /// <param name="kinds">What the first flick begins on answers. Null for the open board.</param>
    /// <param name="way">The layout units that the hand moves before it lets go.</param>
    /// <param name="pixelsToDrag">Those of a dense screen are many.</param>
    [Theory]
    [InlineData(null, 30, 5, true)]
    [InlineData("", 30, 5, true)]
    [InlineData("press", 30, 5, true)]
    [InlineData("press click", 30, 5, true)]
    [InlineData("press drag", 30, 5, true)]
    [InlineData("press click", 3, 5, false)]
    [InlineData("press click", 12, 38, false)]
    public void AFlickIsNoClick(string? kinds, float way, float pixelsToDrag, bool isNextHeard)
    {
        // Where 30 units make a drag, the tap that follows is heard. Moving 3 units under a
        // threshold of 5, or 12 under 38, is still a click, so the next tap there is taken for its
        // second half and dropped.
        _screen.Input.DragThreshold = pixelsToDrag;
        if (kinds != null)
        {
            var first = _screen.Add("First", 0, 0, 100, 100);
            if (kinds != "")
                _screen.Record(first, kinds);
        }

        _screen.Drag(50, 50, 50, 50 + way);
        _screen.Calls.Clear();
        _screen.Record(_screen.Add("Next", 0, 0, 100, 100), "press");
        _screen.Tap(50, 50);
        Assert.Equal(isNextHeard ? ["Next.down", "Next.up"] : [], _screen.Calls);
    }

    /// <param name="steps">The steps, 60 a second, at which it is clicked.</param>
    [Theory]
    [InlineData("Panel", new[] { 15 }, 0)]
    [InlineData("Panel", new[] { 30 }, 1)]
    [InlineData("Panel", new[] { 6, 14, 22, 30 }, 1)] // a row of quick clicks
    [InlineData("Part", new[] { 15, 30 }, 1)]
    [InlineData("Slow", new[] { 30, 70 }, 1)]
    [InlineData("Old", new[] { 1, 5 }, 2)]
    public void WhatHasJustComeTakesNoPress(string name, int[] steps, int expected)
    {
        var panel = _screen.Add("Panel", 0, 100, 100, 100);
        var part = _screen.Add("Part", 200, 0, 100, 100, panel);
        var slow = _screen.Add("Slow", 0, 300, 100, 100);
        foreach (var item in new[] { _screen.Add("Old", 0, 0, 100, 100), panel, part, slow })
            _screen.Record(item, "click");
        // One second is 60 steps, so the press at 30 is refused and the one at 70 counts. The
        // default guard of `panel` ends between steps 15 and 30, covers its child `Part` and is
        // not prolonged by refused presses. `Old` has none, and both its quick clicks count.
        _screen.Input.Guard(slow, seconds: 1);
        _screen.Input.Guard(panel);
        ClickAt(_screen.World.Find(name)!, steps);
        Assert.Equal(Enumerable.Repeat($"{name}.click", expected), _screen.Calls);
    }

    [Fact]
    public void AButtonThatHasChangedTakesNoSecondHalf()
    {
        var button = _screen.Record(_screen.Add("Button", 0, 0, 100, 100), "click");
        button.Add<Button>().onClick.Add(() => _screen.Input.NoteChange(button));
        // After `NoteChange` the button counts as something new, so the clicks at 8 and 16 are
        // dropped; the one at 30 comes late enough.
        ClickAt(button, [1, 8, 16, 30]);
        Assert.Equal(["Button.click", "Button.click"], _screen.Calls);
    }

    [Fact]
    public void KeysReachBoardsOnlyWhenNothingLiesOverTheScreen()
    {
        var keys = new List<Key>();
        int back = 0;
        _screen.Input.KeyDown.Add(keys.Add);
        _screen.Input.Back.Add(() => back++);
        _screen.Add("Bar", 0, 0, 320, 44);
        _screen.Send(InputEvent.KeyDown(Key.Left), InputEvent.KeyDown(Key.Escape));

        var dialog = _screen.Add("Dialog", 0, 0, 320, 480);
        // The dialog covers the screen and keeps Right from the board, but Escape still raises
        // `Back`, hence the 2 below. The bar, only 44 high, stopped nothing.
        _screen.Send(InputEvent.KeyDown(Key.Right), InputEvent.KeyDown(Key.Escape));

        dialog.IsActive = false;
        _screen.Send(InputEvent.KeyDown(Key.Up));
        Assert.Equal([Key.Left, Key.Up], keys);
        Assert.Equal(2, back);
    }

    [Fact]
    public void WhoThrowsDoesNotStopTheOthers()
    {
        var button = _screen.Add("Button", 0, 0, 100, 100);
        // Added before the recorder, which must still hear the click; the exception ends up in the
        // log as one error.
        button.Add<Thrower>();
        _screen.Record(button, "click");
        _screen.Tap(50, 50);
        Assert.Equal(["Button.click"], _screen.Calls);
        Assert.Equal(1, _screen.World.Log.Errors);
    }

    /// <param name="steps">The steps in which the presses come.</param>
    void ClickAt(SceneObject item, int[] steps)
    {
        // Taken once beforehand, so later clicks hit the same place even when the first has
        // changed what lies there.
        var place = _screen.Canvas.Get<Canvas>()!.ToPixels(item);
        foreach (int step in steps)
        {
            // Stops one step short, so that the press falls in `step`: with the clock at 2, step 8
            // gives 8 - 2 - 1 = 5. The two steps run after the tap serve its press and its
            // release, so entries of `steps` must rise by at least 2.
            _screen.World.Run(step - (int)_screen.World.Clock.Step - 1);
            _screen.Desktop.Input.Tap(new Vector2(place.MidX, place.MidY));
            _screen.World.Run(2);
        }
    }

    sealed class Thrower : Component, IClickable
    {
        public void OnClick(Pointer pointer) => throw new InvalidOperationException("no");
    }
}
