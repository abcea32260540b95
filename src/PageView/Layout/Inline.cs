namespace Orvo.Pages;

/// <summary>An element within text, such as a link or a bold word.</summary>
sealed class Inline(IElement? element, ComputedStyle style, Inline? parent)
{
    public IElement? Element => element;

    public ComputedStyle Style { get; set; } = style;

    public Inline? Parent => parent;

    public Edges Margin { get; set; }

    public Edges Frame { get; set; }

    /// <summary>The baseline shift in the current line: how far its baseline lies above that of the element round it.</summary>
    public float Raise { get; set; }

    /// <summary>How far it reaches above and below its baseline in the current line, with all that is aligned in it.</summary>
    public float Up { get; private set; }

    public float Down { get; private set; }

    public bool IsEmpty => Up == float.MinValue;

    /// <summary>The nearest element that is aligned by its edges, else the line itself. What stands at the top or bottom stands at that one's.</summary>
    public Inline LineBox => parent == null
        || Style.VerticalAlign is VerticalAlign.Top or VerticalAlign.Bottom or VerticalAlign.TextTop or VerticalAlign.TextBottom ? this : parent.LineBox;

    /// <summary>What stands at its top or bottom, which are known when all else is aligned.</summary>
    public List<Inline>? AtEdges { get; private set; }

    /// <summary>The outermost one is a box, and fades as a whole.</summary>
    public float Opacity => parent == null ? 1 : parent.Opacity * Style.Opacity;

    /// <summary>How far <c>position: relative</c> moves it, here or further out. Its line stays as it is.</summary>
    public SKPoint Shift { get; set; }

    public int Depth { get; } = parent == null ? 0 : parent.Depth + 1;

    /// <summary>Where its part of the current line begins, and whether that is its first part.</summary>
    public float Left { get; set; }

    public bool BeginsHere { get; set; }

    public FontFace Font { get; set; } = null!;

    public bool HasFrame => Frame != default || Style.BackgroundColor.Alpha > 0 || Style.BackgroundImages.Length > 0 || Style.Shadows.Length > 0
        || Style.Outline.Used > 0;

    /// <summary>Works out margin, border and padding. Those above and below take no room in a line.</summary>
    public void SetEdges(Room room)
    {
        Margin = new Edges(0, Style.MarginRight.In(room.Width, 0), 0, Style.MarginLeft.In(room.Width, 0));
        Frame = Style.PaddingIn(room.Width) + Style.Borders;
        Shift = Style.RelativeShift(room.Width, room.Height) + (parent?.Shift ?? default);
    }

    public void BeginLine()
    {
        Up = Down = float.MinValue;
        Raise = 0;
        AtEdges = null;
    }

    public void AddAtEdge(Inline inner) => (AtEdges ??= []).Add(inner);

    public void Include(float up, float down)
    {
        Up = Math.Max(Up, up);
        Down = Math.Max(Down, down);
    }
}
