/*
 * Lays out the children of one flex container, or tells how wide they want to be. Arrange breaks
 * them into lines, lets FlexItem.Share settle the main sizes, measures and shares the cross sizes,
 * then places the items and sets the baselines. The order matters, as each step reads what earlier
 * ones left in the items and lines. Axis hides whether a size is a width or a height, so rows and
 * columns run through the same steps. The static Widths adds up what the children want and builds
 * an instance only for wrapping columns of limited height, where lines have to be broken first.
 */
namespace Orvo.Pages;

using static BoxAlignment;
using static BoxSizes;

/// <summary>The layout of one flex container (CSS Flexible Box Layout). The main axis runs along its lines, the cross axis from line to line.</summary>
sealed class FlexLayout
{
    readonly PageLayout _layout;
    readonly Box _box;
    readonly ComputedStyle _style;
    readonly HeightRange _height;
    readonly Room _room;
    readonly Axis _main, _cross;
    readonly float _mainGap, _crossGap;
    /// <summary>
    /// False if the constructor got no width. The 0 that then stands in _room.Width is no measure,
    /// and column items take their max-content width instead.
    /// </summary>
    readonly bool _knowsWidth;

    public FlexLayout(PageLayout layout, Box box, float? width, HeightRange height)
    {
        _layout = layout;
        _box = box;
        _style = box.Style;
        _height = height;
        _knowsWidth = width != null;
        _room = new Room(width ?? 0, height.Definite);
        _main = new Axis(_style.FlexDirection is FlexDirection.Row or FlexDirection.RowReverse);
        _cross = _main.Other;
        // A relative gap counts as a share of the container's size on that axis, and as a share of
        // 0 while that size is unknown.
        _mainGap = _main.GapOf(_style).In(MainSize ?? 0);
        _crossGap = _cross.GapOf(_style).In(CrossSize ?? 0);
    }

    BoxSizes Sizes => _layout.Sizes;

    bool IsRow => _main.IsHorizontal;

    bool IsReverse => _style.FlexDirection is FlexDirection.RowReverse or FlexDirection.ColumnReverse;

    bool Wraps => _style.FlexWrap != FlexWrap.Nowrap;

    /// <summary>Null while only the content can tell.</summary>
    float? MainSize => IsRow ? _room.Width : _room.Height;

    /// <summary>
    /// Null for a row without a definite height, whose lines then follow their items.
    /// </summary>
    float? CrossSize => IsRow ? _room.Height : _room.Width;

    /// <returns>The height of the content.</returns>
    public float Arrange()
    {
        var lines = BreakLines();
        float longest = 0;
        foreach (var line in lines)
        {
            // Items know nothing of gaps, so these are taken off the length before it is shared,
            // and added again for the total.
            float gaps = _mainGap * (line.Items.Count - 1), wanted = line.Items.Sum(item => item.OuterWanted) + gaps;
            float length = LengthFor(wanted);
            FlexItem.Share(line.Items, length - gaps);
            longest = Math.Max(longest, line.Items.Sum(item => item.OuterSize) + gaps);
            line.Size = MeasureCross(line);
        }

        float cross = ShareCross(lines);
        // All lines are placed in the length that the longest one needs, so that in a column of
        // automatic height the shorter lines are justified within the same height.
        foreach (var line in lines)
            PlaceItems(line, LengthFor(longest), cross);
        SetBaselines(lines);
        // Natural and not Size is summed for a row, because Size may have been stretched to fill
        // the container and would no longer tell the height of the content.
        return IsRow ? lines.Count > 0 ? lines.Sum(line => line.Natural) + _crossGap * (lines.Count - 1) : 0 : longest;
    }

    float LengthFor(float wanted) => IsRow ? _room.Width : HeightFor(wanted);

    /// <summary>The height of the container.</summary>
    float HeightFor(float wanted) =>
        GrowsBeyondShape(_box) ? _height.Limit(Math.Max(_room.Height ?? 0, wanted)) : _room.Height ?? _height.Limit(wanted);

