/*
 * Lays out one grid container. The constructor reads the track templates, lets GridPlacer give
 * tracks to the children that take a cell, and builds one list of tracks per axis, with spans
 * counted from its first track. Widths tells how wide the content is; Arrange sizes columns, then
 * rows, then lays each item out in its cell and moves it to its alignment. Both collect a Need per
 * item and leave the division of room to TrackSizes, while GridLines turns the sizes into
 * positions. SetEdges has to run for a room before margins are read.
 */
namespace Orvo.Pages;

using static BoxAlignment;
using static BoxSizes;

/// <summary>The layout of one grid container (CSS Grid Layout): the sizes of its tracks, and the items in their areas.</summary>
sealed class GridLayout
{
    readonly PageLayout _layout;
    readonly Box _box;
    readonly float _width;
    readonly HeightRange _height;

    /// <summary>The children of the grid in their places, and all its tracks.</summary>
    readonly List<GridItem> _items;

    readonly List<GridTrack> _columns, _rows;

    /// <summary>The names of the lines between the tracks.</summary>
    readonly GridTemplate _columnLines, _rowLines;

    /// <param name="width">Null while only the content can tell.</param>
    public GridLayout(PageLayout layout, Box box, float? width, in HeightRange height)
    {
        _layout = layout;
        _box = box;
        // Becomes 0 when the width is unknown. Widths does not read it, but ArrangeColumns does,
        // so Arrange needs an object that was built with a real width.
        _width = width ?? 0;
        _height = height;
        var style = box.Style;
        var units = new Units(style.Text.Size, 16, layout.View, style.Text.Zoom);
        _columnLines = GridTemplate.Read(style.GridColumns, units, width, style.ColumnGap.In(width ?? 0));
        // MaxValue stands for no upper limit. The row template is read against the definite
        // height, else the greatest one, else null.
        float? most = height.Most < float.MaxValue ? height.Most : null;
        _rowLines = GridTemplate.Read(style.GridRows, units, height.Definite ?? most, style.RowGap.In(height.Definite ?? 0), height.Least);
        var boxes = new List<Box>(box.Children.Count);
        foreach (var child in box.ChildrenInOrder)
        {
            child.SetEdges(width ?? 0);
            // Blank paragraphs and absolutely positioned children take no cell. Arrange only hands
            // the latter an area.
            if (child is Paragraph paragraph ? !paragraph.IsBlank : !child.Style.IsAbsolutelyPositioned)
                boxes.Add(child);
        }

        // Building the placer also adds the named areas to both templates, where AreaOf looks
        // lines up later.
        var items = new GridPlacer(style, _columnLines, _rowLines, layout.TimeLimit).Place(boxes);
        var columnSpans = items.ConvertAll(item => item.Columns);
        var rowSpans = items.ConvertAll(item => item.Rows);
        _columns = WithImplicit(_columnLines, style.GridAutoColumns, columnSpans, units);
        _rows = WithImplicit(_rowLines, style.GridAutoRows, rowSpans, units);
        // WithImplicit has rewritten the spans in both lists, so the items are built anew from
        // them, and only after it has run.
        _items = [.. items.Select((item, i) => new GridItem(item.Box, columnSpans[i], rowSpans[i]))];
    }

    BoxSizes Sizes => _layout.Sizes;

    /// <summary>The min-content and max-content width of what is in the grid.</summary>
    public WidthRange Widths()
    {
        var columns = _columns.ConvertAll(track => track.In(null));
        float gap = _box.Style.ColumnGap.In(0);
        var needs = _items.ConvertAll(item => WidthNeed(item, columns));
        var sizes = new TrackSizes(columns, null, gap);
        float most = sizes.Find(needs, false).Sum();
        // There is one gap fewer than there are columns: two columns with a gap of 10 add 10.
        // Without columns Max keeps the factor at 0 instead of -1.
        return new WidthRange(sizes.Least, most) + gap * Math.Max(0, columns.Count - 1);
    }

