namespace Orvo.Pages;

using static BoxSizes;

/// <summary>The layout of one table (CSS Table): its columns, rows and captions, and the alignment in its cells.</summary>
sealed class TableLayout(PageLayout layout, TableBox table)
{
    readonly TableGrid _grid = table.Grid;
    readonly float _gapX = table.Gap.X, _gapY = table.Gap.Y;

    /// <summary>Where the columns and rows begin. One more of each stands for the end of the table.</summary>
    float[] _lefts = [], _tops = [];

    /// <param name="height">Of the table without its captions.</param>
    /// <returns>The height of the content, captions included.</returns>
    public float Arrange(float width, float height)
    {
        var room = new Room(table.Width, null);
        table.Above = 0;
        table.Below = 0;
        foreach (var caption in _grid.Captions.Where(caption => caption.Style.Text.CaptionSide == CaptionSide.Top))
            table.Above = ArrangeCaption(caption, room, table.Above);
        float top = table.Above;

        float inside = Math.Max(0, width - _gapX * (_grid.ColumnCount + 1));
        float[] widths = table.HasFixedColumns ? MeasureFixedColumns().ShareFixed(inside, FixedFrames()) : MeasureColumns().Share(inside);
        _lefts = new float[_grid.ColumnCount + 1];
        _lefts[0] = _gapX;
        for (int i = 0; i < widths.Length; i++)
            _lefts[i + 1] = _lefts[i] + widths[i] + _gapX;

        var heights = MeasureRows();
        heights.Fill(height - _gapY * 2);
        _tops = new float[heights.Count + 1];
        _tops[0] = top + (heights.Count > 0 ? _gapY : 0);
        for (int i = 0; i < heights.Count; i++)
            _tops[i + 1] = _tops[i] + (_grid.Rows[i].Style.Text.Visibility == Visibility.Collapse ? 0 : heights[i] + _gapY);
        PlaceRows(hasHeight: height > 0);

        _tops[^1] = Math.Max(_tops[^1], top + height);
        float bottom = _tops[^1] + table.Frame.Down;
        foreach (var caption in _grid.Captions.Where(caption => caption.Style.Text.CaptionSide == CaptionSide.Bottom))
            table.Below = ArrangeCaption(caption, room, bottom + table.Below) - bottom;
        return _tops[^1] + table.Below;
    }

    float ArrangeCaption(Box caption, Room room, float top)
    {
        caption.SetEdges(room.Width);
        layout.Arrange(caption, layout.Sizes.WidthIn(caption, room), null, room);
        caption.X = caption.Margin.Left;
        caption.Y = top + caption.Margin.Top;
        return top + caption.Height + caption.Margin.Down;
    }

    ColumnWidths MeasureColumns()
    {
        var columns = NamedColumns();
        foreach (var cell in _grid.Cells.OrderBy(cell => cell.Columns))
        {
            var width = cell.Box.Style.Width;
            bool isFixed = width.IsPixels;
            var widths = layout.Sizes.Widths(cell.Box);
            if (isFixed)
            {
                var content = layout.Sizes.ContentWidths(cell.Box) + cell.Box.Frame.Across;
                widths = new WidthRange(content.Min, Math.Max(content.Min, layout.Sizes.Specified(cell.Box, 0)!.Value));
            }

            float share = width.IsNumber ? width.Share : 0;
            if (cell.Columns == 1)
                columns.Include(cell.Column, widths, share, isFixed && !cell.IsSpan);
            else
                columns.IncludeSpan(cell.Column, cell.Columns, widths, share, _gapX * (cell.Columns - 1));
        }

        columns.LimitShares();
        return columns;
    }

    /// <summary>With <c>table-layout: fixed</c> only the columns and the cells of the first row count, whatever is in them.</summary>
    ColumnWidths MeasureFixedColumns()
    {
        var columns = NamedColumns();
        foreach (var cell in _grid.Cells.Where(cell => cell is { Row: 0, Box.Style.Width.IsNumber: true }))
        {
            var width = cell.Box.Style.Width;
            cell.Box.SetEdges(0);
            float pixels = width.IsRelative ? 0 : (layout.Sizes.Specified(cell.Box, 0)!.Value - _gapX * (cell.Columns - 1)) / cell.Columns;
            for (int i = cell.Column; i <= cell.LastColumn; i++)
                columns.Include(i, new WidthRange(0, Math.Max(0, pixels)), width.Share / cell.Columns, !width.IsRelative);
        }

        return columns;
    }

    /// <summary>What the page says about columns as a whole.</summary>
    ColumnWidths NamedColumns()
    {
        var columns = new ColumnWidths(_grid.ColumnCount);
        foreach (var (index, column) in _grid.Columns.Index())
        {
            var width = column.Style.Width;
            if (width.IsNumber)
                columns.Include(index, default(WidthRange) + (width.IsRelative ? 0 : width.Pixels), width.Share, !width.IsRelative);
        }

        return columns;
    }

    float WidthOf(TableCell cell) => _lefts[cell.LastColumn + 1] - _gapX - _lefts[cell.Column];

