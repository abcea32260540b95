namespace Orvo.Pages;

/// <summary>Shares the width of a table among its columns, as browsers do.</summary>
sealed class ColumnWidths(int count)
{
    readonly float[] _min = new float[count], _max = new float[count], _share = new float[count];
    readonly bool[] _isFixed = new bool[count];

    public float Min => _min.Sum();

    /// <summary>With all the room it wants; columns with a share want the others to keep theirs.</summary>
    public float Max
    {
        get
        {
            float most = _max.Sum(), shares = Math.Min(1, _share.Sum());
            for (int i = 0; i < count; i++)
            {
                if (_share[i] > 0)
                    most = Math.Max(most, _max[i] / _share[i]);
            }

            float others = Enumerable.Range(0, count).Where(i => _share[i] == 0).Sum(i => _max[i]);
            return shares == 0 || others == 0 ? most : shares < 1 ? Math.Max(most, others / (1 - shares)) : float.PositiveInfinity;
        }
    }

    /// <param name="isFixed">Whether the page gives a width, which then holds for the other cells of the column, too.</param>
    public void Include(int column, WidthRange widths, float share, bool isFixed)
    {
        _min[column] = Math.Max(_min[column], widths.Min);
        float wanted = _isFixed[column] && !isFixed ? widths.Min : widths.Max;
        _max[column] = Math.Max(isFixed && !_isFixed[column] ? _min[column] : _max[column], wanted);
        _share[column] = Math.Max(_share[column], share);
        _isFixed[column] |= isFixed;
    }

    /// <summary>A cell over several columns widens them where they are too narrow together.</summary>
    public void IncludeSpan(int first, int columns, WidthRange widths, float share, float gaps)
    {
        Widen(_min, first, columns, widths.Min - gaps, _max);
        Widen(_max, first, columns, Math.Max(widths.Max, widths.Min) - gaps, _max);
        for (int i = first; i < first + columns; i++)
            _max[i] = Math.Max(_max[i], _min[i]);
        float known = _share.Skip(first).Take(columns).Sum();
        int open = Enumerable.Range(first, columns).Count(i => _share[i] == 0);
        for (int i = first; i < first + columns && share > known && open > 0; i++)
            _share[i] = _share[i] == 0 ? (share - known) / open : _share[i];
    }

    public float[] Share(float room)
    {
        // Four guesses, each wider than the last; the result lies between two of them.
        float[] Guess(Func<int, float> width) => [.. Enumerable.Range(0, count).Select(i => _share[i] > 0 ? Math.Max(_min[i], _share[i] * room) : width(i))];
        float[][] guesses = [_min, Guess(i => _min[i]), Guess(i => _isFixed[i] ? _max[i] : _min[i]), Guess(i => _max[i])];
        for (int k = 1; k < guesses.Length; k++)
        {
            float low = guesses[k - 1].Sum(), high = guesses[k].Sum();
            if (room >= high)
                continue;
            float part = high > low ? Math.Max(0, room - low) / (high - low) : 0;
            return [.. guesses[k - 1].Zip(guesses[k], (a, b) => a + (b - a) * part)];
        }

        float[] widths = guesses[^1];
        float spare = room - widths.Sum();
        var takers = Enumerable.Range(0, count).Where(i => _share[i] == 0 && !_isFixed[i]).ToList();
        if (takers.Count == 0)
            takers = [.. Enumerable.Range(0, count).Where(i => _share[i] == 0)];
        if (takers.Count == 0)
            takers = [.. Enumerable.Range(0, count)];
        float weight = takers.Sum(i => widths[i]);
        foreach (int i in takers)
            widths[i] += weight > 0 ? spare * widths[i] / weight : spare / takers.Count;
        return widths;
    }

    /// <summary>What the columns with a width take up together.</summary>
    public float Fixed => Enumerable.Range(0, count).Where(i => _isFixed[i] && _share[i] == 0).Sum(i => _max[i]);

    /// <summary>Columns with a width keep it, then come those with a share; the others divide what is left.</summary>
    /// <param name="frames">Border and padding of the cells that have a share, which come on top of it.</param>
    public float[] ShareFixed(float room, float[] frames)
    {
        float[] widths = [.. Enumerable.Range(0, count).Select(i => _share[i] > 0 ? _share[i] * room + frames[i] : _isFixed[i] ? _max[i] : 0)];
        float given = Fixed, shares = widths.Sum() - given, left = Math.Max(0, room - given);
        for (int i = 0; i < count && shares > left; i++)
            widths[i] *= _share[i] > 0 ? left / shares : 1;

        float spare = Math.Max(0, room - widths.Sum());
        int open = Enumerable.Range(0, count).Count(i => _share[i] == 0 && !_isFixed[i]);
        for (int i = 0; i < count; i++)
        {
            if (open > 0)
                widths[i] += _share[i] == 0 && !_isFixed[i] ? spare / open : 0;
            else if (given > 0)
                widths[i] += _share[i] == 0 ? spare * widths[i] / given : 0;
            else if (shares > 0)
                widths[i] += spare * widths[i] / shares;
        }

        return widths;
    }

    static void Widen(float[] widths, int first, int columns, float wanted, float[] weights)
    {
        float missing = wanted - widths.Skip(first).Take(columns).Sum(), weight = weights.Skip(first).Take(columns).Sum();
        if (missing <= 0)
            return;
        float[] shares = [.. weights.Skip(first).Take(columns)];
        for (int i = 0; i < columns; i++)
            widths[first + i] += weight > 0 ? missing * shares[i] / weight : missing / columns;
    }
}
