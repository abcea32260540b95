namespace Orvo.Shop;

/// <summary>A pack that was paid for and has not been delivered. Only the account that has paid gets it.</summary>
/// <param name="Record">The store's proof of the payment.</param>
/// <param name="Account">The account that has paid. It is empty for purchases of earlier versions, which didn't note it: whoever is signed in may try.</param>
/// <param name="Refused">The accounts to which the game server has refused it. It no longer stands in their way.</param>
sealed record PaidPack(string Product, string Name, string Record, string Account, IReadOnlyList<string> Refused)
{
    public bool IsFor(string account) => (Account.Length == 0 || Account == account) && !Refused.Contains(account);

    public static PaidPack Read(Json json) => new(
        json["product"].Text ?? "", json["name"].Text ?? "", json["record"].Text ?? "", json["account"].Text ?? "",
        [.. json["refused"].Items.Select(static account => account.Text ?? "")]);

    public OrderedDictionary<string, object?> Write() => new()
    {
        ["product"] = Product,
        ["name"] = Name,
        ["record"] = Record,
        ["account"] = Account,
        ["refused"] = Refused,
    };
}