    /// <returns>The height of the content.</returns>
    public float Arrange()
    {
        // Heights follow from widths, because text wraps, so the columns come first and the rows
        // are measured in them.
        var columns = ArrangeColumns(rows: null);
        var (rows, content) = ArrangeRows(columns);
        // One item that gets a height from its cell is enough for a second pass. There is no
        // third: the row heights that come out of it are not fed back into the widths.
        if (_items.Exists(item => HeightInCell(item, rows) != null))
        {
            // What keeps its shape wants another width now that its cell has a height.
            columns = ArrangeColumns(rows);
            (rows, content) = ArrangeRows(columns);
        }

        // A row's baseline is known only when its items are arranged, so one loop arranges and
        // collects, and the next one moves. Rows without baseline items keep negative infinity,
        // which is not read, as only such items look it up.
        float[] ascents = new float[_rows.Count];
        Array.Fill(ascents, float.NegativeInfinity);
        foreach (var item in _items)
        {
            ArrangeInCell(item.Box, new Room(columns.Extent(item.Columns), rows.Extent(item.Rows)));
            if (AlignSelfOf(_box, item.Box) == Alignment.Baseline)
                ascents[item.Rows.Start] = Math.Max(ascents[item.Rows.Start], AscentOf(item.Box));
        }

        foreach (var item in _items)
        {
            PlaceInCell(item.Box, Axis.Horizontal, JustifySelfOf(_box, item.Box), columns, item.Columns);
            // If the lowest baseline of the row lies 30 below its start and that of this item 18,
            // the item goes 12 further down. An auto margin wins over the baseline and sends the
            // item through PlaceInCell.
            if (AlignSelfOf(_box, item.Box) == Alignment.Baseline && !Axis.Vertical.HasAutoMargin(item.Box.Style))
                Axis.Vertical.Move(item.Box, _box.Frame.Top + rows.Starts[item.Rows.Start] + ascents[item.Rows.Start] - AscentOf(item.Box));
            else
                PlaceInCell(item.Box, Axis.Vertical, AlignSelfOf(_box, item.Box), rows, item.Rows);
        }

        foreach (var child in _box.Children)
        {
            if (child is not Paragraph && child.Style.IsAbsolutelyPositioned)
                child.GridArea = AreaOf(child.Style, columns, rows);
        }

        var first = _items.OrderBy(item => item.Rows.Start).ThenBy(item => item.Columns.Start).FirstOrDefault()?.Box;
        // Among the items that end in the last row, the negated column puts the one with the
        // smallest column at the end.
        var last = _items.OrderBy(item => item.Rows.End).ThenBy(item => -item.Columns.Start).LastOrDefault()?.Box;
        // Y is final only after the loop above has moved the items. An item without a baseline
        // counts with its lower edge; a grid without items has no baselines.
        _box.Baselines = first == null ? null : (first.Y + (first.FirstBaseline ?? first.Height), last!.Y + (last.LastBaseline ?? last.Height));
        return content;
    }

    /// <param name="rows">Null while the heights are not known.</param>
    GridLines ArrangeColumns(GridLines? rows)
    {
        float gap = _box.Style.ColumnGap.In(_width);
        // The first run passes no height. In the second, an item whose cell settles its height
        // asks for the width that goes with it.
        var needs = _items.ConvertAll(item => WidthNeed(item, _columns, rows == null ? null : HeightInCell(item, rows)));
        float[] widths = new TrackSizes(_columns, _width, gap).Find(needs, Stretches(_box.Style.JustifyContent));
        return new GridLines(widths, _width, gap, _box.Style.JustifyContent);
    }

