namespace Orvo.Pages;

using static BoxAlignment;
using static BoxSizes;

/// <summary>
/// Gives every box its size and place by the visual formatting model of CSS. Numbers only: it needs no window. This is what all boxes go
/// through. Their content is laid out by <see cref="BlockLayout"/>, <see cref="InlineLayout"/>, <see cref="FlexLayout"/>,
/// <see cref="GridLayout"/> or <see cref="TableLayout"/>; how large they may be, <see cref="BoxSizes"/> knows.
/// </summary>
sealed class PageLayout
{
    public PageLayout(PageFonts fonts, Viewport view, bool isQuirksMode = false, bool hasLineHeightQuirk = false)
    {
        View = view;
        IsQuirksMode = isQuirksMode;
        Sizes = new BoxSizes(this);
        LineHeights = new LineHeights(fonts, view, hasLineHeightQuirk);
        Lines = new InlineLayout(this, fonts);
        Fields = new FieldLayout(this, fonts);
    }

    public Viewport View { get; }

    public bool IsQuirksMode { get; }

    public BoxSizes Sizes { get; }

    public LineHeights LineHeights { get; }

    public InlineLayout Lines { get; }

    public FieldLayout Fields { get; }

    public TimeLimit TimeLimit { get; } = new();

    public void Arrange(Box root)
    {
        var room = new Room(View.Width, View.Height);
        root.SetEdges(room.Width);
        root.X = root.Margin.Left;
        root.Y = root.Margin.Top;
        Arrange(root, Sizes.WidthIn(root, room), null, room);
        new PositionedLayout(this).Arrange(root);
    }

    /// <param name="width">The width from border to border.</param>
    /// <param name="forcedHeight">The height from border to border, where the box round it decides.</param>
    /// <param name="outerFlow">The block formatting context round the box, seen from its upper left corner.</param>
    /// <param name="ignoresHeight">Whether the box is as high as its content, whatever its rules say.</param>
    public void Arrange(Box box, float width, float? forcedHeight, Room room, Flow? outerFlow = null, bool ignoresHeight = false)
    {
        TimeLimit.Check();
        bool isIndependent = box.EstablishesFormattingContext || outerFlow == null;
        var input = new LayoutInput(width, forcedHeight, room, ignoresHeight);
        if (isIndependent && box.Arranged == input)
            return;
        box.Arranged = isIndependent ? input : null;

        box.Width = width;
        if (box.Legend is { } legend)
            ArrangeLegend(box, legend, room);
        float inside = Math.Max(0, box.ContentWidth);
        var height = HeightsOf(box, room, inside, forcedHeight);
        if (ignoresHeight)
            height = height with { Definite = null };
        box.LowerMargins = default(Margins).With(box.Margin.Bottom);
        var flow = (isIndependent ? Flow.New() : outerFlow!.Value).Move(box.Frame.Left, box.Frame.Top);
        float content = box is Paragraph text ? Lines.Arrange(text, room with { Width = inside }, flow) : ArrangeContent(box, inside, height, flow);
        if (box.Style.LineClamp > 0)
            content = LineClamp.Cut(box, box.Style.LineClamp) ?? content;
        if (box.Rows is { } rows)
            content = rows * (FirstOption(box)?.Height ?? box.Style.Text.Size * 1.2f);
        if (box.Marker != null && box.FirstBaseline == null)
            content = Math.Max(content, LineHeights.Of(box.Style)); // the marker needs a line
        if (isIndependent && !flow.Floats.IsEmpty)
            content = Math.Max(content, flow.Floats.Bottom(Clear.Both) - flow.Y);

        box.OwnHeight = content + box.Frame.Down;
        bool growsWithContent = box.Style.Display == Display.TableCell || forcedHeight == null && GrowsBeyondShape(box);
        float natural = growsWithContent ? Math.Max(height.Definite ?? 0, content) : height.Definite ?? content;
        box.Height = box is TableBox ? box.OwnHeight : forcedHeight ?? height.Limit(natural) + box.Frame.Down; // tables grow with their rows
        if (height.Definite != null || box.Height != box.OwnHeight)
            box.LowerMargins = default(Margins).With(box.Margin.Bottom); // what limits the height also parts the margins
        if (box.Style.Display is Display.Block or Display.InlineBlock or Display.FlowRoot or Display.ListItem)
        {
            float free = Math.Max(0, box.Height - box.Frame.Down - content);
            box.MoveContent(box.IsButton ? free / 2 : Distribute(box.Style.AlignContent, false, free, 1).Start);
        }
    }

