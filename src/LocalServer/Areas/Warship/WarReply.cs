/*
 * Turns the war into the JSON that the command screen reads. State writes what the commands'
 * answers share, and WarCalls runs the command before it, so the reply shows the result. Init
 * builds on State and CombatLog and adds limits, texts and guilds for the opening of the screen;
 * CombatLog also serves alone when the player leafs through turns. Ages and rest times count from
 * the one time passed in, so they agree within a reply. State also clears the war's news flag, so
 * writing a reply has an effect on the war.
 */
namespace Orvo.Server;

using static WarRules;

/// <summary>Writes the state of a player's war as the command screen reads it.</summary>
sealed class WarReply(Call call, WarCommands commands, DateTimeOffset now)
{
    /// <summary>The division and the section of the event. They belong to a turn's identity, but this server has only one of each.</summary>
    public const int Division = 1, Section = 1;

    /// <summary>The title of the scout report.</summary>
    const string EnemyHull = "GUILD_WARSHIP_BATTLE_CAPS_SCOUT_TITLE";

    /// <summary>
    /// The key of the text that Init replaces while the cannon cools down.
    /// </summary>
    const string Cannon = "GUILD_WARSHIP_BATTLE_CAPS_KALVORIN";

    Account Account => call.Account;

    War War => Account.War;

    WarShip Ship => War.Own;

    /// <summary>The state, with all that the screen needs only once a turn.</summary>
    public JsonObject Init()
    {
        var own = GuildOf(Guild.Name, Guild.Level, War.OwnShipClass, Ship);
        own["guild_id"] = Guild.Id;
        own["guild_group_id"] = Guild.GroupId;
        var enemy = GuildOf(War.EnemyGuild.Name, War.EnemyGuild.Level, War.EnemyGuild.ShipClass, War.Enemy);
        // The enemy's limit counts ship fighters only. The own limit further down is one higher,
        // because the player's own sortie flies along with them.
        enemy["vehicle_sally_num"] = MostShipFighters;

        // State fills the very object that CombatLog returns, so the last resolved turn's log
        // stands at the top level of the reply, beside the state.
        var reply = State(CombatLog(War.ResolvedTurns()));
        // A new object for each reply, so the two replacements below stay in this reply. The scout
        // title takes the enemy's hull through its {0}; if that text is missing, the result is an
        // empty string.
        var texts = new JsonObject(call.Texts("Warship").Select(text => KeyValuePair.Create(text.Key, (JsonNode?)text.Text)));
        // Hulls change only between two turns, and the screen asks for its texts in each. So it is with a cannon that cools down.
        texts[EnemyHull] = string.Format($"{texts[EnemyHull]}", Page.Amount(call, War.Enemy.Hull));
        if (Ship.IsCoolingDown)
            texts[Cannon] = call.Say("Cooling");
        reply["event_conf_list"] = texts;
        reply["charge_max_info"] = BySystem("_charge", system => Capacity(system));
        reply["max_power_resource"] = MostCells;
        reply["power_resource_get_min"] = LeastGain;
        reply["power_resource_get_max"] = MostGain;
        reply["charge_one_share"] = Share;
        reply["jump_wait_msec"] = 0;
        reply["reload_wait_msec"] = 2000;
        reply["my_guild_info"] = own;
        reply["enemy_guild_info"] = new JsonObject { ["guild_info"] = enemy };
        // The sub cannon's worth counts whole fighters, since the division comes first. If the
        // capacity were 100, a fighter took 30 and dealt 500, it would be 3 * 500 = 1500.
        reply["my_guild_ship_info"] = new JsonObject
        {
            ["hp"] = FullHull,
            ["shield"] = FullShield,
            // What each cannon is worth when it is full: the damage that it deals, and the damage that it prevents.
            ["main_cannon"] = Capacity(ShipSystem.MainCannon) * ShotDamagePerCell,
            ["sub_cannon"] = Capacity(ShipSystem.SubCannon) / ChargePerDownedFighter * FighterDamage,
            ["vehicle_sally_num"] = MostShipFighters + 1,
        };
        reply["my_ship_hp"] = Ship.Hull;
        reply["my_ship_shield"] = Ship.Shield;
        reply["is_title_user"] = Account.IsOfficer;
        reply["my_guild_role_info"] = new JsonObject
        {
            ["guild_role_id"] = (int)War.Role,
            ["name"] = call.Say(War.Role.ToString()),
            ["api_img"] = PictureOf(War.Role),
        };
        reply["debug_uri"] = "demo";
        reply["debug_next_turn_uri"] = WarCalls.Api + "debug_next_turn?debug=1";
        return reply;
    }

