namespace Orvo.Pages;

/// <summary>
/// Gives every box its size and place by the visual formatting model of CSS. Numbers only: it needs no window. Each file is a chapter
/// of CSS; this one has what all boxes go through.
/// </summary>
sealed partial class PageLayout(PageFonts fonts, Viewport view, bool isQuirksMode = false, bool hasLineHeightQuirk = false)
{
    readonly TimeLimit _timeLimit = new();

    bool IsQuirksMode => isQuirksMode;

    public void Arrange(Box root)
    {
        var room = new Room(view.Width, view.Height);
        SetEdges(root, room.Width);
        root.X = root.Margin.Left;
        root.Y = root.Margin.Top;
        Arrange(root, WidthIn(root, room), null, room);
        ArrangePositioned(root, new ContainingBlock(view.Width, view.Height, 0, 0), root.X, root.Y);
    }

    /// <param name="width">The width from border to border.</param>
    /// <param name="forcedHeight">The height from border to border, where the box round it decides.</param>
    /// <param name="outerFlow">The block formatting context round the box, seen from its upper left corner.</param>
    /// <param name="ignoresHeight">Whether the box is as high as its content, whatever its rules say.</param>
    void Arrange(Box box, float width, float? forcedHeight, Room room, Flow? outerFlow = null, bool ignoresHeight = false)
    {
        _timeLimit.Check();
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
        float content = box is Paragraph text ? ArrangeLines(text, room with { Width = inside }, flow) : ArrangeContent(box, inside, height, flow);
        if (box.Style.LineClamp > 0)
            content = CutLines(box, box.Style.LineClamp) ?? content;
        if (box.Rows is { } rows)
            content = rows * (FirstOption(box)?.Height ?? box.Style.Text.Size * 1.2f);
        if (box.Marker != null && box.FirstBaseline == null)
            content = Math.Max(content, LineHeight(box.Style)); // the marker needs a line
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
            MoveContent(box, box.IsButton ? free / 2 : Spread(box.Style.AlignContent, false, free, 1).Start);
        }
    }

    /// <summary>How high a box gets with a width. It is laid out only if nobody has asked before.</summary>
    Extent Measure(Box box, float width, float? height, Room room, bool ignoresHeight = false)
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
        var extent = new Extent(box.Height, box.OwnHeight, AlignmentOf(box.Parent!, box) == Alignment.Baseline ? box.FirstBaseline : null);
        (box.Extents ??= new(2)).Add((input, extent));
        return extent;
    }

    float ArrangeContent(Box box, float width, in HeightRange height, Flow flow) => box switch
    {
        PictureBox picture => height.Definite ?? PictureHeight(picture, width),
        FieldBox field => ArrangeField(field, width, height),
        { Style.Display: Display.Flex or Display.InlineFlex } => new FlexContainer(this, box, width, height).Arrange(),
        { Style.Display: Display.Grid or Display.InlineGrid } => ArrangeGrid(box, width, height),
        TableBox table => ArrangeTable(table, width, Math.Max(height.Definite ?? 0, height.Least)),
        _ => ArrangeBlocks(box, width, height.Definite, flow),
    };

    /// <summary>Places the title of a group of fields. It stands in the upper border, which grows with it.</summary>
    void ArrangeLegend(Box box, Box legend, Room room)
    {
        SetEdges(legend, box.ContentWidth);
        Arrange(legend, FitWidth(legend, room with { Width = box.ContentWidth }), null, room);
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

    static void MoveContent(Box box, float down)
    {
        if (down == 0)
            return;
        foreach (var child in box.Children)
            child.Y += down;
    }

    /// <param name="room">The width that shares count of, upwards and downwards too.</param>
    static void SetEdges(Box box, float room)
    {
        if (box is Paragraph)
            return;
        var style = box.Style;
        box.HasEdges = true;
        box.Margin = new Edges(style.MarginTop.In(room, 0), style.MarginRight.In(room, 0), style.MarginBottom.In(room, 0), style.MarginLeft.In(room, 0));
        if (style.Display is Display.TableRow or Display.TableRowGroup or Display.TableHeaderGroup or Display.TableFooterGroup)
            return;
        if (box.Shared != null)
        {
            box.Padding = box is TableBox ? default : PaddingOf(style, room);
            return; // settled when the table was built
        }

        box.Border = new Edges(style.BorderTop.Used, style.BorderRight.Used, style.BorderBottom.Used, style.BorderLeft.Used);
        box.Padding = PaddingOf(style, room);
    }

    static Edges PaddingOf(ComputedStyle style, float room) =>
        new(style.PaddingTop.In(room), style.PaddingRight.In(room), style.PaddingBottom.In(room), style.PaddingLeft.In(room));

    HeightRange HeightsOf(Box box, Room room, float inside, float? forced)
    {
        float? definite = forced is { } height ? Math.Max(0, height - box.Frame.Down) : HeightIn(box, room, inside);
        var range = new HeightRange(definite, LimitHeight(box, 0, room) - box.Frame.Down, LimitHeight(box, float.MaxValue, room) - box.Frame.Down);
        if (forced != null || definite == null && box.Legend == null)
            return range;
        // The title of a group of fields stands within the given height of the content.
        float inLegend = box.Legend == null || CountsBorder(box) ? 0 : box.Border.Top - box.Style.BorderTop.Used;
        return new HeightRange(definite == null ? null : Math.Max(0, range.Limit(definite.Value) - inLegend), range.Least - inLegend, range.Most - inLegend);
    }

    /// <summary>The height of the content, if the rules give one.</summary>
    /// <param name="inside">The width of the content; null while it is not known.</param>
    static float? HeightIn(Box box, Room room, float? inside)
    {
        var style = box.Style;
        float frame = CountsBorder(box) ? box.Frame.Down : 0;
        if (style.Height.IsNumber && (!style.Height.IsRelative || room.Height != null))
            return Math.Max(0, style.Height.In(room.Height ?? 0) - frame);
        return inside is { } width && RatioOf(box) is { } ratio ? HeightFromRatio(box, width + box.Frame.Across, ratio) - box.Frame.Down : null;
    }

    static float LimitHeight(Box box, float height, Room room)
    {
        var style = box.Style;
        if (style.Display == Display.TableCell)
            return Math.Max(height, box.Frame.Down);
        float frame = CountsBorder(box) ? 0 : box.Frame.Down;
        if (style.MaxHeight.IsNumber && (!style.MaxHeight.IsRelative || room.Height != null))
            height = Math.Min(height, style.MaxHeight.In(room.Height ?? 0) + frame);
        if (style.MinHeight.IsNumber && (!style.MinHeight.IsRelative || room.Height != null))
            height = Math.Max(height, style.MinHeight.In(room.Height ?? 0) + frame);
        return Math.Max(height, box.Frame.Down);
    }
}
