namespace Orvo.Core;

using Orvo.Apps;
using Orvo.Shop;
using Orvo.Shop.Api;
using static Orvo.Localizations.Wording;

/// <summary>
/// Leads a purchase between the store and the game server. It stores nothing itself: a purchase is consumed only once the server
/// has accepted it, so whatever was paid and not delivered is still in the store at the next try.
/// </summary>
public sealed class PurchaseManager : Component, IIabReceiver
{
    /// <summary>The product by which the store is asked for its currency. Any one would do.</summary>
    const string GET_CURRENCY_PRODCT_ID_FOR_IAB = "crystal_pack_a";

    const string callBackUrl = "item/shop/result_crystal.php";

    readonly Dictionary<string, string> iabUsdItemList = [];
    string purchaseItemId = "", articleId = "";
    AlertDialog? errorDialog;
    IReadOnlyList<(string Id, string Name)> _pending = [];

    /// <summary>Whether the store has been set up.</summary>
    bool initializeFlg;

    /// <summary>Whether the store has named its currency.</summary>
    bool responseFlg;

    /// <summary>Whether a shop page is open. Nowhere else does the player hear of failures.</summary>
    bool shopSceneFlg;

    /// <summary>
    /// Whether a shop page is open. Requests outlive it: then nothing of theirs may lie over another screen, and the spinner is
    /// somebody else's.
    /// </summary>
    public static bool IsShopOpen => managerInstance.shopSceneFlg;

    static PurchaseManager managerInstance => World.The<PurchaseManager>();

    static string IAB_PUBLICK_KEY => World.Current.Templates.Data<StoreSettings>(StoreSettings.Path)?.IAB_PUBLICK_KEY ?? "";

    public static void Initialize()
    {
        Trace(nameof(Initialize));
        IabPlugin.Instance.Init();
        IabPlugin.IabInit(IAB_PUBLICK_KEY, managerInstance.Object);
        GetCurrency();
    }

    /// <summary>Asks the game server what there is to buy, and tells the store.</summary>
    public static void initializeItemList()
    {
        Trace(nameof(initializeItemList));
        ShopGetIabItemInfo.Execute("");
    }

    public static void setShopSceneFlg(bool flg) => managerInstance.shopSceneFlg = flg;

    public static bool getInitializeFlg() => managerInstance.initializeFlg;

    /// <summary>Asks the store in which currency the player pays.</summary>
    public static void GetCurrency()
    {
        Trace(nameof(GetCurrency));
        IabPlugin.GetCurrency(GET_CURRENCY_PRODCT_ID_FOR_IAB);
    }

    public static string getPrice(string productId) => IabPlugin.GetPrice(productId);

    /// <summary>Tells whether the store's last list has the product as paid and not delivered.</summary>
    public static bool IsPending(string productId) => managerInstance._pending.Any(product => product.Id == productId);

    /// <summary>
    /// Buys a product. That begins with a look for an earlier purchase, which is then delivered in place of a new one. It may be of
    /// another product: only once all that was paid is delivered does the server know what a minor has spent.
    /// </summary>
    public static void Buy(string itemId)
    {
        Trace(nameof(Buy));
        if (!managerInstance.responseFlg)
        {
            callbackExec(PurchaseCode.NoResponse);
            return;
        }

        Controller.StartProcessing();
        managerInstance.purchaseItemId = itemId;
        IabPlugin.Purchase(itemId);
    }

    /// <summary>Puts an earlier purchase aside that the server doesn't know. It no longer stands in the way of new ones, and the player is told.</summary>
    public static void PutAside(string productId)
    {
        IabPlugin.PutAside(productId);
        if (!IsShopOpen)
            return;
        showDialog(Localized("SHOP_NOT_YOUR_PURCHASE").Fill(managerInstance._pending.FirstOrDefault(product => product.Id == productId).Name ?? productId));
        Controller.EndProcessing();
    }

    public static void Consume(string productId) => IabPlugin.Consume(productId);

    /// <summary>Tells advertising partners of a purchase. They count in dollars, whatever was paid. Without such a price they hear nothing.</summary>
    public static void SendAdData(string productId, string currency, string price)
    {
        if (managerInstance.iabUsdItemList.TryGetValue(productId, out string? dollars))
            AdManager.TrackPurchase("USD", dollars, SystemData.GetUserId());
    }

    /// <summary>Keeps the dollar prices. Only the first list that holds anything counts.</summary>
    public static void SetIabUsdItemList(Json src)
    {
        var prices = managerInstance.iabUsdItemList;
        if (prices.Count > 0)
            return;
        foreach (var item in src.Items)
        {
            if (item["iab_product_id"].Text is { } product && item["price"].Text is { } price)
                prices.TryAdd(product, price);
        }
    }

