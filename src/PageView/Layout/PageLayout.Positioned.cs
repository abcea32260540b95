/*
 * Walks the box tree from the top down and gives each absolutely positioned box, paragraphs
 * excepted, its size and place. The containing block travels along, in the coordinates of the box
 * being visited, as does that box's offset from the page. Such a child first gets its width and
 * perhaps a height, is then laid out, and is last moved along each axis by its insets. An axis
 * without insets keeps the static position, which a flex container or grid works out as for an
 * only child.
 */
namespace Orvo.Pages;

/// <content>Absolute positioning (CSS Positioned Layout): boxes outside the flow, placed by their containing block.</content>
sealed partial class PageLayout
{
    /// <summary>Places the boxes that stand outside the flow, now that everything round them has its size.</summary>
    /// <param name="block">Seen from the upper left corner of the box.</param>
    /// <param name="left">How far the box is from the left edge of the page.</param>
    void ArrangePositioned(Box box, ContainingBlock block, float left, float top)
    {
        if (box.Parent != null && (box.Style.IsPositioned || box.Style.IsTransformed) && box is not Paragraph)
            block = ContainingBlock.Of(box);
        foreach (var child in box.Children)
        {
            if (child.Style.IsAbsolutelyPositioned && child is not Paragraph)
            {
                // The view has to be described as this box sees it: for a box at 30, 200 on the
                // page, it begins at -30, -200.
                if (child.Style.Position == Position.Fixed)
                    Place(child, new ContainingBlock(view.Width, view.Height, -left, -top));
                else
                    Place(child, box is Paragraph paragraph ? ContainingBlockInText(paragraph, child, block) : block);
            }

            // Comes after Place, which moves the child: the block and the offsets handed down must
            // start from its final position.
            ArrangePositioned(child, block.From(child), left + child.X, top + child.Y);
        }
    }

    void Place(Box box, ContainingBlock block)
    {
        var style = box.Style;
        var room = new Room(block.Width, block.Height);
        // Read before SetEdges works out the margins again, as X still includes the earlier one. X
        // 50, margin 10 and a block beginning at 20 give 20.
        float staticLeft = box.X - box.Margin.Left - block.X;
        float staticTop = box.Y - box.Margin.Top - block.Y;
        SetEdges(box, block.Width);
        var (left, right) = InsetsOf(style, Axis.Horizontal, block.Width);
        var (top, bottom) = InsetsOf(style, Axis.Vertical, block.Height);
        bool isFlexible = box is not (PictureBox or FieldBox or TableBox) && box.Element?.LocalName is not ("button" or "input" or "select");

        // Without a left inset the room begins at the static position, or at the block's edge if
        // right is given. In a block of 400 with static left 50, no insets leave 350; right 20
        // alone leaves 380.
        float across = block.Width - (left ?? (right == null ? staticLeft : 0)) - (right ?? 0);
        float down = block.Height - (top ?? 0) - (bottom ?? 0);
        // Two insets stretch an auto height: a block of 300 with top 10, bottom 20 and margins of
        // 10 in all makes 260, before limits. Null leaves the height to Arrange.
        float? height = top != null && bottom != null && style.Height.IsAuto && isFlexible ? LimitHeight(box, down - box.Margin.Down, room) : null;
        float width;
        if (box is PictureBox picture)
            width = PictureSize(picture, room).Width;
        else if (Specified(box, room.Width) is { } given)
            width = LimitWidth(box, given, room.Width);
        else if ((left == null || right == null) && WidthFromHeight(box, room, height) is { } shaped)
            width = LimitWidth(box, shaped, room.Width);
        else
            width = LimitWidth(box, left != null && right != null && isFlexible ? across - box.Margin.Across
                : OwnWidths(box).In(across - box.Margin.Across), room.Width);
        Arrange(box, width, height, room);

        // Sets the position on both axes, so it must precede the insets, which then replace it
        // only where they are given.
        if (box.Parent is { IsFlexOrGrid: true } parent)
            AlignAlone(parent, box);
        Place(box, Axis.Horizontal, left, right, block.X, block.Width);
        Place(box, Axis.Vertical, top, bottom, block.Y, block.Height);
    }

