namespace Orvo.Shop;

/// <summary>The store's answer to one request.</summary>
sealed record StoreMessage(string Function, long Code, string Result)
{
    public static StoreMessage? Read(string text) =>
        Json.TryRead(text, out var json) && json["function"].Value is string function && json["return"].Value is long code
            ? new StoreMessage(function, code, json["result"].Text ?? "")
            : null;

    /// <summary>Finds the products in the store's list that are paid and not delivered, in its order.</summary>
    public static IReadOnlyList<(string Id, string Name)> PendingProducts(string list) => Json.TryRead(list, out var products)
        ? [.. products.Members.Where(static product => product.Value["purchase"].Value is 1L)
            .Select(static product => (product.Key, product.Value["name"].Text ?? product.Key))]
        : [];

    public string Write() => Json.Write(new OrderedDictionary<string, object?> { ["function"] = Function, ["return"] = Code, ["result"] = Result });
}
