namespace Orvo.MapBase;

using static Orvo.MapBase.MapUtil;

/// <summary>Finds routes over the board, and shows the one to the cell that is held as a trail that grows towards it.</summary>
sealed class MapPathFinding : MapBase<MapManager>
{
    /// <summary>Seconds from one marker of the trail to the next.</summary>
    const float TRAIL_SHOW_TIME = 0.05f;

    /// <summary>Markers for each cell of the route.</summary>
    const int TRAIL_NUM = 2;

    /// <summary>The way between two markers.</summary>
    const float TrailOffset = (float)Map.PIECE_SIZE / TRAIL_NUM;

    public Template trailBit = null!;
    public SceneObject TrailPool = null!;

    RouteSearch? _shown;

    /// <summary>Tells which cells a route to a given cell may lead over; all road unless a mode says otherwise.</summary>
    public Func<Point, Func<Point, bool>>? RoadTo { get; set; }

    /// <summary>Brings a search to its end, one ring a step.</summary>
    public static IEnumerator<Wait> ExecutePathFinding(RouteSearch search)
    {
        while (search.RoutePieceArray == null)
        {
            yield return Wait.Step;
            search.Expand();
        }
    }

    /// <summary>Finds a route: a search whose first ring is done, or the one that is being shown.</summary>
    public RouteSearch GetPath(Point from, Point to)
    {
        if (_shown != null && _shown.Start == from && _shown.Goal == to)
            return _shown;
        var search = new RouteSearch(from, to, RoadTo?.Invoke(to) ?? mapManager.Map.IsWalkable);
        search.Expand();
        return search;
    }

    public void ShowPath(Point from, Point to)
    {
        HidePath();
        _shown = GetPath(from, to);
        StartRoutine(TrailProcess(_shown));
    }

    public void HidePath()
    {
        ResetTrail();
        foreach (var marker in TrailPool.Children)
            marker.IsActive = false;
    }

    /// <summary>Stops the trail from growing; the markers that are there stay.</summary>
    public void ResetTrail()
    {
        StopRoutines();
        _shown = null;
    }

    IEnumerator<Wait> TrailProcess(RouteSearch search)
    {
        if (search.RoutePieceArray == null)
            yield return Wait.All(ExecutePathFinding(search));
        var route = search.RoutePieceArray!;
        double start = Clock.Time;
        for (int i = 0; i < (route.Length - 1) * TRAIL_NUM; i++)
        {
            while (Clock.Time - start < i * TRAIL_SHOW_TIME)
                yield return Wait.Step;
            var marker = i < TrailPool.Children.Count ? TrailPool.Children[i] : trailBit.Copy(TrailPool);
            var from = Map.FloorOf(route[i / TRAIL_NUM]);
            var to = Map.FloorOf(route[i / TRAIL_NUM + 1]);
            marker.LocalPosition = from + Vector3.Normalize(to - from) * TrailOffset * (i % TRAIL_NUM + 1);
            marker.IsActive = true;
        }
    }
}
