namespace Orvo.GalacticOperations;

using static Orvo.MapBase.MapUtil;

/// <summary>The cells that the player can walk to.</summary>
static class Reach
{
    public static IReadOnlyList<Point> aroundPoint { get; } = [new(0, 1), new(0, -1), new(1, 0), new(-1, 0)];

    /// <summary>Finds the cells in reach by a breadth-first search, without the start. What stands on cells does not block; walls do.</summary>
    public static HashSet<Point> Search(Point start, int range, Func<Point, bool> isWalkable)
    {
        HashSet<Point> found = [start];
        List<Point> edge = [start];
        for (int step = 0; step < range; step++)
            edge = [.. edge.SelectMany(cell => aroundPoint.Select(offset => cell + offset)).Where(cell => isWalkable(cell) && found.Add(cell))];
        found.Remove(start);
        return found;
    }

    /// <summary>Tells on which square ring round the start a cell lies, from 1.</summary>
    public static int RingOf(Point start, Point cell) => Math.Max(Math.Abs(cell.x - start.x), Math.Abs(cell.y - start.y));
}
