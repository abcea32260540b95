namespace Orvo.Pages;

/// <summary>The track sizing algorithm of CSS Grid Layout (12.3 to 12.8), for the rows or the columns of one grid.</summary>
/// <param name="room">The size of the grid; null while only the content can tell.</param>
sealed class TrackSizes(IReadOnlyList<GridTrack> tracks, float? room, float gap)
{
    readonly float[] _base = new float[tracks.Count], _limit = new float[tracks.Count], _planned = new float[tracks.Count];

    /// <summary>Whether a track got its first growth limit just now, so that it takes more before others do.</summary>
    readonly bool[] _growsFreely = new bool[tracks.Count];

    /// <summary>How small all tracks together may be, once they have been found.</summary>
    public float Least { get; private set; }

    /// <summary>What an item needs of its tracks, margins included.</summary>
    /// <param name="Least">The minimum contribution, which is smaller than <paramref name="Min"/> for items that clip their content.</param>
    public readonly record struct Need(GridSpan Span, float Least, float Min, float Max);

    /// <param name="least">The least size of a grid without a room.</param>
    public float[] Find(List<Need> needs, bool stretches, float least = 0)
    {
        for (int i = 0; i < tracks.Count; i++)
        {
            _base[i] = tracks[i].Min.In(room ?? 0, 0);
            _limit[i] = tracks[i] is { IsFlexible: false, Max.IsNumber: true } ? Math.Max(_base[i], tracks[i].Max.In(room ?? 0)) : float.PositiveInfinity;
        }

        foreach (var need in needs)
        {
            if (need.Span.Count == 1 && !IsFlexible(need.Span))
                FitSingle(need);
        }

        foreach (var group in needs.Where(need => need.Span.Count > 1 && !IsFlexible(need.Span)).GroupBy(need => need.Span.Count).OrderBy(group => group.Key))
            Accommodate([.. group]);
        Accommodate([.. needs.Where(need => IsFlexible(need.Span))]);
        for (int i = 0; i < tracks.Count; i++)
            _limit[i] = float.IsInfinity(_limit[i]) ? _base[i] : Math.Max(_base[i], _limit[i]);

        float gaps = gap * Math.Max(0, tracks.Count - 1);
        Least = _base.Sum();
        Maximize(room is { } size ? size - gaps - Least : float.PositiveInfinity);
        ExpandFlexible(needs, gaps, least);
        if (stretches)
            StretchAuto((room ?? least) - gaps - _base.Sum());
        return _base;
    }

    bool IsFlexible(GridSpan span)
    {
        for (int i = span.Start; i < span.End; i++)
        {
            if (tracks[i].IsFlexible)
                return true;
        }

        return false;
    }

    /// <summary>Fits a track to an item that lies in no other.</summary>
    void FitSingle(in Need need)
    {
        int i = need.Span.Start;
        var track = tracks[i];
        if (!track.Min.IsNumber)
            _base[i] = Math.Max(_base[i], track.Min.IsAuto ? need.Least : track.Min == Length.MaxContent ? need.Max : need.Min);
        if (!track.Max.IsNumber)
        {
            float wanted = track.Max == Length.MinContent ? need.Min : Math.Min(need.Max, track.Most?.In(room ?? 0) ?? float.MaxValue);
            _limit[i] = float.IsInfinity(_limit[i]) ? wanted : Math.Max(_limit[i], wanted);
        }

        _limit[i] = Math.Max(_limit[i], _base[i]);
    }

    /// <summary>Widens tracks for the items that lie across them, all of which span equally many.</summary>
    void Accommodate(List<Need> needs)
    {
        if (needs.Count == 0)
            return;
        Array.Clear(_growsFreely);
        bool isFlexible = IsFlexible(needs[0].Span);
        Raise(needs, track => !track.Min.IsNumber, need => need.Least, isFlexible);
        Raise(needs, track => track.Min.IsIntrinsic, need => need.Min, isFlexible);
        Raise(needs, track => track.Min == Length.MaxContent, need => need.Max, isFlexible);
        for (int i = 0; i < tracks.Count; i++)
            _limit[i] = Math.Max(_limit[i], _base[i]);
        if (isFlexible)
            return;
        RaiseLimits(needs, track => !track.Max.IsNumber, need => need.Min);
        RaiseLimits(needs, track => track.Max.IsAuto || track.Max == Length.MaxContent, need => need.Max);
    }

    /// <summary>Distributes what items need beyond the base sizes of their tracks among those that may grow.</summary>
    void Raise(List<Need> needs, Func<GridTrack, bool> mayGrow, Func<Need, float> sizeOf, bool isFlexible)
    {
        Array.Clear(_planned);
        foreach (var need in needs)
        {
            if (need.Span.Count == 1)
            {
                int only = need.Span.Start;
                _planned[only] = Math.Max(_planned[only], mayGrow(tracks[only]) ? sizeOf(need) - _base[only] : 0);
                continue;
            }

            var open = Open(need.Span, track => mayGrow(track) && (!isFlexible || track.IsFlexible));
            float extra = sizeOf(need) - gap * (need.Span.Count - 1) - Sum(_base, need.Span);
            if (open.Count == 0 || extra <= 0)
                continue;
            if (isFlexible)
            {
                float shares = open.Sum(i => tracks[i].Share);
                foreach (int i in open)
                    _planned[i] = Math.Max(_planned[i], extra * tracks[i].Share / shares);
                continue;
            }

            float[] more = new float[tracks.Count];
            extra = Distribute(more, open, extra, i => MostOf(i) - _base[i]);
            if (extra > 0)
            {
                var growing = open.FindAll(i => !tracks[i].Max.IsNumber);
                Distribute(more, growing.Count > 0 ? growing : open, extra, _ => float.PositiveInfinity);
            }

            foreach (int i in open)
                _planned[i] = Math.Max(_planned[i], more[i]);
        }

        for (int i = 0; i < tracks.Count; i++)
            _base[i] += _planned[i];
    }

