namespace Orvo.Pages;

using AngleSharp.Html.Dom;

/// <summary>A rectangle of the page. Its place is relative to the box round it, border to border.</summary>
class Box(IElement? element, ComputedStyle style)
{
    /// <summary>The element of the box. Anonymous boxes, which only hold something together, have none.</summary>
    public IElement? Element => element;

    public ComputedStyle Style { get; private set; } = style;

    public Box? Parent { get; private set; }

    public List<Box> Children { get; } = [];

    /// <summary>The inline element that the box stands in, such as a link round a heading.</summary>
    public Inline? Within { get; set; }

    public float X { get; set; }
    public float Y { get; set; }
    public float Width { get; set; }
    public float Height { get; set; }
    public Edges Margin { get; set; }
    public Edges Border { get; set; }
    public Edges Padding { get; set; }

    /// <summary>Whether margin, border and padding have been worked out.</summary>
    public bool HasEdges { get; set; }

    /// <summary>Border and padding together.</summary>
    public Edges Frame => Border + Padding;

    public float ContentWidth => Width - Frame.Across;

    /// <summary>The margins at the lower edge of the box, those of its last children included.</summary>
    public Margins LowerMargins { get; set; }

    public WidthRange? KnownWidths { get; set; }

    /// <summary>The input of the layout that the box holds now; null if that also depends on the boxes round it.</summary>
    public LayoutInput? Arranged { get; set; }

    /// <summary>The heights that were found for other inputs; there are never many.</summary>
    public List<(LayoutInput Input, Extent Extent)>? Extents { get; set; }

    /// <summary>The first and the last baseline of a flex container or a grid, which are those of its items.</summary>
    public (float First, float Last)? Baselines { get; set; }

    /// <summary>The part of a grid that a positioned box has chosen to be placed in.</summary>
    public GridArea? GridArea { get; set; }

    /// <summary>Borders that a table cell has in common with its neighbours, clockwise from the top.</summary>
    public BorderSide[]? Shared { get; set; }

    /// <summary>The height that the box would have without a given one.</summary>
    public float OwnHeight { get; set; }

    /// <summary>Whether the box is a piece of text with its reading above it.</summary>
    public bool IsRuby { get; init; }

    /// <summary>Whether <c>width: auto</c> doesn't fill the room: pictures, fields and tables are as wide as they need to be.</summary>
    public bool IsAsWideAsNeeded => this is PictureBox or FieldBox or TableBox || element?.LocalName is "button" or "input" or "select";

    /// <summary>Whether the box is a button. Its content stands in its middle.</summary>
    public bool IsButton => element is IHtmlButtonElement or IHtmlInputElement { Type: "submit" or "reset" or "button" };

    /// <summary>The number of options that a list field shows at once.</summary>
    public int? Rows { get; set; }

    /// <summary>The <c>legend</c> of a group of fields, which interrupts the border.</summary>
    public Box? Legend { get; set; }

    /// <summary>The marker of a list item: its number, or the name of its dot.</summary>
    public string? Marker { get; set; }

    public ComputedStyle? MarkerStyle { get; set; }

    /// <summary>The area of the box in the window, in CSS pixels, after all scrolling.</summary>
    public SKRect Area { get; set; }

    /// <summary>The area together with everything in the box that sticks out.</summary>
    public SKRect Reach { get; set; }

    /// <summary>The areas outside of which the box is hidden.</summary>
    public Clip? Clip { get; set; }

    /// <summary>The areas outside of which the content of the box is hidden.</summary>
    public Clip? InnerClip { get; set; }

    /// <summary>The turning and scaling of the box with its content. Shifts are in the areas already.</summary>
    public SKMatrix? Matrix { get; set; }

