namespace Orvo.Engine;

/// <summary>What keys, typed text and input methods do, wherever the text is shown.</summary>
public partial class TextEditor
{
    /// <summary>Whether the player may see, but not copy it: a password.</summary>
    public bool IsSecret { get; set; }

    /// <summary>What an input method still shapes. It is shown at the caret, but not yet written.</summary>
    public string Composed { get; private set; } = "";

    public string Shown => Composed.Length > 0 ? Text.Insert(Caret, Composed) : Text;

    /// <summary>The character before which the caret is shown: behind what is being shaped.</summary>
    public int ShownCaret => Caret + Composed.Length;

    /// <summary>
    /// Does what the player wants of the text. Return, Escape and Tab are the field's, and so is the way to the next line, since only the
    /// field knows where lines break.
    /// </summary>
    public void Take(in InputEvent input, IDesktop desktop)
    {
        if (input.Kind == InputKind.Composing)
            Compose(input.Text);
        else if (input.Kind == InputKind.Text)
            Insert(input.Text);
        else if (Composed.Length == 0) // or else the key is meant for the input method
            Press(input, desktop);
    }

    /// <summary>Writes what is still being shaped: the player goes on elsewhere, and nothing that he has seen may be lost.</summary>
    public void FinishComposing(IDesktop desktop)
    {
        if (Composed.Length == 0)
            return;
        Insert(Composed);
        desktop.TextArea = default;
    }

    void Compose(string text)
    {
        if (IsReadOnly)
            return;
        if (text.Length > 0 && HasSelection)
            Insert("");
        Composed = text;
    }

    void Press(in InputEvent input, IDesktop desktop)
    {
        bool selects = input.Modifiers.HasFlag(KeyModifiers.Shift), isCommand = input.Modifiers.HasFlag(KeyModifiers.Command);
        switch (input.Key)
        {
            case Key.Return when HasLines:
                Insert("\n");
                break;
            case Key.Backspace or Key.Delete:
                Delete(input.Key == Key.Backspace ? -1 : 1, byWord: isCommand);
                break;
            case Key.Left or Key.Right:
                Move(input.Key == Key.Left ? -1 : 1, byWord: isCommand, selects);
                break;
            case Key.Home:
                MoveTo(isCommand ? 0 : LineEnd(-1), selects);
                break;
            case Key.End:
                MoveTo(isCommand ? Text.Length : LineEnd(1), selects);
                break;
            case Key.A when isCommand:
                SelectAll();
                break;
            case Key.C or Key.X when isCommand && HasSelection && !IsSecret:
                desktop.Clipboard = Selected;
                if (input.Key == Key.X)
                    Insert("");
                break;
            case Key.V when isCommand:
                Insert(desktop.Clipboard);
                break;
        }
    }
}
