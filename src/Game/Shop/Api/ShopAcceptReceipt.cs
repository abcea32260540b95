namespace Orvo.Shop.Api;

/// <summary>The acceptance of stores that give receipts instead of signatures. Its reply says nothing.</summary>
public static class ShopAcceptReceipt
{
    public static void Execute() => ShopRequest.Send("shop/accept_receipt", null, static _ => { }, static _ => Controller.EndProcessing());

    public static void Execute(Component sender) => Execute();
}