    /// <summary>How wide the columns are together, if nothing narrows them.</summary>
    float MeasureWidth()
    {
        var lines = BreakLines();
        // Max needs at least one item in each line, which BreakLines ensures by adding an item
        // right after it opens a line.
        return lines.Sum(line => line.Items.Max(item => Sizes.Contribution(item.Box).Max)) + _crossGap * Math.Max(0, lines.Count - 1);
    }

    List<FlexLine> BreakLines()
    {
        var lines = new List<FlexLine>();
        // A column without a definite height still breaks at its greatest allowed height.
        float most = MainSize ?? _height.Most, used = 0;
        foreach (var child in _box.ChildrenInOrder)
        {
            // Margins and frames must be set before the item is made, as FlexItem reads them when
            // it is constructed.
            child.SetEdges(_room.Width);
            if (child is not Paragraph && child.Style.IsAbsolutelyPositioned || child is Paragraph text && text.IsBlank)
                continue;
            var item = IsRow ? RowItem(child) : ColumnItem(child);
            // The first item always opens a line, even if it is too long. The small tolerance
            // keeps rounding from breaking a line that fits exactly: with 100 of room and a gap of
            // 10, two items of 45 stay together.
            if (lines.Count == 0 || Wraps && used + _mainGap + item.OuterWanted > most + 0.01f)
            {
                lines.Add(new FlexLine());
                // Starting one gap below zero cancels the gap that is added with the first item.
                used = -_mainGap;
            }

            lines[^1].Items.Add(item);
            used += _mainGap + item.OuterWanted;
        }

        return lines;
    }

    FlexItem RowItem(Box child)
    {
        if (child is Paragraph)
        {
            var text = Sizes.Widths(child);
            return new FlexItem(child, _main, text.Max, text.Min, float.MaxValue);
        }

        var style = child.Style;
        float? given = Sizes.Specified(child, _room.Width);
        var content = Sizes.IntrinsicWidths(child, _room, CrossHeight(child));
        // Without a basis the item's own width counts, then its max-content width. Sizes here
        // include border and padding.
        float basis = style.Basis.IsAuto ? given ?? content.Max
            : style.Basis == Length.MaxContent ? content.Max : Sizes.Specified(child, style.Basis, _room.Width)!.Value;
        float max = style.MaxWidth.IsAuto ? float.MaxValue : Sizes.Specified(child, style.MaxWidth, _room.Width)!.Value;
        // Without a min-width an item may shrink to its min-content width, or to its own width if
        // that is smaller: content of 120 in a width of 80 gives 80. One that scrolls may shrink
        // down to its frame.
        float min = !style.MinWidth.IsAuto ? Sizes.Specified(child, style.MinWidth, _room.Width)!.Value
            : style.Scrolls ? 0 : Math.Min(max, Math.Min(given ?? float.MaxValue, content.Min));
        return new FlexItem(child, _main, basis, Math.Max(min, child.Frame.Across), max);
    }

    /// <summary>The height that an item has before its width is known: its own, or that of a container with only one line.</summary>
    float? CrossHeight(Box child)
    {
        float? stretched = !Wraps && CrossSize is { } size && Stretches(child) ? size - child.Margin.Down : null;
        // The sum is null when the item has no height of its own, and only then does the stretched
        // height count.
        return HeightIn(child, _room, null) + child.Frame.Down ?? stretched;
    }

