namespace Orvo.Pages;

using AngleSharp.Dom.Events;
using AngleSharp.Html.Dom;
using AngleSharp.Io;
using Orvo.Engine;
using Event = AngleSharp.Dom.Events.Event;

/// <summary>Turns the player's mouse, fingers and keys into the events of the page. Points are in pixels of the page's picture.</summary>
public sealed class PageInput
{
    /// <summary>A finger that moves farther drags; one that moves less taps.</summary>
    const float TapRadius = 5;

    const float WheelStep = 60, CaretBlink = 0.5f;

    /// <summary>The seconds for which a press can be seen at least, however short it was.</summary>
    const float ShortestPress = 0.1f;

    readonly PageScreen _screen;
    readonly PageActions _actions;
    readonly FieldEditor _editor;
    IDocument? _document;
    ChoiceList? _choice;
    SKPoint _start, _last, _toldScroll;
    IElement? _pressed;
    Box? _scrolled;
    bool _isDragging, _isSelecting, _isSideways;
    float _time, _releasedFor;
    (SKPoint At, Box? Root, float Scroll) _hoveredView;
    PageCursor _cursor;

    internal PageInput(PageScreen screen, Action<DocumentRequest> follow, Action<string> execute)
    {
        _screen = screen;
        _editor = new FieldEditor(screen);
        _actions = new PageActions(screen, _editor, follow, execute, OpenChoice);
    }

    /// <summary>Where the player copies to and from, and shapes words with an input method.</summary>
    public IDesktop Desktop
    {
        get => _editor.Desktop;
        set => _editor.Desktop = value;
    }

    /// <summary>The place of the caret in the page's picture, in pixels; null while it has none.</summary>
    public SKRect? CaretArea => _editor.CaretArea is { } caret ? _screen.View.ToPixels(caret) : null;

    public bool IsHeld { get; private set; }

    /// <summary>Makes the present click once more; null while none is handled. A script that asks the player gets its answer only then.</summary>
    internal Action? Repeat { get; private set; }

    /// <summary>Tells the page that the mouse is over a point and not pressed.</summary>
    public PageCursor Hover(float x, float y)
    {
        var at = ToPage(x, y);
        if (_choice != null)
        {
            if (at != _hoveredView.At) // a mouse that lies still leaves the mark to the keys
                Mark(_choice, _choice.IndexAt(at));
            _hoveredView.At = at;
            return PageCursor.Hand;
        }

        if (_screen.Root is not { } root || IsHeld)
            return PageCursor.Arrow;
        if (_screen.Touch.IsHeld)
            return _cursor; // the last click can still be seen
        var view = (at, root, _screen.Scroll.Position);
        if (view == _hoveredView && _screen.Touch.Element != null)
            return _cursor;
        _hoveredView = view;
        var element = HitTest.ElementAt(root, at);
        var control = element?.Closest("a[href], area[href], button, input, select, textarea, label, summary, [onclick]");

        // A control counts as a whole. Otherwise the page would be styled again for each word and icon that the mouse crosses in it.
        _screen.Touch = new Touch(control ?? element, IsHeld: false);
        return _cursor = control switch
        {
            null => PageCursor.Arrow,
            _ when control.HasAttribute("disabled") => PageCursor.Arrow,
            IHtmlInputElement { Type: "text" or "password" or "email" or "number" or "search" or "tel" or "url" } or IHtmlTextAreaElement => PageCursor.Text,
            _ => PageCursor.Hand,
        };
    }

    public void Press(float x, float y)
    {
        if (_screen.Root == null)
            return;
        var before = _start;
        _start = _last = ToPage(x, y);
        IsHeld = true;
        _isDragging = false;
        _isSelecting = false;
        _time = 0; // so that the caret is seen where it comes
        _screen.Scroll.Stop();
        _screen.Pan.Stop();
        if (_choice != null)
            return;
        _pressed = HitTest.ElementAt(_screen.Root, _start);
        _scrolled = ScrollerAt(_pressed);
        _screen.Touch = new Touch(_pressed, IsHeld: true);
        _actions.Tell(_pressed, "pointerdown", _start);
        _actions.Tell(_pressed, "touchstart", _start);
        _actions.Tell(_pressed, "mousedown", _start);
        if (_pressed is IHtmlInputElement { Type: "range" } slider)
            _actions.Slide(slider, _start);
        else if (_pressed != null && _pressed == _editor.Field)
            _isSelecting = _editor.PlaceCaret(_start, extends: false);
        if (_isSelecting && _releasedFor < TextEditor.DoubleClick && SKPoint.Distance(before, _start) < TapRadius)
            _editor.SelectWord();
    }

