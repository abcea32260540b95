/*
 * Plays runs of operations through the server's own pages and calls, from entering to a sector's
 * end, an escape or a defeat. InitializeAsync signs up a player, enters and opens the board, so
 * each test begins in sector 1 with a page at hand. Edit writes a situation straight into the
 * stored run, Post and Follow use the callbacks of the page that was opened last, and Run reads
 * back what was stored. Open must be called again after a change that the next callback has to
 * know of.
 */
namespace Orvo.Server.Tests;

using System.Web;

public sealed class OperationTests : IAsyncLifetime
{
    /// <summary>
    /// The attack aims at 2_1, beside the cell where a run begins, so tests first move an enemy
    /// there.
    /// </summary>
    static readonly (string, string) Recover = ("recover_button_flag", "true"), Skip = ("battle_skip_flag", "1"), Attack = ("battle_map_enemy", "2_1");

    readonly TestServer _server = new();
    TestPlayer _player = null!;
    /// <summary>
    /// The variables of the board as last opened by Open. It is not refreshed by posts, which lets
    /// tests act from an outdated page.
    /// </summary>
    JsonNode _page = null!;

    OperationRun Run => _player.Stored.GalacticOps.Run!;

    int Energy => Growth.Energy(_player.Stored, _server.Clock.GetUtcNow());

    public async ValueTask InitializeAsync()
    {
        _player = await TestPlayer.SignUp(_server);
        await _player.Submit("operations/enter");
        await Open();
    }

    public ValueTask DisposeAsync()
    {
        _server.Dispose();
        return ValueTask.CompletedTask;
    }

    [Fact]
    public async Task EnteringCostsOnceAndTheRunOutlivesARestart()
    {
        await Post(("moved0", "undefined"), ("moved1", "2_1"));
        await _player.Submit("operations/enter");
        // The first entry takes 10 of 52 energy; the second finds the run still open and takes
        // nothing. The one step shows as 99 HP.
        Assert.Equal(52 - 10, Energy);

        string before = Board(await Open());
        _server.Restart();
        Assert.Equal(before, Board(await Open()));
        Assert.Equal(("99", "2"), ($"{_page["hp_now"]}", $"{_page["player_position_x"]}"));

        static string Board(JsonNode page) =>
            string.Join(' ', page.AsObject().Where(pair => pair.Key.Contains("map")).Select(pair => $"{pair.Key}={pair.Value}"));
    }

    [Fact]
    public async Task AWalkThatIsLeftCountsAndKeepsTheTurnOpen()
    {
        Edit(run => run.Items.Add(new Find(new(2, 1), FindKind.Gold)));
        // The first empty post after opening plays the board's opening and doesn't end a turn,
        // which is why Turn is still 0 further down.
        await Post();
        string leave = PathOf("leave");
        for (int i = 0; i < 2; i++) // the second is a retry
            await _player.PostForPage(leave, ("moved0", "undefined"), ("moved1", "2_1"), ("moved2", "3_1"));

        await Open();
        // Although the walk was sent twice, it counts once: two steps, 2 HP and one gold
        // container.
        Assert.Equal(("3", "98", "1", "2"), ($"{_page["player_position_x"]}", $"{_page["hp_now"]}", $"{_page["item4_num"]}", $"{_page["pc_step_count"]}"));
        Assert.Contains("Paused in sector 1. Your", await _player.Text("quest/top"));

        await _player.PostForPage(PathOf("leave"), ("moved1", "2_1"));
        Assert.Equal("3", $"{(await Open())["pc_step_count"]}");
        await Post();
        // Three steps are already taken in this turn by the walks that were left, so two more are
        // refused and the turn stays open.
        Assert.StartsWith("is_event_end=1", await Post(("moved1", "2_1"), ("moved2", "1_1")));
        Assert.Equal(0, Run.Turn);
        await Post(); // ends the turn with the steps that were taken
        Assert.Equal((1, 0), (Run.Turn, Run.StepsTaken));
    }

