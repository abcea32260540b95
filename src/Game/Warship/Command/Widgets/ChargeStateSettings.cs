namespace Orvo.WarshipCombat;

/// <summary>A value and its maximum, as numbers and as a bar.</summary>
public sealed class ChargeStateSettings : Component
{
    public Gauge ImageGauge = null!;
    public NumSettings ChargeNumInfo = null!;

    public void Show(int now, int max)
    {
        ChargeNumInfo.Show(now, max);
        ImageGauge.value = ChargeBars.Share(now, max);
    }
}
