namespace Orvo.WarshipCombat;

/// <summary>The bar of a system's charge, with the main cannon's full segment behind it and its stock marks below.</summary>
public sealed class ChargeGauge : Component
{
    public Gauge ImageGauge = null!;
    public SceneObject Track = null!, ImageBackgroundGauge = null!, Stock = null!;
    public Image ImageStockChargeGauge = null!;

    /// <param name="length">The share of a segment that the system can hold. The bar is no longer than that, so that a full system looks full.</param>
    internal void Show(ChargeType type, ChargeBars bars, float length = 1)
    {
        Track.Box!.AnchorMax = Track.Box.AnchorMax with { X = length };
        ImageGauge.value = bars.Bar;
        ImageBackgroundGauge.IsActive = bars.HasBackdrop;
        Stock.IsActive = type == ChargeType.MainCannon;
        ImageStockChargeGauge.fill = bars.Stock;
    }
}
