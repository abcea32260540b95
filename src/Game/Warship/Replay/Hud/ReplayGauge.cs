namespace Orvo.WarshipCombat;

using Orvo.Engine;

/// <summary>One gauge of the player's ship, where 100 is full.</summary>
public sealed class ReplayGauge : Component
{
    public Text Title = null!;
    public Gauge Bar = null!;

    /// <summary>Counts how often the bar was filled; only the main cannon and the shield have one.</summary>
    public Gauge? loop;

    public int Value { get; private set; }

    public void Show(int value)
    {
        Value = value;
        Set(Bar, GaugeValue.Fill(value));
        if (loop != null)
            Set(loop, GaugeValue.Overflow(value));
    }

    static void Set(Gauge gauge, float share)
    {
        gauge.value = share;
        gauge.Finish();
    }
}
