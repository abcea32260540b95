/*
 * Passes each call straight on to the static methods of IabPlugin; answers go to the receiver
 * named there, not back to the caller.
 */
namespace Orvo.Shop;

/// <summary>Lets the controls of a template talk to the store, for trying it out.</summary>
public sealed class IabAction : Component
{
    public void IabInit(string publicKey, SceneObject baseObject) => IabPlugin.IabInit(publicKey, baseObject);

    [Callable]
    public void DebugMode(bool mode) => IabPlugin.DebugMode(mode);

    [Callable]
    public void SetItemList(string jsonString) => IabPlugin.SetItemList(jsonString);

    [Callable]
    public void GetCurrency(string strItemCode) => IabPlugin.GetCurrency(strItemCode);

    [Callable]
    public void GetList() => IabPlugin.GetList();

    [Callable]
    public void SetPayload(string payload) => IabPlugin.SetPayload(payload);

    /// <summary>
    /// Buys nothing: it looks for a paid product that was not delivered, and answers 1701 with its
    /// record, or 2 when there is none.
    /// </summary>
    [Callable]
    public void Purchase(string itemCode) => IabPlugin.Purchase(itemCode);

    [Callable]
    public void BuyItem(string itemCode) => IabPlugin.BuyItem(itemCode);

    [Callable]
    public void Consume(string itemCode) => IabPlugin.Consume(itemCode);

    /// <summary>
    /// Hides the inherited Destroy: it ends the store's answers, and this component stays.
    /// </summary>
    [Callable]
    public new void Destroy() => IabPlugin.Destroy();
}