    FlexItem ColumnItem(Box child)
    {
        // The width comes first because the height of the content depends on it. No lines exist
        // yet, so none is passed.
        float width = ColumnItemWidth(child, height: null, line: null);
        if (child is Paragraph)
        {
            float text = _layout.Measure(child, width, null, _room).Height;
            // The measured height is both basis and minimum, so text in a column never shrinks.
            return new FlexItem(child, _main, text, text, float.MaxValue);
        }

        var style = child.Style;
        float? given = HeightIn(child, _room, null) + child.Frame.Down;
        // A relative basis needs a definite container height; without one the content decides, as
        // if no number were given.
        bool hasBasis = style.Basis.IsNumber && (!style.Basis.IsRelative || _room.Height != null);
        // Tells whether the automatic minimum can matter. If it cannot, and the item has a height
        // and no basis, the content need not be measured.
        bool mayShrink = (MainSize != null || _height.Most < float.MaxValue || hasBasis) && style.MinHeight.IsAuto && !style.Scrolls;
        float content = given == null || mayShrink || !style.Basis.IsAuto ? ContentHeight(child, width, given != null) : given.Value;
        float basis = hasBasis ? Math.Max(child.Frame.Down, style.Basis.In(_room.Height ?? 0) + (CountsBorder(child) ? 0 : child.Frame.Down))
            : style.Basis.IsAuto ? given ?? content : content;
        float max = LimitHeight(child, float.MaxValue, _room);
        // Clamping the bare frame yields the lower limit, just as clamping the largest number
        // above yields the upper one. Otherwise the minimum is the smaller of height and content:
        // 50 for a height of 50 and content of 80.
        float min = style.MinHeight.IsNumber || style.Scrolls
            ? LimitHeight(child, child.Frame.Down, _room)
            : Math.Min(max, Math.Min(given ?? float.MaxValue, content));
        return new FlexItem(child, _main, basis, min, max);
    }

    /// <summary>The height that the content of an item wants, or its shape.</summary>
    float ContentHeight(Box child, float width, bool hasHeight)
    {
        if (!KeepsShape(child))
            return _layout.Measure(child, width, null, _room, hasHeight).OwnHeight;
        // An item that is not stretched takes its shape from its own preferred width, not from the
        // width of the column.
        if (child.Style.Width.IsAuto && !Stretches(child))
            width = Sizes.LimitWidth(child, Sizes.IntrinsicWidths(child, _room, null).Max, _room.Width);
        if (child is PictureBox picture)
            return PictureHeight(picture, width - child.Frame.Across) + child.Frame.Down;
        float shaped = HeightFromRatio(child, width, RatioOf(child)!.Value);
        // Content may push a box beyond its shape, unless the box scrolls or sets a minimum height
        // itself.
        return child.Style.Scrolls || !child.Style.MinHeight.IsAuto ? shaped : Math.Max(shaped, _layout.Measure(child, width, null, _room, hasHeight).OwnHeight);
    }

    /// <param name="height">Null while it is not settled.</param>
    /// <param name="line">The width of the column that it stands in; null while that depends on its items.</param>
    float ColumnItemWidth(Box child, float? height, float? line)
    {
        // Called with growing knowledge: ColumnItem knows neither height nor line, MeasureCross
        // knows the height, and ArrangeItem knows both.
        if (!_knowsWidth)
            return Sizes.Widths(child).Max;
        // A single column is as wide as the container. With wrapping the line's width is still
        // open, so items are measured by their content.
        line ??= Wraps ? null : _room.Width;
        if (line is { } width && Stretches(child))
            return child is Paragraph ? width : Sizes.LimitWidth(child, width - child.Margin.Across, _room.Width);
        return child is Paragraph ? Sizes.Widths(child).In(_room.Width) : Sizes.FitContentWidth(child, _room, height);
    }

    /// <summary>Whether an item is as large as its line across.</summary>
    bool Stretches(Box child) => Stretches(_box, child, _cross);

