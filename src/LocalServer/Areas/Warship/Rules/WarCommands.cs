namespace Orvo.Server;

using static WarRules;

/// <summary>What the player may do on the bridge. A command that is refused changes nothing.</summary>
sealed class WarCommands(War war, string player, bool isOfficer, DateTimeOffset now)
{
    WarShip Ship => war.Own;

    WarTurn Turn => war.Turn;

    /// <summary>The cells that the player may still put into a system in this turn.</summary>
    public int Allowance(ShipSystem system)
    {
        if (system == ShipSystem.Fighters && Turn.Sortie != null)
            return 0; // the bridge takes no fuel while the player's own fighter is out

        int room = Math.Min(Ship.Room(system), MostCellsIntoOneSystem - Turn.Charged.GetValueOrDefault(system));
        return system == ShipSystem.Shield && war.ShieldOverChargesLeft == 0 ? Math.Clamp(ShieldOverChargeThreshold - Ship[system], 0, room) : room;
    }

    /// <summary>The gains that the player can pay for, and has room for.</summary>
    public int PossibleGains(int energy) =>
        Math.Min(Math.Min(Turn.GainsLeft, (energy + war.Capsules) / GainPrice), (MostCells - war.Cells + LeastGain - 1) / LeastGain);

    /// <summary>Whether the player can neither gain cells nor charge anything with those that are left.</summary>
    public bool HasNothingToSpend(int energy) => PossibleGains(energy) == 0 && !CanChargeAny;

    public bool CanChargeAny => Array.Exists(Systems, system => CanCharge(system, Share));

    /// <returns>What the gains bring; null when they are refused. The caller takes the EP, and gives what there is besides cells.</returns>
    public PowerGain? Gain(int times, int energy)
    {
        if (times < 1 || times > PossibleGains(energy))
            return null;
        int cells = Math.Min(MostCells - war.Cells, Enumerable.Range(0, times).Sum(_ => LeastGain + war.Roll(MostGain - LeastGain + 1)));
        int paid = Math.Min(energy, times * GainPrice);
        var gain = new PowerGain(cells, paid, times * GainPrice - paid, times * GainExperience, times * GainCredits);
        war.Cells += cells;
        war.Capsules -= gain.Capsules;
        Turn.GainsLeft -= times;
        Log(new WarNote(WarWords.Gained, cells));
        return gain;
    }

    public bool CanCharge(ShipSystem system, int cells) =>
        Systems.Contains(system) && cells > 0 && cells % Share == 0 && cells <= war.Cells && cells <= Allowance(system);

    /// <summary>
    /// The number that the player is told before a charge that needs a confirmation: the shield's cells beyond its threshold, or the hull
    /// points left to repair. Null for any other charge.
    /// </summary>
    public int? OverCharge(ShipSystem system, int cells)
    {
        int beyond = Ship[system] + cells - ShieldOverChargeThreshold;
        return system switch
        {
            ShipSystem.Shield when beyond > 0 => beyond,
            ShipSystem.Hull when cells * HullPerCell > Ship.Unrepaired() => Ship.Unrepaired(),
            _ => null,
        };
    }

    public bool Charge(ShipSystem system, int cells)
    {
        if (!CanCharge(system, cells))
            return false;
        if (system == ShipSystem.Shield && OverCharge(system, cells) != null)
            war.ShieldOverChargesLeft--;
        war.Cells -= cells;
        Ship[system] += cells;
        Turn.Charged[system] = Turn.Charged.GetValueOrDefault(system) + cells;
        return Log(new WarNote(WarWords.Charged, cells, system));
    }

    public bool Order(ShipSystem system, bool isWithdrawn)
    {
        if (!isOfficer || !Systems.Contains(system) || (isWithdrawn ? war.Order != system : Ship.IsDown(system)))
            return false;
        war.Order = isWithdrawn ? ShipSystem.None : system;
        return Log(new WarNote(isWithdrawn ? WarWords.OrderWithdrawn : WarWords.Ordered, System: system));
    }

    public bool Fire(bool isAborted)
    {
        if (!isOfficer || Ship.IsShotOrdered != isAborted || !Ship.CanFire())
            return false;
        Ship.IsShotOrdered = !isAborted;
        return Log(new WarNote(isAborted ? WarWords.ShotAborted : WarWords.ShotOrdered));
    }

    /// <summary>There is fuel for a fighter, and none is out yet.</summary>
    public bool MayLaunch => Turn.Sortie == null && Ship[ShipSystem.Fighters] > 0;

    /// <param name="sortie">The fighter; null for a row of the hangar that holds nothing that can fly.</param>
    public bool Launch(Sortie? sortie)
    {
        if (sortie == null || !MayLaunch)
            return false;
        Turn.Sortie = sortie;
        return Log(new WarNote(WarWords.FighterSent));
    }

    public bool Recall(int row)
    {
        if (Turn.Sortie?.Row != row)
            return false;
        Turn.Sortie = null;
        return Log(new WarNote(WarWords.FighterRecalled));
    }

    /// <summary>Counts the card battle that the player has begun as this turn's boarding.</summary>
    public void Board(bool isWon)
    {
        Turn.HasBoarded = true;
        if (isWon)
        {
            Ship.Pods++;
            war.BoardingsWon++;
        }
        Log(new WarNote(isWon ? WarWords.BoardingWon : WarWords.BoardingLost));
    }

    bool Log(WarNote note)
    {
        war.Log(new CrewAction(player, war.Role, note, now));
        return true;
    }
}

/// <summary>What one or more gains brought, and what they cost.</summary>
sealed record PowerGain(int Cells, int Energy, int Capsules, int Experience, int Credits);
