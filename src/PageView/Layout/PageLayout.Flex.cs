/*
 * Lays out flex containers and works out how narrow and how wide one can be. Arrange breaks the
 * children into lines, shares the main length among the items of each line, measures the lines
 * across, shares the cross space among them, places the items and then reads the baselines. These
 * steps depend on each other in that order, because each one fills in the sizes or positions that
 * the next one reads from the lines and boxes. FlexWidths finds the width range from the
 * children's own ranges, and builds a container for wrapped columns alone. The alignment helpers
 * and InOrder at the end serve grids as well.
 */
namespace Orvo.Pages;

/// <content>Flexible boxes (CSS Flexible Box Layout): items share the length of a row or column.</content>
sealed partial class PageLayout
{
    /// <summary>The layout of one flex container. The main axis runs along its lines, the cross axis from line to line.</summary>
    sealed class FlexContainer
    {
        readonly PageLayout _layout;
        readonly Box _box;
        readonly ComputedStyle _style;
        readonly HeightRange _height;
        readonly Room _room;
        readonly Axis _main, _cross;
        readonly float _mainGap, _crossGap;

        public FlexContainer(PageLayout layout, Box box, float width, HeightRange height)
        {
            _layout = layout;
            _box = box;
            _style = box.Style;
            _height = height;
            // A height that is merely limited is no room: Height stays null then, and with it the
            // MainSize of a column or the CrossSize of a row.
            _room = new Room(width, height.Definite);
            _main = new Axis(_style.FlexDirection is FlexDirection.Row or FlexDirection.RowReverse);
            _cross = _main.Other;
            // A relative gap has nothing to refer to while the size is unknown, so it is taken of
            // zero.
            _mainGap = _main.GapOf(_style).In(MainSize ?? 0);
            _crossGap = _cross.GapOf(_style).In(CrossSize ?? 0);
        }

        bool IsRow => _main.IsHorizontal;

        bool Wraps => _style.FlexWrap != FlexWrap.Nowrap;

        /// <summary>Null while only the content can tell.</summary>
        float? MainSize => IsRow ? _room.Width : _room.Height;

        /// <summary>
        /// Null for a row whose height is open. The width of a column container is given, so there
        /// it has a value.
        /// </summary>
        float? CrossSize => IsRow ? _room.Height : _room.Width;

        /// <returns>The height of the content.</returns>
        public float Arrange()
        {
            // Breaking lines also sets the edges of the children, which the later steps read as
            // margins and frames.
            var lines = BreakLines();
            float longest = 0;
            foreach (var line in lines)
            {
                // Gaps lie between items and can't shrink, so they are taken off before sharing.
                // Three items with a gap of 10 in a length of 320 share 300.
                float gaps = _mainGap * (line.Items.Count - 1), wanted = line.Items.Sum(item => item.OuterWanted) + gaps;
                // A column of open height is as long as its items want, within its limits. If they
                // want 500 and the most is 400, they have to share 400.
                float length = MainSize ?? _height.Limit(wanted);
                FlexItem.Share(line.Items, length - gaps);
                longest = Math.Max(longest, line.Items.Sum(item => item.OuterSize) + gaps);
                // This has to follow Share, since the height of an item in a row depends on the
                // width it has been given.
                line.Size = MeasureCross(line);
            }

            float cross = ShareCross(lines);
            // In a container of open height all columns get the length of the longest one, so that
            // justification works against the same end in each.
            foreach (var line in lines)
                PlaceItems(line, MainSize ?? _height.Limit(longest), cross);
            SetBaselines(lines);
            // For rows this adds up Natural and not Size, so that space handed to the lines by
            // stretching doesn't count as content.
            return IsRow ? lines.Count > 0 ? lines.Sum(line => line.Natural) + _crossGap * (lines.Count - 1) : 0 : longest;
        }

        /// <summary>How wide the columns are together, if nothing narrows them.</summary>
        public float MeasureWidth()
        {
            // Sharing the main length is not needed here: for a column, MeasureCross looks at the
            // widths of the items and not at their flexed heights.
            var lines = BreakLines();
            return lines.Sum(MeasureCross) + _crossGap * Math.Max(0, lines.Count - 1);
        }

