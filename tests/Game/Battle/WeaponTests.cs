/*
 * Plays short scripted battles step by step and checks when blows land, how long they hold up the
 * next turn, how far shots fly and what the struck cards show. Most tests go through the nested
 * Duel, which turns a list of weapons into a script, and whose Fight plays the second turn and
 * measures it. Its measurements mean something only after Fight, while Touched can be asked at any
 * time. Tests that need reflected shots, healing or weapons sent by the server write their own
 * script with SampleDuel.
 */
namespace Orvo.Battle.Tests;

using Orvo.Gallery;
using static Orvo.Battle.BattleDefine;
using static Orvo.Battle.BattleDefine.WEAPON_TYPE;

public sealed class WeaponTests
{
    /// <summary>
    /// The first turns steps of the world into seconds, so it has to agree with the rate at which
    /// the world steps; the second is the distance given to a duel between back rows.
    /// </summary>
    const int StepsASecond = 30, AsFarAsBackRows = 7;

    /// <summary>Weapons, seconds until the blow lands, and seconds for which the next turn waits.</summary>
    public static TheoryData<WEAPON_TYPE, float, float> Blows => new(
        new (WEAPON_TYPE[] Weapons, float Lands, float Holds)[]
        {
            ([VOSSEL_BLUE, VOSSEL_DARK, VOSSEL2_RED, VOSSEL2_BLUEGREEN, VOSSEL4_GREEN, VOSSEL_CROSS_PURPLE,
                VOSSEL_DOUBLE_BLADE_RED_2, VOSSEL_DOUBLE_BLADE_SPINNING_BLUE], 0.125f, 0.125f),
            ([RIOT_CONTROL_BATON, WOODEN_STAFF, TONFA, WEAPON_TYPE.KOLTREN, VOSSEL_KOLTREN, TRESSIK_BLASTER], 0.125f, 0.125f),
            ([VOSSEL_THROW_AND_COMBAT_BLUE, VOSSEL_THROW_AND_COMBAT_RED2, VOSSEL_DOUBLE_BLADE_THROW_AND_COMBAT_GREEN, VOSSEL_PURPLE_AND_BLASTER],
                0.125f, 0.125f),
            ([LIGHTNING, CHAIN, FLAME_THROWER, FLAME_THROWER_SWEEP], 0.125f, 0.125f),
            ([WEAPON_TYPE.BLOW, SHOCK_PUSH], 0, 0),
            ([HUGE_CREATURE, RIZIZOVO, DRUMHALT], 0, 0),
            ([PALLISK_LASER], 0.5f, 2),
        }
        .SelectMany(row => row.Weapons.Select(weapon => (weapon, row.Lands, row.Holds))));

    [Theory]
    [MemberData(nameof(Blows))]
    public void BlowsLandInTime(WEAPON_TYPE weapon, float lands, float holds)
    {
        using var duel = new Duel([weapon], distance: 0);
        duel.Fight();
        // Two and a half steps either way are allowed, about 0.083 seconds. For 0.125 the blow may
        // thus be seen at steps 2 to 6, that is 0.067 to 0.2 seconds. If nothing lands, Lands is
        // still NaN and the comparison fails.
        Assert.Equal(lands, duel.Lands, 2.5f / StepsASecond);
        Assert.Equal(holds, duel.Holds, 2.5f / StepsASecond);
    }

    /// <summary>Everybody strikes from afar, so that shots need their time.</summary>
    [Fact]
    public void EveryWeaponHitsAndLetsTheBattleGoOn()
    {
        // Three weapons share a battle to save time, each with its own striker and target. The
        // last group may be smaller, which is why the count is compared with the length of the
        // group and not with three.
        Assert.All(Enum.GetValues<WEAPON_TYPE>().Chunk(3), static weapons =>
        {
            using var duel = new Duel(weapons, distance: 3);
            duel.Fight();
            Assert.Equal(weapons.Length, duel.Touched);
            duel.Player.World.AssertNoErrors();
        });
    }

    [Fact]
    public void ABlowLandsEvenWhenItCanNotBeShown()
    {
        using var duel = new Duel([VOSSEL_BLUE, LIGHTNING, BLASTER_RED], distance: 0);
        // The cards have to be there before their animators can be taken away. Fight waits for the
        // same turn again, which is then already reached, and goes on from there.
        duel.Player.Until(() => duel.Player.Battle.Turn >= 1);
        foreach (var card in duel.Player.Battle.Deck)
            card?.effect_weapon_anim = null!;
        duel.Fight();
        Assert.Equal(3, duel.Touched);
    }

