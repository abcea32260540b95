namespace Orvo.Gallery;

using Orvo.Engine;
using static Orvo.Battle.BattleDefine.WEAPON_TYPE;

/// <summary>Every weapon while it strikes.</summary>
static class WeaponStates
{
    [State("Weapons/Blades")]
    static IEnumerator<Wait> Blades(Stage stage) => Strike(stage, 12, VOSSEL_BLUE, VOSSEL_RED, VOSSEL_GREEN, VOSSEL_PURPLE, VOSSEL_YELLOW, VOSSEL_WHITE);

    [State("Weapons/Two blades")]
    static IEnumerator<Wait> Pairs(Stage stage) => Strike(stage, 12, VOSSEL2_BLUE, VOSSEL2_BLUE2, VOSSEL2_RED2, VOSSEL2_GREEN2, VOSSEL2_PURPLE2, VOSSEL2_BLUEGREEN);

    [State("Weapons/Double-ended blades")]
    static IEnumerator<Wait> DoubleEnded(Stage stage) => Strike(stage, 6, VOSSEL2_RED, VOSSEL2_GREEN, VOSSEL2_PURPLE, VOSSEL2_YELLOW, VOSSEL2_WHITE, VOSSEL2_YELLOW2);

    [State("Weapons/Crossed blades")]
    static IEnumerator<Wait> Crossed(Stage stage) => Strike(stage, 6, VOSSEL_CROSS_BLUE, VOSSEL_CROSS_RED, VOSSEL_CROSS_GREEN, VOSSEL_CROSS_PURPLE, VOSSEL2_WHITE2, VOSSEL_DARK);

    [State("Weapons/Four blades")]
    static IEnumerator<Wait> Four(Stage stage) => Strike(stage, 6, VOSSEL4_BLUE, VOSSEL4_RED, VOSSEL4_GREEN, VOSSEL4_PURPLE);

    [State("Weapons/Two double-ended blades")]
    static IEnumerator<Wait> TwoDoubleEnded(Stage stage) => Strike(stage, 6, VOSSEL_DOUBLE_BLADE_BLUE_2, VOSSEL_DOUBLE_BLADE_RED_2, VOSSEL_DOUBLE_BLADE_GREEN_2, VOSSEL_DOUBLE_BLADE_PURPLE_2);

    [State("Weapons/Spinning blades")]
    static IEnumerator<Wait> Spinning(Stage stage) => Strike(stage, 6,
        VOSSEL_DOUBLE_BLADE_SPINNING_BLUE, VOSSEL_DOUBLE_BLADE_SPINNING_RED, VOSSEL_DOUBLE_BLADE_SPINNING_GREEN, VOSSEL_DOUBLE_BLADE_SPINNING_PURPLE);

    [State("Weapons/Hand weapons")]
    static IEnumerator<Wait> HandWeapons(Stage stage) => Strike(stage, 12, TRESSIK_BLASTER, RIOT_CONTROL_BATON, WOODEN_STAFF, TONFA, KOLTREN, VOSSEL_KOLTREN);

    [State("Weapons/Thrown blades")]
    static IEnumerator<Wait> Thrown(Stage stage) => Shoot(stage, 17, VOSSEL_THROW_BLUE, VOSSEL_THROW_RED, VOSSEL_THROW_GREEN, VOSSEL_THROW_PURPLE, VOSSEL_THROW_AND_COMBAT_BLUE, VOSSEL_THROW_AND_COMBAT_RED);

    [State("Weapons/Thrown blades of fighters")]
    static IEnumerator<Wait> ThrownByFighters(Stage stage) => Shoot(stage, 17, VOSSEL_THROW_AND_COMBAT_GREEN, VOSSEL_THROW_AND_COMBAT_PURPLE,
        VOSSEL_THROW_AND_COMBAT_BLUE2, VOSSEL_THROW_AND_COMBAT_RED2, VOSSEL_THROW_AND_COMBAT_GREEN2, VOSSEL_THROW_AND_COMBAT_PURPLE2);

