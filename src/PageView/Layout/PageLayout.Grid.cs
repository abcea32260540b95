/*
 * Lays out grids and works out how narrow and how wide one can be. ArrangeGrid lets PlaceInGrid
 * give the children their areas and complete the tracks, then sizes the columns before the rows,
 * because the heights of items depend on the widths of their cells. GridLines turns the sizes into
 * positions, in which the items are first arranged and then moved. GridWidths takes the same path
 * as far as the columns, with no width given. Alignment, ordering and the spreading of free space
 * come from the helpers shared with flexible boxes.
 */
namespace Orvo.Pages;

/// <content>Grids (CSS Grid Layout): the sizes of the tracks, and the items in their areas.</content>
sealed partial class PageLayout
{
    /// <summary>
    /// Returns the height that the rows need for their content, which can differ from the height
    /// they are spread over.
    /// </summary>
    float ArrangeGrid(Box box, float width, in HeightRange height)
    {
        var grid = PlaceInGrid(box, width, height);
        var columns = ArrangeColumns(box, grid, width, rows: null);
        var (rows, content) = ArrangeRows(box, grid, columns, height);
        // The columns were sized without heights. The repetition happens once and is not continued
        // until the sizes settle.
        if (grid.Items.Exists(item => HeightInCell(box, item, rows) != null))
        {
            // What keeps its shape wants another width now that its cell has a height.
            columns = ArrangeColumns(box, grid, width, rows);
            (rows, content) = ArrangeRows(box, grid, columns, height);
        }

        float[] ascents = new float[grid.Rows.Count];
        // Negative margins can make an ascent negative, which a start value of zero would hide.
        // Rows without baseline items keep infinity, but it isn't read for them.
        Array.Fill(ascents, float.NegativeInfinity);
        // All items are arranged before any is placed, since the common baseline of a row is known
        // only after its last item.
        foreach (var item in grid.Items)
        {
            ArrangeInCell(box, item.Box, new Room(columns.Extent(item.Columns), rows.Extent(item.Rows)));
            if (AlignmentOf(box, item.Box) == Alignment.Baseline)
                ascents[item.Rows.Start] = Math.Max(ascents[item.Rows.Start], AscentOf(item.Box));
        }

        foreach (var item in grid.Items)
        {
            PlaceInCell(box, item.Box, Axis.Horizontal, AlignmentAcross(box, item.Box), columns, item.Columns);
            // Auto margins go before baseline alignment, so such an item is placed by its free
            // space.
            if (AlignmentOf(box, item.Box) == Alignment.Baseline && !Axis.Vertical.HasAutoMargin(item.Box.Style))
                Axis.Vertical.Move(item.Box, box.Frame.Top + rows.Starts[item.Rows.Start] + ascents[item.Rows.Start] - AscentOf(item.Box));
            else
                PlaceInCell(box, item.Box, Axis.Vertical, AlignmentOf(box, item.Box), rows, item.Rows);
        }

        // Positioned children take no part in sizing the tracks. What is recorded for them is the
        // area, from the final lines.
        foreach (var child in box.Children)
        {
            if (child is not Paragraph && child.Style.IsAbsolutelyPositioned)
                child.GridArea = AreaOf(box, child.Style, grid, columns, rows);
        }

        var first = grid.Items.OrderBy(item => item.Rows.Start).ThenBy(item => item.Columns.Start).FirstOrDefault()?.Box;
        // The last baseline is that of the item reaching furthest down, and among several the one
        // furthest left: the column is negated because the last in order is taken. Of two items
        // that end in the bottom row, in columns 0 and 2, the one in column 0 counts.
        var last = grid.Items.OrderBy(item => item.Rows.End).ThenBy(item => -item.Columns.Start).LastOrDefault()?.Box;
        box.Baselines = first == null ? null : (first.Y + (first.FirstBaseline ?? first.Height), last!.Y + (last.LastBaseline ?? last.Height));
        return content;
    }

    /// <param name="rows">Null while the heights are not known.</param>
    GridLines ArrangeColumns(Box box, Grid grid, float width, GridLines? rows)
    {
        float gap = box.Style.ColumnGap.In(width);
        // On the first pass each item states its own widths. With rows given, an item that keeps
        // its shape states those that follow from the height of its cell.
        var needs = grid.Items.ConvertAll(item => WidthNeed(item, grid.Columns, rows == null ? null : HeightInCell(box, item, rows)));
        float[] widths = new TrackSizes(grid.Columns, width, gap).Find(needs, Stretches(box.Style.JustifyContent));
        return new GridLines(widths, width, gap, box.Style.JustifyContent);
    }

