namespace Orvo.Server;

using static Orvo.Battle.BattleDefine;

/// <summary>Battles to look at: one with everything in it, in several forms, and every ending. Long lists are in <c>BattleGallery.Lists.cs</c>.</summary>
sealed partial class BattleGallery(GameWorld world, Func<BattleRecord, BattleScript> script)
{
    const int Trap = 3, PenaltyForLevel = 4, PenaltyForPestering = 5;

    /// <summary>The luck with which the show lasts about eight turns.</summary>
    const int ShowSeed = 1;

    /// <summary>The battle of this name; the show if there is none.</summary>
    /// <param name="account">The account that lends its name and its support deck.</param>
    public JsonObject Show(string name, Account account)
    {
        var json = name switch
        {
            "time" => ShowTimeLimit(),
            "trap" or "trap-defend" => ShowEnding(Trap, isWon: false),
            "penalty-won" => ShowEnding(PenaltyForLevel, isWon: true),
            "penalty-lost" => ShowEnding(PenaltyForPestering, isWon: false),
            "results" => ShowResults(),
            "skills" => ShowSkills(account),
            "crowd" => ShowCrowd(),
            _ when name.StartsWith("weapons", StringComparison.Ordinal) => ShowWeapons(Math.Clamp(name[^1] - '0', 0, WeaponScripts - 1)),
            _ => ShowFight(account),
        };
        Vary(json, name);
        return json;
    }

    static void Vary(JsonObject json, string name)
    {
        var cutin = Base(json)["cutin_info"]!;
        switch (name)
        {
            case "defend" or "trap-defend":
                json["variable"]!["view_user_id"] = Base(json)["enemy_user_id"]!.DeepClone();
                ExchangeSides(cutin, "unit_id_array");
                ExchangeSides(cutin, "serif_en");
                break;
            case "noskip":
                json["variable"]!["is_invalid_skip"] = true;
                break;
            case "tutorial":
                json["variable"]!["tutorial"] = 1;
                json["variable"]!["tutorial_count"] = "12";
                break;
            case "missing":
                Cards(json)[1]!["thumb"] = "card/missing";
                break;
            case "partner":
                cutin["cutin_id"] = 1500;
                cutin["owner_member_id_1"] = "7";
                cutin["owner_unit_id_array"] = new JsonArray(0, 1);
                break;
            case "page":
                json["variable"]!["result_page"] = JsonNode.Parse("""
                    {"win_lose": 0, "opponent": {"name": "Graf Zwieback", "level": 42, "dmp": 118, "friend_num": 12, "card_num": 86}}
                    """);
                break;
        }
    }

    /// <summary>Exchanges a value of both sides: in a cut-in the viewer's card is always the owner's.</summary>
    static void ExchangeSides(JsonNode cutin, string value)
    {
        var own = cutin[$"owner_{value}"]!.DeepClone();
        cutin[$"owner_{value}"] = cutin[$"enemy_{value}"]!.DeepClone();
        cutin[$"enemy_{value}"] = own;
    }

    /// <summary>The show: blades and blasters, a healer, stacks, a floating vehicle, latecomers on both sides, and all that can come before a battle.</summary>
    JsonObject ShowFight(Account account)
    {
        const int vehicle = 2;
        var own = new BattleTeam(account.Name, 1, Side.Light,
        [
            At(1032, 1, 3, isLeader: true), At(1006, 0, 4), At(2024, 1, 0), At(1029110220, 1, 5), At(3003, 2, 2, units: 12), At(1040, 2, 4),
            new Fighter(world.Cards[1011], level: 30, evolution: 0, units: 1) { IsReserve = true, Due = (2, ENTRY_DISP_MODE.DISP_MODE_ALLY) },
        ])
        {
            Abilities = [.. SupportOf(account).DistinctBy(ability => ability.IsSupportCard)],
        };
        var other = new BattleTeam(world.Read("rivals").Rows[7]["name"], 2, Side.Dark,
        [
            At(1015, 0, 2, isLeader: true), At(1042, 1, 4), At(1020, 0, 0), At(3010, 1, 1, units: 12), At(1061, 2, 3),
            new Fighter(world.Cards[1095], level: 1, evolution: 0, units: 1) { IsReserve = true, Due = (3, ENTRY_DISP_MODE.DISP_MODE_NPC_REINFORCEMENT) },
        ])
        {
            Abilities = [NightTrader()],
        };
        var battle = new BattleSimulator(own, other, new Random(ShowSeed)).Run();

        // The ally comes in at the back and moves up in the same turn.
        var second = battle.Turns[1];
        var ally = second.Arrivals[0];
        second.Moves.Add(new Step(ally.Unit, ally.Row, ally.Column));
        second.Arrivals[0] = ally with { Row = 2, Column = 5 };

        var json = (script(battle) with { HasCutin = true, Site = 7 }).Write();
        Cards(json)[vehicle]!["motion_type"] = 1;
        json["variable"]!["text_event_1"] = "Full attack";
        json["variable"]!["text_event_2"] = "All cards strike harder today.";
        json["variable"]!["event_special_effect"] = 1;
        Base(json)["battle_strength"]!["owner"]!["max_attack"] = new JsonObject { ["type"] = 1, ["value"] = own.Strength / 10 };
        return json;

        // The own side is the stronger one.
        Fighter At(long card, int row, int column, int units = 1, bool isLeader = false) =>
            new(world.Cards[card], world.Cards[card].Side == Side.Light ? 30 : 1, 0, units) { Row = row, Column = column, IsLeader = isLeader };
    }

    SupportAbility NightTrader() =>
        new(1, world.Cards[1088], Numbers: [4, 4, 2],
            Change.Read("enemy acc-{0}", 4), From: 4, Until: 5, IsSupportCard: true)
        {
            MovingPicture = "support/night_trader",
        };

    List<SupportAbility> SupportOf(Account account) => new Teams(world).Of(account, account.AttackDeck).Abilities;

    JsonObject ShowEnding(int reason, bool isWon)
    {
        var json = Write(Stage(Arrangement.Columns));
        Base(json)["reason"] = reason;
        Base(json)["win_lose"] = isWon ? 1 : 0;
        return json;
    }

    /// <summary>A battle in which time runs out, in the twelfth turn. Nobody has fallen.</summary>
    JsonObject ShowTimeLimit()
    {
        var battle = Stage(Arrangement.Columns);
        foreach (var striker in battle.Units)
            AddTurn(battle, Touch(striker, Opposite(battle, striker)));
        var json = Write(battle);
        Base(json)["reason"] = 2;
        Base(json)["turn_limit"] = battle.Turns.Count;
        return json;
    }

    static JsonNode Base(JsonObject json) => json["variable"]!["data"]!["base"]!;

    static JsonNode Cards(JsonObject json) => json["variable"]!["data"]!["card"]!;
}
