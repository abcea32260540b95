namespace Orvo.MapBase;

using static Orvo.MapBase.MapUtil;

/// <summary>The player's field of view on the board.</summary>
static class Sight
{
    /// <summary>Finds the cells in view: the diamond round a cell, row by row, without what lies behind walls.</summary>
    /// <param name="size">The size of the board: one more than the largest column and row.</param>
    public static List<Point> From(Point eye, int radius, Point size, Func<Point, bool> blocksSight) =>
        SetSearchResultPiece(eye, SetSearchTargetPiece(eye, radius, size), blocksSight);

    static List<Point> SetSearchTargetPiece(Point eye, int radius, Point size)
    {
        radius = Math.Clamp(radius, -1, size.x + size.y);
        var diamond = new List<Point>();
        for (int y = Math.Max(0, eye.y - radius); y <= Math.Min(size.y - 1, eye.y + radius); y++)
        {
            int reach = radius - Math.Abs(y - eye.y);
            for (int x = Math.Max(0, eye.x - reach); x <= Math.Min(size.x - 1, eye.x + reach); x++)
                diamond.Add(new Point(x, y));
        }

        return diamond;
    }

    static List<Point> SetSearchResultPiece(Point eye, List<Point> diamond, Func<Point, bool> blocksSight)
    {
        var walls = diamond.FindAll(cell => blocksSight(cell));
        return diamond.FindAll(cell => !walls.Exists(wall => IsBehind(cell - eye, wall - eye)));
    }

    /// <summary>Tells whether a wall hides a cell. A wall in line hides the line behind it; any other one the quarter behind it.</summary>
    static bool IsBehind(Point cell, Point wall) => wall != default && IsBeyond(cell.x, wall.x) && IsBeyond(cell.y, wall.y);

    static bool IsBeyond(int cell, int wall) => wall == 0 ? cell == 0 : Math.Sign(cell - wall) == Math.Sign(wall);
}
