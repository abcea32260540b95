namespace Orvo.WarshipCombat;

/// <summary>The systems of a warship, with the numbers that requests and replies use.</summary>
public enum ChargeType
{
    None = 0,
    Hp = 1,
    MainCannon = 2,
    SubCannon = 3,
    Shield = 4,
    Vehicle = 10,
}
