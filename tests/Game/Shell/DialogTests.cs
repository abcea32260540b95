/*
 * Takes single alert dialogs through showing, hiding, cancelling, dismissing and answering, and
 * checks their events, state, layout and buttons. Follow writes the name of each event into _told,
 * and Do carries out a line of words, so that a whole course of events compares as one string. A
 * dialog takes about 12 steps to come, so "step" with its 4 ends in the middle of a movement and
 * "rest" with its 30 well after it. Some tests send real taps through the input queue, where place
 * and timing count; others click the button object directly.
 */
namespace Orvo.Game.Tests;

using Orvo.Apps;

/// <summary>How dialogs come and go, and what they tell.</summary>
public sealed class DialogTests : IDisposable
{
    readonly TestGame _game = new();
    readonly List<string> _told = [];

    public DialogTests() => Controller.Create();

    /// <summary>Each word is done at once after the one before; "rest" lets all movement end.</summary>
    [Theory]
    [InlineData("show rest", "OnShow OnShown", Dialog.StateType.Busy)]
    [InlineData("show show rest", "OnShow OnShown", Dialog.StateType.Busy)]
    [InlineData("hide rest", "", Dialog.StateType.Idle)]
    [InlineData("show rest hide rest", "OnShow OnShown OnClose OnClosed", Dialog.StateType.Idle)]
    [InlineData("show rest cancel rest", "OnShow OnShown OnCancel OnClose OnCancelled OnClosed", Dialog.StateType.Idle)]
    [InlineData("show step hide rest", "OnShow OnClose OnClosed", Dialog.StateType.Idle)]
    [InlineData("show rest hide step show rest", "OnShow OnShown OnClose OnShow OnShown", Dialog.StateType.Busy)]
    [InlineData("show rest cancel step show rest hide rest",
        "OnShow OnShown OnCancel OnClose OnShow OnShown OnClose OnCancelled OnClosed", Dialog.StateType.Idle)]
    public void EventsComeInTheirOrder(string actions, string expected, Dialog.StateType state)
    {
        // A movement that is turned round never reports its end: hiding during the show leaves out
        // OnShown, showing during the hide leaves out OnClosed. A cancel that is turned round is
        // not forgotten, so OnCancelled comes with the next close that does end, just before
        // OnClosed.
        var dialog = Follow(AlertDialog.Create());
        Do(dialog, actions);
        Assert.Equal(expected, string.Join(' ', _told));
        Assert.Equal(state, dialog.State);
    }

    /// <summary>The second half of a double click on the button that has led to it.</summary>
    [Theory]
    [InlineData("ButtonPositive")]
    [InlineData("CloseButton")]
    public void ADialogThatHasJustComeTakesNoClick(string button)
    {
        var dialog = AlertDialog.ShowQuestion("", "Buy it?", new(true, "OK", () => _told.Add("bought")), new(false));
        // Without this the second row would have no button to tap.
        dialog.CloseButtonEnabled = true;
        // The taps come 1 and 18 steps after the dialog, since each Tap runs 3 more steps at its
        // end. Neither may answer or close it.
        Assert.All([1, 14], steps =>
        {
            Tap(steps);
            Assert.Equal((0, true), (_told.Count, dialog.State is Dialog.StateType.Showing or Dialog.StateType.Busy));
        });
        // This tap comes at step 41, when the dialog listens. Three steps later it is already
        // closing.
        Tap(20);
        Assert.Equal(Dialog.StateType.Hiding, dialog.State);

        void Tap(int steps)
        {
            _game.World.Run(steps);
            World.The<Display>().Desktop.Input.Tap(Gallery.Stage.MiddleOf(dialog.Base.FindBelow(button)!));
            _game.World.Run(3);
        }
    }

    [Theory]
    [InlineData("Outside", "Outside", false)]
    [InlineData("Title", "Outside", true)]
    [InlineData("ButtonPositive", "Outside", true)]
    [InlineData("Outside", "Title", true)]
    public void OnlyAClickOutsideClosesADialog(string pressed, string released, bool isOpen)
    {
        var dialog = AlertDialog.ShowQuestion("Shop", "Buy it?", new(true, "OK"), new(false));
        dialog.OutsideTouchable = true;
        // The dialog takes no clicks at first, so the test waits until that time is surely over.
        _game.World.Run(60);
        var input = World.The<Display>().Desktop.Input;
        // Press and release must both lie outside. Whoever presses on the dialog and slides off
        // it, or the other way round, has not meant to close it.
        input.Add(InputEvent.PointerMove(PlaceOf(pressed)));
        input.Add(InputEvent.PointerDown(PlaceOf(pressed)));
        _game.World.Run(2);
        input.Add(InputEvent.PointerMove(PlaceOf(released)));
        input.Add(InputEvent.PointerUp(PlaceOf(released)));
        _game.World.Run(2);
        Assert.Equal(isOpen, dialog.State == Dialog.StateType.Busy);

        // The point 9, 9 is in the corner of the screen, away from the dialog.
        Vector2 PlaceOf(string part) => part == "Outside" ? new Vector2(9, 9) : Gallery.Stage.MiddleOf(dialog.Base.FindBelow(part)!);
    }

