/*
 * Types into a text field on a `TestScreen` as a user would and checks its text, clipboard and
 * focus. The constructor builds the field by hand from an item with a label and a hint. Tests tap
 * at (50, 25), inside the field, before they type, because keys go only to what has the focus; a
 * tap at (300, 300) takes it away again.
 */
namespace Orvo.Engine.Tests;

public class InputFieldTests
{
    readonly TestScreen _screen = new();
    readonly InputField _field;

    public InputFieldTests()
    {
        var item = _screen.Add("Input", 10, 10, 100, 34);
        foreach (string name in (string[])["Text", "Placeholder"])
        {
            var child = new SceneObject(name, item);
            child.EnsureBox().Fill(10, 0, 10, 0);
            child.Add<Text>();
        }

        // Kept off while label and hint are assigned, so both are there when `Create` runs and the
        // field is enabled.
        item.IsActive = false;
        _field = new InputField { label = item.Find<Text>("Text")!, hint = item.Find<Text>("Placeholder") };
        item.Attach(_field);
        _field.Create();
        item.IsActive = true;
    }

    [Fact]
    public void TypesSelectsAndCopies()
    {
        Type("nobody listens yet");
        Assert.Equal("", _field.text);
        Assert.True(_field.hint!.Object.IsOn);

        _screen.Tap(50, 25);
        Type("Sable Vantor");
        Assert.False(_field.hint.Object.IsOn);
        // With the caret at the end this marks the last word, so the cut leaves `Sable ` with its
        // space.
        Press(Key.Left, KeyModifiers.Shift | KeyModifiers.Command);
        Press(Key.X, KeyModifiers.Command);
        Assert.Equal(("Sable ", "Vantor"), (_field.text, _screen.Desktop.Clipboard));
        Press(Key.Home);
        Press(Key.V, KeyModifiers.Command);
        Assert.Equal("VantorSable ", _field.text);

        _screen.Tap(300, 300);
        Type("!");
        Assert.Equal("VantorSable ", _field.text);
    }

    [Fact]
    public void WhatAnInputMethodShapesIsShownButNotYetWritten()
    {
        _screen.Tap(50, 25);
        Type("夜");
        // Shaped text is only appended in the label; `text` changes when it is typed or, as at the
        // end, when a tap elsewhere finishes the shaping.
        _screen.Send(new InputEvent(InputKind.Composing) { Text = "せん" });
        Assert.Equal(("夜", "夜せん"), (_field.text, _field.label!.text));
        Press(Key.Backspace); // belongs to the input method
        _screen.Send(new InputEvent(InputKind.Composing));
        Type("戦");
        Assert.Equal(("夜戦", "夜戦"), (_field.text, _field.label!.text));
        _screen.Send(new InputEvent(InputKind.Composing) { Text = "の" });
        _screen.Tap(300, 300);
        Assert.Equal("夜戦の", _field.text); // as it was seen
    }

    [Fact]
    public void ListenersHearOfChangesSendingAndGivingUp()
    {
        _field.onChanged.Add(text => _screen.Calls.Add(text));
        _field.onSubmit.Add(text => _screen.Calls.Add($"send {text}"));
        _field.onCancel.Add(() => _screen.Calls.Add("cancel"));
        _screen.Tap(50, 25);
        Type("夜");
        Press(Key.Home); // changes nothing
        Press(Key.End);
        Press(Key.Return);
        _screen.Send(new InputEvent(InputKind.Composing) { Text = "戦" });
        _screen.Tap(300, 300); // finishes it
        _screen.Tap(50, 25);
        Press(Key.Escape);
        _field.text = "new";
        // Shaping `戦` is silent until the tap finishes it. Return keeps the focus, as the input
        // sent after it still arrives, and a text set by code is heard as well.
        Assert.Equal(["夜", "send 夜", "夜戦", "cancel", "new"], _screen.Calls);
    }

    [Fact]
    public void ALongTextMovesWithTheCaretAndAClickFindsItsPlace()
    {
        _screen.Tap(50, 25);
        Type("The quick brown fox jumps over the lazy dog");
        Assert.True(_field.label!.Shift.X < -100);
        // The field starts at 10 and its label 10 further in, so 21 is just inside the left edge,
        // where the moved text no longer shows its beginning.
        _screen.Tap(21, 25);
        _screen.Tap(21, 25); // a double click takes the word at the left edge
        Type("*");
        Assert.DoesNotContain("The*", _field.text);
        Press(Key.Home);
        Assert.Equal(0, _field.label!.Shift.X);
    }

    [Fact]
    public void WhatLiesOverAFieldStopsTheKeys()
    {
        _screen.Tap(50, 25);
        var dialog = _screen.Add("Dialog", 0, 0, 320, 480);
        Type("a");
        dialog.IsActive = false;
        // No new tap is needed: the dialog held back the keys but did not take the focus.
        Type("b");
        Assert.Equal("b", _field.text);
    }

    [Fact]
    public void TabGoesToTheNextField()
    {
        var other = _screen.Add("Other", 10, 60, 100, 34);
        _screen.Tap(50, 25);
        Press(Key.Tab);
        // `Other` cannot be typed into yet, so Tab finds no second stop. The `Listener` makes it
        // one.
        Assert.Same(_field.Object, _screen.Input.Selected);
        other.Add<Listener>();
        Press(Key.Tab);
        Assert.Same(other, _screen.Input.Selected);
        Press(Key.Tab, KeyModifiers.Shift);
        Assert.True(_field.IsFocused);
    }

    [Fact]
    public void AHiddenFieldGivesTheKeysBack()
    {
        _screen.Tap(50, 25);
        Assert.False(_screen.Desktop.TextArea.IsEmpty);
        _field.Object.IsActive = false;
        Assert.True(_screen.Desktop.TextArea.IsEmpty);
        Assert.Null(_screen.Input.Selected);
        Type("x");
        // Coming back does not restore the focus, so a new tap is needed, and the `x` typed
        // meanwhile is lost.
        _field.Object.IsActive = true;
        Assert.Equal((false, ""), (_field.IsFocused, _field.text));
        _screen.Tap(50, 25);
        Type("x");
        Assert.Equal("x", _field.text);
    }

    [Fact]
    public void APasswordIsNeitherShownNorCopied()
    {
        _field.password = true;
        _screen.Tap(50, 25);
        Type("secret");
        Press(Key.A, KeyModifiers.Command);
        Press(Key.C, KeyModifiers.Command);
        Assert.Equal(("******", ""), (_field.label!.text, _screen.Desktop.Clipboard));
    }

    void Type(string text) => _screen.Send(InputEvent.Typed(text));

    void Press(Key key, KeyModifiers modifiers = default) => _screen.Send(InputEvent.KeyDown(key, modifiers));

    sealed class Listener : Component, ITypable
    {
        /// <summary>
        /// Declining the input leaves Tab free to move the selection on.
        /// </summary>
        public bool OnInput(in InputEvent input) => false;
    }
}