    /// <summary>The cross size of a line, which is that of its largest item.</summary>
    float MeasureCross(FlexLine line)
    {
        float size = 0;
        foreach (var item in line.Items)
        {
            var child = item.Box;
            // The height of a stretched item follows from the container here, so it need not be
            // laid out to be measured.
            if (IsRow && CrossSize is { } inside && !Wraps && Stretches(child))
            {
                size = Math.Max(size, LimitHeight(child, inside - child.Margin.Down, _room) + child.Margin.Down);
                continue;
            }

            // For a column the item's width stands in for the height, so that the lines below deal
            // with the cross size either way.
            var extent = IsRow
                ? _layout.Measure(child, item.Size, null, _room)
                : new Extent(ColumnItemWidth(child, item.Size, line: null), 0, null);
            float outer = extent.Height + _cross.MarginsOf(child);
            size = Math.Max(size, outer);
            if (!SharesBaseline(child))
                continue;
            // An item without a baseline stands on it with its lower edge.
            float ascent = AscentOf(child, extent.FirstBaseline ?? extent.Height);
            line.Ascent = Math.Max(line.Ascent, ascent);
            line.Descent = Math.Max(line.Descent, outer - ascent);
        }

        // Aligned baselines can need more than the largest item. Without margins, heights of 20
        // and 30 with ascents of 15 and 10 need 15 above and 20 below, 35 in all.
        line.Natural = Math.Max(size, line.Ascent + line.Descent);
        // A container that does not wrap gives its only line the whole cross size; Natural still
        // keeps what the items need.
        if (Wraps)
            return line.Natural;
        return IsRow ? HeightFor(line.Natural) : _room.Width;
    }

    bool SharesBaseline(Box child) => AlignSelfOf(_box, child) == Alignment.Baseline && !_cross.HasAutoMargin(child.Style);

    /// <summary>How far an item reaches above the common baseline. In a column that is the line on which the borders begin.</summary>
    float AscentOf(Box child, float baseline) => _cross.StartOf(child.Margin) + (IsRow ? baseline : 0);

    /// <summary>Shares what the lines leave free (<c>align-content</c>), and says where each begins.</summary>
    /// <returns>The cross size of the container.</returns>
    float ShareCross(List<FlexLine> lines)
    {
        float used = lines.Sum(line => line.Size) + _crossGap * Math.Max(0, lines.Count - 1);
        float size = IsRow ? HeightFor(used) : _room.Width, free = size - used;
        if (lines.Count == 0)
            return size;
        if (Wraps && free > 0 && _style.AlignContent is Alignment.Normal or Alignment.Stretch)
        {
            // Lines grow by equal amounts, not in proportion: 40 and 60 in a room of 160 become 70
            // and 90.
            lines.ForEach(line => line.Size += free / lines.Count);
            free = 0;
        }

        var (at, between) = Wraps ? Distribute(_style.AlignContent, _style.FlexWrap == FlexWrap.WrapReverse, free, lines.Count) : default;
        foreach (var line in lines)
        {
            // Counted from the side where the first line stands; for wrap-reverse PlaceItems
            // mirrors the result.
            line.Start = at;
            at += line.Size + _crossGap + between;
        }

        return size;
    }

