/*
 * Makes up battles so that each weapon, result, skill and ending can be watched. Show picks one by
 * name. ShowFight runs the real simulator; the other methods take two full teams from Stage and
 * add turns by hand where they need them. The script function then writes the battle as JSON, and
 * what a record can't express is patched into that JSON afterwards. Units 0 to 17 are the first
 * team and 18 to 35 the second, and the arithmetic on unit numbers depends on that.
 */
namespace Orvo.Server;

using System.Globalization;
using System.Text.Json.Nodes;

/// <summary>Battles that nobody fought: every weapon, result, skill and ending, one after another.</summary>
sealed class BattleGallery(GameWorld world, Func<BattleRecord, BattleScript> script)
{
    /// <summary>
    /// A full field of 3 rows and 6 columns. Dividing a unit's number by this gives its team: 17
    /// gives 0, 18 gives 1.
    /// </summary>
    const int UnitsEach = 18;

    /// <summary>Weapons of the tables that come with battles, and one that nobody knows.</summary>
    static readonly int[] OtherWeapons = [10001, 10002, 10003, 10004, 10005, 77777];

    static readonly int[] OtherSkills = [10001, 10002, 10003, 10004, 10005, 77777];

    static readonly int[] Weapons = [.. Enum.GetValues<WeaponType>().Select(type => (int)type), .. OtherWeapons];

    /// <summary>
    /// Each script has room for 36 strikers, one weapon each, and the division rounds up: 40
    /// weapons would need (40 + 35) / 36 = 2 scripts.
    /// </summary>
    public static int WeaponScripts => (Weapons.Length + 2 * UnitsEach - 1) / (2 * UnitsEach);

    /// <summary>Whether the battle is seen by the one who is attacked.</summary>
    public static bool IsDefending(string name) => name.EndsWith("defend", StringComparison.Ordinal);

    /// <summary>The battle of this name; without one, the player's own deck fights.</summary>
    public JsonObject Show(string name, Account account)
    {
        // The last character of a weapons name is the part, so "weapons1" shows part 1; anything
        // beyond the range is clamped, and a plain "weapons" gives the last part. Names without a
        // case of their own, among them "noskip", "missing" and "partner", get the player's fight
        // and are changed below.
        var json = name switch
        {
            "time" => ShowTimeLimit(),
            "trap" or "trap-defend" => ShowEnding(3, isWon: false),
            "penalty-won" => ShowEnding(4, isWon: true),
            "penalty-lost" => ShowEnding(5, isWon: false),
            "results" => ShowResults(),
            "skills" => ShowSkills(),
            _ when name.StartsWith("weapons", StringComparison.Ordinal) => ShowWeapons(Math.Clamp(name[^1] - '0', 0, WeaponScripts - 1)),
            _ => ShowFight(account),
        };
        if (name == "noskip")
            json["variable"]!["is_invalid_skip"] = true;
        if (name == "missing")
            Data(json)["card"]!.AsArray()[^1]!["thumb"] = "card/missing";
        if (name == "partner")
        {
            // Adds a second unit beside the leader. It must be another one, so it is unit 0, or
            // unit 1 if the leader is 0 itself.
            var cutin = Data(json)["base"]!["cutin_info"]!;
            (cutin["cutin_id"], cutin["owner_member_id_1"]) = (1500, "7");
            var leader = (int)cutin["owner_unit_id_array"]![0]!;
            cutin["owner_unit_id_array"] = new JsonArray(leader, leader == 0 ? 1 : 0);
        }
        return json;
    }

    /// <summary>The player's own deck against a mixed one, always with the same luck and with everything that can come before a battle.</summary>
    public JsonObject ShowFight(Account account)
    {
        var teams = new Teams(world);
        // The first deck with a card in it fights; if all are empty, the first one does.
        var deck = account.Decks.Find(deck => deck.Places.Count > 0) ?? account.Decks[0];
        var battle = new BattleSimulator(teams.Of(account, deck), teams.OfRival(world.Read("rivals").Rows[7], 7), new Random(1)).Run();
        var json = (script(battle) with { HasCutin = true }).Write();
        json["variable"]!["text_event_1"] = "Full attack";
        json["variable"]!["text_event_2"] = "All cards strike harder today.";
        json["variable"]!["event_special_effect"] = 1;
        // BattleScript writes this bonus with the type for none; 1 is the type that raises.
        Data(json)["base"]!["battle_strength"]!["owner"]!["max_attack"]!["type"] = 1;
        return json;
    }

