namespace Orvo.Pages;

/// <content>Tables (CSS Table): columns, rows, captions and the alignment in cells.</content>
sealed partial class PageLayout
{
    /// <param name="height">Of the table without its captions.</param>
    float ArrangeTable(TableBox table, float width, float height)
    {
        var grid = table.Grid;
        var room = new Room(width, null);
        table.Above = 0;
        table.Below = 0;
        foreach (var caption in grid.Captions.Where(caption => caption.Style.Text.CaptionSide == CaptionSide.Top))
            table.Above = ArrangeCaption(table, caption, room, table.Above);
        float top = table.Above;

        var (gapX, gapY) = table.Gap;
        float inside = Math.Max(0, width - gapX * (grid.ColumnCount + 1));
        bool isFixed = table.HasFixedColumns;
        var columns = MeasureColumns(table, isFixed);
        float[] widths = isFixed ? columns.ShareFixed(inside, FixedFrames(grid)) : columns.Share(inside);
        float[] lefts = new float[grid.ColumnCount + 1];
        lefts[0] = gapX;
        for (int i = 0; i < widths.Length; i++)
            lefts[i + 1] = lefts[i] + widths[i] + gapX;

        float WidthOf(TableCell cell) => lefts[cell.LastColumn + 1] - gapX - lefts[cell.Column];
        float[] heights = MeasureRows(grid, WidthOf, gapY);
        ShareHeight(grid, heights, 0, heights.Length, height - gapY * 2, gapY, isSpan: false);
        float[] tops = new float[heights.Length + 1];
        tops[0] = top + (heights.Length > 0 ? gapY : 0);
        for (int i = 0; i < heights.Length; i++)
            tops[i + 1] = tops[i] + heights[i] + gapY;
        PlaceRows(table, grid, lefts, tops, gapX, gapY, WidthOf);

        tops[^1] = Math.Max(tops[^1], top + height);
        float bottom = tops[^1] + table.Frame.Down;
        foreach (var caption in grid.Captions.Where(caption => caption.Style.Text.CaptionSide == CaptionSide.Bottom))
            table.Below = ArrangeCaption(table, caption, room, bottom + table.Below) - bottom;
        return tops[^1] + table.Below;
    }

    float ArrangeCaption(Box table, Box caption, Room room, float top)
    {
        SetEdges(caption, room.Width);
        Arrange(caption, LimitWidth(caption, table.Width - caption.Margin.Across, table.Width), null, room);
        caption.X = caption.Margin.Left;
        caption.Y = top + caption.Margin.Top;
        return top + caption.Height + caption.Margin.Down;
    }

    ColumnWidths MeasureColumns(TableBox table, bool isFixed)
    {
        var grid = table.Grid;
        var columns = new ColumnWidths(grid.ColumnCount);
        foreach (var (index, column) in grid.Columns.Index())
        {
            if (column.Style.Width.IsNumber)
                columns.Include(index, default(WidthRange) + (column.Style.Width.IsRelative ? 0 : column.Style.Width.Pixels),
                    column.Style.Width.Share, !column.Style.Width.IsRelative);
        }

        foreach (var cell in grid.Cells.OrderBy(cell => cell.Columns))
        {
            var width = cell.Box.Style.Width;
            if (isFixed && (cell.Row > 0 || width.IsAuto))
                continue;
            if (isFixed && !width.IsRelative && cell.Columns > 1)
            {
                SetEdges(cell.Box, 0);
                float part = (Specified(cell.Box, 0)!.Value - table.Gap.X * (cell.Columns - 1)) / cell.Columns;
                for (int i = 0; i < cell.Columns; i++)
                    columns.Include(cell.Column + i, new WidthRange(0, Math.Max(0, part)), 0, isFixed: true);
                continue;
            }

            var widths = Widths(cell.Box);
            if (width is { IsNumber: true, IsRelative: false })
            {
                var content = ContentWidths(cell.Box) + cell.Box.Frame.Across;
                widths = new WidthRange(content.Min, Math.Max(content.Min, Specified(cell.Box, 0)!.Value));
            }

            float share = width.IsNumber ? width.Share : 0;
            if (cell.Columns == 1)
                columns.Include(cell.Column, widths, share, width is { IsNumber: true, IsRelative: false });
            else
                columns.IncludeSpan(cell.Column, cell.Columns, widths, share, table.Gap.X * (cell.Columns - 1));
        }

        return columns;
    }

    float[] MeasureRows(TableGrid grid, Func<TableCell, float> widthOf, float gap)
    {
        float[] heights = [.. grid.Rows.Select(row => row.Style.Height is { IsNumber: true, IsRelative: false } height ? height.Pixels : 0)];
        float[] ups = new float[heights.Length], downs = new float[heights.Length];
        foreach (var cell in grid.Cells.OrderBy(cell => cell.Rows))
        {
            var box = cell.Box;
            SetEdges(box, widthOf(cell));
            Arrange(box, widthOf(cell), null, new Room(widthOf(cell), null));
            if (cell.Rows > 1)
            {
                ShareHeight(grid, heights, cell.Row, cell.Rows, box.Height, gap, isSpan: true);
                continue;
            }

            heights[cell.Row] = Math.Max(heights[cell.Row], box.Height);
            if (box.Style.VerticalAlign == VerticalAlign.Baseline && box.FirstBaseline is { } line)
            {
                ups[cell.Row] = Math.Max(ups[cell.Row], line);
                downs[cell.Row] = Math.Max(downs[cell.Row], box.Height - line);
                heights[cell.Row] = Math.Max(heights[cell.Row], ups[cell.Row] + downs[cell.Row]);
            }
        }

        foreach (var cell in grid.Cells)
            cell.Box.Y = cell.Box.Style.VerticalAlign == VerticalAlign.Baseline && cell.Box.FirstBaseline is { } line ? Math.Max(0, ups[cell.Row] - line) : 0;
        return heights;
    }