        List<FlexLine> BreakLines()
        {
            var lines = new List<FlexLine>();
            // The length at which lines break. A column of open height breaks at its greatest
            // height.
            float most = MainSize ?? _height.Most, used = 0;
            foreach (var child in InOrder(_box))
            {
                // The edges come first because building an item reads its margins and frame.
                // Children that are skipped below get theirs too.
                SetEdges(child, _room.Width);
                if (child is not Paragraph && child.Style.IsAbsolutelyPositioned || child is Paragraph text && IsBlank(text))
                    continue;
                var item = IsRow ? RowItem(child) : ColumnItem(child);
                // The first item opens a line, and later ones do so when they no longer fit; the
                // small tolerance keeps rounding errors from breaking a line. With a length of 100
                // and a gap of 10, items of 40 and 50 fill it exactly, and a third of 20 would
                // need 130 and starts anew. An item that is too long by itself still gets a line,
                // so no line stays empty.
                if (lines.Count == 0 || Wraps && used + _mainGap + item.OuterWanted > most + 0.01f)
                {
                    lines.Add(new FlexLine());
                    // Starting one gap below zero cancels the gap that is added with the first
                    // item.
                    used = -_mainGap;
                }

                lines[^1].Items.Add(item);
                used += _mainGap + item.OuterWanted;
            }

            return lines;
        }

        FlexItem RowItem(Box child)
        {
            var style = child.Style;
            if (child is Paragraph)
            {
                var text = _layout.Widths(child);
                // Text has no margins here. It starts from its greatest width and may shrink to
                // its least.
                return new FlexItem(child, 0, text.Max, text.Min, float.MaxValue);
            }

            // The height is looked up before the width, because a picture or a box with an aspect
            // ratio can derive its content width from it.
            float? given = _layout.Specified(child, _room.Width), height = CrossHeight(child);
            float content = ContentWidth(child, height, isLeast: false);
            // An automatic basis takes the item's own width and falls back on its content;
            // max-content passes over the own width.
            float basis = style.Basis.IsAuto ? given ?? content
                : style.Basis == Length.MaxContent ? content : _layout.Specified(child, style.Basis, _room.Width)!.Value;
            float max = style.MaxWidth.IsAuto ? float.MaxValue : _layout.Specified(child, style.MaxWidth, _room.Width)!.Value;
            // Without a minimum of its own an item doesn't shrink below its content, unless it
            // scrolls, but a smaller own width or maximum wins. With a least content width of 120,
            // a width of 200 gives a minimum of 120 and a width of 80 gives 80.
            float min = !style.MinWidth.IsAuto ? _layout.Specified(child, style.MinWidth, _room.Width)!.Value
                : style.Scrolls ? child.Frame.Across
                : Math.Min(max, Math.Min(given ?? float.MaxValue, ContentWidth(child, height, isLeast: true)));
            // Whatever the rules say, an item can't get narrower than its own frame.
            return new FlexItem(child, child.Margin.Across, basis, Math.Max(min, child.Frame.Across), max);
        }

        /// <summary>The height that an item has before its width is known: its own, or that of a container with only one line.</summary>
        float? CrossHeight(Box child)
        {
            // HeightIn gives null for a height that can't be resolved, and adding the frame leaves
            // it null.
            if (child.Style.Height.IsNumber)
                return HeightIn(child, _room, null) + child.Frame.Down;
            // With several lines the height of a line isn't known before its items are, so
            // stretching tells nothing yet.
            return !Wraps && CrossSize is { } size && Stretches(child) ? size - child.Margin.Down : null;
        }

        /// <summary>
        /// The height matters to pictures and to boxes with an aspect ratio; other boxes go by
        /// their content. A ratio settles the wanted width and not the least one, which stays that
        /// of the content.
        /// </summary>
        float ContentWidth(Box child, float? height, bool isLeast)
        {
            if (child is PictureBox picture)
                return _layout.PictureWidth(picture, height, _room);
            if (!isLeast && child.Style.AspectRatio is { } ratio and > 0 && height != null)
                return WidthFromRatio(child, height.Value, ratio);
            // The item's own width is left out because RowItem has already weighed it against this
            // result.
            var widths = _layout.Widths(child, ignoresWidth: true);
            return isLeast ? widths.Min : widths.Max;
        }

