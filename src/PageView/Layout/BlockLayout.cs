namespace Orvo.Pages;

using static BoxAlignment;

/// <summary>
/// The layout of one block container in normal flow (CSS 2, chapter 9): its boxes stand below each other, and margins that meet become one,
/// also those of the container and its first or last child.
/// </summary>
sealed class BlockLayout(PageLayout layout, Box box, Room room, Flow flow)
{
    /// <summary>Whether nothing stands above yet, so that the margins up here were counted outside the box.</summary>
    bool _isAtTop = !box.EstablishesFormattingContext && box.Frame.Top == 0;

    /// <summary>The lower border edge of the last box, and the margins that have met below it.</summary>
    float _bottom;

    Margins _margins;

    BoxSizes Sizes => layout.Sizes;

    /// <summary>Where the next box begins.</summary>
    float Next => _bottom + (_isAtTop ? 0 : _margins.Value);

    /// <returns>The height of the content.</returns>
    public float Arrange()
    {
        foreach (var child in box.Children)
        {
            if (child == box.Legend)
                continue;
            child.SetEdges(room.Width);
            if (child is Paragraph paragraph)
                Add(paragraph);
            else if (child.Style.IsAbsolutelyPositioned)
                box.Place(child, child.Margin.Left, Next + child.Margin.Top);
            else if (child.Style.Float != FloatSide.None)
                layout.ArrangeFloat(box, child, room, flow, Next);
            else
                AddBlock(child);
        }

        return End();
    }

    void Add(Paragraph paragraph)
    {
        float top = Next;
        layout.Arrange(paragraph, room.Width, null, room, flow.Move(0, top));
        box.Place(paragraph, 0, top);
        if (paragraph.Lines.Count > 0)
            GoOn(top + paragraph.Height, default);
    }

    void AddBlock(Box child)
    {
        bool isQuirksEdge = layout.IsQuirksMode && _bottom == 0 && QuirksMargins.IsEdge(box);
        _margins = _margins.With(CollapsingMargins.Above(layout, child, room.Width, flow, Next, isQuirksEdge));
        float top = Next;
        if (child.Style.Clear != Clear.None && flow.Floats.Bottom(child.Style.Clear) - flow.Y is var clear && clear > top)
        {
            top = clear;
            GoOn(clear, default);
        }

        var place = new BlockPlace(child.Margin.Left, top, Sizes.WidthIn(child, room), room.Width);
        if ((child.EstablishesFormattingContext || child is PictureBox) && !flow.Floats.IsEmpty)
        {
            // Floats further down may leave less room for the whole box than for its first line.
            var first = Beside(child, place, height: 1);
            layout.Arrange(child, first.Width, null, room);
            place = Beside(child, place, child.Height);
        }

        layout.Arrange(child, place.Width, null, room, flow.Move(place.X + Shift(box, child, place.Width, place.Room), place.Top));
        box.Place(child, place.X + Shift(box, child, child.Width, place.Room), place.Top);
        if (CollapsingMargins.MeetThrough(child))
            _margins = _margins.With(child.LowerMargins);
        else
            GoOn(place.Top + child.Height, child.LowerMargins);
    }

    /// <returns>The height of the content. Margins at its end stand outside the box where nothing keeps them in.</returns>
    float End()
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

    /// <summary>Boxes that do not mix with floats stand beside them if they can, else below.</summary>
    BlockPlace Beside(Box child, BlockPlace place, float height)
    {
        bool isFlexible = child.Style.Width.IsAuto && child is not (PictureBox or FieldBox);
        float least = child is TableBox ? Sizes.OwnWidths(child).Min : Sizes.LimitWidth(child, 0, room.Width);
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
                return new BlockPlace(x, top, isFlexible && free >= needed ? Math.Min(place.Width, Sizes.LimitWidth(child, free, room.Width)) : place.Width,
                    free + child.Margin.Across);
            top = next;
        }
    }

    /// <param name="Room">What auto margins are shares of.</param>
    readonly record struct BlockPlace(float X, float Top, float Width, float Room);

    /// <summary>The min-content and max-content width of what is in a block container.</summary>
    public static WidthRange Widths(PageLayout layout, Box box)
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

            var widths = layout.Sizes.Contribution(child);
            bool isFloat = child.Style.Float != FloatSide.None && child is not Paragraph;
            bool standsBeside = isFloat || child is Paragraph || child.EstablishesFormattingContext;
            all = all.Below(widths with { Max = widths.Max + (standsBeside ? floating : 0) });
            floating = isFloat ? floating + widths.Max : 0; // they stand side by side if they can
        }

        return all;
    }
}