    [Fact]
    public async Task ARetryGetsTheLostAnswerAndANewRecoveryIsPaidAgain()
    {
        Edit(run => run.Hp = 10);
        await Post();
        string first = await Post(Recover);
        // The same recovery with post_cnt 1 gets the first answer word for word and isn't charged;
        // post_cnt 2 below makes it a new one.
        Assert.Equal(first, await Post(Recover, ("post_cnt", "1")));
        // A recovery brings 30 HP for 5 energy and ends the turn: 10 to 40 HP, and 42 to 37 energy
        // after the entry fee.
        Assert.Equal((40, 37, 1), (Run.Hp, Energy, Run.Turn));
        // The answer carries the HP from before the recovery.
        Assert.Contains("hp_now=10&", first);

        await Post(Recover, ("post_cnt", "2"));
        Assert.Equal((70, 32, 2), (Run.Hp, Energy, Run.Turn));
    }

    [Fact]
    public async Task WhatCantBePaidOrComesFromAnOldPageChangesNothing()
    {
        Edit(run => run.Enemies[0].Cell = new(2, 1));
        // Leaves 4 energy, one short of a recovery, and 1 battle point, too few for a boosted
        // attack.
        _player.Edit(account => (account.Energy, account.Battle) = (new Gauge(4, _server.Clock.GetUtcNow()), new Gauge(1, _server.Clock.GetUtcNow())));
        string before = File.ReadAllText(_player.AccountFile);
        Assert.All(
            [await Post(Recover), await Post(Attack, Skip, ("battle_boost_flag", "true")), await Post(Attack, Recover), await Post(("battle_map_enemy", "x"))],
            reply => Assert.StartsWith("is_event_end=1", reply));
        Assert.Equal(before, File.ReadAllText(_player.AccountFile));

        // Opens the board without storing it in _page, so the next post comes from a page that is
        // no longer the latest.
        await _player.Text("operations/map");
        Assert.StartsWith("is_event_end=1", await Post());
    }

    [Theory]
    [InlineData("ep_end", "Not enough EP")]
    [InlineData("bp_end", "Not enough BP")]
    public async Task WhosePointsHaveComeBackMeanwhileSeesTheBoardAgain(string exit, string title)
    {
        _player.Edit(account => account.Energy = account.Battle = new Gauge(0, _server.Clock.GetUtcNow()));
        Assert.Contains(title, await Follow(exit));
        _server.Clock.Pass(TimeSpan.FromMinutes(30));
        // Half an hour refills enough for the exit to lead back to the board instead of the
        // message.
        Assert.Equal("/operations/map", (await _player.Fetch(PathOf(exit))).Headers.Location?.AbsolutePath);
    }

    [Theory]
    [InlineData(1, "each one beside you costs 6 HP.")]
    [InlineData(2, "take your containers home there, or go on.")]
    [InlineData(3, "each one beside you costs 10 HP.")]
    [InlineData(7, "each one beside you costs 18 HP.")]
    public async Task ASectorBeginsWithWhatIsNewInIt(int sector, string tip)
    {
        // Where the tip names a blow, it grows by 2 HP a sector: 6 in sector 1, 10 in sector 3 and
        // 18 in sector 7.
        Edit(run => run.Sector = sector);
        Assert.EndsWith(tip, HttpUtility.ParseQueryString(await Post())["outcome_tip"]);
    }