    (GridLines Rows, float Content) ArrangeRows(Box box, Grid grid, GridLines columns, HeightRange height)
    {
        var style = box.Style;
        float gap = style.RowGap.In(height.Definite ?? 0);
        // Relative tracks are resolved against the height if it is known. If it isn't, they come
        // out changed, and the comparison with the template below relies on that.
        var tracks = grid.Rows.ConvertAll(track => track.In(height.Definite));
        // The needs are measured at the widths of the finished columns, and serve for the second
        // sizing as well.
        var needs = HeightNeeds(box, grid.Items, tracks, item => columns.Extent(item.Columns));
        float[] heights = new TrackSizes(tracks, height.Definite, gap).Find(needs, Stretches(style.AlignContent), least: height.Least);
        // The total is taken before any second sizing and returned as it is, so resolving shares
        // doesn't alter the height of the content.
        float content = heights.Sum() + gap * Math.Max(0, heights.Length - 1), inside = height.Definite ?? height.Limit(content);
        // True if the height is open while the gap or a row is stated as a share of it.
        bool hasShares = height.Definite == null && (style.RowGap.IsRelative || !tracks.SequenceEqual(grid.Rows));
        // Flexible rows are sized again too if a maximum height cuts the content short: rows that
        // come to 500 under a limit of 400 are fitted into 400.
        if (hasShares || inside < content && height.Definite == null && tracks.Exists(row => row.IsFlexible))
        {
            // Shares of the height are known only now. They don't change it any more.
            gap = style.RowGap.In(inside);
            heights = new TrackSizes(grid.Rows, inside, gap).Find(needs, Stretches(style.AlignContent));
        }

        return (new GridLines(heights, inside, gap, style.AlignContent), content);
    }

    static bool Stretches(Alignment how) => how is Alignment.Normal or Alignment.Stretch;

    /// <summary>The children of a grid in their places, all its tracks, and the names of the lines between them.</summary>
    sealed record Grid(List<GridItem> Items, List<GridTrack> Columns, List<GridTrack> Rows, GridTemplate ColumnLines, GridTemplate RowLines);

    /// <summary>The area that a positioned child names, seen from the border of the grid.</summary>
    static GridArea AreaOf(Box box, ComputedStyle style, Grid grid, GridLines columns, GridLines rows)
    {
        // The lines count from inside the frame of the grid, hence the frame is added. A side
        // without a line is null and stays null in the sum.
        var (left, right) = columns.Between(grid.ColumnLines, style.GridColumnStart, style.GridColumnEnd);
        var (top, bottom) = rows.Between(grid.RowLines, style.GridRowStart, style.GridRowEnd);
        return new GridArea(left + box.Frame.Left, top + box.Frame.Top, right + box.Frame.Left, bottom + box.Frame.Top);
    }

    /// <summary>Where the rows or the columns of a grid lie.</summary>
    sealed class GridLines
    {
        readonly float[] _sizes;

        public GridLines(float[] sizes, float room, float gap, Alignment how)
        {
            // Two tracks of 100 with a gap of 10 in a room of 300 leave 90; centred, they start at
            // 45 and 155. Without tracks the loop doesn't run, and the result of Spread goes
            // unused.
            var (start, between) = Spread(how, false, room - sizes.Sum() - gap * (sizes.Length - 1), sizes.Length);
            _sizes = sizes;
            Starts = new float[sizes.Length];
            for (int i = 0; i < sizes.Length; i++)
            {
                Starts[i] = start;
                start += sizes[i] + gap + between;
            }
        }

        public float[] Starts { get; }

        /// <summary>What lies between two lines; null where the page names none.</summary>
        public (float? Start, float? End) Between(GridTemplate names, string from, string to)
        {
            // The template counts lines from its own first track, the positions from the first
            // track that there is. First is the difference, so WithImplicit must have set it
            // before. A line that isn't found stays null.
            int? first = names.FindLine(from, isStart: true) + names.First, last = names.FindLine(to, isStart: false) + names.First;
            // An end that doesn't lie behind the start is dropped, which leaves that side open.
            return (At(first, isEnd: false), last <= first ? null : At(last, isEnd: true));
        }

