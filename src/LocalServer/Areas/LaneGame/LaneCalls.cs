namespace Orvo.Server;

using System.Text.Json;

/// <summary>The calls of a running game: it asks for its set-up, and sends its log.</summary>
static class LaneCalls
{
    public const string LoadDeck = "api/quest/line/load_deck", Log = "api/quest/line/log";

    public static void Add(Routes routes)
    {
        routes.Get(LoadDeck, SetUp);
        routes.Post(Log, KeepLog);
    }

    /// <summary>
    /// Gives the set-up of the open game, every time anew: that is how one is resumed or reported again. Without one it opens a practice
    /// game.
    /// </summary>
    static Reply SetUp(Call call)
    {
        var state = call.Account.LaneGame;
        var match = state.Open ?? state.Begin(LaneMatch.Against(LaneOpponent.All(call.World)[0], call, isPractice: true));
        match.HasBegun = true;
        return Reply.Json(LaneSetup.Of(match, call));
    }

    /// <summary>Keeps the log that the client sends: a row of flat JSON objects, of which the first names the game.</summary>
    static Reply KeepLog(Call call)
    {
        var state = call.Account.LaneGame;
        string text = call["l"];
        int records = text.IndexOf('}') + 1;
        if (state.Open is { } match && HashOf(text[..records]) == match.Hash)
            state.AppendLog(text[records..]);
        return Reply.Json(new JsonObject { ["code"] = 200 });
    }

    static string? HashOf(string header)
    {
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, string>>(header)?.GetValueOrDefault("h");
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
