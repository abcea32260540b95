namespace Orvo.Core;

using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Orvo.Engine;

/// <summary>
/// Stands in for a store where there is none: everything can be bought, and nobody pays. What was bought is kept until it has
/// been delivered, also when the game ends meanwhile.
/// </summary>
sealed class PracticeStore
{
    public const string Currency = "JPY";

    const string Bought = "Purchases";

    readonly DeviceStore _kept = World.The<DeviceStore>();
    Json _items;

    public string Payload { private get; set; } = "";

    public void SetItems(string list) => _items = Json.TryRead(list, out var json) ? json["items"] : default;

    public string PriceOf(string product) => double.TryParse(PlainPriceOf(product), CultureInfo.InvariantCulture, out double price)
        ? string.Create(CultureInfo.InvariantCulture, $"¥{price:N0}")
        : "";

    /// <summary>All products, with those that wait for their delivery marked.</summary>
    public string List()
    {
        var waiting = Waiting();
        var list = new OrderedDictionary<string, object?>();
        foreach (var item in _items.Items)
        {
            string product = item["iab_product_id"].Text ?? "";
            list[product] = new OrderedDictionary<string, object?>
            {
                ["purchase"] = waiting.ContainsKey(product) ? 1L : 0L,
                ["name"] = item["name"].Text ?? product,
            };
        }

        return Json.Write(list);
    }

    /// <returns>The record that the game server delivers on.</returns>
    public string Buy(string product)
    {
        string receipt = Json.Write(new OrderedDictionary<string, object?>
        {
            ["productId"] = product,
            ["developerPayload"] = Payload,
            ["purchaseTime"] = World.Current.Clock.Now.ToUnixTimeMilliseconds(),
        });
        string record = Json.Write(new OrderedDictionary<string, object?>
        {
            ["article_id"] = $"{_items.Items.TakeWhile(item => item["iab_product_id"].Text != product).Count() + 1}",
            ["price"] = PlainPriceOf(product),
            ["encode"] = receipt,
            ["signature"] = Convert.ToBase64String(SHA256.HashData(Encoding.UTF8.GetBytes(receipt))),
            ["productId"] = product,
        });
        var waiting = Waiting();
        waiting[product] = record;
        Keep(waiting);
        return record;
    }

    public string? Find(string product) => Waiting().GetValueOrDefault(product) as string;

    public void Consume(string product)
    {
        var waiting = Waiting();
        waiting.Remove(product);
        Keep(waiting);
    }

    string PlainPriceOf(string product) => _items.Items.FirstOrDefault(item => item["iab_product_id"].Text == product)["price"].Text ?? "";

    OrderedDictionary<string, object?> Waiting() =>
        Json.TryRead(_kept.Get(Bought, "{}"), out var json) && json.Value is OrderedDictionary<string, object?> waiting ? waiting : [];

    void Keep(OrderedDictionary<string, object?> waiting) => _kept.Set(Bought, Json.Write(waiting));
}
