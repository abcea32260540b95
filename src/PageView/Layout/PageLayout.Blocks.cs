namespace Orvo.Pages;

/// <content>Normal flow and floats (CSS 2, chapter 9): boxes below each other, and margins that collapse (8.3.1).</content>
sealed partial class PageLayout
{
    /// <summary>Boxes below each other. Margins that meet become one, also those of a box and its first or last child.</summary>
    float ArrangeBlocks(Box box, float width, float? height, Flow flow)
    {
        var room = new Room(width, height);
        bool isSealed = box.EstablishesFormattingContext;
        bool isAtTop = !isSealed && box.Frame.Top == 0; // then the first margin was counted outside
        float y = 0;
        var margins = default(Margins);
        foreach (var child in box.Children)
        {
            if (child == box.Legend)
                continue;
            SetEdges(child, width);
            float top = y + (isAtTop ? 0 : margins.Value);
            if (child.Style.IsAbsolutelyPositioned && child is not Paragraph)
            {
                Move(box, child, child.Margin.Left, top + child.Margin.Top);
                continue;
            }

            if (child.Style.Float != FloatSide.None && child is not Paragraph)
            {
                ArrangeFloat(box, child, room, flow, top);
                continue;
            }

            if (child is Paragraph paragraph)
            {
                Arrange(child, width, null, room, flow.Move(0, top));
                Move(box, child, 0, top);
                if (paragraph.Lines.Count > 0)
                    (y, margins, isAtTop) = (top + child.Height, default, false);
                continue;
            }

            margins = margins.With(UpperMargins(child, width, isQuirksMode && y == 0 && QuirksMargins.IsEdge(box)));
            top = y + (isAtTop ? 0 : margins.Value);
            if (child.Style.Clear != Clear.None && flow.Floats.Bottom(child.Style.Clear) - flow.Y is var clear && clear > top)
                (top, y, margins, isAtTop) = (clear, clear, default, false);

            float wide = WidthIn(child, room), x = child.Margin.Left;
            var inside = room;
            if (child.EstablishesFormattingContext && !flow.Floats.IsEmpty)
                (x, top, wide, inside) = Beside(child, room, flow, top, wide);
            Arrange(child, wide, null, inside, flow.Move(x, top));
            Move(box, child, x + Shift(box, child, inside.Width), top);
            if (MarginsCollapseThrough(child))
            {
                margins = margins.With(child.LowerMargins);
                continue;
            }

            (y, margins, isAtTop) = (top + child.Height, child.LowerMargins, false);
        }

        if (!isSealed && box.Frame.Bottom == 0 && height == null && !box.Style.MinHeight.IsNumber)
        {
            box.LowerMargins = box.LowerMargins.With(margins);
            return y;
        }

        bool endsCommon = isQuirksMode && box.Style.Display == Display.TableCell && box.Children.FindLast(child => child is not Paragraph) is { } last
            && QuirksMargins.IsCommon(last, margins.Value);
        return y + (isAtTop || endsCommon ? 0 : margins.Value);
    }

    static void Move(Box box, Box child, float x, float y) => (child.X, child.Y) = (box.Frame.Left + x, box.Frame.Top + y);

    /// <summary>Margins that the page leaves open put a box in the middle or at the right.</summary>
    static float Shift(Box box, Box child, float room)
    {
        float free = room - child.Width - child.Margin.Across;
        if (free <= 0)
            return 0;
        if (child.Style.MarginLeft.IsAuto)
            return child.Style.MarginRight.IsAuto ? free / 2 : free;
        return box.Style.Text.Align == TextAlign.CenterAll && !child.Style.MarginRight.IsAuto ? free / 2 : 0;
    }

