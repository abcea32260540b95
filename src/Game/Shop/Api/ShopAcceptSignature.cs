namespace Orvo.Shop.Api;

using Orvo.Network;

/// <summary>Hands the server a record of the store. Only when it has delivered may the store forget the purchase.</summary>
public static class ShopAcceptSignature
{
    /// <param name="hasWaited">Whether the record is that of an earlier purchase.</param>
    public static void Execute(string articleID, string price, string resultJson, string signature, string productID, bool hasWaited = false)
    {
        string buyer = SystemData.GetUserId();
        ShopRequest.Send(
            "shop/accept_signature",
            new() { ["article_id"] = articleID, ["price"] = price, ["result_json"] = resultJson, ["signature"] = signature },
            reply =>
            {
                if (SystemData.GetUserId() != buyer)
                    return; // the record waits in the store until its owner is back
                if (ShopRequest.IsAccepted(reply))
                    Deliver(reply, productID, hasWaited);
                else if (hasWaited && reply["code"].Int is >= 400 and < 500)
                    PurchaseManager.PutAside(productID);
                else
                    ShopRequest.Refuse(reply);
            });
    }

    public static void Execute(Component sender, string articleID, string price, string resultJson, string signature, string productID) =>
        Execute(articleID, price, resultJson, signature, productID);

    static void Deliver(Json reply, string productID, bool hasWaited)
    {
        PurchaseManager.Consume(productID);
        PurchaseManager.SendAdData(productID, "", "");
        if (!PurchaseManager.IsShopOpen)
            return; // whatever the player does meanwhile goes on
        string? page = (hasWaited ? reply["waitingUrl"].Value as string : null) ?? reply["redirectUrl"].Value as string;
        if (page != null && NetworkUtility.IsWebAddress(page))
            Controller.LoadUrl(page);
        else
            PurchaseManager.Finish();
    }
}
