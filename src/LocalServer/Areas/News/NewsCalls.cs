namespace Orvo.Server;

/// <summary>The news of the game, and what is new for one player.</summary>
static class NewsCalls
{
    public static void Add(Routes routes)
    {
        // Also read on the maintenance screen, where nobody has a session.
        routes.Open("GET", "api/news/getNewsJson", call => call.Has("id") ? Item(call) : List(call));
        routes.Get("api/news/getPlayerUpdateJson", PlayerUpdates);
    }

    /// <summary>The game's news, the newest first and with the highest number. They appear every other day, the newest today.</summary>
    public static IEnumerable<(int Id, string Title, string Text, string Date)> All(Call call)
    {
        // The loader asks in a language that the player may have chosen after the last sign-in.
        string language = call.Has("ln") ? Languages.Of(call["ln"]) : call.Language;
        var rows = call.World.Read("news").Rows;
        var words = call.World.Words;
        var today = call.World.Clock.GetLocalNow();
        return rows.Select((row, age) =>
            (rows.Count - age, Say(row["title"]), Say(row["text"]) + Way(row["way"]), Languages.Date(today.AddDays(-2 * age), language)));

        string Say(string english) => words.Say(english, language);

        // The panel has no links, so an item names the menus that lead to its subject.
        string Way(string menus) => menus == "" ? "" : "\n\n" + string.Join(" › ", menus.Split(" > ").Select(Say));
    }

    /// <summary>The player's own news, the newest first.</summary>
    public static JsonObject WhatsNew(Call call)
    {
        var list = new JsonObject();
        foreach (var news in call.Account.Happenings.AsEnumerable().Reverse())
        {
            string subject = news.Card != 0 ? call.World.Cards[news.Card].Name(call.Language) : call.Say(news.Subject);
            list["news" + list.Count] = new JsonObject { ["detail"] = call.Say(news.Text).Replace("{0}", subject), ["link"] = call.Link(news.Page) };
        }
        return list;
    }

    static Reply List(Call call)
    {
        var list = All(call).Take(call.Int("limit", 1, 100) ?? 10).ToArray();
        if (call.IsSignedIn && list is [var newest, ..])
            call.Account.NewsSeen = newest.Id;
        return Answer(new JsonArray([.. list.Select(item => new JsonObject { ["id"] = item.Id, ["title"] = item.Title, ["update"] = item.Date })]));
    }

    static Reply Item(Call call) => All(call).Where(item => item.Id == call.Int("id", 1, int.MaxValue)).ToArray() is [var item]
        ? Answer(new JsonObject { ["title"] = item.Title, ["message"] = item.Text, ["update"] = item.Date })
        : Reply.Json(new JsonObject { ["code"] = 404 });

    static Reply PlayerUpdates(Call call)
    {
        var account = call.Account;
        var list = WhatsNew(call);
        list["updates_text"] = $"{Page.Pair(call, call.Say("Battles won"), account.Wins)} · {call.Say("League")} {Growth.League(account)}";
        account.Happenings.ForEach(static news => news.IsSeen = true);
        return Reply.Json(new JsonObject { ["code"] = 200, ["whats_new_list"] = list });
    }

    static Reply Answer(JsonNode result) => Reply.Json(new JsonObject { ["code"] = 200, ["result"] = result });
}
