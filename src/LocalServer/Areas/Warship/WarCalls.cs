namespace Orvo.Server;

/// <summary>The calls of the command screen. Each names the turn that the screen shows, and is answered with the whole state of the war.</summary>
sealed class WarCalls
{
    public const string Api = "api/guild/event/warship_combat/";

    readonly Call _call;
    readonly War _war;
    readonly WarCrews _crews;
    readonly WarCommands _commands;
    readonly WarReply _reply;

    /// <summary>The time of the call. It is read once, so that a turn that begins now has its full minute in the reply.</summary>
    readonly DateTimeOffset _now;

    WarCalls(Call call)
    {
        _call = call;
        _war = call.Account.War;
        _now = call.Now;
        _crews = new WarCrews(_war, call.Account.IsOfficer);
        _commands = new WarCommands(_war, call.Account.Name, call.Account.IsOfficer, _now);
        _reply = new WarReply(call, _commands, _now);
    }

    bool IsThisWar => _call.Account.IsInGuild && _war.Number > 0 && Int("version") == _war.Number
        && Int("division") == WarReply.Division && Int("section") == WarReply.Section;

    bool IsThisTurn => IsThisWar && _war.Turn.HasBegun && Int("turn") == _war.Turn.Number;

    ShipSystem System => (ShipSystem)Int("action_type");

    public static void Add(Routes routes)
    {
        Route("init", war => war.Init());
        Route("turn_end", war => war.EndTurn());
        Route("combat_log", war => war.Running(() => war._reply.CombatLog(war.Int("target_combat_turn"))));
        Route("reload", war => war.Command(() => []));
        Route("power_resource_get", war => war.Command(war.Gain));
        Route("charge", war => war.Command(war.Charge));
        Route("charge_command", war => war.Command(() => war.Done(war._commands.Order(war.System, war.Int("is_cancel") == 1))));
        Route("main_cannon", war => war.Command(() => war.Done(war._commands.Fire(war.Int("cancel") == 1))));
        Route("sally", war => war.Command(() => war.Done(war._commands.Launch(Hangar.SortieOf(war._call, war.Int("hanger_id"))))));
        Route("sally_cancel", war => war.Command(() => war.Done(war._commands.Recall(war.Int("hanger_id")))));
        Route("debug_next_turn", war => war.Command(war.CutShort));

        void Route(string name, Func<WarCalls, JsonObject> answer) => routes.Post(Api + name, call => Reply.Json(answer(new WarCalls(call))));
    }

    static JsonObject BeginReplay() => new() { ["code"] = 200, ["is_turn_begin"] = true };

    int Int(string key) => _call.Int(key, 0, int.MaxValue) ?? 0;

    /// <summary>Answers a call that needs a running war. Without one, the reply leads to another page.</summary>
    JsonObject Running(Func<JsonObject> answer)
    {
        if (!_call.Account.IsInGuild || !_war.IsRunning())
            return new JsonObject { ["code"] = 200, ["jump_other"] = _war.Outcome == null ? WarPages.Top : WarPages.Result };
        _crews.CatchUp(_now);
        return answer();
    }

    /// <summary>Answers the screen when it opens. The turn that it names is none, or the last one, and counts for nothing.</summary>
    JsonObject Init() => Running(() =>
    {
        if (!_war.IsScriptAnnounced)
        {
            _war.IsScriptAnnounced = true;
            return BeginReplay();
        }
        bool isBack = _war.Turn.HasBegun;
        _crews.BeginTurn(_now);
        // A boarding may have been the last thing to do.
        if (isBack)
            HurryIfSpent();
        return _reply.Init();
    });

    /// <param name="command">Carries the command out, and gives what the reply has besides the state.</param>
    JsonObject Command(Func<JsonObject> command) => Running(() =>
        _reply.State(IsThisTurn && _now < _war.Turn.EndsAt ? command() : new JsonObject { ["is_change_base_info"] = true }));

