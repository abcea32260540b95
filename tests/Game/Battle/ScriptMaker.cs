namespace Orvo.Battle.Tests;

using static Orvo.Battle.BattleDefine;

/// <summary>Writes battles by hand, and keeps account of where everybody must stand in the end.</summary>
sealed class ScriptMaker
{
    const int FullLife = 100;

    readonly List<Unit> _units = [];
    readonly List<object> _cards = [];
    readonly List<Dictionary<string, object?>> _turns = [NewTurn()];

    /// <summary>The enemy watches.</summary>
    public bool IsTurned { get; init; }

    /// <summary>Unit, place, life and stacks of all that still stand.</summary>
    public IEnumerable<string> Units => _units.Where(static unit => unit.Row >= 0 && unit.Stacks > 0)
        .Select(unit => $"{unit.Number} at {(IsTurned ? 1 - unit.Side : unit.Side, unit.Row, unit.Column)}: {unit.Life} x{unit.Stacks}");

    /// <param name="place">Row and column; a reinforcement has none yet.</param>
    public Unit Add(int side, (int Row, int Column)? place, WEAPON_TYPE weapon = WEAPON_TYPE.BLOW,
        int stacks = 1, int width = 1, int depth = 1, bool floats = false)
    {
        var unit = new Unit(_units.Count, side) { Stacks = stacks, FirstStacks = stacks };
        (unit.Row, unit.Column) = place ?? (-1, -1);
        unit.Start = place;
        _units.Add(unit);
        _cards.Add(Record(("card_id", $"{1000 + unit.Number}"), ("name", $"{weapon} {unit.Number}"),
            ("type", width * depth > 1 ? 2 : stacks > 1 ? 3 : 1), ("size_x", width), ("size_y", depth),
            ("max_hp", FullLife), ("weapon_type", (int)weapon), ("motion_type", floats ? 1 : 0), ("attribute", side + 1), ("stackable", stacks > 1 ? 1 : 0)));
        return unit;
    }

    public void NextTurn() => _turns.Add(NewTurn());

    /// <summary>Several moves of a turn may change places.</summary>
    public void Move(Unit unit, int row, int column)
    {
        Now("move").Add(Record(("unid", unit.Number), ("tx", column), ("ty", row)));
        unit.Row = row;
        unit.Column = column;
    }

    public void Enter(Unit unit, int row, int column)
    {
        Now("entry").Add(Record(("unid", unit.Number), ("tx", column), ("ty", row), ("mode", 0)));
        unit.Row = row;
        unit.Column = column;
    }

    /// <param name="hits">Targets, what happens to them, and how much it takes or gives.</param>
    public void Act(Unit unit, params (Unit Target, ACTION_RESULT Result, int Amount)[] hits) =>
        Now("action").Add(Record(("unid", unit.Number), ("results", hits.Select(hit => Count(unit, hit.Target, hit.Result, hit.Amount)).ToList())));

    public string ToScript() => Json.Write(Record(("image", Record()), ("variable", Record(
        ("callback", "http://localhost/home"),
        ("view_user_id", IsTurned ? 12 : 11),
        ("data", Record(
            ("base", Record(("owner_user_id", 11), ("enemy_user_id", 12), ("owner_user_name", "You"), ("enemy_user_name", "Rival"), ("view_battle_strength", 0),
                ("turn_num", _turns.Count - 1), ("turn_limit", 30), ("intervening_grid_num", 1),
                    ("reason", 1), ("win_lose", 1), ("bg_img_no", 1), ("skill_info", new List<object>()))),
            ("card", _cards),
            ("unit", _units.Select(static unit =>
                Record(("card_id", unit.Number), ("init_hp", FullLife), ("stack", unit.FirstStacks), ("disp_mode", 0), ("uid", 11 + unit.Side))).ToList()),
            ("deck", Enumerable.Range(0, 2).Select(side => Enumerable.Range(0, DECK_Y).Select(row => Enumerable.Range(0, DECK_X)
                .Select(column => _units.Find(unit => unit.Side == side && unit.Start == (row, column))?.Number ?? -1).ToList()).ToList()).ToList()),
            ("scenario", _turns)))))));

    /// <summary>Shots that are sent back hurt whoever has fired them.</summary>
    static object Count(Unit attacker, Unit target, ACTION_RESULT result, int amount)
    {
        var hurt = result is ACTION_RESULT.REFLECT_DAMAGE or ACTION_RESULT.REFLECT_DEFEAT ? attacker : target;
        hurt.Life = Math.Min(FullLife, hurt.Life + (result == ACTION_RESULT.RECOVER ? amount : -amount));
        for (; hurt.Life <= 0 && hurt.Stacks > 0; hurt.Stacks--)
            hurt.Life += hurt.Stacks > 1 ? FullLife : 0;
        return Record(("tunid", target.Number), ("result", (int)result), ("v", amount), ("rhp", Math.Max(0, hurt.Life)), ("rstk", hurt.Stacks));
    }

    static Dictionary<string, object?> NewTurn() => Record(("move", new List<object>()), ("entry", new List<object>()), ("action", new List<object>()));

    List<object> Now(string list) => (List<object>)_turns[^1][list]!;

    static Dictionary<string, object?> Record(params ReadOnlySpan<(string Key, object? Value)> members)
    {
        var record = new Dictionary<string, object?>();
        foreach (var (key, value) in members)
            record.Add(key, value);
        return record;
    }

    public sealed record Unit(int Number, int Side)
    {
        public int Row { get; set; }

        public int Column { get; set; }

        public int Life { get; set; } = FullLife;

        public int Stacks { get; set; }

        public int FirstStacks { get; init; }

        public (int Row, int Column)? Start { get; set; }
    }
}
