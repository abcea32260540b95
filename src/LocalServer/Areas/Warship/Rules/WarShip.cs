namespace Orvo.Server;

using static WarRules;

/// <summary>One of the two ships of a war, as it is stored.</summary>
sealed class WarShip
{
    public int Hull { get; set; } = FullHull;

    public int Shield { get; set; } = FirstShield;

    public Dictionary<ShipSystem, int> Charges { get; set; } = [];

    /// <summary>The system that boarders have put out of action for this turn.</summary>
    public ShipSystem Sabotaged { get; set; }

    /// <summary>Whether the shield broke in the last turn.</summary>
    public bool IsShieldBroken { get; set; }

    /// <summary>Whether the main cannon fired in the last turn. It rests in this one.</summary>
    public bool IsCoolingDown { get; set; }

    public bool IsShotOrdered { get; set; }

    /// <summary>The boardings that the ship's crew has won in this turn.</summary>
    public int Pods { get; set; }

    /// <summary>The damage that the ship has dealt.</summary>
    public int Score { get; set; }

    public int this[ShipSystem system]
    {
        get => Charges.GetValueOrDefault(system);
        set => Charges[system] = value;
    }

    public bool IsDown(ShipSystem system) => system == Sabotaged || (system == ShipSystem.Shield && IsShieldBroken);

    public bool CanFire() => this[ShipSystem.MainCannon] >= LeastShotCharge && !IsCoolingDown && !IsDown(ShipSystem.MainCannon);

    /// <summary>The number of fighters for which the ship has fuel.</summary>
    public int FuelledFighters() => Math.Min(MostShipFighters, this[ShipSystem.Fighters] / FuelPerFighter);

    /// <summary>The cells that a system can still use, in whole shares.</summary>
    public int Room(ShipSystem system)
    {
        if (IsDown(system) || (system == ShipSystem.MainCannon && IsCoolingDown))
            return 0;
        int useful = system switch
        {
            // The last points of the hull are worth a share of their own.
            ShipSystem.Hull when Unrepaired() is > 0 and < Share * HullPerCell => Share,
            ShipSystem.Hull => Unrepaired() / (Share * HullPerCell) * Share,
            ShipSystem.Shield => (FullShield - Shield - this[system] * ShieldPerCell) / (Share * ShieldPerCell) * Share,
            _ => Capacity(system),
        };
        return Math.Max(0, Math.Min(useful, Capacity(system) - this[system]));
    }

    /// <summary>The hull points that the cells in the repair system will not bring back.</summary>
    public int Unrepaired() => Math.Max(0, FullHull - Hull - this[ShipSystem.Hull] * HullPerCell);

    public int HullPercent() => WarScript.Percent(Hull, FullHull);

    public int ShieldPercent() => WarScript.Percent(Shield, FullShield);

    /// <summary>The smoke over the ship, from 0 for none to 3 for the thickest.</summary>
    public int Smoke() => HullPercent() switch { > 50 => 0, > 30 => 1, > 10 => 2, _ => 3 };
}
