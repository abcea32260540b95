namespace Orvo.Quest;

/// <summary>The values of <see cref="CardParameters.AtkAreaType"/>. Any other one is a single attack.</summary>
public enum AttackAreaTypeDef
{
    ATTACK_AREA_TYPE_SINGLE,
    ATTACK_AREA_TYPE_WIDE,
    ATTACK_AREA_TYPE_PENETRATE,
    ATTACK_AREA_TYPE_CONVEX,
    ATTACK_AREA_TYPE_SINGLE_PRIO_VEHICLE,
    ATTACK_AREA_TYPE_CROSS,
    ATTACK_AREA_TYPE_SINGLE_BACKWARD,
    ATTACK_AREA_TYPE_BRALMOTH,
    ATTACK_AREA_TYPE_KALVORIN,
}
