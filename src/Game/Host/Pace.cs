namespace Orvo.Host;

using System.Diagnostics;

/// <summary>Keeps the pace of sixty pictures a second, whatever the screen does.</summary>
sealed class Pace
{
    const double FrameTime = 1 / 60.0;

    readonly Stopwatch _watch = Stopwatch.StartNew();
    double _last;

    /// <summary>Waits for the time of the next picture.</summary>
    /// <returns>The seconds since the last one.</returns>
    public double Next()
    {
        double left = _last + FrameTime - _watch.Elapsed.TotalSeconds;
        if (left > 0.001)
            Thread.Sleep(TimeSpan.FromSeconds(left - 0.0005)); // sleeping takes a little longer than asked for
        double now = _watch.Elapsed.TotalSeconds, passed = now - _last;
        _last = now;
        return passed;
    }
}