    /// <summary>Adds the state to a reply. The log's news count as told afterwards.</summary>
    public JsonObject State(JsonObject reply)
    {
        // Writes into the object it is given, so a command's own fields, such as is_success, stay
        // beside the state.
        reply["code"] = 200;
        // The screen names its turn by the first four numbers, and WarCalls compares them with the
        // war before it carries out a command. A change to their meaning here must be matched
        // there.
        reply["base_info"] = new JsonObject
        {
            ["version"] = War.Number,
            ["division"] = Division,
            ["section"] = Section,
            ["turn"] = War.Turn.Number,
            ["turn_resttime"] = Math.Round(War.Turn.Rest(now).TotalSeconds, 2),
        };
        reply["turn_max"] = Turns;
        reply["my_win_point"] = Ship.Score;
        reply["enemy_win_point"] = War.Enemy.Score;
        AddPlayer(reply);
        AddCharges(reply);
        AddCommands(reply);
        reply["scout_info"] = ScoutReport();
        // Without a tip the field is an empty string; it is not left out.
        reply["tip"] = Tip() is { } tip ? call.Say(tip) : "";
        // The list is sent from its last entry to its first.
        reply["history"] = new JsonArray([.. Enumerable.Reverse(War.Actions).Select(HistoryEntry)]);
        reply["is_newest_log"] = War.HasNews;
        // Cleared only after it is written. The reverse order would lose the news. A command
        // refused as late also gets the state, so it uses up the flag too.
        War.HasNews = false;
        return reply;
    }

    /// <summary>The combat log of a turn. What one side does in a row stands in one entry.</summary>
    public JsonObject CombatLog(int turn)
    {
        int last = War.ResolvedTurns();
        // With four resolved turns, a request for 9 gives 4 and one for 0 gives 1. Before the
        // first resolution both bounds are 0; the inner Min keeps the lower one from exceeding the
        // upper, on which Clamp would throw.
        turn = Math.Clamp(turn, Math.Min(1, last), last);
        var entries = new JsonArray();
        WarSide? side = null;
        foreach (var line in War.CombatLog.Where(line => line.Turn == turn))
        {
            // A new entry opens when the side changes. The side starts as null, so the first line
            // opens one as well. Own, own, enemy, own gives three entries with two, one and one
            // texts.
            if (line.Side != side)
                entries.Add(new JsonObject { ["is_owner"] = line.Side == WarSide.Own, ["texts"] = new JsonArray() });
            side = line.Side;
            entries[^1]!["texts"]!.AsArray().Add(JsonValue.Create(Say(line.Note)));
        }
        // A 0 stands for no neighbour. Of four turns, turn 1 has 0 before it, turn 2 has 1 and 3,
        // and turn 4 has 0 after it.
        return new JsonObject
        {
            ["target_combat_turn"] = turn,
            ["prev_combat_turn"] = Math.Max(0, turn - 1),
            ["next_combat_turn"] = turn < last ? turn + 1 : 0,
            ["combat_log"] = entries,
        };
    }

    /// <summary>The path of a ship's picture without its beginning and end, which the client adds.</summary>
    static string ShipPicture(int shipClass) => WarPictures.Ship(shipClass)["img".Length..^"_m.png".Length];

    /// <summary>
    /// Uses the role's number, so the enum's values must keep matching the pictures' names.
    /// </summary>
    static string PictureOf(WarRole role) => $"Role_{(int)role}";

    static JsonObject GuildOf(string name, int level, int shipClass, WarShip ship) =>
        new() { ["name"] = name, ["level"] = $"{level}", ["ship_img"] = ShipPicture(shipClass), ["smoke_type"] = $"{ship.Smoke()}" };

