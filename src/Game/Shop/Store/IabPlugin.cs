namespace Orvo.Core;

using Orvo.Shop;

/// <summary>
/// The way to the store. Requests are answered later, by a message to the object that <see cref="IabInit"/> has named: JSON
/// with the "function" that answers, a code as "return", and a "result".
/// </summary>
public sealed class IabPlugin : Component, IIabReceiver
{
    /// <summary>The object that takes the answers; null while there is no connection to the store.</summary>
    SceneObject? _receiver;

    bool _isDebugMode;

    public static IabPlugin Instance => World.The<IabPlugin>();

    static PracticeStore Store => World.The<PracticeStore>();

    /// <summary>The last item list that the store was given.</summary>
    public string StrItemArray { get; private set; } = "";

    /// <summary>Lets the answers come here until somebody else asks for them.</summary>
    public void Init() => _receiver ??= Object;

    /// <param name="publicKey">The game's key at the store.</param>
    /// <param name="instance">The object that takes the answers from now on.</param>
    public static void IabInit(string publicKey, SceneObject instance)
    {
        Instance._receiver = instance;
        Ask("SetupBilling", static answer => answer(PurchaseCode.Ok, ""));
    }

    /// <summary>Asks in which currency the player pays.</summary>
    public static void GetCurrency(string itemCode) => Ask("GetCurrency", static answer => answer(PurchaseCode.Ok, PracticeStore.PlayersCurrency));

    /// <summary>Finds a price, as the player reads it.</summary>
    public static string GetPrice(string product_id) => Store.PriceOf(product_id);

    /// <param name="itemArray">The game server's answer with all products.</param>
    public static void SetItemList(string itemArray)
    {
        Instance.StrItemArray = itemArray;
        Store.SetItems(itemArray);
    }

    public static void GetList() => Ask("GetList", static answer => answer(PurchaseCode.Ok, Store.List()));

    /// <summary>Sets the text that goes with the next purchase, and comes back with its record.</summary>
    public static void SetPayload(string payload) => Store.Payload = payload;

    public static void BuyItem(string itemCode) => Ask("BuyItem", answer => Store.Offer(itemCode, answer));

    /// <summary>Looks for a purchase that was paid and never delivered: of this product first, then of any other.</summary>
    public static void Purchase(string itemCode) => Ask("Purchase", answer =>
    {
        string? record = Store.FindAny(itemCode);
        answer(record == null ? PurchaseCode.NothingPending : PurchaseCode.Pending, record ?? "");
    });

    /// <summary>Tells the store that a product has been delivered, and can be bought again.</summary>
    public static void Consume(string itemCode) => Store.Consume(itemCode);

    /// <summary>Tells the store that a product was not delivered, and can be bought all the same.</summary>
    public static void PutAside(string itemCode) => Store.PutAside(itemCode);

    /// <summary>Chooses whether requests to the store are noted in the log.</summary>
    public static void DebugMode(bool mode) => Instance._isDebugMode = mode;

    /// <summary>Ends the connection: no more answers come until <see cref="IabInit"/>.</summary>
    public static new void Destroy() => Instance._receiver = null;

    /// <summary>Takes an answer that was written by hand.</summary>
    public void CallBackTest(string str) => CallBack(str);

    /// <summary>Takes the currency. All other answers are for the shop.</summary>
    public void CallBack(string str)
    {
        var answer = Json.Read(str);
        if (answer["function"].Text == "GetCurrency")
            SysdataPlugin.Instance.SetCurrency(answer["result"].Text ?? "");
    }

    /// <param name="work">Does what is asked. It gets the way to answer, which it may take later.</param>
    static void Ask(string function, Action<Action<long, string>> work)
    {
        var plugin = Instance;
        if (plugin._isDebugMode)
            World.Current.Log.Note("store", $"{function} is asked");
        if (Store.TakeForced(function) is { } forced)
            plugin.Send(forced);
        else
            work((code, result) => plugin.Send(new StoreMessage(function, code, result).Write()));
    }

    void Send(string message) => World.Jobs.Post(() => _receiver.Live?.Get<IIabReceiver>()?.CallBack(message));
}
