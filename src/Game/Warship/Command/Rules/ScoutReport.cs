namespace Orvo.WarshipCombat;

/// <summary>What the guild's scouts saw of the enemy's ship.</summary>
/// <param name="Charges">The charges of the enemy's systems, as far as the scouts tell of them.</param>
/// <param name="Age">How old the report was when the reply came. It goes into a text of the language table as it is.</param>
/// <param name="Moment">The time on the wall of the report, if its age is to be counted on.</param>
sealed record ScoutReport(ChargeType SystemDown, IReadOnlyDictionary<ChargeType, int> Charges, string Fighters, string? Age, double? Moment)
{
    /// <param name="now">The time on the wall at which the reply came.</param>
    /// <returns>The report. Null when the reply has none.</returns>
    public static ScoutReport? Of(Json reply, double now)
    {
        if (reply["scout_info"] is not { IsObject: true, Count: > 0 } report)
            return null;
        var charges = new Dictionary<ChargeType, int>();
        foreach (var system in ShipSystem.All)
        {
            if (report.IntAt(system.ChargeKey) is { } charge)
                charges[system.Type] = charge;
        }
        var systemDown = (ChargeType)(report.IntAt("sys_down_type") ?? 0);
        return new(systemDown, charges, report.TextAt("vehicle_sally") ?? "0", report.TextAt("scout_turn_sec"), now - report["date_sec"].Number);
    }
}
