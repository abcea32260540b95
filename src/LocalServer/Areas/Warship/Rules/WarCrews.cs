namespace Orvo.Server;

using static WarRules;

/// <summary>What everybody but the player does during a turn. It is worked out whenever the player calls.</summary>
/// <param name="isPlayerOfficer">Whether the player gives the orders. If not, the guild's master does.</param>
sealed class WarCrews(War war, bool isPlayerOfficer)
{
    const string Master = "Rin Talvos", Boarder = "Commander Oru";

    static readonly (string Name, WarRole Role)[] Mates = [("Tomo Kirisawa", WarRole.Engineer), ("Hanne Oster", WarRole.Pilot), ("Bertille", WarRole.Raider)];

    /// <summary>What crews without an order choose from.</summary>
    static readonly ShipSystem[] Choices = [.. Systems, ShipSystem.MainCannon];

    /// <summary>How long the master waits in a turn before he orders a shot.</summary>
    static readonly TimeSpan MasterDelay = TimeSpan.FromSeconds(5);

    WarTurn Turn => war.Turn;

    /// <summary>Starts the minute of a turn that waits for it.</summary>
    public void BeginTurn(DateTimeOffset now)
    {
        if (Turn.HasBegun)
            return;
        Turn.HasBegun = true;
        Turn.BeganAt = now;
        Turn.EndsAt = now + (war.Number == 1 && Turn.Number == 1 ? FirstTurnLength : TurnLength);
        war.Log(new CrewAction("", WarRole.None, new WarNote(WarWords.TurnBegins, Turn.Number), now));
        if (Turn.Number > 1)
            SumUpLastTurn(now);
        PrepareEnemy();
        if (Turn.Number % 2 == 0)
        {
            war.Own.Pods++;
            Tell(Boarder, WarRole.Boarder, new WarNote(WarWords.BoardingWon), now);
        }
        CatchUp(now);
    }

    /// <summary>Lets the mates whose moment has come put in their cells.</summary>
    public void CatchUp(DateTimeOffset now)
    {
        if (!Turn.HasBegun)
            return;
        Turn.GoOn(now);
        // The clock may have gone back between two runs of the server.
        if (now < Turn.BeganAt)
            Turn.Move(now - Turn.BeganAt);
        OrderCharge(Turn.BeganAt);
        while (Turn.MatesDone < Mates.Length && NextMateAt() <= now)
            LetMateAct(NextMateAt());
        if (now >= Turn.BeganAt + MasterDelay)
            OrderShot(now);
    }

    /// <summary>Lets everybody act who has not yet.</summary>
    public void FinishTurn(DateTimeOffset now)
    {
        CatchUp(now);
        while (Turn.MatesDone < Mates.Length)
            LetMateAct(now);
        OrderShot(now);
    }

    /// <summary>Cuts the turn short for a player who has nothing left to spend, and says so once.</summary>
    /// <param name="rest">What remains of the turn.</param>
    public void Hurry(DateTimeOffset now, TimeSpan rest)
    {
        if (Turn.Rest(now) <= rest)
            return;
        Turn.EndsAt = now + rest;
        if (!Turn.EndsEarly)
            Tell("", WarRole.None, new WarNote(WarWords.AllReady), now);
        Turn.EndsEarly = true;
    }

    /// <summary>The cells that crews may put into a system. They don't over-charge the shield.</summary>
    static int SafeRoom(WarShip ship, ShipSystem system) =>
        system == ShipSystem.Shield ? Math.Min(ship.Room(system), ShieldOverChargeThreshold - ship[system]) : ship.Room(system);

    DateTimeOffset NextMateAt() => Turn.BeganAt + Turn.MatesDone * MateInterval;

    /// <summary>Tells players who have skipped the film what came of the turn.</summary>
    void SumUpLastTurn(DateTimeOffset now)
    {
        foreach (var (side, text) in new[] { (WarSide.Enemy, WarWords.DamageTaken), (WarSide.Own, WarWords.DamageDealt) })
        {
            int damage = war.CombatLog.Where(line => line.Turn == Turn.Number - 1 && line.Side == side && WarWords.Hits.Contains(line.Note.Text))
                .Sum(line => line.Note.Number);
            Tell("", WarRole.None, new WarNote(text, damage), now);
        }
    }

    void PrepareEnemy()
    {
        for (int portion = Math.Min(MostEnemyPortions, LeastEnemyPortions + war.WarsWon); portion > 0; portion--)
            PutInPortion(war.Enemy, EnemyOrder);
        war.Enemy.IsShotOrdered = war.Enemy.CanFire();
        war.Enemy.Pods = Turn.Number is 3 or 5 or 7 ? 1 : 0;
    }

    void LetMateAct(DateTimeOffset at)
    {
        var (name, role) = Mates[Turn.MatesDone];
        Turn.MatesDone++;
        if (PutInPortion(war.Own, war.Order) is { } note)
            Tell(name, role, note, at);
    }

    /// <returns>What was charged; null when no system is open.</returns>
    WarNote? PutInPortion(WarShip ship, ShipSystem order)
    {
        var open = Array.FindAll(Choices, system => SafeRoom(ship, system) > 0);
        if (open.Length == 0)
            return null;
        var chosen = open.Contains(order) ? order : open[war.Roll(open.Length)];
        int cells = Math.Min(Portion, SafeRoom(ship, chosen));
        ship[chosen] += cells;
        return new WarNote(WarWords.Charged, cells, chosen);
    }

    void OrderCharge(DateTimeOffset at)
    {
        if (isPlayerOfficer || war.Order != ShipSystem.None || war.Own.IsDown(ShipSystem.MainCannon))
            return;
        war.Order = ShipSystem.MainCannon;
        Tell(Master, WarRole.None, new WarNote(WarWords.Ordered, System: war.Order), at);
    }

    void OrderShot(DateTimeOffset at)
    {
        if (isPlayerOfficer || war.Own.IsShotOrdered || !war.Own.CanFire())
            return;
        war.Own.IsShotOrdered = true;
        Tell(Master, WarRole.None, new WarNote(WarWords.ShotOrdered), at);
    }

    void Tell(string name, WarRole role, WarNote note, DateTimeOffset at)
    {
        war.Log(new CrewAction(name, role, note, at));
        war.HasNews = true;
    }
}
