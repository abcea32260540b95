/*
 * Drives buttons, toggles, sliders and gauges on a `TestScreen` and checks what their listeners
 * hear and how they look. Listeners write into a list whose order is part of what is tested.
 * Changes of look take time, so those tests run the world some steps before they compare. xUnit
 * makes a new instance, and with it a new screen and list, for each test.
 */
namespace Orvo.Engine.Tests;

public class ControlTests
{
    readonly TestScreen _screen = new();
    readonly List<string> _calls = [];

    [Fact]
    public void AButtonIsClickedOnlyWhileItAndItsGroupAreOn()
    {
        var panel = _screen.Add("Panel", 0, 0, 200, 200);
        var group = panel.Add<Group>();
        var button = _screen.Add("Button", 0, 0, 100, 50, panel).Add<Button>();
        button.sound = "se_sys_tap";
        // The sound lands in the same list as the click, which shows that it is played first.
        World.The<ControlSounds>().Play = _calls.Add;
        button.onClick.Add(() => _calls.Add("click"));

        _screen.Tap(10, 10);
        var label = new SceneObject("Text", button.Object).Add<Text>();
        button.disabledColor = Color.Black;
        group.interactable = false;
        Assert.Equal(Color.Black, label.StateColor);
        _screen.Tap(10, 10);
        group.interactable = true;
        button.interactable = false;
        _screen.Tap(10, 10);
        button.Click();
        button.interactable = true;
        button.Click();
        // Two pairs remain, from the first tap and the last `Click`. The taps in between fail, one
        // because of the group and one because of the button, and `Click` itself does nothing
        // while the button is off.
        Assert.Equal("se_sys_tap click se_sys_tap click", string.Join(' ', _calls));
    }

    [Fact]
    public void WhatCanBePressedAnswersToThePointerUntilItIsCoveredOrDisabled()
    {
        var item = _screen.Add("Button", 0, 0, 100, 50);
        var button = item.Add<Button>();
        _screen.Move(10, 10);
        Assert.Equal((true, Cursor.Hand), Look());

        var cover = _screen.Add("Cover", 0, 0, 200, 200); // the pointer lies still
        Assert.Equal((false, Cursor.Arrow), Look());
        cover.Destroy();
        Assert.Equal((true, Cursor.Hand), Look());
        button.interactable = false;
        Assert.Equal((false, Cursor.Arrow), Look());

        (bool, Cursor) Look()
        {
            // No event is sent here, so light and cursor must be worked out again from what lies
            // under a resting pointer.
            _screen.World.Run(10);
            return (item.Get<Graphic>()!.IsLit, _screen.Desktop.Cursor);
        }
    }

    [Fact]
    public void BesideAllWidgetsTheGroundDecidesOnTheHand()
    {
        World.The<Input>().IsGroundPressable = static pointer => pointer.Pixel.X < 100;

        _screen.Move(10, 10);
        Assert.Equal(Cursor.Hand, _screen.Desktop.Cursor);
        _screen.Move(200, 10);
        Assert.Equal(Cursor.Arrow, _screen.Desktop.Cursor);
    }

    [Fact]
    public void APressedButtonShrinksWhileTheFingerIsOnIt()
    {
        var button = _screen.Add("Button", 0, 0, 100, 50);
        button.Add<Button>();
        var middle = MiddleOf(button);
        _screen.Down(10, 10);
        _screen.World.Run(10);
        Assert.Equal(0.97f, button.LocalScale.X, 3);
        Assert.Equal(middle, MiddleOf(button));
        // The finger stays down but leaves the button, and that alone gives back the full size.
        _screen.Move(10, 200);
        _screen.World.Run(10);
        Assert.Equal(1, button.LocalScale.X, 3);
        _screen.Up(10, 200);

        (int, int) MiddleOf(SceneObject item)
        {
            var area = _screen.Canvas.Get<Canvas>()!.ToPixels(item);
            return ((int)MathF.Round(area.MidX), (int)MathF.Round(area.MidY));
        }
    }