    (GridLines Rows, float Content) ArrangeRows(GridLines columns)
    {
        var style = _box.Style;
        float gap = style.RowGap.In(_height.Definite ?? 0);
        // While the height is open, shares of it have nothing to refer to, so tracks are resolved
        // with null and the gap with 0.
        var tracks = _rows.ConvertAll(track => track.In(_height.Definite));
        var needs = HeightNeeds(tracks, columns);
        float[] heights = new TrackSizes(tracks, _height.Definite, gap).Find(needs, Stretches(style.AlignContent), least: _height.Least);
        float content = heights.Sum() + gap * Math.Max(0, heights.Length - 1), inside = _height.Definite ?? _height.Limit(content);
        bool hasShares = _height.Definite == null && (style.RowGap.IsRelative || !tracks.SequenceEqual(_rows));
        // With a row gap of 10% and content 200 high, the first run has a gap of 0. If no limit
        // applies, inside is 200, the gap becomes 20 and the rows are sized again within 200. The
        // other case is a limit below the content, which flexible rows must adapt to. The returned
        // content keeps its first value.
        if (hasShares || inside < content && _height.Definite == null && tracks.Exists(row => row.IsFlexible))
        {
            // Shares of the height are known only now. They don't change it any more.
            gap = style.RowGap.In(inside);
            heights = new TrackSizes(_rows, inside, gap).Find(needs, Stretches(style.AlignContent));
        }

        return (new GridLines(heights, inside, gap, style.AlignContent), content);
    }

    /// <summary>The area that a positioned child names, seen from the border of the grid.</summary>
    GridArea AreaOf(ComputedStyle style, GridLines columns, GridLines rows)
    {
        // A side without a line comes back as null, and null plus the frame stays null, so the
        // area remains open there.
        var (left, right) = columns.Between(_columnLines, style.GridColumnStart, style.GridColumnEnd);
        var (top, bottom) = rows.Between(_rowLines, style.GridRowStart, style.GridRowEnd);
        return new GridArea(left + _box.Frame.Left, top + _box.Frame.Top, right + _box.Frame.Left, bottom + _box.Frame.Top);
    }

    /// <summary>Adds the tracks that items lie in and the template lacks, and takes out those that <c>auto-fit</c> has made for nothing.</summary>
    /// <param name="spans">Where the items lie, afterwards counted from the first track that there is.</param>
    static List<GridTrack> WithImplicit(GridTemplate template, string pattern, List<GridSpan> spans, in Units units)
    {
        var tracks = new List<GridTrack>(template.Tracks);
        var more = GridTemplate.Read(pattern, units, null, 0).Tracks;
        // An empty pattern counts as auto, which also keeps the remainders below from dividing by
        // zero.
        if (more.Count == 0)
            more.Add(GridTrack.Auto);
        // Items may begin before the template, so first is zero or negative: a start of -2 puts
        // two tracks in front.
        int first = Math.Min(0, spans.Select(span => span.Start).DefaultIfEmpty(0).Min()), end = spans.Select(span => span.End).DefaultIfEmpty(0).Max();
        // Repeats the pattern from its beginning: one template track, an end of 4 and the pattern
        // a b add a, b, a.
        for (int i = 0; tracks.Count < end; i++)
            tracks.Add(more[i % more.Count]);
        // Runs backwards so that a removal leaves the indices still to come valid, and before
        // tracks are put in front, because Fitted and the spans still count from the template's
        // first track here.
        for (int i = template.Fitted.End - 1; i >= template.Fitted.Start; i--)
        {
            if (spans.Exists(span => span.Start <= i && span.End > i))
                continue;
            tracks.RemoveAt(i);
            // No span covers the removed track, so each lies wholly before or behind it, and
            // moving the start is enough.
            MoveSpans(spans, span => span.Start > i ? -1 : 0);
        }

        // GridLines.Between adds this to the lines it finds, since the tracks put in front shift
        // them.
        template.First = -first;
        // Walks the pattern from its end, so that its last track touches the template: a b puts in
        // b, then a before it, then b again.
        for (int i = 1; i <= -first; i++)
            tracks.Insert(0, more[(more.Count - i % more.Count) % more.Count]);
        MoveSpans(spans, _ => -first);
        return tracks;
    }

