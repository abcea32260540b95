/*
 * Main runs the game twice on one temporary data directory, so the second start meets what the
 * first one stored. Both runs share one Chapters object, which lets the evening hand its state to
 * the next day. Play wraps each chapter with timing and an error check. An EveningException skips
 * the remaining chapters and turns into exit code 1.
 */
namespace Orvo.Evening;

using System.Diagnostics;

/// <summary>Plays one evening of a new player by clicks alone, starts the game again, and looks whether all is still there.</summary>
/// <remarks>Run it from the repository's root. Arguments replace <c>./play</c>; a picture of each chapter is left in <c>build/evening</c>.</remarks>
static class Program
{
    const int MostGrowthInMegabytes = 200;

    static int Main(string[] arguments)
    {
        string[] program = arguments.Length > 0 ? arguments : ["./play"];
        var data = Directory.CreateTempSubdirectory("orvo-evening");
        try
        {
            var chapters = new Chapters();
            // This using ends before the next begins, so the first game is disposed before the
            // second opens the same directory.
            using (var game = new DrivenGame(program, data.FullName))
                PlayEvening(game, chapters);
            using (var game = new DrivenGame(program, data.FullName))
                Play(game, "the next day", chapters.NextDay);
            return 0;
        }
        catch (EveningException e)
        {
            Console.Error.WriteLine(e.Message);
            return 1;
        }
        finally
        {
            data.Delete(recursive: true);
        }
    }

    static void PlayEvening(DrivenGame game, Chapters chapters)
    {
        Play(game, "prologue", Prologue.Play);
        // Taken only after the prologue, so memory used up to the first home screen is not counted
        // as growth.
        long first = game.Megabytes;
        Play(game, "home, news, chat and settings", chapters.LookAround);
        Play(game, "card draw", chapters.Draw);
        Play(game, "deck and formation", chapters.Arrange);
        Play(game, "rival", chapters.BeatRival);
        Play(game, "quest map", chapters.Quest);
        Play(game, "operations", chapters.Operations);
        Play(game, "lane game", chapters.LaneGame);
        Play(game, "warship war", chapters.War);
        Play(game, "race", chapters.Race);
        Play(game, "crystal pack", chapters.BuyCrystals);
        Play(game, "good night", chapters.GoodNight);
        long last = game.Megabytes;
        Console.WriteLine($"memory: {first} MB at the first home screen, {last} MB at the last");
        // The limit is inclusive: from 500 MB, 700 passes and 701 does not. Both figures are
        // already printed by then.
        game.Expect(last - first <= MostGrowthInMegabytes, $"memory grows by at most {MostGrowthInMegabytes} MB");
    }

    static void Play(DrivenGame game, string name, Action<DrivenGame> chapter)
    {
        var watch = Stopwatch.StartNew();
        // Written before the chapter runs, so if it throws, its name stands last, without a time.
        Console.Write($"{name,-32}");
        chapter(game);
        game.ExpectNoErrors();
        Console.WriteLine($"{watch.Elapsed.TotalSeconds,5:0.0} s");
    }
}