    public void Drag(float x, float y)
    {
        if (!IsHeld)
            return;
        var at = ToPage(x, y);
        float moved = at.Y - _last.Y;
        if (_choice != null)
        {
            _choice.Scroll(-moved);
            _isDragging |= SKPoint.Distance(at, _start) > TapRadius;
            _screen.MustPaint();
        }
        else if (_pressed is IHtmlInputElement { Type: "range" } slider)
        {
            _actions.Slide(slider, at);
        }
        else if (_isSelecting)
        {
            _editor.PlaceCaret(at, extends: true);
        }
        else if (_isDragging || SKPoint.Distance(at, _start) > TapRadius)
        {
            if (!_isDragging)
                _isSideways = Math.Abs(at.X - _start.X) > Math.Abs(at.Y - _start.Y);
            _isDragging = true;
            _screen.Touch = default;
            _actions.Tell(_pressed, "pointermove", at);
            _actions.Tell(_pressed, "mousemove", at);
            if (_actions.Tell(_pressed, "touchmove", at))
                ScrollBy(_isSideways ? _last.X - at.X : 0, _isSideways ? 0 : -moved);
        }
        else
        {
            return;
        }

        _last = at;
    }

    public void Release(float x, float y)
    {
        if (!IsHeld)
            return;
        IsHeld = false;
        _releasedFor = 0;
        _screen.Scroll.Release();
        _screen.Pan.Release();
        var at = ToPage(x, y);
        if (_choice != null)
        {
            if (!_isDragging)
                Choose(_choice, _choice.IndexAt(at));
            return;
        }

        _actions.Tell(_pressed, "pointerup", at);
        bool isWanted = _actions.Tell(_pressed, "touchend", at);
        _actions.Tell(_pressed, "mouseup", at);
        if (!isWanted || _isDragging || _isSelecting)
            return;
        Click(_pressed, at);
        if (_pressed != null && _pressed == _editor.Field)
            _editor.PlaceCaret(at, extends: false);
    }

    /// <summary>Forgets a press that will have no release: the finger has left the page, or something covers it.</summary>
    public void Cancel()
    {
        if (IsHeld || !_screen.Touch.IsHeld)
            _screen.Touch = default;
        IsHeld = false;
    }

    /// <param name="steps">The steps of the wheel; upwards is positive.</param>
    public void Wheel(float x, float y, float steps)
    {
        if (_choice != null)
        {
            _choice.Scroll(-steps * WheelStep);
            _screen.MustPaint();
            return;
        }

        if (_screen.Root == null)
            return;
        var scroller = ScrollerAt(HitTest.ElementAt(_screen.Root, ToPage(x, y)));
        if (scroller == null || !ScrollInside(scroller, 0, -steps * WheelStep))
            _screen.Scroll.Wheel(-steps * WheelStep);
    }

    /// <summary>Takes a key, typed text, or what an input method still shapes.</summary>
    /// <returns>False if the page has no use for it.</returns>
    public bool Type(in InputEvent input)
    {
        _time = 0;
        bool isCommand = input.Modifiers.HasFlag(KeyModifiers.Command);
        bool types = input.Key is Key.None or (>= Key.Space and < Key.Delete) && !isCommand; // what it types comes as text
        if (types || _editor.IsComposing)
            return _editor.Take(input);
        if (_choice != null)
        {
            TakeKeyOfChoice(_choice, input.Key);
            return true;
        }

        if (_document != null && !_actions.TellKey(_editor.Field ?? _document.Body, input.Key))
            return true;
        switch (input.Key)
        {
            case Key.Return when _editor.Field is IHtmlInputElement { Form: { } form }:
                Submit(form);
                return true;
            case Key.Tab:
                return _actions.FocusNext(_document, input.Modifiers.HasFlag(KeyModifiers.Shift) ? -1 : 1);
            case Key.Escape when _editor.Field != null:
                _actions.Focus(null);
                return true;
        }

        return _editor.Take(input) || Scroll(input.Key);
    }

    /// <summary>Ends what the player is typing: the keys go elsewhere from now on.</summary>
    public void FinishComposing() => _editor.FinishComposing();

    /// <summary>Brings an element with this id or name into view.</summary>
    /// <param name="before">Where the page stood when the player left it. He finds it so again if the element is in view there.</param>
    public void ScrollTo(string name, float? before = null)
    {
        _screen.Refresh();
        var element = _document?.GetElementById(Uri.UnescapeDataString(name)) ?? _document?.GetElementsByName(name).FirstOrDefault();
        if (element != null && PageElements.AreaOf(_screen.Root, element) is { } area)
        {
            float top = _screen.Scroll.Position + area.Top;
            bool wasInView = top + area.Height > before && top < before + _screen.View.Height;
            float first = Math.Min(top, top + area.Height - _screen.View.Height); // no less shows all of it
            _screen.Scroll.JumpTo(wasInView ? Math.Clamp(before!.Value, first, top) : top);
        }
        else if (name is "" or "top")
        {
            _screen.Scroll.JumpTo(0);
        }
    }

