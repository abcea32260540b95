/*
 * Plays short scripted replays and checks what a player would see: the camera shot, effects,
 * gauges, craft and smoke. Play turns step texts into a script and starts it, then each test moves
 * game time on through ReplayRun and reads the state reached at that moment. Times add up, because
 * every wait begins where the one before it stopped, so the order of the asserts is part of each
 * test. The signed-in game is shared through the class fixture, and each ReplayRun begins it anew.
 */
namespace Orvo.Game.Tests;

/// <summary>What each kind of step shows, and for how long.</summary>
public class ChoreographyTests(SignedInGame game) : IClassFixture<SignedInGame>
{
    /// <summary>
    /// A side other than 1 or 2, an unknown effect such as ramming, and "-" all fall back to the
    /// idle shot for one second; side 3 gets that of ship 1. An attack with effect_vehicle_num=0
    /// also shows an idle shot, but keeps the 1.5 seconds of its kind.
    /// </summary>
    [Theory]
    [InlineData("1 power_up", "CameraWarshipCharge1", 2)]
    [InlineData("2 attack_near", "CameraBoardingShip2", 2)]
    [InlineData("2 deffence_near", "CameraWarshipDamage2", 2)]
    [InlineData("1 attack_vehicle", "CameraVehicleSet1", 3)]
    [InlineData("2 attack_vehicle_dogfight", "CameraVehicleAttack2", 1.5)]
    [InlineData("1 deffence_vehicle_dogfight", "CameraVehicleDamage1", 1.5)]
    [InlineData("1 deffence_vehicle param_sub=40", "CameraWarshipAttackLaser1", 2)]
    [InlineData("1 deffence_vehicle param_sub=down", "CameraWarshipIdle1", 2)]
    [InlineData("2 attack_approach_vehicle", "CameraVehicleShipAttack2", 1.5)]
    [InlineData("2 attack_approach_vehicle effect_vehicle_num=0", "CameraVehicleIdle2", 1.5)]
    [InlineData("2 attack_main", "CameraWarshipAttackKalvorin2", 2)]
    [InlineData("1 deffence_main", "CameraWarshipDamage1", 2)]
    [InlineData("2 -", "CameraWarshipIdle2", 1)]
    [InlineData("2 ramming", "CameraWarshipIdle2", 1)]
    [InlineData("3 attack_main", "CameraWarshipIdle1", 1)]
    public void EachStepHasItsShotAndLength(string step, string shot, double seconds)
    {
        var run = Play(step, "1 -");

        Assert.Equal(shot, run.Shot);
        // The tolerance of 0.04 allows for a little more than two steps of a sixtieth of a second.
        Assert.Equal(seconds, run.RunUntil(() => run.Turns.IsTurnEnd), 0.04);
        // Measured from the end of the turn, not from its start, so a step of 2 seconds brings the
        // next turn at about 2.3. The second step in the script is there to give a turn 2 to wait
        // for.
        Assert.Equal(0.3, run.RunUntil(() => run.Turns.Turn == 2), 0.04);
    }

    [Theory]
    [InlineData("1 -")]
    [InlineData("2 -")]
    public void ASingleIdleStepIsTheEncounterAndEnds(string step)
    {
        var run = new ReplayRun(game, ReplayRun.Script([step], "title_text=War")).Start();

        // A title is sent in the script, yet the header has to be empty during the encounter.
        Assert.Equal(("CameraWarshipStart", ""), (run.Shot, run.Replay.wcUiManager.HeaderTitle.text));
        run.RunUntil(() => run.Returns == 1);
    }