    /// <summary>Distributes what items need beyond the growth limits of their tracks, first among those that had no limit so far.</summary>
    void RaiseLimits(List<Need> needs, Func<GridTrack, bool> mayGrow, Func<Need, float> sizeOf)
    {
        Array.Clear(_planned);
        Predicate<int> hadNoLimit = track => _growsFreely[track] || float.IsInfinity(_limit[track]);
        foreach (var need in needs)
        {
            var open = Open(need.Span, mayGrow);
            float extra = sizeOf(need) - gap * (need.Span.Count - 1);
            for (int i = need.Span.Start; i < need.Span.End; i++)
                extra -= float.IsInfinity(_limit[i]) ? _base[i] : _limit[i];
            if (open.Exists(hadNoLimit))
                open = open.FindAll(hadNoLimit);
            foreach (int i in open)
                _planned[i] = Math.Max(_planned[i], Math.Max(0, extra) / open.Count);
        }

        foreach (var need in needs)
        {
            for (int i = need.Span.Start; i < need.Span.End; i++)
            {
                if (!mayGrow(tracks[i]) || float.IsNaN(_planned[i]))
                    continue;
                _growsFreely[i] = float.IsInfinity(_limit[i]);
                float grown = (_growsFreely[i] ? _base[i] : _limit[i]) + _planned[i];
                _limit[i] = tracks[i].Most is { } most ? Math.Max(_base[i], Math.Min(grown, most.In(room ?? 0))) : grown;
                _planned[i] = float.NaN; // once for each track, however many items lie across it
            }
        }
    }

    float MostOf(int track) => tracks[track].Most is { } most ? Math.Min(_limit[track], most.In(room ?? 0)) : _limit[track];

    List<int> Open(GridSpan span, Func<GridTrack, bool> mayGrow)
    {
        var open = new List<int>(span.Count);
        for (int i = span.Start; i < span.End; i++)
        {
            if (mayGrow(tracks[i]))
                open.Add(i);
        }

        return open;
    }

    static float Sum(float[] sizes, GridSpan span) => sizes.AsSpan(span.Start, span.Count).ToArray().Sum();

    /// <summary>Shares something out evenly, to each at most as much as it takes.</summary>
    /// <returns>What nobody takes.</returns>
    static float Distribute(float[] shares, List<int> takers, float extra, Func<int, float> mostOf)
    {
        var open = new List<int>(takers);
        while (extra > 0.001f && open.Count > 0)
        {
            float part = extra / open.Count;
            for (int k = open.Count - 1; k >= 0; k--)
            {
                int i = open[k];
                float more = Math.Min(part, mostOf(i) - shares[i]);
                shares[i] += Math.Max(0, more);
                extra -= Math.Max(0, more);
                if (more < part)
                    open.RemoveAt(k);
            }
        }

        return extra;
    }

    /// <summary>Lets tracks grow evenly to their limits, while there is room.</summary>
    void Maximize(float free)
    {
        if (float.IsInfinity(free))
        {
            _limit.CopyTo(_base, 0);
            return;
        }

        float[] more = new float[tracks.Count];
        Distribute(more, [.. Enumerable.Range(0, tracks.Count)], free, i => _limit[i] - _base[i]);
        for (int i = 0; i < tracks.Count; i++)
            _base[i] += more[i];
    }

    void ExpandFlexible(List<Need> needs, float gaps, float least)
    {
        var flexible = Open(new GridSpan(0, tracks.Count), track => track.IsFlexible);
        if (flexible.Count == 0)
            return;
        float fraction = 0;
        if (room is { } size)
        {
            fraction = FractionOf(new GridSpan(0, tracks.Count), size - gaps);
        }
        else
        {
            foreach (int i in flexible)
                fraction = Math.Max(fraction, _base[i] / Math.Max(1, tracks[i].Share));
            foreach (var need in needs.Where(need => IsFlexible(need.Span)))
                fraction = Math.Max(fraction, FractionOf(need.Span, need.Max - gap * (need.Span.Count - 1)));
            if (SizeWith(fraction) + gaps < least)
                fraction = FractionOf(new GridSpan(0, tracks.Count), least - gaps);
        }

        foreach (int i in flexible)
            _base[i] = Math.Max(_base[i], fraction * tracks[i].Share);
    }

    float SizeWith(float fraction) => tracks.Select((track, i) => Math.Max(_base[i], fraction * track.Share)).Sum();

    /// <summary>The size of one <c>fr</c> with which tracks fill a space. Those that can't be as small as their share count as fixed.</summary>
    float FractionOf(GridSpan span, float space)
    {
        var open = Open(span, track => track.IsFlexible);
        float free = space - Sum(_base, span) + open.Sum(i => _base[i]);
        while (open.Count > 0)
        {
            float fraction = Math.Max(0, free) / Math.Max(1, open.Sum(i => tracks[i].Share));
            int narrow = open.FindIndex(i => _base[i] > fraction * tracks[i].Share + 0.001f);
            if (narrow < 0)
                return fraction;
            free -= _base[open[narrow]];
            open.RemoveAt(narrow);
        }

        return 0;
    }

    void StretchAuto(float free)
    {
        var open = Open(new GridSpan(0, tracks.Count), track => track is { IsFlexible: false, Max.IsAuto: true });
        if (free <= 0)
            return;
        foreach (int i in open)
            _base[i] += free / open.Count;
    }
}
