namespace Orvo.GalacticOperations;

using System.Numerics;
using Orvo.Engine;
using Orvo.MapBase;
using static Orvo.MapBase.MapUtil;

/// <summary>Lights the cells that the player can reach, ring by ring. Its children are the pool of lights.</summary>
sealed class GOMovableArea : MapBase<GOManager>
{
    const float SHOW_WAIT = 0.1f;

    static readonly Vector3 OFFSET = Vector3.UnitY;

    public Template cursor = null!;

    readonly HashSet<Point> pointList = [];

    /// <summary>Only these cells answer a click.</summary>
    public IReadOnlySet<Point> Lit => pointList;

    public void UpdateSelf(Point playerPoint, int range)
    {
        Hide();
        StartRoutine(Execute(playerPoint, range));
    }

    public void Hide()
    {
        StopRoutines();
        pointList.Clear();
        foreach (var light in Object.Children)
            light.IsActive = false;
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
                light.IsActive = true;
                pointList.Add(cell);
            }

            yield return Wait.Seconds(SHOW_WAIT);
        }
    }
}
