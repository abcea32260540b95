namespace Orvo.Server;

/// <summary>Things that crystals buy.</summary>
static class ShopPages
{
    public static void Add(Routes routes)
    {
        routes.Page("item/shop/list", Goods);
        routes.Submit("item/shop/buy", Buy);
        routes.Page("item/shop/result_crystal.php", call => ListPage.Show(call, "Thank you", [ListPage.Row(call.Say("Crystals"), $"{call.Account.Crystals}")]));
        routes.Page("item/shop/buy_history", call => ListPage.Show(call, "Purchase history", empty: "You have not bought anything.", rows: call.Account.Purchases.Done.AsEnumerable().Reverse()
            .Select(purchase => ListPage.Row(call.Say(call.World.Read("packs").Rows.First(pack => pack["key"] == purchase.Product)["name"]), purchase.At.ToString("yyyy/MM/dd")))));
    }

    static Reply Goods(Call call) => ListPage.Show(call, "Shop", text: $"{call.Say("Crystals")}: {call.Account.Crystals}", rows: call.World.Read("goods").Rows.Select(goods =>
    {
        var price = goods.Int("crystals");
        return call.Account.Crystals >= price
            ? ListPage.Row(call.Say(goods["name"]), call.Say(goods["text"]), $"{price} ◆", "/item/shop/buy?key=" + goods["key"])
            : ListPage.Row(call.Say(goods["name"]), $"{call.Say(goods["text"])} {price} ◆");
    }));

    static Reply Buy(Call call)
    {
        var account = call.Account;
        if (call.World.Read("goods").Rows.Where(row => row["key"] == call["key"]).ToArray() is [var goods] && account.Crystals >= goods.Int("crystals"))
        {
            account.Crystals -= goods.Int("crystals");
            account.Tell("Bought: {0}", "item/shop/list", goods["name"]);
            if (call["key"] == "energy")
                account.Energy = new Gauge(Math.Max(Growth.Energy(account, call.Now), Growth.EnergyMax(account)), call.Now);
            else
                account.Battle = new Gauge(Math.Max(Growth.BattlePoints(account, call.Now), Growth.BattleMax), call.Now);
            call.Save();
        }
        return Reply.GoTo("/item/shop/list");
    }
}
