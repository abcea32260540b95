namespace Orvo.Server;

/// <summary><c>demo/shop</c>: currency, age and campaign are changed for good; every other key is laid over the next reply only.</summary>
static class ShopDemo
{
    static readonly string[] Texts = ["is_valid_free_crystal_upper", "is_valid_free_crystal_lower", "Crystal_Attention_Title", "Crystal_Attention_Info"];

    public static DemoGroup Links => new("Shop",
    [
        Link("Yen", "currency=JPY"),
        Link("Dollars", "currency=USD"),
        Link("Campaign on", "campaign=1"),
        Link("Campaign off", "campaign=0"),
        Link("Free crystals above", "is_valid_free_crystal_upper=1"),
        Link("Free crystals below", "is_valid_free_crystal_lower=1"),
        Link("Yen, both panels, campaign", "currency=JPY&campaign=1&is_valid_free_crystal_upper=1&is_valid_free_crystal_lower=1"),
        Link("No packs", "packs=0"),
        Link("List with important notice", "list=1"),
        Link("List without notice", "list=1&Crystal_Attention_Title=&Crystal_Attention_Info="),
        Link("List, shop disabled", "list=1&disabled=1"),
        Link("Age not asked yet", $"currency=JPY&age={Purchases.NotAsked}"),
        Link("Under 16", $"currency=JPY&age={Purchases.Youngest}"),
        Link("16 to 17", $"currency=JPY&age={Purchases.Young}"),
        Link("18 or older", $"currency=JPY&age={Purchases.Adult}"),
        DemoLink.Force("Flow check refused", "shop/check_iab_flow", "body=" + PageMessage.Escape("""{"code":200,"result":1,"nonce":""}"""), "/demo/shop"),
        DemoLink.Force("Acceptance never arrives", "shop/accept_signature", "code=500", "/demo/shop"),
        DemoLink.Force("Acceptance reply lost", "shop/accept_signature", "broken=1", "/demo/shop"),
        new("History, samples", PageMessage.Open("BuyHistory")),
    ]);

    public static void Add(Routes routes) => routes.Page("demo/shop", Open);

    static DemoLink Link(string label, string query) => new(label, "/demo/shop?" + query);

    static Reply Open(Call call)
    {
        var account = call.Account;
        if (call["currency"] is "JPY" or "USD")
            account.Currency = call["currency"];
        if (call.Int("age", Purchases.NotAsked, Purchases.Adult) is { } band)
            account.Purchases.AgeBand = band;
        if (call.Has("campaign"))
            account.Purchases.IsCampaign = call["campaign"] == "1";

        var reply = ShopCalls.Shop(call);
        var usual = reply.DeepClone();
        foreach (string? key in Texts.Where(call.Has))
            reply[key] = call[key];
        if (call.Has("packs"))
            reply["charalist"] = new JsonArray();
        if (call.Has("disabled"))
            reply["Enable_CrystalShop"] = false;
        if (!JsonNode.DeepEquals(reply, usual))
            call.Force("api/unity", new ForcedReply { Body = Reply.Json(reply).Body });
        return Page.Show(call, "Shop/demo.html", new JsonObject
        {
            ["currency"] = PageMessage.To("set.currency", ("cur", account.Currency)),
            ["next"] = PageMessage.Open(call.Has("list") ? "ShopList" : "Shop"),
        });
    }
}
