namespace Orvo.MapBase;

using static Orvo.MapBase.MapUtil;

/// <summary>A rectangle of cells, with both corners.</summary>
readonly record struct CellRange(Point Min, Point Max)
{
    public bool Contains(Point point) => point.x >= Min.x && point.x <= Max.x && point.y >= Min.y && point.y <= Max.y;

    public Enumerator GetEnumerator() => new(this);

    /// <summary>Goes through the cells row by row, without garbage.</summary>
    public struct Enumerator(CellRange range)
    {
        public Point Current { get; private set; } = range.Min - new Point(1, 0);

        public bool MoveNext()
        {
            Current = Current.x < range.Max.x ? Current + new Point(1, 0) : new Point(range.Min.x, Current.y + 1);
            return range.Contains(Current);
        }
    }
}
