namespace Orvo.WarshipCombat;

using static Orvo.Localizations.Wording;

/// <summary>The own ship's hull and shield, and the strength of its cannons.</summary>
public sealed class ShipSettings : BridgeView
{
    public ChargeStateSettings HpInfo = null!, ShieldInfo = null!;
    public Text MainCannonInfo = null!, SubCannonInfo = null!;

    internal void Show()
    {
        HpInfo.Show(State.nowMyShipHp, State.maxMyShipHp);
        ShieldInfo.Show(State.nowMyShipShield, State.maxMyShipShield);
        MainCannonInfo.Set(Amount(State.myShipMainCannon));
        SubCannonInfo.Set(Amount(State.myShipSubCannon));
    }
}
