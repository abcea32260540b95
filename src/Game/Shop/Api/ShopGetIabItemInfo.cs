namespace Orvo.Shop.Api;

/// <summary>Tells the store what there is to buy. With a product a purchase goes on; without, the dollar prices follow.</summary>
public static class ShopGetIabItemInfo
{
    public static void Execute(string productID) => ShopRequest.Ask("shop/get_iab_item_info", null, reply =>
    {
        IabPlugin.SetItemList(reply.ToString());
        IabPlugin.GetList();
        if (productID.Length == 0)
            ShopGetIabItemInfoUsd.Execute();
        else
            ShopCheckIabFlow.Execute(IabPlugin.GetPrice(productID), productID);
    });

    public static void Execute(Component sender, string productID) => Execute(productID);
}
