namespace Orvo.Shop.Api;

using Orvo.Network;

/// <summary>Hands the server a record of the store. Only when it has delivered may the store forget the purchase.</summary>
public static class ShopAcceptSignature
{
    public static void Execute(string articleID, string price, string resultJson, string signature, string productID) => ShopRequest.Ask(
        "shop/accept_signature",
        new() { ["article_id"] = articleID, ["price"] = price, ["result_json"] = resultJson, ["signature"] = signature },
        reply =>
        {
            PurchaseManager.Consume(productID);
            PurchaseManager.SendAdData(productID, "", "");
            if (reply["redirectUrl"].Value is string address && NetworkUtility.IsWebAddress(address))
                Controller.LoadUrl(address);
            else
                PurchaseManager.Finish();
        });

    public static void Execute(Component sender, string articleID, string price, string resultJson, string signature, string productID) =>
        Execute(articleID, price, resultJson, signature, productID);
}
