namespace Orvo.WarshipCombat;

/// <summary>The four gauges of a ship, at the start of a script or after a step.</summary>
public readonly record struct ShipGauges(GaugeValue Main, GaugeValue Sub, GaugeValue Shield, GaugeValue Hull)
{
    /// <param name="prefix">The beginning of the gauges' keys: "p1_" or "turn3_".</param>
    public static ShipGauges Read(Json variable, string prefix) => new(
        GaugeValue.Read(variable[prefix + "param_main"], "fire"),
        GaugeValue.Read(variable[prefix + "param_sub"], "fire"),
        GaugeValue.Read(variable[prefix + "param_shield"], "shield_break"),
        GaugeValue.Read(variable[prefix + "param_hp"], "ship_break"));
}
