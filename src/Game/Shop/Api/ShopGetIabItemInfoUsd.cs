namespace Orvo.Shop.Api;

/// <summary>Fetches the dollar prices. Only advertising partners need them, so a refusal is of no concern to the player.</summary>
public static class ShopGetIabItemInfoUsd
{
    public static void Execute() => ShopRequest.Send("shop/get_iab_item_info_usd", null, static reply =>
    {
        if (ShopRequest.IsAccepted(reply))
            PurchaseManager.SetIabUsdItemList(reply["items"]);
    });

    public static void Execute(Component sender) => Execute();
}
