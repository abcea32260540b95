/*
 * Checks which of several dialogs is on top, what lies above the dim and where touches end up.
 * Three hidden alert dialogs, A to C, are made for each test. Act turns short words into calls on
 * them or on the spinner, and NameOf turns the dialogs found in the DialogTop layer back into
 * letters, so results compare as strings. It matters where a test runs steps: with 20 of them a
 * movement has ended, while actions without steps between them meet dialogs that still move.
 */
namespace Orvo.Game.Tests;

using Orvo.Apps;
using Orvo.Gallery;

/// <summary>Dialogs over dialogs.</summary>
public sealed class DialogStackTests : IDisposable
{
    readonly TestGame _game = new();
    readonly Dictionary<char, Dialog> _dialogs = [];

    public DialogStackTests()
    {
        Controller.Create();
        foreach (char name in "ABC")
            _dialogs[name] = AlertDialog.Create();
    }

    /// <summary>"+A" shows a dialog, "-A" hides it, "+*" begins the busy state.</summary>
    [Theory]
    [InlineData("+A", "A", 'A')]
    [InlineData("+A +B", "B", 'B')]
    [InlineData("+A +B -B", "A", 'A')]
    [InlineData("+A +B +C -B", "C", 'C')]
    [InlineData("+A +B +C -C", "B", 'B')]
    [InlineData("+A +B -A", "B", 'B')]
    [InlineData("+A +A -A", "", null)]
    [InlineData("-A", "", null)]
    [InlineData("+*", "*", null)]
    [InlineData("+A +*", "*", 'A')]
    [InlineData("+A +* -*", "A", 'A')]
    [InlineData("+* +A", "A", 'A')]
    public void TheNewestLiesAboveTheDim(string actions, string above, char? top)
    {
        // Each action comes to rest before the next. Showing A twice puts it on the stack just
        // once, so a single hide is enough to remove it.
        foreach (string action in actions.Split(' '))
        {
            Act(action);
            _game.World.Run(20);
        }

        var layer = _game.World.Find("Controller/Layers/DialogTop")!;
        // At rest only the newest is in this layer. With A and B open it holds "B", and A returns
        // to it when B goes.
        Assert.Equal(above, string.Concat(layer.All<Dialog>().Select(NameOf)));
        Assert.Equal(above.Length > 0, layer.Find("Dim")!.Get<Group>()!.alpha > 0.5f);
        // The spinner lies above the dim like a dialog but is never the top one: after "+A +*" the
        // layer holds "*", while the top dialog is still A.
        Assert.Equal(top, Controller.GetTopDialog() is { } found ? NameOf(found) : null);
    }

    /// <summary>Its buttons are in view until then, but take no more presses.</summary>
    [Fact]
    public void TheLastOneFadesAboveTheDim()
    {
        var dialog = _dialogs['A'];
        dialog.Show();
        _game.World.Run(60);
        // The place is taken while the dialog is at rest, so both checks ask about the same point.
        var button = Stage.MiddleOf(dialog.Base.FindBelow("ButtonPositive")!);
        Assert.False(World.The<Input>().IsGuarded(button));
        dialog.Hide();
        _game.World.Run(2);
        Assert.True(dialog.Base.IsWithin(_game.World.Find("Controller/Layers/DialogTop")!));
        Assert.True(World.The<Input>().IsGuarded(button));
    }

    /// <summary>What has been in view fades above the dim, and the open one takes presses at once.</summary>
    [Theory]
    [InlineData("+A", "+B -A", "AB")]
    [InlineData("+A +B", "-B", "AB")]
    [InlineData("+A +B", "-A", "B")]
    [InlineData("+A +B", "+C -A -B", "BC")]
    public void OneThatFadesKeepsItsPlace(string before, string actions, string above)
    {
        Act(before);
        _game.World.Run(20);
        // These actions come without a step between them, so the old dialogs fade while the new
        // one is already open. After "+C -A -B" B still fades beside C, but A was below the dim
        // and doesn't come up again: "BC".
        Act(actions);
        _game.World.Run(2);

        var shown = _game.World.Find("Controller/Layers/DialogTop")!.All<Dialog>();
        Assert.Equal(above, string.Concat(shown.Select(NameOf)));
        var button = Controller.GetTopDialog()!.Base.FindBelow("ButtonPositive")!;
        // The fading dialog may be drawn over the open one, but a press must go through it to the
        // open one's button.
        Assert.True(World.The<Input>().At(Stage.MiddleOf(button))!.IsWithin(button));
    }

