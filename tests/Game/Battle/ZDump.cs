/*
 * Plays generated fights from their seeds: Many runs 500 of them and compares each final board
 * with the expected one, and D follows one unit through one battle on the console. Both make
 * script and speed from the seed in the same way, so a seed reported by Many can be looked at with
 * D.
 */
namespace Orvo.Battle.Tests;

using Orvo.Engine;

public sealed class ZDump
{
    [Fact]
    public void Many()
    {
        // Battles run on up to four threads, all of which add to this collection.
        var failures = new System.Collections.Concurrent.ConcurrentBag<string>();
        Parallel.For(0, 500, new ParallelOptions { MaxDegreeOfParallelism = 4 }, seed =>
        {
            string script = BattlePlayer.Samples.Fight(seed);
            // The remainder spreads the seeds over speeds from -3 to 2; seed 8 plays at -1.
            using var player = new BattlePlayer(script, speed: seed % 6 - 3);
            try { player.PlayToEnd(); player.CheckBoard(new ExpectedBoard(script), $"battle {seed}"); if (player.World.Log.Errors > 0) failures.Add($"{seed} errors {string.Join("; ", player.World.Log.Entries.Where(e => e.Kind == "error").Select(e => e.Message).Take(2))}"); }
            catch (Exception e) { failures.Add($"{seed} {e.Message}"); }
        });
        // Written before the assertion, which would end the test. The folder must exist already.
        File.WriteAllText("/tmp/battle/many.txt", string.Join("\n----\n", failures));
        Assert.Empty(failures);
    }

    [Fact]
    public void D()
    {
        // SEED and UNIT must both be set to whole numbers, or parsing throws.
        int seed = int.Parse(Environment.GetEnvironmentVariable("SEED")!, System.Globalization.CultureInfo.InvariantCulture);
        int unit = int.Parse(Environment.GetEnvironmentVariable("UNIT")!, System.Globalization.CultureInfo.InvariantCulture);
        string script = BattlePlayer.Samples.Fight(seed);
        File.WriteAllText($"/tmp/battle/dump/{seed}.json", script);
        using var player = new BattlePlayer(script, speed: seed % 6 - 3);
        string last = "";
        player.World.Log.Written += e => { if (e.Kind is not "warning" and not "sound") Console.WriteLine($"   {e.Kind} {e.Message}"); };
        // Looks at each step but prints only when the line differs from the last one. The life is
        // worked out from the width of the bar, so it is what the player sees.
        player.Until(() =>
        {
            var card = player.Battle.Turn > 0 ? player.Battle.GetDeckIndex(unit).IsOnBoard ? player.Battle.GetCard(unit) : null : null;
            string now = card == null ? $"{player.Battle.Turn} gone" : $"{player.Battle.Turn} {card.hp_bar.LocalScale.X * card.maxHp} x{card.stackNum} dead {card.death_flag}";
            if (now != last)
                Console.WriteLine(now);
            last = now;
            return player.Battle.IsOver;
        });
    }
}
