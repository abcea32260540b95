/*
 * Measures starts, steps, allocations and memory of the game and prints the figures to the
 * console. Run chooses by its part: frame, splash and triangle print a bare number, battle prints
 * its own line, and everything else works on a temporary data folder. With no part, PrintAll
 * launches the program again through InOwnProcess and reads those bare numbers back, so Text and
 * InOwnProcess must agree on their format.
 */
namespace Orvo.Bench;

using System.Diagnostics;
using System.Globalization;
using Orvo.Gallery;
using Orvo.Host;
using Orvo.Opening;
using Orvo.Pages;

/// <summary>Measures what matters for speed and prints one line a figure. It judges nothing: machines differ.</summary>
static class Figures
{
    /// <summary>A screen with many kinds of widgets.</summary>
    const string Screen = "Widgets/Controls";

    /// <param name="part">What to measure: one of the parts that need a process of their own, a word of the screens, or nothing for all.</param>
    public static void Run(Options options, string part)
    {
        switch (part)
        {
            // The answer must stay the only output here, because InOwnProcess parses all that the
            // process has written as one number.
            case "frame" or "splash":
                Console.WriteLine(Text(Start(options, untilSplash: part == "splash")));
                return;
            case "battle":
                PrintBattle(options);
                return;
            case "triangle":
                Console.WriteLine(Text(TriangleBench.Run(options.Size.Width, options.Size.Height)));
                return;
        }

        // The player's own settings and account are left alone.
        var folder = Directory.CreateTempSubdirectory("orvo");
        options = options with { Data = folder.FullName };
        if (part.Length == 0)
            PrintAll(options);
        else if (part == "memory")
            PrintMemory(options);
        // This runs after the other parts too. An empty part is contained in every name, so a full
        // run measures all marked screens; after "memory", only screens with that word in their
        // names follow.
        PrintScreens(options, part);
        folder.Delete(recursive: true);
    }

    static void PrintAll(Options options)
    {
        // A start can only be timed in a process that is just starting, so these three figures
        // come from new ones.
        double frame = InOwnProcess("frame", options);
        double splash = InOwnProcess("splash", options);
        double triangle = InOwnProcess("triangle", options);
        Print("start to first frame", frame, "ms", $"a window with one triangle: {Text(triangle)} ms");
        Print("start to moving splash", splash, "ms", "with the shell; the built-in server starts behind it");
        using (var window = new GameWindow("Bench", options.Size.Width, options.Size.Height, isOffscreen: !GameWindow.HasDisplay))
        {
            var (layer, loop) = SpriteBench.Run(window);
            Print("5,000 moving sprites", layer, "ms a step", $"only writing their corners: {Text(loop)} ms");
        }

        Print("5,000 routines", Routines(), "ms a step");
        Print("32 sounds at once", MixerBench.Run(), "% of a core");
        Print("copy of 300 objects", TemplateBench.CopyTime(), "ms");
        var (layout, paint, scroll) = PageBench.Run(options.Size.Width, options.Size.Height);
        Print("page of 300 elements", layout, "ms to restyle and lay out");
        Print("the same page", paint, "ms to repaint", $"a step of scrolling: {Text(scroll)} ms");
        Print("settled screen", QuietGarbage(options), "bytes a frame");
        Print("logic without a window", Speed(options), "times real time");
        PrintBattle(options);
        // The child's output is not redirected, so its lines land in the same console, and waiting
        // keeps them ahead of the screens' lines. It needs no data folder from here, since Run
        // makes a temporary one for "memory".
        using var memory = Process.Start(Environment.ProcessPath!, [typeof(Figures).Assembly.Location, "--bench", "memory"]);
        memory.WaitForExit();
    }

    static void PrintMemory(Options options)
    {
        var (atHome, added) = MemoryBench.Run(options);
        Print("memory at home", atHome, "MB", "in a window");
        Print("after a long session", added, "MB more", $"{MemoryBench.Battles} battles and {MemoryBench.Pages} pages");
    }

    static void PrintBattle(Options options)
    {
        var (usual, busy, garbage) = BattleBench.Run(options);
        string note = $"all strike at once, with drawing; nine of ten below {Text(busy)} ms; {Text(garbage)} bytes a quiet step";
        Print("battle of 36 cards", usual, "ms a step", note);
    }

