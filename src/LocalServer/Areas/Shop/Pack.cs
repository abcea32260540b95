namespace Orvo.Server;

/// <summary>A row of <c>packs.tsv</c>.</summary>
sealed class Pack(Table.Row row)
{
    public string Key => row["key"];

    public string ArticleId => row["article"];

    public string Name => row["name"];

    public string Text => row["text"];

    public int Crystals => row.Int("crystals");

    public int Bonus => row.Int("free");

    /// <summary>Replaces the ordinary bonus while the campaign is on.</summary>
    public int? CampaignBonus => row.Int("campaign") is > 0 and var bonus ? bonus : null;

    public static IEnumerable<Pack> All(GameWorld world) => world.Read("packs").Rows.Select(row => new Pack(row));

    public static Pack? Find(GameWorld world, string key) => All(world).FirstOrDefault(pack => pack.Key == key);

    /// <summary>Article and name as they were when the pack was ordered, or for what an earlier version has stored as the list has them.</summary>
    public static (string ArticleId, string Name) Describe(GameWorld world, string product, string article, string name) =>
        name != "" ? (article, name) : Find(world, product) is { } pack ? (pack.ArticleId, pack.Name) : (article, product);

    public string Price(bool inYen) => row[inYen ? "yen" : "usd"];

    public Order Order(bool isCampaign) => new(Key, Crystals, (isCampaign ? CampaignBonus : null) ?? Bonus, ArticleId, Name);
}
