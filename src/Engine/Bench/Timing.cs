namespace Orvo.Engine;

using System.Diagnostics;

/// <summary>How <c>./bench</c> takes its times, all in milliseconds.</summary>
public static class Timing
{
    public static double Of(Action work)
    {
        long start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>The shortest of many runs: others compete for the processor.</summary>
    public static double Best(int runs, Action work) => Enumerable.Range(0, runs).Min(_ => Of(work));

    /// <summary>A step and its picture, the time in the graphics driver left out.</summary>
    public static double OfFrame(World world, Drawer drawer, GameWindow window)
    {
        var driver = drawer.DriverTime;
        long start = Stopwatch.GetTimestamp();
        world.Step();
        drawer.Draw(world);
        var spent = Stopwatch.GetElapsedTime(start) - (drawer.DriverTime - driver);
        window.Present();
        return spent.TotalMilliseconds;
    }
}