        FlexItem ColumnItem(Box child)
        {
            var style = child.Style;
            // The width comes first, since the height of the content depends on where its text
            // wraps.
            float width = ColumnItemWidth(child, line: null);
            var extent = _layout.Measure(child, width, null, _room);
            if (child is Paragraph)
                return new FlexItem(child, 0, extent.Height, extent.Height, float.MaxValue);

            // HeightIn takes the width inside the frame and gives a height inside it, so the frame
            // is taken off and added again.
            float? given = HeightIn(child, _room, width - child.Frame.Across) + child.Frame.Down;
            // A relative basis in a column of open height counts as the content height. A basis of
            // 100 with a frame of 20 gives 120, or 100 if the border is counted in; it doesn't
            // drop below the frame.
            float basis = style.Basis.IsNumber && (!style.Basis.IsRelative || _room.Height != null)
                ? Math.Max(child.Frame.Down, style.Basis.In(_room.Height ?? 0) + (CountsBorder(child) ? 0 : child.Frame.Down))
                : style.Basis.IsAuto && given != null ? given.Value : extent.OwnHeight;
            float max = LimitHeight(child, float.MaxValue, _room);
            // Limiting the bare frame yields the minimum height that the rules set. Otherwise the
            // minimum is that of the content, capped by the item's own height and its maximum, as
            // in a row.
            float min = style.MinHeight.IsNumber || style.Scrolls
                ? LimitHeight(child, child.Frame.Down, _room)
                : Math.Min(max, Math.Min(given ?? float.MaxValue, extent.OwnHeight));
            return new FlexItem(child, child.Margin.Down, basis, min, max);
        }

        /// <param name="line">The width of the column that it stands in; null while that depends on its items.</param>
        float ColumnItemWidth(Box child, float? line)
        {
            // A single column is as wide as the container. With wrapping the width remains unknown
            // here, and items are measured at the width that fits them.
            line ??= Wraps ? null : _room.Width;
            if (line is { } width && Stretches(child))
                return child is Paragraph ? width : _layout.LimitWidth(child, width - child.Margin.Across, _room.Width);
            return child is Paragraph ? _layout.Widths(child).In(_room.Width) : _layout.FitWidth(child, _room);
        }

        /// <summary>Whether an item is as large as its line across.</summary>
        bool Stretches(Box child) => AlignmentOf(_box, child) == Alignment.Stretch
            && (child is Paragraph || _cross.SizeOf(child.Style).IsAuto && !_cross.HasAutoMargin(child.Style));

        /// <summary>The cross size of a line, which is that of its largest item.</summary>
        float MeasureCross(FlexLine line)
        {
            // Items on a shared baseline can need more than the largest of them. One with 30 above
            // and 10 below the baseline and one with 10 above and 40 below make a line of 70,
            // though the larger is 50.
            float size = 0, up = 0, down = 0;
            foreach (var item in line.Items)
            {
                var child = item.Box;
                // A single row of known height takes that height anyway, so just the baseline
                // items are measured, for the ascent.
                if (IsRow && CrossSize != null && !Wraps && AlignmentOf(_box, child) != Alignment.Baseline)
                    continue;
                // For a column the width goes into the place of the height, so that the sums below
                // hold for both directions.
                var extent = IsRow
                    ? _layout.Measure(child, item.Size, null, _room)
                    : new Extent(ColumnItemWidth(child, line: null), 0, null);
                float outer = extent.Height + _cross.MarginsOf(child);
                size = Math.Max(size, outer);
                if (!IsRow || AlignmentOf(_box, child) != Alignment.Baseline || _cross.HasAutoMargin(child.Style))
                    continue;
                // An item without a baseline stands on it with its lower edge.
                float ascent = child.Margin.Top + (extent.FirstBaseline ?? extent.Height);
                up = Math.Max(up, ascent);
                down = Math.Max(down, outer - ascent);
            }

            line.Ascent = up;
            line.Natural = Math.Max(size, up + down);
            // Lines of a wrapping container keep their natural size here even if the cross size is
            // known; ShareCross hands out the rest.
            if (Wraps)
                return line.Natural;
            // The limits of the container apply to a single row directly, so that stretched items
            // fill a minimum height as well.
            if (IsRow && CrossSize == null)
                line.Natural = _height.Limit(line.Natural);
            return CrossSize ?? line.Natural;
        }

