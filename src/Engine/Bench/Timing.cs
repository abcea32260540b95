namespace Orvo.Engine;

using System.Diagnostics;

/// <summary>Takes the times for <c>./bench</c>, all in milliseconds.</summary>
public static class Timing
{
    public static double Of(Action work)
    {
        long start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>Takes the shortest of many runs, since others compete for the processor.</summary>
    public static double Best(int runs, Action work) => Enumerable.Range(0, runs).Min(_ => Of(work));

    /// <summary>Takes the time of a step and its picture, without that in the graphics driver.</summary>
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
