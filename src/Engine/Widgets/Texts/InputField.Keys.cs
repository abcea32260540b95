/*
 * Sorts the input of a focused field: Escape, Tab and a submitting Return are settled here, Up and
 * Down go by the layout of the lines, and the editor takes the rest. False means that the field
 * has not used the event.
 */
namespace Orvo.Engine;

/// <summary>Takes what the player types.</summary>
public partial class InputField
{
    static IDesktop Desktop => World.The<Display>().Desktop;

    bool ITypable.OnInput(in InputEvent input)
    {
        if (!IsFocused || !IsInteractable)
            return false;
        // While an input method shapes text the keys are its own, so none of the cases below may
        // apply.
        var key = _editor.Composed.Length > 0 ? Key.None : input.Key;
        switch (key)
        {
            case Key.Escape when onCancel.IsHeard:
                onCancel.Raise();
                return true;
            case Key.Escape or Key.Tab:
                return false;
            case Key.Return when !lines:
                onSubmit.Raise(_editor.Text);
                return true;
        }

        string before = _editor.Text;
        _editor.IsSecret = password;
        if (key is Key.Up or Key.Down)
            _editor.MoveTo(LineBeside(key == Key.Up ? -1 : 1), input.Modifiers.HasFlag(KeyModifiers.Shift));
        else
            _editor.Take(input, Desktop);
        if (_editor.Text == before)
            Redraw();
        else
            Changed();
        return true; // letters come as text, and mean nothing to the board below
    }

    /// <summary>
    /// Has to run before the caret moves, because the shaped text is written at the caret.
    /// </summary>
    void FinishComposing()
    {
        if (_editor.Composed.Length == 0)
            return;
        _editor.FinishComposing(Desktop);
        Changed();
    }
}
