namespace Orvo.Engine;

/// <summary>Does what the keys say.</summary>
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
                Insert(input.Text);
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
                Insert("\n");
                return true;
            case Key.Backspace or Key.Delete:
                int way = input.Key == Key.Backspace ? -1 : 1;
                Edit(() => _editor.Delete(way, byWord: isCommand));
                return true;
            case Key.Left or Key.Right:
                _editor.Move(input.Key == Key.Left ? -1 : 1, isCommand, selects);
                break;
            case Key.Up or Key.Down:
                _editor.MoveTo(LineBeside(input.Key == Key.Up ? -1 : 1), selects);
                break;
            case Key.Home:
                _editor.MoveTo(isCommand ? 0 : _editor.LineEnd(-1), selects);
                break;
            case Key.End:
                _editor.MoveTo(isCommand ? _editor.Text.Length : _editor.LineEnd(1), selects);
                break;
            case Key.A when isCommand:
                _editor.SelectAll();
                break;
            case Key.C or Key.X when isCommand:
                Copy(cuts: input.Key == Key.X);
                break;
            case Key.V when isCommand:
                Insert(World.The<Display>().Desktop.Clipboard);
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
            Insert("");
    }

    void Insert(string text) => Edit(() => _editor.Insert(text));

    void Edit(Action edit)
    {
        string before = _editor.Text;
        edit();
        if (_editor.Text == before)
            Redraw();
        else
            Changed();
    }
}