        /// <param name="isEnd">Whether the gap there lies behind the line.</param>
        float? At(int? line, bool isEnd)
        {
            // There is one line more than there are tracks, so an index equal to their number is
            // still valid.
            if (line is not { } i || i < 0 || i > Starts.Length)
                return null;
            if (Starts.Length == 0)
                return 0;
            return i == Starts.Length || isEnd && i > 0 ? Starts[i - 1] + _sizes[i - 1] : Starts[i];
        }

        /// <summary>
        /// Includes the gaps inside the span: across both tracks of 100 with a gap of 10 it is 210.
        /// The span must hold at least one track.
        /// </summary>
        public float Extent(GridSpan span) => Starts[span.End - 1] + _sizes[span.End - 1] - Starts[span.Start];
    }

    Grid PlaceInGrid(Box box, float? width, in HeightRange height)
    {
        var style = box.Style;
        var units = new Units(style.Text.Size, 16, view, style.Text.Zoom);
        var columns = GridTemplate.Read(style.GridColumns, units, width, style.ColumnGap.In(width ?? 0));
        // The largest float stands for no limit, which the template is told as null.
        float? most = height.Most < float.MaxValue ? height.Most : null;
        var rows = GridTemplate.Read(style.GridRows, units, height.Definite ?? most, style.RowGap.In(height.Definite ?? 0), height.Least);
        var boxes = new List<Box>();
        foreach (var child in InOrder(box))
        {
            // Edges are set for children that are left out of the grid as well. Without a width
            // relative edges refer to zero.
            SetEdges(child, width ?? 0);
            if (child is Paragraph paragraph ? !IsBlank(paragraph) : !child.Style.IsAbsolutelyPositioned)
                boxes.Add(child);
        }

        var items = new GridPlacer(style, columns, rows, _timeLimit).Place(boxes);
        // The spans go into lists of their own because WithImplicit rewrites them. Their order
        // must stay that of the items, since the two are joined by index at the end.
        var columnSpans = items.ConvertAll(item => item.Columns);
        var rowSpans = items.ConvertAll(item => item.Rows);
        var allColumns = WithImplicit(columns, style.GridAutoColumns, columnSpans, units);
        var allRows = WithImplicit(rows, style.GridAutoRows, rowSpans, units);
        return new Grid([.. items.Select((item, i) => new GridItem(item.Box, columnSpans[i], rowSpans[i]))], allColumns, allRows, columns, rows);
    }

    /// <summary>Adds the tracks that items lie in and the template lacks, and takes out those that <c>auto-fit</c> has made for nothing.</summary>
    /// <param name="spans">Where the items lie, afterwards counted from the first track that there is.</param>
    static List<GridTrack> WithImplicit(GridTemplate template, string pattern, List<GridSpan> spans, in Units units)
    {
        // Works on a copy, so the tracks of the template remain as they were read.
        var tracks = new List<GridTrack>(template.Tracks);
        var more = GridTemplate.Read(pattern, units, null, 0).Tracks;
        if (more.Count == 0)
            more.Add(GridTrack.Auto);
        // Items may lie before the template, where their start is negative. Without items both
        // ends are zero.
        int first = Math.Min(0, spans.Select(span => span.Start).DefaultIfEmpty(0).Min()), end = spans.Select(span => span.End).DefaultIfEmpty(0).Max();
        // Tracks behind the template run through the pattern from its beginning: A and B give A,
        // B, A.
        for (int i = 0; tracks.Count < end; i++)
            tracks.Add(more[i % more.Count]);
        // Goes from the last to the first so that removing a track doesn't shift those still to be
        // checked. With items in tracks 0 and 2 of four, tracks 3 and 1 go, and the second item
        // moves to track 1.
        for (int i = template.Fitted.End - 1; i >= template.Fitted.Start; i--)
        {
            if (spans.Exists(span => span.Start <= i && span.End > i))
                continue;
            tracks.RemoveAt(i);
            MoveSpans(spans, span => span.Start > i ? -1 : 0);
        }

        // Between and AreaOf need this to find the named lines among all the tracks.
        template.First = -first;
        // Before the template the pattern runs backwards, so that its last track stands next to
        // it. A and B for three tracks give B, A, B.
        for (int i = 1; i <= -first; i++)
            tracks.Insert(0, more[(more.Count - i % more.Count) % more.Count]);
        MoveSpans(spans, _ => -first);
        return tracks;
    }

