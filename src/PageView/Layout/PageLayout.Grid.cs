namespace Orvo.Pages;

/// <content>Grids (CSS Grid Layout): the sizes of the tracks, and the items in their areas.</content>
sealed partial class PageLayout
{
    float ArrangeGrid(Box box, float width, float? height)
    {
        var style = box.Style;
        var units = new Units(style.Text.Size, 16, view, style.Text.Zoom);
        float gapX = style.ColumnGap.In(width), gapY = style.RowGap.In(height ?? 0);
        var columns = GridTrack.ReadAll(style.GridColumns, units, width, gapX);
        var rows = GridTrack.ReadAll(style.GridRows, units, height ?? float.PositiveInfinity, gapY);
        var items = GridItems(box, columns.Count, rows.Count, width);
        int used = items.Select(item => item.Column + item.Columns).DefaultIfEmpty(1).Max();
        if (style.GridColumns.Contains("auto-fit", StringComparison.Ordinal) && used < columns.Count)
            columns.RemoveRange(used, columns.Count - used); // empty ones give their room to the others
        Extend(columns, style.GridAutoColumns, items.Select(item => item.Column + item.Columns), units);
        Extend(rows, style.GridAutoRows, items.Select(item => item.Row + item.Rows), units);

        float[] widths = Sizes(columns, width, gapX, items.ConvertAll(item => (item.Column, item.Columns, Widths(item.Box) + item.Box.Margin.Across)),
            style.JustifyContent is Alignment.Normal or Alignment.Stretch);
        var (left, betweenX) = Spread(style.JustifyContent, width - widths.Sum() - gapX * (widths.Length - 1), widths.Length);
        float[] lefts = Starts(widths, left, gapX + betweenX);
        var tall = new List<(int, int, WidthRange)>();
        foreach (var item in items)
        {
            var room = new Room(Extent(lefts, widths, item.Column, item.Columns), null);
            Arrange(item.Box, GridWidth(box, item.Box, room), null, room, Flow.New());
            float down = item.Box.Height + item.Box.Margin.Down;
            tall.Add((item.Row, item.Rows, new WidthRange(down, down)));
        }

        float[] heights = Sizes(rows, height, gapY, tall, style.AlignContent is Alignment.Normal or Alignment.Stretch);
        float free = height is { } all ? all - heights.Sum() - gapY * (heights.Length - 1) : 0;
        var (top, betweenY) = Spread(style.AlignContent, free, heights.Length);
        float[] tops = Starts(heights, top, gapY + betweenY);
        foreach (var item in items)
        {
            var room = new Room(Extent(lefts, widths, item.Column, item.Columns), Extent(tops, heights, item.Row, item.Rows));
            PlaceInCell(box, item.Box, lefts[item.Column], tops[item.Row], room);
        }

        return heights.Sum() + gapY * Math.Max(0, heights.Length - 1);
    }

    List<GridItem> GridItems(Box box, int columns, int rows, float width)
    {
        var boxes = new List<Box>();
        foreach (var child in box.Children.OrderBy(child => child.Style.Order ?? 0))
        {
            SetEdges(child, width);
            if (child is not Paragraph && child.Style.IsAbsolutelyPositioned)
                Move(box, child, child.Margin.Left, child.Margin.Top);
            else if (child is not Paragraph paragraph || !IsBlank(paragraph))
                boxes.Add(child);
        }

        return new GridPlacer(box.Style, columns, rows).Place(boxes);
    }

    static void Extend(List<GridTrack> tracks, string template, IEnumerable<int> ends, in Units units)
    {
        var more = GridTrack.ReadAll(template, units, float.PositiveInfinity, 0);
        int count = ends.DefaultIfEmpty(0).Max();
        for (int i = 0; tracks.Count < count; i++)
            tracks.Add(more.Count > 0 ? more[i % more.Count] : GridTrack.Auto);
    }

