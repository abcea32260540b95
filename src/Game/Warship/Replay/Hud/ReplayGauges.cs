namespace Orvo.WarshipCombat;

using Orvo.Engine;

/// <summary>The four gauges of the player's ship, which follow the script.</summary>
public sealed class ReplayGauges : Component
{
    public ReplayGauge GaugeKalvorin = null!, GaugeLaserCannon = null!, GaugeShield = null!, GaugeHp = null!;
    public float gaugeFillTime = 1;

    public Dictionary<string, object?> Facts => new()
    {
        ["main"] = GaugeKalvorin.Value,
        ["sub"] = GaugeLaserCannon.Value,
        ["shield"] = GaugeShield.Value,
        ["hull"] = GaugeHp.Value,
    };

    public void Initialize(ReplayScript script)
    {
        var start = script.Ship(1).Gauges;
        Begin(GaugeKalvorin, "param_text_main", start.Main);
        Begin(GaugeLaserCannon, "param_text_sub", start.Sub);
        Begin(GaugeShield, "param_text_shield", start.Shield);
        Begin(GaugeHp, "param_text_hp", start.Hull);

        void Begin(ReplayGauge gauge, string titleKey, GaugeValue value)
        {
            gauge.Title.text = script.Text(titleKey) ?? gauge.Title.text;
            gauge.Show(value.Target ?? 0);
        }
    }

    /// <summary>When a step names both shield and hull, the hull moves only after the shield has broken.</summary>
    public void UpdateGauge(ShipGauges after)
    {
        Move(GaugeKalvorin, after.Main);
        Move(GaugeLaserCannon, after.Sub);
        var shield = Move(GaugeShield, after.Shield);
        if (!after.Shield.IsPresent)
            Move(GaugeHp, after.Hull);
        else if (after.Shield.IsEmptied)
            shield!.Then(() => Move(GaugeHp, after.Hull));
    }

    Tween? Move(ReplayGauge gauge, GaugeValue value) =>
        value.Target is { } target ? Object.Count(gauge.Value, target, gaugeFillTime, shown => gauge.Show((int)shown)) : null;
}
