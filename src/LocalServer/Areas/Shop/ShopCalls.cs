namespace Orvo.Server;

using System.Security.Cryptography;

/// <summary>Crystal packs: what there is, who may buy it, and paying out what the store has sold.</summary>
static class ShopCalls
{
    const string Music = "bg_aurentide";

    public static void Add(Routes routes)
    {
        routes.Get("shop/get_iab_item_info", call => Reply.Json(Items(call, PaysInYen(call))));
        routes.Get("shop/get_iab_item_info_usd", call => Reply.Json(Items(call, inYen: false)));
        routes.Post("shop/check_iab_flow", Allow);
        routes.Post("shop/accept_signature", Accept);
        routes.Post("api/shop/set_age", SetAge);
        routes.Post("shop/check_over_limit",
            call => Reply.Json(new JsonObject { ["code"] = 200, ["result"] = "0", ["expence"] = $"{call.Account.Purchases.ThisMonth(call.World.Clock)}" }));
        routes.Get("shop/get_item_info", _ => Reply.Json(new JsonObject { ["code"] = 200 }));
        routes.Get("shop/get_shop_info_all", call => Reply.Json(new JsonObject
        {
            ["code"] = 200,
            ["crystal"] = $"{call.Account.Crystals}",
            ["crystal_max"] = "999999",
            ["card_num"] = $"{call.Account.Cards.Count}",
            ["card_max"] = "999",
        }));
        routes.Post("shop/post_product", _ => Reply.Json(new JsonObject { ["result"] = "true" }));
        routes.Get("shop/accept_receipt", _ => Reply.Json(new JsonObject()));
    }

    /// <summary>All that the native shop screen shows. Yen brings notices that the law of Japan asks for.</summary>
    public static JsonObject Shop(Call call)
    {
        var account = call.Account;
        var shop = new JsonObject
        {
            ["code"] = 200,
            ["Age_Limit"] = $"{AgeBand(call)}",
            ["Age_Limit_Amount"] = new JsonObject { ["10"] = $"{Purchases.MonthlyLimit(10)}", ["20"] = $"{Purchases.MonthlyLimit(20)}" },
            ["Monthly_Amount"] = $"{account.Purchases.ThisMonth(call.World.Clock)}",
            ["charalist"] = new JsonArray([.. Pack.All(call.World).Select(pack => Offer(call, pack))]),
            ["yorb_bgm"] = Music,
            ["is_valid_crystal_up_cp"] = account.Purchases.IsCampaign ? "1" : "0",
            ["Language"] = call.Language,
            ["Crystal_Num"] = account.Crystals,
            ["SpecifiedCommercialUrl"] = call.Base + "help/company",
            ["Has_Password"] = account.PasswordHash == "" ? "0" : "1",
            ["Enable_CrystalShop"] = true,
        };
        foreach (var (key, text) in call.Texts("Shop"))
            shop[key] = text;
        return shop;
    }

    static bool PaysInYen(Call call) => call.Account.Currency == "JPY";

    /// <summary>The age band that counts. Only players who pay in yen are asked for it, and held to a limit.</summary>
    static int AgeBand(Call call) => PaysInYen(call) ? call.Account.Purchases.AgeBand : Purchases.Adult;

    static JsonObject Offer(Call call, Pack pack)
    {
        var offer = new JsonObject
        {
            ["article_id"] = pack.ArticleId,
            ["iab_product_id"] = pack.Key,
            ["name"] = call.Say(pack.Name),
            ["amounts"] = $"{pack.Crystals}",
            ["free_amounts"] = Languages.Amount(pack.Bonus, call.Language),
            ["description"] = call.Say(pack.Text),
            ["bg_class"] = "bg_list_" + pack.Key,
            ["image_url"] = "shop/" + pack.Key,
        };
        if (pack.CampaignBonus is { } bonus && call.Account.Purchases.IsCampaign)
            offer["free_amounts_cp"] = Languages.Amount(bonus, call.Language);
        return offer;
    }

    static JsonObject Items(Call call, bool inYen) => new()
    {
        ["code"] = 200,
        ["currency"] = inYen ? "JPY" : "USD",
        ["items"] = new JsonArray([.. Pack.All(call.World).Select(pack => new JsonObject
        {
            ["iab_product_id"] = pack.Key,
            ["article_id"] = pack.ArticleId,
            ["name"] = call.Say(pack.Name),
            ["price"] = pack.Price(inYen),
        })]),
    };

    /// <summary>Says whether a purchase may begin. The store must hand the nonce back with its record.</summary>
    static Reply Allow(Call call)
    {
        var bought = call.Account.Purchases;
        if (Pack.Find(call.World, call["product_id"]) is not { } pack)
            return Refuse(404, "There is no such pack");
        if (bought.ThisMonth(call.World.Clock) + pack.Crystals > Purchases.MonthlyLimit(AgeBand(call)))
            return Reply.Json(new JsonObject { ["code"] = 200, ["result"] = 1, ["nonce"] = "" });
        string nonce = RandomNumberGenerator.GetHexString(32, lowercase: true);
        bought.Open[nonce] = pack.Order(bought.IsCampaign);
        return Reply.Json(new JsonObject { ["code"] = 200, ["result"] = 0, ["nonce"] = nonce });
    }

    /// <summary>
    /// Pays out each allowed purchase once. A record that comes again is accepted again, or the store could never forget it. What the
    /// list says today doesn't matter: the player has paid for what it said then.
    /// </summary>
    static Reply Accept(Call call)
    {
        var bought = call.Account.Purchases;
        if (Receipt.Verify(call["result_json"], call["signature"]) is not { ProductId: { } product, DeveloperPayload: { Length: > 0 } nonce })
            return Refuse(400, "This record is not the store's");

        if (bought.Open.TryGetValue(nonce, out var order) && order.Product == product)
        {
            var (article, name) = Pack.Describe(call.World, product, order.ArticleId, order.Name);
            bought.Open.Remove(nonce);
            bought.Done.Add(new Purchase(product, order.Crystals, call.Now, order.Bonus, nonce, article, name));
            call.Purse.Grant(new Reward(Crystals: order.Crystals + order.Bonus));
            call.Account.Tell("Bought: {0}", "item/shop/buy_history?from=home/home", name);
        }

        if (bought.Done.Find(purchase => purchase.Nonce == nonce && purchase.Product == product) is not { } delivered)
            return Refuse(400, "This purchase is not known");
        string page = "item/shop/result_crystal.php?article_id=" + Pack.Describe(call.World, product, delivered.ArticleId, delivered.Name).ArticleId;
        return Reply.Json(new JsonObject { ["code"] = 200, ["redirectUrl"] = call.Link(page), ["waitingUrl"] = call.Link(page + "&waited=1") });
    }

    static Reply SetAge(Call call)
    {
        if (call.Int("type", Purchases.Youngest, Purchases.Adult) is not ({ } band and (Purchases.Youngest or Purchases.Young or Purchases.Adult)))
            return Refuse(400, "There is no such age band");
        call.Account.Purchases.AgeBand = band;
        return Reply.Json(new JsonObject { ["code"] = 200 });
    }

    static Reply Refuse(int code, string message) => Reply.Json(new JsonObject { ["code"] = code, ["message"] = message });
}