        /// <summary>Shares what the lines leave free (<c>align-content</c>), and says where each begins.</summary>
        /// <returns>The cross size of the container.</returns>
        float ShareCross(List<FlexLine> lines)
        {
            // Lines of 50 and 70 with a gap of 10 use 130. In a container of 200 that stretches
            // them each gains 35, which makes them 85 and 105, and the second starts at 95.
            float used = lines.Sum(line => line.Size) + _crossGap * Math.Max(0, lines.Count - 1);
            float size = CrossSize ?? _height.Limit(used), free = size - used;
            if (lines.Count == 0)
                return size;
            if (Wraps && free > 0 && _style.AlignContent is Alignment.Normal or Alignment.Stretch)
            {
                lines.ForEach(line => line.Size += free / lines.Count);
                free = 0;
            }

            // A single line fills the container or overflows it, and begins at zero. Starts are
            // counted from the side of the first line, which is the far side for wrap-reverse.
            var (at, between) = Wraps ? Spread(_style.AlignContent, _style.FlexWrap == FlexWrap.WrapReverse, free, lines.Count) : default;
            foreach (var line in lines)
            {
                line.Start = at;
                at += line.Size + _crossGap + between;
            }

            return size;
        }

        void PlaceItems(FlexLine line, float length, float cross)
        {
            // In a reversed direction everything is counted from the far end, and turned into a
            // position just before the move.
            bool isReverse = _style.FlexDirection is FlexDirection.RowReverse or FlexDirection.ColumnReverse;
            int autos = line.Items.Sum(item => (_main.HasAutoStart(item.Box.Style) ? 1 : 0) + (_main.HasAutoEnd(item.Box.Style) ? 1 : 0));
            float free = length - line.Items.Sum(item => item.OuterSize) - _mainGap * (line.Items.Count - 1);
            // Auto margins take the free space before justification does. If 60 is free and one
            // item has both margins auto, each gets 30. If nothing is free they count as zero and
            // justification applies.
            float share = autos > 0 && free > 0 ? free / autos : 0;
            var (at, between) = share > 0 ? default : Spread(JustificationOf(_style), isReverse, free, line.Items.Count);
            foreach (var item in line.Items)
            {
                var child = item.Box;
                // The item must be arranged before it is moved across, because ShiftAcross reads
                // its final size and baseline.
                ArrangeItem(item, line);
                bool startsAuto = _main.HasAutoStart(child.Style), endsAuto = _main.HasAutoEnd(child.Style);
                // The margin met first is the end margin when the direction is reversed.
                at += (isReverse ? endsAuto : startsAuto) ? share : 0;
                // The position is that of the outer edge, margins included. Reversed, an item of
                // 100 at 0 in a length of 300 goes to 200.
                _main.Move(child, _main.StartOf(_box.Frame) + (isReverse ? length - at - item.OuterSize : at));
                at += item.OuterSize + _mainGap + between + ((isReverse ? startsAuto : endsAuto) ? share : 0);

                float start = line.Start + ShiftAcross(child, line);
                // Mirrors the position within the container: an outer size of 50 at 0 in a cross
                // size of 200 goes to 150.
                if (_style.FlexWrap == FlexWrap.WrapReverse)
                    start = cross - start - _cross.SizeOf(child) - _cross.MarginsOf(child);
                _cross.Move(child, _cross.StartOf(_box.Frame) + start);
            }
        }

        void ArrangeItem(FlexItem item, FlexLine line)
        {
            var child = item.Box;
            if (IsRow)
            {
                // A stretched item takes the height of its line less its margins, within its own
                // limits; null leaves the height to the content.
                float? height = Stretches(child) ? LimitHeight(child, line.Size - child.Margin.Down, _room) : null;
                _layout.Arrange(child, item.Size, height, _room);
                return;
            }

            // The width of the line is known by now, so an item that stretches may be wider than
            // when it was measured, and its natural height is asked for again.
            float width = ColumnItemWidth(child, line.Size);
            var natural = _layout.Measure(child, width, null, _room);
            // In a column of open height, an item that flexing has left at its natural height is
            // arranged without a fixed one. The tolerance absorbs rounding.
            bool isNatural = MainSize == null && Math.Abs(natural.Height - item.Size) < 0.01f;
            _layout.Arrange(child, width, isNatural ? null : item.Size, _room);
        }