    /// <summary>
    /// Makes rows higher until they fill a height together: in proportion those without a height of their own, else all. Empty ones grow
    /// only among themselves.
    /// </summary>
    static void ShareHeight(TableGrid grid, float[] heights, int first, int count, float height, float gap, bool isSpan)
    {
        var rows = Enumerable.Range(first, count).ToList();
        float missing = height - gap * (count - 1) - rows.Sum(row => heights[row]);
        if (missing <= 0 || count == 0)
            return;
        var takers = rows.FindAll(row => heights[row] > 0 && !HasHeight(grid, row));
        if (takers.Count == 0)
            takers = rows.FindAll(row => heights[row] > 0);
        if (takers.Count == 0)
            takers = isSpan ? [rows[^1]] : rows;
        float all = takers.Sum(row => heights[row]);
        foreach (int row in takers)
            heights[row] += all > 0 ? missing * heights[row] / all : missing / takers.Count;
    }

    static bool HasHeight(TableGrid grid, int row) => grid.Rows[row].Style.Height is { IsNumber: true, IsRelative: false }
        || grid.Cells.Exists(cell => cell.Row == row && cell is { Rows: 1, Box.Style.Height: { IsNumber: true, IsRelative: false } });

    /// <summary>Border and padding of the first cell with a share in each column, unless that counts them already.</summary>
    static float[] FixedFrames(TableGrid grid)
    {
        float[] frames = new float[grid.ColumnCount];
        foreach (var cell in grid.Cells.Where(cell => cell is { Row: 0, Columns: 1, Box.Style.Width.IsRelative: true } && !CountsBorder(cell.Box)))
            frames[cell.Column] = cell.Box.Frame.Across;
        return frames;
    }

    static void PlaceRows(Box table, TableGrid grid, float[] lefts, float[] tops, float gapX, float gapY, Func<TableCell, float> widthOf)
    {
        float left = gapX, width = lefts[^1] - gapX * 2;
        foreach (var (index, row) in grid.Rows.Index())
        {
            Move(table, row, left, tops[index]);
            row.Width = width;
            row.Height = tops[index + 1] - gapY - tops[index];
        }

        foreach (var (group, first, end) in grid.Groups)
        {
            Move(table, group, left, tops[first]);
            group.Width = width;
            group.Height = Math.Max(0, tops[end] - gapY - tops[first]);
            foreach (var row in grid.Rows.Skip(first).Take(end - first))
            {
                row.X -= group.X;
                row.Y -= group.Y;
            }
        }

        PlaceColumns(table, grid, lefts, gapX, tops[0], Math.Max(0, tops[^1] - gapY - tops[0]));
        foreach (var cell in grid.Cells)
        {
            var box = cell.Box;
            float height = tops[cell.LastRow + 1] - gapY - tops[cell.Row], spare = height - box.OwnHeight;
            MoveContent(box, box.Style.VerticalAlign switch
            {
                VerticalAlign.Middle => spare / 2,
                VerticalAlign.Bottom => spare,
                VerticalAlign.Baseline => box.Y,
                _ => 0,
            });
            box.X = lefts[cell.Column] - left;
            box.Y = 0;
            box.Width = widthOf(cell);
            box.Height = height;
        }
    }

    /// <summary>Columns have no content, but a background behind their cells.</summary>
    static void PlaceColumns(Box table, TableGrid grid, float[] lefts, float gap, float top, float height)
    {
        foreach (var (index, column) in grid.Columns.Index())
        {
            if (index == 0 || grid.Columns[index - 1] != column)
                Move(table, column, lefts[index], top);
            column.Width = table.Frame.Left + lefts[index + 1] - gap - column.X;
            column.Height = height;
        }

        foreach (var columns in grid.Columns.Where(column => column.Parent != table).Distinct().GroupBy(column => column.Parent!))
        {
            var group = columns.Key;
            group.X = columns.First().X;
            group.Y = columns.First().Y;
            group.Width = columns.Last().X + columns.Last().Width - group.X;
            group.Height = height;
            foreach (var column in columns)
            {
                column.X -= group.X;
                column.Y = 0;
            }
        }
    }

    WidthRange TableWidths(TableBox table)
    {
        var columns = MeasureColumns(table, table.HasFixedColumns);
        float least = table.HasFixedColumns ? columns.Fixed : columns.Min;
        var widths = new WidthRange(least, Math.Max(least, columns.Max)) + table.Gap.X * (table.Grid.ColumnCount + 1);
        foreach (var caption in table.Grid.Captions)
            widths = widths.Below(new WidthRange(Widths(caption).Min, 0));
        return widths;
    }
}
