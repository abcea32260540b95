namespace Orvo.Shop.Api;

/// <summary>Writes to the log whether a price would go over the monthly limit.</summary>
public static class ShopCheckOverLimitt
{
    public static void Execute(string price) => ShopRequest.Ask("shop/check_over_limit", new() { ["price"] = price }, static reply =>
    {
        ShopRequest.Warn(reply, 8, "result", "expence");
        if (reply["result"].Value is not "0")
            World.Current.Log.Error("上限金額に達しています");
    });

    public static void Execute(Component sender, string price) => Execute(price);
}