    [Fact]
    public async Task ANewcomerIsDescribedAsWhenTheBoardOpensAgain()
    {
        // Turns count from 0, so this is the fifth, the one that brings a newcomer. It joins at
        // the end of Enemies, where the test looks for it.
        Edit(run => (run.Turn, run.Revealed) = (4, [.. Enumerable.Range(1, 9).Select(x => $"{x}_1")]));
        await Post();
        var reply = HttpUtility.ParseQueryString(await Post(("moved1", "2_1")));
        string newcomer = $"p{Run.Enemies[^1].Number}_";
        await Open();
        Assert.All(["name", "lvl", "cost", "life", "encount_comment"], key => Assert.Equal($"{_page[newcomer + key]}", reply[newcomer + key]));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task AWatchedAttackTakesEffectOnceWhenTheBoardOpensAgain(bool seesBattle)
    {
        Edit(run => run.Enemies[0].Cell = new(2, 1));
        // With the skip flag at 0 the battle is fought but its effect waits in the run, so that
        // the player can watch it first.
        Assert.Contains("turn1_action=pcaction", await Post(Attack, ("battle_skip_flag", "0")));
        if (seesBattle)
        {
            Assert.Contains("scene=Battle", await Follow("battle"));
            // The battle is shown once; following the same callback again must not replay it.
            Assert.DoesNotContain("scene=Battle", await Follow("battle"));
            Assert.Contains("is beaten: 200 credits", await _player.Text("operations/outcome"));
        }
        // The beaten enemy still stands on the reopened board, because the first post below is
        // what plays the attack out.
        Assert.Equal("2", $"{(await Open())["map_enemy2_1"]}");

        Assert.Matches("turn1_action=attack.*turn2_action=damage.*turn3_action=item_appear", await Post());
        Assert.Contains("turn1_action=pcaction", await Post());
        // The attack cost 5 HP, and the reward of 200 came on top of 3000 credits once, whether or
        // not the battle was watched.
        Assert.Equal((95, 3200, 3), (Run.Hp, _player.Stored.Credits, Run.Enemies.Count));
        Assert.Equal((1, new Reward(Credits: 200, Experience: 20)), (_player.Stored.Wins, Run.Earned));
        Assert.All(["daily_battle", "daily_wins"], key => Assert.Equal(1, _player.Stored.Goals.Single(goal => goal.Key == key).Done));
    }

    [Theory]
    [InlineData("event", 1, 3000, 120, 3000)]
    [InlineData("event", 0, 3000, 120, 2700)]
    [InlineData("event", 0, 299, 40, 299)]
    [InlineData("event_cancel", 1, 3000, 40, 3000)]
    public async Task TheTraderLeavesWhateverComesOfIt(string answer, int signals, int credits, int hp, int creditsLeft)
    {
        // Away from the trader's cell the answer does nothing, so he is still there.
        await Follow(answer);
        Assert.NotNull(Run.Trader);
        await Open();
        _player.Edit(account => account.Credits = credits);
        // On his cell a signal container pays for healing up to HpMax. Without one it costs 300
        // credits, so 299 buy nothing and 40 HP stay 40. He leaves in each case, and the second
        // answer changes nothing more.
        Edit(run => (run.Cell, run.Hp, run.HpMax, run.Containers[FindKind.Signal]) = (run.Trader!.Value, 40, 120, signals));
        await Follow(answer);
        await Follow(answer);
        Assert.Equal((hp, creditsLeft, null), (Run.Hp, _player.Stored.Credits, Run.Trader));
    }

    [Fact]
    public async Task OnlyACheckPointPaysAndOnlyOnce()
    {
        await Follow("next");
        Assert.Equal(1, Run.Sector);
        // Cell 9_9 ends the first sector but is no check point, so the escape below neither pays
        // nor ends the run.
        Edit(run => (run.Cell, run.Turn, run.StepsTaken, run.Containers) = (new(9, 9), 4, 2, new() { [FindKind.Bronze] = 2, [FindKind.Silver] = 1, [FindKind.Gold] = 3 }));
        await Open();
        await Follow("escape");
        await Open();
        await Follow("next");
        // The repeated call must not skip a sector: the run reaches sector 2, with its turn and
        // steps back at 0.
        await Follow("next");
        Assert.Equal((2, 0, 0, 3000), (Run.Sector, Run.Turn, Run.StepsTaken, _player.Stored.Credits));

        Edit(run => run.Cell = new(1, 9));
        Assert.Equal("check", $"{(await Open())["goal_point"]}");
        // The containers came along from sector 1 and are paid here, 500 credits among them. The
        // second escape finds nothing left to pay.
        await Follow("escape");
        await Follow("escape");
        Assert.Equal((3500, 56, 2), (_player.Stored.Credits, _player.Stored.Crystals, _player.Stored.GalacticOps.DeepestSector));
    }

    [Fact]
    public async Task ASectorEndsOnTheBoardWhereItHasBegun()
    {
        // The run keeps its own board, so the page is 2 cells wide and the sector can be ended on
        // its G at 2_1. The next sector is loaded from the current maps, 9 wide.
        Edit(run => (run.Board, run.Cell) = (["SG"], new(2, 1))); // stands in for a map that a newer version has changed
        Assert.Equal("2", $"{(await Open())["map_scale_x"]}");
        await Follow("next");
        Assert.Equal((2, "9"), (Run.Sector, $"{(await Open())["map_scale_x"]}"));

        // A run of an earlier version, on what is a wall now
        Edit(run => (run.Board, run.Cell, run.Containers[FindKind.Gold], run.Attack) = ([], new(9, 4), 3, new(new(9, 5), IsFull: false)));
        // With no board stored, opening takes the current map: the player is put on 9_1, the gold
        // stays and the waiting attack is dropped.
        await Open();
        Assert.Equal(("9", "1", "3"), ($"{_page["player_position_x"]}", $"{_page["player_position_y"]}", $"{_page["item4_num"]}"));
        Assert.Null(Run.Attack);
    }

    [Theory]
    [InlineData("status")]
    [InlineData("leave")]
    public async Task TheGoalsLightIsForgottenWithItsSector(string post)
    {
        Assert.Equal("0", $"{_page["goal_seen"]}");
        await _player.PostForPage(PathOf(post), ("goal_seen", "true"));
        Edit(run => run.Cell = new(9, 9));
        Assert.Equal("1", $"{(await Open())["goal_seen"]}");

        await Follow("next");
        // _page is still the one from sector 1, so its light must not be lit in sector 2.
        await Post(("goal_seen", "true")); // late, from the sector before
        Assert.Equal("0", $"{(await Open())["goal_seen"]}");
    }

    [Fact]
    public async Task ADefeatPaysNothingAndTheNextRunBeginsAnew()
    {
        // The step to 2_1 leaves 2 HP beside the enemy, whose blow of 6 ends the run.
        Edit(run => (run.Hp, run.Enemies[0].Cell, run.Containers[FindKind.Silver]) = (3, new(3, 1), 5));
        Assert.EndsWith("_action=ending", await Post(("moved1", "2_1")));
        string end = await _player.Text("operations/map");
        Assert.Contains("containers are lost", end);
        Assert.Contains($"{_server.Server.World.Cards[Foe.CardOf(Foe.FirstNumber)].Name("en")} took your last HP.", end);
        Assert.Contains("Deepest sector so far: 1", end);
        await _player.Submit("operations/enter");
        // Nothing of the old run carries over: HP are full, the silver is gone and the credits are
        // unchanged.
        Assert.Equal((1, 100, 0, 3000), (Run.Sector, Run.Hp, Run.Count(FindKind.Silver), _player.Stored.Credits));
    }

    [Theory]
    [InlineData(1, 95, 100)]
    [InlineData(3, 88, 100)]
    [InlineData(6, 30, 70)]
    [InlineData(9, 0, 25)]
    public void ANewPlayerWinsLessTheDeeperTheyGo(int sector, int least, int most)
    {
        var world = _server.Server.World;
        var account = _player.Stored;
        // Seeds 0 to 99 make the count a repeatable percentage. The remainder by 3 spreads them
        // over three enemy numbers, 34, 33 and 33 fights, so one odd enemy can't decide it. The
        // ranges leave room for small changes of balance.
        int wins = Enumerable.Range(0, 100).Count(seed =>
        {
            var enemy = Foe.Create(Foe.FirstNumber + seed % 3, default, sector).Team(world, sector);
            return new BattleSimulator(new Teams(world).Exploring(account), enemy, new Random(seed)).Run().Winner == 0;
        });
        Assert.InRange(wins, least, most);
    }

    /// <summary>
    /// Needs an open run in the stored account and throws without one.
    /// </summary>
    void Edit(Action<OperationRun> change) => _player.Edit(account => change(account.GalacticOps.Run!));

    async Task<JsonNode> Open() => _page = TestPlayer.ParametersOf(await _player.Text("operations/map"))["variable"]!;

    /// <summary>
    /// Turns the page's full address into a path for TestPlayer: without the leading slash, and cut
    /// where the session id begins.
    /// </summary>
    string PathOf(string callback) => new Uri($"{_page["callback_" + callback]}").PathAndQuery[1..].Split("&PHPSESSID")[0];

    Task<string> Follow(string callback) => _player.Text(PathOf(callback));

    /// <summary>
    /// The path is read at the time of the call, so a post belongs to whichever page was opened
    /// last before it.
    /// </summary>
    Task<string> Post(params (string Key, string Value)[] fields) => _player.PostForPage(PathOf("status"), fields);
}