    internal void Reset(IDocument document)
    {
        _document = document;
        _pressed = null;
        _scrolled = null;
        IsHeld = false;
        CloseChoice();
        _editor.Field = null;
        document.AddEventListener("focus", (_, e) => FollowFocus(e.OriginalTarget as IHtmlElement), capture: true);
        if (document.QuerySelector("[autofocus]") is IHtmlElement first)
            _actions.Focus(first);
    }

    /// <param name="isLoading">Whether the next page is on its way. What was clicked looks pressed until it is there, so that nobody clicks again.</param>
    internal void Update(float seconds, bool isLoading)
    {
        _releasedFor += seconds;
        if (_screen.Touch.IsHeld && !IsHeld && !isLoading && _releasedFor > ShortestPress)
            _screen.Touch = default;
        _time += seconds;
        _screen.Focus = _editor.Focus(showsCaret: (int)(_time / CaretBlink) % 2 == 0);
        var scroll = new SKPoint(_screen.Pan.Position, _screen.Scroll.Position);
        if (scroll != _toldScroll)
            _document?.Dispatch(new Event("scroll", bubbles: true, cancelable: false));
        _toldScroll = scroll;
    }

    /// <summary>Lets the field's editor follow the focus, which scripts move, too.</summary>
    void FollowFocus(IHtmlElement? element)
    {
        if (_editor.Field != element)
            _editor.Field = element;
        _screen.MustLayOut();
    }

    void Click(IElement? element, SKPoint at)
    {
        Repeat = () => _actions.Click(element, at);
        try
        {
            Repeat();
        }
        finally
        {
            Repeat = null;
        }
    }

    /// <summary>Sends a form as Enter does: by its first button, which may have a name and a script of its own.</summary>
    void Submit(IHtmlFormElement form)
    {
        if (form.Elements.FirstOrDefault(
            element => element is IHtmlButtonElement { Type: "submit" } or IHtmlInputElement { Type: "submit" or "image" }) is { } button)
            Click(button, default);
        else
            form.RequestSubmit(null);
    }

    bool Scroll(Key key)
    {
        float page = _screen.View.Height * 0.9f;
        float? distance = key switch
        {
            Key.Up => -40,
            Key.Down => 40,
            Key.PageUp => -page,
            Key.PageDown => page,
            Key.Home => -1e6f,
            Key.End => 1e6f,
            _ => null,
        };
        if (distance != null)
            _screen.Scroll.Wheel(distance.Value);
        return distance != null;
    }

    void ScrollBy(float x, float y)
    {
        if (_scrolled != null && ScrollInside(_scrolled, x, y))
            return;
        _screen.Pan.Drag(x);
        _screen.Scroll.Drag(y);
    }

    SKPoint ToPage(float x, float y) => new(x / _screen.View.PixelsPerUnit, y / _screen.View.PixelsPerUnit);

    Box? ScrollerAt(IElement? element)
    {
        for (var box = PageElements.BoxOf(_screen.Root, element); box?.Parent != null; box = box.Parent)
        {
            bool across = box.Style.OverflowX is Overflow.Auto or Overflow.Scroll, down = box.Style.OverflowY is Overflow.Auto or Overflow.Scroll;
            if (box.Element != null && (across || down) && PageElements.ContentSize(box) is var size
                && (across && size.Width > box.Width + 1 || down && size.Height > box.Height + 1))
                return box;
        }

        return null;
    }

    /// <returns>False if the content is at its end. Then the page itself scrolls.</returns>
    bool ScrollInside(Box box, float x, float y)
    {
        var state = _screen.States.Of(box.Element!);
        return _screen.ScrollInside(box.Element!, state.ScrollX + x, state.ScrollY + y);
    }

    void OpenChoice(IHtmlSelectElement select)
    {
        if (PageElements.BoxOf(_screen.Root, select) is not FieldBox box || select.Options.Length == 0)
            return;
        _choice = new ChoiceList(select, box, _screen.View);
        _screen.Overlay = _choice.Paint;
        _screen.MustPaint();
    }

    void TakeKeyOfChoice(ChoiceList choice, Key key)
    {
        if (key is Key.Up or Key.Down)
            Mark(choice, choice.Next(key == Key.Up ? -1 : 1));
        else
            Choose(choice, key == Key.Return ? choice.Marked : -1);
    }

    void Mark(ChoiceList choice, int index)
    {
        if (index < 0 || index == choice.Marked)
            return;
        choice.Mark(index);
        _screen.MustPaint();
    }

    /// <summary>Closes the list. A number below 0 leaves the choice as it was.</summary>
    void Choose(ChoiceList choice, int index)
    {
        CloseChoice();
        if (index >= 0)
            _actions.Choose(choice.Select, index);
    }

    void CloseChoice()
    {
        _choice = null;
        _screen.Overlay = null;
        _screen.MustPaint();
    }
}
