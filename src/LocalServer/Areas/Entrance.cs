namespace Orvo.Server;

/// <summary>A row that leads from one of the main pages into an area. Its words are in the player's language already.</summary>
/// <param name="Link">A path that begins with a slash.</param>
sealed record Entrance(string Icon, string Name, string Line, string Link, string Button)
{
    /// <summary>The pages that show such rows.</summary>
    public static readonly string[] Pages = ["battle/top", "quest/top", "card/top", "guild/top"];

    /// <summary>Whether the button posts to the link, because entering changes something.</summary>
    public bool IsPost { get; init; }

    public bool IsDisabled { get; init; }

    /// <summary>The number of a site. With it the row is a wide picture of that scenery, and stands above the plain ones.</summary>
    public int? Scenery { get; init; }

    /// <summary>A few words on such a picture, such as how often it was cleared.</summary>
    public string? Tag { get; init; }

    /// <summary>The row's place on the page, for ways back that lead to it.</summary>
    public string? Anchor { get; init; }

    /// <summary>Whether the row's button is the gold one of the page.</summary>
    public bool IsNext { get; init; }

    /// <summary>The rows of all areas for the page that is being served, as <c>entrances.html</c> reads them.</summary>
    public static JsonArray AllOf(Call call) =>
    [
        .. call.World.Areas.SelectMany(area => area.Entrances(call, call.Path)).Select(row => new JsonObject
        {
            ["icon"] = row.Icon,
            ["name"] = row.Name,
            ["line"] = row.Line,
            ["link"] = row.Link,
            ["button"] = row.Button,
            ["isPost"] = row.IsPost || row.IsDisabled,
            ["isDisabled"] = row.IsDisabled,
            ["scenery"] = row.Scenery is { } site ? "/img/" + PictureNames.Background(site) : null,
            ["tag"] = row.Tag,
            ["anchor"] = row.Anchor,
            ["look"] = row.IsNext ? "primary" : "",
        }),
    ];
}
