/*
 * Gives each grid line segment of a table one border and shares it between the cells on both
 * sides. Settle first lets cells, rows, row groups, columns, column groups and the table offer
 * their sides through Surround, and Meet keeps the strongest at each place. Only when all have
 * offered does it read the two dictionaries back to set Border and Shared on the cells and the
 * table.
 */
namespace Orvo.Pages;

/// <summary>Resolves the borders of a table with <c>border-collapse: collapse</c>: of two neighbours the stronger wins, and each cell keeps half of it.</summary>
static class CollapsedBorders
{
    public static void Settle(TableBox table)
    {
        var grid = table.Grid;
        var across = new Dictionary<(int Row, int Column), BorderSide>(); // above the cell at that place
        var down = new Dictionary<(int Row, int Column), BorderSide>(); // at its left
        // Lines outnumber tracks by one: in a table of 2 rows, the row part of a key in "across"
        // runs from 0 to 2, and 2 is the bottom edge.
        int rows = grid.Rows.Count, columns = grid.ColumnCount;

        // Where two are equally strong, the one that comes first here wins.
        foreach (var cell in grid.Cells)
            Surround(cell.Box.Style, cell.Row, cell.LastRow + 1, cell.Column, cell.LastColumn + 1);
        foreach (var (index, row) in grid.Rows.Index())
            Surround(row.Style, index, index + 1, 0, columns);
        foreach (var (group, first, end) in grid.Groups)
            Surround(group.Style, first, end, 0, columns);
        foreach (var (index, column) in grid.Columns.Take(columns).Index())
            Surround(column.Style, 0, rows, index, index + 1);
        foreach (var group in grid.Columns.Take(columns).Select(column => column.Parent!).Where(parent => parent != table).Distinct())
        {
            // First index plus count gives the range, which relies on the columns of a group
            // standing next to each other.
            int first = grid.Columns.FindIndex(column => column.Parent == group);
            Surround(group.Style, 0, rows, first, first + grid.Columns.Count(column => column.Parent == group));
        }

        Surround(table.Style, 0, rows, 0, columns);

        void Surround(ComputedStyle style, int top, int bottom, int left, int right)
        {
            for (int column = left; column < right; column++)
            {
                // Neighbours meet under one key: the bottom of a cell in row 0 and the top of the
                // one below it both go to row 1.
                Meet(across, (top, column), style, style.BorderTop);
                Meet(across, (bottom, column), style, style.BorderBottom);
            }

            for (int row = top; row < bottom; row++)
            {
                Meet(down, (row, left), style, style.BorderLeft);
                Meet(down, (row, right), style, style.BorderRight);
            }
        }

        foreach (var cell in grid.Cells)
        {
            var acrossCell = Enumerable.Range(cell.Column, cell.Columns);
            var downCell = Enumerable.Range(cell.Row, cell.Rows);
            // A cell that spans several columns may have a different winner in each, and takes the
            // widest for its whole edge.
            var top = acrossCell.Select(column => across.GetValueOrDefault((cell.Row, column))).MaxBy(side => side.Used);
            var bottom = acrossCell.Select(column => across.GetValueOrDefault((cell.LastRow + 1, column))).MaxBy(side => side.Used);
            var left = downCell.Select(row => down.GetValueOrDefault((row, cell.Column))).MaxBy(side => side.Used);
            var right = downCell.Select(row => down.GetValueOrDefault((row, cell.LastColumn + 1))).MaxBy(side => side.Used);
            cell.Box.Shared = [top, right, bottom, left];
            // With a winner 3 wide, the cells on both sides get 1.5 each.
            cell.Box.Border = new Edges(top.Used / 2, right.Used / 2, bottom.Used / 2, left.Used / 2);
        }

        // A table edge without any border has no entries, hence the 0.
        float Half(IEnumerable<BorderSide> sides) => sides.Select(side => side.Used / 2).DefaultIfEmpty(0).Max();
        table.Shared = [];
        table.Border = new Edges(
            Half(across.Where(item => item.Key.Row == 0).Select(item => item.Value)),
            Half(down.Where(item => item.Key.Column == columns).Select(item => item.Value)),
            Half(across.Where(item => item.Key.Row == rows).Select(item => item.Value)),
            Half(down.Where(item => item.Key.Column == 0).Select(item => item.Value)));
    }

    static void Meet(Dictionary<(int Row, int Column), BorderSide> sides, (int Row, int Column) at, ComputedStyle style, BorderSide side)
    {
        if (side.Style == BorderStyle.None)
            return;
        // The colour must be filled in here, as the dictionary doesn't keep whose style a side
        // came from.
        side.Color ??= style.Text.Color;
        // A hidden side beats any width and can't be replaced. Otherwise only a wider one wins, so
        // a row's 2 replaces a cell's 1, but the table's 2 then changes nothing.
        if (!sides.TryGetValue(at, out var known) || known.Style != BorderStyle.Hidden && (side.Style == BorderStyle.Hidden || side.Width > known.Width))
            sides[at] = side;
    }
}
