namespace Orvo.Server;

/// <summary>A player's EP or BP as they are now, and what can be done with them.</summary>
sealed class Points(Account account, DateTimeOffset now, bool isEnergy)
{
    public string Name => isEnergy ? "EP" : "BP";

    public string Colour => isEnergy ? "good" : "blue";

    public int Max => isEnergy ? Growth.EnergyMax(account) : Growth.BattleMax;

    public int Value => Gauge.Now(now, Max, Each);

    TimeSpan Each => isEnergy ? Growth.EnergyEach : Growth.BattleEach;

    Gauge Gauge
    {
        get => isEnergy ? account.Energy : account.Battle;
        set
        {
            if (isEnergy)
                account.Energy = value;
            else
                account.Battle = value;
        }
    }

    /// <summary>The time until the player has so many points.</summary>
    public TimeSpan Until(int points) => Gauge.Rest(now, points, Each);

    /// <summary>Takes so many points, or none if there are too few.</summary>
    public bool TrySpend(int points)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(points);
        if (Value < points)
            return false;
        Change(-points);
        return true;
    }

    public void Fill() => Change(Math.Max(0, Max - Value));

    public void Change(int by) => Gauge = Gauge.Changed(by, now, Max, Each);
}
