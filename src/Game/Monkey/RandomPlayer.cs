namespace Orvo.Monkey;

using System.Diagnostics;
using Orvo.Host;

/// <summary>The monkey test: plays round after round at random, each with a seed of its own, and tells what broke and how to repeat it.</summary>
static class RandomPlayer
{
    /// <summary>Plays at least one round, and as many as fit into the time.</summary>
    /// <returns>The number of rounds that failed.</returns>
    public static int Run(Options options, TextWriter report)
    {
        int passed = 0, failed = 0;
        var seen = new SortedSet<string>(StringComparer.Ordinal);
        var watch = Stopwatch.StartNew();
        for (int seed = options.Seed ?? 1; passed + failed == 0 || watch.Elapsed.TotalMinutes < options.Minutes; seed++)
        {
            if (Play(options, seed, seen) is not { } fault)
            {
                passed++;
                continue;
            }

            failed++;
            report.WriteLine($"{fault}\n    to repeat it: {Options.Program} --monkey 0 --seed {seed}");
        }

        report.WriteLine($"Seen: {string.Join(", ", seen)}");
        report.WriteLine($"{passed} passed, {failed} failed");
        return failed;
    }

    static string? Play(Options options, int seed, SortedSet<string> seen)
    {
        var folder = Directory.CreateTempSubdirectory("orvo");
        try
        {
            using var round = new Round(options with { Data = folder.FullName, Seed = seed, IsFast = true, IsHeadless = true });
            string? fault = round.Play();
            seen.UnionWith(round.Seen);
            if (fault != null && options.Shots != null)
                round.Save(Path.Combine(Directory.CreateDirectory(options.Shots).FullName, $"{seed}.png"));
            return fault;
        }
        catch (Exception e)
        {
            return $"The program would have ended: {e}";
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }
}
