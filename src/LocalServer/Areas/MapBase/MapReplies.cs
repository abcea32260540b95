namespace Orvo.Server;

/// <summary>What both modes read from a post, and the answers that they have in common.</summary>
static class MapReplies
{
    /// <summary>The most steps in a post: far more than a client gathers between two of them.</summary>
    const int MostSteps = 500;

    /// <summary>Answers a caller without a session, which sends him to the title.</summary>
    public static Reply Stranger(Call call) => Reply.Form(("reload_flag", "0"));

    /// <summary>Refuses a post as a whole. The client then opens <c>callback_event_end</c>, which shows the map as it is stored.</summary>
    public static Reply Lost(Call call) => Reply.Form(
        ("is_event_end", MapPage.On),
        ("event_end_header", call.Say("The way was lost")),
        ("event_end_text", call.Say("The map opens again where you last stood.")));

    /// <summary>Answers a post that was accepted, with what the demo page lays over the values.</summary>
    public static Reply Accepted(MapRun run, IEnumerable<(string Key, string Value)> values) => Reply.Form(run.Demo?.LayOver(values) ?? values);

    /// <summary>The cells of <c>moved1</c>, <c>moved2</c> and so on; null if one of them is no cell.</summary>
    public static List<MapCell>? Steps(Call call)
    {
        var steps = new List<MapCell>();
        while (call.Has($"moved{steps.Count + 1}"))
        {
            if (steps.Count == MostSteps || MapCell.Parse(call[$"moved{steps.Count + 1}"]) is not { } cell)
                return null;
            steps.Add(cell);
        }
        return steps;
    }

    /// <summary>What <c>earned.html</c> shows at the end of a run; null if the way has paid nothing.</summary>
    public static JsonObject? Earned(Call call, MapRun run) => run.Earned == default
        ? null
        : new JsonObject { ["credits"] = Page.Amount(call, run.Earned.Credits), ["experience"] = Page.Amount(call, run.Earned.Experience) };

    /// <summary>A page that tells how long it takes until there are enough EP or BP, with the way to the shop.</summary>
    /// <param name="map">The address that opens the map again, with a slash in front.</param>
    public static Reply Tired(Call call, Points points, int needed, string map) => Page.Show(call, "MapBase/tired.html", new JsonObject
    {
        ["title"] = string.Format(call.Say("Not enough {0}"), points.Name),
        ["points"] = Page.Gauge(call, points),
        ["wait"] = Page.Shortage(call, points, needed),
        ["spare"] = SpareCapsules.Offer(call, map),
        ["onward"] = points.Name == "BP" ? map : null,
    }, "/quest/top");
}
