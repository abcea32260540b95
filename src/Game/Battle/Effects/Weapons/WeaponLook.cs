namespace Orvo.Battle;

using static BattleDefine;
using static BattleDefine.WEAPON_TYPE;

/// <summary>What tells one weapon from another when it strikes.</summary>
/// <param name="Color">Of its streak and its hit.</param>
/// <param name="Blow">The <see cref="Flourish"/> on whom it touches; shots have a hit of their own.</param>
/// <param name="Second">The colour of its other blade.</param>
readonly record struct WeaponLook(Color Color, string Blow = "Strike", Color? Second = null)
{
    public static WeaponLook Of(BattleCard card) => card.weaponType switch
    {
        VOSSEL_DARK => new(Hue.Rose, "Void"),
        VOSSEL_DOUBLE_BLADE_RED_2 => new(Hue.Red, "Rings", Hue.Green),
        VOSSEL_DOUBLE_BLADE_GREEN_2 => new(Hue.Green, "Rings"),
        VOSSEL_DOUBLE_BLADE_PURPLE_2 => new(Hue.Purple, "Rings", Hue.Green),
        >= VOSSEL_DOUBLE_BLADE_SPINNING_BLUE and <= VOSSEL_DOUBLE_BLADE_SPINNING_PURPLE => OfBlade(card) with { Blow = "Whirl" },
        VOSSEL2_BLUEGREEN => OfBlade(card) with { Blow = "Triangle" },
        VOSSEL_KOLTREN => new(Hue.Blue, "ChargedSlash", Hue.Purple),
        TRESSIK_BLASTER => new(Hue.Red, "Stab"),
        RIOT_CONTROL_BATON => new(Hue.Indigo, "ShockingBlow"),
        KOLTREN => new(Hue.Purple, "Shock"),
        WOODEN_STAFF => new(Hue.Green, "Thump"),
        TONFA => new(Hue.Yellow, "Drum"),
        LIGHTNING => new(Hue.Indigo, "Jolt"),
        CHAIN => new(Hue.White, "Bind"),
        FLAME_THROWER => new(Hue.Orange, "Burn"),
        FLAME_THROWER_SWEEP => new(Hue.Orange, "Singe"),
        FLAME_THROWER2 => new(Hue.Orange, "Blast"),
        HUGE_CREATURE => new(Hue.Red, "Rake"),
        RIZIZOVO => new(Hue.Red, "Blast"),
        DRUMHALT => new(Hue.Blue, "Blast"),
        PALLISK_LASER => new(Hue.Red, "Strafe"),
        RECOVER_LIFE => new(Hue.Green, "Mend"),
        RECOVER_LIFE_VOSSEL_GREEN => new(Hue.Green, "MendByBlade"),
        RECOVER_LIFE_VOSSEL_BLUE => new(Hue.Blue, "MendByBlade"),
        RECOVER_MACHINE => new(Hue.Teal, "Repair"),
        RECOVER_MACHINE_LIGHTNING => new(Hue.Teal, "Recharge", Hue.Indigo),
        BLOW or ROCKET_LAUNCHER or AREA_CROSS_PROTON_BOMB => new(Hue.Orange),
        ENERGYBALL or AREA_CROSS_BROMMET => new(Hue.Purple),
        THROW_STONE or HARPOON => new(Hue.Sand),
        SPARVEX or SHOCK_PUSH => new(Hue.Teal),
        AREA_CONVEX_MISSILE => new(Hue.White),
        STUNSHOCK_GREEN => new(Hue.Green),
        STUNBLASTER_RED => new(Hue.Red),
        _ when CardWeapon.IsVossel(card.weaponCategory) => OfBlade(card),
        _ => new(BoltLook.Of(card.weaponType).Color),
    };

    /// <summary>The picture of the light round what a card sends flying. Thrown blades draw a disc that tells their kind.</summary>
    public static string GlowOf(BattleCard card) => "battle/fx/" + card.weaponCategory switch
    {
        WEAPON_CATEGORY.VOSSEL_THROW => "whirl-single",
        WEAPON_CATEGORY.VOSSEL_THROW_AND_COMBAT => "whirl",
        WEAPON_CATEGORY.VOSSEL_THROW_AND_COMBAT2 => "whirl-pair",
        WEAPON_CATEGORY.VOSSEL_THROW_DOUBLE_BRADE => "whirl-double",
        _ => "glow",
    };

    static WeaponLook OfBlade(BattleCard card)
    {
        var (first, second) = CardWeapon.ColorsOf(card.weaponType);
        string blow = card.weaponCategory switch
        {
            WEAPON_CATEGORY.VOSSEL_CROSS => "ChargedSlash",
            WEAPON_CATEGORY.VOSSEL_2 or WEAPON_CATEGORY.VOSSEL_THROW_AND_COMBAT2 => "Scissors",
            WEAPON_CATEGORY.VOSSEL_DOUBLE_BLADE or WEAPON_CATEGORY.VOSSEL_THROW_DOUBLE_BRADE => "Ring",
            WEAPON_CATEGORY.VOSSEL_DOUBLE_BLADE_2 => "Rings",
            WEAPON_CATEGORY.VOSSEL_4 => "Claws",
            _ => "Slash",
        };
        return new(HueOf(first), blow, card.weaponCategory == WEAPON_CATEGORY.VOSSEL_4 ? Hue.Green : HueOf(second ?? first));
    }

    static Color HueOf(string blade) => blade switch
    {
        "Red" => Hue.Red,
        "Green" => Hue.Green,
        "Purple" => Hue.Purple,
        "Yellow" => Hue.Yellow,
        "White" => Hue.White,
        _ => Hue.Blue,
    };
}