    static void MoveSpans(List<GridSpan> spans, Func<GridSpan, int> by)
    {
        // GridSpan is a value, so the changed copy is written back into the caller's list.
        for (int i = 0; i < spans.Count; i++)
            spans[i] = spans[i] with { Start = spans[i].Start + by(spans[i]) };
    }

    TrackSizes.Need WidthNeed(GridItem item, List<GridTrack> columns, float? height = null)
    {
        var widths = height == null ? Sizes.Contribution(item.Box) : Sizes.IntrinsicWidths(item.Box, default, height) + FixedMargins(item.Box);
        return new TrackSizes.Need(item.Columns, LeastSize(item.Box, Axis.Horizontal, item.Columns, columns, widths.Min), widths.Min, widths.Max);
    }

    /// <summary>The minimum contribution of an item: without a size or a minimum of its own it may be smaller than its content.</summary>
    float LeastSize(Box box, Axis axis, GridSpan span, List<GridTrack> tracks, float content)
    {
        if (box is Paragraph || axis.SizeOf(box.Style) is { IsAuto: false, IsRelative: false })
            return content;
        float least = axis.IsHorizontal
            ? Sizes.LimitWidth(box, 0, float.PositiveInfinity) - RelativePadding(box) + FixedMargins(box)
            : LimitHeight(box, 0, default) + box.Margin.Down;
        bool hasAutoTrack = false, hasFlexibleTrack = false;
        float fixedRoom = 0;
        for (int i = span.Start; i < span.End; i++)
        {
            hasAutoTrack |= tracks[i].Min.IsAuto;
            hasFlexibleTrack |= tracks[i].IsFlexible;
            // The sum is finite only if each track has a fixed maximum. With maxima of 100 and 80,
            // content of 300 counts as 180, unless least is larger; one other track makes the sum
            // infinite and leaves 300.
            fixedRoom += tracks[i] is { IsFlexible: false, Max.IsNumber: true } track ? track.Max.In(0) : float.PositiveInfinity;
        }

        // An item may go below its content if it scrolls, has a minimum size of its own, crosses
        // no track with an auto minimum, or crosses several tracks with a flexible one among them.
        bool mayShrink = box.Style.Scrolls || !axis.MinSizeOf(box.Style).IsAuto || !hasAutoTrack || hasFlexibleTrack && span.Count > 1;
        return mayShrink ? least : Math.Min(content, Math.Max(fixedRoom, least));
    }

    List<TrackSizes.Need> HeightNeeds(List<GridTrack> rows, GridLines columns)
    {
        float[] ascents = new float[rows.Count];
        var found = new List<(GridItem Item, Extent Extent)>(_items.Count);
        foreach (var item in _items)
        {
            var room = new Room(columns.Extent(item.Columns), null);
            // ItemWidth and the sums below read the margins, which depend on the width of this
            // cell.
            item.Box.SetEdges(room.Width);
            var extent = _layout.Measure(item.Box, ItemWidth(item.Box, room, height: null), null, room);
            found.Add((item, extent));
            if (AlignSelfOf(_box, item.Box) == Alignment.Baseline)
                ascents[item.Rows.Start] = Math.Max(ascents[item.Rows.Start], item.Box.Margin.Top + (extent.FirstBaseline ?? extent.Height));
        }

        return found.ConvertAll(pair =>
        {
            var (item, extent) = pair;
            float height = extent.Height + item.Box.Margin.Down;
            // Needs the ascents of the whole row, hence the second pass. If the largest is 20 and
            // this item's own 12, it is pushed down by 8 and needs that much more height.
            if (AlignSelfOf(_box, item.Box) == Alignment.Baseline)
                height += ascents[item.Rows.Start] - item.Box.Margin.Top - (extent.FirstBaseline ?? extent.Height);
            return new TrackSizes.Need(item.Rows, LeastSize(item.Box, Axis.Vertical, item.Rows, rows, height), height, height);
        });
    }