    /// <summary>
    /// Builds one object with a key per system, such as "main_cannon_charge", or "main_cannon" with
    /// an empty ending. Every system outside the four named falls to "vehicle", so a further one
    /// needs its own case or it would share that key.
    /// </summary>
    static JsonObject BySystem(string ending, Func<ShipSystem, JsonNode> value) => new(Systems.Select(system =>
    {
        string key = system switch
        {
            ShipSystem.Hull => "hp",
            ShipSystem.MainCannon => "main_cannon",
            ShipSystem.SubCannon => "sub_cannon",
            ShipSystem.Shield => "shield",
            _ => "vehicle",
        };
        return KeyValuePair.Create(key + ending, (JsonNode?)value(system));
    }));

    void AddPlayer(JsonObject reply)
    {
        var energy = call.Energy;
        // Rounded up, so that a rest of a few seconds still shows as a minute. 61.2 minutes become
        // 62, sent as 1 hour and 2 minutes.
        int minutesUntilFull = (int)Math.Ceiling(energy.Until(energy.Max).TotalMinutes);
        reply["player"] = new JsonObject
        {
            ["hp"] = energy.Value,
            ["hp_max"] = energy.Max,
            ["amp"] = call.BattlePoints.Value,
            ["amp_max"] = call.BattlePoints.Max,
            ["now_exp"] = Account.Experience,
            ["nextexp"] = Growth.ExperienceFor(Account.Level),
            ["money"] = Account.Credits,
            ["rest_ep_h"] = minutesUntilFull / 60,
            ["rest_ep_m"] = minutesUntilFull % 60,
        };
        reply["ep_capsule_num"] = War.Capsules;
        reply["bp_capsule_num"] = ShopPages.BattleCapsules(call);
        reply["crystal_ep"] = new JsonObject { ["necessary_crystal_for_ep"] = WarPages.EpCapsule(call).Int("crystals"), ["total_num"] = Account.Crystals };
        reply["power_resource"] = War.Cells;
        reply["power_resource_get_cost"] = GainPrice;
        // What the player's energy allows and what the turn still allows go out as two numbers.
        reply["power_resource_max_cnt"] = commands.PossibleGains(energy.Value);
        reply["power_resource_rest_cnt"] = War.Turn.GainsLeft;
    }

    void AddCharges(JsonObject reply)
    {
        reply["action_result_turn_info"] = BySystem("_charge", system => Ship[system]);
        // The allowance is the same one by which WarCalls.Charge trims an offer, so the screen's
        // limit is the server's as of this reply. Mates may lower it before the next call.
        reply["action_result_charge_info"] =
            BySystem("", system => new JsonObject { ["charge_rest"] = commands.Allowance(system), ["is_charge"] = commands.Allowance(system) > 0 });
        reply["shield_over_charge_threshold"] = ShieldOverChargeThreshold;
        reply["shield_over_charge_rest_cnt"] = War.ShieldOverChargesLeft;
        // Systems travel as the numbers of the enum, and come back so in action_type. Renumbering
        // ShipSystem would change what the screen's commands mean.
        reply["charge_command_type"] = (int)War.Order;
        reply["sys_down_type"] = (int)Ship.Sabotaged;
        // Sent apart from sys_down_type, which can name only the one sabotaged system.
        reply["is_shield_down"] = Ship.IsDown(ShipSystem.Shield);
    }