    /// <summary>The strikes go from back row to back row, at both ends of the slider that sets the speed.</summary>
    [Theory]
    [InlineData(-3)]
    [InlineData(0)]
    public void EveryShotFliesAllTheWayToItsTarget(int speed)
    {
        // A weapon counts as shooting if it names a bolt or if its attack is called a missile or a
        // throw; a weapon that throws without naming a bolt would otherwise be left out.
        var shots = Weapon.All.Values.Where(weapon => weapon.Type != TRESSIK_BLASTER // fires only with its bearer's skill
            && (weapon.Bolt.Length > 0 || weapon.Attack.StartsWith("missile") || weapon.Attack.EndsWith("throw")));
        Assert.All(shots.Select(weapon => weapon.Type).Chunk(3), weapons =>
        {
            using var duel = new Duel(weapons, AsFarAsBackRows, speed);
            duel.Fight();
            // A miss is the smallest depth that was left between a shot and its target, and it is
            // negative once the shot has passed. Exactly one shot for each weapon must come within
            // 0.01 or go beyond.
            Assert.Equal(weapons.Length, duel.Misses.Count(miss => miss < 0.01f));
        });
    }

    [Theory]
    [InlineData(ACTION_RESULT.REFLECT_DAMAGE)]
    [InlineData(ACTION_RESULT.REFLECT_AVOID)]
    public void AShotThatIsSentBackFliesAllTheWay(ACTION_RESULT result)
    {
        var sample = new SampleDuel { Distance = AsFarAsBackRows };
        // Arguments are evaluated from left to right, so the shooter becomes unit 0 and the target
        // unit 1. The loop below measures from unit 0.
        sample.AddAction(sample.AddCard(0, 2, BLASTER_BLUE), sample.AddCard(1, 2), result, life: 60);
        using var player = new BattlePlayer(sample.ToScript(), speed: 0);
        // The way back is told from the way out by the farthest point so far: only a shot nearer
        // than that is returning. With ways of 2, 5, 4 and 0, farthest stays at 5 and nearest goes
        // from 4 to 0.
        float farthest = 0, nearest = float.MaxValue;
        player.Until(() => player.Battle.Turn >= 2);
        for (int step = 0; step < 3 * StepsASecond; step++)
        {
            player.World.Step();
            foreach (var shot in player.World.All<BattleCollisionBullet>())
            {
                float way = shot.Object.Position.Z - player.Battle.GetCard(0)!.obj.Position.Z;
                farthest = Math.Max(farthest, way);
                nearest = way < farthest ? Math.Min(nearest, way) : nearest;
            }
        }

        // The shot must come back to the depth of its shooter and at most 1 behind it. One that
        // never turns leaves nearest at float.MaxValue and fails here.
        Assert.InRange(nearest, -1, 0.01f);
    }

    /// <summary>The salvo takes a third of its time to the first target.</summary>
    [Theory]
    [InlineData(AREA_PENETRATE, true)]
    [InlineData(AREA_WIDE, false)]
    public void APenetratingSalvoIsSeenBehindItsFirstTarget(WEAPON_TYPE weapon, bool isSeen)
    {
        using var duel = new Duel([weapon], distance: 1);
        duel.Player.Until(() => duel.Touched > 0);
        // Ten steps after the first touch the penetrating salvo must still be lit in full, and the
        // wide one must not. Single also demands that there is just one bullet in the world at
        // that time.
        duel.Player.World.Run(StepsASecond / 3);
        var bolt = duel.Player.World.All<BattleCollisionBullet>().Single().Object.Children[0];
        Assert.Equal(isSeen, bolt.IsOn && BattleUtil.GetShaderFloat(bolt, "_Alpha") == 1);
    }

    [Fact]
    public void WhoeverHealsHimselfDoesNotStrike()
    {
        var duel = new SampleDuel();
        // Weapons that strike stand beside NONE and RECOVER_LIFE, since healing has to look the
        // same with each of them: the life goes from 50 to 80 and the status shows "RecoverLife".
        WEAPON_TYPE[] weapons = [NONE, WEAPON_TYPE.BLOW, VOSSEL_BLUE, BLASTER_RED, RECOVER_LIFE];
        foreach (var (column, weapon) in weapons.Index())
        {
            int card = duel.AddCard(0, column, weapon, ("init_hp", 50));
            duel.AddAction(card, card, ACTION_RESULT.RECOVER, life: 80);
        }

        // The opponent is added last, so that the healers keep units 0 to 4, which are looked up
        // below.
        duel.AddCard(1, 0);
        using var player = new BattlePlayer(duel.ToScript());
        player.Until(() => player.Battle.Turn >= 2);
        Assert.All(Enumerable.Range(0, weapons.Length), unit =>
        {
            var card = player.Battle.GetCard(unit)!;
            Assert.Equal(("RecoverLife", 80), (card.plus_status.anim.State, card.Life));
        });
    }

