namespace Orvo.Art;

/// <summary>A point of an outline: a sharp corner, or a place the line runs through smoothly.</summary>
readonly record struct Knot(Vector2 Point, bool Corner = false)
{
    public static Knot Sharp(Vector2 point) => new(point, Corner: true);
}

/// <summary>A closed shape or open line, kept as a few points so that it can be moved, mirrored and wrapped.</summary>
sealed partial class Outline
{
    /// <summary>The part of the way to their neighbour that the handles of smooth points reach.</summary>
    const float Reach = 0.36f;

    readonly Knot[][] _contours;
    SKRect? _bounds;

    public bool Closed { get; }

    public Outline(IEnumerable<Knot> knots, bool closed = true) : this([[.. knots]], closed) { }

    Outline(Knot[][] contours, bool closed)
    {
        _contours = contours;
        Closed = closed;
    }

    /// <summary>The points without their curves, first contour first.</summary>
    public IReadOnlyList<Vector2> Points => [.. _contours.SelectMany(knots => knots.Select(knot => knot.Point))];

    public SKRect Bounds
    {
        get
        {
            if (_bounds is { } known)
                return known;
            using var path = ToPath();
            _bounds = path.TightBounds;
            return _bounds.Value;
        }
    }

    /// <summary>Joins two shapes to one. Where they overlap there is a hole.</summary>
    public Outline With(Outline other) => new([.. _contours, .. other._contours], Closed);

    public Outline Map(Func<Vector2, Vector2> change) =>
        new([.. _contours.Select(knots => knots.Select(knot => knot with { Point = change(knot.Point) }).ToArray())], Closed);

    public Outline Transform(Matrix3x2 matrix) => Map(point => Vector2.Transform(point, matrix));

    public Outline Move(float x, float y) => Map(point => point + new Vector2(x, y));

    /// <summary>Makes the line one of many short straight pieces, each end passed through a mapping that need not be straight.</summary>
    public Outline Bend(Func<Vector2, Vector2> map, float step = 2.5f) =>
        new([.. _contours.Select(knots => Pieces(knots, step).Select(point => Knot.Sharp(map(point))).ToArray())], Closed);

    public SKPath ToPath()
    {
        using var path = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        foreach (var knots in _contours)
        {
            path.MoveTo(knots[0].Point);
            for (int i = 0; i < Segments(knots); i++)
            {
                var (from, leave, arrive, to) = Segment(knots, i);
                if (knots[i].Corner && knots[(i + 1) % knots.Length].Corner)
                    path.LineTo(to);
                else
                    path.CubicTo(leave, arrive, to);
            }
            if (Closed)
                path.Close();
        }
        return path.Detach();
    }

    int Segments(Knot[] knots) => Closed ? knots.Length : knots.Length - 1;

    (Vector2 From, Vector2 Leave, Vector2 Arrive, Vector2 To) Segment(Knot[] knots, int index)
    {
        int count = knots.Length, next = (index + 1) % count;
        Vector2 from = knots[index].Point, to = knots[next].Point;
        float reach = Vector2.Distance(from, to) * Reach;
        var leave = knots[index].Corner || !Closed && index == 0
            ? Vector2.Lerp(from, to, 0.33f)
            : from + (to - knots[(index - 1 + count) % count].Point).Unit() * reach;
        var arrive = knots[next].Corner || !Closed && next == count - 1
            ? Vector2.Lerp(to, from, 0.33f)
            : to - (knots[(next + 1) % count].Point - from).Unit() * reach;
        return (from, leave, arrive, to);
    }

    IEnumerable<Vector2> Pieces(Knot[] knots, float step)
    {
        for (int i = 0; i < Segments(knots); i++)
        {
            var (from, leave, arrive, to) = Segment(knots, i);
            int count = Math.Max(2, (int)(Vector2.Distance(from, to) / step));
            for (int j = 0; j < count; j++)
            {
                float t = j / (float)count, u = 1 - t;
                yield return u * u * u * from + 3 * u * u * t * leave + 3 * u * t * t * arrive + t * t * t * to;
            }
        }
        if (!Closed)
            yield return knots[^1].Point;
    }
}