    static float[] Sizes(List<GridTrack> tracks, float? room, float gap, List<(int First, int Count, WidthRange Widths)> items, bool stretches)
    {
        float[] min = new float[tracks.Count], max = new float[tracks.Count];
        float all = room ?? 0;
        for (int i = 0; i < tracks.Count; i++)
        {
            min[i] = tracks[i].Min.In(all, 0);
            max[i] = Math.Max(min[i], tracks[i].Max.In(all, 0));
        }

        foreach (var (first, count, widths) in items.OrderBy(item => item.Count))
        {
            var open = Enumerable.Range(first, count).Where(i => !tracks[i].Max.IsNumber || !tracks[i].Min.IsNumber).ToList();
            if (open.Count == 0 || count > 1 && open.Exists(i => tracks[i].Share > 0))
                continue;
            var others = Enumerable.Range(first, count).Except(open).ToList();
            float least = (widths.Min - gap * (count - 1) - others.Sum(i => min[i])) / open.Count;
            float most = (widths.Max - gap * (count - 1) - others.Sum(i => max[i])) / open.Count;
            foreach (int i in open)
            {
                if (!tracks[i].Min.IsNumber)
                    min[i] = Math.Max(min[i], tracks[i].Min == Length.MaxContent ? most : least);
                if (!tracks[i].Max.IsNumber)
                    max[i] = Math.Max(max[i], tracks[i].Max == Length.MinContent ? least : most);
                max[i] = Math.Max(max[i], min[i]);
            }
        }

        if (room == null)
            return EvenShares(tracks, max);
        float free = all - gap * (tracks.Count - 1);
        float shares = tracks.Sum(track => track.Share);
        float[] sizes = [.. min];
        Grow(sizes, max, free - min.Sum(), i => tracks[i].Share == 0);
        if (shares > 0)
            ShareOut(tracks, sizes, min, free);
        else if (stretches)
            Stretch(tracks, sizes, free);
        return sizes;
    }

    /// <summary>Sizes for flexible tracks without a definite room: the fullest track says how much one share is.</summary>
    static float[] EvenShares(List<GridTrack> tracks, float[] sizes)
    {
        float part = tracks.Select((track, i) => track.Share > 0 ? sizes[i] / Math.Max(1, track.Share) : 0).DefaultIfEmpty(0).Max();
        return [.. sizes.Select((size, i) => Math.Max(size, part * tracks[i].Share))];
    }

    /// <summary>Lets tracks grow evenly up to what they want, while there is room.</summary>
    static void Grow(float[] sizes, float[] max, float spare, Func<int, bool> takesPart)
    {
        var open = Enumerable.Range(0, sizes.Length).Where(i => takesPart(i) && max[i] > sizes[i]).ToList();
        while (spare > 0.01f && open.Count > 0)
        {
            float part = spare / open.Count;
            foreach (int i in open.ToList())
            {
                float more = Math.Min(part, max[i] - sizes[i]);
                sizes[i] += more;
                spare -= more;
                if (sizes[i] >= max[i] - 0.001f)
                    open.Remove(i);
            }
        }
    }

    static void ShareOut(List<GridTrack> tracks, float[] sizes, float[] min, float free)
    {
        var open = Enumerable.Range(0, sizes.Length).Where(i => tracks[i].Share > 0).ToList();
        while (open.Count > 0)
        {
            float spare = free - Enumerable.Range(0, sizes.Length).Except(open).Sum(i => sizes[i]);
            float part = Math.Max(0, spare) / Math.Max(1, open.Sum(i => tracks[i].Share));
            int narrow = open.FindIndex(i => min[i] > part * tracks[i].Share + 0.01f);
            if (narrow >= 0)
            {
                sizes[open[narrow]] = min[open[narrow]]; // it can't be as small as its share, so the others get less
                open.RemoveAt(narrow);
                continue;
            }

            foreach (int i in open)
                sizes[i] = part * tracks[i].Share;
            return;
        }
    }