        /// <summary>How far an item stands from the start of its line across.</summary>
        float ShiftAcross(Box child, FlexLine line)
        {
            float free = line.Size - _cross.SizeOf(child) - _cross.MarginsOf(child);
            bool startsAuto = _cross.HasAutoStart(child.Style), endsAuto = _cross.HasAutoEnd(child.Style), isReverse = _style.FlexWrap == FlexWrap.WrapReverse;
            // With both margins auto the item is centred, so 40 free gives 20. With one, it is
            // pushed away from that margin; as wrap-reverse counts from the other side, the two
            // cases change places there. An item that overflows stays at the start.
            if (startsAuto || endsAuto)
                return free <= 0 ? 0 : startsAuto && endsAuto ? free / 2 : startsAuto != isReverse ? free : 0;
            var align = AlignmentOf(_box, child);
            // Lowers the item until its baseline meets the common one: an ascent of 12 in a line
            // with 30 gives 18.
            if (align == Alignment.Baseline && IsRow)
                return line.Ascent - child.Margin.Top - (child.FirstBaseline ?? child.Height);
            return Shift(FromStart(align, isReverse), free);
        }

        /// <summary>The baseline of a container is that of its first item.</summary>
        void SetBaselines(List<FlexLine> lines)
        {
            // The positions of the items are read here, so they must have been placed. An empty
            // container has no baseline.
            _box.Baselines = null;
            if (lines.Count == 0)
                return;
            // In a row an item that asks for baseline alignment goes before the first item.
            var first = IsRow ? lines[0].Items.Find(item => AlignmentOf(_box, item.Box) == Alignment.Baseline) : null;
            var last = IsRow ? lines[^1].Items.Find(item => AlignmentOf(_box, item.Box) == Alignment.Baseline) : null;
            var start = (first ?? lines[0].Items[0]).Box;
            var end = (last ?? (IsRow ? lines[^1].Items[0] : lines[^1].Items[^1])).Box;
            _box.Baselines = (start.Y + (start.FirstBaseline ?? start.Height), end.Y + (end.LastBaseline ?? end.Height));
        }
    }

    /// <summary>One row or column of a flex container.</summary>
    sealed class FlexLine
    {
        public List<FlexItem> Items { get; } = [];

        /// <summary>How large it is across, and how large its content makes it.</summary>
        public float Size { get; set; }

        /// <summary>
        /// Stretching the lines leaves this as it is, so that Arrange can still tell the height of
        /// the content.
        /// </summary>
        public float Natural { get; set; }

        /// <summary>Where it begins, counted from the side that the first line stands at.</summary>
        public float Start { get; set; }

        /// <summary>The largest ascent of the items that share a baseline.</summary>
        public float Ascent { get; set; }
    }

    /// <summary>
    /// The sort is stable, so children of equal order stay in document order, and Children itself
    /// is not changed. Without any order the list itself is returned and must not be altered while
    /// it is looped over.
    /// </summary>
    static IEnumerable<Box> InOrder(Box box) =>
        box.Children.Exists(child => child.Style.Order is not (null or 0)) ? box.Children.OrderBy(child => child.Style.Order ?? 0) : box.Children;

    /// <summary>Left and right mean nothing to a column.</summary>
    static Alignment JustificationOf(ComputedStyle style) => style.JustifyContent switch
    {
        Alignment.Right when style.FlexDirection is FlexDirection.Row or FlexDirection.RowReverse => Alignment.End,
        Alignment.Left or Alignment.Right => Alignment.Start,
        var other => other,
    };

    /// <summary>Start and end are those of the page, flex-start and flex-end those of the container, which may run the other way.</summary>
    static Alignment FromStart(Alignment align, bool isReverse) => align switch
    {
        Alignment.Start => isReverse ? Alignment.FlexEnd : Alignment.FlexStart,
        Alignment.End => isReverse ? Alignment.FlexStart : Alignment.FlexEnd,
        _ => align,
    };

    /// <summary>
    /// Text has no alignment of its own and follows the container. Normal comes out as stretch, so
    /// code that has to tell the two apart must not ask here.
    /// </summary>
    static Alignment AlignmentOf(Box box, Box child)
    {
        var own = child is Paragraph ? Alignment.Auto : child.Style.AlignSelf;
        var align = own == Alignment.Auto ? box.Style.AlignItems : own;
        return align is Alignment.Normal or Alignment.Auto ? Alignment.Stretch : align;
    }

