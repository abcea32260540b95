namespace Orvo.Pages;

/// <summary>Resolves the borders of a table with <c>border-collapse: collapse</c>: of two neighbours the stronger wins, and each cell keeps half of it.</summary>
static class CollapsedBorders
{
    public static void Settle(TableBox table)
    {
        var grid = table.Grid;
        var across = new Dictionary<(int Row, int Column), BorderSide>(); // above the cell at that place
        var down = new Dictionary<(int Row, int Column), BorderSide>(); // at its left
        foreach (var cell in grid.Cells)
        {
            var style = cell.Box.Style;
            for (int column = cell.Column; column <= cell.LastColumn; column++)
            {
                Meet(across, (cell.Row, column), style, style.BorderTop);
                Meet(across, (cell.LastRow + 1, column), style, style.BorderBottom);
            }

            for (int row = cell.Row; row <= cell.LastRow; row++)
            {
                Meet(down, (row, cell.Column), style, style.BorderLeft);
                Meet(down, (row, cell.LastColumn + 1), style, style.BorderRight);
            }
        }

        foreach (var (index, row) in grid.Rows.Index())
        {
            for (int column = 0; column < grid.ColumnCount; column++)
            {
                Meet(across, (index, column), row.Style, row.Style.BorderTop);
                Meet(across, (index + 1, column), row.Style, row.Style.BorderBottom);
            }
        }

        for (int column = 0; column < grid.ColumnCount; column++)
        {
            Meet(across, (0, column), table.Style, table.Style.BorderTop);
            Meet(across, (grid.Rows.Count, column), table.Style, table.Style.BorderBottom);
        }

        for (int row = 0; row < grid.Rows.Count; row++)
        {
            Meet(down, (row, 0), table.Style, table.Style.BorderLeft);
            Meet(down, (row, grid.ColumnCount), table.Style, table.Style.BorderRight);
        }

        foreach (var cell in grid.Cells)
        {
            var columns = Enumerable.Range(cell.Column, cell.Columns);
            var rows = Enumerable.Range(cell.Row, cell.Rows);
            var top = columns.Select(column => across.GetValueOrDefault((cell.Row, column))).MaxBy(side => side.Used);
            var bottom = columns.Select(column => across.GetValueOrDefault((cell.LastRow + 1, column))).MaxBy(side => side.Used);
            var left = rows.Select(row => down.GetValueOrDefault((row, cell.Column))).MaxBy(side => side.Used);
            var right = rows.Select(row => down.GetValueOrDefault((row, cell.LastColumn + 1))).MaxBy(side => side.Used);
            cell.Box.Shared = [top, right, bottom, left];
            cell.Box.Border = new Edges(top.Used / 2, right.Used / 2, bottom.Used / 2, left.Used / 2);
        }

        float Half(IEnumerable<BorderSide> sides) => sides.Select(side => side.Used / 2).DefaultIfEmpty(0).Max();
        table.Shared = [];
        table.Border = new Edges(
            Half(across.Where(item => item.Key.Row == 0).Select(item => item.Value)),
            Half(down.Where(item => item.Key.Column == grid.ColumnCount).Select(item => item.Value)),
            Half(across.Where(item => item.Key.Row == grid.Rows.Count).Select(item => item.Value)),
            Half(down.Where(item => item.Key.Column == 0).Select(item => item.Value)));
    }

    static void Meet(Dictionary<(int Row, int Column), BorderSide> sides, (int Row, int Column) at, ComputedStyle style, BorderSide side)
    {
        if (side.Style == BorderStyle.None)
            return;
        side.Color ??= style.Text.Color;
        if (!sides.TryGetValue(at, out var known) || known.Style != BorderStyle.Hidden && (side.Style == BorderStyle.Hidden || side.Width > known.Width))
            sides[at] = side;
    }
}
