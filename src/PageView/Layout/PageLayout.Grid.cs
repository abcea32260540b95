namespace Orvo.Pages;

/// <content>Grids (CSS Grid Layout): the sizes of the tracks, and the items in their areas.</content>
sealed partial class PageLayout
{
    float ArrangeGrid(Box box, float width, in HeightRange height)
    {
        var style = box.Style;
        float gapX = style.ColumnGap.In(width), gapY = style.RowGap.In(height.Definite ?? 0);
        var grid = PlaceInGrid(box, width, height.Definite);
        var columns = grid.Columns.ConvertAll(track => track.In(width));
        float[] widths = new TrackSizes(columns, width, gapX).Find(grid.Items.ConvertAll(item => WidthNeed(item, columns)), Stretches(style.JustifyContent));
        var (left, betweenX) = Spread(style.JustifyContent, false, width - widths.Sum() - gapX * (widths.Length - 1), widths.Length);
        float[] lefts = Starts(widths, left, gapX + betweenX);

        var heightOrNull = height.Definite;
        var rows = grid.Rows.ConvertAll(track => track.In(heightOrNull));
        float[] ascents = new float[rows.Count];
        var needs = HeightNeeds(box, grid.Items, item => Extent(lefts, widths, item.Columns), ascents);
        float[] heights = new TrackSizes(rows, height.Definite, gapY).Find(needs, Stretches(style.AlignContent), least: height.Least);
        float content = heights.Sum() + gapY * Math.Max(0, heights.Length - 1), inside = height.Definite ?? height.Limit(content);
        bool hasShares = height.Definite == null && (style.RowGap.IsRelative || !rows.SequenceEqual(grid.Rows));
        if (hasShares || inside < content && height.Definite == null && rows.Exists(row => row.IsFlexible))
        {
            // Shares of the height are known only now. They don't change it any more.
            gapY = style.RowGap.In(inside);
            heights = new TrackSizes(grid.Rows, inside, gapY).Find(needs, Stretches(style.AlignContent));
        }

        var (top, betweenY) = Spread(style.AlignContent, false, inside - heights.Sum() - gapY * (heights.Length - 1), heights.Length);
        float[] tops = Starts(heights, top, gapY + betweenY);
        foreach (var item in grid.Items)
        {
            var room = new Room(Extent(lefts, widths, item.Columns), Extent(tops, heights, item.Rows));
            PlaceInCell(box, item.Box, lefts[item.Columns.Start], tops[item.Rows.Start], room, ascents[item.Rows.Start]);
        }

        var first = grid.Items.OrderBy(item => item.Rows.Start).ThenBy(item => item.Columns.Start).FirstOrDefault()?.Box;
        var last = grid.Items.OrderBy(item => item.Rows.End).ThenBy(item => -item.Columns.Start).LastOrDefault()?.Box;
        box.Baselines = first == null ? null : (first.Y + (first.FirstBaseline ?? first.Height), last!.Y + (last.LastBaseline ?? last.Height));
        return content;
    }

    static bool Stretches(Alignment how) => how is Alignment.Normal or Alignment.Stretch;

    (List<GridItem> Items, List<GridTrack> Columns, List<GridTrack> Rows) PlaceInGrid(Box box, float? width, float? height)
    {
        var style = box.Style;
        var units = new Units(style.Text.Size, 16, view, style.Text.Zoom);
        var columns = GridTemplate.Read(style.GridColumns, units, width, style.ColumnGap.In(width ?? 0));
        var rows = GridTemplate.Read(style.GridRows, units, height, style.RowGap.In(height ?? 0));
        var boxes = new List<Box>();
        foreach (var child in InOrder(box))
        {
            SetEdges(child, width ?? 0);
            if (child is Paragraph paragraph ? !IsBlank(paragraph) : !child.Style.IsAbsolutelyPositioned)
                boxes.Add(child);
        }

        var items = new GridPlacer(style, columns, rows, _timeLimit).Place(boxes);
        var columnSpans = items.ConvertAll(item => item.Columns);
        var rowSpans = items.ConvertAll(item => item.Rows);
        var allColumns = WithImplicit(columns, style.GridAutoColumns, columnSpans, units);
        var allRows = WithImplicit(rows, style.GridAutoRows, rowSpans, units);
        items = [.. items.Select((item, i) => new GridItem(item.Box, columnSpans[i], rowSpans[i]))];
        return (items, allColumns, allRows);
    }

