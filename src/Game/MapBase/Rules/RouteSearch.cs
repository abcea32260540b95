namespace Orvo.MapBase;

using static Orvo.MapBase.MapUtil;

/// <summary>Finds a shortest way ring by ring, so that a long search can be spread over steps.</summary>
sealed class RouteSearch
{
    static readonly Point[] Around = [new(-1, 0), new(1, 0), new(0, -1), new(0, 1)];

    readonly Func<Point, bool> _isRoad;
    readonly Dictionary<Point, Node> _nodes = [];
    List<Node> _ring;

    public RouteSearch(Point start, Point goal, Func<Point, bool> isRoad)
    {
        Start = start;
        Goal = goal;
        _isRoad = isRoad;
        _ring = [_nodes[start] = new Node(start)];
        if (start == goal)
            Route = [goal];
    }

    public Point Start { get; }

    public Point Goal { get; }

    /// <summary>From the start to the goal; the goal alone when there is no way. Null until the search is over.</summary>
    public Point[]? Route { get; private set; }

    /// <summary>The whole search at once, for ways that are short.</summary>
    public static Point[] Find(Point start, Point goal, Func<Point, bool> isRoad)
    {
        var search = new RouteSearch(start, goal, isRoad);
        while (search.Route == null)
            search.Expand();
        return search.Route;
    }

    /// <summary>Looks at all cells that are one step further away.</summary>
    public void Expand()
    {
        if (Route != null)
            return;
        var next = new List<Node>();
        foreach (var from in _ring)
        {
            from.IsExpanded = true;
            foreach (var offset in Around)
                Reach(from, from.Point + offset, next);
        }

        if (_nodes.TryGetValue(Goal, out var goal))
            Route = WayTo(goal);
        else if (next.Count == 0)
            Route = [Goal];
        else
            _ring = [.. next.OrderBy(Score)];
    }

    /// <summary>Of equally short ways the last one found counts, and the costs of all add up.</summary>
    void Reach(Node from, Point point, List<Node> next)
    {
        if (!_isRoad(point))
            return;
        if (!_nodes.TryGetValue(point, out var node))
            next.Add(_nodes[point] = node = new Node(point));
        if (node.IsExpanded)
            return;
        node.Parent = from;
        node.RealCost += from.RealCost + 1;
    }

    double Score(Node node) => node.RealCost + Math.Max(Math.Abs(Goal.x - node.Point.x), Math.Abs(Goal.y - node.Point.y));

    static Point[] WayTo(Node goal)
    {
        var way = new Stack<Point>();
        for (var node = goal; node != null; node = node.Parent)
            way.Push(node.Point);
        return [.. way];
    }

    sealed class Node(Point point)
    {
        public Point Point => point;

        public Node? Parent { get; set; }

        /// <summary>Doubles with each ring on open ground, which no whole number would hold.</summary>
        public double RealCost { get; set; }

        public bool IsExpanded { get; set; }
    }
}
