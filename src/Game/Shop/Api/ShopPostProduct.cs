namespace Orvo.Shop.Api;

/// <summary>Reports a product to the server. This reply tells its success by "result", not by a code.</summary>
public static class ShopPostProduct
{
    public static void Execute(string product, string locale, string typeID) =>
        ShopRequest.Send("shop/post_product", new() { ["product"] = product, ["locale"] = locale, ["type_id"] = typeID }, static reply =>
        {
            if (reply["result"].Value is "true")
                World.Current.Log.Note("shop", "result : true");
            else
                ShopRequest.Refuse(reply);
        });

    public static void Execute(Component sender, string product, string locale, string typeID) => Execute(product, locale, typeID);
}
