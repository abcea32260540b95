namespace Orvo.Bench;

using System.Diagnostics;
using System.Globalization;
using Orvo.Battle;
using Orvo.Engine;
using Orvo.Gallery;
using Orvo.Host;

/// <summary>Measures what matters for speed and prints one line a figure. It judges nothing: machines differ.</summary>
static class Figures
{
    /// <summary>A screen with many kinds of widgets.</summary>
    const string Screen = "Widgets/Buttons";

    /// <param name="part">One of the parts that need a process of their own, or nothing for all.</param>
    public static void Run(Options options, string part)
    {
        switch (part)
        {
            case "frame":
                Console.WriteLine(Text(FirstFrame(options)));
                return;
            case "triangle":
                Console.WriteLine(Text(TriangleBench.Run(options.Size.Width, options.Size.Height)));
                return;
        }

        double frame = InProcess("frame"), triangle = InProcess("triangle");
        Print("start to first frame", frame, "ms", $"a window with one triangle: {Text(triangle)} ms");
        using (var window = new GameWindow("Bench", options.Size.Width, options.Size.Height, isOffscreen: !GameWindow.HasDisplay))
        {
            var (layer, loop) = SpriteBench.Run(window);
            Print("5,000 moving sprites", layer, "ms a step", $"only writing their corners: {Text(loop)} ms");
        }

        Print("5,000 routines", Routines(), "ms a step");
        Print("32 sounds at once", MixerBench.Run(), "% of a core");
        Print("copy of 300 objects", TemplateBench.CopyTime(), "ms");
        var (allocated, speed) = SettledScreen(options);
        Print("settled screen", allocated, "bytes a step");
        Print("logic without a window", speed, "times real time");
        var (fight, garbage) = FullBattle(options);
        Print("battle of 36 cards", fight, "ms a step", $"{Text(garbage)} bytes a step between the turns");
    }

    static double FirstFrame(Options options)
    {
        using var host = new GameHost(options);
        host.Begin();
        host.Advance(1 / 60.0);
        return TriangleBench.SinceStart;
    }

    static double Routines()
    {
        using var world = new World();
        var owner = new SceneObject("Owner").Add<Idler>();
        for (int i = 0; i < 5000; i++)
            owner.StartRoutine(Idle(i));
        return Best(world.Step);

        static IEnumerator<Wait> Idle(int number)
        {
            while (true)
                yield return number % 2 == 0 ? Wait.Step : Wait.Seconds(0.1f);
        }
    }

    static (double Allocated, double Speed) SettledScreen(Options options)
    {
        using var host = new GameHost(options with { IsHeadless = true, IsFast = true });
        new GalleryRunner(host).Open(State.Search(Screen)[0]);
        host.World.Run(600);
        long before = GC.GetAllocatedBytesForCurrentThread();
        long start = Stopwatch.GetTimestamp();
        const int steps = 6000;
        host.World.Run(steps);
        double seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        return ((GC.GetAllocatedBytesForCurrentThread() - before) / (double)steps, steps / 60.0 / seconds);
    }

    /// <summary>The mean of many turns, and the garbage of a board where nothing happens.</summary>
    static (double Step, double Garbage) FullBattle(Options options)
    {
        using var host = new GameHost(options with { IsHeadless = true, IsFast = true });
        new GalleryRunner(host).Open(new State("Fight", Begin));
        const int steps = 900;
        long start = Stopwatch.GetTimestamp();
        host.World.Run(steps);
        double time = Stopwatch.GetElapsedTime(start).TotalMilliseconds / steps;
        host.World.All<BattleManager>().First().enabled = false;
        host.World.Run(steps);
        long before = GC.GetAllocatedBytesForCurrentThread();
        host.World.Run(steps);
        return (time, (GC.GetAllocatedBytesForCurrentThread() - before) / (double)steps);

        static IEnumerator<Wait> Begin(Stage stage)
        {
            var battle = BattleStates.Begin(stage, "weapons0");
            while (battle.Turn < 1)
                yield return Wait.Step;
        }
    }

    static double Best(Action step)
    {
        double best = double.MaxValue;
        for (int i = 0; i < 300; i++)
        {
            long start = Stopwatch.GetTimestamp();
            step();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        return best;
    }

    static double InProcess(string part)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!, [typeof(Figures).Assembly.Location, "--bench", part]) { RedirectStandardOutput = true };
        double best = double.MaxValue;
        for (int i = 0; i < 5; i++)
        {
            using var process = Process.Start(start)!;
            string answer = process.StandardOutput.ReadToEnd();
            best = Math.Min(best, double.TryParse(answer, CultureInfo.InvariantCulture, out double time) ? time : double.NaN);
        }

        return best;
    }

    static void Print(string name, double value, string unit, string note = "") =>
        Console.WriteLine($"{name,-24}{Text(value),10} {unit}{(note.Length > 0 ? $"  ({note})" : "")}");

    static string Text(double value) => value.ToString(value < 10 ? "0.000" : "0", CultureInfo.InvariantCulture);

    sealed class Idler : Component;
}