    /// <summary>Everybody strikes once, in a turn of its own.</summary>
    public JsonObject ShowWeapons(int part)
    {
        // Part 1 begins with weapon 36. The last part may hold fewer than 36, so the loops run
        // over what is left.
        var weapons = Weapons.Skip(part * 2 * UnitsEach).Take(2 * UnitsEach).ToArray();
        var battle = Stage();
        for (var unit = 0; unit < weapons.Length; unit++)
        {
            var striker = battle.Units[unit];
            // A number that the enum doesn't know gets an empty name, and so strikes the one
            // opposite like an ordinary weapon.
            var name = Enum.GetName((WeaponType)weapons[unit]) ?? "";
            var turn = new BattleTurn();
            turn.Deeds.Add(new Deed(unit, [.. Targets(battle, striker, name).Select(target => Touch(target, name.StartsWith("RECOVER", StringComparison.Ordinal)))]));
            battle.Turns.Add(turn);
        }
        var json = script(battle).Write();
        // The script takes weapons from the cards, so they are replaced after writing. Cards are
        // written in the order of the units, which keeps weapon and striker together.
        for (var unit = 0; unit < weapons.Length; unit++)
            Data(json)["card"]![unit]!["weapon_type"] = weapons[unit];
        return json;
    }

    /// <summary>One turn for each thing that a blow can do.</summary>
    public JsonObject ShowResults()
    {
        var battle = Stage();
        foreach (var (effect, index) in Enum.GetValues<Effect>().Select((effect, index) => (effect, index)))
        {
            // Targets go through the second team in order. If one has fallen, the search goes to
            // the other end: index 20 aims at unit 20, or else at 35 - 2 = 33.
            var target = battle.Units[UnitsEach + index % UnitsEach];
            if (!target.IsAlive)
                target = battle.Units[2 * UnitsEach - 1 - index % UnitsEach];
            var turn = new BattleTurn();
            // Effects that end in a defeat take the target's life before the outcome reads its
            // gauge and lives. ReflectDefeat leaves it standing.
            var isLast = Enum.GetName(effect)!.EndsWith("Defeat", StringComparison.Ordinal) && effect != Effect.ReflectDefeat;
            if (isLast)
                target.Life = 0;
            // The amount is only what the script reports; it isn't taken from the target's life.
            var change = effect is Effect.Avoid or Effect.ReflectAvoid or Effect.DefendByRayShield ? 0 : 50;
            turn.Deeds.Add(new Deed(index % UnitsEach, [new Outcome(target.Number, effect, change, target.Gauge, target.Lives)]));
            battle.Turns.Add(turn);
        }
        var json = script(battle).Write();
        for (var unit = 0; unit < UnitsEach; unit++)
            Data(json)["card"]![unit]!["weapon_type"] = (int)WeaponType.BLASTER_BLUE;
        return json;
    }

    /// <summary>Every effect in turn, by either side on its own cards and on the other's.</summary>
    public JsonObject ShowSkills()
    {
        var battle = Stage();
        var effects = Enum.GetValues<SkillEffect>().Select(effect => (int)effect).Concat(OtherSkills).ToArray();
        for (var i = 0; i < effects.Length; i++)
        {
            var (user, turn) = (i % (2 * UnitsEach), new BattleTurn());
            // The side that is hit changes after every two effects: 0 and 1 go to units 2 to 4, 2
            // and 3 to units 20 to 22. The user moves on by one each time, through both teams.
            var first = i / 2 % 2 == 0 ? 0 : UnitsEach;
            turn.Skills.Add(new SkillUse(i, user, [first + 2, first + 3, first + 4]));
            battle.Turns.Add(turn);
        }
        var json = script(battle).Write();
        // A skill use names its skill by index, so this list must keep the order of the effects.
        // Stage brings no skills, and the list written before is empty.
        Data(json)["base"]!["skill_info"] = new JsonArray([.. effects.Select((effect, i) => new JsonObject
        {
            ["skill_name"] = Enum.GetName((SkillEffect)effect) ?? effect.ToString(CultureInfo.InvariantCulture),
            ["skill_comment"] = "",
            ["skill_effect_type"] = effect,
            ["skill_prob"] = i % 2 == 0 ? 50 : 100,
            ["skill_level"] = 1,
        })]);
        return json;
    }

