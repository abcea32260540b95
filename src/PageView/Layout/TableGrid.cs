/*
 * Turns the children of a table into numbered rows, columns and cells, all within the constructor.
 * Rows are read from top to bottom, and `_freeFrom` carries from one row to the next which columns
 * are still taken. Spans that reach too far are cut once the rows they may cover are known. Only
 * then can empty columns go, because that renumbers the cells.
 */
namespace Orvo.Pages;

/// <summary>Rows and columns of a table, cells that span several included.</summary>
sealed class TableGrid
{
    const int MostColumns = 1000;

    /// <summary>The first row of each column that no cell from above reaches into.</summary>
    readonly int[] _freeFrom = new int[MostColumns];

    /// <param name="keepsEmptyColumns">Else those in which no cell begins vanish, with the room beside them.</param>
    public TableGrid(Box table, bool keepsEmptyColumns)
    {
        // The sort is stable, so bodies, loose rows and captions keep their order in the page,
        // while head and foot move to the ends.
        foreach (var child in table.Children.OrderBy(child => child.Style.Display switch
        {
            Display.TableHeaderGroup => 0,
            Display.TableFooterGroup => 2,
            _ => 1,
        }))
        {
            switch (child.Style.Display)
            {
                case Display.TableCaption:
                    Captions.Add(child);
                    break;
                case Display.TableRow:
                    AddRow(child);
                    break;
                case Display.TableRowGroup or Display.TableHeaderGroup or Display.TableFooterGroup:
                    int first = Rows.Count;
                    foreach (var row in child.Children.Where(row => row.Style.Display == Display.TableRow))
                        AddRow(row);
                    Groups.Add((child, first, Rows.Count));
                    // Both steps must come before the next group adds rows: the cut goes by the
                    // current row count, and a span left in `_freeFrom` would push aside cells of
                    // the next group.
                    EndSpans(first);
                    Array.Clear(_freeFrom);
                    break;
                case Display.TableColumn:
                    AddColumn(child);
                    break;
                case Display.TableColumnGroup when child.Children.Count > 0:
                    child.Children.ForEach(AddColumn);
                    break;
                case Display.TableColumnGroup:
                    AddColumn(child);
                    break;
            }
        }

        EndSpans(0);
        if (!keepsEmptyColumns)
            DropEmptyColumns();
        ColumnCount = Math.Max(Columns.Count, Cells.Select(cell => cell.LastColumn + 1).DefaultIfEmpty(0).Max());
    }

    public List<Box> Captions { get; } = [];

    /// <summary>
    /// `End` is the row after the last one, so an empty group has `First` equal to `End`.
    /// </summary>
    public List<(Box Group, int First, int End)> Groups { get; } = [];

    public List<Box> Rows { get; } = [];

    public List<TableCell> Cells { get; private set; } = [];

    /// <summary>What the page says about columns as a whole.</summary>
    public List<Box> Columns { get; } = [];

    public int ColumnCount { get; }

    void AddRow(Box row)
    {
        int at = Rows.Count, column = 0;
        Rows.Add(row);
        foreach (var box in row.Children.Where(box => box.Style.Display == Display.TableCell))
        {
            // A cell in row 2 with a rowspan of 3 stores 5 here: rows 3 and 4 skip its columns,
            // row 5 may use them.
            while (column < MostColumns && _freeFrom[column] > at)
                column++;
            if (column == MostColumns)
                return;
            // Zero means all remaining rows: it becomes the maximum, which `EndSpans` later cuts
            // to the rows that exist.
            int rows = Span(box, "rowspan") is > 0 and < MostColumns and var span ? span : MostColumns;
            int columns = Math.Clamp(Span(box, "colspan"), 1, MostColumns - column);
            Cells.Add(new TableCell(box, at, column, rows, columns, columns > 1));
            Array.Fill(_freeFrom, at + rows, column, columns);
            column += columns;
        }
    }

    /// <summary>
    /// A column with a span is listed several times, as the same box.
    /// </summary>
    void AddColumn(Box column)
    {
        for (int count = Math.Clamp(Span(column, "span"), 1, MostColumns); count > 0 && Columns.Count < MostColumns; count--)
            Columns.Add(column);
    }

    void DropEmptyColumns()
    {
        int count = Cells.Select(cell => cell.LastColumn + 1).DefaultIfEmpty(0).Max();
        int[] places = new int[count + 1]; // how many columns stay before each
        foreach (var cell in Cells)
            places[cell.Column + 1] = 1;
        for (int i = 0; i < Math.Min(Columns.Count, count); i++)
            places[i + 1] |= Columns[i].Style.Width.IsAuto ? 0 : 1;
        // Runs backwards so that removals don't shift the indexes still to come, and before the
        // sums below overwrite the marks.
        for (int i = Math.Min(Columns.Count, count) - 1; i >= 0; i--)
        {
            if (places[i + 1] == 0)
                Columns.RemoveAt(i);
        }

        // Cells at column 0 (two wide) and 2 give marks 0, 1, 0, 1 and sums 0, 1, 1, 2: the first
        // shrinks to one column, the second moves to column 1.
        for (int i = 1; i <= count; i++)
            places[i] += places[i - 1];
        if (places[count] < count)
            Cells = Cells.ConvertAll(cell => cell with { Column = places[cell.Column], Columns = places[cell.LastColumn + 1] - places[cell.Column] });
    }

    /// <summary>Cells can't reach below the last row of their group.</summary>
    void EndSpans(int first) =>
        Cells = Cells.ConvertAll(cell => cell.Row >= first && cell.LastRow >= Rows.Count ? cell with { Rows = Rows.Count - cell.Row } : cell);

    static int Span(Box box, string name) => CssNumbers.Int(box.Element?.GetAttribute(name)) is >= 0 and var span ? span : 1;
}
