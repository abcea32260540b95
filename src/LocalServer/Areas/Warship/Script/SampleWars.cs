/*
 * Builds fixed replay scripts without playing a war. Each property starts a new builder through
 * Film, plays hand-written events into it and returns the finished script, so every read gives a
 * fresh one. The builder checks no sums: damage is in points and gauges are in per cent, and
 * whoever changes one number has to carry it through the later steps by hand.
 */
namespace Orvo.Server;

/// <summary>Scripts that show what the replay can do, for the demo page and the gallery.</summary>
static class SampleWars
{
    const WarSide Own = WarSide.Own, Enemy = WarSide.Enemy;

    static readonly ScriptShip Patience = new(3, "Long Patience", Main: 60, Sub: 30, Shield: 20, Hull: 80);
    static readonly ScriptShip Payday = new(4, "Last Payday", Main: 40, Sub: 50, Shield: 16, Hull: 74);

    public static WarScript Encounter => WarScript.Encounter(Patience, Payday);

    /// <summary>All thirteen effects, with an idle step, a cloaked fighter and a win.</summary>
    public static WarScript AllEffects => Film(Patience, Payday, static film =>
    {
        // 900 of 10,000 hull points are 9 per cent, which takes the hull from 80 to 89.
        film.Repair(Own, 900, hull: 89);
        film.RaiseShield(Own, 1000, shield: 40);
        film.ChargeCannons(Own, main: 180, sub: 30);
        // The sub cannon is the fuller one here, so the step shows it and leaves the main charge
        // out.
        film.ChargeCannons(Enemy, main: 40, sub: 100);
        film.Idle(Own);
        film.Board(Own, pods: 3, new ShipHit(0, 1200, Shield: 16, Hull: 62));
        film.Launch(Own, [new(2002), new(2007, IsCloaked: true), new(2001), new(2001)]);
        film.Launch(Enemy, [new(2003), new(2004), new(2011)]);
        film.Dogfight(ownLeft: 3, enemyLeft: 2);
        film.FireSubCannon(Enemy, chargeLeft: 50);
        // The shield's last 16 per cent are 800 of its 5,000 points; the other 400 points take the
        // hull from 62 to 58.
        film.Run(Own, survivors: 2, new ShipHit(800, 400, Shield: 0, Hull: 58));
        film.SubCannonDown(Own);
        film.Run(Enemy, survivors: 2, new ShipHit(1200, 0, Shield: 16, Hull: 89));
        film.FireMainCannon(Enemy, new ShipHit(800, 4000, Shield: 0, Hull: 49));
        // The hull has only 58 per cent left, so 7,200 points are more than enough; it is the 0
        // that makes the ship break.
        film.FireMainCannon(Own, new ShipHit(0, 7200, Shield: 0, Hull: 0));
    });

    public static WarScript Loss => Film(Patience with { Shield = 0, Hull = 28 }, Payday, static film =>
    {
        film.Board(Enemy, pods: 2, new ShipHit(0, 800, Shield: 0, Hull: 20));
        film.FireMainCannon(Enemy, new ShipHit(0, 4400, Shield: 0, Hull: 0));
    });

    public static WarScript Draw => Film(Patience with { Shield = 0, Hull = 6 }, Payday with { Shield = 0, Hull = 9 }, static film =>
    {
        film.Launch(Enemy, [new(2003)]);
        film.FireMainCannon(Own, new ShipHit(0, 4000, Shield: 0, Hull: 0));
        // These fighters were launched before the salvo, so they still strike although their own
        // ship is at 0. 600 points are the 6 per cent that the other hull has left, and both ships
        // end at 0.
        film.Run(Enemy, survivors: 1, new ShipHit(0, 600, Shield: 0, Hull: 0));
    });

    /// <summary>Both ships live on. Every charge and the sub cannon are used a second time.</summary>
    public static WarScript NoResult => Film(Patience, Payday with { Shield = 60 }, static film =>
    {
        for (int round = 1; round <= 2; round++)
        {
            film.Repair(Own, 450, hull: 80 + 5 * round);
            film.RaiseShield(Enemy, 1000, shield: 60 + 20 * round);
            film.ChargeCannons(Own, main: 60, sub: 60 + 20 * round);
            film.ChargeCannons(Enemy, main: 40 + 30 * round, sub: 50);
        }
        film.Launch(Enemy, [new(2004)]);
        film.FireSubCannon(Own, chargeLeft: 50);
        film.FireSubCannon(Own, chargeLeft: 0);
        // Without survivors the builder ignores the hit, so an empty one will do.
        film.Run(Enemy, survivors: 0, default);
        film.FireMainCannon(Own, new ShipHit(4000, 0, Shield: 20, Hull: 74));
    });

    static WarScript Film(ScriptShip own, ScriptShip enemy, Action<WarScriptBuilder> happen)
    {
        var film = new WarScriptBuilder(own, enemy);
        happen(film);
        return film.Build();
    }
}
