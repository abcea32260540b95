/*
 * Lays out a table in its final width and also finds how narrow and wide it can be. Column widths
 * come first, from the cells or, with a fixed layout, from columns and first row only; row heights
 * follow, since they depend on how cells wrap. Widths and heights become running edges, lefts and
 * tops, from which rows, groups, columns and cells get their places. Measuring rows leaves each
 * cell's baseline shift in its Y, which placing the rows uses up. Captions stand above and below
 * the grid, outside its frame.
 */
namespace Orvo.Pages;

/// <content>Tables (CSS Table): columns, rows, captions and the alignment in cells.</content>
sealed partial class PageLayout
{
    /// <param name="height">Of the table without its captions.</param>
    float ArrangeTable(TableBox table, float width, float height)
    {
        var grid = table.Grid;
        var room = new Room(table.Width, null);
        table.Above = 0;
        table.Below = 0;
        foreach (var caption in grid.Captions.Where(caption => caption.Style.Text.CaptionSide == CaptionSide.Top))
            table.Above = ArrangeCaption(table, caption, room, table.Above);
        float top = table.Above;

        var (gapX, gapY) = table.Gap;
        float inside = Math.Max(0, width - gapX * (grid.ColumnCount + 1));
        float[] widths = table.HasFixedColumns ? MeasureFixedColumns(table).ShareFixed(inside, FixedFrames(grid)) : MeasureColumns(table).Share(inside);
        float[] lefts = new float[grid.ColumnCount + 1];
        // Each edge includes the gap before its column. Three columns of 100 with gaps of 5 give
        // 5, 110, 215 and 320, so a cell across the first two is 215 - 5 - 5 = 205 wide, the gap
        // between them included.
        lefts[0] = gapX;
        for (int i = 0; i < widths.Length; i++)
            lefts[i + 1] = lefts[i] + widths[i] + gapX;

        float WidthOf(TableCell cell) => lefts[cell.LastColumn + 1] - gapX - lefts[cell.Column];
        var heights = MeasureRows(grid, WidthOf, gapY);
        heights.Fill(height - gapY * 2);
        float[] tops = new float[heights.Count + 1];
        tops[0] = top + (heights.Count > 0 ? gapY : 0);
        // A collapsed row takes up neither height nor gap, so the next one starts at the same top.
        // Its own height would then come out as minus one gap, which is why PlaceRows stops at 0.
        for (int i = 0; i < heights.Count; i++)
            tops[i + 1] = tops[i] + (grid.Rows[i].Style.Text.Visibility == Visibility.Collapse ? 0 : heights[i] + gapY);
        PlaceRows(table, lefts, tops, WidthOf, height > 0);

        // Raised only after the rows are placed, or the last one would be stretched to the table's
        // lower edge.
        tops[^1] = Math.Max(tops[^1], top + height);
        float bottom = tops[^1] + table.Frame.Down;
        // The edges in tops leave out the frame, so all of it is added to get below the border.
        // Below grows with each caption: heights of 20 and 30 make it 20, then 50.
        foreach (var caption in grid.Captions.Where(caption => caption.Style.Text.CaptionSide == CaptionSide.Bottom))
            table.Below = ArrangeCaption(table, caption, room, bottom + table.Below) - bottom;
        return tops[^1] + table.Below;
    }

    /// <summary>
    /// Returns where the next caption may begin. Margins add up and don't collapse: from 0, a
    /// height of 20 with margins of 5 and 5 leads to 30.
    /// </summary>
    float ArrangeCaption(Box table, Box caption, Room room, float top)
    {
        SetEdges(caption, room.Width);
        Arrange(caption, WidthIn(caption, room), null, room);
        caption.X = caption.Margin.Left;
        caption.Y = top + caption.Margin.Top;
        return top + caption.Height + caption.Margin.Down;
    }

