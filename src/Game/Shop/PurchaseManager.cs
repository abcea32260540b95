namespace Orvo.Core;

using Orvo.Engine;

/// <summary>Buys crystals through the store.</summary>
public sealed class PurchaseManager : Component
{
    /// <summary>Any product would do.</summary>
    const string GET_CURRENCY_PRODCT_ID_FOR_IAB = "crystal_pack_a";

    public static void Initialize()
    {
        IabPlugin.IabInit("", IabPlugin.Instance.Object);
        GetCurrency();
    }

    /// <summary>Asks the game server what there is to buy.</summary>
    public static void initializeItemList()
    {
    }

    /// <summary>Asks the store in which currency the player pays.</summary>
    public static void GetCurrency() => IabPlugin.GetCurrency(GET_CURRENCY_PRODCT_ID_FOR_IAB);
}
