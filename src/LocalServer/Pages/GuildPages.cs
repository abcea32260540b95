namespace Orvo.Server;

using System.Text.Json.Nodes;

/// <summary>The guild's members, and news to read.</summary>
static class GuildPages
{
    public static void Add(Routes routes)
    {
        routes.Page("guild/top", call => ListPage.Show(call, Guild.Name, call.World.Guild.Members.Select(member => ListPage.Row(member.Name, call.Say(member.Role)))));
        routes.Page("news/item", NewsItem);
    }

    static Reply NewsItem(Call call)
    {
        var news = NewsCalls.All(call).FirstOrDefault(news => news.Id == call.Number("id", 1, int.MaxValue));
        return news.Id == 0
            ? Reply.GoTo("/home/home")
            : BasicPages.Show(call, "news_item.html", new JsonObject { ["title"] = news.Title, ["text"] = news.Text, ["date"] = news.Date });
    }
}