    ColumnWidths MeasureColumns(TableBox table)
    {
        var columns = ColumnsOf(table);
        // Cells of one column go first, so that a spanning cell meets columns which already know
        // their own needs.
        foreach (var cell in table.Grid.Cells.OrderBy(cell => cell.Columns))
        {
            var width = cell.Box.Style.Width;
            bool isFixed = width.IsPixels;
            var widths = Widths(cell.Box);
            if (isFixed)
            {
                var content = ContentWidths(cell.Box) + cell.Box.Frame.Across;
                // A width in pixels is a wish that content can exceed and a tight table can
                // undercut. Content of at least 80 turns 50 into 80 to 80, and 120 into 80 to 120.
                widths = new WidthRange(content.Min, Math.Max(content.Min, Specified(cell.Box, 0)!.Value));
            }

            float share = width.IsNumber ? width.Share : 0;
            if (cell.Columns == 1)
                columns.Include(cell.Column, widths, share, isFixed && !cell.IsSpan);
            else
                columns.IncludeSpan(cell.Column, cell.Columns, widths, share, table.Gap.X * (cell.Columns - 1));
        }

        columns.LimitShares();
        return columns;
    }

    /// <summary>With <c>table-layout: fixed</c> only the columns and the cells of the first row count, whatever is in them.</summary>
    ColumnWidths MeasureFixedColumns(TableBox table)
    {
        var columns = ColumnsOf(table);
        foreach (var cell in table.Grid.Cells.Where(cell => cell is { Row: 0, Box.Style.Width.IsNumber: true }))
        {
            var width = cell.Box.Style.Width;
            SetEdges(cell.Box, 0);
            // A spanning cell covers the gaps between its columns, so they come off before it is
            // divided: 210 over two columns with a gap of 10 makes 100 each. A share is simply
            // divided, 50% into 25% each.
            float pixels = width.IsRelative ? 0 : (Specified(cell.Box, 0)!.Value - table.Gap.X * (cell.Columns - 1)) / cell.Columns;
            for (int i = cell.Column; i <= cell.LastColumn; i++)
                columns.Include(i, new WidthRange(0, Math.Max(0, pixels)), width.Share / cell.Columns, !width.IsRelative);
        }

        return columns;
    }

    /// <summary>What the page says about columns as a whole.</summary>
    static ColumnWidths ColumnsOf(TableBox table)
    {
        var columns = new ColumnWidths(table.Grid.ColumnCount);
        foreach (var (index, column) in table.Grid.Columns.Index())
        {
            var width = column.Style.Width;
            if (width.IsNumber)
                columns.Include(index, default(WidthRange) + (width.IsRelative ? 0 : width.Pixels), width.Share, !width.IsRelative);
        }

        return columns;
    }

    RowHeights MeasureRows(TableGrid grid, Func<TableCell, float> widthOf, float gap)
    {
        var heights = new RowHeights(grid, gap);
        float[] ups = new float[heights.Count], downs = new float[heights.Count];
        foreach (var cell in grid.Cells.OrderBy(cell => cell.Rows))
        {
            var box = cell.Box;
            SetEdges(box, widthOf(cell));
            box.Arranged = null; // what an earlier layout found has been moved since, to where its row has it
            Arrange(box, widthOf(cell), null, new Room(widthOf(cell), null));
            if (BaselineOf(box) is { } line)
            {
                ups[cell.Row] = Math.Max(ups[cell.Row], line);
                // The part below the baseline of a cell that spans rows may reach into later rows,
                // so it doesn't enlarge this one.
                if (cell.Rows == 1)
                    downs[cell.Row] = Math.Max(downs[cell.Row], box.Height - line);
                // Aligned cells can need more than the tallest of them. Heights 30 and 24 with
                // baselines at 20 and 8 need 20 above and 16 below, so 36.
                heights.Include(cell.Row, ups[cell.Row] + downs[cell.Row]);
            }

            heights.Include(cell, box.Height);
        }

        // Needs the final ups, hence a second loop. Y is only a note here of how far the content
        // has to move down: 0 and 12 for baselines at 20 and 8.
        foreach (var cell in grid.Cells)
            cell.Box.Y = BaselineOf(cell.Box) is { } line ? ups[cell.Row] - line : 0;
        return heights;
    }

    /// <summary>The line of its first text, or the lower edge of what is in a cell without any. Other cells of the row stand on the same one.</summary>
    /// <returns>Null for empty cells, and those that are aligned otherwise.</returns>
    static float? BaselineOf(Box cell) => cell.Style.VerticalAlign != VerticalAlign.Baseline ? null
        : cell.FirstBaseline ?? (cell.OwnHeight > cell.Frame.Down ? cell.OwnHeight - cell.Frame.Bottom : null);

