namespace Orvo.Pages;

using static BoxAlignment;
using static BoxSizes;

/// <summary>Absolute positioning (CSS Positioned Layout): boxes outside the flow, placed by their containing block.</summary>
sealed class PositionedLayout(PageLayout layout)
{
    BoxSizes Sizes => layout.Sizes;

    /// <summary>Places the boxes that stand outside the flow, now that everything round them has its size.</summary>
    public void Arrange(Box root) => Arrange(root, new ContainingBlock(layout.View.Width, layout.View.Height, 0, 0), root.X, root.Y);

    /// <param name="block">Seen from the upper left corner of the box.</param>
    /// <param name="left">How far the box is from the left edge of the page.</param>
    void Arrange(Box box, ContainingBlock block, float left, float top)
    {
        if (box.Parent != null && (box.Style.IsPositioned || box.Style.IsTransformed) && box is not Paragraph)
            block = ContainingBlock.Of(box);
        foreach (var child in box.Children)
        {
            if (child.Style.IsAbsolutelyPositioned && child is not Paragraph)
            {
                if (child.Style.Position == Position.Fixed)
                    Place(child, new ContainingBlock(layout.View.Width, layout.View.Height, -left, -top));
                else if (child.GridArea is { } area && box.Style.IsPositioned)
                    Place(child, block.Within(area));
                else
                    Place(child, box is Paragraph paragraph ? ContainingBlockInText(paragraph, child, block) : block);
            }

            Arrange(child, block.From(child), left + child.X, top + child.Y);
        }
    }

    void Place(Box box, ContainingBlock block)
    {
        var style = box.Style;
        var room = new Room(block.Width, block.Height);
        var old = box.Margin;
        box.SetEdges(block.Width);
        box.X += box.Margin.Left - old.Left;
        box.Y += box.Margin.Top - old.Top;
        var (left, right) = InsetsOf(style, Axis.Horizontal, block.Width);
        var (top, bottom) = InsetsOf(style, Axis.Vertical, block.Height);
        float across = left == null && right == null ? RoomAtStaticPosition(box, block) : block.Width - (left ?? 0) - (right ?? 0);
        float down = block.Height - (top ?? 0) - (bottom ?? 0);
        bool fillsAcross = left != null && right != null && Fills(box, Axis.Horizontal), fillsDown = top != null && bottom != null && Fills(box, Axis.Vertical);
        fillsDown &= RatioOf(box) == null || style.Width.IsAuto && !fillsAcross;
        float? height = fillsDown ? LimitHeight(box, down - box.Margin.Down, room) : null;

        float width;
        if (box is PictureBox picture)
            width = Sizes.PictureSize(picture, room).Width;
        else if (style.Width != Length.FitContent && Sizes.Specified(box, room.Width) is { } given)
            width = given;
        else if (!fillsAcross && Sizes.WidthFromHeight(box, room, height) is { } shaped)
            width = shaped;
        else
            width = fillsAcross ? across - box.Margin.Across : LimitByHeight(box, Sizes.OwnWidths(box).In(across - box.Margin.Across));
        layout.Arrange(box, box is PictureBox ? width : Sizes.LimitWidth(box, width, room.Width), height, room);

        if (box.Parent is { IsFlexOrGrid: true } parent)
        {
            AlignAlone(parent, box, block, Axis.Horizontal);
            AlignAlone(parent, box, block, Axis.Vertical);
        }

        Place(box, Axis.Horizontal, left, right, block.X, block.Width);
        Place(box, Axis.Vertical, top, bottom, block.Y, block.Height);
    }

    /// <summary>Whether a box reaches from one offset to the other.</summary>
    static bool Fills(Box box, Axis axis) => axis.SizeOf(box.Style).IsAuto && !AlignsItself(box, axis) && !box.IsAsWideAsNeeded;

