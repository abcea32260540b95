namespace Orvo.MapBase;

using System.Globalization;
using Orvo.Engine;

/// <summary>The board's coordinate, and small routines that all map code shares.</summary>
static class MapUtil
{
    /// <summary>Plays a state from its beginning and calls back once it is all but over.</summary>
    public static IEnumerator<Wait> WaitAnimation(Animator animator, string state, Action? callback = null, float time = 0.95f)
    {
        animator.Restart(state);
        do
            yield return Wait.Step;
        while (animator.Progress < time);
        callback?.Invoke();
    }

    /// <summary>Calls back after some seconds of game time.</summary>
    public static IEnumerator<Wait> WaitMethod(float time, Action action)
    {
        yield return Wait.Seconds(time);
        action();
    }

    /// <summary>A cell of the board. Columns and rows count from 1 at the top left.</summary>
    public readonly record struct Point(int x, int y)
    {
        public static readonly Point None = new(-1, -1);

        public static Point operator +(Point a, Point b) => new(a.x + b.x, a.y + b.y);

        public static Point operator -(Point a, Point b) => new(a.x - b.x, a.y - b.y);

        public static Point Abs(Point a) => new(Math.Abs(a.x), Math.Abs(a.y));

        /// <summary>The steps across plus those down.</summary>
        public int DistanceTo(Point other) => Math.Abs(x - other.x) + Math.Abs(y - other.y);

        /// <summary>As the keys of pages and posts write it: "3_12".</summary>
        public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{x}_{y}");
    }
}
