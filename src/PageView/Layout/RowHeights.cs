namespace Orvo.Pages;

/// <summary>Shares the height of a table among its rows, as browsers do.</summary>
/// <param name="gap">The room between two rows.</param>
sealed class RowHeights(TableGrid grid, float gap)
{
    readonly float[] _heights = [.. grid.Rows.Select(row => IsFixed(row) ? row.Style.Height.Pixels : 0)];
    readonly float[] _shares = new float[grid.Rows.Count];
    readonly bool[] _isFixed = [.. grid.Rows.Select(IsFixed)];

    public int Count => _heights.Length;

    public float this[int row] => _heights[row];

    public void Include(TableCell cell, float height)
    {
        if (cell.Rows > 1)
        {
            Grow(cell.Row, cell.Rows, height, isSpan: true);
            return;
        }

        Include(cell.Row, height);
        _isFixed[cell.Row] |= IsFixed(cell.Box);
        _shares[cell.Row] = Math.Max(_shares[cell.Row], Math.Max(ShareOf(cell.Box), ShareOf(grid.Rows[cell.Row])));
    }

    public void Include(int row, float height) => _heights[row] = Math.Max(_heights[row], height);

    /// <summary>
    /// Lets the rows fill a height together. Groups with a height of their own come first; what is left goes to the bodies, not to head
    /// and foot.
    /// </summary>
    public void Fill(float height)
    {
        foreach (var (group, first, end) in grid.Groups.Where(part => IsFixed(part.Group)))
            Grow(first, end - first, group.Style.Height.Pixels);
        float missing = height - Together(0, Count);
        if (missing <= 0)
            return;
        var takers = grid.Groups.FindAll(part => part.Group.Style.Display == Display.TableRowGroup && !IsFixed(part.Group));
        if (takers.Count == 0)
            takers = grid.Groups;
        if (takers.Count == 0)
            Grow(0, Count, height);
        float all = takers.Sum(part => Together(part.First, part.End - part.First));
        foreach (var (_, first, end) in takers)
        {
            float own = Together(first, end - first);
            Grow(first, end - first, own + (all > 0 ? missing * own / all : missing / takers.Count));
        }
    }

    /// <summary>The height of neighbouring rows with the room between them.</summary>
    float Together(int first, int count) => _heights.Skip(first).Take(count).Sum() + gap * Math.Max(0, count - 1);

    /// <summary>
    /// Makes rows higher until they fill a height together: first those with a share, up to that. The rest goes where it changes least of
    /// what the page has asked for. A given height is kept while another row can grow, and an empty row stays closed while another is filled.
    /// </summary>
    /// <param name="isSpan">Whether a cell across the rows needs the height. Then shares don't count, and of empty rows only the last opens.</param>
    void Grow(int first, int count, float height, bool isSpan = false)
    {
        float missing = height - Together(first, count);
        var rows = Enumerable.Range(first, count).ToList();
        foreach (int row in rows.Where(row => _shares[row] > 0 && !isSpan))
        {
            float more = Math.Clamp(_shares[row] * height - _heights[row], 0, Math.Max(0, missing));
            _heights[row] += more;
            missing -= more;
        }

        if (missing <= 0 || count == 0)
            return;
        var open = rows.FindAll(row => !_isFixed[row] && (isSpan || _shares[row] == 0));
        var takers = open.FindAll(row => _heights[row] > 0);
        if (takers.Count == 0 && !isSpan)
            takers = open; // nothing is in them
        if (takers.Count == 0)
            takers = rows.FindAll(row => _heights[row] > 0); // all have a given height
        if (takers.Count == 0)
            takers = isSpan ? [rows[^1]] : rows;
        float all = takers.Sum(row => _heights[row]);
        foreach (int row in takers)
            _heights[row] += all > 0 ? missing * _heights[row] / all : missing / takers.Count;
    }

    static bool IsFixed(Box box) => box.Style.Height.IsPixels;

    static float ShareOf(Box box) => box.Style.Height.IsNumber ? box.Style.Height.Share : 0;
}
