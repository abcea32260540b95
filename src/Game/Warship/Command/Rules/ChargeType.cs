namespace Orvo.WarshipCombat;

/// <summary>The systems of a warship, with the numbers that requests and replies use.</summary>
public enum ChargeType
{
    None = 0,
    Hp = WarshipCombat.CHARGE_TYPE_HP,
    MainCannon = WarshipCombat.CHARGE_TYPE_MAIN_CANNON,
    SubCannon = WarshipCombat.CHARGE_TYPE_SUB_CANNON,
    Shield = WarshipCombat.CHARGE_TYPE_SHIELD,
    Vehicle = WarshipCombat.CHARGE_TYPE_VEHICLE,
}
