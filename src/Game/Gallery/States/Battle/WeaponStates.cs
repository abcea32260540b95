namespace Orvo.Gallery;

using Orvo.Battle;
using static Orvo.Battle.BattleDefine;
using static Orvo.Battle.BattleDefine.WEAPON_TYPE;

/// <summary>Every weapon at its best moment: on the left the viewer's card has it, on the right the opponent's.</summary>
static class WeaponStates
{
    const int Far = 3;

    [State("Weapons")]
    static IEnumerable<State> All() => Enum.GetValues<WEAPON_TYPE>().Select(weapon => Page(weapon, "", MomentOf(weapon)));

    /// <summary>The second good moment of shots: their hit.</summary>
    [State("Weapon hits")]
    static IEnumerable<State> Hits() =>
        from weapon in (WEAPON_TYPE[])[BLASTER_BLUE, BIG_BLASTER_RED, ION_CANNON, STUNBLASTER_RED, HARPOON, ROCKET_LAUNCHER, VOSSEL_THROW_GREEN, ENERGYBALL,
            THROW_STONE, SPARVEX, STUNSHOCK_GREEN, AREA_CROSS_PROTON_BOMB, AREA_CONVEX_ENERGY_BALL, AREA_CROSS_BROMMET]
        select Page(weapon, " hits", (Far, null));

    /// <returns>The distance between the sides, and the steps after the turn has begun.</returns>
    static (int Distance, int? Steps) MomentOf(WEAPON_TYPE weapon) => weapon switch
    {
        BLOW or NONE => (0, 3),
        SHOCK_PUSH or HUGE_CREATURE => (0, 7),
        LIGHTNING or CHAIN or FLAME_THROWER or FLAME_THROWER_SWEEP or FLAME_THROWER2 => (0, 9),
        RIZIZOVO => (0, 14),
        DRUMHALT => (0, 17),
        PALLISK_LASER => (Far, 26),
        ENERGYBALL or THROW_STONE or SPARVEX => (Far, 11),
        >= BIG_BLASTER_BLUE and <= BIG_BLASTER_GREEN => (Far, 4),
        BIG_BLASTER4_BLUE or AREA_WIDE or AREA_PENETRATE => (Far, 3),
        >= VOSSEL_BLUE_AND_BLASTER and <= VOSSEL_PURPLE_AND_BLASTER => (Far, 5),
        _ when SampleDuel.Heals(weapon) => (0, 9),
        _ => Weapon.All[weapon].Family switch
        {
            >= WEAPON_CATEGORY.VOSSEL_THROW and <= WEAPON_CATEGORY.VOSSEL_THROW_DOUBLE_BRADE => (Far, 17),
            <= WEAPON_CATEGORY.VOSSEL_OTHER or WEAPON_CATEGORY.KOLTREN => (0, weapon == VOSSEL_KOLTREN ? 7 : 6),
            _ => (Far, 6),
        },
    };

    static State Page(WEAPON_TYPE weapon, string more, (int Distance, int? Steps) moment) => new($"{(int)weapon:000} {weapon}", stage =>
    {
        var duel = new SampleDuel { Distance = moment.Distance, Caption = $"{(int)weapon}: {weapon}{more}" };
        AddStrikes(duel, weapon);
        return duel.Show(stage, moment.Steps);
    });

    /// <summary>
    /// Lets both sides strike. Cards that stand opposite hide each other: who can, strikes askew. The largest weapons have the
    /// board to themselves.
    /// </summary>
    static void AddStrikes(SampleDuel duel, WEAPON_TYPE weapon)
    {
        if (Weapon.All[weapon].Has(WeaponTrait.Giant))
        {
            duel.AddStrike(weapon, side: 1, column: 2, aim: 1);
            duel.AddCard(side: 0, column: 4);
            return;
        }

        int askew = weapon is LIGHTNING or CHAIN or FLAME_THROWER or FLAME_THROWER_SWEEP or FLAME_THROWER2 or SHOCK_PUSH or PALLISK_LASER
            or BIG_BLASTER4_BLUE or AREA_WIDE or AREA_PENETRATE ? 0 : 1;
        duel.AddStrike(weapon, side: 0, column: 1, aim: 1 + askew);
        if (weapon is not (RIZIZOVO or DRUMHALT or PALLISK_LASER))
            duel.AddStrike(weapon, side: 1, column: 4 - askew, aim: 4);
    }
}
