namespace Orvo.Engine;

/// <summary>Finds room for rectangles on a square page by shelf packing: in rows of similar height, and where others have left.</summary>
sealed class PagePacker(int size)
{
    readonly List<Row> _rows = [];
    readonly List<SKRectI> _left = [];
    int _bottom;

    /// <param name="area">The place for the rectangle. It may be a little larger.</param>
    public bool TryPlace(int width, int height, out SKRectI area) =>
        TryReuse(width, height, out area) || TryRow(width, height, out area) || TryNewRow(width, height, out area);

    /// <summary>Gives a place back for the next one that fits well.</summary>
    public void Free(SKRectI area) => _left.Add(area);

    bool TryReuse(int width, int height, out SKRectI area)
    {
        int best = -1, leastWaste = width * height / 4; // a much smaller one would waste the place
        for (int i = 0; i < _left.Count; i++)
        {
            var place = _left[i];
            int waste = place.Width * place.Height - width * height;
            if (place.Width >= width && place.Height >= height && waste <= leastWaste)
            {
                best = i;
                leastWaste = waste;
            }
        }

        area = best < 0 ? default : _left[best];
        if (best >= 0)
            _left.RemoveAt(best);
        return best >= 0;
    }

    bool TryRow(int width, int height, out SKRectI area)
    {
        for (int i = 0; i < _rows.Count; i++)
        {
            var row = _rows[i];
            if (row.Height < height || row.Height * 3 > height * 4 || row.End + width > size)
                continue;
            area = SKRectI.Create(row.End, row.Top, width, height);
            _rows[i] = row with { End = row.End + width };
            return true;
        }

        area = default;
        return false;
    }

    bool TryNewRow(int width, int height, out SKRectI area)
    {
        area = SKRectI.Create(0, _bottom, width, height);
        if (width > size || _bottom + height > size)
            return false;
        _rows.Add(new Row(_bottom, height, width));
        _bottom += height;
        return true;
    }

    readonly record struct Row(int Top, int Height, int End);
}
