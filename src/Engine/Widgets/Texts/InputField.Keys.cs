namespace Orvo.Engine;

/// <summary>What the keys do.</summary>
public partial class InputField
{
    bool ITypable.OnInput(in InputEvent input)
    {
        if (!IsFocused || !IsInteractable)
            return false;
        switch (input.Kind)
        {
            case InputKind.Text:
                _composed = "";
                Edit(input.Text, static (editor, text) => editor.Insert(text));
                return true;
            case InputKind.Composing:
                _composed = input.Text;
                Redraw();
                return true;
            default:
                return _composed.Length > 0 || Press(input);
        }
    }

    bool Press(in InputEvent input)
    {
        bool selects = input.Modifiers.HasFlag(KeyModifiers.Shift), isCommand = input.Modifiers.HasFlag(KeyModifiers.Command);
        switch (input.Key)
        {
            case Key.Escape when onCancel.IsHeard:
                onCancel.Raise();
                return true;
            case Key.Escape or Key.Tab:
                return false;
            case Key.Return when !lines:
                onSubmit.Raise(_editor.Text);
                return true;
            case Key.Return:
                Edit("\n", static (editor, text) => editor.Insert(text));
                return true;
            case Key.Backspace or Key.Delete:
                int way = input.Key == Key.Backspace ? -1 : 1;
                Edit((way, isCommand), static (editor, what) => editor.Delete(what.way, what.isCommand));
                return true;
            case Key.Left or Key.Right:
                _editor.Move(input.Key == Key.Left ? -1 : 1, isCommand, selects);
                break;
            case Key.Up or Key.Down:
                _editor.MoveTo(LineBeside(input.Key == Key.Up ? -1 : 1), selects);
                break;
            case Key.Home or Key.End:
                int end = input.Key == Key.Home ? -1 : 1;
                _editor.MoveTo(isCommand ? end < 0 ? 0 : _editor.Text.Length : _editor.LineEnd(end), selects);
                break;
            case Key.A when isCommand:
                _editor.SelectAll();
                break;
            case Key.C or Key.X when isCommand:
                Copy(cuts: input.Key == Key.X);
                break;
            case Key.V when isCommand:
                Edit(World.The<Display>().Desktop.Clipboard, static (editor, text) => editor.Insert(text));
                break;
        }

        Redraw();
        return true; // letters come as text, and mean nothing to the board below
    }

    void Copy(bool cuts)
    {
        if (!_editor.HasSelection || password)
            return;
        World.The<Display>().Desktop.Clipboard = _editor.Selected;
        if (cuts)
            Edit("", static (editor, text) => editor.Insert(text));
    }

    void Edit<T>(T what, Action<TextEditor, T> edit)
    {
        string before = _editor.Text;
        edit(_editor, what);
        if (_editor.Text == before)
            Redraw();
        else
            Changed();
    }
}
