namespace Orvo.Bench;

using System.Diagnostics;
using Orvo.Gallery;
using Orvo.Host;

/// <summary>
/// Measures the memory of the program at home, and at home again after a long session. It counts the whole process, so it needs one
/// of its own.
/// </summary>
sealed class MemoryBench(GameHost host)
{
    public const int Battles = 30, Pages = 400;

    /// <summary>Steps from one picture to the next. Drawing them all would take many minutes, and bring no other pictures to the graphics card.</summary>
    const int StepsAPicture = 30;

    const int BattleSeconds = 15, RestSeconds = 4;

    static readonly string[] Shows = ["fight", "crowd", "skills", "weapons0", "weapons1", "partner"];
    static readonly string[] Paths =
        ["card/top", "quest/top", "battle/top", "gacha/top", "guild/top", "goals/top", "gift/list", "item/shop/list", "help/detail"];

    /// <returns>The megabytes at first, and those that the session has added.</returns>
    public static (double AtHome, double Added) Run(Options options)
    {
        using var host = new GameHost(options with { IsFast = true });
        if (!new GalleryRunner(host).Open(new State("Signed in", Begin)))
            throw new TimeoutException("Nobody could sign in.");
        var bench = new MemoryBench(host);
        double atHome = bench.AtHome();
        for (int i = 0; i < Battles; i++)
            bench.Visit($"demo/battle?show={Shows[i % Shows.Length]}", BattleSeconds);
        for (int i = 0; i < Pages; i++)
            bench.Visit(i % 2 == 0 ? Paths[i / 2 % Paths.Length] : $"card/detail?serial={70001 + i / 2 % 60}", seconds: 1);
        return (atHome, bench.AtHome() - atHome);
    }

    /// <summary>Signs in with all sounds, as after the loader.</summary>
    static IEnumerator<Wait> Begin(Stage stage)
    {
        yield return Wait.All(stage.SignIn());
        yield return Wait.All(InitCheck.Check());
    }

    /// <summary>Measures the memory as the system counts it, a few real seconds after the player has come home.</summary>
    double AtHome()
    {
        Visit("home/home", seconds: 3);
        var pace = new Pace();
        for (var watch = Stopwatch.StartNew(); watch.Elapsed.TotalSeconds < RestSeconds;)
            host.Advance(pace.Next());
        return Environment.WorkingSet / (double)(1 << 20);
    }

    void Visit(string path, int seconds)
    {
        Controller.LoadUrl(NetworkManager.GetUri(path));
        for (int step = 0; step < seconds * 60; step += StepsAPicture)
        {
            host.World.Run(StepsAPicture - 1);
            host.Advance(0);
        }

        if (Controller.IsErrorOccurred)
            throw new InvalidOperationException($"{path} has failed.");
    }
}
