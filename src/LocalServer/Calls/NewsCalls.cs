/*
 * Serves the game's news from the "news" table and each player's own happenings from the account.
 * All numbers and dates the rows by position: the first has id 1 and today's date, the third id 3
 * and a date four days back, so moving a row changes both. News answers with a list or a single
 * item, while PlayerUpdates extends what WhatsNew collects. The home screen uses All and WhatsNew
 * too.
 */
namespace Orvo.Server;

using System.Text.Json.Nodes;

/// <summary>The news of the game, and what is new for one player.</summary>
static class NewsCalls
{
    public static void Add(Routes routes)
    {
        // Also read on the maintenance screen, where nobody has a session.
        routes.Open("GET", "api/news/getNewsJson", News);
        routes.Get("api/news/getPlayerUpdateJson", PlayerUpdates);
    }

    /// <summary>News appear every other day, the newest today.</summary>
    public static IEnumerable<(int Id, string Title, string Text, DateTimeOffset At)> All(Call call) =>
        call.World.Read("news").Rows.Select((row, index) => (index + 1, call.Say(row["title"]), call.Say(row["text"]), call.World.Clock.GetLocalNow().AddDays(-2 * index)));

    /// <summary>The player's own news in the order in which they are shown.</summary>
    public static JsonObject WhatsNew(Account account)
    {
        var list = new JsonObject();
        // AsEnumerable makes this LINQ's Reverse, which leaves the account's own list in its
        // order. The happening added last becomes news0.
        foreach (var (happening, index) in account.Happenings.AsEnumerable().Reverse().Select((happening, index) => (happening, index)))
            list["news" + index] = new JsonObject { ["detail"] = happening.Text, ["link"] = happening.Page };
        return list;
    }

    static Reply News(Call call)
    {
        if (!call.Has("id"))
        {
            // Without a usable limit ten items are listed, from the top of the table and thus
            // newest first.
            var list = All(call).Take(call.Number("limit", 1, 100) ?? 10);
            return Answer(new JsonArray([.. list.Select(item => new JsonObject { ["id"] = item.Id, ["title"] = item.Title, ["update"] = Day(item.At) })]));
        }
        // The items are value tuples, so a search without a match yields one with Id 0 and not
        // null. Real ids begin at 1, which makes 0 a sure sign of a miss.
        var one = All(call).FirstOrDefault(item => item.Id == call.Number("id", 1, int.MaxValue));
        return one.Id == 0
            ? Reply.Json(new JsonObject { ["code"] = 404 })
            : Answer(new JsonObject { ["title"] = one.Title, ["message"] = one.Text, ["update"] = Day(one.At) });
    }

    static Reply PlayerUpdates(Call call)
    {
        var account = call.Account;
        var list = new JsonObject { ["updates_text"] = $"{call.Say("Battles won")}: {account.Wins} · {call.Say("League")} {Growth.League(account)}" };
        // The entries are rebuilt because their nodes already belong to the other object, and
        // because links need the server's base in front here.
        foreach (var (key, news) in WhatsNew(account))
            list[key] = new JsonObject { ["detail"] = news!["detail"]!.ToString(), ["link"] = call.Base + news["link"] };
        return Reply.Json(new JsonObject { ["code"] = 200, ["whats_new_list"] = list });
    }

    static string Day(DateTimeOffset at) => at.ToString("yyyy/MM/dd");

    static Reply Answer(JsonNode result) => Reply.Json(new JsonObject { ["code"] = 200, ["result"] = result });
}
