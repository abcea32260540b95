namespace Orvo.MapBase;

using static Orvo.MapBase.MapUtil;

/// <summary>A breadth-first search for a shortest way. It looks at one ring of cells after the other, so that a long search can be spread over steps.</summary>
sealed class RouteSearch
{
    static readonly Point[] Around = [new(-1, 0), new(1, 0), new(0, -1), new(0, 1)];

    readonly Func<Point, bool> _isRoad;
    readonly Dictionary<Point, AstarParams> AstarData = [];
    List<AstarParams> _ring;

    public RouteSearch(Point start, Point goal, Func<Point, bool> isRoad)
    {
        Start = start;
        Goal = goal;
        _isRoad = isRoad;

        var first = new AstarParams(start);
        AstarData[start] = first;
        _ring = [first];
        if (start == goal)
            RoutePieceArray = [goal];
    }

    public Point Start { get; }

    public Point Goal { get; }

    /// <summary>The way from the start to the goal; the goal alone when there is none. Null until the search is over.</summary>
    public Point[]? RoutePieceArray { get; private set; }

    /// <summary>Finds a way at once, for ways that are short.</summary>
    public static Point[] Find(Point start, Point goal, Func<Point, bool> isRoad)
    {
        var search = new RouteSearch(start, goal, isRoad);
        while (search.RoutePieceArray == null)
            search.Expand();
        return search.RoutePieceArray;
    }

    /// <summary>Looks at all cells that are one step further away.</summary>
    public void Expand()
    {
        if (RoutePieceArray != null)
            return;
        var next = new List<AstarParams>();
        foreach (var from in _ring)
        {
            from.Status = AstarStatus.Open;
            foreach (var offset in Around)
                Reach(from, from.Point + offset, next);
        }

        if (AstarData.TryGetValue(Goal, out var goal))
            RoutePieceArray = WayTo(goal);
        else if (next.Count == 0)
            RoutePieceArray = [Goal];
        else
            _ring = [.. next.OrderBy(static node => node.Score)];
    }

    /// <summary>Enters a cell that can be reached from another. Of equally short ways the last one found counts, and the costs of all add up.</summary>
    void Reach(AstarParams from, Point point, List<AstarParams> next)
    {
        if (!_isRoad(point))
            return;
        if (!AstarData.TryGetValue(point, out var node))
        {
            node = new AstarParams(point);
            AstarData[point] = node;
            next.Add(node);
        }

        if (node.Status != AstarStatus.None)
            return;
        node.Parent = from;
        CalcPathFinding(node, from);
    }

    void CalcPathFinding(AstarParams node, AstarParams parent)
    {
        var rest = Point.Abs(Goal - node.Point);
        node.HeuristicCost = Math.Max(rest.x, rest.y);
        node.RealCost += parent.RealCost + 1;
    }

    static Point[] WayTo(AstarParams goal)
    {
        var way = new Stack<Point>();
        for (var node = goal; node != null; node = node.Parent)
            way.Push(node.Point);
        return [.. way];
    }

    enum AstarStatus { None, Open }

    sealed class AstarParams(Point point)
    {
        public Point Point => point;

        public AstarParams? Parent { get; set; }

        /// <summary>The cost of the way so far. It doubles with each ring on open ground, which no whole number would hold.</summary>
        public double RealCost { get; set; }

        public int HeuristicCost { get; set; }

        public double Score => RealCost + HeuristicCost;

        public AstarStatus Status { get; set; }
    }
}
