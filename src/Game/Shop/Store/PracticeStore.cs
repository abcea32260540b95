namespace Orvo.Shop;

using System.Security.Cryptography;
using System.Text;

/// <summary>
/// The store to practise with, where there is no real one: everything can be bought, and nobody pays. What was bought is kept until
/// it has been delivered, also when the game ends meanwhile.
/// </summary>
sealed class PracticeStore
{
    /// <summary>The key under which earlier versions kept their records, by product.</summary>
    const string Bought = "Purchases";

    /// <summary>The key under which purchases are kept until their delivery.</summary>
    const string Paid = "PaidPacks";

    readonly DeviceStore _kept = World.The<DeviceStore>();
    readonly Dictionary<string, string> _forced = [];
    Json _list;

    /// <summary>The currency that the game began with, which a player keeps.</summary>
    public static string PlayersCurrency
    {
        get
        {
            string currency = SystemData.GetInitialCurrency();
            if (!string.IsNullOrEmpty(currency))
                return currency;
            return SystemData.GetLanguage() == Consts.Language.JA ? Currency.Yen : Currency.Dollar;
        }
    }

    public string Payload { private get; set; } = "";

    public void SetItems(string list) => _list = Json.TryRead(list, out var json) ? json : default;

    public string PriceOf(string product) => Currency.Format(ItemOf(product)["price"].Text ?? "", _list["currency"].Text ?? PlayersCurrency);

    /// <summary>Makes the next answer to a request a code of the caller's choice, to see how the game takes it.</summary>
    public void Force(string function, long code, string result = "") => _forced[function] = new StoreMessage(function, code, result).Write();

    /// <summary>Takes the answer that was forced, once.</summary>
    public string? TakeForced(string function) => _forced.Remove(function, out string? message) ? message : null;

    /// <summary>Lists all products, with those that wait for their delivery marked.</summary>
    public string List()
    {
        var list = new OrderedDictionary<string, object?>();
        foreach (var item in _list["items"].Items)
            Add(item["iab_product_id"].Text ?? "", item["name"].Text, isWaiting: false);
        foreach (var pack in Waiting()) // some may no longer be sold
            Add(pack.Product, ItemOf(pack.Product)["name"].Text ?? pack.Name, isWaiting: true);
        return Json.Write(list);

        void Add(string product, string? name, bool isWaiting) => list[product] = new OrderedDictionary<string, object?>
        {
            ["purchase"] = isWaiting ? 1L : 0L,
            ["name"] = string.IsNullOrEmpty(name) ? product : name,
        };
    }

    /// <summary>Asks the player whether to buy. Nobody pays again for what still waits for its delivery.</summary>
    /// <param name="answer">Takes a code, and the record of a purchase.</param>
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
            if (!isBought)
                answer(PurchaseCode.Cancelled, "");
            else if ((Find(product) ?? Sell(product, item, payload)) is { } record)
                answer(PurchaseCode.Ok, record);
            else
                answer(PurchaseCode.NotKept, "");
        }
    }

    /// <summary>Finds the record of a product that the player has paid for and not received.</summary>
    public string? Find(string product) => Waiting().FirstOrDefault(pack => pack.Product == product)?.Record;

    /// <summary>Finds the record of this product, or else that of any other: what is paid comes before anything new.</summary>
    public string? FindAny(string product) => Find(product) ?? Waiting().FirstOrDefault()?.Record;

    /// <summary>Forgets a purchase that has been delivered.</summary>
    public void Consume(string product) => Change(product, static _ => null);

    /// <summary>Puts a purchase aside that the game server doesn't deliver to this account. The record stays, for the account that has paid.</summary>
    public void PutAside(string product) => Change(product, static pack => pack with { Refused = [.. pack.Refused, SystemData.GetUserId()] });

    /// <returns>The record of the purchase; null when it can't be kept. Then nobody has paid: it would be gone with the end of the game.</returns>
    string? Sell(string product, Json item, string payload)
    {
        string receipt = Json.Write(new OrderedDictionary<string, object?>
        {
            ["productId"] = product,
            ["developerPayload"] = payload,
            ["purchaseTime"] = World.Current.Clock.Now.ToUnixTimeMilliseconds(),
        });
        string signature = Convert.ToBase64String(SHA256.HashData(Encoding.UTF8.GetBytes(receipt)));
        string record = new PurchaseRecord(item["article_id"].Text ?? product, item["price"].Text ?? "", receipt, signature, product).Write();
        var before = All();
        if (Keep([.. before, new PaidPack(product, item["name"].Text ?? product, record, SystemData.GetUserId(), [])]))
            return record;
        Keep(before);
        return null;
    }

    Json ItemOf(string product) => _list["items"].Items.FirstOrDefault(item => item["iab_product_id"].Text == product);

    /// <summary>Finds the packs that the signed-in account may ask for.</summary>
    IEnumerable<PaidPack> Waiting() => All().Where(static pack => pack.IsFor(SystemData.GetUserId()));

    List<PaidPack> All() =>
    [
        .. Read(Paid).Items.Select(PaidPack.Read),
        .. Read(Bought).Members.Select(static old => new PaidPack(old.Key, "", old.Value.Text ?? "", "", [])),
    ];

    Json Read(string key) => Json.TryRead(_kept.Get(key, "[]"), out var json) ? json : default;

    /// <param name="change">Makes the new state of the pack, or null for one that has been delivered.</param>
    void Change(string product, Func<PaidPack, PaidPack?> change)
    {
        var packs = All();
        int index = packs.FindIndex(pack => pack.Product == product && pack.IsFor(SystemData.GetUserId()));
        if (index < 0)
            return;
        if (change(packs[index]) is { } changed)
            packs[index] = changed;
        else
            packs.RemoveAt(index);
        Keep(packs);
    }

    bool Keep(IReadOnlyList<PaidPack> packs) =>
        _kept.Set(new Dictionary<string, string> { [Paid] = Json.Write(packs.Select(static pack => pack.Write())), [Bought] = "{}" });
}