    /// <summary>Adds the tracks that items lie in and the template lacks, and takes out those that <c>auto-fit</c> has made for nothing.</summary>
    /// <param name="spans">Where the items lie, afterwards counted from the first track that there is.</param>
    static List<GridTrack> WithImplicit(GridTemplate template, string pattern, List<GridSpan> spans, in Units units)
    {
        var tracks = new List<GridTrack>(template.Tracks);
        var more = GridTemplate.Read(pattern, units, null, 0).Tracks;
        if (more.Count == 0)
            more.Add(GridTrack.Auto);
        int first = Math.Min(0, spans.Select(span => span.Start).DefaultIfEmpty(0).Min()), end = spans.Select(span => span.End).DefaultIfEmpty(0).Max();
        for (int i = 0; tracks.Count < end; i++)
            tracks.Add(more[i % more.Count]);
        for (int i = template.Fitted.End - 1; i >= template.Fitted.Start; i--)
        {
            if (spans.Exists(span => span.Start <= i && span.End > i))
                continue;
            tracks.RemoveAt(i);
            MoveSpans(spans, span => span.Start > i ? -1 : 0);
        }

        for (int i = 1; i <= -first; i++)
            tracks.Insert(0, more[(more.Count - i % more.Count) % more.Count]);
        MoveSpans(spans, _ => -first);
        return tracks;
    }

    static void MoveSpans(List<GridSpan> spans, Func<GridSpan, int> by)
    {
        for (int i = 0; i < spans.Count; i++)
            spans[i] = spans[i] with { Start = spans[i].Start + by(spans[i]) };
    }

    TrackSizes.Need WidthNeed(GridItem item, List<GridTrack> columns)
    {
        var box = item.Box;
        var widths = OuterWidths(box);
        return new TrackSizes.Need(item.Columns, LeastWidth(item, columns, widths), widths.Min, widths.Max);
    }

    /// <summary>The minimum contribution: items that clip their content need no more than their frame (<c>min-width: auto</c>).</summary>
    float LeastWidth(GridItem item, List<GridTrack> columns, WidthRange widths)
    {
        var box = item.Box;
        if (box is Paragraph || box.Style.Width is { IsNumber: true, IsRelative: false })
            return widths.Min;
        if (box.Style.MinWidth is { IsNumber: true, IsRelative: false })
            return Math.Max(box.Frame.Across, Specified(box, box.Style.MinWidth, 0)!.Value) + box.Margin.Across;
        bool hasAutoTrack = false, hasFlexibleTrack = false;
        float fixedRoom = 0;
        for (int i = item.Columns.Start; i < item.Columns.End; i++)
        {
            hasAutoTrack |= columns[i].Min.IsAuto;
            hasFlexibleTrack |= columns[i].IsFlexible;
            fixedRoom += columns[i] is { IsFlexible: false, Max.IsNumber: true } track ? track.Max.In(0) : float.PositiveInfinity;
        }

        if (box.Style.Scrolls || !hasAutoTrack || hasFlexibleTrack && item.Columns.Count > 1)
            return box.Frame.Across + box.Margin.Across;
        return Math.Min(widths.Min, Math.Max(fixedRoom, box.Frame.Across + box.Margin.Across));
    }

    List<TrackSizes.Need> HeightNeeds(Box grid, List<GridItem> items, Func<GridItem, float> widthOf, float[] ascents)
    {
        var found = new List<(GridItem Item, Extent Extent)>();
        foreach (var item in items)
        {
            var room = new Room(widthOf(item), null);
            SetEdges(item.Box, room.Width);
            var extent = Measure(item.Box, GridWidth(grid, item.Box, room, height: null), null, room);
            found.Add((item, extent));
            if (AlignmentOf(grid, item.Box) == Alignment.Baseline)
                ascents[item.Rows.Start] = Math.Max(ascents[item.Rows.Start], item.Box.Margin.Top + (extent.FirstBaseline ?? extent.Height));
        }

        return found.ConvertAll(pair =>
        {
            var (item, extent) = pair;
            float height = extent.Height + item.Box.Margin.Down;
            if (AlignmentOf(grid, item.Box) == Alignment.Baseline)
                height += ascents[item.Rows.Start] - item.Box.Margin.Top - (extent.FirstBaseline ?? extent.Height);
            bool mayShrink = item.Box is not Paragraph && item.Box.Style.Height.IsAuto && (item.Box.Style.Scrolls || !item.Box.Style.MinHeight.IsAuto);
            float least = mayShrink ? LimitHeight(item.Box, 0, default) + item.Box.Margin.Down : height;
            return new TrackSizes.Need(item.Rows, least, height, height);
        });
    }