    void AddCommands(JsonObject reply)
    {
        reply["is_cool_down"] = Ship.IsCoolingDown;
        // The war keeps only a flag for the cooling, so the turns left are 1 or 0.
        reply["cool_down_turn_rest"] = Ship.IsCoolingDown ? 1 : 0;
        // Firing and being ready exclude each other: once the shot is ordered, the first turns
        // false and the second true.
        reply["is_main_cannon_fire"] = Ship.CanFire() && !Ship.IsShotOrdered;
        reply["is_main_cannon_fire_ready"] = Ship.IsShotOrdered;
        reply["is_main_cannon_fire_user"] = Account.IsOfficer;
        reply["is_main_cannon_fire_cancel_user"] = Account.IsOfficer;
        // True while this turn's boarding is still to be had. The battle points that it costs are
        // not looked at here.
        reply["is_abordage"] = !War.Turn.HasBoarded;
        reply["abordage_cnt"] = $"{War.BoardingsWon}";
        reply["is_sally"] = War.Turn.Sortie != null;
        reply["sally_vehicle_serial"] = $"{War.Turn.Sortie?.Serial ?? 0}";
        // The player's sortie counts on top of the ship's own fighters: two fuelled ones and a
        // sortie give 3.
        reply["turn_sally_vehicle_num"] = Ship.FuelledFighters() + (War.Turn.Sortie == null ? 0 : 1);
        reply["hanger_cnt"] = Hangar.Of(call).Count();
        reply["my_hanger"] = Hangar.ToJson(call);
    }

    /// <summary>Tells why the clock has jumped, and until the player's first victory what to do next.</summary>
    string? Tip() =>
        War.Turn.EndsEarly && commands.HasNothingToSpend(call.Energy.Value) ? WarWords.AllReady
        : War.WarsWon > 0 ? null
        : Account.IsOfficer && Ship.CanFire() && !Ship.IsShotOrdered ? "The cannon can fire now. The more charge it has, the more damage it deals."
        : commands.CanCharge(ShipSystem.MainCannon, Share) ? "Charge your ship with your power cells: the cannon first."
        : commands.CanChargeAny ? "Put your cells into the other systems now."
        : commands.PossibleGains(call.Energy.Value) > 0 ? "Make power cells first, then charge your ship with them."
        : null;

    JsonObject ScoutReport()
    {
        // The report is an empty object in the first turn, and while a turn has not yet begun.
        if (War.Turn.Number < 2 || !War.Turn.HasBegun)
            return [];
        var enemy = War.Enemy;
        var report = BySystem("_charge", system => enemy[system]);
        // The field holds one system. Sabotage goes first, and a broken shield is told only when
        // nothing is sabotaged.
        report["sys_down_type"] = (int)(enemy is { Sabotaged: ShipSystem.None, IsShieldBroken: true } ? ShipSystem.Shield : enemy.Sabotaged);
        report["vehicle_sally"] = $"{enemy.FuelledFighters()}";
        // The report's age counts from the turn's beginning and stops at the turn's full length,
        // even if the next turn is late to begin.
        int age = (int)Math.Min((now - War.Turn.BeganAt).TotalSeconds, TurnLength.TotalSeconds);
        report["scout_turn_sec"] = age;
        report["date_sec"] = age;
        return report;
    }

    JsonObject HistoryEntry(CrewAction action)
    {
        // An action dated after the reply's time counts as 0 seconds old. Ages are cut to whole
        // units: 59 reads as seconds, 60 as 1 min, 3599 as 59 min and 3600 as 1 h.
        int seconds = Math.Max(0, (int)(now - action.At).TotalSeconds);
        var entry = new JsonObject
        {
            ["action"] = action.Actor == "" ? Say(action.Note) : $"{action.Actor} · {Say(action.Note)}",
            ["date"] = seconds switch
            {
                < 60 => string.Format(call.Say("{0} s ago"), seconds),
                < 3600 => string.Format(call.Say("{0} min ago"), seconds / 60),
                _ => string.Format(call.Say("{0} h ago"), seconds / 3600),
            },
        };
        // The exact seconds are left out from a minute on, and the picture is left out for an
        // action without a role.
        if (seconds < 60)
            entry["date_sec"] = seconds;
        if (action.Role != WarRole.None)
            entry["role_img"] = PictureOf(action.Role);
        return entry;
    }

    /// <summary>
    /// The text may use {0} for the number and {1} for the system's translated name. Both are
    /// passed each time, as Format ignores those that a text does not use; a higher index would
    /// throw.
    /// </summary>
    string Say(WarNote note) => string.Format(call.Say(note.Text), Page.Amount(call, note.Number), call.Say(WarWords.NameOf(note.System)));
}
