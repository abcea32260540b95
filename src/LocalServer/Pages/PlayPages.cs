namespace Orvo.Server;

using System.Text.Json.Nodes;

/// <summary>The pages between the native screens: gifts, goals, the guild, news.</summary>
static class PlayPages
{
    public static void Add(Routes routes)
    {
        routes.Page("gift/list", Gifts);
        routes.Submit("gift/take", TakeGift);
        routes.Page("goals/top", Goals);
        routes.Submit("goals/take", TakeReward);
        routes.Page("guild/top", Guild);
        routes.Page("news/item", NewsItem);
    }

    static Reply Gifts(Call call) => List(call, "Inbox", "Your inbox is empty.", call.Account.Gifts.Select(gift =>
        Row(gift.Text, Reward(call, gift.Credits, gift.Crystals), Say(call, "Receive"), $"/gift/take?id={gift.Id}")));

    static Reply TakeGift(Call call)
    {
        var account = call.Account;
        if (account.Gifts.Find(gift => gift.Id == call.Number("id", 0, int.MaxValue)) is { } gift)
        {
            account.Gifts.Remove(gift);
            account.Credits += gift.Credits;
            account.Crystals += gift.Crystals;
            call.Save();
        }
        return Reply.GoTo("/gift/list");
    }

    static Reply Goals(Call call)
    {
        var (account, deeds) = (call.Account, call.World.Deeds);
        return List(call, "Goals", "", deeds.Goals.Select(goal =>
        {
            var started = account.Goals.Find(g => g.Key == goal["key"]);
            var line = $"{started?.Done ?? 0} / {goal.Int("need")} · {Reward(call, goal.Int("credits"), goal.Int("crystals"))}";
            return deeds.IsReady(account, goal)
                ? Row(Say(call, goal["text"]), line, Say(call, "Receive"), "/goals/take?key=" + goal["key"])
                : Row(Say(call, goal["text"]), started?.IsPaid == true ? Say(call, "Done") : line);
        }));
    }

    static Reply TakeReward(Call call)
    {
        if (call.World.Deeds.Pay(call.Account, call["key"]))
            call.Save();
        return Reply.GoTo("/goals/top");
    }

    static Reply Guild(Call call) => List(call, Server.Guild.Name, "", call.World.Guild.Members.Select(member => Row(member.Name, Say(call, member.Role))));

    static Reply NewsItem(Call call)
    {
        var news = NewsCalls.All(call.World).FirstOrDefault(news => news.Id == call.Number("id", 1, int.MaxValue));
        return news.Id == 0
            ? Reply.GoTo("/home/home")
            : BasicPages.Show(call, "news_item.html", new JsonObject { ["title"] = news.Title, ["text"] = news.Text, ["date"] = news.At.ToString("yyyy/MM/dd") });
    }

    static Reply List(Call call, string title, string empty, IEnumerable<JsonObject> rows) => BasicPages.Show(call, "list.html", new JsonObject
    {
        ["title"] = Say(call, title),
        ["empty"] = Say(call, empty),
        ["rows"] = new JsonArray([.. rows]),
    });

    static JsonObject Row(string name, string line, string label = "", string action = "") =>
        new() { ["name"] = name, ["line"] = line, ["label"] = label, ["action"] = action };

    static string Reward(Call call, int credits, int crystals) => string.Join(", ", ((string[])[
        credits > 0 ? $"{credits} {Say(call, "Credits")}" : "",
        crystals > 0 ? $"{crystals} {Say(call, "Crystals")}" : ""]).Where(part => part != ""));

    static string Say(Call call, string english) => call.World.Pages.Say(english, call.Language);
}