    /// <summary>Whether floats end inside the box, and its margins don't collapse with those of its children.</summary>
    public bool EstablishesFormattingContext => this is not Paragraph
        && (Style.Float != FloatSide.None || Style.IsAbsolutelyPositioned || Style.Scrolls || Parent == null
        || Style.Display is not (Display.Block or Display.ListItem or Display.Inline) || Style.AlignContent != Alignment.Normal
        || Parent.IsFlexOrGrid || this is FieldBox || element is IHtmlButtonElement or IHtmlInputElement or IHtmlFieldSetElement);

    public bool IsFlexOrGrid => Style.Display is Display.Flex or Display.InlineFlex or Display.Grid or Display.InlineGrid;

    /// <summary>Takes over how another box looks that was built anew for the same content. Sizes and places stay.</summary>
    /// <returns>False if the content is another one.</returns>
    public bool TakeStyles(Box other)
    {
        if (other.Element != element || other.Children.Count != Children.Count || other.GetType() != GetType())
            return false;
        if (this is Paragraph paragraph && !paragraph.TakeInlineStyles((Paragraph)other))
            return false;
        Style = other.Style;
        MarkerStyle = other.MarkerStyle;
        for (int i = 0; i < Children.Count; i++)
        {
            if (!Children[i].TakeStyles(other.Children[i]))
                return false;
        }

        return true;
    }

    public void Add(Box child)
    {
        child.Parent = this;
        Children.Add(child);
    }

    /// <summary>The children in order-modified document order.</summary>
    public IEnumerable<Box> ChildrenInOrder =>
        Children.Exists(child => child.Style.Order is not (null or 0)) ? Children.OrderBy(child => child.Style.Order ?? 0) : Children;

    /// <summary>Works out margin, border and padding.</summary>
    /// <param name="room">The width that shares count of, upwards and downwards too.</param>
    public void SetEdges(float room)
    {
        if (this is Paragraph)
            return;
        HasEdges = true;
        Margin = new Edges(Style.MarginTop.In(room, 0), Style.MarginRight.In(room, 0), Style.MarginBottom.In(room, 0), Style.MarginLeft.In(room, 0));
        if (Style.Display is Display.TableRow or Display.TableRowGroup or Display.TableHeaderGroup or Display.TableFooterGroup)
            return;
        if (Shared != null)
        {
            Padding = this is TableBox ? default : Style.PaddingIn(room);
            return; // settled when the table was built
        }

        Border = Style.Borders;
        Padding = Style.PaddingIn(room);
    }

    /// <summary>Gives a box in this one its place, counted from where the content begins.</summary>
    public void Place(Box inner, float x, float y)
    {
        inner.X = Frame.Left + x;
        inner.Y = Frame.Top + y;
    }

    public void MoveContent(float down)
    {
        if (down == 0)
            return;
        foreach (var child in Children)
            child.Y += down;
    }

    /// <summary>The line on which its first text stands, from its top; null without any text.</summary>
    public virtual float? FirstBaseline
    {
        get
        {
            if (IsFlexOrGrid)
                return Baselines?.First;
            foreach (var child in Children)
            {
                if (TakesPart(child) && child.FirstBaseline is { } line)
                    return child.Y + line;
            }

            return null;
        }
    }

    /// <summary>The line of its last text. What can scroll stands on its lower edge; tables don't count.</summary>
    public virtual float? LastBaseline
    {
        get
        {
            if (IsFlexOrGrid)
                return Baselines?.Last;
            for (int i = Children.Count - 1; i >= 0; i--)
            {
                var child = Children[i];
                if (TakesPart(child) && child is not TableBox && (child.Style.Scrolls && child is not Paragraph ? child.Height : child.LastBaseline) is { } line)
                    return child.Y + line;
            }

            return null;
        }
    }

    static bool TakesPart(Box child) => !child.Style.IsAbsolutelyPositioned && child.Style.Float == FloatSide.None;

    public override string ToString() => $"{element?.LocalName ?? GetType().Name} {X:0.#},{Y:0.#} {Width:0.#}x{Height:0.#}";
}