    static float[] Starts(float[] sizes, float start, float gap)
    {
        float[] starts = new float[sizes.Length];
        for (int i = 0; i < sizes.Length; i++)
        {
            starts[i] = start;
            start += sizes[i] + gap;
        }

        return starts;
    }

    static float Extent(float[] starts, float[] sizes, GridSpan span) => starts[span.End - 1] + sizes[span.End - 1] - starts[span.Start];

    static Alignment AlignmentAcross(Box box, Box child)
    {
        var own = child is Paragraph || child.Style.JustifySelf == Alignment.Auto ? box.Style.JustifyItems : child.Style.JustifySelf;
        return own == Alignment.Auto ? Alignment.Normal : own;
    }

    /// <summary>Whether an item is as large as its cell. One that keeps its shape is so in one direction only, unless its rules ask for both.</summary>
    static (bool Across, bool Down) FillsCell(Box grid, Box child, Room cell)
    {
        if (child is Paragraph)
            return (true, AlignmentOf(grid, child) == Alignment.Stretch);
        Alignment across = AlignmentAcross(grid, child), down = OwnAlignmentOf(grid, child);
        bool mayFillAcross = child.Style.Width.IsAuto && !Axis.Horizontal.HasAutoMargin(child.Style);
        bool mayFillDown = child.Style.Height.IsAuto && !Axis.Vertical.HasAutoMargin(child.Style);
        bool keepsShape = RatioOf(child) != null;
        bool hasHeight = HeightIn(child, cell, null) != null || cell.Height != null && mayFillDown && down == Alignment.Stretch;
        bool fillsAcross = mayFillAcross && (across == Alignment.Stretch
            || across == Alignment.Normal && child is not PictureBox && !(keepsShape && hasHeight));
        bool hasWidth = !child.Style.Width.IsAuto || fillsAcross;
        bool fillsDown = mayFillDown && (down == Alignment.Stretch
            || down == Alignment.Normal && child is not PictureBox && !(keepsShape && hasWidth));
        return (fillsAcross, fillsDown);
    }

    /// <param name="height">The height of an item that is as high as its cell; null while it is not known.</param>
    float GridWidth(Box box, Box child, Room room, float? height)
    {
        if (child is Paragraph)
            return room.Width;
        return FillsCell(box, child, room).Across
            ? LimitWidth(child, LimitByHeight(child, room.Width - child.Margin.Across), room.Width)
            : FitWidth(child, room, height);
    }

    void PlaceInCell(Box box, Box child, float left, float top, Room room, float ascent)
    {
        SetEdges(child, room.Width);
        float? height = FillsCell(box, child, room).Down ? LimitHeight(child, room.Height!.Value - child.Margin.Down, room) : null;
        Arrange(child, GridWidth(box, child, room, height), height, room);
        Place(Axis.Horizontal, AlignmentAcross(box, child), left, room.Width);
        Place(Axis.Vertical, AlignmentOf(box, child), top, room.Height!.Value);

        void Place(Axis axis, Alignment how, float start, float size)
        {
            float free = size - axis.SizeOf(child) - axis.MarginsOf(child);
            bool startsAuto = child is not Paragraph && axis.HasAutoStart(child.Style), endsAuto = child is not Paragraph && axis.HasAutoEnd(child.Style);
            float shift = startsAuto || endsAuto ? Math.Max(0, free) * (!startsAuto ? 0 : endsAuto ? 0.5f : 1)
                : how == Alignment.Baseline && !axis.IsHorizontal ? ascent - child.Margin.Top - (child.FirstBaseline ?? child.Height)
                : Shift(how, free);
            axis.Move(child, axis.StartOf(box.Frame) + start + shift);
        }
    }

    WidthRange GridWidths(Box box)
    {
        var grid = PlaceInGrid(box, null, null);
        var columns = grid.Columns.ConvertAll(track => track.In(null));
        float gap = box.Style.ColumnGap.In(0);
        var needs = grid.Items.ConvertAll(item => WidthNeed(item, columns));
        float least = new TrackSizes(columns, null, gap).Find(needs, false, isLeast: true).Sum();
        float most = new TrackSizes(columns, null, gap).Find(needs, false).Sum();
        return new WidthRange(least, most) + gap * Math.Max(0, columns.Count - 1);
    }
}
