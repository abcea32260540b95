namespace Orvo.Engine;

/// <summary>A text that the player can edit.</summary>
public sealed partial class InputField : Control, ITypable, IDraggable
{
    /// <summary>The text that shows what is typed. A field that has none makes one, and so it does for its placeholder.</summary>
    [At("Text")]
    public Text? label;

    /// <summary>The text that is seen as long as nothing has been typed.</summary>
    [At("Placeholder")]
    public Text? hint;

    /// <summary>Whether it shows stars instead of the characters.</summary>
    public bool password;

    /// <summary>Whether Return begins a new line.</summary>
    public bool lines;

    public Color caretColor = Color.White, selectionColor = new(0.35f, 0.45f, 0.71f, 0.5f);

    /// <summary>Raised when the text changes, also by code.</summary>
    public readonly Event<string> onChanged = new();

    /// <summary>Raised when the player presses Return.</summary>
    public readonly Event<string> onSubmit = new();

    /// <summary>Raised when the player presses Escape. Without a listener the screen hears of it instead.</summary>
    public readonly Event onCancel = new();

    readonly TextEditor _editor = new();
    string _placeholder = "";
    double _pressedAt = -1;

    public InputField() => pressedScale = 1;

    public string text
    {
        get => _editor.Text;
        set
        {
            if (value == _editor.Text)
                return;
            _editor.HasLines = lines;
            _editor.Set(value);
            Changed();
        }
    }

    /// <summary>The words that the field shows while it is empty.</summary>
    public string placeholder
    {
        get => hint.Exists && IsCreated ? hint.text : _placeholder;
        set
        {
            _placeholder = value;
            if (IsCreated && hint.Exists)
                hint.text = value;
        }
    }

    /// <summary>The most characters that it takes; 0 has no limit.</summary>
    public int maxLength
    {
        get => _editor.MaxLength;
        set => _editor.MaxLength = value;
    }

    public TextFilter filter
    {
        get => _editor.Filter;
        set => _editor.Filter = value;
    }

    public bool IsFocused { get; private set; }

    public bool IsEmpty => _editor.Shown.Length == 0;

    protected override bool IsChosen => IsFocused;

    protected override Cursor Cursor => Cursor.Text;

    Text Label => label!;

    /// <summary>Selects the field, which gets all that is typed from now on.</summary>
    [Callable]
    public void Focus() => World.The<Input>().Select(Object);

    void ISelectable.OnSelected()
    {
        if (!IsInteractable)
            return;
        IsFocused = true;
        _editor.SelectAll(); // a press puts the caret in its place right after this
        Redraw();
        ShowState();
    }

    void ISelectable.OnDeselected() => Leave();

    void Leave()
    {
        if (!IsFocused)
            return;
        FinishComposing();
        IsFocused = false;
        _editor.MoveTo(_editor.Caret, selects: false);
        Desktop.TextArea = default;
        Redraw();
        ShowState();
    }

    void IDraggable.OnDrag(Pointer pointer)
    {
        if (IsFocused)
            PutCaret(pointer, selects: true);
    }

    protected internal override void OnCreated()
    {
        label ??= Object.All<Text>().FirstOrDefault(found => found != hint && found.Object != Object) ?? AddText("Text");
        if (hint == null && _placeholder.Length > 0)
        {
            hint = AddText("Placeholder");
            hint.style = Label.style;
            hint.color = Label.color.WithAlpha(0.5f);
        }

        Label.plain = true;
        Label.wrap = lines;
        Label.Object.GetOrAdd<Mask>();
        _editor.HasLines = lines;
        if (_placeholder.Length > 0)
            placeholder = _placeholder;
        Redraw();
    }

    protected internal override void OnDisabled()
    {
        Leave();
        base.OnDisabled();
    }

    protected override void OnHeld(Pointer pointer)
    {
        bool isDouble = Clock.RealTime - _pressedAt < TextEditor.DoubleClick;
        _pressedAt = isDouble ? -1 : Clock.RealTime;
        PutCaret(pointer, selects: false);
        if (isDouble)
            _editor.SelectWord(_editor.Caret);
        Redraw();
    }

    Text AddText(string name)
    {
        var item = new SceneObject(name, Object);
        item.EnsureBox().Fill(10, 2, 10, 2);
        return item.Add<Text>();
    }

    void PutCaret(Pointer pointer, bool selects)
    {
        if (!pointer.TryFind(Label.Object, out var place))
            return;
        FinishComposing();
        var box = Label.Object.Box!;
        _editor.MoveTo(Label.Layout.IndexAt(new Vector2(place.X - box.Min.X, box.Max.Y - place.Y) - Label.Shift), selects);
        Redraw();
    }

    void Changed()
    {
        if (!IsCreated)
            return;
        Redraw();
        onChanged.Raise(_editor.Text);
    }
}
