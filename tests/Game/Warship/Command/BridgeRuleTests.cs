namespace Orvo.Game.Tests;

using Orvo.WarshipCombat;

public sealed class BridgeRuleTests
{
    [Theory]
    [InlineData(350, 250, "250 150 50 50 150 250 250")]
    [InlineData(250, 400, "200 100 100 100 200 200 200")]
    [InlineData(200, 400, "200 100 100 100 200 200 200")]
    [InlineData(400, 200, "200 100 100 100 200 200 200")]
    public void AChargeBeginsWithTheMostAndMovesInShares(int cells, int rest, string amounts)
    {
        var state = new BridgeState { nowPower = cells, oneSharePower = 100 };
        state[ChargeType.Shield].Rest = rest;
        var choice = new ChargeChoice(ChargeType.Shield, state);

        List<int> seen = [choice.addCharge];
        foreach (var step in (Action[])[choice.Take, choice.Take, choice.Take, choice.Add, choice.Add, choice.Add])
        {
            step();
            seen.Add(choice.addCharge);
        }

        Assert.Equal(amounts, string.Join(' ', seen));
    }

    [Theory]
    [InlineData(ChargeType.MainCannon, 150, 100, 300, 0, 0.5f, 0, 0.5f, 1)]
    [InlineData(ChargeType.MainCannon, 150, 150, 300, 0, 1, 0, 0.5f, 1)]
    [InlineData(ChargeType.MainCannon, 120, 30, 200, 0.2f, 0.5f, 0, 0.5f, 0.5f)]
    [InlineData(ChargeType.Vehicle, 20, 10, 40, 0.5f, 0.75f, 0, 0, 0)]
    [InlineData(ChargeType.Shield, 50, 50, 100, 0.5f, 0.8f, 1, 0, 0)]
    [InlineData(ChargeType.Shield, 50, 30, 100, 0.5f, 0.8f, 0, 0, 0)]
    public void TheDialogShowsTheSegmentInWhichTheChargeWillEnd(
        ChargeType type, int now, int add, int max, float before, float after, float over, float stockBefore, float stockAfter)
    {
        var state = new BridgeState { nowPower = add, nowShieldOverChargeThreshold = 80 };
        state[type].Now = now;
        state[type].Max = max;
        state[type].Rest = add;

        var choice = new ChargeChoice(type, state);

        Assert.Equal((before, after, over, stockBefore, stockAfter), (choice.Before, choice.After, choice.OverCharge, choice.StockBefore, choice.StockAfter));
    }

    /// <summary>The EP of a gain may come from capsules, and a charge takes a whole share of cells.</summary>
    [Theory]
    [InlineData(10, 10, false, false)]
    [InlineData(9, 9, true, true)]
    public void ExactlyEnoughIsEnough(int ep, int cells, bool lacksEp, bool lacksCells)
    {
        var state = new BridgeState { nowEp = ep - 4, nowEpCapsule = 4, nowPowerCostEp = 10, nowPower = cells, oneSharePower = 10 };
        state[ChargeType.Shield].IsOpen = true;
        var rules = new CommandRules(state, new LanguageTable());
        Assert.Equal((lacksEp, lacksCells), (rules.LacksEp, rules.Charge(ChargeType.Shield) != null));
    }

    [Fact]
    public void AFullSegmentIsStockForScoutsButNotYetOnThePanel()
    {
        Assert.Equal(new ChargeBars(1), ChargeBars.OfPanel(ChargeType.MainCannon, 100));
        Assert.Equal(new ChargeBars(0.5f, 0.5f, true), ChargeBars.OfPanel(ChargeType.MainCannon, 150));
        Assert.Equal(new ChargeBars(0, 0.5f, true), ChargeBars.OfScout(ChargeType.MainCannon, 100, 200));
        Assert.Equal(new ChargeBars(1, 1, true), ChargeBars.OfScout(ChargeType.MainCannon, 200, 200));
        Assert.Equal(new ChargeBars(0), ChargeBars.OfScout(ChargeType.Shield, 40, 0));
    }

