namespace Orvo.Engine;

/// <summary>Moves objects over game time: <c>card.MoveTo(place, 0.3f, Ease.CubicOut).Then(Land)</c>.</summary>
public static class Tweening
{
    const float ShakesPerSecond = 10;

    /// <summary>The distance up to which two places count as the same.</summary>
    const float Rounding = 0.001f;

    /// <summary>Counts from one number to another, with a call at each step. The last call gets exactly the end.</summary>
    public static Tween Count(this SceneObject owner, double from, double to, float seconds, Action<double> show, Ease ease = Ease.Linear) =>
        Start(owner, seconds, ease, share => show(share == 1 ? to : from + (to - from) * share));

    /// <summary>Moves an object to a place in the world.</summary>
    public static Tween MoveTo(this SceneObject item, Vector3 place, float seconds, Ease ease = Ease.Linear)
    {
        var from = item.Position;
        return Start(item, seconds, ease, share => item.Position = Between(from, place, share));
    }

    /// <summary>Moves an object to a place in its parent.</summary>
    public static Tween LocalMoveTo(this SceneObject item, Vector3 place, float seconds, Ease ease = Ease.Linear)
    {
        var from = item.LocalPosition;
        return Start(item, seconds, ease, share => item.LocalPosition = Between(from, place, share));
    }

    /// <summary>Moves an object in a soft curve through places in the world.</summary>
    public static Tween MoveAlong(this SceneObject item, ReadOnlySpan<Vector3> places, float seconds, Ease ease = Ease.Linear)
    {
        Vector3[] path = [item.Position, .. places];
        return Start(item, seconds, ease, share => item.Position = Along(path, share));
    }

    /// <summary>Turns an object to a rotation in its parent, by the shortest way.</summary>
    public static Tween RotateTo(this SceneObject item, Quaternion rotation, float seconds, Ease ease = Ease.Linear)
    {
        var from = item.LocalRotation;
        return Start(item, seconds, ease, share => item.LocalRotation = Quaternion.Slerp(from, rotation, share));
    }

    public static Tween ScaleTo(this SceneObject item, Vector3 scale, float seconds, Ease ease = Ease.Linear)
    {
        var from = item.LocalScale;
        return Start(item, seconds, ease, share => item.LocalScale = Between(from, scale, share));
    }

    /// <summary>Shakes an object to and fro by a distance that dies away. It goes on top of other movements, and takes the place of an earlier shake.</summary>
    public static Tween Shake(this SceneObject item, Vector3 distance, float seconds, Ease ease = Ease.QuadOut)
    {
        var tweens = World.The<Tweens>();
        tweens.Stop(item, onlyShake: true); // each of two would take the other for a movement
        Vector3 aside = default, shaken = item.LocalPosition;
        return tweens.Start(new Tween(item, seconds, ease, Sway) { IsShake = true });

        void Sway(float share)
        {
            // Whoever has set the place meanwhile knows nothing of the shake. A new layout only rounds it anew.
            var place = item.LocalPosition;
            if (Vector3.Distance(place, shaken) < Rounding)
                place -= aside;
            aside = share == 1 ? Vector3.Zero : distance * ((1 - share) * MathF.Sin(share * seconds * ShakesPerSecond * MathF.Tau));
            item.LocalPosition = place + aside;
            shaken = item.LocalPosition;
        }
    }

    public static void StopTweens(this SceneObject item) => item.World.Find<Tweens>()?.Stop(item);

    static Tween Start(SceneObject owner, float seconds, Ease ease, Action<float> show) => World.The<Tweens>().Start(new Tween(owner, seconds, ease, show));

    static Vector3 Between(Vector3 from, Vector3 to, float share) => share == 1 ? to : from + (to - from) * share;

    /// <summary>Finds a point of the Catmull-Rom spline through the places of a path.</summary>
    static Vector3 Along(Vector3[] path, float share)
    {
        float way = share * (path.Length - 1);
        int i = Math.Min((int)way, path.Length - 2);
        if (i < 0)
            return path[0];
        float t = way - i;
        if (t == 1)
            return path[i + 1];

        // Each piece leaves a place in the direction from the one before to the one after it.
        Vector3 from = path[i], to = path[i + 1];
        var leaving = i > 0 ? (to - path[i - 1]) / 2 : to - from;
        var arriving = i + 2 < path.Length ? (path[i + 2] - from) / 2 : to - from;
        return from + t * (leaving + t * (3 * (to - from) - 2 * leaving - arriving + t * (2 * (from - to) + leaving + arriving)));
    }
}
