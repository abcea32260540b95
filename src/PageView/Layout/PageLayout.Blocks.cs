namespace Orvo.Pages;

/// <content>Normal flow and floats (CSS 2, chapter 9): boxes below each other, and margins that collapse (8.3.1).</content>
sealed partial class PageLayout
{
    float ArrangeBlocks(Box box, float width, float? height, Flow flow)
    {
        var stack = new BlockStack(this, box, new Room(width, height), flow);
        foreach (var child in box.Children)
        {
            if (child == box.Legend)
                continue;
            SetEdges(child, width);
            if (child is Paragraph paragraph)
                stack.Add(paragraph);
            else if (child.Style.IsAbsolutelyPositioned)
                stack.AddPositioned(child);
            else if (child.Style.Float != FloatSide.None)
                stack.AddFloat(child);
            else
                stack.AddBlock(child);
        }

        return stack.End();
    }

    /// <summary>Boxes below each other. Margins that meet become one, also those of a box and its first or last child.</summary>
    sealed class BlockStack(PageLayout layout, Box box, Room room, Flow flow)
    {
        /// <summary>Whether nothing stands above yet, so that the margins up here were counted outside the box.</summary>
        bool _isAtTop = !box.EstablishesFormattingContext && box.Frame.Top == 0;

        /// <summary>The lower border edge of the last box, and the margins that have met below it.</summary>
        float _bottom;

        Margins _margins;

        float Next => _bottom + (_isAtTop ? 0 : _margins.Value);

        public void AddPositioned(Box child) => Move(box, child, child.Margin.Left, Next + child.Margin.Top);

        public void AddFloat(Box child) => layout.ArrangeFloat(box, child, room, flow, Next);

        public void Add(Paragraph paragraph)
        {
            float top = Next;
            layout.Arrange(paragraph, room.Width, null, room, flow.Move(0, top));
            Move(box, paragraph, 0, top);
            if (paragraph.Lines.Count > 0)
                GoOn(top + paragraph.Height, default);
        }

        public void AddBlock(Box child)
        {
            bool isQuirksEdge = layout.IsQuirksMode && _bottom == 0 && QuirksMargins.IsEdge(box);
            _margins = _margins.With(layout.UpperMargins(child, room.Width, flow, Next, isQuirksEdge));
            float top = Next;
            if (child.Style.Clear != Clear.None && flow.Floats.Bottom(child.Style.Clear) - flow.Y is var clear && clear > top)
            {
                top = clear;
                GoOn(clear, default);
            }

            var place = new BlockPlace(child.Margin.Left, top, layout.WidthIn(child, room), room.Width);
            if ((child.EstablishesFormattingContext || child is PictureBox) && !flow.Floats.IsEmpty)
            {
                // Floats further down may leave less room for the whole box than for its first line.
                var first = layout.Beside(child, room, flow, place, height: 1);
                layout.Arrange(child, first.Width, null, room);
                place = layout.Beside(child, room, flow, place, child.Height);
            }

            layout.Arrange(child, place.Width, null, room, flow.Move(place.X + Shift(box, child, place.Width, place.Room), place.Top));
            Move(box, child, place.X + Shift(box, child, child.Width, place.Room), place.Top);
            if (MarginsCollapseThrough(child))
                _margins = _margins.With(child.LowerMargins);
            else
                GoOn(place.Top + child.Height, child.LowerMargins);
        }

        /// <returns>The height of the content. Margins at its end stand outside the box where nothing keeps them in.</returns>
        public float End()
        {
            if (!box.EstablishesFormattingContext && box.Frame.Bottom == 0)
            {
                box.LowerMargins = box.LowerMargins.With(_margins);
                return _bottom;
            }

            bool endsCommon = layout.IsQuirksMode && box.Style.Display == Display.TableCell
                && box.Children.FindLast(child => child is not Paragraph) is { } last && QuirksMargins.IsCommon(last, _margins.Value);
            return Math.Max(0, endsCommon ? _bottom : Next);
        }

        void GoOn(float bottom, Margins margins)
        {
            _bottom = bottom;
            _margins = margins;
            _isAtTop = false;
        }
    }

    /// <param name="Room">What auto margins are shares of.</param>
    readonly record struct BlockPlace(float X, float Top, float Width, float Room);

    static void Move(Box box, Box child, float x, float y)
    {
        child.X = box.Frame.Left + x;
        child.Y = box.Frame.Top + y;
    }

    /// <summary>Margins that the page leaves open put a box in the middle or at the right.</summary>
    static float Shift(Box box, Box child, float width, float room)
    {
        float free = room - width - child.Margin.Across;
        if (child.Style.MarginLeft.IsAuto)
            return Math.Max(0, child.Style.MarginRight.IsAuto ? free / 2 : free);
        if (child.Style.MarginRight.IsAuto)
            return 0;
        return box.Style.Text.Align == TextAlign.CenterAll ? Math.Max(0, free / 2) : Shift(AlignmentAcross(box, child), free);
    }

