namespace Orvo.Server.Tests;

using System.Net;
using System.Text.RegularExpressions;

/// <summary>The war as the command screen meets it.</summary>
public sealed class WarCallTests : IAsyncLifetime
{
    readonly TestServer _server = new();
    TestPlayer _player = null!;

    /// <summary>The turn that requests name, as the screen would.</summary>
    JsonNode? _turn;

    public async ValueTask InitializeAsync() => _player = await TestPlayer.SignUp(_server);

    public ValueTask DisposeAsync()
    {
        _server.Dispose();
        return default;
    }

    [Fact]
    public async Task TheFirstWarBeginsWithTheEncounterOnceAndThenWithTimeToRead()
    {
        Assert.Equal(WarPages.Top, (string?)(await Send("init"))["jump_other"]);
        await _player.Submit(WarPages.Folder + "begin");
        await _player.Submit(WarPages.Folder + "begin");

        Assert.True((bool?)(await Send("init"))["is_turn_begin"]);
        Pass(100);
        var state = await Send("init");

        Assert.Equal("""{"version":1,"division":1,"section":1,"turn":1,"turn_resttime":180}""", state["base_info"]!.ToJsonString());
        Assert.Empty(state["scout_info"]!.AsObject());
    }

    [Fact]
    public async Task MatesFollowTheOrderWhenTheirMomentHasCome()
    {
        await SetUp("First turn");
        int before = (int)(await Send("charge_command", "action_type=3&is_cancel=0"))["action_result_turn_info"]!["sub_cannon_charge"]!;

        foreach (int added in (int[])[0, 20, 40, 40])
        {
            Pass(9);
            Assert.Equal(before + added, (int)(await Send("reload"))["action_result_turn_info"]!["sub_cannon_charge"]!);
        }
    }

    [Fact]
    public async Task TheBridgeAndTheMapsCountTheSameCapsules()
    {
        _player.Edit(account => account.Crystals = 100);
        string onBridge = $"{(await SetUp("First turn"))["bp_capsule_num"]}";
        Assert.Equal("6", onBridge);
        Assert.Equal(onBridge, $"{TestPlayer.ParametersOf(await _player.Text("demo/map?map=market"))["variable"]!["bp_capsule_num"]}");
    }

    [Fact]
    public async Task ForAPlainMemberTheMasterOrdersAndFires()
    {
        _player.Edit(account => account.IsOfficer = false);
        Assert.Equal(2, (int)(await SetUp("First turn"))["charge_command_type"]!);
        Assert.True((bool?)(await SetUp("Ready to fire"))["is_main_cannon_fire"]);

        Pass(5);

        Assert.True((bool?)(await Send("reload"))["is_main_cannon_fire_ready"]);
    }

    [Fact]
    public async Task SpendingEverythingCutsTheTurnShort()
    {
        var before = await SetUp("First turn");

        var gained = await Send("power_resource_get", "cnt=3");

        int cells = (int)gained["power_resource"]!;
        Assert.InRange(cells, 90, 120);
        Assert.Equal($$"""{"is_level_up":false,"add_resource":{{cells}},"dec_hp":6,"dec_ep_capsule":0,"add_exp":12,"add_money":60}""",
            gained["resource_info"]!.ToJsonString());
        Assert.Equal((int)before["player"]!["hp"]! - 6, (int)(await _player.Home())["player"]!["hp"]!);
        Assert.Equal((long)before["player"]!["money"]! + 60, _player.Stored.Credits);
        await Send("charge_command", "action_type=4&is_cancel=0");
        Assert.Equal(60, (double)(await Send("charge", "action_type=2&charge_power_resource=60"))["base_info"]!["turn_resttime"]!);

        var spent = await Send("charge", $"action_type=3&charge_power_resource={(cells - 60) / 10 * 10}");

        Assert.Equal(40, (double)spent["base_info"]!["turn_resttime"]!);
        Assert.Equal(("Nothing is left to spend: the turn ends early", 3), ((string?)spent["history"]![0]!["action"], _player.Stored.War.Turn.MatesDone));
    }

