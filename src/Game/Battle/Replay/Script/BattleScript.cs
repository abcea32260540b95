namespace Orvo.Battle;

using Orvo.Engine;
using static ScriptField;

/// <summary>
/// A battle as the server has written it. It comes from outside, so all of it is looked at once: what the replay can do
/// without is mended or left out, and from then on everybody may rely on it.
/// </summary>
public sealed class BattleScript
{
    const int MostTurns = 1000;

    static readonly ScriptRecord
        BaseRecord = new(
            Id("owner_user_id"), Id("enemy_user_id"), Text("owner_user_name"), Text("enemy_user_name"), Text("owner_user_attribute", "3"), Text("enemy_user_attribute", "3"),
            Whole("owner_leader_unit_id", -1), Whole("enemy_leader_unit_id", -1), Whole("intervening_grid_num", 0, -10, 10), Whole("reason", 1, 1, 5), Whole("win_lose", 3), Whole("bg_img_no", 1)),
        CardRecord = new(
            Whole("card_id", 0, 0, long.MaxValue), Text("name", "Card"), Text("thumb"), Whole("type", 1, 1, 3), Whole("size_x", 1, 1, BattleDefine.DECK_X), Whole("size_y", 1, 1, BattleDefine.DECK_Y),
            Whole("max_hp", 1, 1), Whole("weapon_type", (int)BattleDefine.WEAPON_TYPE.BLOW), Whole("motion_type", 0, 0, 1), Whole("attribute", 0, 0, 3), Whole("stackable", 0, 0, 1)),
        UnitRecord = new(Whole("card_id", 0, 0), Whole("init_hp", int.MaxValue, 0), Whole("stack", 1, 0), Whole("disp_mode", 0, 0, 4), Id("uid")),
        MoveRecord = new(Whole("unid", null), Whole("tx", null, 0, BattleDefine.DECK_X - 1), Whole("ty", null, 0, BattleDefine.DECK_Y - 1)),
        EntryRecord = new(Whole("unid", null), Whole("tx", null, 0, BattleDefine.DECK_X - 1), Whole("ty", null, 0, BattleDefine.DECK_Y - 1), Whole("mode", -1, -1, 3)),
        ActionRecord = new(Whole("unid", null)),
        ResultRecord = new(Whole("tunid", null), Whole("result", null), Number("v"), Whole("rhp", null, 0), Whole("rstk", null, 0)),
        SkillRecord = new(Whole("sklid", null, 0), Whole("unid", null), Wholes("skltunidary")),
        SupportRecord = new(Whole("ability_id", null), Text("is_occur_atk_deck"), Text("card_id"), Wholes("skltunidary"), Text("effect_no")),
        SkillInfoRecord = new(Text("skill_name"), Text("skill_comment"), Whole("skill_effect_type"), Whole("skill_prob"), Whole("skill_level")),
        AbilityRecord = new(Whole("ability_id", -1), Text("card_id"), Text("comment"), Text("description")),
        StrengthRecord = new(Whole("org")),
        BonusRecord = new(Whole("type", -1), Whole("value")),
        CutinRecord = new(Whole("cutin_id"), Text("owner_member_id_1", "0"), Whole("bgm_no", 1), Wholes("owner_unit_id_array"), Wholes("enemy_unit_id_array"), Text("owner_serif_en"), Text("enemy_serif_en"), Whole("serif_order", 1));

    readonly Log _log;

    /// <exception cref="FormatException">There is no battle in it.</exception>
    public BattleScript(string text, Log log)
    {
        _log = log;
        var script = Json.Read(text);
        Variable = Need(script["variable"], "variable");
        Image = script["image"];
        var data = Need(Variable["data"], "variable.data");
        Scenario = new Json(Turns(data["scenario"]));
        Base = new Json(ReadBase(Need(data["base"], "base")));
        Card = new Json(Cards(data["card"]));
        Unit = new Json(Units(data["unit"]));
        Deck = new Json(Field(data["deck"]));
    }

    public Json Variable { get; }

    /// <summary>Addresses of pictures.</summary>
    public Json Image { get; }

    public Json Base { get; }

    public Json Card { get; }

    public Json Unit { get; }

    /// <summary>Side, row, column: a unit, or -1.</summary>
    public Json Deck { get; }

    /// <summary>What happens before the first turn, then each turn. All results of the battle are numbered by "order".</summary>
    public Json Scenario { get; }

    static Json Need(Json record, string name) =>
        record.Value is OrderedDictionary<string, object?> ? record : throw new FormatException($"The battle script has no {name}.");

