namespace Orvo.Bench;

using Orvo.Battle;
using Orvo.Gallery;
using Orvo.Host;

/// <summary>Measures the busiest turns that a battle can have: a step and its picture. The time in the graphics driver is left out.</summary>
static class BattleBench
{
    const int QuietSteps = 120;

    /// <returns>The milliseconds that half of the steps stay below, and nine of ten; and the bytes of a step in which nothing happens.</returns>
    public static (double Usual, double Busy, double Garbage) Run(Options options)
    {
        using var host = new GameHost(options with { IsHeadless = true, IsFast = true });
        using var window = new GameWindow("Bench", options.Size.Width, options.Size.Height, isOffscreen: !GameWindow.HasDisplay);
        using var drawer = new Drawer(window, static _ => { });
        BattleManager battle = null!;
        new GalleryRunner(host).Open(new State("Crowd", Begin));

        // The first turns bring all pictures to the graphics card.
        while (battle.Turn < 5)
        {
            host.World.Step();
            drawer.DrawComplete(host.World);
        }

        var times = new List<double>();
        while (!battle.IsOver)
            times.Add(Step());

        for (int i = 0; i < 2 * QuietSteps; i++)
            Step();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < QuietSteps; i++)
            Step();
        double garbage = (GC.GetAllocatedBytesForCurrentThread() - before) / (double)QuietSteps;

        // Not the mean: when a picture or a shader is new, the driver takes its time in the middle of ours.
        times.Sort();
        return (times[times.Count / 2], times[times.Count * 9 / 10], garbage);

        IEnumerator<Wait> Begin(Stage stage)
        {
            battle = BattleStates.Begin(stage, "crowd");
            while (battle.Turn < 1)
                yield return Wait.Step;
        }

        double Step() => Timing.OfFrame(host.World, drawer, window);
    }
}