    /// <summary>A shot without a flash is the server's wish, so no weapon is reported as missing.</summary>
    [Theory]
    [InlineData("Explosion")]
    [InlineData("")]
    public void ASentShotHitsAsTheServerSaysAndNeverFlashes(string hit)
    {
        const WEAPON_TYPE sent = (WEAPON_TYPE)10009;
        var duel = new SampleDuel();
        duel.AddAction(duel.AddCard(0, 2, sent), duel.AddCard(1, 2), ACTION_RESULT.DAMAGE, life: 60);
        using var player = new BattlePlayer(duel.ToScript());
        // The weapon's number gets its meaning from this list, so the list has to be in place
        // before the battle plays the strike. The empty hit_anim in the second case means that no
        // effect is to be shown on the target.
        player.Battle.AddWeaponList =
            AdditionalWeapon.AllIn(Json.Read($$"""[{"weapon_type": {{(int)sent}}, "pattern": 1, "attack_anim": "Rocket", "speed": 0.2, "hit_anim": "{{hit}}"}]"""));
        List<string> notes = [];
        // Listening starts before the battle is played on, for a missing weapon would be noted
        // while the shot is prepared or lands.
        player.World.Log.Written += entry => notes.Add(entry.Message);

        player.Until(() => player.Battle.GetCard(1) is { LastBlow: > 0 });
        player.World.Run(2);
        var target = player.Battle.GetCard(1)!;
        Assert.DoesNotContain(notes, static note => note.Contains("MISSING"));
        Assert.DoesNotContain(player.World.All<Flourish>(), light => light.Object.Parent == target.obj);
        // An effect that is switched off counts as an empty name, so one comparison covers both
        // cases: "Explosion" must be playing, and for "" the effect must be off.
        Assert.Equal(hit, target.effect_obj.IsActive ? target.effect_anim.State : "");
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 7)]
    public void OnlyTheOwnGunshipsSparksLieAmongTheCards(int side, int order)
    {
        var duel = new SampleDuel();
        duel.AddStrike(PALLISK_LASER, side, column: 2, aim: 2);
        using var player = new BattlePlayer(duel.ToScript());
        // The laser is looked up by name right after this, so the battle has to run until
        // something with a sorting order has appeared.
        player.Until(() => player.World.All<Utils.RendererSortingOrder>().Any());
        Assert.Equal(order, player.World.Find("PalliskLaser")!.Get<Engine.Particles>()!.order);
    }

    /// <summary>Cards strike those opposite, at once when the turn begins.</summary>
    sealed class Duel : IDisposable
    {
        /// <summary>How near each shot has come to its target, in depth.</summary>
        readonly Dictionary<int, float> _misses = [];

        /// <summary>
        /// Strikers stand in every second column: three weapons take columns 0, 2 and 4, with aims
        /// 1, 3 and 5. More weapons than a row has room for can't be tested at once, hence the
        /// groups of three above.
        /// </summary>
        public Duel(WEAPON_TYPE[] weapons, int distance, int speed = 0)
        {
            var sample = new SampleDuel { Distance = distance };
            for (int i = 0; i < weapons.Length; i++)
                sample.AddStrike(weapons[i], side: 0, column: 2 * i, aim: 2 * i + 1);
            Player = new BattlePlayer(sample.ToScript(), speed);
        }

        public BattlePlayer Player { get; }

        /// <summary>
        /// Seconds from the start of the second turn until the first card is touched; NaN as long
        /// as none is.
        /// </summary>
        public float Lands { get; private set; } = float.NaN;

        /// <summary>
        /// Seconds from the start of the second turn until the weapons let go of the battle; 0 if
        /// they never held it.
        /// </summary>
        public float Holds { get; private set; }

        public IEnumerable<float> Misses => _misses.Values;

        /// <summary>Cards that have felt a result.</summary>
        public int Touched
        {
            get
            {
                int count = 0;
                foreach (var card in Player.Battle.Deck)
                    count += card is { LastBlow: > 0 } ? 1 : 0;
                return count;
            }
        }

        /// <summary>
        /// Plays up to the second turn and then four seconds more, measuring at each step. IsPrompt
        /// is set between the two turns, so that it is in force when the strikes begin; set later,
        /// the times would no longer count from the start of the turn. It ends by checking that no
        /// weapon still holds up the battle.
        /// </summary>
        public void Fight()
        {
            var battle = Player.Battle;
            Player.Until(() => battle.Turn >= 1);
            battle.Weapons.IsPrompt = true;
            Player.Until(() => battle.Turn >= 2);
            for (int step = 0; step < 4 * StepsASecond; step++)
            {
                // Looked at before the world steps, so step 0 is the very start of the turn. A
                // touch first seen at step 4 gives 4 / 30, about 0.133 seconds; later touches
                // change nothing.
                if (float.IsNaN(Lands) && Touched > 0)
                    Lands = step / (float)StepsASecond;
                // Overwritten for as long as something runs, so the last such step remains. If the
                // count is above zero at steps 0 to 3, Holds ends as 4 / 30 seconds.
                if (battle.Weapons.CoroutineCount.Count > 0)
                    Holds = (step + 1) / (float)StepsASecond;
                Player.World.Step();
                // Shots fly towards greater depth, so the target's depth less the shot's is the
                // way still to go. Unit 1 stands for all targets, which holds only while they
                // share one row. The smallest value is kept by bulletid, since a shot is gone from
                // the world after its flight.
                foreach (var shot in Player.World.All<BattleCollisionBullet>())
                    _misses[shot.bulletid] = Math.Min(_misses.GetValueOrDefault(shot.bulletid, float.MaxValue), DepthOf(1) - shot.Object.Position.Z);
            }

            Assert.Equal(0, battle.Weapons.CoroutineCount.Count);
        }

        public void Dispose() => Player.Dispose();

        float DepthOf(int unit) => Player.Battle.GetCard(unit)!.obj.Position.Z;
    }
}
