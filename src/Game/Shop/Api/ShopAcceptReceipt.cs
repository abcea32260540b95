namespace Orvo.Shop.Api;

/// <summary>Accepts a purchase of stores that give receipts instead of signatures. The reply says nothing.</summary>
public static class ShopAcceptReceipt
{
    public static void Execute() => ShopRequest.Send("shop/accept_receipt", null, static _ => { }, static _ => Controller.EndProcessing());

    public static void Execute(Component sender) => Execute();
}
