namespace Orvo.Pages;

using AngleSharp.Html.Dom;
using static BoxAlignment;

/// <summary>How wide and high boxes are: given, limited, min-content and max-content sizes (CSS 2, chapter 10; CSS Box Sizing).</summary>
sealed partial class BoxSizes(PageLayout layout)
{
    /// <summary>The width of a box that stands below others: most fill the room.</summary>
    public float WidthIn(Box box, Room room)
    {
        if (box is PictureBox)
            return FitContentWidth(box, room);
        if (Specified(box, room.Width) is { } width)
            return LimitWidth(box, width, room.Width);
        if (WidthFromHeight(box, room) is { } shaped)
            return LimitWidth(box, shaped, room.Width);
        float free = room.Width - box.Margin.Across;
        bool isAsWideAsNeeded = box.IsAsWideAsNeeded || box.Parent != null && !Stretches(JustifySelfOf(box.Parent, box));
        return isAsWideAsNeeded ? FitContentWidth(box, room) : LimitWidth(box, LimitByHeight(box, free), room.Width);
    }

    /// <summary>The width of a box that is only as wide as it needs to be.</summary>
    /// <param name="height">The height from border to border, if the box round it has settled that.</param>
    public float FitContentWidth(Box box, Room room, float? height = null)
    {
        if (height != null && box.Style.Width.IsAuto && KeepsShape(box))
            return LimitWidth(box, IntrinsicWidths(box, room, height).Max, room.Width);
        if (box is PictureBox picture)
            return PictureSize(picture, room).Width;
        float width = Specified(box, room.Width) ?? WidthFromHeight(box, room) ?? OwnWidths(box).In(room.Width - box.Margin.Across);
        return LimitWidth(box, width, room.Width);
    }

    /// <summary>The width that the rules give a box from border to border; null for <c>auto</c>.</summary>
    public float? Specified(Box box, float room) => Specified(box, box.Style.Width, room);

    /// <returns>From border to border; null for <c>auto</c>.</returns>
    public float? Specified(Box box, Length width, float room)
    {
        if (width.IsNumber)
            return Math.Max(box.Frame.Across, width.In(room) + (CountsBorder(box) ? 0 : box.Frame.Across));
        if (!width.IsIntrinsic)
            return null;
        var unknownHeight = new Room(room, null);
        var widths = IntrinsicWidths(box, unknownHeight, HeightIn(box, unknownHeight, null) + box.Frame.Down);
        return width == Length.MinContent ? widths.Min : width == Length.MaxContent ? widths.Max : widths.In(room - box.Margin.Across);
    }

    /// <summary>The min-content and max-content width of a box from border to border, whatever width it is given.</summary>
    /// <param name="height">The height from border to border, if it is settled. Boxes that keep their shape follow it.</param>
    public WidthRange IntrinsicWidths(Box box, Room room, float? height)
    {
        if (box is PictureBox picture)
        {
            float natural = PictureWidth(picture, height, room);
            return new WidthRange(natural, natural);
        }

        if (RatioOf(box) is { } ratio && height != null)
        {
            float shaped = ShapedWidth(box, height.Value, ratio, room);
            return new WidthRange(shaped, shaped);
        }

        return Widths(box, ignoresWidth: true);
    }

    /// <summary>Applies <c>min-width</c> and <c>max-width</c> to a width from border to border.</summary>
    public float LimitWidth(Box box, float width, float room)
    {
        bool knowsRoom = !float.IsInfinity(room); // else shares of it limit nothing
        if (!box.Style.MaxWidth.IsAuto && (knowsRoom || !box.Style.MaxWidth.IsRelative))
            width = Math.Min(width, Specified(box, box.Style.MaxWidth, room)!.Value);
        if (!box.Style.MinWidth.IsAuto && (knowsRoom || !box.Style.MinWidth.IsRelative))
            width = Math.Max(width, Specified(box, box.Style.MinWidth, room)!.Value);
        if (box is not TableBox table)
            return Math.Max(width, box.Frame.Across);
        Widths(table);
        return Math.Max(width, table.Narrowest); // whatever the page says
    }

    public static bool CountsBorder(Box box) => box.Style.BoxSizing == BoxSizing.BorderBox;