    /// <summary>How far from the start something stands that leaves so much free.</summary>
    static float Shift(Alignment how, float free) => how switch
    {
        Alignment.Center => free / 2,
        Alignment.End or Alignment.FlexEnd or Alignment.Right => free,
        _ => 0,
    };

    /// <summary>Where the first thing begins, and what lies between two besides the gap.</summary>
    /// <param name="isReverse">Whether the first thing stands at the end of the page's own direction, which is also what is counted from.</param>
    static (float Start, float Between) Spread(Alignment how, bool isReverse, float free, int count)
    {
        // With 60 free for three things, space-between gives 0 and 30, space-around 10 and 20,
        // space-evenly 15 and 15. The order of the cases matters: negative space is dealt with
        // first, and space-between for a single thing falls through to the last case, which puts
        // it at the start.
        bool sharesSpace = how is Alignment.SpaceBetween or Alignment.SpaceAround or Alignment.SpaceEvenly;
        return how switch
        {
            Alignment.SpaceBetween when free < 0 => default,
            _ when sharesSpace && free < 0 => (Shift(FromStart(Alignment.Start, isReverse), free), 0), // the start stays in sight
            Alignment.SpaceBetween when count > 1 => (0, free / (count - 1)),
            Alignment.SpaceAround => (free / count / 2, free / count),
            Alignment.SpaceEvenly => (free / (count + 1), free / (count + 1)),
            _ => (Shift(FromStart(how, isReverse), free), 0),
        };
    }

    /// <summary>
    /// Finds the widths without arranging anything. When rows may wrap, the least width is that of
    /// the widest item and the greatest is the sum: items of 50 to 100 and 80 to 120 give 80 to
    /// 220.
    /// </summary>
    WidthRange FlexWidths(Box box)
    {
        bool isRow = box.Style.FlexDirection is FlexDirection.Row or FlexDirection.RowReverse, wraps = box.Style.FlexWrap != FlexWrap.Nowrap;
        var all = default(WidthRange);
        int count = 0;
        foreach (var child in box.Children)
        {
            if (child is Paragraph paragraph ? IsBlank(paragraph) : child.Style.IsAbsolutelyPositioned)
                continue;
            var widths = (isRow && !wraps ? RowContribution(child) : Widths(child)) + FixedMargins(child);
            all = !isRow ? all.Below(widths) : wraps ? new WidthRange(Math.Max(all.Min, widths.Min), all.Max + widths.Max) : all.Beside(widths);
            count++;
        }

        // Wrapped columns stand side by side once a height or a maximum height makes them break,
        // so the greatest width comes from breaking them at that height. With no such bound there
        // is a single column.
        if (!isRow && wraps && (HeightIn(box, default, null) ?? LimitHeight(box, float.MaxValue, default)) is var height and < float.MaxValue)
        {
            var columns = new FlexContainer(this, box, float.PositiveInfinity, new HeightRange(height, 0, height));
            return all with { Max = Math.Max(all.Max, columns.MeasureWidth()) };
        }

        // Gaps count towards the least width just where items can't wrap, since wrapped items may
        // each stand alone.
        float gaps = isRow ? box.Style.ColumnGap.In(0) * Math.Max(0, count - 1) : 0;
        return new WidthRange(all.Min + (wraps ? 0 : gaps), all.Max + gaps);
    }

    /// <summary>An item that can't grow is never wider than its flex base size, and one that can't shrink never narrower.</summary>
    WidthRange RowContribution(Box child)
    {
        var widths = Widths(child);
        if (child is Paragraph)
            return widths;
        var style = child.Style;
        float basis = style.Basis is { IsNumber: true, IsRelative: false } ? Specified(child, style.Basis, 0)!.Value : widths.Max;
        // With a content of 50 to 200 and a basis of 120, an item that can't grow gives 50 to 120,
        // one that can't shrink 120 to 200, and one that can do neither 120 to 120. An automatic
        // or relative basis counts as the greatest width.
        float Clamp(float width) => Math.Max(style.Shrink == 0 ? basis : 0, style.Grow == 0 ? Math.Min(width, basis) : width);
        return new WidthRange(Clamp(widths.Min), Clamp(widths.Max));
    }
}
