namespace Orvo.WarshipCombat;

/// <summary>The scouts' report on the enemy's ship.</summary>
public sealed class ShipChargeScoutSettings : BridgeView
{
    public SceneObject GameObjectElement = null!, NoReport = null!;
    public NumSettings VehicleChargeNumInfo = null!;
    public AgeText ScoutDatetime = null!;

    internal void applyScout(ScoutReport? report)
    {
        GameObjectElement.IsActive = report != null;
        NoReport.IsActive = report == null;
        if (report == null)
            return;
        foreach (var system in Object.All<ScoutSettings>())
        {
            if (report.Charges.TryGetValue(system.type, out int charge))
                system.setScoutCharge(charge, State[system.type].Max, report.SystemDown == system.type);
        }
        VehicleChargeNumInfo.Show(report.Fighters, State.maxEnemySallyVehicle);
        ScoutDatetime.Show(report.Moment, report.Age == null ? "" : Words.Format("GUILD_WARSHIP_BATTLE_CAMEL_ENEMY_INFO_TIME_TITLE", report.Age));
    }
}
