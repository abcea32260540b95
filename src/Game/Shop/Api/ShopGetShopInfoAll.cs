namespace Orvo.Shop.Api;

/// <summary>Writes to the log how many crystals and cards the player has, and may have.</summary>
public static class ShopGetShopInfoAll
{
    public static void Execute() =>
        ShopRequest.Ask("shop/get_shop_info_all", null, static reply => ShopRequest.Warn(reply, 12, "crystal", "crystal_max", "card_num", "card_max"));

    public static void Execute(Component sender) => Execute();
}