    /// <summary>Opens the page that tells what was bought.</summary>
    public static void Finish()
    {
        Trace(nameof(Finish));
        var manager = managerInstance;
        if (manager.articleId.Length == 0)
            return;
        Controller.LoadUrl(NetworkManager.GetUri(callBackUrl, new Dictionary<string, string> { ["article_id"] = manager.articleId }));
        manager.articleId = "";
    }

    public static void ErrorDialog(long numReturn) => callbackExec(numReturn);

    /// <summary>Tells the player what a code of the store or of a request means.</summary>
    public static void callbackExec(long numReturn)
    {
        if (!IsShopOpen)
            return;
        if (numReturn == PurchaseCode.NetworkError)
        {
            Controller.OnError(Controller.ErrorType.NetworkCommunication);
        }
        else if (numReturn == PurchaseCode.TimeOut)
        {
            Controller.OnError(Controller.ErrorType.NetworkTimeOut);
        }
        else if (numReturn == PurchaseCode.Cancelled)
        {
            Controller.EndProcessing();
        }
        else if (PurchaseCode.MessageOf(numReturn, Localized) is { } message)
        {
            showDialog(message);
            Controller.EndProcessing();
        }
    }

    public static void showDialog(string message)
    {
        var manager = managerInstance;
        if (!manager.errorDialog.Exists)
        {
            manager.errorDialog = AlertDialog.Create();
            manager.errorDialog.EndsWithScreen = true;
            manager.errorDialog.Title = "Error";
            manager.errorDialog.PositiveButtonSettings = new(false);
            manager.errorDialog.NegativeButtonSettings = new(false);
            manager.errorDialog.NeutralButtonSettings = new(enabled: true, "OK");
        }

        manager.errorDialog.Detail = message;
        manager.errorDialog.Show();
    }

    /// <summary>Does nothing: other stores answer here, but this one never does.</summary>
    public static void CallbackIAP(string str)
    {
    }

    /// <summary>Does nothing: the store holds nothing that would have to be given back.</summary>
    public static void Dealloc()
    {
    }

    public void CallBack(string str)
    {
        if (StoreMessage.Read(str) is not { } message)
        {
            GiveUp("A message of the store can't be read");
            return;
        }

        // The result stays out of the log: whoever holds a record can cash it.
        World.Log.Note("store", $"{message.Function} answers {message.Code}");
        switch (message)
        {
            case ("SetupBilling" or "GetCurrency", not PurchaseCode.Ok, _):
                break;
            case ("SetupBilling", _, _):
                initializeFlg = true;
                break;
            case ("GetCurrency", _, var currency):
                SysdataPlugin.Instance.SetCurrency(currency);
                responseFlg = true;
                break;
            case ("GetList", PurchaseCode.Ok, var list):
                TellOfPendingPurchase(list);
                break;
            case ("Purchase", PurchaseCode.NothingPending, _):
                ShopGetIabItemInfo.Execute(purchaseItemId);
                break;
            case ("Purchase", PurchaseCode.Pending, var record):
                Accept(record, hasWaited: true);
                break;
            case ("BuyItem", PurchaseCode.Ok, var record):
                Accept(record, hasWaited: false);
                break;
            case ("Purchase" or "BuyItem", var code, _):
                callbackExec(code);
                EndFlow();
                break;
            default:
                callbackExec(message.Code);
                break;
        }
    }

    void Accept(string text, bool hasWaited)
    {
        if (PurchaseRecord.Read(text) is not { } record)
        {
            GiveUp("A purchase record of the store can't be read");
            return;
        }

        articleId = record.ArticleId;
        ShopAcceptSignature.Execute(record.ArticleId, record.Price, record.Encode, record.Signature, record.ProductId, hasWaited);
    }

    void TellOfPendingPurchase(string list)
    {
        _pending = StoreMessage.PendingProducts(list);
        if (shopSceneFlg && _pending is [var first, ..])
            showDialog(Localized("UNITY_CLIENT_ERROR_IAB_ERROR_PAUSE").Replace("{0}", first.Name, StringComparison.Ordinal));
    }

    void GiveUp(string reason)
    {
        World.Log.Warning(reason);
        callbackExec(PurchaseCode.Unreadable);
    }

    /// <summary>Ends a purchase that has no next step.</summary>
    static void EndFlow()
    {
        if (IsShopOpen)
            Controller.EndProcessing();
    }

    static void Trace(string function) => World.Current.Log.Note("shop", $"PurchaseManager:function => {function}");
}