    /// <param name="expected">From left to right; gold ones have a star.</param>
    [Theory]
    [InlineData(AlertDialog.Answers.Positive, "Negative Neutral Positive*")]
    [InlineData(AlertDialog.Answers.Negative, "Neutral Positive Negative*")]
    [InlineData(AlertDialog.Answers.None, "Negative Neutral Positive")]
    [InlineData(AlertDialog.Answers.All, "Negative* Neutral* Positive*")]
    public void TheRecommendedAnswerIsGoldAndLast(AlertDialog.Answers recommended, string expected)
    {
        var dialog = AlertDialog.Create();
        // The second value must start from the usual order and colours, not from what the first
        // one has left: Negative has to go back to the front and lose its gold.
        dialog.Recommended = AlertDialog.Answers.Negative; // a kept dialog asks something else each time
        dialog.Recommended = recommended;
        var gold = World.The<Pictures>()["ui/primary"];
        // "ButtonPositive" becomes "Positive", with a star if it wears the gold picture. The
        // children's order is the order on the screen. If all are recommended none moves, since
        // there is no single one to put last.
        var buttons = dialog.Base.FindBelow("Buttons")!.Children.Select(button => button.Name["Button".Length..] + (button.Get<Image>()!.sprite == gold ? "*" : ""));
        Assert.Equal(expected, string.Join(' ', buttons));
    }

    [Fact]
    public void NoMessageIsSoLongThatItsButtonLeavesTheScreen()
    {
        // A hundred lines are far more than fit, so the text has to give way and not the button.
        AlertDialog.ShowError(string.Concat(Enumerable.Repeat("more\n", 100)));
        _game.World.Run(30);
        var button = Assert.Single(ScreenItem.In(_game.World), static item => item.Object.Name == "ButtonPositive");
        // The area is rounded to whole pixels first, so a fraction at the edge doesn't count as
        // outside.
        Assert.True(World.The<Display>().Layout.Area.Contains(SkiaSharp.SKRectI.Round(button.Area)));
    }

    [Theory]
    [InlineData("dismiss rest", "")]
    [InlineData("show rest dismiss rest", "OnShow OnShown OnClose OnClosed")]
    [InlineData("show rest dismiss step show rest hide rest", "OnShow OnShown OnClose OnShow OnShown OnClose OnClosed")]
    public void DismissedOnesAreDestroyedWhenHidden(string actions, string expected)
    {
        var dialog = Follow(AlertDialog.Create());
        // Dismiss hides like Hide and destroys at the end; a dialog that isn't shown goes without
        // any event. Showing it again in the meantime only puts this off: the later plain hide
        // destroys it after all.
        Do(dialog, actions);
        Assert.Equal(expected, string.Join(' ', _told));
        Assert.False(dialog.Exists);
        // The object has to be gone from the world too, not just the dialog on it.
        Assert.Null(_game.World.Find("AlertDialogContent"));
    }

    /// <summary>A quick hide turns the show back where it was, instead of jumping.</summary>
    [Fact]
    public void TurningBackTakesAsLongAsComing()
    {
        var dialog = AlertDialog.Create();
        dialog.Show();
        _game.World.Run(6); // half of the way
        float alpha = dialog.Base.Get<Group>()!.alpha;
        dialog.Hide();
        _game.World.Run(1);
        // One step after the hide, the alpha may be only a little lower than before. A hide that
        // began at full view would be above it, and one that dropped to nothing below the range.
        Assert.InRange(dialog.Base.Get<Group>()!.alpha, alpha - 0.2f, alpha);
    }

    [Theory]
    [InlineData(true, true, true, true, true)]
    [InlineData(true, false, true, true, true)]
    [InlineData(true, true, false, true, true)]
    [InlineData(true, false, false, true, false)]
    [InlineData(false, false, false, false, false)]
    public void EveryWayOutIsAlsoTheBackKeys(bool cancelable, bool closeButton, bool outside, bool hadBefore, bool expected)
    {
        var dialog = AlertDialog.Create();
        // A new dialog can be cancelled, and the left side is true in each row.
        Assert.Equal(hadBefore || !cancelable, dialog.Cancelable);
        // The right to cancel is set first, because taking it away also turns off both ways out.
        // After that one open way out is enough for Cancelable, and closing both makes it false,
        // as in the fourth row.
        dialog.Cancelable = cancelable;
        dialog.CloseButtonEnabled = closeButton;
        dialog.OutsideTouchable = outside;
        Assert.Equal(expected, dialog.Cancelable);
    }

