namespace Orvo.Server;

/// <summary>The numbers of a war. With them an idle player loses, and one who feeds the main cannon wins in five or six turns.</summary>
static class WarRules
{
    public const int Turns = 8;

    public const int FullHull = 10_000, FirstShield = 2_000, FullShield = 5_000;

    /// <summary>Cells go into a system by the ten.</summary>
    public const int Share = 10;

    public const int MostCells = 200, MostCellsIntoOneSystem = 60;

    public const int GainsPerTurn = 3, GainPrice = 2, LeastGain = 30, MostGain = 40, GainExperience = 4, GainCredits = 20;

    /// <summary>The cells that a mate or an enemy puts in at a time.</summary>
    public const int Portion = 20;

    public const int LeastEnemyPortions = 5, MostEnemyPortions = 7;

    /// <summary>
    /// The enemy's standing charge order. Left to chance, its crews would win back about 1,000 of shield and hull a turn, and outlast three salvos.
    /// </summary>
    public const ShipSystem EnemyOrder = ShipSystem.Fighters;

    public const int HullPerCell = 15, ShieldPerCell = 20, ShieldOverChargeThreshold = 80, ShieldOverCharges = 2;

    public const int BoardingPrice = 1, PodDamage = 400;

    public const int FuelPerFighter = 20, MostShipFighters = 2, FighterDamage = 600, ChargePerDownedFighter = 50;

    public const int LeastShotCharge = 100, ShotDamagePerCell = 40;

    public static readonly TimeSpan TurnLength = TimeSpan.FromSeconds(60);

    /// <summary>The first turn of a player's first war, in which the bridge has to be read, too.</summary>
    public static readonly TimeSpan FirstTurnLength = TimeSpan.FromMinutes(3);

    /// <summary>How long the minute waits for a player who reads a page, or plays what it has opened.</summary>
    public static readonly TimeSpan LongestStop = TimeSpan.FromMinutes(5);

    /// <summary>What remains of a turn once the player has nothing left to do.</summary>
    public static readonly TimeSpan ReadyRest = TimeSpan.FromSeconds(5);

    /// <summary>What remains once all cells are spent, but the player may still board the enemy, launch a fighter, fire or buy EP.</summary>
    public static readonly TimeSpan ActionRest = TimeSpan.FromSeconds(40);

    /// <summary>How early a client may end a turn. Its countdown is up to a second short, and its clock is not the server's.</summary>
    public static readonly TimeSpan EndTolerance = TimeSpan.FromSeconds(2);

    public static readonly TimeSpan MateInterval = TimeSpan.FromSeconds(10);

    public static readonly ShipSystem[] Systems = [ShipSystem.Hull, ShipSystem.MainCannon, ShipSystem.SubCannon, ShipSystem.Shield, ShipSystem.Fighters];

    /// <summary>The cells that a system holds. The fighters take no more fuel than they can burn.</summary>
    public static int Capacity(ShipSystem system) => system switch
    {
        ShipSystem.MainCannon => 200,
        ShipSystem.Fighters => MostShipFighters * FuelPerFighter,
        _ => 100,
    };

    public static Reward RewardFor(WarOutcome outcome) =>
        outcome == WarOutcome.Won ? new Reward(Credits: 2000, Crystals: 5, Experience: 60) : new Reward(Credits: 400, Experience: 20);
}
