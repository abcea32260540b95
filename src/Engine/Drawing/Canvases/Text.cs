namespace Orvo.Engine;

using System.Runtime.CompilerServices;

/// <summary>A text in a box, with tags for colour, size and bold parts: <c>&lt;color=lime&gt;</c>, <c>&lt;size=9&gt;</c>, <c>&lt;b&gt;</c>.</summary>
public sealed partial class Text : Graphic
{
    static readonly TextStyle Plain = new(12, 16, Color.White);

    /// <summary>The name of the page's variable that is shown instead of <see cref="text"/>, when the server sent it.</summary>
    public string page = "";

    public TextStyle? style;

    /// <summary>Whether tags are shown as they are written, as in what players have typed.</summary>
    public bool plain;

    public Alignment align = Alignment.Left;

    /// <summary>Whether long lines go on below.</summary>
    public bool wrap = true;

    /// <summary>The size down to which a text shrinks that is too large for its box.</summary>
    public Shrinking fit;

    /// <summary>The way to treat lines for which the box has no room.</summary>
    public TextOverflow overflow;

    /// <summary>The number of characters that are drawn. Those behind them keep their places, so that a text doesn't jump while it is written.</summary>
    public int shown = int.MaxValue;

    public Outline outline;
    public Shadow shadow;
    public Gradient? gradient;

    readonly TextMesh _mesh = new();
    char[] _characters = [];
    int _length, _version;
    string? _string = "";
    Func<string>? _source;
    TextLayout? _layout, _ruler;
    Fonts _fonts = null!;
    Color? _color;
    float _size;
    bool? _isBold;
    (int Version, TextFormat Format) _laidOut, _measured;
    (int Version, TextFormat Format, TextPaint Paint, float Scale, bool IsSharp, int Generation, int Changes) _drawn;

    public string text
    {
        get => _string ??= new string(_characters, 0, _length);
        set => Set(value);
    }

    public Color color
    {
        get => _color ?? Style.Color;
        set => _color = value;
    }

    public float size
    {
        get => _size > 0 ? _size : Style.Size;
        set => _size = value;
    }

    public bool bold
    {
        get => _isBold ?? Style.IsBold;
        set => _isBold = value;
    }

    /// <summary>The fonts of the text: those of the game, unless code chooses others.</summary>
    public Fonts Fonts
    {
        get => _fonts;
        set
        {
            _fonts = value;
            _layout = null;
            _ruler = null;
            _version++;
        }
    }

    /// <summary>The way by which the text is moved in its box, x right and y down.</summary>
    internal Vector2 Shift { get; set; }

    /// <summary>The places of the letters, for carets and effects.</summary>
    public TextLayout Layout
    {
        get
        {
            var box = Object.Box!.Size;
            Arrange(_layout ??= new TextLayout(_fonts), ref _laidOut, FormatFor(box.X, box.Y));
            return _layout;
        }
    }

    /// <summary>The width of the text when nothing wraps it, and its height in the width that it has.</summary>
    public Vector2 PreferredSize => new(Measure(0).X, Measure(Object.Box!.Width).Y);

    TextStyle Style => style ?? Plain;

    [Callable]
    public void Set(string? value)
    {
        value ??= "";
        if (Set(value.AsSpan()))
            _string = value;
    }

    /// <summary>Sets a text that is put together, without making strings: <c>label.Set($"{now} / {max}")</c>.</summary>
    public void Set(ref DefaultInterpolatedStringHandler value)
    {
        Set(value.Text);
        value.Clear();
    }

    /// <returns>Whether it is another text than before.</returns>
    public bool Set(ReadOnlySpan<char> value)
    {
        _source = null;
        if (value.SequenceEqual(_characters.AsSpan(0, _length)))
            return false;
        if (value.Length > _characters.Length)
            _characters = new char[Math.Max(16, value.Length * 2)];
        value.CopyTo(_characters);
        _length = value.Length;
        _string = null;
        _version++;
        return true;
    }

    /// <summary>Shows a text that a template only names, until another one is set.</summary>
    internal void Follow(Func<string> source)
    {
        text = source();
        _source = source;
    }

    /// <summary>Shows a text that a template only names in the player's new language.</summary>
    internal void Translate()
    {
        if (_source != null)
            Follow(_source);
    }

    /// <summary>Finds the extent of the text in a box of this width. 0 never wraps it.</summary>
    public Vector2 Measure(float width)
    {
        Arrange(_ruler ??= new TextLayout(_fonts), ref _measured, FormatFor(width, 0) with { SmallestSize = 0, Overflow = TextOverflow.show });
        return _ruler.Extent;
    }

    protected internal override void OnCreated()
    {
        base.OnCreated();
        _fonts ??= World.The<Fonts>();

        // In a layout, a text that was given no size takes what it needs.
        if (Object.Parent?.Get<Layout>() != null && Object.Get<Sizing>() == null && Object.Box!.SizeDelta == Vector2.Zero)
            Object.Add<Sizing>().fit = Fit.both;
    }

    private protected override void Draw(DrawView view, in BoxPlace place)
    {
        if (_length == 0)
            return;
        var layout = Layout;
        var paint = new TextPaint(StateColor ?? gradient?.Top ?? color) { Lower = gradient?.Foot, Outline = outline, Shadow = shadow, End = shown };
        var wanted = (_version, _laidOut.Format, paint, place.Scale, place.IsSharp, view.Glyphs.Generation, Changes);
        if (_drawn != wanted)
        {
            _mesh.Build(layout, paint, view.Glyphs, place.Scale, place.IsSharp, _fonts.CapitalHeight);
            if (Modifiers is { } modifiers)
                _mesh.Modify(modifiers, place.Scale);
            _drawn = wanted;
        }

        _mesh.Draw(view, Shift == Vector2.Zero ? place : place.Shifted(Shift));
    }

    TextFormat FormatFor(float width, float height)
    {
        float units = size;
        return new TextFormat(units, Style.Line * units / Style.Size)
        {
            IsBold = bold,
            IsPlain = plain,
            Align = align,
            Width = width,
            Height = height,
            Wraps = wrap,
            SmallestSize = fit.SmallestOf(units),
            Overflow = overflow,
        };
    }

    void Arrange(TextLayout layout, ref (int Version, TextFormat Format) last, in TextFormat format)
    {
        if (last.Version == _version && last.Format == format)
            return;
        layout.Set(_characters.AsSpan(0, _length), format);
        last = (_version, format);
    }
}
