namespace Orvo.Tests;

using System.Text.Json.Nodes;

/// <summary>
/// Plays a battle script with nothing but its own words, the blows of each turn in random order. It knows neither the server's
/// rules nor the client's replay, so both are measured by it.
/// </summary>
sealed class ScriptReplay
{
    const int Recover = 1;

    readonly JsonNode _data;

    /// <summary>The enemy watches: the sides are exchanged.</summary>
    readonly bool _isTurned;

    readonly Random _random;
    readonly (int Lives, int Gauge)[] _units;
    readonly Dictionary<(int Team, int Row, int Column), int> _board = [];

    public ScriptReplay(JsonNode script, int seed)
    {
        _data = script["variable"]!["data"]!;
        _isTurned = (long?)script["variable"]!["view_user_id"] == (long)_data["base"]!["enemy_user_id"]!;
        _random = new Random(seed);
        _units = [.. _data["unit"]!.AsArray().Select(unit => ((int)unit!["stack"]!, (int)unit["init_hp"]!))];
        var cells = from team in Enumerable.Range(0, 2) from row in Enumerable.Range(0, 3) from column in Enumerable.Range(0, 6) select (team, row, column);
        foreach (var (team, row, column) in cells)
        {
            if ((int)_data["deck"]![team]![row]![column]! is >= 0 and var unit)
                _board[(team, row, column)] = unit;
        }
    }

    /// <summary>Fallen cards may be struck again, which no fight does.</summary>
    public bool MayStrikeFallen { get; init; }

    /// <summary>Who stands in the end, as the viewer sees it.</summary>
    public IEnumerable<string> Standing => _board.Where(cell => _units[cell.Value].Lives > 0).OrderBy(cell => cell.Value)
        .Select(cell => $"{cell.Value} at {(_isTurned ? 1 - cell.Key.Team : cell.Key.Team, cell.Key.Row, cell.Key.Column)}: "
            + $"{_units[cell.Value].Gauge} x{_units[cell.Value].Lives}");

    public (int Lives, int Gauge) State(int unit) => _units[unit];

    public void Run(bool isWholeBattle = true)
    {
        Assert.Equal((int)_data["base"]!["turn_num"]! + 1, _data["scenario"]!.AsArray().Count);
        foreach (var turn in _data["scenario"]!.AsArray())
        {
            foreach (var cell in _board.Where(cell => _units[cell.Value].Lives == 0).Select(cell => cell.Key).ToArray())
                _board.Remove(cell);
            JsonArray moves = turn!["move"]?.AsArray() ?? [], arrivals = turn["entry"]?.AsArray() ?? [];
            Move([.. moves.Where(move => !arrivals.Any(arrival => IsSameUnit(move, arrival)))]);
            Arrive([.. arrivals.Select(arrival => moves.LastOrDefault(move => IsSameUnit(move, arrival)) ?? arrival)]);
            Act(turn["action"]?.AsArray() ?? []);
        }
        if (isWholeBattle)
            CheckWinner();
    }

    static bool IsSameUnit(JsonNode? one, JsonNode? other) => (int)one!["unid"]! == (int)other!["unid"]!;

    void Move(JsonNode?[] moves)
    {
        var moved = moves.Select(move => (Cell: Find((int)move!["unid"]!), Move: move)).ToArray();
        foreach (var (cell, _) in moved)
            _board.Remove(cell);
        foreach (var (cell, move) in moved)
            Assert.True(_board.TryAdd((cell.Team, (int)move!["ty"]!, (int)move["tx"]!), (int)move["unid"]!), "Two cards on one cell");
    }

    /// <summary>Whoever arrives and moves in one turn comes straight to the last cell.</summary>
    void Arrive(JsonNode?[] arrivals)
    {
        foreach (var arrival in arrivals)
        {
            int unit = (int)arrival!["unid"]!;
            Assert.DoesNotContain(unit, _board.Values);
            int team = (long)_data["unit"]![unit]!["uid"]! == (long)_data["base"]!["owner_user_id"]! ? 0 : 1;
            Assert.True(_board.TryAdd((team, (int)arrival["ty"]!, (int)arrival["tx"]!), unit), "Arrives on a taken cell");
        }
    }

    void Act(JsonArray actions)
    {
        var fallen = new HashSet<int>();
        foreach (var action in actions.OrderBy(_ => _random.Next()))
        {
            foreach (var result in action!["results"]!.AsArray())
            {
                int kind = (int)result!["result"]!;
                // A shot that is sent back hits whoever fired it.
                int unit = (int)(kind is 5 or 6 ? action["unid"]! : result["tunid"]!);
                if (!MayStrikeFallen)
                {
                    Assert.Contains((int)action["unid"]!, _board.Values);
                    Assert.Contains(unit, _board.Values);
                    Assert.True((int)result["rstk"]! > 0 || fallen.Add(unit), "Falls twice");
                }

                Apply(unit, kind, (int)result["v"]!, (int)result["rhp"]!, (int)result["rstk"]!);
            }
        }
    }

    /// <summary>Gauges never rise by a blow, and lives never do.</summary>
    void Apply(int unit, int kind, int amount, int gauge, int lives)
    {
        Assert.Equal(lives == 0, gauge == 0);
        var now = _units[unit];
        if (kind is 2 or 12 or 17 || amount == 0 || now.Lives == 0)
            return;
        if (kind == Recover || lives < now.Lives || (lives == now.Lives && gauge < now.Gauge))
            _units[unit] = (lives, gauge);
    }

    void CheckWinner()
    {
        bool[] standing = Enumerable.Range(0, 2).Select(team => _board.Any(cell => cell.Key.Team == team && _units[cell.Value].Lives > 0)).ToArray();
        int winner = (int)_data["base"]!["win_lose"]!;
        Assert.Equal((standing[0], standing[1]) switch { (true, false) => 1, (false, true) => 0, _ => 3 }, winner);
    }

    (int Team, int Row, int Column) Find(int unit) => _board.Single(cell => cell.Value == unit).Key;
}