    /// <summary>The height that a cell settles for an item that keeps its shape, and with it the width.</summary>
    float? HeightInCell(GridItem item, GridLines rows)
    {
        var box = item.Box;
        bool isGiven = !box.Style.Width.IsAuto || box.Style.Height.IsPixels;
        // Null means that the cell has no say in the width, so the item does not call for a second
        // pass.
        if (isGiven || !KeepsShape(box))
            return null;
        float cell = rows.Extent(item.Rows);
        var how = OwnAlignSelfOf(_box, box);
        bool fills = box.Style.Height.IsAuto && !Axis.Vertical.HasAutoMargin(box.Style)
            && (how == Alignment.Stretch || how == Alignment.Normal && box is not PictureBox);
        // The sum binds tighter than ??, so a null height stays null and falls through to the
        // cell: 120 less margins of 10 and 10 gives 100 for an item that fills it.
        return HeightIn(box, new Room(0, cell), null) + box.Frame.Down ?? (fills ? cell - box.Margin.Down : null);
    }

    /// <summary>Whether an item is as large as its cell. One that keeps its shape is so in one direction only, unless its rules ask for both.</summary>
    (bool Across, bool Down) FillsCell(Box child, Room cell)
    {
        if (child is Paragraph)
            return (true, AlignSelfOf(_box, child) == Alignment.Stretch);
        Alignment across = JustifySelfOf(_box, child), down = OwnAlignSelfOf(_box, child);
        bool mayFillAcross = child.Style.Width.IsAuto && !Axis.Horizontal.HasAutoMargin(child.Style);
        bool mayFillDown = child.Style.Height.IsAuto && !Axis.Vertical.HasAutoMargin(child.Style);
        // The width is decided first and the height then depends on it. With auto sizes and normal
        // alignment both ways, a box with a ratio has no height yet, fills across, and so does not
        // fill down. With down set to Stretch in a cell of known height it is the other way round.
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
    float ItemWidth(Box child, Room room, float? height)
    {
        if (child is Paragraph)
            return room.Width;
        return FillsCell(child, room).Across
            ? Sizes.LimitWidth(child, LimitByHeight(child, room.Width - child.Margin.Across), room.Width)
            : Sizes.FitContentWidth(child, room, height);
    }

    void ArrangeInCell(Box child, Room room)
    {
        child.SetEdges(room.Width);
        // Arrange passes rooms of known height, so Value is present. A null height leaves the
        // child's height to its own layout.
        float? height = FillsCell(child, room).Down ? LimitHeight(child, room.Height!.Value - child.Margin.Down, room) : null;
        _layout.Arrange(child, ItemWidth(child, room, height), height, room);
    }

    /// <summary>
    /// Valid only once the child is arranged. Without a baseline its lower edge serves.
    /// </summary>
    static float AscentOf(Box child) => child.Margin.Top + (child.FirstBaseline ?? child.Height);

    void PlaceInCell(Box child, Axis axis, Alignment how, GridLines lines, GridSpan span)
    {
        float free = lines.Extent(span) - axis.SizeOf(child) - axis.MarginsOf(child);
        bool startsAuto = child is not Paragraph && axis.HasAutoStart(child.Style), endsAuto = child is not Paragraph && axis.HasAutoEnd(child.Style);
        // Auto margins take the free room before the alignment does: of 40, two get 20 each, a
        // single one at the start shifts by 40, and one at the end by 0. Max keeps an item that is
        // too large at the start of its cell; without auto margins, Shift gets the negative room
        // as it is.
        float shift = startsAuto || endsAuto ? Math.Max(0, free) * (!startsAuto ? 0 : endsAuto ? 0.5f : 1) : Shift(how, free);
        axis.Move(child, axis.StartOf(_box.Frame) + lines.Starts[span.Start] + shift);
    }
}
