namespace Orvo.Pages;

/// <summary>
/// Gives every box its size and place by the visual formatting model of CSS. Numbers only: it needs no window. Each file is a chapter
/// of CSS; this one has what all boxes go through.
/// </summary>
sealed partial class PageLayout(PageFonts fonts, Viewport view, bool isQuirksMode = false, bool hasLineHeightQuirk = false)
{
    readonly TimeLimit _timeLimit = new();

    public void Arrange(Box root)
    {
        var room = new Room(view.Width, view.Height);
        SetEdges(root, room.Width);
        (root.X, root.Y) = (root.Margin.Left, root.Margin.Top);
        Arrange(root, WidthIn(root, room), null, room, Flow.New());
        ArrangePositioned(root, new ContainingBlock(view.Width, view.Height, 0, 0), root.X, root.Y);
    }

    /// <param name="width">From border to border.</param>
    /// <param name="forcedHeight">The same downwards, where the box round it decides.</param>
    /// <param name="flow">Seen from the upper left corner of the box.</param>
    void Arrange(Box box, float width, float? forcedHeight, Room room, Flow flow)
    {
        _timeLimit.Check();
        box.Width = width;
        if (box.Legend is { } legend)
            ArrangeLegend(box, legend, room);
        float inside = Math.Max(0, box.ContentWidth);
        float? height = forcedHeight is { } forced ? Math.Max(0, forced - box.Frame.Down) : HeightIn(box, room, inside);
        box.LowerMargins = default(Margins).With(box.Margin.Bottom);
        if (box.EstablishesFormattingContext)
            flow = Flow.New();
        var inner = flow.Move(box.Frame.Left, box.Frame.Top);
        float content = box is Paragraph text ? ArrangeLines(text, room with { Width = inside }, inner) : ArrangeContent(box, inside, height, inner);
        if (box.Style.LineClamp > 0)
            content = CutLines(box, box.Style.LineClamp) ?? content;
        if (box.Rows is { } rows && FirstOption(box) is { } row)
            content = rows * row.Height;
        if (box.EstablishesFormattingContext && !inner.Floats.IsEmpty)
            content = Math.Max(content, inner.Floats.Bottom(Clear.Both) - inner.Y);

        box.OwnHeight = content + box.Frame.Down;
        float natural = (height ?? content) + box.Frame.Down;
        box.Height = forcedHeight ?? LimitHeight(box, natural, room);
        if (height == null && box.Height != natural && box.IsFlexOrGrid)
            ArrangeContent(box, inside, box.Height - box.Frame.Down, inner); // its children share the room in another way
        if (box.Style.Display is Display.Block or Display.InlineBlock && box.Element?.LocalName == "button" && box.Height - box.Frame.Down > content)
            MoveContent(box, (box.Height - box.Frame.Down - content) / 2);
    }

    float ArrangeContent(Box box, float width, float? height, Flow flow) => box switch
    {
        PictureBox picture => PictureSize(picture, width, height).Height,
        FieldBox field => ArrangeField(field, width, height),
        { Style.Display: Display.Flex or Display.InlineFlex } => ArrangeFlex(box, width, height),
        { Style.Display: Display.Grid or Display.InlineGrid } => ArrangeGrid(box, width, height),
        TableBox table => ArrangeTable(table, width, height),
        _ => ArrangeBlocks(box, width, height, flow),
    };

    /// <summary>Places the title of a group of fields. It stands in the upper border, which grows with it.</summary>
    void ArrangeLegend(Box box, Box legend, Room room)
    {
        SetEdges(legend, box.ContentWidth);
        Arrange(legend, FitWidth(legend, room with { Width = box.ContentWidth }), null, room, Flow.New());
        box.Border = box.Border with { Top = Math.Max(box.Style.BorderTop.Used, legend.Height + legend.Margin.Down) };
        (legend.X, legend.Y) = (box.Frame.Left + legend.Margin.Left, Math.Max(0, (box.Style.BorderTop.Used - legend.Height) / 2) + legend.Margin.Top);
    }

    static Box? FirstOption(Box list) => list.Element?.LocalName == "option"
        ? list
        : list.Children.Select(FirstOption).FirstOrDefault(option => option != null);

    static void MoveContent(Box box, float down)
    {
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

    /// <summary>The height of the content, if the rules give one.</summary>
    static float? HeightIn(Box box, Room room, float width)
    {
        var style = box.Style;
        float frame = style.BoxSizing == BoxSizing.BorderBox ? box.Frame.Down : 0;
        if (style.Height.IsNumber && (!style.Height.IsRelative || room.Height != null))
            return Math.Max(0, style.Height.In(room.Height ?? 0) - frame);
        if (style.AspectRatio is { } ratio and > 0 && box is not PictureBox)
            return style.BoxSizing == BoxSizing.BorderBox ? Math.Max(0, (width + box.Frame.Across) / ratio - frame) : width / ratio;
        return null;
    }

    static float LimitHeight(Box box, float height, Room room)
    {
        var style = box.Style;
        float frame = style.BoxSizing == BoxSizing.BorderBox ? 0 : box.Frame.Down;
        if (style.MaxHeight.IsNumber && (!style.MaxHeight.IsRelative || room.Height != null))
            height = Math.Min(height, style.MaxHeight.In(room.Height ?? 0) + frame);
        if (style.MinHeight.IsNumber && (!style.MinHeight.IsRelative || room.Height != null))
            height = Math.Max(height, style.MinHeight.In(room.Height ?? 0) + frame);
        return Math.Max(height, box.Frame.Down);
    }
}