    RowHeights MeasureRows()
    {
        var heights = new RowHeights(_grid, _gapY);
        float[] ups = new float[heights.Count], downs = new float[heights.Count];
        foreach (var cell in _grid.Cells.OrderBy(cell => cell.Rows))
        {
            var box = cell.Box;
            box.SetEdges(WidthOf(cell));
            box.Arranged = null; // what an earlier layout found has been moved since, to where its row has it
            layout.Arrange(box, WidthOf(cell), null, new Room(WidthOf(cell), null));
            if (BaselineOf(box) is { } line)
            {
                ups[cell.Row] = Math.Max(ups[cell.Row], line);
                if (cell.Rows == 1)
                    downs[cell.Row] = Math.Max(downs[cell.Row], box.Height - line);
                heights.Include(cell.Row, ups[cell.Row] + downs[cell.Row]);
            }

            heights.Include(cell, box.Height);
        }

        foreach (var cell in _grid.Cells)
            cell.Box.Y = BaselineOf(cell.Box) is { } line ? ups[cell.Row] - line : 0;
        return heights;
    }

    /// <summary>The line of its first text, or the lower edge of what is in a cell without any. Other cells of the row stand on the same one.</summary>
    /// <returns>Null for empty cells, and those that are aligned otherwise.</returns>
    static float? BaselineOf(Box cell) => cell.Style.VerticalAlign != VerticalAlign.Baseline ? null
        : cell.FirstBaseline ?? (cell.OwnHeight > cell.Frame.Down ? cell.OwnHeight - cell.Frame.Bottom : null);

    /// <summary>Border and padding of the first cell with a share in each column, unless that counts them already.</summary>
    float[] FixedFrames()
    {
        float[] frames = new float[_grid.ColumnCount];
        foreach (var cell in _grid.Cells.Where(cell => cell is { Row: 0, Columns: 1, Box.Style.Width.IsRelative: true } && !CountsBorder(cell.Box)))
            frames[cell.Column] = cell.Box.Frame.Across;
        return frames;
    }

    void PlaceRows(bool hasHeight)
    {
        float left = _gapX, width = _lefts[^1] - _gapX * 2;
        foreach (var (index, row) in _grid.Rows.Index())
        {
            table.Place(row, left, _tops[index]);
            row.Width = width;
            row.Height = Math.Max(0, _tops[index + 1] - _gapY - _tops[index]);
        }

        foreach (var (group, first, end) in _grid.Groups)
        {
            table.Place(group, left, _tops[first]);
            group.Width = width;
            group.Height = Math.Max(0, _tops[end] - _gapY - _tops[first]);
            foreach (var row in _grid.Rows.Skip(first).Take(end - first))
            {
                row.X -= group.X;
                row.Y -= group.Y;
            }
        }

        PlaceColumns(_tops[0], Math.Max(0, _tops[^1] - _gapY - _tops[0]));
        foreach (var cell in _grid.Cells)
        {
            var box = cell.Box;
            float height = Math.Max(0, _tops[cell.LastRow + 1] - _gapY - _tops[cell.Row]);
            if ((hasHeight || box.Style.Height.IsNumber) && box.Children.Exists(HasShareOfHeight))
                layout.Arrange(box, WidthOf(cell), height, new Room(WidthOf(cell), height));
            float spare = height - box.OwnHeight;
            box.MoveContent(box.Style.VerticalAlign switch
            {
                VerticalAlign.Middle => spare / 2,
                VerticalAlign.Bottom => spare,
                VerticalAlign.Baseline => box.Y,
                _ => 0,
            });
            box.X = _lefts[cell.Column] - left;
            box.Y = 0;
            box.Width = WidthOf(cell);
            box.Height = height;
        }
    }

    /// <summary>Whether the height of something directly in a cell is a share of the cell's, which is known when all rows are.</summary>
    static bool HasShareOfHeight(Box box) => box is Paragraph paragraph
        ? paragraph.Items.Exists(item => item is BoxItem { Box: var inside } && HasShareOfHeight(inside))
        : box.Style.Height.IsRelative;

    /// <summary>Columns have no content, but a background behind their cells.</summary>
    void PlaceColumns(float top, float height)
    {
        foreach (var (index, column) in _grid.Columns.Index())
        {
            if (index == 0 || _grid.Columns[index - 1] != column)
                table.Place(column, _lefts[index], top);
            column.Width = table.Frame.Left + _lefts[index + 1] - _gapX - column.X;
            column.Height = height;
        }

        foreach (var columns in _grid.Columns.Where(column => column.Parent != table).Distinct().GroupBy(column => column.Parent!))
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

    /// <summary>The min-content and max-content width of what is in the table.</summary>
    public WidthRange Widths()
    {
        var columns = table.HasFixedColumns ? MeasureFixedColumns() : MeasureColumns();
        float least = table.HasFixedColumns ? columns.Fixed : columns.Min;
        var widths = new WidthRange(least, Math.Max(least, columns.Max)) + _gapX * (_grid.ColumnCount + 1);
        foreach (var caption in _grid.Captions)
        {
            float narrowest = layout.Sizes.Contribution(caption).Min - table.Frame.Across;
            widths = widths.Below(new WidthRange(narrowest, narrowest));
        }

        table.Narrowest = widths.Min + table.Frame.Across;
        return widths;
    }
}
