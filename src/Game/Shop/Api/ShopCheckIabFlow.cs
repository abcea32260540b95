namespace Orvo.Shop.Api;

/// <summary>Asks whether a purchase may begin. The nonce of the answer comes back in the store's record.</summary>
public static class ShopCheckIabFlow
{
    public static void Execute(string price, string productID) =>
        ShopRequest.Send("shop/check_iab_flow", new() { ["price"] = price, ["product_id"] = productID }, reply =>
        {
            string? nonce = reply["nonce"].Value as string;
            World.Current.Log.KeepSecret(nonce);
            IabPlugin.SetPayload(nonce ?? "");
            switch (reply["result"].Value)
            {
                case 0L when !PurchaseManager.IsShopOpen:
                    break;
                case 0L when ShopRequest.IsAccepted(reply) && !string.IsNullOrEmpty(nonce): // without one the player would pay for nothing
                    IabPlugin.BuyItem(productID);
                    break;
                case long and not 0L when ShopRequest.IsAccepted(reply):
                    World.Current.Log.Warning("It cannot purchase.");
                    PurchaseManager.ErrorDialog(PurchaseCode.OverLimit);
                    break;
                default:
                    ShopRequest.Refuse(reply);
                    break;
            }
        });

    public static void Execute(Component sender, string price, string productID) => Execute(price, productID);
}