    /// <summary>
    /// Replaces the entries in the caller's list. The function sees each span as it was before its
    /// own move.
    /// </summary>
    static void MoveSpans(List<GridSpan> spans, Func<GridSpan, int> by)
    {
        for (int i = 0; i < spans.Count; i++)
            spans[i] = spans[i] with { Start = spans[i].Start + by(spans[i]) };
    }

    TrackSizes.Need WidthNeed(GridItem item, List<GridTrack> columns, float? height = null)
    {
        // Once a height is known the widths are derived from it afresh, and the fixed margins are
        // added to them.
        var widths = height == null ? OuterWidths(item.Box) : IntrinsicWidths(item.Box, default, height) + FixedMargins(item.Box);
        return new TrackSizes.Need(item.Columns, LeastSize(item.Box, Axis.Horizontal, item.Columns, columns, widths.Min), widths.Min, widths.Max);
    }

    /// <summary>The minimum contribution of an item: without a size or a minimum of its own it may be smaller than its content.</summary>
    float LeastSize(Box box, Axis axis, GridSpan span, List<GridTrack> tracks, float content)
    {
        // With a fixed size of its own the content value already reflects that size. Text has no
        // smaller size to fall back on.
        if (box is Paragraph || axis.SizeOf(box.Style) is { IsAuto: false, IsRelative: false })
            return content;
        // Limiting a size of zero leaves what the item's minimum demands, and the margins go on
        // top.
        float least = axis.IsHorizontal
            ? LimitWidth(box, 0, float.PositiveInfinity) - RelativePadding(box) + FixedMargins(box)
            : LimitHeight(box, 0, default) + box.Margin.Down;
        bool hasAutoTrack = false, hasFlexibleTrack = false;
        float fixedRoom = 0;
        for (int i = span.Start; i < span.End; i++)
        {
            hasAutoTrack |= tracks[i].Min.IsAuto;
            hasFlexibleTrack |= tracks[i].IsFlexible;
            // The sum of the greatest sizes if every track of the span has a fixed one; a single
            // other track makes it infinite, and it no longer caps anything.
            fixedRoom += tracks[i] is { IsFlexible: false, Max.IsNumber: true } track ? track.Max.In(0) : float.PositiveInfinity;
        }

        // An item may fall below its content if it scrolls, has a minimum of its own, touches no
        // automatic track, or spans several tracks of which one is flexible.
        bool mayShrink = box.Style.Scrolls || !axis.MinSizeOf(box.Style).IsAuto || !hasAutoTrack || hasFlexibleTrack && span.Count > 1;
        // Content of 150 in a track of at most 100 asks for 100, or for 120 if the item's own
        // minimum is 120.
        return mayShrink ? least : Math.Min(content, Math.Max(fixedRoom, least));
    }

    List<TrackSizes.Need> HeightNeeds(Box grid, List<GridItem> items, List<GridTrack> rows, Func<GridItem, float> widthOf)
    {
        float[] ascents = new float[rows.Count];
        var found = new List<(GridItem Item, Extent Extent)>();
        foreach (var item in items)
        {
            var room = new Room(widthOf(item), null);
            // Relative margins and padding refer to the cell, whose width is known only now.
            SetEdges(item.Box, room.Width);
            var extent = Measure(item.Box, GridWidth(grid, item.Box, room, height: null), null, room);
            found.Add((item, extent));
            if (AlignmentOf(grid, item.Box) == Alignment.Baseline)
                ascents[item.Rows.Start] = Math.Max(ascents[item.Rows.Start], item.Box.Margin.Top + (extent.FirstBaseline ?? extent.Height));
        }

        // This needs a second pass, because the largest ascent in a row isn't known before all its
        // items are measured.
        return found.ConvertAll(pair =>
        {
            var (item, extent) = pair;
            float height = extent.Height + item.Box.Margin.Down;
            // Adds the distance by which the item will be lowered: with ascents of 30 and 18 in a
            // row, the second needs 12 more.
            if (AlignmentOf(grid, item.Box) == Alignment.Baseline)
                height += ascents[item.Rows.Start] - item.Box.Margin.Top - (extent.FirstBaseline ?? extent.Height);
            // At a settled width an item has just one height, so the least and the greatest are
            // the same.
            return new TrackSizes.Need(item.Rows, LeastSize(item.Box, Axis.Vertical, item.Rows, rows, height), height, height);
        });
    }

