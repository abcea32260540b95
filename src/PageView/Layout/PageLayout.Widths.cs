namespace Orvo.Pages;

using AngleSharp.Html.Dom;

/// <content>Widths (CSS 2, chapter 10; CSS Box Sizing): given, limited, min-content and max-content ones, and the sizes of replaced elements.</content>
sealed partial class PageLayout
{
    static readonly SKSize UnknownPicture = new(300, 150);

    /// <summary>The width of a box that stands below others: most fill the room.</summary>
    float WidthIn(Box box, Room room)
    {
        if (box is PictureBox)
            return FitWidth(box, room);
        if (Specified(box, room.Width) is { } width)
            return LimitWidth(box, width, room.Width);
        if (WidthFromHeight(box, room) is { } shaped)
            return LimitWidth(box, shaped, room.Width);
        float free = room.Width - box.Margin.Across;
        bool isAsWideAsNeeded = box.IsAsWideAsNeeded || box.Parent != null && !Stretches(AlignmentAcross(box.Parent, box));
        return isAsWideAsNeeded ? FitWidth(box, room) : LimitWidth(box, LimitByHeight(box, free), room.Width);
    }

    /// <summary>The width of a box that is only as wide as it needs to be.</summary>
    /// <param name="height">The height from border to border, if the box round it has settled that.</param>
    float FitWidth(Box box, Room room, float? height = null)
    {
        if (height != null && box.Style.Width.IsAuto && KeepsShape(box))
            return LimitWidth(box, IntrinsicWidths(box, room, height).Max, room.Width);
        if (box is PictureBox picture)
            return PictureSize(picture, room).Width;
        float width = Specified(box, room.Width) ?? WidthFromHeight(box, room) ?? OwnWidths(box).In(room.Width - box.Margin.Across);
        return LimitWidth(box, width, room.Width);
    }

    float? Specified(Box box, float room) => Specified(box, box.Style.Width, room);

    /// <returns>From border to border; null for <c>auto</c>.</returns>
    float? Specified(Box box, Length width, float room)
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
    WidthRange IntrinsicWidths(Box box, Room room, float? height)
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

    float LimitWidth(Box box, float width, float room)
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

    static bool CountsBorder(Box box) => box.Style.BoxSizing == BoxSizing.BorderBox;

    /// <summary>What a box adds to the width of the box round it, while that depends on the content.</summary>
    WidthRange OuterWidths(Box box) => Widths(box) + FixedMargins(box);

    static float FixedMargins(Box box) => box is Paragraph ? 0 : box.Style.MarginLeft.In(0, 0) + box.Style.MarginRight.In(0, 0);

    /// <summary>How narrow and how wide a box gets in a room that is known, so that shares of it in the padding count.</summary>
    WidthRange OwnWidths(Box box) => Widths(box) + RelativePadding(box);

    static float RelativePadding(Box box)
    {
        var left = box.Style.PaddingLeft;
        var right = box.Style.PaddingRight;
        return box is Paragraph || !left.IsRelative && !right.IsRelative ? 0 : box.Padding.Across - left.In(0) - right.In(0);
    }

