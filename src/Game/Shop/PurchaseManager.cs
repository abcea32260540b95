namespace Orvo.Core;

using Orvo.Engine;

/// <summary>Buys crystals through the store.</summary>
public sealed class PurchaseManager : Component
{
    public static void Initialize() => World.The<PurchaseManager>();

    /// <summary>Asks the game server what there is to buy.</summary>
    public static void initializeItemList()
    {
    }

    /// <summary>Asks the store in which currency the player pays.</summary>
    public static void GetCurrency()
    {
    }
}