    /// <summary>Endings without a fight: 3 trap, 4 and 5 penalties.</summary>
    public JsonObject ShowEnding(int reason, bool isWon)
    {
        var json = script(Stage()).Write();
        var start = Data(json)["base"]!;
        // Without turns or a winner the script would say reason 1 and a draw; both values are
        // replaced.
        start["reason"] = reason;
        start["win_lose"] = isWon ? 1 : 0;
        return json;
    }

    /// <summary>Time runs out in the twelfth turn; nobody has fallen.</summary>
    public JsonObject ShowTimeLimit()
    {
        var battle = Stage();
        battle.IsOutOfTime = true;
        for (var turn = 0; turn < 12; turn++)
        {
            battle.Turns.Add(new BattleTurn());
            // Each target is struck just once, and Touch leaves at least 1 life, so nobody falls.
            battle.Turns[^1].Deeds.Add(new Deed(turn, [Touch(battle.Units[UnitsEach + turn], isHealing: false)]));
        }
        var json = script(battle).Write();
        Data(json)["base"]!["turn_limit"] = 12;
        return json;
    }

    /// <summary>
    /// Gives the node inside the script, not a copy, so that whatever is set on it lands in the
    /// JSON that is returned.
    /// </summary>
    static JsonNode Data(JsonObject json) => json["variable"]!["data"]!;

    /// <summary>Two full fields of cards that have lost some of their life already.</summary>
    BattleRecord Stage()
    {
        // There must be at least 18 such cards for each side. With fewer in the first team, the
        // division below would count enemies as its members.
        var cards = world.Cards.All.Where(card => card is { Kind: CardKind.Character, IsSupport: false }).ToArray();
        // Places fill row by row: place 8 is row 1, column 2. Starting at 60 percent of their
        // life, cards have room for healing as well as for damage.
        var teams = ((Side[])[Side.Light, Side.Dark]).Select((side, team) => new BattleTeam(world.Read("rivals").Rows[team]["name"], 1 + team, side,
        [
            .. cards.Where(card => card.Side == side).Take(UnitsEach).Select((card, place) => new Fighter(card, 1, 0, 1)
            {
                Row = place / Arrangement.Columns,
                Column = place % Arrangement.Columns,
                IsLeader = place == 0,
                Life = card.Life * 6 / 10,
            }),
        ])).ToArray();
        var units = teams.SelectMany(team => team.Fighters).ToList();
        // The number is the index in the list, by which turns and script refer to a unit.
        foreach (var (unit, number) in units.Select((unit, number) => (unit, number)))
        {
            (unit.Number, unit.Team) = (number, number / UnitsEach);
            unit.Begin();
        }
        return new BattleRecord(teams, units, []);
    }

    /// <summary>Area weapons strike five, healers a friend, all others whoever stands opposite.</summary>
    static IEnumerable<Fighter> Targets(BattleRecord battle, Fighter striker, string weapon)
    {
        // A healer helps the unit before it, and the first of a team the one after it: 20 heals
        // 19, and so does 18.
        if (weapon.StartsWith("RECOVER", StringComparison.Ordinal))
            return [battle.Units[striker.Number % UnitsEach == 0 ? striker.Number + 1 : striker.Number - 1]];
        // The columns are mirrored and the target is in the first row, whatever the striker's row:
        // unit 2 strikes 18 + 6 - 1 - 2 = 21.
        var opposite = (1 - striker.Team) * UnitsEach + Arrangement.Columns - 1 - striker.Column;
        return weapon.StartsWith("AREA", StringComparison.Ordinal)
            ? Enumerable.Range(0, 5).Select(i => battle.Units[(1 - striker.Team) * UnitsEach + i])
            : [battle.Units[opposite]];
    }

    static Outcome Touch(Fighter target, bool isHealing)
    {
        // A thirtieth of the full life, but at least 1: 200 gives 6, and 20 gives 1 instead of 0.
        // The change stays on the target, so later blows build on it.
        var amount = Math.Max(1, target.FullLife / 30);
        target.Life = Math.Clamp(target.Life + (isHealing ? amount : -amount), 1, target.FullLife);
        return new Outcome(target.Number, isHealing ? Effect.Recover : Effect.Damage, amount, target.Gauge, target.Lives);
    }
}
