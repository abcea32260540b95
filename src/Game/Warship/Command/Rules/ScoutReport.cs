namespace Orvo.WarshipCombat;

/// <summary>What the guild's scouts saw of the enemy's ship.</summary>
/// <param name="Charges">Only those that they tell of.</param>
/// <param name="Age">Goes into a text of the language table as it is.</param>
sealed record ScoutReport(ChargeType SystemDown, IReadOnlyDictionary<ChargeType, int> Charges, string Fighters, string? Age)
{
    /// <returns>Null when the reply has no report.</returns>
    public static ScoutReport? Of(Json reply)
    {
        if (reply["scout_info"] is not { IsObject: true, Count: > 0 } report)
            return null;
        var charges = new Dictionary<ChargeType, int>();
        foreach (var system in ShipSystem.All)
        {
            if (report.IntAt(system.ChargeKey) is { } charge)
                charges[system.Type] = charge;
        }
        return new((ChargeType)(report.IntAt("sys_down_type") ?? 0), charges, report.TextAt("vehicle_sally") ?? "0", report.TextAt("scout_turn_sec"));
    }
}