    [Theory]
    [InlineData("1 power_up param_main=50", "KalvorinCg")]
    [InlineData("1 power_up param_sub=50", "LaserCg")]
    [InlineData("1 recover", "EffRecover")]
    [InlineData("1 shield", "SheldCg")]
    [InlineData("1 deffence_vehicle", "Laser")]
    public void AnEffectEndsWithItsStepAndIsSeenAgain(string step, string name)
    {
        // The same step stands on both sides of an idle one, and the effect is looked up only
        // once, so the third turn has to show the very object that was switched off in the second.
        var run = Play(step, "2 -", step);
        var effect = run.Turns.player.Object.FindBelow(name)!;

        foreach (var (turn, isSeen) in new[] { (1, true), (2, false), (3, true) })
        {
            // Particles get 0.8 seconds to appear, whereas the idle turn is checked as soon as it
            // begins: by then the effect must be gone already.
            run.RunTo(turn, isSeen ? 0.8 : 0);
            Assert.Equal(isSeen, effect.IsOn && effect.All<Particles>().Any(static particles => particles.Count > 0));
        }
    }

    /// <summary>
    /// Ships start with a hull of 90 and a shield of 50, as set in ReplayRun.Script. A shield value
    /// of 40 therefore leaves the hull at 90 although 70 was sent, and a broken shield lets it drop
    /// to 55 only after the first second. An unreadable shield value holds the hull back as well,
    /// and hits on side 2 leave these gauges alone.
    /// </summary>
    [Theory]
    [InlineData("1", "param_shield=40 param_hp=70", 40, 90, 90)]
    [InlineData("1", "param_shield=shield_break param_hp=55", 0, 90, 55)]
    [InlineData("1", "param_shield=odd param_hp=55", 50, 90, 90)]
    [InlineData("1", "param_hp=ship_break", 50, 0, 0)]
    [InlineData("2", "param_shield=shield_break param_hp=55", 50, 90, 90)]
    public void TheHullMovesOnlyAloneOrAfterTheShieldHasBroken(string side, string values, int shield, int hullAfterASecond, int hull)
    {
        var run = Play($"{side} deffence_main {values}", "1 -");
        var gauges = run.Replay.wcUiManager.Gauges;

        run.Run(1);
        Assert.Equal(shield, gauges.GaugeShield.Value);
        Assert.Equal(hullAfterASecond, gauges.GaugeHp.Value, 1.5);
        // This makes 2.2 seconds in all, when the hull has to stand at its exact value and no
        // longer just near it.
        run.Run(1.2);
        Assert.Equal(hull, gauges.GaugeHp.Value);
    }

    [Fact]
    public void FightersAreLostOnceEachCloakedOnesFirstAndFireNoMore()
    {
        string[] steps =
        [
            "1 attack_vehicle effect_vehicle_num=4", "1 deffence_vehicle_dogfight effect_vehicle_num=3", "1 deffence_vehicle_dogfight effect_vehicle_num=8",
            "1 attack_approach_vehicle effect_vehicle_num=2", "1 attack_vehicle", "1 attack_vehicle_dogfight",
        ];
        var run = new ReplayRun(game, ReplayRun.Script(steps, "p1_vehicle1_is_cl=1")).Start();
        var fighters = run.Turns.player.VehicleList;
        // The fighter flagged in the script moves to the end of the list. The arrays below follow
        // this order, so their two false entries are Vehicle3 and Vehicle1.
        Assert.Equal(["Vehicle0", "Vehicle2", "Vehicle3", "Vehicle1"], fighters.Select(static fighter => fighter.Object.Name));

        run.RunTo(4, 0.5);
        Assert.Equal([true, true, false, false], fighters.Select(static fighter => fighter.EffLaser.Object.IsOn));
        run.RunTo(6, 0.5);
        Assert.Equal([true, true, false, false], fighters.Select(static fighter => fighter.model.Object.IsOn));
    }