    /// <summary>Border and padding of the first cell with a share in each column, unless that counts them already.</summary>
    static float[] FixedFrames(TableGrid grid)
    {
        float[] frames = new float[grid.ColumnCount];
        // The frames are known by now because MeasureFixedColumns, which sets the edges of these
        // cells, is evaluated before this argument.
        foreach (var cell in grid.Cells.Where(cell => cell is { Row: 0, Columns: 1, Box.Style.Width.IsRelative: true } && !CountsBorder(cell.Box)))
            frames[cell.Column] = cell.Box.Frame.Across;
        return frames;
    }

    void PlaceRows(TableBox table, float[] lefts, float[] tops, Func<TableCell, float> widthOf, bool hasHeight)
    {
        var grid = table.Grid;
        var (gapX, gapY) = table.Gap;
        float left = gapX, width = lefts[^1] - gapX * 2;
        foreach (var (index, row) in grid.Rows.Index())
        {
            Move(table, row, left, tops[index]);
            row.Width = width;
            row.Height = Math.Max(0, tops[index + 1] - gapY - tops[index]);
        }

        foreach (var (group, first, end) in grid.Groups)
        {
            Move(table, group, left, tops[first]);
            group.Width = width;
            group.Height = Math.Max(0, tops[end] - gapY - tops[first]);
            // Rows were placed from the table's corner; inside a group they count from the
            // group's.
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
            float height = Math.Max(0, tops[cell.LastRow + 1] - gapY - tops[cell.Row]);
            // Shares of the cell's height can be resolved only now, so such cells are laid out
            // again. This must precede the spare height, as it may change OwnHeight.
            if ((hasHeight || box.Style.Height.IsNumber) && box.Children.Exists(HasShareOfHeight))
                Arrange(box, widthOf(cell), height, new Room(widthOf(cell), height));
            float spare = height - box.OwnHeight;
            MoveContent(box, box.Style.VerticalAlign switch
            {
                VerticalAlign.Middle => spare / 2,
                VerticalAlign.Bottom => spare,
                VerticalAlign.Baseline => box.Y,
                _ => 0,
            });
            // Counts from the row, which itself begins at left. Y is cleared only after the
            // baseline case above has read it.
            box.X = lefts[cell.Column] - left;
            box.Y = 0;
            box.Width = widthOf(cell);
            box.Height = height;
        }
    }

    /// <summary>Whether the height of something directly in a cell is a share of the cell's, which is known when all rows are.</summary>
    static bool HasShareOfHeight(Box box) => box is Paragraph paragraph
        ? paragraph.Items.Exists(item => item is BoxItem { Box: var inside } && HasShareOfHeight(inside))
        : box.Style.Height.IsRelative;

    /// <summary>Columns have no content, but a background behind their cells.</summary>
    static void PlaceColumns(Box table, TableGrid grid, float[] lefts, float gap, float top, float height)
    {
        foreach (var (index, column) in grid.Columns.Index())
        {
            // A column element that spans several columns is listed once for each. It is moved the
            // first time only, and its width then grows to the right edge of the latest one.
            if (index == 0 || grid.Columns[index - 1] != column)
                Move(table, column, lefts[index], top);
            column.Width = table.Frame.Left + lefts[index + 1] - gap - column.X;
            column.Height = height;
        }

        foreach (var columns in grid.Columns.Where(column => column.Parent != table).Distinct().GroupBy(column => column.Parent!))
        {
            // The group takes its edges from its first and last column, so this has to happen
            // before the loop makes their positions relative to it.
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
        var columns = table.HasFixedColumns ? MeasureFixedColumns(table) : MeasureColumns(table);
        float least = table.HasFixedColumns ? columns.Fixed : columns.Min;
        var widths = new WidthRange(least, Math.Max(least, columns.Max)) + table.Gap.X * (table.Grid.ColumnCount + 1);
        foreach (var caption in table.Grid.Captions)
        {
            // A caption runs from border to border, so the table's frame counts towards its room:
            // 120 with a frame of 10 asks for 110 inside. Only its minimum counts, so long
            // captions wrap and don't widen the table.
            float narrowest = OuterWidths(caption).Min - table.Frame.Across;
            widths = widths.Below(new WidthRange(narrowest, narrowest));
        }

        // LimitWidth reads this after calling Widths, and lets no width from the page go below it.
        table.Narrowest = widths.Min + table.Frame.Across;
        return widths;
    }
}