    /// <summary>The min-content and max-content width from border to border, without margins.</summary>
    /// <param name="ignoresWidth">Only for the box itself: its limits don't count either, but shares of the room in its padding do.</param>
    WidthRange Widths(Box box, bool ignoresWidth = false)
    {
        if (box.KnownWidths is { } known && !ignoresWidth)
            return known;
        _timeLimit.Check();
        if (!box.HasEdges)
            SetEdges(box, 0); // shares of a room that is not known yet count as nothing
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

    WidthRange ContentWidths(Box box) => box switch
    {
        Paragraph paragraph => LineWidths(paragraph),
        FieldBox field => FieldWidths(field),
        { Style.Display: Display.Flex or Display.InlineFlex } => FlexWidths(box),
        { Style.Display: Display.Grid or Display.InlineGrid } => GridWidths(box),
        TableBox table => TableWidths(table),
        { Element: IHtmlInputElement { Type: "file" } } => FileWidths(box),
        _ => BlockWidths(box),
    };

    WidthRange BlockWidths(Box box)
    {
        var all = default(WidthRange);
        float floating = 0;
        foreach (var child in box.Children)
        {
            if (child.Style.IsAbsolutelyPositioned && child is not Paragraph)
                continue;
            if (child.Style.Clear != Clear.None)
            {
                all = all.Below(new WidthRange(0, floating));
                floating = 0;
            }

            var widths = OuterWidths(child);
            bool isFloat = child.Style.Float != FloatSide.None && child is not Paragraph;
            bool standsBeside = isFloat || child is Paragraph || child.EstablishesFormattingContext;
            all = all.Below(widths with { Max = widths.Max + (standsBeside ? floating : 0) });
            floating = isFloat ? floating + widths.Max : 0; // they stand side by side if they can
        }

        return all;
    }

    /// <summary>The size of a replaced element from border to border.</summary>
    SKSize PictureSize(PictureBox box, Room room)
    {
        var style = box.Style;
        var frame = box.Frame;
        bool knowsRoom = !float.IsInfinity(room.Width);
        float? width = style.Width.IsNumber && (!style.Width.IsRelative || knowsRoom) ? Specified(box, room.Width)!.Value - frame.Across : null;
        float? height = HeightIn(box, room, null);
        var natural = NaturalSize(box, room.Width - box.Margin.Across - frame.Across);
        float? ratio = RatioOf(box, natural);
        float Across(float size) => LimitWidth(box, size + frame.Across, room.Width) - frame.Across;
        float Down(float size) => LimitHeight(box, size + frame.Down, room) - frame.Down;

        if (width == null && height == null && ratio is { } shape)
        {
            // The size that keeps the shape, unless both limits forbid it.
            float wide = Across(natural.Width), high = Down(natural.Width / shape);
            bool isLimitedAcross = wide != natural.Width, isLimitedDown = high != natural.Width / shape;
            if (isLimitedAcross && (!isLimitedDown || (wide < natural.Width) == (wide / shape < high)))
                high = Down(wide / shape);
            else if (isLimitedDown)
                wide = Across(high * shape);
            return new SKSize(wide + frame.Across, high + frame.Down);
        }

        float across = Across(width ?? (height != null && ratio != null ? Down(height.Value) * ratio.Value : natural.Width));
        float down = Down(height ?? (ratio != null ? across / ratio.Value : natural.Height));
        return new SKSize(across + frame.Across, down + frame.Down);
    }

    /// <summary>The width from border to border that a replaced element has by itself, or by a height that is settled.</summary>
    float PictureWidth(PictureBox box, float? height, Room room)
    {
        var natural = NaturalSize(box, room.Width - box.Margin.Across - box.Frame.Across);
        if (RatioOf(box, natural) is not { } ratio)
            return natural.Width + box.Frame.Across;
        return (LimitHeight(box, height ?? natural.Width / ratio + box.Frame.Down, room) - box.Frame.Down) * ratio + box.Frame.Across;
    }

    /// <summary>The height that belongs to a width which is settled; both without the frame.</summary>
    static float PictureHeight(PictureBox box, float width)
    {
        var natural = NaturalSize(box, width);
        return RatioOf(box, natural) is { } ratio ? width / ratio : natural.Height;
    }

    /// <summary>Width by height. Frames and films have a size to begin with, but no shape to keep.</summary>
    static float? RatioOf(PictureBox box, SKSize natural) =>
        box.Style.AspectRatio ?? (box.Natural != null && natural is { Width: > 0, Height: > 0 } ? natural.Width / natural.Height : box.Shape);

    static SKSize NaturalSize(PictureBox box, float room)
    {
        if (box.Natural is { } natural)
            return natural;
        if (box.Shape is { } shape)
            return float.IsInfinity(room) ? new SKSize(UnknownPicture.Width, UnknownPicture.Width / shape) : new SKSize(room, room / shape);
        return box.Element?.LocalName is "iframe" or "video" or "object" or "embed" or "svg" ? UnknownPicture : default;
    }
}
