namespace Orvo.Server;

/// <summary>A page of rows, each with an icon, a name and perhaps a button; the first button that can be pressed is the golden one.</summary>
/// <param name="Icon">The icon above the words of an empty list.</param>
sealed record ListPage(string Title, string Icon, string Empty = "")
{
    public JsonObject? Banner { get; init; }

    /// <summary>A line below the title: its text, and perhaps an amount.</summary>
    public JsonObject? Note { get; init; }

    /// <summary>Whether the way to the crystal shop stands above the rows. It takes the gold from them.</summary>
    public bool OffersCrystals { get; init; }

    /// <summary>A button below the rows, and where the back key leads: its words and its path.</summary>
    public (string Label, string Link)? Back { get; init; }

    public static JsonObject BannerOf(string picture, string headline, string line) =>
        new() { ["picture"] = picture, ["headline"] = headline, ["line"] = line };

    /// <param name="rows">The rows, with the values that <c>list.html</c> names.</param>
    public Reply Show(Call call, IEnumerable<JsonObject> rows)
    {
        var list = rows.ToList();
        if (!OffersCrystals && list.Find(row => row["action"] != null && (bool?)row["isBarred"] != true) is { } first)
            first["look"] = "primary";
        return Page.Show(call, "list.html", new JsonObject
        {
            ["title"] = call.Say(Title),
            ["icon"] = Icon,
            ["empty"] = call.Say(Empty),
            ["banner"] = Banner,
            ["note"] = Note,
            ["offersCrystals"] = OffersCrystals,
            ["hasRows"] = list.Count > 0,
            ["rows"] = new JsonArray([.. list]),
            ["backLabel"] = Back?.Label,
        }, Back?.Link ?? "/home/home");
    }
}
