namespace Orvo.Pages;

/// <content>Flexible boxes (CSS Flexible Box Layout): items share the length of a row or column.</content>
sealed partial class PageLayout
{
    float ArrangeFlex(Box box, float width, float? height)
    {
        var style = box.Style;
        bool isRow = style.FlexDirection is FlexDirection.Row or FlexDirection.RowReverse;
        bool isReverse = style.FlexDirection is FlexDirection.RowReverse or FlexDirection.ColumnReverse;
        var room = new Room(width, height);
        float mainGap = (isRow ? style.ColumnGap : style.RowGap).In(isRow ? width : height ?? 0);
        float crossGap = (isRow ? style.RowGap : style.ColumnGap).In(isRow ? height ?? 0 : width);
        float? main = isRow ? width : height;

        var items = new List<FlexItem>();
        foreach (var child in box.Children.OrderBy(child => child.Style.Order ?? 0))
        {
            SetEdges(child, width);
            if (child is not Paragraph && child.Style.IsAbsolutelyPositioned)
                Move(box, child, child.Margin.Left, child.Margin.Top);
            else if (child is not Paragraph paragraph || !IsBlank(paragraph))
                items.Add(isRow ? RowItem(child, room) : ColumnItem(box, child, room));
        }

        var lines = BreakLines(items, style.FlexWrap != FlexWrap.Nowrap, main, mainGap);
        var sizes = new List<float>();
        foreach (var line in lines)
        {
            float used = mainGap * (line.Count - 1);
            FlexItem.Share(line, (main ?? line.Sum(item => item.Wanted) + used) - used);
            foreach (var item in line)
            {
                if (isRow)
                    Arrange(item.Box, item.SizeWithoutMargins, null, room, Flow.New());
                else if (item.Box.Height != item.SizeWithoutMargins)
                    Arrange(item.Box, item.Box.Width, item.SizeWithoutMargins, room, Flow.New());
            }

            sizes.Add(line.Select(item => isRow ? item.Box.Height + item.Box.Margin.Down : item.Box.Width + item.Box.Margin.Across).DefaultIfEmpty(0).Max());
            if (isRow && line.Exists(item => AlignmentOf(box, item.Box) == Alignment.Baseline))
                sizes[^1] = Math.Max(sizes[^1], line.Max(Ascent) + line.Max(item => item.Box.Height + item.Box.Margin.Down - Ascent(item)));
        }

        // One line fills the box; several share what is left.
        float? cross = isRow ? height : width;
        float spare = cross is { } all ? all - sizes.Sum() - crossGap * (lines.Count - 1) : 0;
        if (lines.Count == 1 && style.FlexWrap == FlexWrap.Nowrap)
            (sizes[0], spare) = (cross ?? sizes[0], 0);
        else if (spare > 0 && style.AlignContent is Alignment.Normal or Alignment.Stretch && lines.Count > 0)
            (sizes, spare) = (sizes.ConvertAll(size => size + spare / lines.Count), 0);
        var (at, between) = Spread(style.AlignContent, spare, lines.Count);
        float end = 0;
        IEnumerable<int> order = Enumerable.Range(0, lines.Count);
        foreach (int index in style.FlexWrap == FlexWrap.WrapReverse ? order.Reverse() : order)
        {
            var line = lines[index];
            float used = line.Sum(item => item.Size) + mainGap * (line.Count - 1);
            float length = main ?? (isRow ? used : LimitHeight(box, used + box.Frame.Down, room) - box.Frame.Down);
            PlaceItems(box, line, isRow, isReverse, length, length - used, mainGap, at, sizes[index], room);
            end = Math.Max(end, isRow ? at + sizes[index] : used);
            at += sizes[index] + crossGap + between;
        }

        return end;

        float Ascent(FlexItem item) => item.Box.Margin.Top + (item.Box.FirstBaseline ?? item.Box.Height);
    }

