namespace Orvo.Server;

using System.Text.Json.Nodes;

/// <summary>The way in, the home page, and the pages that are open to everybody.</summary>
static class BasicPages
{
    const int ShortestPassword = 8;

    /// <summary>As many as the game's own input takes.</summary>
    const int LongestPassword = 42;

    public static void Add(Routes routes)
    {
        routes.Page("content_viewer/initialize", First);
        routes.Page("home/home", Home);
        routes.Open("GET", "help/user_policy", call => Show(call, "policy.html"));
        routes.Open("GET", "help/termsof_use", call => Show(call, "policy.html"));
        routes.Open("GET", "help/company", call => Show(call, "company.html"));
        routes.Open("GET", "contact/form", call => Show(call, "contact.html", new JsonObject { ["hash"] = call["h2"], ["system"] = call["on"], ["version"] = call["a"] }));
        routes.Open("POST", "contact/form", Inquiry);
        routes.Open("GET", "help/detail", call => Show(call, "faq.html"));
        routes.Open("GET", "help/japan_rule", call => Show(call, "company.html"));
        routes.Page("user/password_form", call => Show(call, "password.html", new JsonObject { ["id"] = call.Account.Id }));
        routes.Submit("user/password_form", SetPassword);
        routes.Open("GET", "help/error", call => Show(call, "error.html"));
    }

    /// <summary>A page with the values that all pages have.</summary>
    public static Reply Show(Call call, string template, JsonObject? values = null)
    {
        values ??= [];
        values["language"] = call.Language;
        return Reply.Page(call.World.Pages.Render(template, values, call.Language));
    }

    /// <summary>For readers without a session: it may have ended, or never begun.</summary>
    public static Reply BackToTitle(Call call) => Show(call, "lost.html");

    /// <summary>After signing in: shows the bars, tells the chat which guild to ask for, and leads on.</summary>
    static Reply First(Call call)
    {
        var installed = call.Number("av", 0, int.MaxValue) ?? 0;
        var isOld = installed > 1 && installed != StartCalls.AssetVersion(call.World);
        var guild = HomeCalls.GuildInfo(call.Account);
        return Show(call, "first.html", new JsonObject
        {
            ["guild"] = PageMessage.To("guild.setInfo",
                ("gid", $"{guild["guild_id"]}"), ("ggid", $"{guild["guild_group_id"]}"), ("is_executive_user", $"{guild["is_executive_user"]}")),
            ["next"] = isOld ? PageMessage.Open("Loader") : call.Link("home/home"),
        });
    }

    static Reply Home(Call call)
    {
        if (call.World.HasNativeHome)
            return Show(call, "open.html", new JsonObject { ["next"] = PageMessage.Open("Home") });
        var (account, now) = (call.Account, call.Now);
        var leader = call.World.Cards[account.Leader.Card];
        var banners = call.World.Read("banners").Rows.Where(row => row["kind"] == "carousel").ToArray();
        var banner = banners[Deeds.DayOf(call.World.Clock.GetLocalNow()) % banners.Length];
        return Show(call, "home.html", new JsonObject
        {
            ["leader"] = $"/img/{leader.Picture}_m.png",
            ["rarity"] = leader.Rarity,
            ["side"] = $"{account.Side}",
            ["banner"] = $"/img/unity/banner/{call.Language}/{banner["picture"]}",
            ["bannerPage"] = "/" + banner["page"],
            ["bannerTitle"] = call.Say(banner["title"]),
            ["bannerLine"] = call.Say(banner["line"]),
            ["name"] = account.Name,
            ["title"] = call.Say(Growth.Title(account.Level)),
            ["level"] = account.Level,
            ["credits"] = account.Credits.ToString("N0"),
            ["crystals"] = account.Crystals,
            ["gauges"] = new JsonArray(
                Gauge("EP", "good", Growth.Energy(account, now), Growth.EnergyMax(account)),
                Gauge("BP", "blue", Growth.BattlePoints(account, now), Growth.BattleMax),
                Gauge("EXP", "gold", account.Experience, Growth.ExperienceFor(account.Level))),
            ["gifts"] = account.Gifts.Count,
            ["news"] = new JsonArray([.. NewsCalls.All(call).Take(4).Select(news => new JsonObject { ["id"] = news.Id, ["title"] = news.Title })]),
        });
    }

    static JsonObject Gauge(string name, string colour, int now, int max) =>
        new() { ["gauge"] = name, ["colour"] = colour, ["now"] = now, ["max"] = max, ["percent"] = Math.Clamp(100 * now / max, 0, 100) };

    /// <summary>With a password the account can move to another device.</summary>
    static Reply SetPassword(Call call)
    {
        var isLongEnough = call["password"].Length is >= ShortestPassword and <= LongestPassword;
        if (isLongEnough)
        {
            call.Account.PasswordHash = Secret.HashPassword(call["password"]);
            call.Save();
        }
        return Show(call, "password.html", new JsonObject { ["id"] = call.Account.Id, ["done"] = isLongEnough, ["short"] = !isLongEnough });
    }

    static Reply Inquiry(Call call)
    {
        var text = call["text"].Trim();
        if (text == "")
            return Show(call, "contact.html", new JsonObject { ["missing"] = true, ["hash"] = call["hash"], ["mail"] = call["mail"] });
        call.World.Requests($"Inquiry ({text.Length} characters) received");
        return Show(call, "contact_done.html");
    }
}
