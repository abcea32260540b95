namespace Orvo.GalacticOperations;

using Orvo.MapBase;
using static Orvo.MapBase.MapUtil;

/// <summary>Lights the cells that the player can reach, ring by ring. Its children are the pool of lights.</summary>
sealed class GOMovableArea : MapBase<GOManager>
{
    const float SHOW_WAIT = 0.1f;

    /// <summary>A light lies on the floor, behind the wall in front of it. On a hidden cell it could not be seen there.</summary>
    const int UnderWalls = SortingOrders.Wall - 2, OverTheDark = -9;

    static readonly Vector3 OFFSET = Vector3.UnitY;

    public Template cursor = null!;

    readonly HashSet<Point> pointList = [];
    readonly HashSet<Point> _beside = [];
    (Point Centre, int Range) _shown;

    public IReadOnlySet<Point> Lit => pointList;

    public bool CanTouch(Point cell) => pointList.Contains(cell) || _beside.Contains(cell);

    public void UpdateSelf(Point playerPoint, int range)
    {
        _shown = (playerPoint, range);
        Show();
    }

    /// <summary>Lights the last area again.</summary>
    public void Show()
    {
        Hide();
        StartRoutine(Execute(_shown.Centre, _shown.Range));
    }

    public void Hide()
    {
        StopRoutines();
        ImmovableMap();
        foreach (var light in Object.Children)
            light.IsActive = false;
    }

    /// <summary>Lets the neighbours answer a click without lighting them, so that the player can attack with no steps left.</summary>
    /// <returns>How many of them are road.</returns>
    public int ValidMapAround(Point point)
    {
        _beside.Clear();
        _beside.UnionWith(Reach.aroundPoint.Select(offset => point + offset).Where(mapManager.Map.IsWalkable));
        return _beside.Count;
    }

    static void SetOrder(SceneObject light, int order)
    {
        foreach (var quad in light.All<Quad>())
            quad.order = order;
    }

    /// <summary>No cell answers a click any more.</summary>
    void ImmovableMap()
    {
        pointList.Clear();
        _beside.Clear();
    }

    IEnumerator<Wait> Execute(Point playerPoint, int range)
    {
        var rings = Reach.Search(playerPoint, range, mapManager.Map.IsWalkable).ToLookup(cell => Reach.RingOf(playerPoint, cell));
        for (int ring = 1; ring <= range; ring++)
        {
            foreach (var cell in rings[ring])
            {
                var light = pointList.Count < Object.Children.Count ? Object.Children[pointList.Count] : cursor.Copy(Object);
                light.LocalPosition = Map.FloorOf(cell) + OFFSET;
                SetOrder(light, mapManager.Map.GetMapPiece(cell)!.IsVisible ? UnderWalls : OverTheDark);
                light.IsActive = true;
                pointList.Add(cell);
            }

            yield return Wait.Seconds(SHOW_WAIT);
        }
    }
}