    [Fact]
    public void ATabShowsItsPage()
    {
        var group = _screen.Canvas.Add<ToggleGroup>();
        group.pages = [_screen.Add("a", 0, 100, 50, 50), _screen.Add("b", 0, 100, 50, 50)];
        Toggle[] tabs = [_screen.Add("0", 0, 0, 50, 50).Add<Toggle>(), _screen.Add("1", 50, 0, 50, 50).Add<Toggle>()];
        foreach (int index in (int[])[0, 1, 0])
        {
            tabs[index].isOn = true;
            Assert.Equal([index == 0, index == 1], group.pages.Select(static page => page.IsActive));
        }
    }

    [Fact]
    public void OneToggleOfAGroupIsOnAndEverybodyHearsOfChanges()
    {
        var group = _screen.Canvas.Add<ToggleGroup>();
        group.onChanged.Add(index => _calls.Add($"index {index}"));
        var toggles = new List<Toggle>();
        for (int i = 0; i < 3; i++)
        {
            var item = _screen.Add($"{i}", i * 50, 0, 50, 50);
            var toggle = item.Add<Toggle>();
            toggle.onChanged.Add(isOn => _calls.Add($"{item.Name} {(isOn ? "on" : "off")}"));
            toggles.Add(toggle);
        }

        toggles[0].isOn = true;
        _screen.Tap(110, 10);
        _screen.Tap(110, 10); // one stays on
        // The old toggle reports off before the group names the new index, and the new toggle
        // reports on last. The second tap adds nothing, since the group may not be empty yet.
        Assert.Equal(["index 0", "0 on", "0 off", "index 2", "2 on"], _calls);

        _calls.Clear();
        group.mayBeEmpty = true;
        _screen.Tap(110, 10);
        // The group's own listener is not told of the empty state, though `Index` falls to -1.
        Assert.Equal(["2 off"], _calls);
        Assert.Equal(-1, group.Index);
    }

    [Fact]
    public void ASliderFollowsTheFingerInWholeNumbers()
    {
        var values = new List<float>();
        var slider = _screen.Add("Slider", 100, 0, 120, 34).Add<Slider>();
        slider.min = -3;
        slider.max = 3;
        slider.whole = true;
        slider.onChanged.Add(values.Add);
        slider.onReleased.Add(value => values.Add(value * 100));
        _screen.Down(100, 10);
        _screen.Move(175, 300);
        _screen.Move(179, 300);
        _screen.Up(500, 300);
        slider.value = 0;
        slider.value = 0.2f;
        // Pressing the left end gives -3; 175 and 179 both round to 1, which is heard once. The
        // release at 500 is held at 3, then `onReleased` adds 3 * 100 = 300. Setting 0.2 rounds to
        // 0, which is no change.
        Assert.Equal([-3, 1, 3, 300, 0], values);
    }

    /// <summary>What was lost stays visible until the bar has caught up; what is won only runs up.</summary>
    [Theory]
    [InlineData(1, 0.5f, 0.5f, 0.625f)]
    [InlineData(0.5f, 1, 0.875f, 0)]
    [InlineData(0.5f, 0, 0, 0.125f)]
    public void AGaugeRunsToItsNewValue(float from, float to, float bar, float trail)
    {
        var gauge = new Gauge { filled = _screen.Add("Fill", 0, 0, 0, 10), trail = _screen.Add("Trail", 0, 0, 0, 10) };
        var item = _screen.Add("Gauge", 0, 0, 100, 10);
        item.IsActive = false;
        // Attached while the item is off and with its bars already set, so that they are there
        // when `Create` runs.
        item.Attach(gauge);
        gauge.Create();
        item.IsActive = true;
        gauge.Jump(from);
        Assert.Equal((from, 0), Shares());
        gauge.value = to;
        // By now three quarters of the way are done: a trail from 1 towards 0.5 is at 0.625, a bar
        // from 0.5 towards 1 at 0.875.
        _screen.World.Run(11); // of 30 steps
        Assert.Equal(bar, Shares().Bar, 0.03f);
        Assert.Equal(trail, Shares().Trail, 0.03f);
        _screen.World.Run(20);
        Assert.Equal((to, 0), Shares());

        (float Bar, float Trail) Shares() => (ShareOf(gauge.filled), ShareOf(gauge.trail!));

        // A bar that is off counts as zero, whatever its anchor says.
        static float ShareOf(SceneObject bar) => bar.IsActive ? bar.Box!.AnchorMax.X : 0;
    }
}
