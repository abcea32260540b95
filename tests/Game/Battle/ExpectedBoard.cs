namespace Orvo.Battle.Tests;

/// <summary>Works out from a script's own numbers how the battle must end.</summary>
sealed class ExpectedBoard
{
    readonly Dictionary<int, (int Side, int Row, int Column)> _cells = [];
    readonly Dictionary<int, (int Life, int Stacks)> _units = [];

    /// <summary>The enemy watches: the sides are exchanged.</summary>
    readonly bool _isTurned;

    public ExpectedBoard(string script)
    {
        var variable = Json.Read(script)["variable"];
        var data = variable["data"];
        _isTurned = variable["view_user_id"].Exists && variable["view_user_id"].Int == data["base"]["enemy_user_id"].Int;
        for (int unit = 0; unit < data["unit"].Count; unit++)
        {
            _units[unit] = (Int(data["unit"][unit]["init_hp"]), Int(data["unit"][unit]["stack"]));
            for (int cell = 0; cell < 36; cell++)
            {
                if (Int(data["deck"][cell / 18][cell / 6 % 3][cell % 6]) == unit)
                    _cells[unit] = (cell / 18, cell / 6 % 3, cell % 6);
            }
        }

        foreach (var turn in data["scenario"].Items)
            Play(turn, data);
    }

    /// <summary>Unit, side, row, column, life and stacks of all that still stand.</summary>
    public IEnumerable<string> Units => _cells.Where(cell => _units[cell.Key].Stacks > 0).OrderBy(cell => cell.Key)
        .Select(cell =>
            $"{cell.Key} at {cell.Value with { Side = _isTurned ? 1 - cell.Value.Side : cell.Value.Side }}: "
                + $"{_units[cell.Key].Life} x{_units[cell.Key].Stacks}");

    void Play(Json turn, Json data)
    {
        foreach (var move in turn["move"].Items)
        {
            if (_cells.TryGetValue(Int(move["unid"]), out var cell))
                _cells[Int(move["unid"])] = (cell.Side, Int(move["ty"]), Int(move["tx"]));
        }

        foreach (var entry in turn["entry"].Items)
        {
            int unit = Int(entry["unid"]);
            var place = turn["move"].Items.Append(entry).First(move => Int(move["unid"]) == unit);
            int side = data["unit"][unit]["uid"].Int == data["base"]["owner_user_id"].Int ? 0 : 1;
            _cells[unit] = (side, Int(place["ty"]), Int(place["tx"]));
        }

        foreach (var action in turn["action"].Items)
        {
            foreach (var result in action["results"].Items)
            {
                int code = Int(result["result"]);
                int unit = Int(code is 5 or 6 ? action["unid"] : result["tunid"]);
                bool isMiss = code is 2 or 12 or 17 || result["v"].Number == 0;
                if (!isMiss && _units[unit].Stacks > 0)
                    _units[unit] = (Int(result["rhp"]), Int(result["rstk"]));
            }
        }
    }

    static int Int(Json value) => (int)value.Int!.Value;
}