    [Theory]
    [InlineData("Third turn", "charge", "action_type=2&charge_power_resource=0")]
    [InlineData("Third turn", "charge", "action_type=2&charge_power_resource=-10")]
    [InlineData("Third turn", "charge", "action_type=2&charge_power_resource=15")]
    [InlineData("Third turn", "charge", "action_type=7&charge_power_resource=10")]
    [InlineData("First turn", "charge", "action_type=2&charge_power_resource=10")]
    [InlineData("Third turn", "power_resource_get", "cnt=4")]
    [InlineData("Third turn", "power_resource_get", "cnt=x")]
    [InlineData("Five capsules", "power_resource_get", "cnt=3")]
    [InlineData("No gains left", "power_resource_get", "cnt=1")]
    [InlineData("Cells full", "power_resource_get", "cnt=1")]
    [InlineData("No EP", "power_resource_get", "cnt=1")]
    [InlineData("Sub cannon down", "charge_command", "action_type=3&is_cancel=0")]
    [InlineData("Third turn", "main_cannon", "cancel=0")]
    [InlineData("Ready to fire", "main_cannon", "cancel=1")]
    [InlineData("Ready to fire", "main_cannon", "cancel=0", false)]
    [InlineData("Third turn", "charge_command", "action_type=3&is_cancel=0", false)]
    [InlineData("Third turn", "sally", "hanger_id=3")]
    [InlineData("Third turn", "sally", "hanger_id=4")]
    [InlineData("Third turn", "sally", "hanger_id=9")]
    [InlineData("Fighter out", "sally", "hanger_id=2")]
    [InlineData("Fighter out", "sally_cancel", "hanger_id=2")]
    public async Task ARefusalChangesNothing(string setUp, string command, string fields, bool isOfficer = true)
    {
        _player.Edit(account => account.IsOfficer = isOfficer);
        await SetUp(setUp);
        string before = File.ReadAllText(_player.AccountFile);

        Assert.False((bool?)(await Send(command, fields))["is_success"]);

        Assert.Equal(before, File.ReadAllText(_player.AccountFile));
    }

    [Theory]
    [InlineData("Third turn", 2, 70, 60)]
    [InlineData("Ready to fire", 2, 50, 40)]
    [InlineData("Third turn", 10, 60, 20)]
    [InlineData("Repair over-charge", 1, 60, 10)]
    [InlineData("Shield full", 4, 10, 0)]
    [InlineData("Cooling down", 2, 10, 0)]
    [InlineData("Heavy damage", 4, 10, 0)]
    public async Task AChargeTakesOnlyWhatTheSystemCanUse(string setUp, int system, int offered, int taken)
    {
        await SetUp(setUp);

        var reply = await Send("charge", $"action_type={system}&charge_power_resource={offered}&over_charge_flag=1");

        Assert.NotEqual(false, (bool?)reply["is_success"]);
        Assert.Equal(80 - taken, _player.Stored.War.Cells);
    }

    [Fact]
    public async Task TheShieldIsOverChargedOnlyWhenConfirmedAndTwiceAWar()
    {
        const string Ten = "action_type=4&charge_power_resource=10";
        await SetUp("Shield over-charge");
        Assert.True((bool?)(await Send("charge", Ten))["is_success"]);

        var question = await Send("charge", Ten);

        Assert.Equal((true, 10, 2, 80), ((bool)question["is_check_shield_over_charge_confirm"]!, (int)question["over_charge_target_num"]!,
            (int)question["shield_over_charge_rest_cnt_w"]!, _player.Stored.War.Own[ShipSystem.Shield]));
        await Send("charge", Ten + "&over_charge_flag=1");
        await Send("charge", Ten + "&over_charge_flag=1");
        Assert.Equal(100, _player.Stored.War.Own[ShipSystem.Shield]);
        _player.Edit(account => account.War.Own[ShipSystem.Shield] = 80);
        await Send("charge", Ten + "&over_charge_flag=1");
        Assert.Equal(80, _player.Stored.War.Own[ShipSystem.Shield]);
    }

