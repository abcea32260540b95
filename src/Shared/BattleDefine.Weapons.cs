/*
 * Names the numbers of weapons and of the families that they are grouped in. The two enums count
 * independently, so a weapon's family cannot be had by a cast: 12 is VOSSEL2_RED as a weapon but
 * BLASTER as a family. Values must stay as they are, since battle scripts carry numbers and not
 * names.
 */
namespace Orvo.Battle;

static partial class BattleDefine
{
    /// <summary>The weapons, each with an attack of the same name. Other numbers are looked up in the table of additional weapons.</summary>
    public enum WEAPON_TYPE
    {
        /// <summary>
        /// Blue, red, green and purple follow each other in this order in many of the runs below.
        /// No weapon has 0, so a field that was never set matches no member, not even NONE.
        /// </summary>
        VOSSEL_BLUE = 1,
        VOSSEL_RED = 2,
        VOSSEL_GREEN = 3,
        VOSSEL_PURPLE = 4,
        VOSSEL_DARK = 5,
        /// <summary>
        /// Ten above the single one of the same colour, and VOSSEL4 twenty above: red is 2, 12 and
        /// 22. This ends at purple, as 5 is VOSSEL_DARK but 15 is VOSSEL2_BLUE2.
        /// </summary>
        VOSSEL2_BLUE = 11,
        VOSSEL2_RED = 12,
        VOSSEL2_GREEN = 13,
        VOSSEL2_PURPLE = 14,
        VOSSEL2_BLUE2 = 15,
        VOSSEL2_RED2 = 16,
        VOSSEL2_GREEN2 = 17,
        VOSSEL2_PURPLE2 = 18,
        VOSSEL4_BLUE = 21,
        VOSSEL4_RED = 22,
        VOSSEL4_GREEN = 23,
        VOSSEL4_PURPLE = 24,

        LIGHTNING = 31,

        BLASTER_BLUE = 41,
        BLASTER_RED = 42,
        BLASTER_GREEN = 43,
        SHIELD_BLASTER_RED = 46,

        BLOW = 51,
        CHAIN = 52,

        ENERGYBALL = 61,
        THROW_STONE = 62,
        SPARVEX = 63,
        ROCKET_LAUNCHER = 64,

        BIG_BLASTER_BLUE = 71,
        BIG_BLASTER_RED = 72,
        BIG_BLASTER_GREEN = 73,
        BIG_BLASTER4_BLUE = 74,

        AREA_WIDE = 91,
        AREA_PENETRATE = 92,
        AREA_CONVEX_MISSILE = 96,
        AREA_CROSS_PROTON_BOMB = 97,
        AREA_CONVEX_ENERGY_BALL = 98,
        AREA_CROSS_BROMMET = 99,

        KOLTREN = 101,
        TRESSIK_BLASTER = 102,
        HUGE_CREATURE = 111,

        RECOVER_LIFE = 121,
        RECOVER_MACHINE = 122,
        RECOVER_MACHINE_LIGHTNING = 123,
        RECOVER_LIFE_VOSSEL_BLUE = 131,
        RECOVER_LIFE_VOSSEL_GREEN = 132,

        FLAME_THROWER_SWEEP = 141,
        FLAME_THROWER = 142,
        FLAME_THROWER2 = 143,

        STUNSHOCK_GREEN = 153,
        STUNBLASTER_RED = 162,
        ION_CANNON = 171,
        RIZIZOVO = 181,
        DRUMHALT = 182,
        HARPOON = 192,

        VOSSEL_DOUBLE_BLADE_BLUE_2 = 211,
        VOSSEL_DOUBLE_BLADE_RED_2 = 212,
        VOSSEL_DOUBLE_BLADE_GREEN_2 = 213,
        VOSSEL_DOUBLE_BLADE_PURPLE_2 = 214,
        /// <summary>
        /// Breaks the run of colours: it is no double blade, although it follows directly on four
        /// of them.
        /// </summary>
        VOSSEL2_BLUEGREEN = 215,
        VOSSEL_KOLTREN = 221,

        VOSSEL_THROW_BLUE = 231,
        VOSSEL_THROW_RED = 232,
        VOSSEL_THROW_GREEN = 233,
        VOSSEL_THROW_PURPLE = 234,

