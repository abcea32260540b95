namespace Orvo.GalacticOperations;

using Orvo.MapBase;
using static Orvo.MapBase.MapUtil;

/// <summary>Lights the cells that the player can reach, ring by ring. Its children are the pool of lights.</summary>
sealed class GOMovableArea : MapBase<GOManager>
{
    /// <summary>Seconds from one ring to the next.</summary>
    const float SHOW_WAIT = 0.1f;

    /// <summary>The order of a light on the floor, which lies behind the wall in front of it.</summary>
    const int UnderWalls = SortingOrders.Wall - 2;

    /// <summary>The order of a light on a hidden cell, where it could not be seen behind the dark.</summary>
    const int OverTheDark = -9;

    static readonly Vector3 OFFSET = Vector3.UnitY;

    public Template cursor = null!;

    /// <summary>The cells that are lit.</summary>
    readonly HashSet<Point> pointList = [];

    /// <summary>Neighbouring cells that answer a click without light.</summary>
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
    /// <returns>The number of neighbours that are road.</returns>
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

    /// <summary>Lets no cell answer a click any more.</summary>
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