    [Theory]
    [InlineData(1, 2001, false)]
    [InlineData(2, 2006, true)]
    public async Task TheFighterOfTheChosenRowIsLaunchedAsItIs(int row, int card, bool isCloaked)
    {
        await SetUp("Ready to fire");
        _player.Edit(account => account.War.Own[ShipSystem.Fighters] = 20);
        Assert.True((bool?)(await Send("sally", $"hanger_id={row}"))["is_success"]);
        Assert.Equal(new ScriptFighter(card, isCloaked), _player.Stored.War.Turn.Sortie!.Fighter);
        Assert.True((bool?)(await Send("sally_cancel", $"hanger_id={row}"))["is_success"]);
        Assert.Null(_player.Stored.War.Turn.Sortie);
    }

    [Fact]
    public async Task ATurnIsResolvedOnceAndOnlyAtItsEnd()
    {
        await SetUp("Third turn");
        Pass(57);
        Assert.Null((await Send("turn_end"))["is_turn_begin"]);
        Pass(3);
        Assert.True((bool?)(await Send("power_resource_get", "cnt=1"))["is_change_base_info"]);

        Assert.True((bool?)(await Send("turn_end"))["is_turn_begin"]);
        Assert.True((bool?)(await Send("turn_end"))["is_turn_begin"]);

        var old = _turn;
        Pass(40);
        var next = await Send("init");
        Assert.Equal((4, 60, 80, 3), ((int)_turn!["turn"]!, (double)_turn["turn_resttime"]!, (int)next["power_resource"]!, (int)next["target_combat_turn"]!));
        _turn = old;
        Assert.True((bool?)(await Send("power_resource_get", "cnt=1"))["is_change_base_info"]);
    }

    [Theory]
    [InlineData("version")]
    [InlineData("division")]
    [InlineData("section")]
    [InlineData("turn")]
    public async Task ACommandForAnotherTurnChangesNothing(string key)
    {
        await SetUp("Third turn");
        _turn![key] = 9;

        var reply = await Send("power_resource_get", "cnt=1");

        Assert.Equal((true, 80), ((bool?)reply["is_change_base_info"], _player.Stored.War.Cells));
    }

    [Fact]
    public async Task ATurnSurvivesARestartAndAClockThatWentBack()
    {
        await SetUp("Fighter out");
        await Send("power_resource_get", "cnt=1");
        var before = await Send("init");

        _server.Restart();
        Assert.Equal(before.ToJsonString(), (await Send("init")).ToJsonString());

        Pass(-3600);
        Assert.Equal(60, (double)(await Send("init"))["base_info"]!["turn_resttime"]!);
    }

    [Fact]
    public async Task AfterAShotTheNextTurnTellsItsDamageAndWhyTheCannonRests()
    {
        var before = await SetUp("Shot ordered");
        Pass(60);
        await Send("turn_end");
        Pass(1);
        var after = await Send("init");

        int dealt = (int)after["my_win_point"]! - (int)before["my_win_point"]!;
        Assert.True(dealt > 0);
        Assert.Contains($"Last turn: {dealt:N0} damage dealt", after["history"]!.AsArray().Select(entry => (string?)entry!["action"]));
        Assert.Equal("Cooling", (string?)after["event_conf_list"]!["GUILD_WARSHIP_BATTLE_CAPS_KALVORIN"]);
    }