    [State("Weapons/Thrown double-ended blades")]
    static IEnumerator<Wait> ThrownDoubleEnded(Stage stage) => Shoot(stage, 17, VOSSEL_DOUBLE_BLADE_THROW_AND_COMBAT_BLUE, VOSSEL_DOUBLE_BLADE_THROW_AND_COMBAT_RED,
        VOSSEL_DOUBLE_BLADE_THROW_AND_COMBAT_GREEN, VOSSEL_DOUBLE_BLADE_THROW_AND_COMBAT_PURPLE);

    [State("Weapons/Bolts")]
    static IEnumerator<Wait> Bolts(Stage stage) => Shoot(stage, 5, BLASTER_BLUE, BLASTER_RED, BLASTER_GREEN, SHIELD_BLASTER_RED, ION_CANNON, STUNBLASTER_RED);

    [State("Weapons/Blades with bolts")]
    static IEnumerator<Wait> BladesWithBolts(Stage stage) => Shoot(stage, 5, VOSSEL_BLUE_AND_BLASTER, VOSSEL_RED_AND_BLASTER, VOSSEL_GREEN_AND_BLASTER, VOSSEL_PURPLE_AND_BLASTER);

    [State("Weapons/Salvos")]
    static IEnumerator<Wait> Salvos(Stage stage) => Shoot(stage, 5, BIG_BLASTER_BLUE, BIG_BLASTER_RED, BIG_BLASTER_GREEN, BIG_BLASTER4_BLUE, AREA_WIDE, AREA_PENETRATE);

    [State("Weapons/Missiles")]
    static IEnumerator<Wait> Missiles(Stage stage) => Shoot(stage, 6, ENERGYBALL, THROW_STONE, SPARVEX, ROCKET_LAUNCHER, STUNSHOCK_GREEN, HARPOON);

    [State("Weapons/Heavy missiles")]
    static IEnumerator<Wait> HeavyMissiles(Stage stage) => Shoot(stage, 6, AREA_CONVEX_MISSILE, AREA_CROSS_PROTON_BOMB, AREA_CONVEX_ENERGY_BALL, AREA_CROSS_BROMMET);

    [State("Weapons/Near attacks")]
    static IEnumerator<Wait> Near(Stage stage) => Strike(stage, 9, LIGHTNING, CHAIN, FLAME_THROWER, BLOW, SHOCK_PUSH, FLAME_THROWER_SWEEP);

    [State("Weapons/Healing")]
    static IEnumerator<Wait> Healing(Stage stage) => Strike(stage, 8, RECOVER_LIFE, RECOVER_MACHINE, RECOVER_MACHINE_LIGHTNING, RECOVER_LIFE_VOSSEL_BLUE, RECOVER_LIFE_VOSSEL_GREEN, FLAME_THROWER2);

    [State("Weapons/Siege platform")]
    static IEnumerator<Wait> SiegePlatform(Stage stage) => Strike(stage, 9, RIZIZOVO);

    [State("Weapons/Capital ship")]
    static IEnumerator<Wait> CapitalShip(Stage stage) => Strike(stage, 28, DRUMHALT);

    [State("Weapons/Gunship")]
    static IEnumerator<Wait> Gunship(Stage stage) => Strike(stage, 30, PALLISK_LASER);

    [State("Weapons/Giant")]
    static IEnumerator<Wait> Giant(Stage stage) => Strike(stage, 9, HUGE_CREATURE);

    /// <param name="moment">Steps after they have begun.</param>
    static IEnumerator<Wait> Strike(Stage stage, int moment, params Orvo.Battle.BattleDefine.WEAPON_TYPE[] weapons) => Show(stage, 0, moment, weapons);

    /// <summary>From afar.</summary>
    static IEnumerator<Wait> Shoot(Stage stage, int moment, params Orvo.Battle.BattleDefine.WEAPON_TYPE[] weapons) => Show(stage, 4, moment, weapons);

    static IEnumerator<Wait> Show(Stage stage, int distance, int moment, Orvo.Battle.BattleDefine.WEAPON_TYPE[] weapons)
    {
        var duel = new SampleDuel { Distance = distance };
        duel.AddStrikes(weapons);
        return duel.Show(stage, moment);
    }
}