    /// <summary>How high a box gets with a width. It is laid out only if nobody has asked before.</summary>
    public Extent Measure(Box box, float width, float? height, Room room, bool ignoresHeight = false)
    {
        var input = new LayoutInput(width, height, room, ignoresHeight);
        if (box.Extents != null)
        {
            foreach (var known in box.Extents)
            {
                if (known.Input == input)
                    return known.Extent;
            }
        }

        Arrange(box, width, height, room, null, ignoresHeight);
        var extent = new Extent(box.Height, box.OwnHeight, AlignSelfOf(box.Parent!, box) == Alignment.Baseline ? box.FirstBaseline : null);
        (box.Extents ??= new(2)).Add((input, extent));
        return extent;
    }

    float ArrangeContent(Box box, float width, in HeightRange height, Flow flow) => box switch
    {
        PictureBox picture => height.Definite ?? PictureHeight(picture, width),
        FieldBox field => Fields.Arrange(field, width, height),
        { Style.Display: Display.Flex or Display.InlineFlex } => new FlexLayout(this, box, width, height).Arrange(),
        { Style.Display: Display.Grid or Display.InlineGrid } => new GridLayout(this, box, width, height).Arrange(),
        TableBox table => new TableLayout(this, table).Arrange(width, Math.Max(height.Definite ?? 0, height.Least)),
        _ => new BlockLayout(this, box, new Room(width, height.Definite), flow).Arrange(),
    };

    /// <summary>Places the title of a group of fields. It stands in the upper border, which grows with it.</summary>
    void ArrangeLegend(Box box, Box legend, Room room)
    {
        legend.SetEdges(box.ContentWidth);
        Arrange(legend, Sizes.FitContentWidth(legend, room with { Width = box.ContentWidth }), null, room);
        float line = box.Style.BorderTop.Used;
        float free = Math.Max(0, box.ContentWidth - legend.Width - legend.Margin.Across);
        bool hasAutoMargin = legend.Style.MarginLeft.IsAuto || legend.Style.MarginRight.IsAuto;
        float shift = hasAutoMargin ? Shift(box, legend, legend.Width, box.ContentWidth)
            : box.Style.Text.Align == TextAlign.CenterAll ? 0
            : LinePlacer.Indent(box.Style.Text.Align, free);
        legend.X = box.Frame.Left + legend.Margin.Left + shift;
        legend.Y = Math.Max(0, (line - legend.Height) / 2);
        box.Border = box.Border with { Top = Math.Max(line, legend.Y + legend.Height + legend.Margin.Bottom) };
    }

    static Box? FirstOption(Box list) => list.Element?.LocalName == "option"
        ? list
        : list.Children.Select(FirstOption).FirstOrDefault(option => option != null);

    /// <summary>Lays out a float and finds room for it at the side of its formatting context.</summary>
    /// <param name="top">The highest place that it may have in the box round it.</param>
    public void ArrangeFloat(Box box, Box child, Room room, Flow flow, float top)
    {
        float width = Sizes.FitContentWidth(child, room);
        Arrange(child, width, null, room);
        if (child.Style.Clear != Clear.None)
            top = Math.Max(top, flow.Floats.Bottom(child.Style.Clear) - flow.Y);
        var (x, y) = flow.Floats.Place(child.Style.Float == FloatSide.Left, width + child.Margin.Across,
            child.Height + child.Margin.Down, flow.Y + top, flow.X, flow.X + room.Width);
        box.Place(child, x - flow.X + child.Margin.Left, y - flow.Y + child.Margin.Top);
    }
}
