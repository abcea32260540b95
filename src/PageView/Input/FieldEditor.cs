namespace Orvo.Pages;

using AngleSharp.Dom.Events;
using AngleSharp.Html.Dom;
using Orvo.Engine;
using Event = AngleSharp.Dom.Events.Event;

/// <summary>Copies what the player types into the field that has the focus.</summary>
sealed class FieldEditor(PageScreen screen)
{
    readonly TextEditor _text = new() { CountsLikeScripts = true };
    IHtmlElement? _field;

    /// <summary>The field that has the focus, if it takes text.</summary>
    public IHtmlElement? Field
    {
        get => _field;
        set
        {
            FinishComposing();
            _field = value is IHtmlTextAreaElement
                or IHtmlInputElement { Type: not ("checkbox" or "radio" or "range" or "color" or "file" or "submit" or "reset" or "button" or "image") }
                ? value
                : null;
            IsEdited = false;
            ReadField();
            _text.MoveTo(_text.Text.Length, selects: false);
        }
    }

    /// <summary>Whether the field's text has changed since it got the focus.</summary>
    public bool IsEdited { get; private set; }

    public bool IsComposing => _text.Composed.Length > 0;

    public IDesktop Desktop { get; set; } = new NoWindow();

    /// <summary>The caret's place in the window; null while it has none.</summary>
    public SKRect? CaretArea
    {
        get
        {
            if (Box is not { Text: { } lines })
                return null;
            var caret = FieldText.CaretAt(lines, _text.ShownCaret);
            caret.Offset(-State.ScrollX, -State.ScrollY);
            return caret;
        }
    }

    ElementState State => screen.States.Of(_field!);

    FieldBox? Box => PageElements.BoxOf(screen.Root, _field) as FieldBox;

    string Value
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

    /// <summary>Tells the painter what to mark in the field.</summary>
    public FieldFocus Focus(bool showsCaret) => new(_field, _text, showsCaret);

    /// <returns>False if no field has the focus.</returns>
    public bool Take(in InputEvent input)
    {
        if (_field == null)
            return false;
        ReadField();
        if (input.Key is Key.Up or Key.Down && !IsComposing && Box?.Text is { } lines)
            _text.MoveTo(LineBeside(lines, input.Key == Key.Up ? -1 : 1), input.Modifiers.HasFlag(KeyModifiers.Shift));
        else
            _text.Take(input, Desktop);
        WriteField();
        return true;
    }

    /// <summary>Writes what an input method still shapes, before the player goes on elsewhere.</summary>
    public void FinishComposing()
    {
        if (!IsComposing)
            return;
        _text.FinishComposing(Desktop);
        WriteField();
    }

    /// <param name="extends">Whether what lies between is selected.</param>
    public bool PlaceCaret(SKPoint at, bool extends)
    {
        FinishComposing();
        if (Box?.Text is not { } lines)
            return false;
        ReadField();
        _text.MoveTo(FieldText.IndexAt(lines, new SKPoint(at.X + State.ScrollX, at.Y + State.ScrollY)), extends);
        ShowCaret();
        return true;
    }

    /// <summary>Selects the word at the caret.</summary>
    public void SelectWord()
    {
        _text.SelectWord(_text.Caret);
        ShowCaret();
    }

    /// <summary>Takes over what the page says of the field now, since its scripts may have changed that.</summary>
    void ReadField()
    {
        var input = _field as IHtmlInputElement;
        var area = _field as IHtmlTextAreaElement;
        int most = input?.MaxLength ?? area?.MaxLength ?? -1;
        _text.HasLines = area != null;
        _text.MaxLength = Math.Max(0, most);
        _text.IsReadOnly = (input?.IsReadOnly ?? area?.IsReadOnly ?? false) || most == 0;
        _text.IsSecret = input?.Type == "password";
        _text.Filter = input?.Type == "number" ? TextFilter.number : TextFilter.any;
        if (Value == _text.Shown)
            return;
        _text.FinishComposing(Desktop);
        _text.Text = Value;
        _text.MoveTo(_text.Text.Length, selects: false);
    }

    void WriteField()
    {
        if (Value != _text.Shown)
        {
            Value = _text.Shown;
            IsEdited = true;
            _field!.Dispatch(new Event("input", bubbles: true, cancelable: false));
            _field?.Dispatch(new Event("keyup", bubbles: true, cancelable: false)); // older pages count letters with it
            ReadField();

            // Values are no part of the document, so nobody else says that something has changed.
            screen.MustLayOut();
        }

        ShowCaret();
    }

    /// <summary>Moves the text until the caret can be seen.</summary>
    void ShowCaret()
    {
        screen.Refresh();
        screen.MustPaint();
        if (Box is not { Text: { } lines } box)
            return;
        var caret = FieldText.CaretAt(lines, _text.ShownCaret);
        var inside = box.Frame.Inside(box.Area);
        State.ScrollX = Math.Max(0, Math.Max(Math.Min(State.ScrollX, caret.Left - inside.Left), caret.Right + 1 - inside.Right));
        State.ScrollY = box.Kind != FieldKind.Area ? 0 : Math.Max(0, Math.Max(Math.Min(State.ScrollY, caret.Top - inside.Top), caret.Bottom - inside.Bottom));
    }

    /// <summary>Finds the character above or below the caret.</summary>
    int LineBeside(Paragraph lines, int way)
    {
        var caret = FieldText.CaretAt(lines, _text.Caret);
        float y = caret.MidY + way * caret.Height;
        return y < lines.Area.Top ? 0 : y > lines.Area.Bottom ? _text.Text.Length : FieldText.IndexAt(lines, new SKPoint(caret.MidX, y));
    }
}
