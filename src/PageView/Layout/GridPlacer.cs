/*
 * Assigns tracks to boxes without knowing sizes. Place turns each box into a Wish, with a place
 * along a line and the line itself, either of which may be open, and settles the most determined
 * first: both given, then only the line, then the rest. The passes share the taken cells and the
 * bounds _first and _end, so their order matters. Numbers count from the template's first track
 * and may be negative until GridLayout shifts them. The taken cells are not cleared, so an object
 * serves one call of Place.
 */
namespace Orvo.Pages;

using System.Globalization;

/// <summary>
/// Gives every child of a grid its columns and rows (CSS Grid Layout, chapter 8): first those that ask for a place, then the others in
/// turn. The grid is filled along its rows, or along its columns with <c>grid-auto-flow: column</c>.
/// </summary>
sealed class GridPlacer
{
    /// <summary>
    /// Caps what Read and Span return, and with it the loops over cells: at most 100 * 100 for one
    /// item.
    /// </summary>
    const int WidestSpan = 100;

    readonly ComputedStyle _style;
    readonly GridTemplate _columns, _rows;
    readonly TimeLimit _timeLimit;
    readonly HashSet<(int Line, int Place)> _taken = [];
    /// <summary>
    /// Places in a line run from _first up to, but not including, _end.
    /// </summary>
    int _first, _end;

    public GridPlacer(ComputedStyle style, GridTemplate columns, GridTemplate rows, TimeLimit timeLimit)
    {
        _style = style;
        _columns = columns;
        _rows = rows;
        _timeLimit = timeLimit;
        // Writes names into the caller's templates, so it must come before Place looks up lines.
        AddAreas();
    }

    bool RunsDown => _style.GridFlow == GridFlow.Column;

    public List<GridItem> Place(IReadOnlyList<Box> boxes)
    {
        var wishes = boxes.Select(box => new Wish(box,
            Read(box, RunsDown ? _rows : _columns, isColumn: !RunsDown), Read(box, RunsDown ? _columns : _rows, isColumn: RunsDown))).ToList();
        _end = (RunsDown ? _rows : _columns).Tracks.Count;
        foreach (var wish in wishes)
            _first = Math.Min(_first, wish.Along.Start ?? 0);
        // Makes room for the widest item as well: a span of 3 over 2 template tracks moves _end to
        // 3. Otherwise the search in PlaceOthers would go on for ever, as no line could hold it.
        foreach (var wish in wishes)
            _end = Math.Max(_end, (wish.Along.Start ?? _first) + wish.Along.Count);

        // IsFree is not asked here, so items that name both positions may overlap.
        foreach (var wish in wishes.Where(wish => wish is { Along.Start: not null, Line.Start: not null }))
            Take(wish, wish.Along.Start!.Value, wish.Line.Start!.Value);
        PlaceInGivenLines(wishes);
        PlaceOthers(wishes);
        return wishes.ConvertAll(wish => RunsDown ? new GridItem(wish.Box, wish.Lines, wish.Places) : new GridItem(wish.Box, wish.Places, wish.Lines));
    }

    /// <summary>Items that know their line, but not the place in it.</summary>
    void PlaceInGivenLines(List<Wish> wishes)
    {
        var next = new Dictionary<int, int>();
        foreach (var wish in wishes.Where(wish => wish is { Along.Start: null, Line.Start: not null }))
        {
            // Dense filling searches from the first place again; otherwise the search goes on
            // behind the item last put into this line. It does not stop at _end, which grows
            // instead.
            int line = wish.Line.Start!.Value, place = _style.GridIsDense ? _first : next.GetValueOrDefault(line, _first);
            while (!IsFree(wish, place, line))
                place++;
            Take(wish, place, line);
            next[line] = place + wish.Along.Count;
            _end = Math.Max(_end, next[line]);
        }
    }

    void PlaceOthers(List<Wish> wishes)
    {
        int place = _first, line = Math.Min(0, wishes.Select(wish => wish.Line.Start ?? 0).DefaultIfEmpty(0).Min());
        int firstLine = line;
        foreach (var wish in wishes.Where(wish => wish.Line.Start == null))
        {
            if (_style.GridIsDense)
            {
                place = _first;
                line = firstLine;
            }

            if (wish.Along.Start is { } given)
            {
                // The cursor does not go back within a line: at place 2, an item that asks for
                // place 1 goes to the next line. With dense filling place is _first, so this adds
                // nothing.
                line += given < place ? 1 : 0;
                place = given;
                while (!IsFree(wish, place, line))
                    line++;
            }
            else
            {
                // With places 0 to 2 and the cursor at 2, a span of 2 would end at 4, past _end,
                // so it wraps to place 0 of the next line.
                while (place + wish.Along.Count > _end || !IsFree(wish, place, line))
                {
                    place++;
                    if (place + wish.Along.Count > _end)
                    {
                        place = _first;
                        line++;
                    }
                }
            }

            // The cursor stays on the item just placed. The next open item finds that cell taken
            // and moves on by itself.
            Take(wish, place, line);
        }
    }

