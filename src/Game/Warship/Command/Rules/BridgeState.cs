namespace Orvo.WarshipCombat;

/// <summary>All that the command screen knows of the war. Each reply replaces the values that it names, and everything shown is drawn from here.</summary>
sealed class BridgeState
{
    // The turn that the screen shows; every request names it.
    public int nowVersion, nowDivision, nowSection, nowTurn;

    public int maxTurn, myWinPoint, enemyWinPoint;

    /// <summary>What the server tells the player at this moment of the turn.</summary>
    public string tip = "";

    /// <summary>Milliseconds between the player's tap on the end of a turn and the request that ends it.</summary>
    public int jumpWaitMsec;

    /// <summary>Milliseconds for which the reload button rests.</summary>
    public int reloadWaitMsec;

    public GuildInfo myGuild = new(), enemyGuild = new();

    public int nowMyShipHp, maxMyShipHp, nowMyShipShield, maxMyShipShield, myShipMainCannon, myShipSubCannon;

    public int nowPower, maxPower;

    /// <summary>The fewest power cells that one gain brings.</summary>
    public int minGetPower;

    /// <summary>The most power cells that one gain brings.</summary>
    public int maxGetPower;

    /// <summary>The step in which cells are given to a system.</summary>
    public int oneSharePower = 1;

    /// <summary>The EP that one gain of power costs.</summary>
    public int nowPowerCostEp;

    /// <summary>How many gains the player can buy at once.</summary>
    public int nowPowerGetMaxCount;

    /// <summary>How many gains are still allowed.</summary>
    public int nowPowerGetRestCount;

    public int nowEp, maxEp, nowBp, maxBp, nowExp, maxExp, nowMoney;

    /// <summary>Hours and minutes until the EP are full.</summary>
    public int nowRestEpH, nowRestEpM;

    public int nowEpCapsule, nowBpCapsule;

    /// <summary>The crystals that a refill of the EP costs.</summary>
    public int nowCrystalEp;

    /// <summary>The crystals that the player has.</summary>
    public int nowCrystalNum;

    /// <summary>The system that the officers order everybody to charge.</summary>
    public ChargeType nowChargeCommandType;

    /// <summary>The system that is out of order.</summary>
    public ChargeType nowSystemDownType;

    /// <summary>The charge from which on the shield is over-charged.</summary>
    public int nowShieldOverChargeThreshold;

    public int nowRestShieldOverChargeCount;
    public bool isSheldDown;

    /// <summary>Whether the player is an officer, who may order charges.</summary>
    public bool isTitleUser;

    public int nowRestMainCannonCoolDownTurn;
    public bool isMainCannonFire, isMainCannonFireUser, isMainCannonFireReady, isMainCannonFireCancelUser, isMainCannonFireCoolDown;

    public bool isAbordage;
    public string nowAbordageCount = "0";

    public int nowSallyVehicle, maxSallyVehicle, maxEnemySallyVehicle, nowHangerNum;
    public bool isSallyVehicle;
    public string nowSallyVehicleSerial = "0";

    readonly Dictionary<ChargeType, SystemCharge> _charges = ShipSystem.All.ToDictionary(system => system.Type, _ => new SystemCharge());

    public SystemCharge this[ChargeType type] => _charges[type];

    public bool IsDown(ChargeType type) => type == nowSystemDownType || (type == ChargeType.Shield && isSheldDown);

    /// <summary>What the main cannon's shot would deal now; the server tells what it deals when it is full.</summary>
    public int DamageOfShot()
    {
        var charge = this[ChargeType.MainCannon];
        return charge.Max > 0 ? (int)((long)myShipMainCannon * charge.Now / charge.Max) : 0;
    }

    /// <summary>Takes what only the first reply of a turn brings.</summary>
    public void ApplyInit(Json reply)
    {
        applyMaxValueData(reply);
        applyMyGuildData(reply);
        applyMyGuildShipData(reply);
        applyEnemyGuildData(reply);
        isTitleUser = reply["is_title_user"].Flag ?? isTitleUser;
    }

    public void applyNowValueData(Json reply)
    {
        ReadCharges(reply);
        ReadPower(reply);
        ReadPlayer(reply);
        ReadCommands(reply);
        reply.Read("tip", ref tip);
    }

    /// <returns>The seconds left in the turn, if the reply tells them.</returns>
    public double? applyTurnData(Json reply)
    {
        var turn = reply["base_info"];
        if (!turn.IsObject)
            return null;
        turn.Read("version", ref nowVersion);
        turn.Read("division", ref nowDivision);
        turn.Read("section", ref nowSection);
        turn.Read("turn", ref nowTurn);
        reply.Read("turn_max", ref maxTurn);
        if (reply.IntAt("my_win_point") is { } mine && reply.IntAt("enemy_win_point") is { } theirs)
        {
            myWinPoint = mine;
            enemyWinPoint = theirs;
        }
        return turn["turn_resttime"].Number;
    }