    void PlaceItems(FlexLine line, float length, float cross)
    {
        int autos = line.Items.Sum(item => (_main.HasAutoStart(item.Box.Style) ? 1 : 0) + (_main.HasAutoEnd(item.Box.Style) ? 1 : 0));
        float free = length - line.Items.Sum(item => item.OuterSize) - _mainGap * (line.Items.Count - 1);
        // Automatic margins take the free length before justify-content gets any: 60 free and two
        // such margins give 30 each. When nothing is free they count as zero.
        float share = autos > 0 && free > 0 ? free / autos : 0;
        var (at, between) = share > 0 ? default : Distribute(JustifyContentOf(_style), IsReverse, free, line.Items.Count);
        foreach (var item in line.Items)
        {
            var child = item.Box;
            // Must come before the item is moved across, since ShiftAcross reads the size and
            // baseline that arranging gives it.
            ArrangeItem(item, line);
            bool startsAuto = _main.HasAutoStart(child.Style), endsAuto = _main.HasAutoEnd(child.Style);
            at += (IsReverse ? endsAuto : startsAuto) ? share : 0;
            // In a reversed direction the position is counted from the far end: in a length of 100
            // the first item of 30 begins at 70. Its end margin is then the one met first.
            _main.Move(child, _main.StartOf(_box.Frame) + (IsReverse ? length - at - item.OuterSize : at));
            at += item.OuterSize + _mainGap + between + ((IsReverse ? startsAuto : endsAuto) ? share : 0);

            float start = line.Start + ShiftAcross(child, line);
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
            float? height = Stretches(child) ? LimitHeight(child, line.Size - child.Margin.Down, _room) : null;
            _layout.Arrange(child, item.Size, height, _room);
            return;
        }

        float width = ColumnItemWidth(child, item.Size, line.Size);
        // In a container whose height follows its content, an item that came out at its measured
        // height is arranged without a given one, so its content goes on deciding. A basis in
        // pixels rules that out.
        bool isNatural = MainSize == null && child.Style.Basis is not { IsPixels: true }
            && Math.Abs(_layout.Measure(child, width, null, _room).Height - item.Size) < 0.01f;
        _layout.Arrange(child, width, isNatural ? null : item.Size, _room);
    }

    /// <summary>How far an item stands from the start of its line across.</summary>
    float ShiftAcross(Box child, FlexLine line)
    {
        float free = line.Size - _cross.SizeOf(child) - _cross.MarginsOf(child);
        bool startsAuto = _cross.HasAutoStart(child.Style), endsAuto = _cross.HasAutoEnd(child.Style), isReverse = _style.FlexWrap == FlexWrap.WrapReverse;
        // With 40 free, two automatic margins shift by 20 and a lone one at the start by 40. In
        // wrap-reverse the shift counts from the other side, so there a lone start margin gives 0
        // and a lone end margin 40.
        if (startsAuto || endsAuto)
            return free <= 0 ? 0 : startsAuto && endsAuto ? free / 2 : startsAuto != isReverse ? free : 0;
        if (!SharesBaseline(child))
            return Shift(FromStart(AlignSelfOf(_box, child), isReverse), free);
        float ascent = AscentOf(child, child.FirstBaseline ?? child.Height);
        // The item's baseline is brought to that of the line, measured from above or, in
        // wrap-reverse, from below by what hangs under it.
        return isReverse ? line.Descent - (_cross.SizeOf(child) + _cross.MarginsOf(child) - ascent) : line.Ascent - ascent;
    }

    /// <summary>The baseline of a container is that of the item that stands first, whatever the order in the page.</summary>
    void SetBaselines(List<FlexLine> lines)
    {
        // Cleared first, so that a container without items does not keep the baselines of an
        // earlier layout.
        _box.Baselines = null;
        if (lines.Count == 0)
            return;
        bool isReverse = _style.FlexWrap == FlexWrap.WrapReverse;
        // In wrap-reverse the last line stands first. The items must have been placed already, as
        // their Y enters the result.
        var first = BaselineItem(isReverse ? lines[^1] : lines[0], isLast: false);
        var last = BaselineItem(isReverse ? lines[0] : lines[^1], isLast: !IsRow);
        _box.Baselines = (first.Y + (first.FirstBaseline ?? first.Height), last.Y + (last.LastBaseline ?? last.Height));
    }

    Box BaselineItem(FlexLine line, bool isLast)
    {
        var item = IsRow ? line.Items.Find(item => SharesBaseline(item.Box)) : null;
        // In a row the first item aligned to the baseline wins. Otherwise the item at the wanted
        // end is taken, which in a reversed direction is at the opposite end of the list.
        return (item ?? (isLast != IsReverse ? line.Items[^1] : line.Items[0])).Box;
    }