    [Theory]
    [InlineData("""{"is_main_cannon_fire":true,"is_main_cannon_fire_user":true,"is_cool_down":true}""", null)]
    [InlineData("""{"is_main_cannon_fire":true,"is_main_cannon_fire_ready":true,"is_main_cannon_fire_cancel_user":true}""", "authority")]
    [InlineData("""{"is_main_cannon_fire_ready":true,"is_main_cannon_fire_user":true}""", "wait")]
    [InlineData("""{"is_cool_down":true,"sys_down_type":2}""", "cool")]
    [InlineData("""{"sys_down_type":"2"}""", "down")]
    [InlineData("""{"sys_down_type":3}""", "charge")]
    public void TheFirstReasonAgainstAShotCounts(string reply, string? reason)
    {
        var state = new BridgeState();
        state.applyNowValueData(Read(reply));
        var words = Words("""
            "GUILD_WARSHIP_BATTLE_TXT_KALVORIN_DIALOG_NO_AUTHORITY":"authority", "GUILD_WARSHIP_BATTLE_TXT_KALVORIN_DIALOG_WAIT_DISCHARGE":"wait",
            "GUILD_WARSHIP_BATTLE_TXT_CHARGE_DIALOG_KALVORIN_COOL_DOWN":"cool", "GUILD_WARSHIP_BATTLE_TXT_KALVORIN_DIALOG_SYSTEM_DOWN":"down",
            "GUILD_WARSHIP_BATTLE_TXT_KALVORIN_FIRE_REQUIREMENT":"charge"
            """);

        Assert.Equal(reason, new CommandRules(state, words).MainCannonFire()?.Text);
    }

    [Fact]
    public void ValuesThatMakeNoSenseCountAsMissing()
    {
        var state = new BridgeState { nowPower = 30, nowEp = 5, nowBp = 6, isAbordage = true, nowTurn = 2 };
        var reply = Read("""
            {"power_resource":"many","player":{"hp":null,"amp":[1],"hp_max":"70"},"is_abordage":{},"base_info":7,"crystal_ep":[],"charge_one_share":0}
            """);

        state.ApplyInit(reply);
        state.applyNowValueData(reply);

        Assert.Null(state.applyTurnData(reply));
        Assert.Equal((30, 0, 6, 70, true, 1), (state.nowPower, state.nowEp, state.nowBp, state.maxEp, state.isAbordage, state.oneSharePower));
        Assert.Equal(["0", "0", "0", "2", "1"], state.PostFields(("turn", "9"), ("cnt", "1")).Values);
        Assert.Equal(["a {1}", "{", ""], ((string[])["a", "b", "c"]).Select(key => Words(""" "a":"a {1}","b":"{" """).Format(key, 5)));
    }

    [Fact]
    public void HangarRowsShowOnlyWhatIsTheirOwn()
    {
        var reply = Read("""
            {"my_hanger":[{"card_serial":7,"name":"Hoop","level":3,"is_sally_able":true,"attack":5,"attack_base":5,"defence":4,"defence_base":5},
            3,{"is_sally_able":true,"is_destroy":true,"attack":9},{"type":"empty"}]}
            """);

        var rows = HangarEntry.ListOf(reply, new BridgeState());

        Assert.Equal([("Hoop", "lvl.3", "5", true), ("", "", "-", false), ("", "", "-", false)],
            rows.Select(row => (row.Name, row.Level, row.Attack.Now, row.CanFly)));
        Assert.Equal((true, false, "-"), (rows[0].Attack.IsUp, rows[0].Defence.IsUp, rows[0].Hp));
        Assert.Equal("Hoop", Assert.Single(HangarEntry.ListOf(reply, new BridgeState { isSallyVehicle = true, nowSallyVehicleSerial = "7" })).Name);
    }

    static Json Read(string text) => Json.TryRead(text, out var json) ? json : throw new FormatException(text);

    static LanguageTable Words(string entries)
    {
        var words = new LanguageTable();
        words.setLanguageConf(Read("""{"event_conf_list":{""" + entries + "}}"));
        return words;
    }
}