    void PlaceItems(Box box, List<FlexItem> line, bool isRow, bool isReverse, float length, float spare, float gap, float at, float size, Room room)
    {
        var justify = box.Style.JustifyContent;
        int flexible = line.Sum(item => Autos(item.Box, isRow));
        var (position, between) = flexible > 0 && spare > 0 ? default : Spread(justify, spare, line.Count);
        if (isReverse && justify is Alignment.Normal or Alignment.FlexStart && flexible == 0)
            position = 0;
        float share = flexible > 0 && spare > 0 ? spare / flexible : 0;
        float highest = isRow ? line.Select(item => item.Box.Margin.Top + (item.Box.FirstBaseline ?? item.Box.Height)).DefaultIfEmpty(0).Max() : 0;
        foreach (var item in line)
        {
            var child = item.Box;
            var align = AlignmentOf(box, child);
            bool isAuto = isRow
                ? child.Style.MarginTop.IsAuto || child.Style.MarginBottom.IsAuto
                : child.Style.MarginLeft.IsAuto || child.Style.MarginRight.IsAuto;
            if (isRow && align is Alignment.Stretch && !isAuto && child.Style.Height.IsAuto && child is not PictureBox { Style.AspectRatio: not null })
            {
                float tall = LimitHeight(child, size - child.Margin.Down, room);
                if (Math.Abs(tall - child.Height) > 0.01f)
                    Arrange(child, child.Width, tall, room, Flow.New());
            }

            float free = size - (isRow ? child.Height + child.Margin.Down : child.Width + child.Margin.Across);
            float shift = align switch
            {
                Alignment.Center => free / 2,
                Alignment.End or Alignment.FlexEnd => free,
                Alignment.Baseline when isRow => highest - child.Margin.Top - (child.FirstBaseline ?? child.Height),
                _ => 0,
            };
            if (isAuto)
                shift = Shift(isRow ? child.Style.MarginTop : child.Style.MarginLeft,
                    isRow ? child.Style.MarginBottom : child.Style.MarginRight, Math.Max(0, free));
            var (before, after) = isRow ? (child.Style.MarginLeft, child.Style.MarginRight) : (child.Style.MarginTop, child.Style.MarginBottom);
            position += before.IsAuto ? share : 0;
            float place = isReverse ? length - position - item.Size : position;
            if (isRow)
                Move(box, child, place + child.Margin.Left, at + shift + child.Margin.Top);
            else
                Move(box, child, at + shift + child.Margin.Left, place + child.Margin.Top);
            position += item.Size + gap + between + (after.IsAuto ? share : 0);
        }
    }

    static float Shift(Length before, Length after, float free) => before.IsAuto ? after.IsAuto ? free / 2 : free : 0;

    static int Autos(Box box, bool isRow) => isRow
        ? (box.Style.MarginLeft.IsAuto ? 1 : 0) + (box.Style.MarginRight.IsAuto ? 1 : 0)
        : (box.Style.MarginTop.IsAuto ? 1 : 0) + (box.Style.MarginBottom.IsAuto ? 1 : 0);

    static Alignment AlignmentOf(Box box, Box child)
    {
        var own = child is Paragraph ? Alignment.Auto : child.Style.AlignSelf;
        var align = own == Alignment.Auto ? box.Style.AlignItems : own;
        return align is Alignment.Normal or Alignment.Auto ? Alignment.Stretch : align;
    }

    /// <summary>Where the first thing begins, and what lies between two besides the gap.</summary>
    static (float Start, float Between) Spread(Alignment how, float spare, int count) => how switch
    {
        Alignment.Center => (spare / 2, 0),
        Alignment.End or Alignment.FlexEnd or Alignment.Right => (spare, 0),
        Alignment.SpaceBetween when count > 1 && spare > 0 => (0, spare / (count - 1)),
        Alignment.SpaceAround when spare > 0 => (spare / count / 2, spare / count),
        Alignment.SpaceEvenly when spare > 0 => (spare / (count + 1), spare / (count + 1)),
        _ => (0, 0),
    };

