/*
 * Compares the box of a finger with the boxes of the areas and tells the IOverlapped components
 * beside an area when the finger comes or goes. Areas and fingers enter themselves in the two
 * lists when enabled and leave them when disabled. A finger asks for its own check at each update,
 * while the public Update checks all of them. The finger's Inside list keeps the last result, so
 * listeners hear only of changes.
 */
namespace Orvo.Engine;

/// <summary>Finds out which <see cref="Area"/>s lie under which <see cref="Finger"/>.</summary>
public sealed class Overlaps
{
    /// <summary>
    /// Empty between checks. New areas are gathered here first, since a listener that switches an
    /// area on or off changes Areas, which must not happen during its enumeration.
    /// </summary>
    readonly List<Area> _entered = [];

    internal List<Area> Areas { get; } = [];

    internal List<Finger> Fingers { get; } = [];

    /// <summary>Looks at once, as before a drag ends. Otherwise it happens at each step.</summary>
    public void Update()
    {
        for (int i = Fingers.Count - 1; i >= 0; i--)
            Update(Fingers[i]);
    }

    internal void Update(Finger finger)
    {
        if (Areas.Count == 0 && finger.Inside.Count == 0)
            return;
        var (min, max) = Bounds(finger.Object);
        for (int i = finger.Inside.Count - 1; i >= 0; i--)
        {
            // Disabling an area tells no listener by itself, so a stopped area is left here, at
            // the next check.
            var area = finger.Inside[i];
            if (area.IsRunning && Touch(min, max, area))
                continue;
            finger.Inside.RemoveAt(i);
            Tell(area, finger, hasEntered: false);
        }

        foreach (var area in Areas)
        {
            if (!finger.Inside.Contains(area) && Touch(min, max, area))
                _entered.Add(area);
        }

        if (_entered.Count > 0)
            Enter(finger, (min + max) / 2);
    }

    /// <summary>Enters several areas at once. The nearest comes last: whoever takes the last one gets what the player means.</summary>
    void Enter(Finger finger, Vector2 middle)
    {
        // Sorting is lazy: without the copy, clearing the list would leave nothing to enter.
        var entered = _entered.OrderByDescending(area => Distance(area, middle)).ToArray();
        _entered.Clear();
        foreach (var area in entered)
        {
            finger.Inside.Add(area);
            Tell(area, finger, hasEntered: true);
        }
    }

    internal void LeaveAll(Finger finger)
    {
        foreach (var area in finger.Inside.ToArray())
        {
            finger.Inside.Remove(area);
            Tell(area, finger, hasEntered: false);
        }
    }

    static void Tell(Area area, Finger finger, bool hasEntered)
    {
        for (int i = 0; i < area.Object.Components.Count; i++)
        {
            if (area.Object.Components[i] is not IOverlapped listener || area.Object.Components[i].IsDestroyed)
                continue;
            if (hasEntered)
                listener.OnEntered(finger);
            else
                listener.OnLeft(finger);
        }
    }

    static bool Touch(Vector2 min, Vector2 max, Area area)
    {
        var (ownMin, ownMax) = Bounds(area.Object);
        // Edges that only meet do not count: a finger from 0 to 10 misses an area from 10 to 20,
        // as 10 > 10 is false.
        return min.X < ownMax.X && max.X > ownMin.X && min.Y < ownMax.Y && max.Y > ownMin.Y;
    }

    static float Distance(Area area, Vector2 point)
    {
        var (min, max) = Bounds(area.Object);
        return Vector2.DistanceSquared((min + max) / 2, point);
    }

    static (Vector2 Min, Vector2 Max) Bounds(SceneObject item)
    {
        if (item.Box is not { } box)
            return default;
        // A mirrored object swaps its corners, so the smaller and larger coordinates are picked
        // anew below.
        var a = Vector3.Transform(new Vector3(box.Min, 0), item.Matrix);
        var b = Vector3.Transform(new Vector3(box.Max, 0), item.Matrix);
        return (new Vector2(Math.Min(a.X, b.X), Math.Min(a.Y, b.Y)), new Vector2(Math.Max(a.X, b.X), Math.Max(a.Y, b.Y)));
    }
}
