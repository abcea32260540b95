namespace Orvo.WarshipCombat;

/// <summary>The button of one system, with its charge.</summary>
public sealed class ChargeSettings : Component
{
    public ChargeType type;
    public Button ButtonElement = null!;
    public Text TextName = null!;
    public NumSettings ChargeNumInfo = null!;
    public ChargeGauge Charge = null!;
    public SceneObject GameObjectOrder = null!, GameObjectSystemDown = null!;

    /// <summary>The word on the frame of an order. The mark of a system that is down takes its place, and the frame stays.</summary>
    [At("GameObjectOrder/Tag")]
    public SceneObject orderTag = null!;

    internal void setChargeInfo(SystemCharge charge, string name)
    {
        TextName.Set(name);
        ChargeNumInfo.Show(charge.Now, charge.Max);
        Charge.Show(type, ChargeBars.OfPanel(type, charge.Now), ChargeBars.Share(charge.Max, ChargeBars.MAX_CHARGE_GAUGE));
    }

    internal void Mark(bool isGrey, bool isOrdered, bool isDown)
    {
        ButtonElement.looksDisabled = isGrey;
        GameObjectOrder.IsActive = isOrdered;
        GameObjectSystemDown.IsActive = isDown;
        orderTag.IsActive = !isDown;
    }
}