    [Fact]
    public void TheLastOneGoesWithItsScreenWhileItStillFades()
    {
        _dialogs['A'].Show();
        _game.World.Run(20);
        _dialogs['A'].Hide();
        // The dialog counts as hidden from the moment of Hide, so the change of scene destroys it
        // though its movement has not ended.
        Controller.LoadScene("Home");
        _game.World.Run(20);
        Assert.False(_dialogs['A'].Exists);
    }

    [Fact]
    public void TheDimFollowsTheNewest()
    {
        var a = _dialogs['A'];
        var b = _dialogs['B'];
        // The alpha is read only after 20 steps, when the dim has finished changing.
        float Dim()
        {
            _game.World.Run(20);
            return _game.World.Find("Controller/Layers/DialogTop/Dim")!.Get<Group>()!.alpha;
        }

        a.Dimmable = false;
        a.Show();
        Assert.Equal(0, Dim());
        b.Show();
        Assert.True(Dim() > 0.5f);
        a.Dimmable = true; // it is not the newest
        b.Dimmable = false;
        Assert.Equal(0, Dim());
        // Now A is the newest, and the value it was given while it lay below takes effect.
        b.Hide();
        Assert.True(Dim() > 0.5f);
    }

    /// <summary>A touch beside the upper one reaches neither the lower one nor the screen.</summary>
    [Fact]
    public void TouchesDoNotPassThrough()
    {
        var lower = (AlertDialog)_dialogs['A'];
        var upper = _dialogs['B'];
        int answers = 0;
        // The long text makes the lower dialog so high that its button lies outside the upper one,
        // where the touch can go beside it.
        lower.Detail = string.Concat(Enumerable.Repeat("A long text.\n", 20));
        lower.PositiveButtonSettings = new(true, "OK", () => answers++);
        lower.Show();
        // Otherwise the touch would close the upper dialog, and the test would check something
        // else.
        upper.OutsideTouchable = false;
        upper.Show();
        _game.World.Run(20);

        var button = lower.Base.FindBelow("ButtonPositive")!;
        var area = button.Above<Canvas>()!.ToPixels(button);
        var input = World.The<Display>().Desktop.Input;
        input.Add(InputEvent.PointerDown(new(area.MidX, area.MidY)));
        input.Add(InputEvent.PointerUp(new(area.MidX, area.MidY)));
        _game.World.Run(20);
        Assert.Equal((0, Dialog.StateType.Busy), (answers, lower.State));

        // The same touch without the upper dialog does reach the button, which proves that the
        // place was right.
        upper.Hide();
        _game.World.Run(20);
        input.Add(InputEvent.PointerDown(new(area.MidX, area.MidY)));
        input.Add(InputEvent.PointerUp(new(area.MidX, area.MidY)));
        _game.World.Run(20);
        Assert.Equal((1, Dialog.StateType.Idle), (answers, lower.State));
    }

    [Fact]
    public void OneThatIsDestroyedWhileShownLeavesTheStack()
    {
        var older = AlertDialog.Create();
        var newer = AlertDialog.Create();
        older.Show();
        newer.Show();
        // It is destroyed without Hide, so none of the usual closing takes place and the stack has
        // to notice by itself.
        newer.Object.Destroy();
        _game.World.Run(1);
        Assert.Same(older, Controller.GetTopDialog());
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Runs no steps itself: callers decide whether actions follow each other at once or after a
    /// rest. The letter has to be one of A to C, or the lookup throws.
    /// </summary>
    void Act(string actions)
    {
        foreach (string action in actions.Split(' '))
        {
            if (action == "+*")
                Controller.StartProcessing();
            else if (action == "-*")
                Controller.EndProcessing();
            else if (action[0] == '+')
                _dialogs[action[1]].Show();
            else
                _dialogs[action[1]].Hide();
        }
    }

    /// <summary>
    /// The spinner has to be asked for first, because it isn't in the dictionary and First would
    /// throw.
    /// </summary>
    char NameOf(Dialog dialog) => dialog is SpinnerDialog ? '*' : _dialogs.First(pair => pair.Value == dialog).Key;
}