    static bool AlignsItself(Box box, Axis axis) => axis.SelfAlignmentOf(box.Style) is not (Alignment.Auto or Alignment.Normal or Alignment.Stretch);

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
            float free = end is { } to ? size - from - to - outer : 0;
            bool centers = axis.HasAutoStart(box.Style) && axis.HasAutoEnd(box.Style);
            float shift = centers ? free / 2 : axis.HasAutoStart(box.Style) ? free
                : AlignsItself(box, axis) && !axis.HasAutoEnd(box.Style) ? Shift(axis.SelfAlignmentOf(box.Style), Math.Max(0, free)) : 0;
            axis.Move(box, origin + from + (axis.IsHorizontal && centers ? Math.Max(0, shift) : shift));
        }
        else if (end is { } to)
        {
            axis.Move(box, origin + size - to - outer);
        }
    }

    /// <summary>The static position in a flex container or a grid: the box stands where it would be as the only child.</summary>
    static void AlignAlone(Box parent, Box box, ContainingBlock block, Axis axis)
    {
        var edges = StaticEdges(parent, box, block);
        float free = axis.SizeOf(parent) - axis.SumOf(edges) - axis.SizeOf(box) - axis.MarginsOf(box);
        axis.Move(box, axis.StartOf(edges) + free * StaticShare(parent, box, axis));
    }

    /// <summary>What surrounds the place that children outside the flow are aligned in. In a grid that is their containing block, if it can be.</summary>
    static Edges StaticEdges(Box parent, Box box, ContainingBlock block) => box.GridArea != null && parent.Style.IsPositioned && box.Style.Position == Position.Absolute
        ? new Edges(block.Y, parent.Width - block.X - block.Width, parent.Height - block.Y - block.Height, block.X)
        : parent.Frame;

    /// <summary>How much of the free space in a flex container or a grid lies before its only child: nothing, a half, or all of it.</summary>
    static float StaticShare(Box parent, Box box, Axis axis)
    {
        var style = parent.Style;
        bool isFlex = style.Display is Display.Flex or Display.InlineFlex, isRow = style.FlexDirection is FlexDirection.Row or FlexDirection.RowReverse;
        bool isMain = isFlex && axis.IsHorizontal == isRow;
        bool isFromEnd = isMain ? style.FlexDirection is FlexDirection.RowReverse or FlexDirection.ColumnReverse
            : isFlex && style.FlexWrap == FlexWrap.WrapReverse;
        var how = isMain ? JustifyContentOf(style) : !isFlex && axis.IsHorizontal ? JustifySelfOf(parent, box) : AlignSelfOf(parent, box);
        float share = Distribute(how == Alignment.Baseline ? Alignment.Start : how, isFromEnd, 1, 1).Start;
        return isFromEnd ? 1 - share : share;
    }

    /// <summary>How wide a box may get that stands at its static position: as far as the edge of its containing block.</summary>
    static float RoomAtStaticPosition(Box box, ContainingBlock block)
    {
        float blockEnd = block.X + block.Width;
        if (box.Parent is not { IsFlexOrGrid: true } parent)
            return blockEnd - (box.X - box.Margin.Left);
        var edges = StaticEdges(parent, box, block);
        float share = StaticShare(parent, box, Axis.Horizontal), at = edges.Left + share * (parent.Width - edges.Across);
        return share == 0 ? blockEnd - at : share == 1 ? at - block.X : 2 * Math.Min(at - block.X, blockEnd - at);
    }

    /// <summary>A badge may belong to a link within the text.</summary>
    static ContainingBlock ContainingBlockInText(Paragraph paragraph, Box child, ContainingBlock otherwise)
    {
        var inline = paragraph.Items.OfType<BoxItem>().First(item => item.Box == child).Inline;
        while (inline.Parent != null && !inline.Style.IsPositioned)
            inline = inline.Parent;
        var frames = paragraph.Lines.SelectMany(line => line.Frames).Where(frame => frame.Inline == inline).Select(frame => frame.Area).ToList();
        if (inline.Parent == null || frames.Count == 0)
            return otherwise;
        var area = frames.Aggregate(SKRect.Union);
        return new ContainingBlock(area.Width, area.Height, area.Left, area.Top);
    }
}
