namespace Orvo.Pages;

/// <summary>Where the rows or the columns of a grid lie.</summary>
sealed class GridLines
{
    readonly float[] _sizes;

    public GridLines(float[] sizes, float room, float gap, Alignment how)
    {
        var (start, between) = BoxAlignment.Distribute(how, false, room - sizes.Sum() - gap * (sizes.Length - 1), sizes.Length);
        _sizes = sizes;
        Starts = new float[sizes.Length];
        for (int i = 0; i < sizes.Length; i++)
        {
            Starts[i] = start;
            start += sizes[i] + gap + between;
        }
    }

    public float[] Starts { get; }

    /// <summary>What lies between two lines; null where the page names none.</summary>
    public (float? Start, float? End) Between(GridTemplate names, string from, string to)
    {
        int? first = names.FindLine(from, isStart: true) + names.First, last = names.FindLine(to, isStart: false) + names.First;
        return (At(first, isEnd: false), last <= first ? null : At(last, isEnd: true));
    }

    /// <param name="isEnd">Whether the gap there lies behind the line.</param>
    float? At(int? line, bool isEnd)
    {
        if (line is not { } i || i < 0 || i > Starts.Length)
            return null;
        if (Starts.Length == 0)
            return 0;
        return i == Starts.Length || isEnd && i > 0 ? Starts[i - 1] + _sizes[i - 1] : Starts[i];
    }

    public float Extent(GridSpan span) => Starts[span.End - 1] + _sizes[span.End - 1] - Starts[span.Start];
}
