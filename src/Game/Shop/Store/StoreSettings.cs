namespace Orvo.Shop;

/// <summary>The key that the store has issued for this build of the game.</summary>
public sealed class StoreSettings
{
    public const string Path = "Prefab/Network/StoreSettings";

    public string IAB_PUBLICK_KEY = "";
}