    static void Stretch(List<GridTrack> tracks, float[] sizes, float free)
    {
        var open = Enumerable.Range(0, sizes.Length).Where(i => tracks[i].Max.IsAuto).ToList();
        float spare = free - sizes.Sum();
        foreach (int i in open)
            sizes[i] += Math.Max(0, spare) / open.Count;
    }

    static float[] Starts(float[] sizes, float start, float gap)
    {
        float[] starts = new float[sizes.Length];
        for (int i = 0; i < sizes.Length; i++)
            (starts[i], start) = (start, start + sizes[i] + gap);
        return starts;
    }

    static float Extent(float[] starts, float[] sizes, int first, int count) => starts[first + count - 1] + sizes[first + count - 1] - starts[first];

    static Alignment AlignmentAcross(Box box, Box child)
    {
        var own = child is Paragraph || child.Style.JustifySelf == Alignment.Auto ? box.Style.JustifyItems : child.Style.JustifySelf;
        return own is Alignment.Normal or Alignment.Auto ? Alignment.Stretch : own;
    }

    float GridWidth(Box box, Box child, Room room)
    {
        bool fills = AlignmentAcross(box, child) == Alignment.Stretch && child is not PictureBox
            && !child.Style.MarginLeft.IsAuto && !child.Style.MarginRight.IsAuto;
        return child is Paragraph ? room.Width
            : fills && child.Style.Width.IsAuto ? LimitWidth(child, room.Width - child.Margin.Across, room.Width)
            : FitWidth(child, room);
    }

    void PlaceInCell(Box box, Box child, float left, float top, Room room)
    {
        var down = AlignmentOf(box, child);
        bool isAuto = child.Style.MarginTop.IsAuto || child.Style.MarginBottom.IsAuto;
        bool fills = down == Alignment.Stretch && child.Style.Height.IsAuto && !isAuto && child is not PictureBox;
        if (fills || child.Style.Height.IsRelative)
            Arrange(child, child.Width, fills ? LimitHeight(child, room.Height!.Value - child.Margin.Down, room) : null, room, Flow.New());
        float freeX = room.Width - child.Width - child.Margin.Across, freeY = room.Height!.Value - child.Height - child.Margin.Down;
        float x = child.Style.MarginLeft.IsAuto || child.Style.MarginRight.IsAuto
            ? Shift(child.Style.MarginLeft, child.Style.MarginRight, Math.Max(0, freeX)) : Shift(AlignmentAcross(box, child), freeX);
        float y = isAuto ? Shift(child.Style.MarginTop, child.Style.MarginBottom, Math.Max(0, freeY)) : Shift(down, freeY);
        Move(box, child, left + x + child.Margin.Left, top + y + child.Margin.Top);
    }

    static float Shift(Alignment how, float free) => how switch
    {
        Alignment.Center => free / 2,
        Alignment.End or Alignment.FlexEnd or Alignment.Right => free,
        _ => 0,
    };

    WidthRange GridWidths(Box box)
    {
        var style = box.Style;
        var units = new Units(style.Text.Size, 16, view, style.Text.Zoom);
        float gap = style.ColumnGap.In(0);
        var columns = GridTrack.ReadAll(style.GridColumns, units, float.PositiveInfinity, gap);
        var items = GridItems(box, columns.Count, 0, 0);
        Extend(columns, style.GridAutoColumns, items.Select(item => item.Column + item.Columns), units);
        var widths = items.ConvertAll(item => (item.Column, item.Columns, Widths(item.Box) + item.Box.Margin.Across));
        float gaps = gap * Math.Max(0, columns.Count - 1);
        float most = Sizes(columns, null, gap, widths, false).Sum();
        float least = Sizes(columns, null, gap, widths.ConvertAll(item => (item.Column, item.Columns, new WidthRange(item.Item3.Min, item.Item3.Min))), false)
            .Sum();
        return new WidthRange(least, most) + gaps;
    }
}
