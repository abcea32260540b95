namespace Orvo.Shop.Api;

/// <summary>Writes the web shop's goods to the log.</summary>
public static class ShopGetItemInfo
{
    public static void Execute() => ShopRequest.Send("shop/get_item_info", null, static reply => World.Current.Log.Note("shop", reply.ToString()));

    public static void Execute(Component sender) => Execute();
}
