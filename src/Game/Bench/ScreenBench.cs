namespace Orvo.Bench;

using System.Reflection;
using Orvo.Gallery;
using Orvo.Host;

/// <summary>Measures a screen that is marked with a <see cref="BenchmarkAttribute"/>: a step and its picture, without the graphics driver.</summary>
sealed record ScreenBench(State State, int Steps)
{
    public static IEnumerable<ScreenBench> All =>
        from method in State.Methods
        let mark = method.GetCustomAttribute<BenchmarkAttribute>()
        where mark != null
        orderby mark.Name
        select new ScreenBench(new State(mark.Name, method.CreateDelegate<Func<Stage, IEnumerator<Wait>>>()), mark.Steps);

    /// <returns>The milliseconds that half of the steps stay below, and nine of ten; and the bytes that half of them stay below.</returns>
    public (double Usual, double Busy, double Garbage) Run(Options options)
    {
        using var host = new GameHost(options with { IsHeadless = true, IsFast = true });
        using var window = new GameWindow("Bench", options.Size.Width, options.Size.Height, isOffscreen: !GameWindow.HasDisplay);
        using var drawer = new Drawer(window, static _ => { });
        if (!GalleryRunner.Reach(host.Renew(), State))
            throw new TimeoutException($"'{State}' was never reached.");
        drawer.DrawComplete(host.World); // brings the pictures to the graphics card

        double[] times = new double[Steps], bytes = new double[Steps];
        for (int i = 0; i < Steps; i++)
        {
            host.World.Jobs.WaitForAll(host.World.JobTimeout);
            long before = GC.GetAllocatedBytesForCurrentThread();
            times[i] = Timing.OfFrame(host.World, drawer, window);
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }

        Array.Sort(times);
        Array.Sort(bytes);
        return (times[Steps / 2], times[Steps * 9 / 10], bytes[Steps / 2]);
    }
}
