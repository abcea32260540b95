namespace Orvo.Server;

/// <summary>Things that crystals buy.</summary>
static class ShopPages
{
    public static void Add(Routes routes)
    {
        routes.Page("item/shop/list", Goods);
        routes.Submit("item/shop/buy", Buy);
        routes.Page("item/shop/buy_history", History);
        routes.Page("item/shop/result_crystal.php", Result);
    }

    /// <param name="key">The capsule's word: "energy" or "battle".</param>
    public static Table.Row Capsule(Call call, string key) => call.World.Read("goods").Rows.First(goods => goods["key"] == key);

    /// <summary>The number of BP capsules. They work at once, so there is no stock to count: these are the ones that the player's crystals would buy.</summary>
    public static int BattleCapsules(Call call) => call.Account.Crystals / Capsule(call, "battle").Int("crystals");

    /// <summary>The row of a <see cref="ListPage"/> that sells a capsule.</summary>
    /// <param name="action">The address to which its button posts.</param>
    public static JsonObject Offer(Call call, Table.Row goods, string action)
    {
        var points = Filled(call, goods);
        return new JsonObject
        {
            ["icon"] = goods["icon"],
            ["name"] = call.Say(goods["name"]),
            ["line"] = call.Say(goods["text"]),
            ["gauge"] = Page.Gauge(call, "", points.Colour, points.Value, points.Max),
            ["action"] = action,
            ["price"] = goods.Int("crystals"),
            ["isBarred"] = !CanBuy(call, goods),
        };
    }

    /// <summary>Sells a capsule, which works at once. Does nothing when the player can't buy it.</summary>
    public static void Sell(Call call, Table.Row goods)
    {
        if (!CanBuy(call, goods) || !call.Purse.TrySpend(new Reward(Crystals: goods.Int("crystals"))))
            return;
        var points = Filled(call, goods);
        points.Fill();
        call.Account.Tell("Bought: {0}", "item/shop/list", goods["name"]);
    }

    static Reply Result(Call call)
    {
        string balance = string.Format(call.Say("You have {0} crystals now."), Page.Amount(call, call.Account.Crystals));
        if (call.Account.Purchases.Done.FindLast(purchase => Describe(call, purchase).ArticleId == call["article_id"]) is not { } bought)
            return Page.Notice(call, "crystal", "Thank you", balance, "/item/shop/list");
        string name = call.Say(Describe(call, bought).Name);
        string gained = Page.Amount(call, bought.Crystals + bought.Bonus);
        return Page.Show(call, "Shop/bought.html", new JsonObject
        {
            ["pack"] = bought.Product,
            ["name"] = name,
            ["gained"] = gained,
            ["delivery"] = string.Format(call.Say("{0} brings you {1} crystals."), name, gained),
            ["balance"] = balance,
            ["hasWaited"] = call.Has("waited"),
        }, "/item/shop/list");
    }

    static (string ArticleId, string Name) Describe(Call call, Purchase purchase) =>
        Pack.Describe(call.World, purchase.Product, purchase.ArticleId, purchase.Name);

    static Reply Goods(Call call)
    {
        var page = new ListPage("Shop", "shop")
        {
            Banner = ListPage.BannerOf("deep_crystals.png", call.Say("Capsules for the road"), call.Say("Goals and daily gifts bring crystals.")),
            OffersCrystals = true,
        };
        return page.Show(call, call.World.Read("goods").Rows.Select(goods => Offer(call, goods, "/item/shop/buy?key=" + goods["key"])));
    }

    static Reply Buy(Call call)
    {
        if (call.World.Read("goods").Rows.FirstOrDefault(row => row["key"] == call["key"]) is { Exists: true } goods)
            Sell(call, goods);
        return Reply.GoTo("/item/shop/list");
    }

    /// <summary>The points that a capsule fills.</summary>
    static Points Filled(Call call, Table.Row goods) => goods["key"] == "energy" ? call.Energy : call.BattlePoints;

    /// <summary>Whether the player can buy a capsule. Nobody pays for what is full already.</summary>
    static bool CanBuy(Call call, Table.Row goods)
    {
        var points = Filled(call, goods);
        return call.Account.Crystals >= goods.Int("crystals") && points.Value < points.Max;
    }

    static Reply History(Call call)
    {
        var page = new ListPage("Purchase history", "log", "You have not bought anything.") { Back = (call.Say("Back"), WayBack.OrShop(call)) };
        return page.Show(call, call.Account.Purchases.Done.AsEnumerable().Reverse().Select(purchase => new JsonObject
        {
            ["icon"] = "crystal",
            ["name"] = call.Say(Describe(call, purchase).Name),
            ["crystals"] = "+" + Page.Amount(call, purchase.Crystals + purchase.Bonus),
            ["line"] = Languages.Date(call.World.Clock.ToLocal(purchase.At), call.Language),
        }));
    }
}