    /// <summary>The height that a cell settles for an item that keeps its shape, and with it the width.</summary>
    static float? HeightInCell(Box grid, GridItem item, GridLines rows)
    {
        var box = item.Box;
        // A width of its own or a height in pixels leaves nothing for the cell to decide.
        bool isGiven = !box.Style.Width.IsAuto || box.Style.Height.IsPixels;
        if (isGiven || !KeepsShape(box))
            return null;
        float cell = rows.Extent(item.Rows);
        var how = OwnAlignmentOf(grid, box);
        bool fills = box.Style.Height.IsAuto && !Axis.Vertical.HasAutoMargin(box.Style)
            && (how == Alignment.Stretch || how == Alignment.Normal && box is not PictureBox);
        // A height that refers to the cell comes first and gets the frame added. If there is none
        // the sum is null, and the item is as high as the cell less its margins, provided that it
        // fills it.
        return HeightIn(box, new Room(0, cell), null) + box.Frame.Down ?? (fills ? cell - box.Margin.Down : null);
    }

    /// <summary>
    /// Unlike AlignmentOf this keeps normal apart from stretch, which FillsCell needs for pictures
    /// and for items that keep their shape.
    /// </summary>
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
        // The height is judged first, then the width, then whether to fill downwards. With normal
        // alignment both ways an item with a ratio fills the width, so its height follows from the
        // ratio. With stretch downwards alone it has a height and no longer fills the width.
        // Stretch in both directions fills both and gives up the shape.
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
        // An item that fills its cell is as wide as the cell less its margins, subject to its
        // limits on height and on width; any other gets the width that fits it.
        return FillsCell(box, child, room).Across
            ? LimitWidth(child, LimitByHeight(child, room.Width - child.Margin.Across), room.Width)
            : FitWidth(child, room, height);
    }

    void ArrangeInCell(Box box, Box child, Room room)
    {
        SetEdges(child, room.Width);
        // The height is settled before the width, since the width of an item that keeps its shape
        // may follow from it. The room must have a height here, which ArrangeGrid provides.
        float? height = FillsCell(box, child, room).Down ? LimitHeight(child, room.Height!.Value - child.Margin.Down, room) : null;
        Arrange(child, GridWidth(box, child, room, height), height, room);
    }

    /// <summary>
    /// Measured from the outer edge, and valid once the child has been arranged. Without a baseline
    /// the lower edge counts.
    /// </summary>
    static float AscentOf(Box child) => child.Margin.Top + (child.FirstBaseline ?? child.Height);

    static void PlaceInCell(Box box, Box child, Axis axis, Alignment how, GridLines lines, GridSpan span)
    {
        float free = lines.Extent(span) - axis.SizeOf(child) - axis.MarginsOf(child);
        bool startsAuto = child is not Paragraph && axis.HasAutoStart(child.Style), endsAuto = child is not Paragraph && axis.HasAutoEnd(child.Style);
        // Auto margins take the free space before alignment does: of 40, both get 20 each, and a
        // single one at the start moves the item by 40. If the item is larger than its cell they
        // give zero, while alignment may still shift it by a negative amount.
        float shift = startsAuto || endsAuto ? Math.Max(0, free) * (!startsAuto ? 0 : endsAuto ? 0.5f : 1) : Shift(how, free);
        axis.Move(child, axis.StartOf(box.Frame) + lines.Starts[span.Start] + shift);
    }

    /// <summary>
    /// Sizes the columns with no width to fill, so relative tracks are resolved against nothing and
    /// a relative gap is taken of zero. Rows are placed but not sized.
    /// </summary>
    WidthRange GridWidths(Box box)
    {
        var grid = PlaceInGrid(box, null, new HeightRange(null, 0, float.MaxValue));
        var columns = grid.Columns.ConvertAll(track => track.In(null));
        float gap = box.Style.ColumnGap.In(0);
        var needs = grid.Items.ConvertAll(item => WidthNeed(item, columns));
        var sizes = new TrackSizes(columns, null, gap);
        // Tracks are not stretched, since there is no free space to hand out.
        float most = sizes.Find(needs, false).Sum();
        // Both bounds come from the same TrackSizes, with Least read after Find has run. The gaps
        // add to both, because columns don't wrap.
        return new WidthRange(sizes.Least, most) + gap * Math.Max(0, columns.Count - 1);
    }
}