    /// <summary>What a box adds to the width of the box round it, while that depends on the content.</summary>
    public WidthRange Contribution(Box box) => Widths(box) + FixedMargins(box);

    public static float FixedMargins(Box box) => box is Paragraph ? 0 : box.Style.MarginLeft.In(0, 0) + box.Style.MarginRight.In(0, 0);

    /// <summary>How narrow and how wide a box gets in a room that is known, so that shares of it in the padding count.</summary>
    public WidthRange OwnWidths(Box box) => Widths(box) + RelativePadding(box);

    public static float RelativePadding(Box box)
    {
        var left = box.Style.PaddingLeft;
        var right = box.Style.PaddingRight;
        return box is Paragraph || !left.IsRelative && !right.IsRelative ? 0 : box.Padding.Across - left.In(0) - right.In(0);
    }

    /// <summary>The min-content and max-content width from border to border, without margins.</summary>
    /// <param name="ignoresWidth">Only for the box itself: its limits don't count either, but shares of the room in its padding do.</param>
    public WidthRange Widths(Box box, bool ignoresWidth = false)
    {
        if (box.KnownWidths is { } known && !ignoresWidth)
            return known;
        layout.TimeLimit.Check();
        if (!box.HasEdges)
            box.SetEdges(0); // shares of a room that is not known yet count as nothing
        var style = box.Style;
        WidthRange widths;
        if (!ignoresWidth && style.Width.IsPixels)
        {
            float width = Specified(box, 0)!.Value;
            widths = new WidthRange(width, width);
            if (box is TableBox)
                widths = widths.Below(new WidthRange(ContentWidths(box).Min + box.Frame.Across, 0));
        }
        else if (box is PictureBox picture)
        {
            float width = PictureSize(picture, new Room(float.PositiveInfinity, null)).Width;
            widths = new WidthRange(style.Width.IsRelative || style.MaxWidth.IsRelative ? 0 : width, width);
        }
        else if (!ignoresWidth && WidthFromHeight(box, default) is { } shaped)
        {
            widths = new WidthRange(shaped, shaped);
        }
        else
        {
            widths = ContentWidths(box) + box.Frame.Across;
            widths = new WidthRange(LimitByHeight(box, widths.Min), LimitByHeight(box, widths.Max));
            if (box is FieldBox && (style.Width.IsRelative || style.MaxWidth.IsRelative))
                widths = widths with { Min = 0 }; // fields with a share of the room give way
        }

        if (ignoresWidth)
            return widths;
        if (style.Width == Length.MinContent)
            widths = widths with { Max = widths.Min };
        else if (style.Width == Length.MaxContent)
            widths = widths with { Min = widths.Max };
        if (LimitsContent(style.MaxWidth))
        {
            float most = Math.Max(Specified(box, style.MaxWidth, 0)!.Value, (box as TableBox)?.Narrowest ?? 0);
            widths = new WidthRange(Math.Min(widths.Min, most), Math.Min(widths.Max, most));
        }

        if (LimitsContent(style.MinWidth))
        {
            float least = Specified(box, style.MinWidth, 0)!.Value;
            widths = new WidthRange(Math.Max(widths.Min, least), Math.Max(widths.Max, least));
        }

        widths += -RelativePadding(box);
        box.KnownWidths = widths;
        return widths;
    }

    /// <summary>Whether a limit is known without a room.</summary>
    static bool LimitsContent(Length limit) => limit.IsPixels || limit == Length.MinContent || limit == Length.MaxContent;

    /// <summary>The min-content and max-content width of what is in a box.</summary>
    public WidthRange ContentWidths(Box box) => box switch
    {
        Paragraph paragraph => layout.Lines.Widths(paragraph),
        FieldBox field => layout.Fields.Widths(field),
        { Style.Display: Display.Flex or Display.InlineFlex } => FlexLayout.Widths(layout, box),
        { Style.Display: Display.Grid or Display.InlineGrid } => new GridLayout(layout, box, null, new HeightRange(null, 0, float.MaxValue)).Widths(),
        TableBox table => new TableLayout(layout, table).Widths(),
        { Element: IHtmlInputElement { Type: "file" } } => layout.Fields.FileWidth(box),
        _ => BlockLayout.Widths(layout, box),
    };
}