    static List<List<FlexItem>> BreakLines(List<FlexItem> items, bool wraps, float? room, float gap)
    {
        var lines = new List<List<FlexItem>>();
        float used = 0;
        foreach (var item in items)
        {
            if (lines.Count == 0 || wraps && room != null && used + gap + item.Wanted > room + 0.01f)
            {
                lines.Add([]);
                used = -gap;
            }

            lines[^1].Add(item);
            used += gap + item.Wanted;
        }

        return lines;
    }

    FlexItem RowItem(Box child, Room room)
    {
        var style = child.Style;
        if (child is Paragraph)
        {
            var text = Widths(child);
            return new FlexItem(child, 0, text.Max, text.Min, float.MaxValue);
        }

        float? specified = child is PictureBox picture ? PictureSize(picture, room).Width : Specified(child, room.Width);
        float basis = style.Basis.IsAuto ? specified ?? Widths(child, ignoresWidth: true).Max : Specified(child, style.Basis, room.Width)!.Value;
        float max = style.MaxWidth.IsAuto ? float.MaxValue : Specified(child, style.MaxWidth, room.Width)!.Value;
        float min = !style.MinWidth.IsAuto ? Specified(child, style.MinWidth, room.Width)!.Value
            : style.Clips && child is not PictureBox ? child.Frame.Across
            : Math.Min(max, Math.Min(specified ?? float.MaxValue, child is PictureBox ? specified!.Value : Widths(child, ignoresWidth: true).Min));
        return new FlexItem(child, child.Margin.Across, basis, min, max);
    }

    FlexItem ColumnItem(Box box, Box child, Room room)
    {
        var style = child.Style;
        bool fills = AlignmentOf(box, child) == Alignment.Stretch && !style.MarginLeft.IsAuto && !style.MarginRight.IsAuto;
        float width = child is Paragraph ? fills ? room.Width : Widths(child).In(room.Width)
            : fills ? LimitWidth(child, Specified(child, room.Width) ?? room.Width - child.Margin.Across, room.Width) : FitWidth(child, room);
        Arrange(child, width, null, room, Flow.New());
        float basis = child is Paragraph || !style.Basis.IsNumber || style.Basis.IsRelative && room.Height == null ? child.Height
            : style.Basis.In(room.Height ?? 0) + (CountsBorder(child) ? 0 : child.Frame.Down);
        float max = LimitHeight(child, float.MaxValue, room);
        float min = child is Paragraph ? child.Height
            : style.MinHeight.IsNumber || style.Clips ? LimitHeight(child, child.Frame.Down, room)
            : Math.Min(Math.Min(child.Height, child.OwnHeight), max);
        return new FlexItem(child, child.Margin.Down, basis, min, max);
    }

    WidthRange FlexWidths(Box box)
    {
        bool isRow = box.Style.FlexDirection is FlexDirection.Row or FlexDirection.RowReverse;
        var all = default(WidthRange);
        int count = 0;
        foreach (var child in box.Children)
        {
            if (child is Paragraph paragraph ? IsBlank(paragraph) : child.Style.IsAbsolutelyPositioned)
                continue;
            var widths = Widths(child) + child.Margin.Across;
            bool isStiff = isRow && child is not Paragraph && child.Style.Shrink == 0 && child.Style.Basis.IsAuto;
            if (isStiff)
                widths = new WidthRange(widths.Max, widths.Max);
            all = !isRow ? all.Below(widths)
                : box.Style.FlexWrap == FlexWrap.Nowrap ? all.Beside(widths) : new WidthRange(Math.Max(all.Min, widths.Min), all.Max + widths.Max);
            count++;
        }

        float gaps = isRow ? box.Style.ColumnGap.In(0) * Math.Max(0, count - 1) : 0;
        return new WidthRange(all.Min + (box.Style.FlexWrap == FlexWrap.Nowrap ? gaps : 0), all.Max + gaps);
    }
}
