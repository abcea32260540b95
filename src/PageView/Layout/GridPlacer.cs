namespace Orvo.Pages;

using System.Globalization;

/// <summary>Gives every child of a grid its columns and rows: first those that ask for a place, then the others in turn.</summary>
sealed class GridPlacer(ComputedStyle style, int columns, int rows)
{
    const int Most = 1000, WidestSpan = 100;

    readonly HashSet<(int Column, int Row)> _taken = [];
    readonly List<string[]> _areas = [.. CssText.Words(style.GridAreas == "none" ? "" : style.GridAreas)
        .Select(row => CssText.Unquote(row).Split(' ', StringSplitOptions.RemoveEmptyEntries))];

    public List<GridItem> Place(IEnumerable<Box> boxes)
    {
        bool isDown = style.GridFlow == GridFlow.Column;
        var placed = new GridItem?[boxes.Count()];
        var wishes = boxes.Select(box => (Box: box, Across: Read(box, isColumn: true), Down: Read(box, isColumn: false))).ToList();
        foreach (var (index, (box, across, down)) in wishes.Index())
        {
            if (across.Start is { } column && down.Start is { } row)
                placed[index] = Take(box, column, row, across.Span, down.Span);
        }

        var at = (Column: 0, Row: 0);
        foreach (var (index, (box, across, down)) in wishes.Index())
        {
            if (placed[index] != null)
                continue;
            int wide = isDown ? across.Span : Math.Min(across.Span, Math.Max(1, columns)), high = down.Span;
            if (across.Start is { } fixedColumn && fixedColumn < at.Column && !isDown)
                at.Row++;
            while (true)
            {
                if (across.Start is { } column)
                    at.Column = column;
                if (down.Start is { } row)
                    at.Row = row;
                bool fits = isDown ? at.Row + high <= Math.Max(rows, high) : at.Column + wide <= Math.Max(columns, wide);
                if (fits && IsFree(at.Column, at.Row, wide, high) || at.Column > Most || at.Row > Most)
                    break;
                if (isDown)
                    at = fits && down.Start == null ? (at.Column, at.Row + 1) : (at.Column + 1, 0);
                else
                    at = fits && across.Start == null ? (at.Column + 1, at.Row) : (0, at.Row + 1);
            }

            placed[index] = Take(box, at.Column, at.Row, wide, high);
        }

        return [.. placed.Select(item => item!)];
    }

    GridItem Take(Box box, int column, int row, int wide, int high)
    {
        for (int x = 0; x < wide; x++)
        {
            for (int y = 0; y < high; y++)
                _taken.Add((column + x, row + y));
        }

        return new GridItem(box, column, row, wide, high);
    }

    bool IsFree(int column, int row, int wide, int high)
    {
        for (int x = 0; x < wide; x++)
        {
            for (int y = 0; y < high; y++)
            {
                if (_taken.Contains((column + x, row + y)))
                    return false;
            }
        }

        return true;
    }

    (int? Start, int Span) Read(Box box, bool isColumn)
    {
        var own = box is Paragraph ? ComputedStyle.Initial : box.Style;
        string from = isColumn ? own.GridColumnStart : own.GridRowStart, to = isColumn ? own.GridColumnEnd : own.GridRowEnd;
        int count = isColumn ? columns : rows;
        if (AreaOf(from, isColumn) is { } area)
            return area;
        int? start = Line(from, count), end = Line(to, count);
        int span = Span(from) ?? Span(to) ?? 1;
        if (start != null && end != null)
            return (Math.Min(start.Value, end.Value), Math.Clamp(Math.Abs(end.Value - start.Value), 1, WidestSpan));
        return (start ?? (end - span is >= 0 and var before ? before : null), span);
    }

    (int? Start, int Span)? AreaOf(string name, bool isColumn)
    {
        int first = int.MaxValue, last = -1;
        for (int row = 0; row < _areas.Count; row++)
        {
            for (int column = 0; column < _areas[row].Length; column++)
            {
                if (_areas[row][column] == name)
                    (first, last) = (Math.Min(first, isColumn ? column : row), Math.Max(last, isColumn ? column : row));
            }
        }

        return last < 0 ? null : (first, last - first + 1);
    }

    static int? Line(string text, int count) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int line) && line != 0
            ? Math.Clamp(line > 0 ? line - 1 : count + 1 + line, 0, Most)
            : null;

    static int? Span(string text) => text.StartsWith("span", StringComparison.Ordinal)
        && int.TryParse(text.AsSpan(4), NumberStyles.Integer, CultureInfo.InvariantCulture, out int span) ? Math.Clamp(span, 1, WidestSpan) : null;
}
