namespace Orvo.Battle.Tests;

using static Orvo.Battle.BattleDefine.ACTION_RESULT;
using static Orvo.Battle.BattleDefine.WEAPON_TYPE;

/// <summary>Turns that put everything at once on the board, played to the end: it must stand as the script counts.</summary>
public sealed class HardBattleTests
{
    static readonly Dictionary<string, Action<ScriptMaker>> Battles = new()
    {
        ["moves"] = static script =>
        {
            var row = Enumerable.Range(0, 4).Select(column => script.Add(0, (0, column))).ToArray();
            script.Add(1, (0, 0));
            script.NextTurn();
            for (int i = 0; i < 4; i++) // each takes the place of the next one
                script.Move(row[i], 0, i + 1);
            script.NextTurn();
            int a = row[0].Column;
            int b = row[3].Column;
            script.Move(row[0], 0, b);
            script.Move(row[3], 0, a);
            script.Move(row[1], 0, row[1].Column);
            script.Move(row[2], 1, 5);
            script.Move(row[2], 2, 0);
        },
        ["reinforcements"] = static script =>
        {
            var own = script.Add(0, (0, 2), BLASTER_BLUE);
            var other = script.Add(1, (0, 2), VOSSEL_RED);
            var late = script.Add(0, null, floats: true);
            var blade = script.Add(0, null, VOSSEL_BLUE);
            var far = script.Add(1, null, BLASTER_RED);
            script.NextTurn();
            script.Enter(late, 1, 1);
            script.Move(late, 2, 4);
            script.Enter(far, 1, 5);
            script.Act(own, (other, DAMAGE, 30));
            script.NextTurn();
            script.Move(own, 1, 2);
            script.Enter(blade, 0, 2);
            script.Act(far, (late, DAMAGE, 45));
            script.Act(blade, (other, DAMAGE, 10), (far, DAMAGE, 5));
        },
        ["many blows"] = static script =>
        {
            var own = Enumerable.Range(0, 5).Select(column => script.Add(0, (0, column), column % 2 == 0 ? BLASTER_BLUE : VOSSEL_GREEN)).ToArray();
            var victim = script.Add(1, (0, 0));
            var strong = script.Add(1, (0, 2));
            var crowd = script.Add(1, (1, 4), BLASTER_RED, stacks: 6);
            script.NextTurn();
            foreach (var attacker in own)
                script.Act(attacker, (strong, DAMAGE, 15));
            script.NextTurn();
            script.Act(own[0], (victim, DEFEAT, 100));
            script.Act(own[1], (victim, DEFEAT, 100));
            script.Act(own[2], (crowd, DEFEAT, 250));
            script.Act(own[3], (crowd, DAMAGE, 20));
            script.Act(victim, (own[0], DAMAGE, 12));
            script.NextTurn();
            script.Act(own[4], (crowd, DEFEAT, 900));
        },
        ["shots"] = static script =>
        {
            var own = script.Add(0, (0, 0), BLASTER_BLUE);
            var second = script.Add(0, (0, 1), BLASTER_GREEN);
            var wide = script.Add(0, (0, 3), AREA_PENETRATE);
            var blade = script.Add(1, (0, 5), VOSSEL_CROSS_RED);
            var shield = script.Add(1, (0, 4), SHIELD_BLASTER_RED);
            var third = script.Add(1, (1, 2));
            script.NextTurn();
            script.Act(own, (blade, REFLECT_DAMAGE, 35));
            script.Act(second, (blade, AVOID, 0));
            script.Act(wide, (third, DAMAGE, 25), (blade, AVOID, 0), (shield, DAMAGE, 60));
            script.NextTurn();
            script.Act(second, (blade, REFLECT_AVOID, 0));
            script.Act(own, (shield, DEFEND_BY_RAY_SHIELD, 0));
            script.NextTurn();
            script.Act(own, (blade, REFLECT_DEFEAT, 80));
        },
        ["blows sent back"] = static script =>
        {
            var blade = script.Add(0, (0, 0), VOSSEL_BLUE);
            var wide = script.Add(0, (0, 1), AREA_WIDE);
            var bomber = script.Add(0, (1, 3), AREA_CROSS_BROMMET);
            var mirror = script.Add(1, (0, 5), VOSSEL_RED);
            var other = script.Add(1, (0, 4));
            script.NextTurn();
            script.Act(blade, (mirror, REFLECT_DAMAGE, 35)); // there is no shot to carry it
            script.Act(wide, (other, DAMAGE, 10), (mirror, REFLECT_DAMAGE, 20)); // nor for any target but the first
            script.Act(bomber, (mirror, REFLECT_DAMAGE, 5));
            script.Act(bomber, (other, REFLECT_DAMAGE, 5));
            script.NextTurn();
            script.Act(blade, (mirror, REFLECT_DEFEAT, 65));
        },
        ["healing"] = static script =>
        {
            var healer = script.Add(0, (1, 0), RECOVER_LIFE);
            var hurt = script.Add(0, (0, 0));
            var crowd = script.Add(0, (0, 1), stacks: 3);
            var rival = script.Add(1, (0, 0), BLASTER_RED);
            var other = script.Add(1, (0, 1));
            script.NextTurn();
            script.Act(rival, (hurt, DAMAGE, 70));
            script.Act(other, (crowd, DAMAGE, 80));
            foreach (var (first, target) in new[] { (rival, hurt), (other, crowd), (other, hurt) }) // the blow may land before the help has come
            {
                script.NextTurn();
                script.Act(healer, (target, RECOVER, 40));
                script.Act(first, (target, DAMAGE, 15));
            }
        },
        ["vehicles"] = static script =>
        {
            var small = script.Add(0, (0, 0), width: 2);
            var long1 = script.Add(0, (0, 2), width: 1, depth: 3);
            var large = script.Add(0, (0, 3), BIG_BLASTER_BLUE, width: 3, depth: 3, floats: true);
            var wide = script.Add(1, (0, 0), BIG_BLASTER_RED, width: 6, depth: 2, floats: true);
            var flat = script.Add(1, (2, 4), width: 4);
            script.NextTurn();
            script.Act(large, (wide, DAMAGE, 40), (flat, DAMAGE, 20));
            script.Act(wide, (small, DEFEAT, 100), (long1, DAMAGE, 50));
            script.NextTurn();
            script.Move(long1, 0, 1);
            script.Act(large, (wide, DEFEAT, 100));
        },
    };