    [Fact]
    public void WithoutTheRightToCancelNoWayOutIsLeft()
    {
        var dialog = AlertDialog.Create();
        dialog.Cancelable = false;
        Assert.False(dialog.CloseButtonEnabled || dialog.OutsideTouchable);
        // Giving the right back doesn't bring back the ways out that were turned off with it.
        dialog.Cancelable = true;
        Assert.False(dialog.CloseButtonEnabled || dialog.OutsideTouchable);
        dialog.OutsideTouchable = true;
        // This closes the only way out that was open, so the right to cancel goes with it.
        dialog.OutsideTouchable = false;
        Assert.False(dialog.Cancelable);
    }

    [Fact]
    public void AnAnswerActsThenClosesThenSounds()
    {
        var dialog = Follow(AlertDialog.Create());
        var settings = new AlertDialog.ButtonSettings(true, "Go", () => _told.Add("first"));
        dialog.PositiveButtonSettings = settings;
        // The dialog must keep the settings object and not a copy of its action, or "first" would
        // be told.
        settings.OnClick = () => _told.Add("answered"); // read when it is clicked
        Do(dialog, "show rest");
        Press(dialog, "ButtonPositive");
        // The dialog is already closing, so the answer must not be told a second time.
        Press(dialog, "ButtonPositive"); // too late
        Do(dialog, "rest");
        Assert.Equal("OnShow OnShown answered OnClose OnClosed", string.Join(' ', _told));
        // A dialog that was answered is only hidden and can be shown again, unlike a dismissed
        // one.
        Assert.True(dialog.Exists);
    }

    /// <summary>Rows are as high with one answer as with three; columns grow.</summary>
    [Fact]
    public void TextAndAnswersMakeTheHeight()
    {
        var dialog = AlertDialog.Create();
        dialog.Title = "Title";
        // Turns on the first so many of the positive, neutral and negative answers and measures
        // the frame at once, without a step, so the height must be up to date as soon as a setting
        // changes.
        float Height(AlertDialog.ButtonsOrientationType orientation, int answers)
        {
            dialog.ButtonsOrientation = orientation;
            dialog.PositiveButtonSettings = new(answers > 0);
            dialog.NeutralButtonSettings = new(answers > 1);
            dialog.NegativeButtonSettings = new(answers > 2);
            return dialog.Base.Find("Frame")!.Box!.Height;
        }

        float row = Height(AlertDialog.ButtonsOrientationType.Horizontal, 1), none = Height(AlertDialog.ButtonsOrientationType.Horizontal, 0);
        Assert.Equal(row, Height(AlertDialog.ButtonsOrientationType.Horizontal, 3));
        Assert.Equal(row, Height(AlertDialog.ButtonsOrientationType.Vertical, 1));
        // Each of the two further answers adds 34 + 8 = 42 to a column, 84 in all.
        Assert.Equal(row + 2 * (34 + 8), Height(AlertDialog.ButtonsOrientationType.Vertical, 3));
        Assert.True(none < row);
        dialog.Detail = "One\nTwo\nThree";
        // Two more lines of text must make the frame more than 30 higher.
        Assert.True(Height(AlertDialog.ButtonsOrientationType.Horizontal, 1) > row + 30);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Clicks the button object itself, so neither its place nor the time since the dialog came can
    /// stop the click.
    /// </summary>
    static void Press(AlertDialog dialog, string button) => dialog.Base.FindBelow(button)!.Get<Button>()!.Click();

    void Do(Dialog dialog, string actions)
    {
        foreach (string action in actions.Split(' '))
        {
            switch (action)
            {
                case "show": dialog.Show(); break;
                case "hide": dialog.Hide(); break;
                case "cancel": dialog.Cancel(); break;
                case "dismiss": dialog.Dismiss(); break;
                case "step": _game.World.Run(4); break;
                // Any word not listed above, "rest" among them, runs 30 steps, so a mistyped
                // action would pass as a pause.
                default: _game.World.Run(30); break;
            }
        }
    }

    /// <summary>
    /// Has to be called before the first action, since events from before it are not told. It
    /// returns the dialog, so it can wrap the call that creates it.
    /// </summary>
    T Follow<T>(T dialog) where T : Dialog
    {
        dialog.OnShow += () => _told.Add("OnShow");
        dialog.OnShown += () => _told.Add("OnShown");
        dialog.OnClose += () => _told.Add("OnClose");
        dialog.OnClosed += () => _told.Add("OnClosed");
        dialog.OnCancel += () => _told.Add("OnCancel");
        dialog.OnCancelled += () => _told.Add("OnCancelled");
        return dialog;
    }
}
