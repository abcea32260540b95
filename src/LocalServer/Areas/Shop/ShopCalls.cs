namespace Orvo.Server;

using System.Security.Cryptography;
using System.Text.Json.Nodes;

/// <summary>Crystal packs: what there is, who may buy it, and paying out what the store has sold.</summary>
static class ShopCalls
{
    const string Music = "bg_aurentide";

    public static void Add(Routes routes)
    {
        routes.Get("shop/get_iab_item_info", call => Reply.Json(Items(call, "yen")));
        routes.Get("shop/get_iab_item_info_usd", call => Reply.Json(Items(call, "usd")));
        routes.Post("shop/check_iab_flow", Allow);
        routes.Post("shop/accept_signature", Accept);
        routes.Post("api/shop/set_age", SetAge);
        routes.Post("shop/check_over_limit",
            call => Reply.Json(new JsonObject { ["code"] = 200, ["result"] = "0", ["expence"] = $"{call.Account.Purchases.ThisMonth(call.Now)}" }));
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

    /// <summary>The native shop screen. Yen brings notices that the law of Japan asks for.</summary>
    public static JsonObject Shop(Call call)
    {
        var account = call.Account;
        var isYen = account.Currency == "JPY";
        var shop = new JsonObject
        {
            ["code"] = 200,
            ["Age_Limit"] = $"{(isYen ? account.Purchases.AgeBand : 30)}",
            ["Age_Limit_Amount"] = new JsonObject { ["10"] = $"{Purchases.MonthlyLimit(10)}", ["20"] = $"{Purchases.MonthlyLimit(20)}" },
            ["Monthly_Amount"] = $"{account.Purchases.ThisMonth(call.Now)}",
            ["charalist"] = new JsonArray([.. Packs(call).Select((pack, index) => new JsonObject
            {
                ["article_id"] = $"{index + 1}",
                ["iab_product_id"] = pack["key"],
                ["name"] = call.Say(pack["name"]),
                ["amounts"] = pack["crystals"],
                ["free_amounts"] = pack["free"],
                ["free_amounts_cp"] = pack["campaign"],
                ["description"] = call.Say(pack["text"]),
                ["bg_class"] = "bg_list_" + pack["key"],
                ["image_url"] = "shop/" + pack["key"],
            })]),
            ["yorb_bgm"] = Music,
            ["is_valid_crystal_up_cp"] = "1",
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

    static IReadOnlyList<Table.Row> Packs(Call call) => call.World.Read("packs").Rows;

    static JsonObject Items(Call call, string currency) => new()
    {
        ["code"] = 200,
        ["items"] = new JsonArray([.. Packs(call).Select(pack => new JsonObject { ["iab_product_id"] = pack["key"], ["price"] = pack[currency] })]),
    };

    /// <summary>Says whether a purchase may begin. The store must hand the nonce back with its record.</summary>
    static Reply Allow(Call call)
    {
        var bought = call.Account.Purchases;
        if (Packs(call).FirstOrDefault(pack => pack["key"] == call["product_id"]) is not { Exists: true } pack)
            return Reply.Json(new JsonObject { ["code"] = 404, ["message"] = "There is no such pack" });
        var isOver = bought.ThisMonth(call.Now) + pack.Int("crystals") > Purchases.MonthlyLimit(bought.AgeBand);
        (bought.Nonce, bought.Product) = (isOver ? "" : RandomNumberGenerator.GetHexString(32, lowercase: true), pack["key"]);
        return Reply.Json(new JsonObject { ["code"] = 200, ["result"] = isOver ? 1 : 0, ["nonce"] = bought.Nonce });
    }

    /// <summary>Pays out each allowed purchase once, however often its record arrives.</summary>
    static Reply Accept(Call call)
    {
        var (account, bought) = (call.Account, call.Account.Purchases);
        if (bought.Nonce == "" || !call["result_json"].Contains(bought.Nonce, StringComparison.Ordinal))
            return Reply.Json(new JsonObject { ["code"] = 400, ["message"] = "This purchase is not known or was paid out before" });
        var pack = Packs(call).First(pack => pack["key"] == bought.Product);
        call.Purse.Grant(new Reward(Crystals: pack.Int("crystals") + pack.Int("free") + pack.Int("campaign")));
        bought.Done.Add(new Purchase(bought.Product, pack.Int("crystals"), call.Now));
        bought.Nonce = "";
        account.Tell("Bought: {0}", "item/shop/buy_history", pack["name"]);
        return Reply.Json(new JsonObject { ["code"] = 200, ["redirectUrl"] = call.Link("item/shop/result_crystal.php") });
    }

    static Reply SetAge(Call call)
    {
        if (call.Int("type", 10, 30) is { } band && band % 10 == 0)
            call.Account.Purchases.AgeBand = band;
        return Reply.Json(new JsonObject { ["code"] = 200 });
    }
}
