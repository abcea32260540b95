namespace Orvo.Server;

using static Orvo.Battle.BattleDefine;
using static Orvo.Battle.BattleDefine.WEAPON_TYPE;

/// <summary>The lane game knows only plain blades, guns, and two strikes of vehicles. For all other numbers it shows a blow.</summary>
static class LaneWeapons
{
    public const int Lasers = 1000, Missiles = 2000;

    static readonly string[] Explosives = ["MISSILE", "ROCKET", "BOMB", "BROMMET"];

    /// <summary>Families of four, in the colours blue, red, green and purple, and the plain family with as many blades.</summary>
    static readonly (WEAPON_TYPE Blue, WEAPON_TYPE PlainBlue)[] Families =
    [
        (VOSSEL_THROW_BLUE, VOSSEL_BLUE),
        (VOSSEL_THROW_AND_COMBAT_BLUE, VOSSEL_BLUE),
        (VOSSEL_BLUE_AND_BLASTER, VOSSEL_BLUE),
        (VOSSEL_THROW_AND_COMBAT_BLUE2, VOSSEL2_BLUE2),
        (VOSSEL_DOUBLE_BLADE_THROW_AND_COMBAT_BLUE, VOSSEL2_BLUE),
        (VOSSEL_DOUBLE_BLADE_SPINNING_BLUE, VOSSEL2_BLUE),
        (VOSSEL_DOUBLE_BLADE_BLUE_2, VOSSEL4_BLUE),
    ];

    public static int Of(Card card)
    {
        if (card.Kind == CardKind.Vehicle)
            return Explosives.Any(card.Weapon.Contains) ? Missiles : Lasers;
        var weapon = Enum.TryParse<WEAPON_TYPE>(card.Weapon, out var known) ? known : NONE;
        foreach (var (blue, plainBlue) in Families)
        {
            if (weapon - blue is >= 0 and < 4 and var colour)
                return (int)plainBlue + colour;
        }

        return (int)(weapon switch { RECOVER_LIFE_VOSSEL_BLUE => VOSSEL_BLUE, RECOVER_LIFE_VOSSEL_GREEN => VOSSEL_GREEN, _ => weapon });
    }
}
