namespace Orvo.Shop;

using System.Security.Cryptography;
using System.Text;

/// <summary>
/// Stands in for a store where there is none: everything can be bought, and nobody pays. What was bought is kept until it has
/// been delivered, also when the game ends meanwhile.
/// </summary>
sealed class PracticeStore
{
    const string Bought = "Purchases";

    readonly DeviceStore _kept = World.The<DeviceStore>();
    readonly Dictionary<string, string> _forced = [];
    Json _list;

    /// <summary>A player keeps the currency that the game began with.</summary>
    public static string PlayersCurrency => SystemData.GetInitialCurrency() is { Length: > 0 } currency ? currency
        : SystemData.GetLanguage() == Consts.Language.JA ? Currency.Yen
        : Currency.Dollar;

    public string Payload { private get; set; } = "";

    public void SetItems(string list) => _list = Json.TryRead(list, out var json) ? json : default;

    public string PriceOf(string product) => Currency.Format(ItemOf(product)["price"].Text ?? "", _list["currency"].Text ?? PlayersCurrency);

    /// <summary>Makes the next answer to a request a code of the caller's choice, to see how the game takes it.</summary>
    public void Force(string function, long code, string result = "") => _forced[function] = new StoreMessage(function, code, result).Write();

    /// <summary>The answer that was forced, once.</summary>
    public string? TakeForced(string function) => _forced.Remove(function, out string? message) ? message : null;

    /// <summary>All products, with those that wait for their delivery marked.</summary>
    public string List()
    {
        var waiting = Waiting();
        var list = new OrderedDictionary<string, object?>();
        foreach (var item in _list["items"].Items)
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

    /// <summary>Asks the player. Nobody pays again for what still waits for its delivery.</summary>
    /// <param name="answer">Gets a code, and the record of a purchase.</param>
    public void Offer(string product, Action<long, string> answer)
    {
        var item = ItemOf(product);
        string payload = Payload;
        if (!item.Exists)
            answer(PurchaseCode.UnknownProduct, "");
        else
            StoreSheet.Ask(item["name"].Text ?? product, PriceOf(product), OnAnswer);

        void OnAnswer(bool isBought)
        {
            if (isBought)
                answer(PurchaseCode.Ok, Find(product) ?? Sell(product, item, payload));
            else
                answer(PurchaseCode.Cancelled, "");
        }
    }

    public string? Find(string product) => Waiting().GetValueOrDefault(product) as string;

    public void Consume(string product)
    {
        var waiting = Waiting();
        waiting.Remove(product);
        Keep(waiting);
    }

    string Sell(string product, Json item, string payload)
    {
        string receipt = Json.Write(new OrderedDictionary<string, object?>
        {
            ["productId"] = product,
            ["developerPayload"] = payload,
            ["purchaseTime"] = World.Current.Clock.Now.ToUnixTimeMilliseconds(),
        });
        string signature = Convert.ToBase64String(SHA256.HashData(Encoding.UTF8.GetBytes(receipt)));
        string record = new PurchaseRecord(item["article_id"].Text ?? product, item["price"].Text ?? "", receipt, signature, product).Write();
        var waiting = Waiting();
        waiting[product] = record;
        Keep(waiting);
        return record;
    }

    Json ItemOf(string product) => _list["items"].Items.FirstOrDefault(item => item["iab_product_id"].Text == product);

    OrderedDictionary<string, object?> Waiting() =>
        Json.TryRead(_kept.Get(Bought, "{}"), out var json) && json.Value is OrderedDictionary<string, object?> waiting ? waiting : [];

    void Keep(OrderedDictionary<string, object?> waiting) => _kept.Set(Bought, Json.Write(waiting));
}
