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

    /// <summary>A cell over several columns widens them where they are too narrow together, as the table itself would.</summary>
    public void IncludeSpan(int first, int columns, WidthRange widths, float share, float gaps)
    {
        var open = Enumerable.Range(first, columns).Where(i => _share[i] == 0).ToList();
        float missing = share - _share.Skip(first).Take(columns).Sum(), weight = open.Sum(i => _max[i]);
        if (missing > 0)
            open.ForEach(i => _share[i] = weight > 0 ? missing * _max[i] / weight : missing / open.Count);

        float[] least = Share(Math.Max(0, widths.Min - gaps), first, columns);
        float[] most = Share(Math.Max(0, Math.Max(widths.Max, widths.Min) - gaps), first, columns);
        for (int i = 0; i < columns; i++)
        {
            _min[first + i] = Math.Max(_min[first + i], least[i]);
            _max[first + i] = Math.Max(Math.Max(_min[first + i], _max[first + i]), most[i]);
        }
    }

    /// <summary>Shares come to no more than the whole: the first columns get theirs.</summary>
    public void LimitShares()
    {
        float left = 1;
        for (int i = 0; i < count; i++)
        {
            _share[i] = Math.Min(_share[i], left);
            left -= _share[i];
        }
    }

    public float[] Share(float room) => Share(room, 0, count);

    float[] Share(float room, int first, int columns)
    {
        // Four guesses, each wider than the last; the result lies between two of them.
        var all = Enumerable.Range(first, columns);
        float[] Guess(Func<int, float> width) => [.. all.Select(i => _share[i] > 0 ? Math.Max(_min[i], _share[i] * room) : width(i))];
        float[][] guesses = [_min[first..(first + columns)], Guess(i => _min[i]), Guess(i => _isFixed[i] ? _max[i] : _min[i]), Guess(i => _max[i])];
        for (int k = 1; k < guesses.Length; k++)
        {
            float low = guesses[k - 1].Sum(), high = guesses[k].Sum();
            if (room >= high)
                continue;
            float part = high > low ? Math.Max(0, room - low) / (high - low) : 0;
            return [.. guesses[k - 1].Zip(guesses[k], (a, b) => a + (b - a) * part)];
        }

        // What is left over goes to the columns that want it most.
        float[] widths = guesses[^1];
        float spare = room - widths.Sum();
        var takers = all.Where(i => _share[i] == 0 && !_isFixed[i]).ToList();
        if (takers.Count == 0)
            takers = [.. all.Where(i => _share[i] == 0)];
        float[] weights = takers.Count > 0 ? _max : _share;
        if (takers.Count == 0)
            takers = [.. all];
        float weight = takers.Sum(i => weights[i]);
        foreach (int i in takers)
            widths[i - first] += weight > 0 ? spare * weights[i] / weight : spare / takers.Count;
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
}
