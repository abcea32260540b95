namespace Orvo.WarshipCombat;

/// <summary>One gauge of the player's ship, where 100 is full.</summary>
public sealed class ReplayGauge : Component
{
    public Text Title = null!;
    public Gauge Bar = null!;

    /// <summary>The second bar, which counts how often the first was filled. Only the main cannon and the shield have one.</summary>
    public Gauge? loop;

    public int Value { get; private set; }

    public void Show(int value)
    {
        Value = value;
        Bar.Jump(GaugeValue.Fill(value));
        loop?.Jump(GaugeValue.Overflow(value));
    }
}