    /// <summary>The body of a request: the turn's identity, which no other field can replace, and then the request's own fields.</summary>
    public OrderedDictionary<string, string> PostFields(params ReadOnlySpan<(string Key, string Value)> own)
    {
        var fields = new OrderedDictionary<string, string>
        {
            ["version"] = $"{nowVersion}",
            ["division"] = $"{nowDivision}",
            ["section"] = $"{nowSection}",
            ["turn"] = $"{nowTurn}",
        };
        foreach (var (key, value) in own)
            fields.TryAdd(key, value);
        return fields;
    }

    void applyMaxValueData(Json reply)
    {
        foreach (var system in ShipSystem.All)
            reply["charge_max_info"].Read(system.ChargeKey, ref this[system.Type].Max);
        reply.Read("max_power_resource", ref maxPower);
        reply.Read("power_resource_get_max", ref maxGetPower);
        reply.Read("power_resource_get_min", ref minGetPower);
        oneSharePower = Math.Max(1, reply.IntAt("charge_one_share") ?? oneSharePower);
        reply.Read("turn_max", ref maxTurn);
        reply.Read("jump_wait_msec", ref jumpWaitMsec);
        reply.Read("reload_wait_msec", ref reloadWaitMsec);
        reply["player"].Read("amp_max", ref maxBp);
    }

    void applyMyGuildData(Json reply) => myGuild = myGuild.With(reply["my_guild_info"]);

    void applyEnemyGuildData(Json reply)
    {
        var enemy = reply["enemy_guild_info"]["guild_info"];
        enemyGuild = enemyGuild.With(enemy);
        enemy.Read("vehicle_sally_num", ref maxEnemySallyVehicle);
    }

    void applyMyGuildShipData(Json reply)
    {
        var ship = reply["my_guild_ship_info"];
        if (!ship.IsObject)
            return;
        nowMyShipHp = reply.IntAt("my_ship_hp") ?? 0;
        maxMyShipHp = ship.IntAt("hp") ?? 0;
        nowMyShipShield = reply.IntAt("my_ship_shield") ?? 0;
        maxMyShipShield = ship.IntAt("shield") ?? 0;
        myShipMainCannon = ship.IntAt("main_cannon") ?? 0;
        myShipSubCannon = ship.IntAt("sub_cannon") ?? 0;
        ship.Read("vehicle_sally_num", ref maxSallyVehicle);
    }

    void ReadCharges(Json reply)
    {
        foreach (var system in ShipSystem.All)
        {
            var charge = this[system.Type];
            var limits = reply["action_result_charge_info"][system.Key];
            reply["action_result_turn_info"].Read(system.ChargeKey, ref charge.Now);
            limits.Read("charge_rest", ref charge.Rest);
            limits.Read("is_charge", ref charge.IsOpen);
        }
        reply.Read("shield_over_charge_threshold", ref nowShieldOverChargeThreshold);
        reply.Read("shield_over_charge_rest_cnt", ref nowRestShieldOverChargeCount);
        reply.Read("charge_command_type", ref nowChargeCommandType);
        reply.Read("sys_down_type", ref nowSystemDownType);
        reply.Read("is_shield_down", ref isSheldDown);
    }

    void ReadPower(Json reply)
    {
        reply.Read("power_resource", ref nowPower);
        reply.Read("power_resource_get_cost", ref nowPowerCostEp);
        reply.Read("power_resource_max_cnt", ref nowPowerGetMaxCount);
        reply.Read("power_resource_rest_cnt", ref nowPowerGetRestCount);
    }

    void ReadPlayer(Json reply)
    {
        var player = reply["player"];
        player.Read("hp", ref nowEp);
        player.Read("amp", ref nowBp);
        player.Read("now_exp", ref nowExp);
        player.Read("money", ref nowMoney);
        player.Read("rest_ep_h", ref nowRestEpH);
        player.Read("rest_ep_m", ref nowRestEpM);
        // A level-up in the middle of a turn raises these two.
        player.Read("hp_max", ref maxEp);
        player.Read("nextexp", ref maxExp);
        reply.Read("ep_capsule_num", ref nowEpCapsule);
        reply.Read("bp_capsule_num", ref nowBpCapsule);
        reply["crystal_ep"].Read("necessary_crystal_for_ep", ref nowCrystalEp);
        reply["crystal_ep"].Read("total_num", ref nowCrystalNum);
    }

    void ReadCommands(Json reply)
    {
        reply.Read("cool_down_turn_rest", ref nowRestMainCannonCoolDownTurn);
        reply.Read("is_cool_down", ref isMainCannonFireCoolDown);
        reply.Read("is_main_cannon_fire", ref isMainCannonFire);
        reply.Read("is_main_cannon_fire_ready", ref isMainCannonFireReady);
        reply.Read("is_main_cannon_fire_user", ref isMainCannonFireUser);
        reply.Read("is_main_cannon_fire_cancel_user", ref isMainCannonFireCancelUser);
        reply.Read("is_abordage", ref isAbordage);
        reply.Read("abordage_cnt", ref nowAbordageCount);
        reply.Read("turn_sally_vehicle_num", ref nowSallyVehicle);
        reply.Read("is_sally", ref isSallyVehicle);
        reply.Read("sally_vehicle_serial", ref nowSallyVehicleSerial);
        reply.Read("hanger_cnt", ref nowHangerNum);
    }
}