    [Theory]
    [InlineData(true, 2000, 5)]
    [InlineData(false, 400, 0)]
    public async Task TheRewardIsPaidOnceAndTheNextWarCanBegin(bool isWon, int credits, int crystals)
    {
        await SetUp("Last turn");
        _player.Edit(account => (isWon ? account.War.Own : account.War.Enemy).Score = 1_000_000);
        _player.Edit(account => account.War.Enemy.IsShotOrdered = false);
        var before = _player.Stored;
        Pass(60);

        await Send("turn_end");
        Assert.True((bool?)(await Send("turn_end"))["is_turn_begin"]);

        Assert.Equal((before.Credits + credits, before.Crystals + crystals), (_player.Stored.Credits, _player.Stored.Crystals));
        Assert.Equal(isWon ? "daily_battle daily_wins first_war first_win five_wins twenty_wins" : "daily_battle",
            string.Join(' ', _player.Stored.Goals.Where(goal => goal.Done == 1).Select(goal => goal.Key).Order()));
        Assert.Equal(WarPages.Result, (string?)(await Send("init"))["jump_other"]);
        Assert.Contains(isWon ? "Victory" : "Defeat", await _player.Text(WarPages.Result));
        await _player.Submit(WarPages.Folder + "begin");
        Assert.True(_player.Stored.War is { Outcome: null, Turn.Number: 1 } war && war.Number == before.War.Number + 1 && war.WarsWon == (isWon ? 1 : 0));
        Assert.NotEqual(before.War.EnemyGuild, _player.Stored.War.EnemyGuild);
    }

    [Fact]
    public async Task BoardingCostsOneBpOnceATurnAndAWinIsAPod()
    {
        var before = await SetUp("Third turn");
        _player.Edit(account => account.Cards.ForEach(card => card.Level = 60));

        Assert.Contains("scene=Battle", await _player.PostForPage(WarPages.Folder + "abordage_add/start"));
        await _player.Submit(WarPages.Folder + "abordage_add/start");

        var after = await Send("init");
        Assert.Equal(((int)before["player"]!["amp"]! - 1, false), ((int)after["player"]!["amp"]!, (bool)after["is_abordage"]!));
        Assert.Equal((1, WarPages.Bridge), (_player.Stored.War.Own.Pods, _player.Stored.LastFight!.Back));
    }

    [Fact]
    public async Task TheMinuteWaitsWhileThePlayerReadsAndFights()
    {
        await SetUp("Third turn");
        Pass(50);
        await _player.Text("help/detail");
        Pass(20);
        await _player.Text(WarPages.Folder + "abordage_add/confirm");
        Pass(200);
        Assert.Contains("scene=Battle", await _player.PostForPage(WarPages.Folder + "abordage_add/start"));
        Pass(300);

        Assert.Equal(10, (double)(await Send("init"))["base_info"]!["turn_resttime"]!);
        Pass(10);
        Assert.True((bool?)(await Send("turn_end"))["is_turn_begin"]);
    }

    [Fact]
    public async Task ATurnEndsSoonestWhenNothingIsLeftToDo()
    {
        await SetUp("Ready to fire");
        _player.Edit(account =>
        {
            account.War.Cells = 10;
            account.War.Turn.GainsLeft = 0;
            account.War.Turn.HasBoarded = true;
            account.Hangar.Clear();
        });

        Assert.Equal(40, (double)(await Send("charge", "action_type=2&charge_power_resource=10"))["base_info"]!["turn_resttime"]!);
        var ended = await Send("main_cannon", "cancel=0");

        Assert.Equal(5, (double)ended["base_info"]!["turn_resttime"]!);
        Assert.Single(ended["history"]!.AsArray(), entry => (string?)entry!["action"] == WarWords.AllReady);
    }

    [Fact]
    public async Task ATurnEndsSoonAfterABoardingThatWasTheLastThingToDo()
    {
        await SetUp("Nothing left to spend");
        _player.Edit(account => account.Hangar.Clear());
        await _player.PostForPage(WarPages.Folder + "abordage_add/start");

        Assert.Equal(5, (double)(await Send("init"))["base_info"]!["turn_resttime"]!);
    }

    [Theory]
    [InlineData("First turn", "Make power cells first, then charge your ship with them.")]
    [InlineData("Third turn", "Charge your ship with your power cells: the cannon first.")]
    [InlineData("Cooling down", "Put your cells into the other systems now.")]
    [InlineData("Ready to fire", "The cannon can fire now. The more charge it has, the more damage it deals.")]
    [InlineData("Nothing left to spend", WarWords.AllReady)]
    [InlineData("Ready to fire", "", 1)]
    [InlineData("Nothing left to spend", WarWords.AllReady, 1)]
    public async Task TheTipFitsTheMomentAndTheExperience(string setUp, string tip, int warsWon = 0)
    {
        _player.Edit(account => account.War.WarsWon = warsWon);

        Assert.Equal(tip, (string?)(await SetUp(setUp))["tip"]);
    }