    static (float? Start, float? End) InsetsOf(ComputedStyle style, Axis axis, float size)
    {
        Length start = axis.InsetStartOf(style), end = axis.InsetEndOf(style);
        return (start.IsNumber ? start.In(size) : null, end.IsNumber ? end.In(size) : null);
    }

    /// <param name="origin">Where the containing block begins, seen from the box round this one.</param>
    static void Place(Box box, Axis axis, float? start, float? end, float origin, float size)
    {
        float outer = axis.SizeOf(box) + axis.MarginsOf(box);
        if (start is { } from)
        {
            // Auto margins share what two insets leave over. Size 400, insets 10 and 30 and an
            // outer size of 200 leave 160: two auto margins shift by 80, an auto start margin
            // alone by 160. Otherwise the start inset decides. A box too large to be centred keeps
            // to its start horizontally, but sticks out on both sides vertically.
            float free = end is { } to ? size - from - to - outer : 0;
            bool centers = axis.HasAutoStart(box.Style) && axis.HasAutoEnd(box.Style);
            float shift = centers ? free / 2 : axis.HasAutoStart(box.Style) ? free : 0;
            axis.Move(box, origin + from + (axis.IsHorizontal && centers ? Math.Max(0, shift) : shift));
        }
        else if (end is { } to)
        {
            axis.Move(box, origin + size - to - outer);
        }
    }

    /// <summary>The static position in a flex container or a grid: the box stands where it would be as the only child.</summary>
    static void AlignAlone(Box parent, Box box)
    {
        var style = parent.Style;
        bool isFlex = style.Display is Display.Flex or Display.InlineFlex;
        var main = new Axis(!isFlex || style.FlexDirection is FlexDirection.Row or FlexDirection.RowReverse);
        bool isReverse = isFlex && style.FlexDirection is FlexDirection.RowReverse or FlexDirection.ColumnReverse;
        bool isWrapReverse = isFlex && style.FlexWrap == FlexWrap.WrapReverse;
        Align(main, isFlex ? JustificationOf(style) : AlignmentAcross(parent, box), isReverse);
        Align(main.Other, AlignmentOf(parent, box), isWrapReverse);

        void Align(Axis axis, Alignment how, bool isFromEnd)
        {
            float free = axis.SizeOf(parent) - axis.FrameOf(parent) - axis.SizeOf(box) - axis.MarginsOf(box);
            // For a single box, equal space around it is the same as centring. In a reversed
            // direction the shift counts from the end, so 0 of 100 free becomes 100.
            float shift = Spread(how is Alignment.SpaceAround or Alignment.SpaceEvenly ? Alignment.Center : how, isFromEnd, free, 1).Start;
            axis.Move(box, axis.StartOf(parent.Frame) + (isFromEnd ? free - shift : shift));
        }
    }

    /// <summary>A badge may belong to a link within the text.</summary>
    static ContainingBlock ContainingBlockInText(Paragraph paragraph, Box child, ContainingBlock otherwise)
    {
        var inline = paragraph.Items.OfType<BoxItem>().First(item => item.Box == child).Inline;
        while (inline.Parent != null && !inline.Style.IsPositioned)
            inline = inline.Parent;
        // An inline broken over several lines has a frame on each; the block is the smallest
        // rectangle round them all.
        var frames = paragraph.Lines.SelectMany(line => line.Frames).Where(frame => frame.Inline == inline).Select(frame => frame.Area).ToList();
        if (inline.Parent == null || frames.Count == 0)
            return otherwise;
        var area = frames.Aggregate(SKRect.Union);
        return new ContainingBlock(area.Width, area.Height, area.Left, area.Top);
    }
}
