namespace Orvo.Shop;

using Orvo.Localizations;

/// <summary>The server's reply for a shop page, with all that the page shows, its words included.</summary>
sealed class ShopReply
{
    const string BG_LIST_PATH = "bg_list_";

    /// <summary>The most packs. Each costs two downloads, and no honest shop has more.</summary>
    const int MostPacks = 50;

    readonly Json _json;

    ShopReply(Json json)
    {
        _json = json;
        AgeBand = Number(json["Age_Limit"]);
        Limit = new MonthlyLimit(Number(json["Age_Limit_Amount"]["10"]), Number(json["Age_Limit_Amount"]["20"]), Number(json["Monthly_Amount"]));
        Packs = json["charalist"] is { IsList: true, Count: <= MostPacks } packs ? [.. packs.Items.Select(ReadPack)] : throw new FormatException();
    }

    public int AgeBand { get; }

    public MonthlyLimit Limit { get; }

    public IReadOnlyList<Pack> Packs { get; }

    public string Language => this["Language"];

    public bool HasPassword => this["Has_Password"] != "0";

    public bool HasUpperOffer => this["is_valid_free_crystal_upper"] == "1";

    public bool HasLowerOffer => this["is_valid_free_crystal_lower"] == "1";

    public bool IsCampaign => this["is_valid_crystal_up_cp"] == "1";

    public bool IsShopEnabled => _json["Enable_CrystalShop"].AsFlag() == true;

    public string Balance => $"{this["You_Have"]}: {(_json["Crystal_Num"].Value is long number ? Wording.Amount(number) : this["Crystal_Num"])}";

    public string PriceNotice => $"{this["Earn_More_Crystals_Label"]}\n{this["Crystal_Prices_May_Change"]}";

    /// <summary>A text; empty when it was not sent.</summary>
    public string this[string key] => _json[key].Text ?? "";

    /// <returns>The reply. Null for a refusal, and when a pack or one of the numbers that guard a purchase can't be read.</returns>
    public static ShopReply? Read(Json json)
    {
        try
        {
            return json["code"].Value is 200L ? new ShopReply(json) : null;
        }
        catch (FormatException)
        {
            return null;
        }
    }

    public string ContentsOf(Pack pack) => $"{this["Set_Of_Label"]} <color=lime>{Wording.Amount(pack.Amount)}</color>\n{BonusText(pack.Bonus)}";

    public string BonusText(string bonus) => $" (+{bonus} {this["Free_Crystals"]})";

    static Pack ReadPack(Json pack)
    {
        string background = pack["bg_class"].Text ?? "";
        return new Pack(
            pack["article_id"].Text ?? "",
            pack["iab_product_id"].Value as string ?? throw new FormatException(),
            pack["name"].Text ?? "",
            Number(pack["amounts"]),
            pack["free_amounts"].Text ?? "0",
            pack["free_amounts_cp"].Text,
            pack["description"].Text ?? "",
            $"shop/{BG_LIST_PATH}{background[Math.Min(BG_LIST_PATH.Length, background.Length)..]}.png",
            $"{pack["image_url"].Text}_s.png");
    }

    static int Number(Json value) => value.ParseInt() ?? throw new FormatException();
}
