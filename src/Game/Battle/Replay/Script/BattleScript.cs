namespace Orvo.Battle;

using Record = OrderedDictionary<string, object?>;

/// <summary>
/// A battle as the server has written it. It comes from outside, so all of it is looked at once: what the replay can do
/// without is mended or left out, and from then on everybody may rely on it.
/// </summary>
public sealed partial class BattleScript
{
    const int MostTurns = 1000;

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
        Card = new Json(Numbered(data["card"], CardRecord, "card"));
        Unit = new Json(Units(data["unit"].IsList ? data["unit"] : throw new FormatException("The battle script has no list of units.")));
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
        record.Value is Record ? record : throw new FormatException($"The battle script has no {name}.");

    Record ReadBase(Json given)
    {
        var all = BaseRecord.Sanitize(given, "base", _log)!;
        all["turn_num"] = Math.Clamp(given["turn_num"].GivenInt64() ?? Scenario.Count - 1, 0, MostTurns);
        all["skill_info"] = Numbered(given["skill_info"], SkillInfoRecord, "skill_info");
        all["cutin_info"] = CutinRecord.Sanitize(Or(given["cutin_info"]), "cutin_info", _log);
        all["battle_strength"] = Sides(side => Strength(given["battle_strength"][side], side));
        if (given["support_ability"].Exists)
            all["support_ability"] = Sides(side => AbilityRecord.SanitizeAll(given["support_ability"][side], $"support_ability.{side}", _log));
        return all;
    }

    Record Strength(Json given, string side)
    {
        string place = $"battle_strength.{side}";
        var strength = StrengthRecord.Sanitize(Or(given), place, _log)!;
        foreach (string bonus in (ReadOnlySpan<string>)["max_attack", "attribute", "leader"])
            strength[bonus] = BonusRecord.Sanitize(Or(given[bonus]), $"{place}.{bonus}", _log);
        strength["skill"] = BonusRecord.SanitizeAll(given["skill"], $"{place}.skill", _log);
        return strength;
    }

    /// <summary>Records that are known by their place in a list: none may be left out.</summary>
    List<object?> Numbered(Json given, ScriptRecord form, string name) =>
        [.. given.Items.Select((record, i) => form.Sanitize(Or(record), $"{name} {i}", _log))];

    List<object?> Units(Json given)
    {
        var all = Numbered(given, UnitRecord, "unit");
        foreach (var unit in all.Cast<Record>())
        {
            var card = Need(Card[(int)(long)unit["card_id"]!], $"card {unit["card_id"]}");
            unit["init_hp"] = Math.Min((long)unit["init_hp"]!, card["max_hp"].ToInt64());
        }

        return all;
    }

    /// <summary>Each unit stands in one cell at most: the first that names it.</summary>
    List<object?> Field(Json given)
    {
        var placed = new HashSet<long>();
        return ListOf(2, side => ListOf(BattleDefine.DECK_Y, row => ListOf(BattleDefine.DECK_X, column => UnitIn(given[side][row][column]))));

        long UnitIn(Json cell) => cell.GivenInt64() is { } unit and >= 0 && unit < Unit.Count && placed.Add(unit) ? unit : -1;

        static List<object?> ListOf(int count, Func<int, object?> item) => [.. Enumerable.Range(0, count).Select(item)];
    }

    List<object?> Turns(Json given)
    {
        var turns = new List<object?>();
        int results = 0;
        foreach (var turn in given.Items.Take(MostTurns + 1))
        {
            string place = $"turn {turns.Count}";
            var record = new Record();
            Add(record, turn, "move", MoveRecord, place);
            Add(record, turn, "entry", EntryRecord, place);
            Add(record, turn, "action", ActionRecord, place);
            Add(record, turn, "skill", SkillRecord, place);
            Add(record, turn, "support_skill", SupportRecord, place);
            foreach (var action in (record.GetValueOrDefault("action") as List<object?> ?? []).Cast<Record>())
            {
                var all = ResultRecord.SanitizeAll(new Json(action.GetValueOrDefault("results")), $"{place}, results", _log);
                action["results"] = all;
                foreach (var result in all.Cast<Record>())
                    result["order"] = (long)++results;
            }

            turns.Add(record);
        }

        return turns.Count > 0 ? turns : [new Record()];
    }

    void Add(Record record, Json turn, string name, ScriptRecord form, string place)
    {
        if (turn[name].Exists)
            record[name] = form.SanitizeAll(turn[name], $"{place}, {name}", _log);
    }

    static Record Sides(Func<string, object?> read) => new(BattleDefine.SIDE.Select(side => KeyValuePair.Create(side, read(side))));

    /// <summary>For records that the battle can do without: their members take the usual values.</summary>
    static Json Or(Json record) => record.Value is Record ? record : Empty;

    static Json Empty => new(new Record());
}
