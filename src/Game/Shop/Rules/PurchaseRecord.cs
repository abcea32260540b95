namespace Orvo.Shop;

/// <summary>The store's proof of a payment, on which the game server delivers.</summary>
/// <param name="Encode">The text that was signed: product, nonce and time.</param>
sealed record PurchaseRecord(string ArticleId, string Price, string Encode, string Signature, string ProductId)
{
    public static PurchaseRecord? Read(string text) =>
        Json.TryRead(text, out var json)
        && json["article_id"].Value is string { Length: > 0 } article
        && json["price"].Value is string price
        && json["encode"].Value is string encode
        && json["signature"].Value is string signature
        && json["productId"].Value is string product
            ? new PurchaseRecord(article, price, encode, signature, product)
            : null;

    public string Write() => Json.Write(new OrderedDictionary<string, object?>
    {
        ["article_id"] = ArticleId,
        ["price"] = Price,
        ["encode"] = Encode,
        ["signature"] = Signature,
        ["productId"] = ProductId,
    });
}
