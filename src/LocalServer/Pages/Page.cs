namespace Orvo.Server;

/// <summary>What all pages have in common.</summary>
static class Page
{
    public const string NameAndValue = "{0}: {1}";

    /// <param name="values">The template's values. Home's music is played unless <c>music</c> names another message, or is null to keep that of a mode.</param>
    /// <param name="back">Where the back key leads. From pages that the title has opened it always leads there.</param>
    public static Reply Show(Call call, string template, JsonObject? values = null, string back = "/home/home")
    {
        bool isOutside = !call.IsSignedIn || call.Has("is_title") || call.Has("menu_hide");
        values ??= [];
        values["language"] = call.Language;
        values["isOutside"] = isOutside;
        values["back"] = isOutside ? PageMessage.To("page.title") : back;
        if (!isOutside)
        {
            call.Account.War.Turn.Stop(call.Now); // who reads is not on the bridge
            int reached = call.World.Deeds.Goals.Count(goal => call.World.Deeds.IsReady(call.Account, goal));
            values["purse"] = new JsonObject
            {
                ["credits"] = Amount(call, call.Account.Credits),
                ["crystals"] = Amount(call, call.Account.Crystals),
                ["reached"] = reached > 0 && call.Path != "goals/top" ? reached : null,
            };
            values.TryAdd("music", Music.Play(Music.Home));
            values.TryAdd("spare", SpareCapsules.Offer(call, "/" + call.Path));
            if (Entrance.Pages.Contains(call.Path) && Entrance.AllOf(call) is { Count: > 0 } rows)
                values["entrances"] = new JsonObject { ["ways"] = rows };
        }
        string html = call.World.Pages.Render(template, values, call.Say);
        return Reply.Page(call.IsSignedIn ? call.Account.Forms.Number(html) : html);
    }

    /// <summary>Shows a few words, and a way on.</summary>
    public static Reply Notice(Call call, string icon, string title, string text, string back = "/home/home") =>
        Show(call, "notice.html", new JsonObject { ["icon"] = icon, ["title"] = call.Say(title), ["text"] = call.Say(text), ["music"] = null }, back);

    /// <summary>Shows a page that only hands a message to the game, which then shows a screen of its own.</summary>
    public static Reply Open(Call call, string scene, JsonNode? parameters = null) => Send(call, PageMessage.Open(scene, parameters));

    /// <inheritdoc cref="Open"/>
    public static Reply Send(Call call, string message) => Show(call, "open.html", new JsonObject { ["next"] = message, ["music"] = null });

    /// <summary>A name and its value as the player's language joins them: the French leave a blank before the colon.</summary>
    public static string Pair(Call call, string name, object value) => string.Format(call.Say(NameAndValue), name, value);

    public static string Amount(Call call, long number) => Languages.Amount(number, call.Language);

    /// <summary>Adds the values of <c>price.html</c>. An amount of 0 isn't shown.</summary>
    /// <param name="sign">Stands before each amount.</param>
    public static JsonObject WithPrice(this JsonObject values, Call call, Reward price, string sign = "")
    {
        Add("credits", price.Credits);
        Add("crystals", price.Crystals);
        Add("allies", price.AllyPoints);
        return values;

        // Null hides an amount of the page round these values.
        void Add(string key, int amount) => values[key] = amount > 0 ? sign + Amount(call, amount) : null;
    }

    /// <summary>The values of <c>gauge.html</c>.</summary>
    public static JsonObject Gauge(Call call, string label, string colour, int now, int max) => new()
    {
        ["label"] = label,
        ["colour"] = colour,
        ["now"] = Amount(call, now),
        ["max"] = Amount(call, max),
        ["percent"] = Math.Clamp(100 * now / max, 0, 100),
    };

    public static JsonObject Gauge(Call call, Points points) => Gauge(call, points.Name, points.Colour, points.Value, points.Max);

    /// <summary>Tells how long it takes until there are so many EP or BP; null when there are.</summary>
    public static string? Shortage(Call call, Points points, int needed) => points.Value >= needed
        ? null
        : string.Format(call.Say("You will have {0} {1} in {2} min."), needed, points.Name, Math.Ceiling(points.Until(needed).TotalMinutes));

    /// <summary>The values of <c>card.html</c>.</summary>
    /// <param name="size">The ending of the picture's name.</param>
    public static JsonObject Card(Call call, Card card, string size = "ms") => new()
    {
        ["name"] = card.Name(call.Language),
        ["picture"] = $"/img/{card.Picture}_{size}.png",
        ["rarity"] = card.Rarity,
        ["range"] = card.Row["range"][..1],
    };
}
