namespace Orvo.Core;

using Orvo.Engine;
using Orvo.Network;

/// <summary>Buys crystals through the store.</summary>
public sealed class PurchaseManager : Component, IIabReceiver
{
    /// <summary>Any product would do.</summary>
    const string GET_CURRENCY_PRODCT_ID_FOR_IAB = "crystal_pack_a";

    public static void Initialize()
    {
        IabPlugin.Instance.Init();
        IabPlugin.IabInit(publicKey: "", World.The<PurchaseManager>().Object); // the practice store asks for no key
        GetCurrency();
    }

    /// <summary>Asks the game server what there is to buy, and tells the store. The player hears of a failure only in the shop.</summary>
    public static void initializeItemList()
    {
        var queue = NetworkManagerSecured.Instance;
        queue.Request(NetworkManager.GetUri("shop/get_iab_item_info"), autoRelease: false, onSuccess: Take, onError: queue.Release, onTimeOut: queue.Release);

        void Take(int id, HttpExchange www)
        {
            if (www.Reply!.ReadObject() is { } reply && reply["code"].Int == (int)Consts.Response.Success)
                IabPlugin.SetItemList(www.Reply!.Text);
            queue.Release(id);
        }
    }

    /// <summary>Asks the store in which currency the player pays.</summary>
    public static void GetCurrency() => IabPlugin.GetCurrency(GET_CURRENCY_PRODCT_ID_FOR_IAB);

    public void CallBack(string str)
    {
        var answer = Json.Read(str);
        if (answer["function"].Text == "GetCurrency" && answer["return"].Int == 0)
            SystemData.SetCurrency(answer["result"].Text ?? "");
    }
}
