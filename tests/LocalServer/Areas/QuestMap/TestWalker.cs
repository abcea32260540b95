namespace Orvo.Server.Tests;

/// <summary>Opens a quest map and posts to it as the game does.</summary>
sealed class TestWalker(TestPlayer player)
{
    int _posts;

    public TestPlayer Player => player;

    public JsonNode Variables { get; private set; } = null!;

    /// <summary>Where the last accepted post has left the piece.</summary>
    public MapCell Cell { get; private set; }

    public string? this[string key] => Variables[key]?.ToString();

    public static async Task<TestWalker> Enter(TestServer server, string page = "map/enter?map=karrow")
    {
        var walker = new TestWalker(await TestPlayer.SignUp(server));
        await walker.Open(page);
        return walker;
    }

    public async Task Open(string page)
    {
        Variables = TestPlayer.ParametersOf(await player.Text(page))["variable"]!;
        Cell = new MapCell((int)Variables["player_position_x"]!, (int)Variables["player_position_y"]!);
        _posts = 0;
    }

    /// <summary>The path of an exit, without the session.</summary>
    public string PathOf(string exit) => new Uri(this["callback_" + exit]!).PathAndQuery[1..].Split("&PHPSESSID")[0];

    public Task<string> Leave(string exit) => player.Text(PathOf(exit));

    /// <param name="steps">A letter for each: U, L, R or D.</param>
    /// <param name="fields">As in a query; they replace the walker's own.</param>
    /// <param name="isHeard">False for a reply that never reaches the client.</param>
    public async Task<Dictionary<string, string>> Post(string steps = "", string fields = "", string exit = "status", bool isHeard = true)
    {
        var cell = Cell;
        var body = new Dictionary<string, string> { ["moved0"] = $"{cell}", ["d_move_clear_count"] = $"{_posts}", ["d_money_history"] = "" };
        foreach (var (number, step) in steps.Index())
        {
            cell = cell.Neighbours()["ULRD".IndexOf(step)];
            body[$"moved{number + 1}"] = $"{cell}";
            body["d_money_history"] += "50, ";
        }
        foreach (var (key, value) in Parse(fields))
            body[key] = value;
        var reply = Parse(await player.PostForPage(PathOf(exit), [.. body.Select(field => (field.Key, field.Value))]));
        if (isHeard && !reply.ContainsKey("is_event_end"))
        {
            Cell = cell;
            _posts++;
        }
        return reply;
    }

    static Dictionary<string, string> Parse(string form) =>
        form.Split('&', StringSplitOptions.RemoveEmptyEntries).Select(field => field.Split('='))
            .ToDictionary(pair => pair[0], pair => Uri.UnescapeDataString(pair[1]));
}