    /// <summary>Boxes that do not mix with floats stand beside them if they can, else below.</summary>
    (float X, float Top, float Width, Room Room) Beside(Box child, Room room, Flow flow, float top, float width)
    {
        bool isFlexible = child.Style.Width.IsAuto && child is not (PictureBox or FieldBox);
        float needed = isFlexible ? Math.Min(width, Widths(child).Min) : width;
        while (true)
        {
            var (left, right) = flow.EdgesAt(top, 1, room.Width);
            float x = left > 0 ? Math.Max(left, child.Margin.Left) : child.Margin.Left;
            float free = (right < room.Width ? Math.Min(right, room.Width - child.Margin.Right) : room.Width - child.Margin.Right) - x;
            float next = flow.Floats.NextAfter(flow.Y + top) - flow.Y;
            if (free >= needed - 0.01f || float.IsInfinity(next))
                return (x, top, isFlexible && free >= needed ? Math.Min(width, LimitWidth(child, free, room.Width)) : width,
                    room with { Width = isFlexible ? room.Width : Math.Min(room.Width, right - left + child.Margin.Across) });
            top = next;
        }
    }

    void ArrangeFloat(Box box, Box child, Room room, Flow flow, float top)
    {
        float width = FitWidth(child, room);
        Arrange(child, width, null, room);
        if (child.Style.Clear != Clear.None)
            top = Math.Max(top, flow.Floats.Bottom(child.Style.Clear) - flow.Y);
        var (x, y) = flow.Floats.Place(child.Style.Float == FloatSide.Left, width + child.Margin.Across,
            child.Height + child.Margin.Down, flow.Y + top, flow.X, flow.X + room.Width);
        Move(box, child, x - flow.X + child.Margin.Left, y - flow.Y + child.Margin.Top);
    }

    /// <summary>Its own upper margin and those of its first children, as far as nothing stands between them.</summary>
    /// <param name="isQuirksEdge">Whether common margins do not count here.</param>
    Margins UpperMargins(Box box, float room, bool isQuirksEdge = false)
    {
        var margins = default(Margins).With(isQuirksEdge && QuirksMargins.IsCommon(box, box.Margin.Top) ? 0 : box.Margin.Top);
        isQuirksEdge |= isQuirksMode && QuirksMargins.IsEdge(box);
        if (box.EstablishesFormattingContext || box.Frame.Top > 0 || box is PictureBox)
            return margins;
        foreach (var child in box.Children)
        {
            if (child is Paragraph paragraph)
            {
                if (IsBlank(paragraph))
                    continue;
                break;
            }

            if (child.Style.IsAbsolutelyPositioned || child.Style.Float != FloatSide.None)
                continue;
            SetEdges(child, room);
            margins = margins.With(UpperMargins(child, room, isQuirksEdge));
            if (!IsEmpty(child))
                break;
            margins = margins.With(child.Margin.Bottom);
        }

        return margins;
    }

    /// <summary>Whether the margins above and below a box meet right through it.</summary>
    static bool MarginsCollapseThrough(Box box) => box.Height == 0 && !box.EstablishesFormattingContext && IsEmpty(box);

    static bool IsEmpty(Box box) => box is not (PictureBox or FieldBox) && !box.EstablishesFormattingContext && box.Frame.Down == 0
        && (box.Style.Height.IsAuto || box.Style.Height.Pixels == 0) && !(box.Style.MinHeight.IsNumber && box.Style.MinHeight.Pixels > 0)
        && box.Children.TrueForAll(child => child is Paragraph paragraph
            ? IsBlank(paragraph)
            : child.Style.IsAbsolutelyPositioned || child.Style.Float != FloatSide.None || IsEmpty(child));

    static bool IsBlank(Paragraph paragraph) => paragraph.Items.TrueForAll(item => item switch
    {
        TextItem text => !text.Inline.Style.Text.KeepsSpaces && string.IsNullOrWhiteSpace(text.Text) && !text.Text.Contains('\u00a0'),
        BoxItem { Box.Style: var style } => style.IsAbsolutelyPositioned || style.Float != FloatSide.None,
        EdgeItem => true,
        _ => false,
    });
}