    public static TheoryData<string> Names => [.. Battles.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void TheBoardStandsAsTheScriptCounts(string name)
    {
        var cases = from isTurned in (bool[])[false, true] from speed in Enumerable.Range(-3, 6) select (isTurned, speed);
        Assert.All(cases, x =>
        {
            using var player = Start(name, x.isTurned, x.speed, out var script);
            player.PlayToEnd();
            player.CheckBoard(script.Units);
            player.World.AssertNoErrors();
        });
    }

    [Theory]
    [MemberData(nameof(Names))]
    public void ItStandsSoWhenThePlayerHasAskedForItAgainAtAnyMoment(string name)
    {
        Assert.All((int[])[0, 7, 14, 21, 28, 35], delay =>
        {
            using var player = Start(name, isTurned: delay % 2 == 1, speed: -3, out var script);
            player.Until(() => player.Battle.Turn >= 1);
            for (int i = 0; i < delay; i++)
                player.World.Step();
            player.Battle.ReplayStart();
            player.PlayToEnd();
            player.CheckBoard(script.Units);
            player.World.AssertNoErrors();
        });
    }

    [Fact]
    public void ACardThatMovesWhileItIsStillThrownBackEndsInItsCell()
    {
        var script = new ScriptMaker();
        var pusher = script.Add(0, (0, 0), SHOCK_PUSH);
        var pushed = script.Add(1, (0, 0));
        script.NextTurn();
        script.Act(pusher, (pushed, SHOCK_PUSH_DAMAGE, 10));
        script.NextTurn();
        script.Move(pushed, 1, 0);
        using var player = new BattlePlayer(script.ToScript());
        player.PlayToEnd();
        player.World.Run(30);
        Assert.Equal(CardPlace.DepthOf(1, 1), player.Battle.GetCard(pushed.Number)!.obj.LocalPosition.Z, 0.001f);
    }

    [Fact]
    public void ABattleWithoutUnitsComesToItsEnd()
    {
        using var player = new BattlePlayer(new ScriptMaker().ToScript());
        player.PlayToEnd();
        player.World.AssertNoErrors();
    }

    static BattlePlayer Start(string name, bool isTurned, int speed, out ScriptMaker script)
    {
        script = new ScriptMaker { IsTurned = isTurned };
        Battles[name](script);
        return new BattlePlayer(script.ToScript(), speed);
    }
}