        VOSSEL_CROSS_BLUE = 241,
        VOSSEL_CROSS_RED = 242,
        VOSSEL_CROSS_GREEN = 243,
        VOSSEL_CROSS_PURPLE = 244,

        VOSSEL_YELLOW = 251,
        VOSSEL_WHITE = 252,
        VOSSEL2_YELLOW = 261,
        VOSSEL2_WHITE = 262,
        VOSSEL2_YELLOW2 = 271,
        VOSSEL2_WHITE2 = 272,

        RIOT_CONTROL_BATON = 282,
        SHOCK_PUSH = 300,

        /// <summary>
        /// The names that end in 2 come first here: blue is 311 with the 2 and 321 without it.
        /// </summary>
        VOSSEL_THROW_AND_COMBAT_BLUE2 = 311,
        VOSSEL_THROW_AND_COMBAT_RED2 = 312,
        VOSSEL_THROW_AND_COMBAT_GREEN2 = 313,
        VOSSEL_THROW_AND_COMBAT_PURPLE2 = 314,
        WOODEN_STAFF = 320,
        VOSSEL_THROW_AND_COMBAT_BLUE = 321,
        VOSSEL_THROW_AND_COMBAT_RED = 322,
        VOSSEL_THROW_AND_COMBAT_GREEN = 323,
        VOSSEL_THROW_AND_COMBAT_PURPLE = 324,
        VOSSEL_DOUBLE_BLADE_THROW_AND_COMBAT_BLUE = 331,
        VOSSEL_DOUBLE_BLADE_THROW_AND_COMBAT_RED = 332,
        VOSSEL_DOUBLE_BLADE_THROW_AND_COMBAT_GREEN = 333,
        VOSSEL_DOUBLE_BLADE_THROW_AND_COMBAT_PURPLE = 334,

        /// <summary>
        /// This run starts at 0 and not at 1, so red is 341 where the runs above have it at 2. The
        /// spinning ones from 380 do the same.
        /// </summary>
        VOSSEL_BLUE_AND_BLASTER = 340,
        VOSSEL_RED_AND_BLASTER = 341,
        VOSSEL_GREEN_AND_BLASTER = 342,
        VOSSEL_PURPLE_AND_BLASTER = 343,

        VOSSEL_DOUBLE_BLADE_SPINNING_BLUE = 380,
        VOSSEL_DOUBLE_BLADE_SPINNING_RED = 381,
        VOSSEL_DOUBLE_BLADE_SPINNING_GREEN = 382,
        VOSSEL_DOUBLE_BLADE_SPINNING_PURPLE = 383,

        TONFA = 400,
        PALLISK_LASER = 500,
        /// <summary>
        /// Stands for no weapon and has to be set explicitly, as the default of the enum is 0.
        /// </summary>
        NONE = 9999,
    }

    /// <summary>Families of weapons: which model a card carries, and how shots at it are parried.</summary>
    public enum WEAPON_CATEGORY
    {
        /// <summary>
        /// Being 0, this is also what a family reads as when it was never set. The families run
        /// from 0 to 24 without a gap, unlike the weapons.
        /// </summary>
        VOSSEL = 0,
        VOSSEL_CROSS = 1,
        VOSSEL_2 = 2,
        VOSSEL_DOUBLE_BLADE = 3,
        VOSSEL_DOUBLE_BLADE_2 = 4,
        VOSSEL_4 = 5,
        VOSSEL_OTHER = 6,
        VOSSEL_THROW = 7,
        VOSSEL_THROW_AND_COMBAT = 8,
        VOSSEL_THROW_AND_COMBAT2 = 9,
        VOSSEL_THROW_DOUBLE_BRADE = 10,
        LIGHTNING = 11,
        BLASTER = 12,
        BLOW = 13,
        THROW_STONE = 14,
        BIG_BLASTER = 15,
        LASER = 16,
        AREA = 17,
        KOLTREN = 18,
        HUGE_CREATURE = 19,
        RECOVER = 20,
        RECOVER_EX = 21,
        FLAME_THROWER = 22,
        TONFA = 23,
        OTHER = 24,
    }
}
