namespace Orvo.Server;

/// <summary>A pack of crystals, which is a row of <c>packs.tsv</c>.</summary>
sealed class Pack(Table.Row row)
{
    public string Key => row["key"];

    public string ArticleId => row["article"];

    public string Name => row["name"];

    public string Text => row["text"];

    public int Crystals => row.Int("crystals");

    public int Bonus => row.Int("free");

    /// <summary>The bonus that replaces the ordinary one while the campaign is on; null for a pack that is no part of it.</summary>
    public int? CampaignBonus => row.Int("campaign") > 0 ? row.Int("campaign") : null;

    public static IEnumerable<Pack> All(GameWorld world) => world.Read("packs").Rows.Select(row => new Pack(row));

    public static Pack? Find(GameWorld world, string key) => All(world).FirstOrDefault(pack => pack.Key == key);

    /// <summary>Article and name of a purchase, as they were when it was ordered. Earlier versions have not stored them: then the list tells them.</summary>
    public static (string ArticleId, string Name) Describe(GameWorld world, string product, string article, string name) =>
        name != "" ? (article, name)
        : Find(world, product) is { } pack ? (pack.ArticleId, pack.Name)
        : (article, product);

    public string Price(bool inYen) => row[inYen ? "yen" : "usd"];

    public Order Order(bool isCampaign) => new(Key, Crystals, (isCampaign ? CampaignBonus : null) ?? Bonus, ArticleId, Name);
}