    /// <summary>Boxes that do not mix with floats stand beside them if they can, else below.</summary>
    BlockPlace Beside(Box child, Room room, Flow flow, BlockPlace place, float height)
    {
        bool isFlexible = child.Style.Width.IsAuto && child is not (PictureBox or FieldBox);
        float least = child is TableBox ? OwnWidths(child).Min : LimitWidth(child, 0, room.Width);
        float needed = isFlexible ? Math.Min(place.Width, least) : place.Width, top = place.Top;
        while (true)
        {
            var (left, right) = flow.EdgesAt(top, height, room.Width);
            float x = left > 0 ? Math.Max(left, child.Margin.Left) : child.Margin.Left;
            // One float may leave no room at all, which is enough for an empty box; two may lie one above the other.
            bool overlaps = left > 0 && right < room.Width && right < left;
            float free = (overlaps ? right : Math.Max(left, Math.Min(right, room.Width - child.Margin.Right))) - x;
            float next = flow.Floats.NextAfter(flow.Y + top) - flow.Y;
            bool isAlone = left <= 0 && right >= room.Width;
            if (free >= needed - 0.01f || isAlone || float.IsInfinity(next))
                return new BlockPlace(x, top, isFlexible && free >= needed ? Math.Min(place.Width, LimitWidth(child, free, room.Width)) : place.Width,
                    free + child.Margin.Across);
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

    /// <summary>The upper margin of a box and those of its first children, as far as nothing stands between them.</summary>
    /// <param name="top">Where the box would begin without them.</param>
    /// <param name="isQuirksEdge">Whether common margins do not count here.</param>
    Margins UpperMargins(Box box, float room, Flow flow, float top, bool isQuirksEdge = false)
    {
        var margins = default(Margins).With(isQuirksEdge && QuirksMargins.IsCommon(box, box.Margin.Top) ? 0 : box.Margin.Top);
        isQuirksEdge |= isQuirksMode && QuirksMargins.IsEdge(box);
        if (box.EstablishesFormattingContext || box.Frame.Top > 0 || box is PictureBox)
            return margins;
        float inside = WidthIn(box, new Room(room, null)) - box.Frame.Across;
        var floats = default((bool Left, bool Right));
        foreach (var child in box.Children)
        {
            if (child is Paragraph paragraph)
            {
                if (IsBlank(paragraph))
                    continue;
                break;
            }

            if (child.Style.IsAbsolutelyPositioned)
                continue;
            if (child.Style.Float != FloatSide.None)
            {
                floats = child.Style.Float == FloatSide.Left ? floats with { Left = true } : floats with { Right = true };
                continue;
            }

            // Clearance keeps the margins apart.
            bool followsFloat = child.Style.Clear != Clear.Right && floats.Left || child.Style.Clear != Clear.Left && floats.Right;
            if (child.Style.Clear != Clear.None && (followsFloat || flow.Floats.Bottom(child.Style.Clear) - flow.Y > top + margins.Value))
                break;
            SetEdges(child, inside);
            margins = margins.With(UpperMargins(child, inside, flow, top, isQuirksEdge));
            if (!IsEmpty(child))
                break;
            margins = margins.With(child.Margin.Bottom);
        }

        return margins;
    }

    /// <summary>Whether the margins above and below a box meet right through it.</summary>
    static bool MarginsCollapseThrough(Box box) => box.Height == 0 && !box.EstablishesFormattingContext && IsEmpty(box);

    static bool IsEmpty(Box box) => box is not (PictureBox or FieldBox) && !box.EstablishesFormattingContext && box.Frame.Down == 0 && box.Marker == null
        && HasNoHeight(box) && RatioOf(box) == null && !(box.Style.MinHeight.IsNumber && box.Style.MinHeight.Pixels > 0)
        && box.Children.TrueForAll(child => child is Paragraph paragraph
            ? IsBlank(paragraph)
            : child.Style.IsAbsolutelyPositioned || child.Style.Float != FloatSide.None || IsEmpty(child));

    /// <summary>Shares of a height that the content decides count as none.</summary>
    static bool HasNoHeight(Box box) => box.Style.Height is { IsRelative: true }
        ? box.Parent is not { Style.Height.IsPixels: true }
        : box.Style.Height.IsAuto || box.Style.Height.Pixels == 0;

    static bool IsBlank(Paragraph paragraph) => paragraph.Items.TrueForAll(item => item switch
    {
        TextItem text => !text.Inline.Style.Text.KeepsSpaces && string.IsNullOrWhiteSpace(text.Text) && !text.Text.Contains('\u00a0'),
        BoxItem { Box.Style: var style } => style.IsAbsolutelyPositioned || style.Float != FloatSide.None,
        EdgeItem => true,
        _ => false,
    });
}