    void Take(Wish wish, int place, int line)
    {
        wish.Places = new GridSpan(place, wish.Along.Count);
        wish.Lines = new GridSpan(line, wish.Line.Count);
        for (int x = 0; x < wish.Along.Count; x++)
        {
            for (int y = 0; y < wish.Line.Count; y++)
                _taken.Add((line + y, place + x));
        }
    }

    bool IsFree(Wish wish, int place, int line)
    {
        // The searches for room try their candidates through this method, so a long one keeps
        // asking the time limit.
        _timeLimit.Check();
        for (int x = 0; x < wish.Along.Count; x++)
        {
            for (int y = 0; y < wish.Line.Count; y++)
            {
                if (_taken.Contains((line + y, place + x)))
                    return false;
            }
        }

        return true;
    }

    static (int? Start, int Count) Read(Box box, GridTemplate template, bool isColumn)
    {
        if (box is Paragraph)
            return (null, 1);
        string from = isColumn ? box.Style.GridColumnStart : box.Style.GridRowStart, to = isColumn ? box.Style.GridColumnEnd : box.Style.GridRowEnd;
        int? start = template.FindLine(from, isStart: true), end = template.FindLine(to, isStart: false);
        // Lines in reverse order are swapped: 4 and 2 give start 2 and count 2. Equal lines would
        // span nothing, so they count as one track.
        if (start != null && end != null)
            return start == end ? (start, 1) : (Math.Min(start.Value, end.Value), Math.Min(WidestSpan, Math.Abs(end.Value - start.Value)));
        int count = Span(from) ?? Span(to) ?? 1;
        // With only an end, the start is counted back: end 3 and span 2 give 1. With neither, null
        // minus the count stays null and the position is open.
        return (start ?? end - count, count);
    }

    /// <summary>The number in <c>span 2</c>.</summary>
    static int? Span(string text)
    {
        // Null lets Read ask the other side before it settles for 1.
        if (!text.Contains("span", StringComparison.Ordinal))
            return null;
        foreach (string word in CssText.Words(text))
        {
            // Clamped at both ends: 0 becomes 1, and 500 becomes 100.
            if (int.TryParse(word, NumberStyles.Integer, CultureInfo.InvariantCulture, out int span))
                return Math.Clamp(span, 1, WidestSpan);
        }

        return 1;
    }

    /// <summary>Reads <c>grid-template-areas</c>: each text is a row, and equal names in it are one area.</summary>
    void AddAreas()
    {
        if (_style.GridAreas == "none")
            return;
        var areas = new Dictionary<string, (int Left, int Top, int Right, int Bottom)>();
        foreach (var (row, text) in CssText.Words(_style.GridAreas).Index())
        {
            foreach (var (column, name) in CssText.Unquote(text).Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Index())
            {
                // A new name starts as its own cell and then grows to the rectangle round all its
                // cells: with rows "a a b" and "a a c", a covers columns 0 to 1 and rows 0 to 1, a
                // count of 2 each way.
                var area = areas.GetValueOrDefault(name, (column, row, column, row));
                areas[name] = (Math.Min(area.Item1, column), Math.Min(area.Item2, row), Math.Max(area.Item3, column), Math.Max(area.Item4, row));
            }
        }

        // Names made of dots alone mark cells that belong to no area.
        foreach (var (name, area) in areas.Where(area => area.Key.Trim('.') != ""))
        {
            _columns.AddArea(name, new GridSpan(area.Left, area.Right - area.Left + 1));
            _rows.AddArea(name, new GridSpan(area.Top, area.Bottom - area.Top + 1));
        }
    }

    /// <summary>Where an item wants to be, and where it has come to.</summary>
    /// <param name="along">Its place within a line of the grid, which is a row or a column.</param>
    sealed class Wish(Box box, (int? Start, int Count) along, (int? Start, int Count) line)
    {
        public Box Box => box;

        public (int? Start, int Count) Along => along;

        public (int? Start, int Count) Line => line;

        public GridSpan Places { get; set; }

        public GridSpan Lines { get; set; }
    }
}
