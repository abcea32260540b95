/*
 * Resolves single turns of a ship war and compares the recorded script, hulls, shields and scores
 * with worked results. Each test sets up the two ships of a fresh war, calls
 * TurnResolution.Resolve, which changes the war in place, and reads the steps through Film. The
 * last tests cover the enemy's growth and the translations of the war's words.
 */
namespace Orvo.Server.Tests;

using static ShipSystem;

public sealed class TurnResolutionTests
{
    /// <summary>
    /// The fixed seed makes the random choices of a war repeatable.
    /// </summary>
    readonly War _war = War.After(new War(), seed: 1);

    WarShip Own => _war.Own;

    WarShip Enemy => _war.Enemy;

    /// <summary>
    /// One word per step: 1 for the own side or 2 for the enemy, followed by the effect.
    /// </summary>
    string Film => string.Join(' ', _war.Script!.Steps.Select(step => $"{(int)step.Side}{step.Effect}"));

    [Fact]
    public void EverythingHappensInItsOrderOwnSideFirst()
    {
        foreach (var ship in (WarShip[])[Own, Enemy])
        {
            ship.Hull = 9000;
            ship.Charges = new() { [Hull] = 20, [Shield] = 50, [MainCannon] = 100, [SubCannon] = 60, [Fighters] = 50 };
            ship.Pods = 1;
            ship.IsShotOrdered = true;
        }
        _war.Turn.Sortie = new Sortie(1, 7, new ScriptFighter(2006, IsCloaked: true));

        TurnResolution.Resolve(_war);

        Assert.Equal("1Repair 1Shield 2Repair 2Shield 1Charge 2Charge 1Board 2Boarded 2Board 1Boarded 1Launch 2Launch "
            + "1Dogfight 2DogfightLoss 2Dogfight 1DogfightLoss 2Flak 1Run 2RunHit 1Flak 2Run 1RunHit 1Salvo 2SalvoHit 2Salvo 1SalvoHit", Film);
        Assert.Contains(new ScriptFighter(2006, true), _war.Script!.Own.Fighters);
        // Three fighters against two: one of the own gets through, none of the enemy's.
        Assert.Equal((400 + 600 + 4000, 400 + 4000), (Own.Score, Enemy.Score));
        // Repair gives 300. A boarding takes 400 from the hull directly, while the salvo of 4000
        // meets the shield first: 3000 on the own ship leaves 1000 for the hull, and 2400 on the
        // enemy's, after the fighter's 600, leaves 1600. The scores count all damage, including
        // what the shield took.
        Assert.Equal((9300 - 400 - 1000, 9300 - 400 - 1600), (Own.Hull, Enemy.Hull));
        Assert.Equal([0, 0, 10, 0, 0], WarRules.Systems.Select(system => Own[system]));
        Assert.True(Own is { IsCoolingDown: true, IsShieldBroken: true, IsShotOrdered: false, Pods: 0, Sabotaged: not None });
        Assert.True(_war.Turn is { Number: 2, HasBegun: false, Sortie: null });

        // A second turn is needed to show that cooling down, the broken shield and the sabotage
        // last for one turn only.
        TurnResolution.Resolve(_war);

        Assert.True(Own is { IsCoolingDown: false, IsShieldBroken: false, Sabotaged: None });
    }

    /// <summary>
    /// With the hull system down the repair of 300 is missing. With the shield down its 400 are not
    /// added and the fighter's 600 go to the hull.
    /// </summary>
    [Theory]
    [InlineData((int)Hull, 9000, 2000 + 400 - 600, "1Shield 1Charge 2Launch 2Run 1RunHit")]
    [InlineData((int)Shield, 9300 - 600, 2000, "1Repair 1Charge 2Launch 2Run 1RunHit")]
    [InlineData((int)SubCannon, 9300, 2000 + 400 - 600, "1Repair 1Shield 1Charge 2Launch 1Flak 2Run 1RunHit")]
    public void WhatIsDownIsNotUsed(int down, int hull, int shield, string film)
    {
        Own.Hull = 9000;
        Own.Sabotaged = (ShipSystem)down;
        Own.Charges = new() { [Hull] = 20, [Shield] = 20, [SubCannon] = Own.Sabotaged == SubCannon ? 100 : 40 };
        Enemy[Fighters] = 20;

        TurnResolution.Resolve(_war);

        Assert.Equal((hull, shield, film), (Own.Hull, Own.Shield, Film));
        // The cells of the system that is down are kept, not spent.
        Assert.NotEqual(0, Own[(ShipSystem)down]);
    }

    [Fact]
    public void ABrokenShipEndsScriptAndWar()
    {
        Enemy.Hull = 300;
        Own.Pods = 1;
        Enemy[MainCannon] = 200;
        Enemy.IsShotOrdered = true;

        TurnResolution.Resolve(_war);

        // The enemy's shot is charged and ordered, but the boarding breaks the ship first and no
        // salvo follows.
        Assert.Equal("2Charge 1Board 2Boarded", Film);
        // The boarding would take 400, yet only the 300 that were left count for the score.
        Assert.Equal((WarOutcome.Won, 1, 300, WarRules.FullHull), (_war.Outcome, _war.WarsWon, Own.Score, Own.Hull));
    }

    /// <summary>
    /// A single point decides, and equal scores are a draw.
    /// </summary>
    [Theory]
    [InlineData(501, "Won")]
    [InlineData(500, "Drawn")]
    [InlineData(499, "Lost")]
    public void AfterTheLastTurnTheScoreDecides(int score, string outcome)
    {
        _war.Turn.Number = WarRules.Turns;
        Own.Score = score;
        Enemy.Score = 500;

        TurnResolution.Resolve(_war);

        Assert.Equal(outcome, _war.Outcome.ToString());
    }

    /// <summary>
    /// Each lost war adds 20 cells to the base of 100, up to 140; without that cap five wars would
    /// give 200.
    /// </summary>
    [Theory]
    [InlineData(0, 100)]
    [InlineData(1, 120)]
    [InlineData(5, 140)]
    public void TheEnemyGrowsWithEachWarItHasLost(int warsWon, int cells)
    {
        _war.WarsWon = warsWon;

        new WarCrews(_war, isPlayerOfficer: true).BeginTurn(DateTimeOffset.UnixEpoch);

        Assert.Equal(cells, Enemy.Charges.Values.Sum());
    }

    [Fact]
    public void TheLogsSpeakAllLanguages()
    {
        var translated = Table.Read(Path.Combine(TestServer.Assets, "Pages", "words", "Warship.tsv")).Rows.Select(row => row["en"]);

        // What remains after Except is a word without a row in the table. Reading the fields by
        // reflection includes new words by themselves, and the first role name is left out.
        Assert.Empty(typeof(WarWords).GetFields().Select(field => (string)field.GetValue(null)!)
            .Concat(WarRules.Systems.Select(WarWords.NameOf)).Concat(Enum.GetNames<WarRole>()[1..]).Except(translated));
    }
}