    [Fact]
    public async Task ATurnEndsEarlyWithCellsThatNothingCanTake()
    {
        await SetUp("No gains left");
        _player.Edit(account => account.War.Own = new WarShip { Shield = WarRules.FullShield, IsCoolingDown = true, Charges = new() { [ShipSystem.SubCannon] = 70 } });
        await Send("charge", "action_type=10&charge_power_resource=40");

        Assert.Equal((40, 10), ((double)(await Send("charge", "action_type=3&charge_power_resource=30"))["base_info"]!["turn_resttime"]!, _player.Stored.War.Cells));
    }

    [Fact]
    public async Task ATurnEndsSoonWhenOnlyTheHangarHasRoomAndTheFighterIsOut()
    {
        await SetUp("Nothing left to spend");
        _player.Edit(account =>
        {
            account.War.Cells = 10;
            account.War.Turn.HasBoarded = true;
            account.War.Own = new WarShip { Shield = WarRules.FullShield, IsCoolingDown = true, Charges = new() { [ShipSystem.SubCannon] = 100, [ShipSystem.Fighters] = 20 } };
        });

        Assert.Equal(5, (double)(await Send("sally", "hanger_id=1"))["base_info"]!["turn_resttime"]!);
    }

    [Fact]
    public async Task TheMinuteDoesNotWaitForEver()
    {
        await SetUp("Third turn");
        await _player.Text(WarPages.Folder + "abordage_add/confirm");
        Pass(3600);

        Assert.DoesNotContain("scene=Battle", await _player.PostForPage(WarPages.Folder + "abordage_add/start"));
        Assert.True((bool?)(await Send("turn_end"))["is_turn_begin"]);
    }

    [Fact]
    public async Task TheResultTellsWhatBroughtTheDamage()
    {
        await SetUp("War won");
        _player.Edit(account => account.War.CombatLog =
        [
            new(2, WarSide.Own, new WarNote(WarWords.ShotHit, 4000)),
            new(4, WarSide.Own, new WarNote(WarWords.FormerShotHit, 6000)),
            new(4, WarSide.Own, new WarNote(WarWords.Launched, 1)),
            new(4, WarSide.Enemy, new WarNote(WarWords.Launched, 3)),
            new(4, WarSide.Enemy, new WarNote(WarWords.RunHit, 1200)),
        ]);

        string page = await _player.Text(WarPages.Result);

        string[] rows = [.. Regex.Matches(page, "<div class=\"row ways\">.*").Select(row => Regex.Replace(WebUtility.HtmlDecode(row.Value), "<[^>]+>", " "))];
        Assert.Equal(["10,000 2 × Cannon never 0", "0 1 × Fighters 3 × 1,200", "0 never Boarding never 0"],
            rows.Select(row => Regex.Replace(row, " +", " ").Trim()));
    }

    [Fact]
    public async Task WithoutAGuildEveryCallLeadsToTheTopPage()
    {
        await SetUp("Third turn");
        _player.Edit(account => account.IsInGuild = false);

        await Assert.AllAsync(
            ["init", "reload", "turn_end", "charge", "combat_log"],
            async name => Assert.Equal(WarPages.Top, (string?)(await Send(name))["jump_other"]));
    }

    void Pass(int seconds) => _server.Clock.Pass(TimeSpan.FromSeconds(seconds));

    async Task<JsonNode> SetUp(string name)
    {
        await _player.Text("demo/warship?show=" + PageMessage.Escape(name));
        return await Send("init");
    }

    async Task<JsonNode> Send(string name, string fields = "")
    {
        string[] identity = ["version", "division", "section", "turn"];
        var reply = await _player.Post($"{WarCalls.Api}{name}?{fields}", [.. identity.Select(key => (key, $"{_turn?[key] ?? 0}"))]);
        if (reply["is_change_base_info"] == null)
            _turn = reply["base_info"] ?? _turn;
        return reply;
    }
}
