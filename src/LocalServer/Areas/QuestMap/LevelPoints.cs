namespace Orvo.Server;

/// <summary>
/// Points that each level brings, for the player to put into EP or deck cost. A map asks on the step that has gained the level; this
/// page is for those of battles, and for those that are left.
/// </summary>
static class LevelPoints
{
    public const string Path = "map/points";

    public static void Add(Routes routes)
    {
        routes.Page(Path, Show);
        routes.Submit(Path, call =>
        {
            if (Read(call) is { } points)
                Share(call, points);
            return Reply.GoTo(call.Account.QuestMap.UnspentPoints > 0 ? WayBack.Keep(call, "/" + Path) : Back(call));
        });
    }

    static string Back(Call call) => WayBack.Of(call, "/quest/top");

    /// <summary>The way to the page and back to another; null without points.</summary>
    public static JsonObject? Row(Call call, string from) => call.Account.QuestMap.UnspentPoints is > 0 and var points
        ? new JsonObject { ["link"] = WayBack.To(from, "/" + Path), ["left"] = points }
        : null;

    /// <summary>Reads how a post shares points out; null for points that are negative or not owned.</summary>
    public static (int Energy, int Cost)? Read(Call call)
    {
        int owned = call.Account.QuestMap.UnspentPoints;
        return call.Int("hp", 0, owned) is { } energy && call.Int("dp", 0, owned - energy) is { } cost ? (energy, cost) : null;
    }

    public static void Share(Call call, (int Energy, int Cost) points)
    {
        // The gauge is brought up to date first: under a higher maximum the time that it stood full would count as rest.
        call.Energy.Change(0);
        call.Account.EnergyBonus += points.Energy;
        call.Account.CostBonus += points.Cost;
        call.Account.QuestMap.UnspentPoints -= points.Energy + points.Cost;
    }

    static Reply Show(Call call)
    {
        int owned = call.Account.QuestMap.UnspentPoints;
        return Page.Show(call, "QuestMap/points.html", new JsonObject
        {
            ["points"] = owned,
            ["action"] = WayBack.Keep(call, "/" + Path),
            ["rows"] = new JsonArray(
                Row("hp", "dp", "bolt", call.Say("EP"), call.Energy.Max, call.Say("More steps")),
                Row("dp", "hp", "cards", call.Say("Cost"), Growth.DeckCost(call.Account), call.Say("Stronger decks"))),
        }, Back(call));

        JsonObject Row(string field, string other, string icon, string name, int value, string line) => new()
        {
            ["field"] = field,
            ["other"] = other,
            ["icon"] = icon,
            ["name"] = name,
            ["value"] = value,
            ["line"] = line,
            ["amounts"] = new JsonArray([.. new[] { 1, owned }.Distinct().Where(amount => amount > 0).Select(amount => new JsonObject { ["amount"] = amount })]),
        };
    }
}
