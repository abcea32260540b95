/*
 * Checks the balance of the opponents that a newly created account can meet, by simulating many
 * fights and comparing the results with the displayed strengths. The first test pairs functions
 * that build an enemy team and an own team, and ShareOfWins calls them for each fight. The second
 * does without fights and checks the steps between neighbouring opponents through Strength.Odds.
 * Each test opens a GameWorld in the temporary folder and closes it before Dispose removes the
 * folder.
 */
namespace Orvo.Server.Tests;

using System.Globalization;

/// <summary>
/// Whom a new player meets, and how the fights end. <c>./test fights</c> does a thousand fights a pair and prints the table; after changes
/// to cards, decks or rules it shows whether the strengths still tell who wins.
/// </summary>
public sealed class FairnessTests(ITestOutputHelper output) : IDisposable
{
    /// <summary>The fights of a pair.</summary>
    public static readonly int Fights = int.TryParse(Environment.GetEnvironmentVariable("FIGHTS"), CultureInfo.InvariantCulture, out int fights) ? fights : 50;

    readonly TempFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void TheStrongerSideWins()
    {
        using var world = new GameWorld(new ServerOptions { DataFolder = _folder.Path, AssetsFolder = TestServer.Assets });
        var account = NewPlayer.Create("100000000", default, world.Read("collection"));
        var teams = new Teams(world);
        // These are functions rather than teams, so each fight asks for its teams again. Rivals
        // are met with the attack deck, all the other opponents with the formation.
        Func<BattleTeam> deck = () => teams.Of(account, account.AttackDeck), formation = () => teams.Exploring(account);
        var rivals = world.Read("rivals").Rows.Select((row, i) => ($"rival {row["name"]}", (Func<BattleTeam>)(() => teams.OfRival(row, i)), deck));
        // The rival who also defends in boardings is fought a second time under that name.
        var boarding = rivals.Where(rival => rival.Item1.EndsWith(BoardingPages.Defender, StringComparison.Ordinal)).Select(rival => rival with { Item1 = "boarding" });
        var bosses = world.Read("bosses").Rows.Select((row, i) => ($"boss {row["name"]}", (Func<BattleTeam>)(() => teams.OfBoss(row, i)), formation));
        var maps =
            from site in QuestSite.Real
            from rival in Enumerable.Range(0, 3).Select(place => QuestRival.Enemy(world, site, place, round: 0))
                .Concat(site.Bosses.Select(boss => QuestRival.Boss(world, boss)))
            select ($"{site.Key} {rival.Name}", (Func<BattleTeam>)(() => rival.Team(world)), formation);
        // Ten sectors with three ordinary foes and a boss each make 40 pairs.
        var operations =
            from sector in Enumerable.Range(1, 10)
            from number in (int[])[Foe.FirstNumber, Foe.FirstNumber + 1, Foe.FirstNumber + 2, Foe.BossNumber]
            let foe = Foe.Create(number, default, sector)
            select ($"sector {sector}{(foe.IsBoss ? " boss" : "")} {number}", (Func<BattleTeam>)(() => foe.Team(world, sector)), formation);

        var wrong = new List<string>();
        foreach (var (name, enemy, own) in rivals.Concat(boarding).Concat(bosses).Concat(maps).Concat(operations))
        {
            int mine = own().Strength, theirs = enemy().Strength;
            // The fights run in parallel, so both functions are called from several threads at
            // once. Each fight has its own seeded generator, which keeps the share independent of
            // the order: 30 wins and 4 draws in 50 fights give 0.64.
            double won = ShareOfWins(own, enemy);
            string line = $"{name,-34} {mine,6} : {theirs,6}  {won,4:P0}";
            output.WriteLine(line);
            // Only a lead of at least a tenth is judged, and leniently: with 1200 against 1000 the
            // own side must win 30% or more, with 1000 against 1200 at most 70%. Strengths of 1050
            // and 1000 are never wrong. Failures are collected so that the whole table is printed
            // first.
            if ((mine >= theirs * 1.1 && won < 0.3) || (theirs >= mine * 1.1 && won > 0.7))
                wrong.Add(line);
        }

        Assert.Empty(wrong);
    }

    [Fact]
    public void WhenAnOpponentIsEasyTheNextOneIsWithinReach()
    {
        using var world = new GameWorld(new ServerOptions { DataFolder = _folder.Path, AssetsFolder = TestServer.Assets });
        var teams = new Teams(world);
        foreach (var team in (OwnTeam[])[OwnTeam.Deck, OwnTeam.Formation])
        {
            int[] strengths = [.. team.Opponents(world).Select((row, number) => team.Meet(teams, row, number).Strength)];
            Assert.All(strengths.Zip(strengths.Skip(1)), pair =>
            {
                // This finds the lowest own strength at which the first opponent counts as easy,
                // trying from its strength up to just below twice that; for 1000 that is 1000 to
                // 1999. First throws if none is easy.
                int own = Enumerable.Range(pair.First, pair.First).First(own => Strength.Odds(own, pair.First) == "easy");
                Assert.Contains(Strength.Odds(own, pair.Second), (string[])["even", "hard"]);
            });
        }
    }

    /// <summary>The part of the fights that one side wins. A draw counts as half.</summary>
    internal static double ShareOfWins(Func<BattleTeam> own, Func<BattleTeam> enemy) => Enumerable.Range(0, Fights).AsParallel()
        .Sum(seed => new BattleSimulator(own(), enemy(), new Random(seed)).Run().Winner switch { 0 => 1, null => 0.5, _ => 0 }) / Fights;
}
