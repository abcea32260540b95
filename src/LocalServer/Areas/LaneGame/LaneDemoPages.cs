/*
 * Lets a tester start practice games from the demo page and read back what the client sent. Group
 * makes the links, Begin turns a link's number or variant into an open practice game, and
 * ShowRecords lays out the log and the last report that LaneGameState keeps.
 */
namespace Orvo.Server;

/// <summary>Practice games for the demo page, and a look at what the client has sent of the last one.</summary>
static class LaneDemoPages
{
    /// <summary>
    /// Links need the leading slash and routes must not have it, so Add cuts it off.
    /// </summary>
    const string Practice = "/demo/lane", Records = "/demo/lane/log";

    public static void Add(Routes routes)
    {
        routes.Page(Practice[1..], Begin);
        routes.Page(Records[1..], ShowRecords);
    }

    /// <summary>
    /// An opponent's link carries its position in LaneOpponent.All, which Begin uses as an index;
    /// both must see the same order.
    /// </summary>
    public static DemoGroup Group(Call call) => new("Lane game",
    [
        .. LaneOpponent.All(call.World).Select((opponent, number) => new DemoLink(opponent.Name, $"{Practice}?number={number}")),
        .. LaneVariants.All.Select(variant => new DemoLink(variant.Label, $"{Practice}?show={variant.Name}")),
        DemoLink.Force("Set-up with a code", LaneCalls.LoadDeck, "code=200", Practice),
        DemoLink.Force("Empty set-up", LaneCalls.LoadDeck, "empty=1", Practice),
        DemoLink.Force("Set-up with a bad value", LaneCalls.LoadDeck, "body=" + PageMessage.Escape("""{"Stage":{"MaxTime":"two"}}"""), Practice),
        DemoLink.Force("Silent log", LaneCalls.Log, "silent=1", $"{Practice}?show=win"),
        new("Last report and log", Records),
    ]);

    static Reply Begin(Call call)
    {
        var opponents = LaneOpponent.All(call.World);
        // Without a number, as in the links for variants, the first opponent plays.
        var opponent = opponents[call.Int("number", 0, opponents.Count - 1) ?? 0];
        // This gives up whatever game is open, even a paid one, and empties the log.
        call.Account.LaneGame.Begin(LaneMatch.Against(opponent, call, isPractice: true, LaneVariants.Find(call["show"])));
        return Page.Open(call, LaneGameArea.Scene);
    }

    static Reply ShowRecords(Call call)
    {
        var state = call.Account.LaneGame;
        // Splitting takes away each closing brace, so it is put back. This works because the
        // records are flat.
        var records = state.Log.Split('}', StringSplitOptions.RemoveEmptyEntries).Select(record => new JsonObject { ["record"] = record + "}" });
        return Page.Show(call, "LaneGame/log.html", new JsonObject
        {
            ["report"] = new JsonArray([.. state.LastReport.Select(field => new JsonObject { ["key"] = field.Key, ["value"] = field.Value })]),
            ["records"] = new JsonArray([.. records]),
        }, "/demo");
    }
}
