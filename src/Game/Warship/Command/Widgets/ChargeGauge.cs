namespace Orvo.WarshipCombat;

/// <summary>The bar of a system's charge, with the main cannon's full segment behind it and its stock marks below.</summary>
public sealed class ChargeGauge : Component
{
    public Gauge ImageGauge = null!;
    public SceneObject ImageBackgroundGauge = null!, Stock = null!;
    public Image ImageStockChargeGauge = null!;

    internal void Show(ChargeType type, ChargeBars bars)
    {
        ImageGauge.value = bars.Bar;
        ImageBackgroundGauge.IsActive = bars.HasBackdrop;
        Stock.IsActive = type == ChargeType.MainCannon;
        ImageStockChargeGauge.fill = bars.Stock;
    }
}
