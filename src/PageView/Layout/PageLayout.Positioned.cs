namespace Orvo.Pages;

/// <content>Absolute positioning (CSS Positioned Layout): boxes outside the flow, placed by their containing block.</content>
sealed partial class PageLayout
{
    /// <summary>Places the boxes that stand outside the flow, now that everything round them has its size.</summary>
    /// <param name="left">How far the box is from the left edge of the page.</param>
    void ArrangePositioned(Box box, ContainingBlock containing, float left, float top)
    {
        if (box.Parent != null && (box.Style.IsPositioned || box.Style.IsTransformed) && box is not Paragraph)
            containing = ContainingBlock.Of(box);
        foreach (var child in box.Children)
        {
            if (child.Style.IsAbsolutelyPositioned && child is not Paragraph)
            {
                if (child.Style.Position == Position.Fixed)
                    Place(child, new ContainingBlock(view.Width, view.Height, -left, -top));
                else
                    Place(child, box is Paragraph paragraph ? ContainingBlockInText(paragraph, child, containing) : containing);
            }

            ArrangePositioned(child, containing.From(child), left + child.X, top + child.Y);
        }
    }

    void Place(Box box, ContainingBlock containing)
    {
        var style = box.Style;
        var room = new Room(containing.Width, containing.Height);
        SetEdges(box, containing.Width);
        float left = style.Left.In(containing.Width, float.NaN), right = style.Right.In(containing.Width, float.NaN);
        float top = style.Top.In(containing.Height, float.NaN), bottom = style.Bottom.In(containing.Height, float.NaN);
        float across = containing.Width - (float.IsNaN(left) ? 0 : left) - (float.IsNaN(right) ? 0 : right);
        float down = containing.Height - (float.IsNaN(top) ? 0 : top) - (float.IsNaN(bottom) ? 0 : bottom);
        bool spans = !float.IsNaN(left + right) && style.Width.IsAuto && box is not (PictureBox or FieldBox or TableBox);
        float width = spans ? LimitWidth(box, across - box.Margin.Across, containing.Width) : FitWidth(box, room with { Width = across });
        if (!spans && style.Width.IsRelative)
            width = LimitWidth(box, Specified(box, containing.Width)!.Value, containing.Width);
        float? height = !float.IsNaN(top + bottom) && style.Height.IsAuto && box is not (PictureBox or FieldBox)
            ? LimitHeight(box, down - box.Margin.Down, room)
            : null;
        Arrange(box, width, height, room, Flow.New());

        if (box.Parent is { IsFlexOrGrid: true } parent)
            AlignInFlex(parent, box, float.IsNaN(left) && float.IsNaN(right), float.IsNaN(top) && float.IsNaN(bottom));
        float freeX = across - box.Width - box.Margin.Across, freeY = down - box.Height - box.Margin.Down;
        if (!float.IsNaN(left))
            box.X = containing.X + left + box.Margin.Left + (float.IsNaN(right) ? 0 : Shift(style.MarginLeft, style.MarginRight, Math.Max(0, freeX)));
        else if (!float.IsNaN(right))
            box.X = containing.X + containing.Width - right - box.Margin.Right - box.Width;
        if (!float.IsNaN(top))
            box.Y = containing.Y + top + box.Margin.Top + (float.IsNaN(bottom) ? 0 : Shift(style.MarginTop, style.MarginBottom, freeY));
        else if (!float.IsNaN(bottom))
            box.Y = containing.Y + containing.Height - bottom - box.Margin.Bottom - box.Height;
    }

    /// <summary>The static position in a flex box: without offsets a box stands where a flex box would put it as its only child.</summary>
    static void AlignInFlex(Box parent, Box box, bool isOpenAcross, bool isOpenDown)
    {
        float freeX = parent.ContentWidth - box.Width - box.Margin.Across, freeY = parent.Height - parent.Frame.Down - box.Height - box.Margin.Down;
        bool isRow = parent.Style.FlexDirection is FlexDirection.Row or FlexDirection.RowReverse;
        var (main, cross) = (Spread(parent.Style.JustifyContent, isRow ? freeX : freeY, 1).Start, Shift(AlignmentOf(parent, box), isRow ? freeY : freeX));
        if (isOpenAcross)
            box.X = parent.Frame.Left + box.Margin.Left + (isRow ? main : cross);
        if (isOpenDown)
            box.Y = parent.Frame.Top + box.Margin.Top + (isRow ? cross : main);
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
        var area = frames.Aggregate(SkiaSharp.SKRect.Union);
        return new ContainingBlock(area.Width, area.Height, area.Left, area.Top);
    }
}