    JsonObject Done(bool isSuccess)
    {
        if (isSuccess)
            HurryIfSpent();
        return new JsonObject { ["is_success"] = isSuccess };
    }

    void HurryIfSpent()
    {
        if (!_commands.HasNothingToSpend(_call.Energy.Value))
            return;
        // The mates hurry too. What they still put in may be enough for a shot or a launch.
        _crews.FinishTurn(_now);
        bool mayFire = _war.Own.CanFire() && !_war.Own.IsShotOrdered;
        bool mayBoard = !_war.Turn.HasBoarded && _call.BattlePoints.Value >= WarRules.BoardingPrice;
        bool mayLaunch = _commands.MayLaunch && Hangar.Of(_call).Any(place => Hangar.SortieOf(_call, place.Row) != null);
        bool mayBuyEnergy = _war.Turn.GainsLeft > 0 && _call.Account.Crystals >= WarPages.EpCapsule(_call).Int("crystals");
        _crews.Hurry(_now, mayFire || mayBoard || mayLaunch || mayBuyEnergy ? WarRules.ActionRest : WarRules.ReadyRest);
    }

    JsonObject EndTurn()
    {
        int turn = Int("turn");
        if (IsThisWar && turn > 0 && turn == _war.ResolvedTurns())
            return BeginReplay();
        return Running(() =>
        {
            if (!IsThisTurn || _war.Turn.Rest(_now) > WarRules.EndTolerance)
            {
                // The state tells a screen that is lost which turn it is.
                _crews.BeginTurn(_now);
                return _reply.State([]);
            }
            _crews.FinishTurn(_now);
            TurnResolution.Resolve(_war);
            if (_war.Outcome is { } outcome)
                Settle(outcome);
            return BeginReplay();
        });
    }

    void Settle(WarOutcome outcome)
    {
        _call.World.Deeds.AddBattle(_call.Account, outcome switch { WarOutcome.Won => true, WarOutcome.Lost => false, _ => null });
        if (outcome == WarOutcome.Won)
            _call.World.Deeds.Add(_call.Account, "war");
        _call.Account.Tell(outcome switch { WarOutcome.Won => "Won against {0}", WarOutcome.Lost => "Lost against {0}", _ => "Drew against {0}" },
            WarPages.Result, _war.EnemyGuild.Name);
        _call.Purse.Grant(WarRules.RewardFor(outcome));
    }

    JsonObject Gain()
    {
        if (_commands.Gain(Int("cnt"), _call.Energy.Value) is not { } gain)
            return Done(false);
        _call.Energy.Change(-gain.Energy);
        int levels = _call.Purse.Grant(new Reward(Credits: gain.Credits, Experience: gain.Experience));
        HurryIfSpent();
        return new JsonObject
        {
            ["is_resource_dialog"] = true,
            ["resource_info"] = new JsonObject
            {
                ["is_level_up"] = levels > 0,
                ["add_resource"] = gain.Cells,
                ["dec_hp"] = gain.Energy,
                ["dec_ep_capsule"] = gain.Capsules,
                ["add_exp"] = gain.Experience,
                ["add_money"] = gain.Credits,
            },
        };
    }

    JsonObject Charge()
    {
        int offered = Int("charge_power_resource");
        // Mates may have charged the system since the player opened its window. What no longer fits stays with the player.
        int cells = Math.Min(offered, _commands.Allowance(System));
        if (offered > 0 && cells == 0)
            return [];
        if (Int("over_charge_flag") != 1 && _commands.CanCharge(System, cells) && _commands.OverCharge(System, cells) is { } number)
        {
            return new JsonObject
            {
                [System == ShipSystem.Shield ? "is_check_shield_over_charge_confirm" : "is_check_hp_over_charge_confirm"] = true,
                ["over_charge_target_num"] = number,
                ["shield_over_charge_rest_cnt_w"] = _war.ShieldOverChargesLeft,
            };
        }
        return Done(_commands.Charge(System, cells));
    }

    JsonObject CutShort()
    {
        _war.Turn.EndsAt = _now;
        return [];
    }
}
