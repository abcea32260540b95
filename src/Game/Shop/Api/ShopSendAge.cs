/*
 * Posts the age band with the spinner on. A refusal is reported and skips the callback; otherwise
 * the spinner ends and the callback runs, provided a shop page is still open.
 */
namespace Orvo.Shop.Api;

/// <summary>Declares the player's age band.</summary>
public static class ShopSendAge
{
    public static void Execute(string type, Action? callback = null)
    {
        Controller.StartProcessing();
        ShopRequest.Send("api/shop/set_age", new() { ["type"] = type }, reply =>
        {
            if (reply["code"].Value is long and not 200L)
            {
                ShopRequest.Refuse(reply);
                return;
            }

            // The request can outlive the page, whose callback must not run then.
            if (!PurchaseManager.IsShopOpen)
                return;
            Controller.EndProcessing();
            callback?.Invoke();
        });
    }

    public static void Execute(Component sender, string type, Action? callback = null) => Execute(type, callback);
}