    OrderedDictionary<string, object?> ReadBase(Json given)
    {
        var all = BaseRecord.Mend(given, "base", _log)!;
        int last = Scenario.Count - 1;
        all["turn_num"] = TryRead(given["turn_num"], out long turns) && given["turn_num"].Exists ? Math.Clamp(turns, 0, last) : (object)(long)last;
        all["turn_limit"] = TryRead(given["turn_limit"], out long limit) && limit > 0 ? Math.Min(limit, MostTurns) : 30L;
        all["skill_info"] = given["skill_info"].Items.Select((info, i) => (object?)SkillInfoRecord.Mend(info.Value is OrderedDictionary<string, object?> ? info : Empty, $"skill_info {i}", _log)).ToList();
        all["cutin_info"] = CutinRecord.Mend(Or(given["cutin_info"]), "cutin_info", _log);
        all["battle_strength"] = Sides(side => Strength(given["battle_strength"][side], side));
        if (given["support_ability"].Exists)
            all["support_ability"] = Sides(side => AbilityRecord.MendAll(given["support_ability"][side], $"support_ability.{side}", _log));
        return all;
    }

    OrderedDictionary<string, object?> Strength(Json given, string side)
    {
        string place = $"battle_strength.{side}";
        var strength = StrengthRecord.Mend(Or(given), place, _log)!;
        foreach (string bonus in (ReadOnlySpan<string>)["max_attack", "attribute", "leader"])
            strength[bonus] = BonusRecord.Mend(Or(given[bonus]), $"{place}.{bonus}", _log);
        strength["skill"] = BonusRecord.MendAll(given["skill"], $"{place}.skill", _log);
        return strength;
    }

    List<object?> Cards(Json given) => [.. given.Items.Select((card, i) => CardRecord.Mend(Or(card), $"card {i}", _log))];

    /// <summary>A unit's number is its place in the list: none may be left out.</summary>
    List<object?> Units(Json given)
    {
        var all = new List<object?>();
        for (int i = 0; i < given.Count; i++)
        {
            var unit = UnitRecord.Mend(Or(given[i]), $"unit {i}", _log)!;
            if ((long)unit["card_id"]! >= Card.Count)
                throw new FormatException($"Unit {i} of the battle script has no card.");
            long life = BattleDefine.ToInt64(Card[(int)(long)unit["card_id"]!]["max_hp"]);
            unit["init_hp"] = Math.Min((long)unit["init_hp"]!, life);
            all.Add(unit);
        }

        return all;
    }

    /// <summary>Each unit stands in one cell at most: the first that names it.</summary>
    List<object?> Field(Json given)
    {
        var placed = new HashSet<long>();
        return [.. Enumerable.Range(0, 2).Select(side => (object?)Enumerable.Range(0, BattleDefine.DECK_Y).Select(row => (object?)Enumerable.Range(0, BattleDefine.DECK_X)
            .Select(column => (object?)(TryRead(given[side][row][column], out long unit) && given[side][row][column].Exists && unit >= 0 && unit < Unit.Count && placed.Add(unit) ? unit : -1L))
            .ToList()).ToList())];
    }

    List<object?> Turns(Json given)
    {
        var turns = new List<object?>();
        int results = 0;
        foreach (var turn in given.Items.Take(MostTurns + 1))
        {
            string place = $"turn {turns.Count}";
            var record = new OrderedDictionary<string, object?>();
            Add(record, turn, "move", MoveRecord, place);
            Add(record, turn, "entry", EntryRecord, place);
            Add(record, turn, "action", ActionRecord, place);
            Add(record, turn, "skill", SkillRecord, place);
            Add(record, turn, "support_skill", SupportRecord, place);
            foreach (var action in (record.GetValueOrDefault("action") as List<object?> ?? []).Cast<OrderedDictionary<string, object?>>())
            {
                var all = ResultRecord.MendAll(new Json(action.GetValueOrDefault("results")), $"{place}, results", _log);
                action["results"] = all;
                foreach (var result in all.Cast<OrderedDictionary<string, object?>>())
                    result["order"] = (long)++results;
            }

            turns.Add(record);
        }

        return turns.Count > 0 ? turns : [new OrderedDictionary<string, object?>()];
    }

    void Add(OrderedDictionary<string, object?> record, Json turn, string name, ScriptRecord form, string place)
    {
        if (turn[name].Exists)
            record[name] = form.MendAll(turn[name], $"{place}, {name}", _log);
    }

    static OrderedDictionary<string, object?> Sides(Func<string, object?> read) => new(BattleDefine.SIDE.Select(side => KeyValuePair.Create(side, read(side))));

    /// <summary>For records that the battle can do without: their members take the usual values.</summary>
    static Json Or(Json record) => record.Value is OrderedDictionary<string, object?> ? record : Empty;

    static Json Empty => new(new OrderedDictionary<string, object?>());
}
