namespace Orvo.Pages;

using AngleSharp.Dom.Events;
using AngleSharp.Html.Dom;

/// <summary>Edits the text of the field that has the focus.</summary>
sealed class FieldEditor(PageScreen screen)
{
    IHtmlElement? _field;

    /// <summary>The field that has the focus, if it takes text.</summary>
    public IHtmlElement? Field
    {
        get => _field;
        set
        {
            _field = value is IHtmlTextAreaElement
                or IHtmlInputElement { Type: not ("checkbox" or "radio" or "range" or "color" or "file" or "submit" or "reset" or "button" or "image") }
                ? value
                : null;
            IsEdited = false;
            if (_field != null)
                State.Caret = State.Anchor = Text.Length;
        }
    }

    /// <summary>Whether the field's text has changed since it got the focus.</summary>
    public bool IsEdited { get; private set; }

    /// <summary>The selected text, for the clipboard. Passwords are not given away.</summary>
    public string Selected => _field is null or IHtmlInputElement { Type: "password" }
        ? ""
        : string.Concat(Text.Take(State.Selection.First..State.Selection.Last));

    ElementState State => screen.States.Of(_field!);

    string Text
    {
        get => (_field as IHtmlInputElement)?.Value ?? (_field as IHtmlTextAreaElement)?.Value ?? "";
        set
        {
            if (_field is IHtmlInputElement input)
                input.Value = value;
            else if (_field is IHtmlTextAreaElement area)
                area.Value = value;
        }
    }

    bool IsLocked => _field is IHtmlInputElement { IsReadOnly: true } or IHtmlTextAreaElement { IsReadOnly: true };

    /// <summary>Puts a text in place of what is selected.</summary>
    public void Insert(string text)
    {
        if (_field == null || IsLocked)
            return;
        Limit();
        var (first, last) = State.Selection;
        string old = Text;
        if (_field is IHtmlInputElement input)
        {
            text = text.ReplaceLineEndings(" ");
            if (input.Type == "number")
                text = string.Concat(text.Where(letter => char.IsAsciiDigit(letter) || letter is '-' or '.' or ',' or 'e'));
        }

        int most = (_field as IHtmlInputElement)?.MaxLength ?? (_field as IHtmlTextAreaElement)?.MaxLength ?? 0;
        int room = _field.HasAttribute("maxlength") ? Math.Max(0, most - old.Length + last - first) : int.MaxValue;
        if (text.Length > room)
            text = text[..(room > 0 && char.IsHighSurrogate(text[room - 1]) ? room - 1 : room)];
        Replace(first, last, text);
    }

    public bool Key(PageKey key, bool isShift)
    {
        Limit();
        var state = State;
        string text = Text;
        var (first, last) = state.Selection;
        switch (key)
        {
            case PageKey.Backspace or PageKey.Delete when IsLocked:
                return true;
            case PageKey.Backspace:
                Replace(first == last ? Before(text, first) : first, last, "");
                return true;
            case PageKey.Delete:
                Replace(first, first == last ? After(text, last) : last, "");
                return true;
            case PageKey.SelectAll:
                state.Anchor = 0;
                state.Caret = text.Length;
                break;
            case PageKey.Left:
                MoveTo(first != last && !isShift ? first : Before(text, state.Caret), isShift);
                break;
            case PageKey.Right:
                MoveTo(first != last && !isShift ? last : After(text, state.Caret), isShift);
                break;
            case PageKey.Home:
                MoveTo(text.LastIndexOf('\n', Math.Max(0, state.Caret - 1)) is var start && state.Caret > 0 ? start + 1 : 0, isShift);
                break;
            case PageKey.End:
                MoveTo(text.IndexOf('\n', state.Caret) is var end and >= 0 ? end : text.Length, isShift);
                break;
            case PageKey.Up or PageKey.Down when Box?.Text is { } lines:
                var caret = FieldText.CaretAt(lines, state.Caret);
                MoveTo(FieldText.IndexAt(lines, new SKPoint(caret.MidX, caret.MidY + (key == PageKey.Up ? -caret.Height : caret.Height))), isShift);
                break;
            case PageKey.Enter when _field is IHtmlTextAreaElement:
                Insert("\n");
                return true;
            default:
                return false;
        }

        Show();
        return true;
    }

    /// <param name="extends">Whether what lies between is selected.</param>
    public bool PlaceCaret(SKPoint at, bool extends)
    {
        if (_field == null || Box?.Text is not { } text)
            return false;
        MoveTo(Math.Min(Text.Length, FieldText.IndexAt(text, new SKPoint(at.X + State.ScrollX, at.Y + State.ScrollY))), extends);
        Show();
        return true;
    }

    FieldBox? Box => PageElements.BoxOf(screen.Root, _field) as FieldBox;

    void MoveTo(int index, bool extends)
    {
        State.Caret = Math.Clamp(index, 0, Text.Length);
        if (!extends)
            State.Anchor = State.Caret;
    }

    void Replace(int first, int last, string text)
    {
        if (first == last && text == "")
            return;
        string old = Text;
        Text = old[..first] + text + old[last..];
        State.Caret = State.Anchor = Math.Min(Text.Length, first + text.Length);
        IsEdited = true;
        _field!.Dispatch(new Event("input", bubbles: true, cancelable: false));
        _field?.Dispatch(new Event("keyup", bubbles: true, cancelable: false)); // older pages count letters with it
        // Values are no part of the document, so nobody else says that something has changed.
        screen.MustLayOut();
        Show();
    }

    /// <summary>Keeps caret and selection within the text, which scripts may have changed meanwhile.</summary>
    void Limit()
    {
        State.Caret = Math.Min(State.Caret, Text.Length);
        State.Anchor = Math.Min(State.Anchor, Text.Length);
    }

    /// <summary>Moves the text until the caret can be seen.</summary>
    void Show()
    {
        screen.Refresh();
        screen.MustPaint();
        if (_field == null || Box is not { Text: { } text } box)
            return;
        var caret = FieldText.CaretAt(text, State.Caret);
        var inside = box.Frame.Inside(box.Area);
        State.ScrollX = Math.Max(0, Math.Max(Math.Min(State.ScrollX, caret.Left - inside.Left), caret.Right + 1 - inside.Right));
        State.ScrollY = box.Kind != FieldKind.Area ? 0 : Math.Max(0, Math.Max(Math.Min(State.ScrollY, caret.Top - inside.Top), caret.Bottom - inside.Bottom));
    }

    static int Before(string text, int index) => index > 1 && char.IsLowSurrogate(text[index - 1]) ? index - 2 : Math.Max(0, index - 1);

    static int After(string text, int index) => index + 1 < text.Length && char.IsHighSurrogate(text[index]) ? index + 2 : Math.Min(text.Length, index + 1);
}