    [Fact]
    public void OnlyTheFirstLaunchMakesCraftAndNoMoreThanFit()
    {
        // Ship 2 first launches without a number of pods and so gets none, and its later launch of
        // 2 adds none. Ship 1 asks for 7 pods and gets 3, and 12 vehicles become 9. The counts are
        // read right after the start, so craft for later turns exist before those turns play.
        var run = Play("2 attack_near", "2 attack_near effect_pod_num=2", "1 attack_near effect_pod_num=7", "2 attack_vehicle effect_vehicle_num=12");
        var player = run.Turns.player;
        var enemy = run.Turns.enemy;

        Assert.Equal((3, 0, 0, 9), (player.PodList.Count, enemy.PodList.Count, player.VehicleList.Count, enemy.VehicleList.Count));
        // The script puts this cannon at (2, 1, 0) for both sides; for ship 2 the x is mirrored.
        Assert.Equal(new Vector3(-2, 1, 0), enemy.Object.FindBelow("Laser")!.LocalPosition);
    }

    [Fact]
    public void TheSubCannonsPointAtTheOtherShip()
    {
        var run = Play("1 -", "2 -");
        Assert.All([run.Turns.player, run.Turns.enemy], ship =>
        {
            var aim = Vector3.Transform(Vector3.UnitZ, ship.Object.FindBelow("Laser")!.Rotation);
            // A positive product means less than 90 degrees between the aim and the way to the
            // other ship, so this checks the side it points to and not an exact angle.
            Assert.True(Vector3.Dot(aim, ship.enemy.Object.Position - ship.Object.Position) > 0);
        });
    }

    [Fact]
    public void AShieldThatBreaksUnderTheSalvoExplodesWithinTheDefenceStep()
    {
        var run = Play("1 attack_main", "2 deffence_main effect_size_shield=1 param_shield=shield_break", "1 -");
        var hit = run.Turns.enemy.Effects;

        run.Run(1.4);
        // The attack is still playing, but the camera is at the other ship's shield already, and
        // the hull's own hit effect must stay off.
        Assert.Equal(("CameraWarshipTShield2", true, false), (run.Shot, hit.TShield.Object.IsOn, hit.EffKalvorinDamage.Object.IsOn));
        Assert.Equal(2.8, run.RunUntil(() => hit.EffExplosion[1].Object.IsOn), 0.1);
        // The explosion comes about 4.2 seconds after the start (1.4 + 2.8). The third step has to
        // wait for it, or the turn would be 3 here.
        Assert.Equal(2, run.Turns.Turn);
    }

    [Theory]
    [InlineData("deffence_near", 2)]
    [InlineData("deffence_approach_vehicle", 0)]
    [InlineData("deffence_main", 0.6)]
    public void EachKindOfHitBreaksTheShipInItsOwnTime(string effect, double seconds)
    {
        var run = Play($"2 {effect} param_hp=ship_break");

        // A wait whose condition already holds returns 0, so the row with 0 expects the ship to
        // break as soon as the replay starts.
        Assert.Equal(seconds, run.RunUntil(() => run.Turns.enemy.WarShipAnim.State == "Kill"), 0.06);
        Assert.Equal("CameraWarshipIdle2", run.Shot);
    }

    [Fact]
    public void SmokeComesWithDamageAndGoesWithRepair()
    {
        // A hull of 30 lies between the default limits 50 and 10 and gives the middle smoke level;
        // 60 lies above both and gives none. The idle steps at the end provide the turn 4 at which
        // the smoke must be gone.
        var run = Play("1 deffence_near effect_size_explosion=1 param_hp=30", "1 recover param_hp=60", "1 -", "1 -");
        var smoke = run.Turns.player.Effects.EffSmoke;

        Assert.Equal([false, true, false], smoke.Select(static level => level.Object.IsOn));
        run.RunTo(4);
        Assert.DoesNotContain(smoke, static level => level.Object.IsOn);
    }

    /// <summary>
    /// For scripts without extra variables; tests that need some build their ReplayRun themselves.
    /// </summary>
    ReplayRun Play(params string[] steps) => new ReplayRun(game, ReplayRun.Script(steps)).Start();
}