    static void PrintScreens(Options options, string word)
    {
        foreach (var bench in ScreenBench.All.Where(bench => bench.State.Name.Contains(word, StringComparison.OrdinalIgnoreCase)))
        {
            var (usual, busy, garbage) = bench.Run(options);
            Print(bench.State.Name, usual, "ms a step", $"with drawing; nine of ten below {Text(busy)} ms; {garbage} bytes a usual step");
        }
    }

    static double Start(Options options, bool untilSplash)
    {
        using var host = new GameHost(options, isPlayed: untilSplash);
        if (untilSplash)
        {
            host.Begin();
            // The splash appears only as the game advances, so it is driven by sixtieths of a
            // second until a SplashManager exists.
            while (!host.World.All<SplashManager>().Any())
                host.Advance(1 / 60.0);
        }

        return TriangleBench.SinceStart;
    }

    static double Routines()
    {
        using var world = new World();
        var owner = new SceneObject("Owner").Add<Idler>();
        for (int i = 0; i < 5000; i++)
            owner.StartRoutine(Idle(i));
        return Timing.Best(300, world.Step);

        static IEnumerator<Wait> Idle(int number)
        {
            // Even numbers wake at each step and odd ones after a tenth of a second, so 2,500
            // routines of each kind share the load.
            while (true)
                yield return number % 2 == 0 ? Wait.Step : Wait.Seconds(0.1f);
        }
    }

    /// <summary>Counts the bytes that a settled screen allocates in a frame, for its step and its picture.</summary>
    static double QuietGarbage(Options options)
    {
        const int frames = 120;
        using var host = new GameHost(options with { IsFast = true });
        new GalleryRunner(host).Open(State.Search(Screen)[0]);
        // The first pass lets the screen settle and is not counted. If the second allocates 2,400
        // bytes in its 120 frames, the figure is 20. The counter covers this thread alone, so work
        // on other threads does not show.
        Pass();
        long before = GC.GetAllocatedBytesForCurrentThread();
        Pass();
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)frames;

        void Pass()
        {
            for (int i = 0; i < frames; i++)
                host.Advance(0);
        }
    }

    static double Speed(Options options)
    {
        const int steps = 6000;
        using var host = new GameHost(options with { IsHeadless = true, IsFast = true });
        new GalleryRunner(host).Open(State.Search(Screen)[0]);
        // An untimed run of the same length comes first, so that loading and compiling weigh less
        // on the timed one.
        host.World.Run(steps);
        // 6,000 steps are 100 seconds of play, or 100,000 ms; if they take 500 ms, the result is
        // 200 times real time.
        return steps / 60.0 * 1000 / Timing.Of(() => host.World.Run(steps));
    }

    static double InOwnProcess(string part, Options options)
    {
        string[] arguments = [typeof(Figures).Assembly.Location, "--bench", part, "--data", options.Data];
        var start = new ProcessStartInfo(Environment.ProcessPath!, arguments) { RedirectStandardOutput = true };
        double best = double.MaxValue;
        for (int i = 0; i < 5; i++)
        {
            using var process = Process.Start(start)!;
            // Reading to the end blocks until the child closes its output, so the five runs follow
            // one another and do not disturb each other's times.
            string answer = process.StandardOutput.ReadToEnd();
            // Math.Min returns NaN once either side is NaN, so a single unreadable answer turns
            // the whole figure into NaN instead of being hidden by the four good runs.
            best = Math.Min(best, double.TryParse(answer, CultureInfo.InvariantCulture, out double time) ? time : double.NaN);
        }

        return best;
    }

    static void Print(string name, double value, string unit, string note = "") =>
        Console.WriteLine($"{name,-46}{Text(value),10} {unit}{(note.Length > 0 ? $"  ({note})" : "")}");

    /// <summary>
    /// 9.8765 becomes "9.877" and 12.6 becomes "13", so a child's time of 10 ms or more comes back
    /// in whole milliseconds. The invariant culture must match the parsing in InOwnProcess, or a
    /// decimal comma would be misread.
    /// </summary>
    static string Text(double value) => value.ToString(value < 10 ? "0.000" : "0", CultureInfo.InvariantCulture);

    sealed class Idler : Component;
}
