/*
 * Buys crystals by the same steps as the game: `Begin` asks for a nonce for a product, `ReceiptOf`
 * puts it into a receipt, and `Accept` sends that with a signature and returns the reply's code.
 * The nonce ties a receipt to one player and one product. The tests check the crystals afterwards,
 * for repeated and reordered orders, for altered receipts and for a spending limit.
 */
namespace Orvo.Server.Tests;

using System.Security.Cryptography;
using System.Text;

public sealed class PurchaseTests : IDisposable
{
    /// <summary>
    /// The crystals of a new account, from which the expected sums are counted.
    /// </summary>
    const int Start = 50;

    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public async Task EachPaidOrderIsDeliveredOnceInAnyOrder()
    {
        var player = await TestPlayer.SignUp(_server);
        string chest = ReceiptOf("crystal_pack_c", await Begin(player, "crystal_pack_c"));
        string box = ReceiptOf("crystal_pack_b", await Begin(player, "crystal_pack_b"));
        // The campaign ends after both orders were begun but before either is paid. They still get
        // its bonus, so the amount is settled at `Begin`.
        player.Edit(account => account.Purchases.IsCampaign = false);

        Assert.Equal(200, await Accept(player, "2", "4.99", box));
        Assert.Equal(200, await Accept(player, "3", "15.99", chest));
        Assert.Equal(200, await Accept(player, "3", "15.99", chest));
        // The chest was sent twice and answered with 200 both times, but it counts once: 50 + 320
        // + 1180 = 1550.
        Assert.Equal(Start + 300 + 20 + 980 + 200, player.Stored.Crystals);

        await Accept(player, "3", "15.99", ReceiptOf("crystal_pack_c", await Begin(player, "crystal_pack_c")));
        // Begun after the campaign, the same chest brings 980 + 120 instead of 980 + 200.
        Assert.Equal(Start + 300 + 20 + 980 + 200 + 980 + 120, player.Stored.Crystals);
    }

    [Fact]
    public async Task ForgedAndAlteredRecordsPayNothing()
    {
        var (player, other) = (await TestPlayer.SignUp(_server), await TestPlayer.SignUp(_server));
        string nonce = await Begin(player, "crystal_pack_a");
        string honest = ReceiptOf("crystal_pack_a", nonce);

        // In turn: a nonce of another product, an unknown nonce, an empty one, a text changed
        // after signing, the wrong article, the wrong price, JSON that is no object, an object
        // without fields, and another player's order.
        Assert.All(
        [
            await Accept(player, "4", "47.99", ReceiptOf("crystal_pack_d", nonce)),
            await Accept(player, "1", "0.99", ReceiptOf("crystal_pack_a", "0123")),
            await Accept(player, "1", "0.99", ReceiptOf("crystal_pack_a", "")),
            await Accept(player, "1", "0.99", honest + " ", signed: honest),
            await Accept(player, "4", "0.99", honest),
            await Accept(player, "1", "0.01", honest),
            await Accept(player, "1", "0.99", "[1]"),
            await Accept(player, "1", "0.99", "{}"),
            await Accept(other, "1", "0.99", honest),
        ], code => Assert.Equal(400, code));
        Assert.Equal((Start, Start), (player.Stored.Crystals, other.Stored.Crystals));
        // The refusals must not use up the order, so its honest receipt is still paid.
        Assert.Equal(200, await Accept(player, "1", "0.99", honest));
    }

    [Fact]
    public async Task TheLimitStopsNewPurchasesInYenButNeverAPaidOne()
    {
        var player = await TestPlayer.SignUp(_server);
        player.Edit(account => account.Currency = "JPY");
        await player.Post("api/shop/set_age", ("type", "10"));
        // Both orders are begun while the limit still has room. Paying the first one fills it,
        // which stops a new order but not the second, already begun.
        var (box, pocket) = (await Begin(player, "crystal_pack_b"), await Begin(player, "crystal_pack_a"));

        Assert.Equal(200, await Accept(player, "2", "600", ReceiptOf("crystal_pack_b", box)));
        Assert.Equal("", await Begin(player, "crystal_pack_a"));
        Assert.Equal(200, await Accept(player, "1", "120", ReceiptOf("crystal_pack_a", pocket)));
        player.Edit(account => account.Currency = "USD");
        // With the currency changed to dollars the same player may begin again, so the limit
        // applies only to yen.
        Assert.NotEqual("", await Begin(player, "crystal_pack_a"));
    }

    /// <summary>
    /// Returns an empty string when the server refuses to start the purchase.
    /// </summary>
    internal static async Task<string> Begin(TestPlayer player, string product) =>
        (await player.Post("shop/check_iab_flow", ("price", ""), ("product_id", product)))["nonce"]!.ToString();

    internal static string ReceiptOf(string product, string nonce) => $$"""{"productId":"{{product}}","developerPayload":"{{nonce}}","purchaseTime":1}""";

    /// <summary>
    /// Signs the receipt itself unless `signed` gives another text, which is how a test sends a
    /// receipt that was altered after signing. The signature is the Base64 form of the text's
    /// SHA-256 hash.
    /// </summary>
    internal static async Task<int> Accept(TestPlayer player, string article, string price, string receipt, string? signed = null)
    {
        string signature = Convert.ToBase64String(SHA256.HashData(Encoding.UTF8.GetBytes(signed ?? receipt)));
        var reply = await player.Post("shop/accept_signature", ("article_id", article), ("price", price), ("result_json", receipt), ("signature", signature));
        return (int)reply["code"]!;
    }
}