    /// <summary>
    /// Text always stretches; a box does so only if its cross size is automatic and no automatic
    /// margin claims the free space.
    /// </summary>
    static bool Stretches(Box flex, Box child, Axis cross) => AlignSelfOf(flex, child) == Alignment.Stretch
        && (child is Paragraph || cross.SizeOf(child.Style).IsAuto && !cross.HasAutoMargin(child.Style));

    /// <summary>The min-content and max-content width of what is in a flex container.</summary>
    public static WidthRange Widths(PageLayout layout, Box box)
    {
        var sizes = layout.Sizes;
        bool isRow = box.Style.FlexDirection is FlexDirection.Row or FlexDirection.RowReverse, wraps = box.Style.FlexWrap != FlexWrap.Nowrap;
        var all = default(WidthRange);
        int count = 0;
        // Known only for a row with a single line and a height of its own. Stretched items that
        // keep their shape then get their width from that height.
        float? inside = isRow && !wraps ? HeightIn(box, default, null) : null;
        foreach (var child in box.Children)
        {
            if (child is Paragraph paragraph ? paragraph.IsBlank : child.Style.IsAbsolutelyPositioned)
                continue;
            // Edges from an earlier layout are kept; otherwise relative ones are taken of 0, as no
            // width is known yet.
            if (!child.HasEdges)
                child.SetEdges(0);
            bool followsHeight = inside != null && child.Style.Width.IsAuto && KeepsShape(child) && Stretches(box, child, Axis.Vertical);
            var widths = followsHeight ? sizes.IntrinsicWidths(child, default, inside - child.Margin.Down) : sizes.Widths(child);
            var shared = (isRow ? RowContribution(sizes, child, widths) : widths) + FixedMargins(child);
            // A wrapping row can be as narrow as its widest item, yet wants all of them side by
            // side: 50 to 100 and 80 to 120 give 80 to 220.
            all = !isRow ? all.Below(shared)
                : wraps ? new WidthRange(Math.Max(all.Min, widths.Min + FixedMargins(child)), all.Max + shared.Max) : all.Beside(shared);
            count++;
        }

        // Once a column's height is limited its items may need several lines, and only breaking
        // them tells how wide these are together.
        if (!isRow && wraps && (HeightIn(box, default, null) ?? LimitHeight(box, float.MaxValue, default)) is var height and < float.MaxValue)
        {
            var columns = new FlexLayout(layout, box, null, new HeightRange(height, 0, height));
            return all with { Max = Math.Max(all.Max, columns.MeasureWidth()) };
        }

        float gaps = isRow ? box.Style.ColumnGap.In(0) * Math.Max(0, count - 1) : 0;
        // When wrapping, each item may stand alone, so gaps do not count for the minimum.
        return new WidthRange(all.Min + (wraps ? 0 : gaps), Math.Max(all.Min, all.Max + gaps));
    }

    /// <summary>An item that can't grow is never wider than its flex base size, and one that can't shrink never narrower.</summary>
    static WidthRange RowContribution(BoxSizes sizes, Box child, WidthRange widths)
    {
        var style = child.Style;
        if (child is Paragraph || style.Basis is not { IsPixels: true })
            return widths;
        float basis = sizes.Specified(child, style.Basis, 0)!.Value;
        // The automatic minimum, which a small basis must not undercut. The item is measured again
        // without its own width, and the smaller result counts.
        float least = style.MinWidth.IsAuto && !style.Scrolls ? Math.Min(widths.Min, sizes.Widths(child, ignoresWidth: true).Min) : 0;
        return new WidthRange(Clamp(widths.Min), Clamp(widths.Max));

        float Clamp(float width)
        {
            // With a basis of 100, an item that can only shrink turns 300 into 100 and leaves 40;
            // one that can only grow leaves 300 and turns 40 into 100.
            width = Math.Max(style.Shrink == 0 ? basis : 0, style.Grow == 0 ? Math.Min(width, basis) : width);
            return sizes.LimitWidth(child, Math.Max(least, width), float.PositiveInfinity);
        }
    }
}
