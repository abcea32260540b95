/*
 * Starts the four gauges at the values the script gives for ship 1, then counts them toward the
 * values of each later step. Initialize must run before UpdateGauge, because each move begins at
 * the number its gauge holds. The count writes back through the Update methods, so that number
 * follows the bar.
 */
namespace Orvo.WarshipCombat;

using Tween = Engine.Tween;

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
            // A title that the script lacks keeps the text it already has.
            gauge.Title.text = script.Text(titleKey) ?? gauge.Title.text;
            gauge.Show(value.Target ?? 0);
        }
    }

    /// <summary>Moves the gauges to what a step says. When it names both shield and hull, the hull moves only after the shield has broken.</summary>
    public void UpdateGauge(ShipGauges after)
    {
        Move(GaugeKalvorin.Value, after.Main, UpdateKalvorinNum);
        Move(GaugeLaserCannon.Value, after.Sub, UpdateLaserCannonNum);
        var shield = Move(GaugeShield.Value, after.Shield, UpdateShieldNum);
        // A step that names the shield without emptying it leaves the hull where it is, even if it
        // names a hull value.
        if (!after.Shield.IsPresent)
            Move(GaugeHp.Value, after.Hull, UpdateHpNum);
        else if (after.Shield.IsEmptied)
            shield!.Then(() => CompleteShieldNum(after));
    }

    public void UpdateKalvorinNum(int value) => GaugeKalvorin.Show(value);

    public void UpdateLaserCannonNum(int value) => GaugeLaserCannon.Show(value);

    public void UpdateShieldNum(int value) => GaugeShield.Show(value);

    public void UpdateHpNum(int value) => GaugeHp.Show(value);

    /// <summary>
    /// Reads the hull's number when the shield's count ends, not when the step began.
    /// </summary>
    void CompleteShieldNum(ShipGauges after) => Move(GaugeHp.Value, after.Hull, UpdateHpNum);

    /// <summary>
    /// Without a target, returns null and the gauge stays; UpdateGauge relies on an emptied shield
    /// having one.
    /// </summary>
    Tween? Move(int now, GaugeValue value, Action<int> update) =>
        value.Target is { } target ? Object.Count(now, target, gaugeFillTime, shown => update((int)shown)) : null;
}
