/*
 * Buys crystal packs through the shop's own calls and checks what is delivered, refused and shown
 * afterwards. Begin opens an order and returns its nonce, ReceiptOf builds the store record around
 * that nonce, and Accept signs and posts it. The order has to be open before its record is
 * accepted, because the nonce ties the payment to an account and to the amounts fixed at the
 * beginning. Some tests put orders straight into the account to imitate ones that the current list
 * would not produce.
 */
namespace Orvo.Server.Tests;

using System.Security.Cryptography;
using System.Text;

public sealed class PurchaseTests : IDisposable
{
    /// <summary>
    /// Crystals of a new account, on which the expected sums build.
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
        // The campaign ends between ordering and paying. Both open orders must keep the bonus they
        // began with, 20 and 200.
        player.Edit(account => account.Purchases.IsCampaign = false);

        Assert.Equal(200, await Accept(player, "2", "4.99", box));
        Assert.Equal(200, await Accept(player, "3", "15.99", chest));
        // A repeated record is answered with success again, so the client can finish, but adds
        // nothing to the balance.
        Assert.Equal(200, await Accept(player, "3", "15.99", chest));
        Assert.Equal(Start + 300 + 20 + 980 + 200, player.Stored.Crystals);

        // An order begun after the campaign carries the smaller bonus of 120.
        await Accept(player, "3", "15.99", ReceiptOf("crystal_pack_c", await Begin(player, "crystal_pack_c")));
        Assert.Equal(Start + 300 + 20 + 980 + 200 + 980 + 120, player.Stored.Crystals);
    }

    [Fact]
    public async Task TheHistoryBeginsWithTheLatestPurchase()
    {
        var player = await TestPlayer.SignUp(_server);
        foreach (var (article, product, price) in ((string, string, string)[])[("2", "crystal_pack_b", "4.99"), ("3", "crystal_pack_c", "15.99")])
        {
            Assert.Equal(200, await Accept(player, article, price, ReceiptOf(product, await Begin(player, product))));
            _server.Clock.Pass(TimeSpan.FromDays(1));
        }

        // The s option lets the dot cross line breaks, so the pattern tests order on the page: 980
        // + 200 = 1,180 from the later purchase stands before 300 + 20 = 320.
        Assert.Matches("(?s)1,180.*320", await player.Text("item/shop/buy_history"));
    }

    /// <summary>The shop opens them without telling who asks; all other pages name themselves.</summary>
    [Theory]
    [InlineData("item/shop/buy_history", "vazidav://unity.open/?scene=Shop")]
    [InlineData("help/termsof_use?skip=true", "vazidav://unity.open/?scene=Shop")]
    [InlineData("help/japan_rule", "vazidav://unity.open/?scene=Shop")]
    [InlineData("user/password_form", "vazidav://unity.open/?scene=Shop")]
    [InlineData("item/shop/buy_history?from=help/detail%23more", "/help/detail#more")]
    [InlineData("help/termsof_use?from=help/detail%23more", "/help/detail#more")]
    [InlineData("user/password_form?from=help/detail%23more", "/help/detail#more")]
    [InlineData("contact/form?from=help/japan_rule", "/help/japan_rule")]
    public async Task SidePagesLeadBackToWhereTheyWereOpened(string page, string expected)
    {
        var player = await TestPlayer.SignUp(_server);
        string text = await player.Text(page);
        // The target is written twice, as a page attribute and as the visible button, and both
        // must agree. An escaped %23 in the query has to come out as a # that jumps to the
        // section.
        Assert.Contains($"data-back=\"{expected}\"", text);
        Assert.Contains($"<a class=\"button\" href=\"{expected}\">Back</a>", text);
    }

    [Fact]
    public async Task ForgedAndAlteredRecordsPayNothing()
    {
        var player = await TestPlayer.SignUp(_server);
        var other = await TestPlayer.SignUp(_server);
        string nonce = await Begin(player, "crystal_pack_a");
        string honest = ReceiptOf("crystal_pack_a", nonce);

        // In turn: the nonce of another product, an unknown nonce, an empty one, a text that
        // differs from the signed one by a space, JSON of the wrong shape, an object without
        // fields, and an order opened by another account. Each must give 400.
        Assert.All(
        [
            await Accept(player, "4", "47.99", ReceiptOf("crystal_pack_d", nonce)),
            await Accept(player, "1", "0.99", ReceiptOf("crystal_pack_a", "0123")),
            await Accept(player, "1", "0.99", ReceiptOf("crystal_pack_a", "")),
            await Accept(player, "1", "0.99", honest + " ", signed: honest),
            await Accept(player, "1", "0.99", "[1]"),
            await Accept(player, "1", "0.99", "{}"),
            await Accept(other, "1", "0.99", honest),
        ], code => Assert.Equal(400, code));
        Assert.Equal((Start, Start), (player.Stored.Crystals, other.Stored.Crystals));
        // The same order still goes through, so the refused tries have not used it up.
        Assert.Equal(200, await Accept(player, "1", "0.99", honest));
    }

    [Fact]
    public async Task TheLimitStopsNewPurchasesInYenButNeverAPaidOne()
    {
        var player = await TestPlayer.SignUp(_server);
        player.Edit(account => account.Currency = "JPY");
        await player.Post("api/shop/set_age", ("type", "10"));
        // Both orders are opened before either is paid, since the first payment will bring the
        // account to its limit.
        var box = await Begin(player, "crystal_pack_b");
        var pocket = await Begin(player, "crystal_pack_a");

        Assert.Equal(200, await Accept(player, "2", "600", ReceiptOf("crystal_pack_b", box)));
        // An empty nonce is the refusal to open a new order.
        Assert.Equal("", await Begin(player, "crystal_pack_a"));
        // The older order is still delivered, because the limit is checked on beginning and not on
        // paying.
        Assert.Equal(200, await Accept(player, "1", "120", ReceiptOf("crystal_pack_a", pocket)));
        // The same spending no longer blocks once the currency is not yen.
        player.Edit(account => account.Currency = "USD");
        Assert.NotEqual("", await Begin(player, "crystal_pack_a"));
    }

    /// <summary>
    /// Article number and price in the post may differ from the list; the order is found by the
    /// nonce in the record.
    /// </summary>
    [Theory]
    [InlineData("1", "0.99")] // as the list has them today
    [InlineData("1", "1.29")]
    [InlineData("17", "0.99")]
    public async Task APaidPackIsDeliveredHoweverTheListHasChanged(string article, string price)
    {
        var player = await TestPlayer.SignUp(_server);
        string pocket = ReceiptOf("crystal_pack_a", await Begin(player, "crystal_pack_a")), gone = ReceiptOf("no_longer_sold", "0123");
        // This product is not on the list, so amounts, article number and name can come only from
        // the order itself: 70 + 7 = 77 crystals.
        player.Edit(account => account.Purchases.Open["0123"] = new Order("no_longer_sold", 70, 7, "99", "Old Jar"));
        Assert.Equal(200, await Accept(player, article, price, pocket));
        Assert.Equal(200, await Accept(player, "99", "9.99", gone));
        Assert.Equal(Start + 60 + 77, player.Stored.Crystals);

        Assert.Contains("Old Jar", await player.Text("item/shop/result_crystal.php?article_id=99"));
        Assert.Contains("Old Jar", await player.Text("item/shop/buy_history"));
        // Found under article 1 even when the post named 17, so the number in the post does not
        // decide where the result is kept.
        Assert.Contains("Pocketful brings you 60 crystals", await player.Text("item/shop/result_crystal.php?article_id=1"));
    }

    [Fact]
    public async Task OrdersOfEarlierVersionsTakeTheirNamesFromTheList()
    {
        var player = await TestPlayer.SignUp(_server);
        // Without article number and name the order gives only product and amounts; the result
        // page must still find Lunch Box and add up 300 + 20.
        player.Edit(account => account.Purchases.Open["0123"] = new Order("crystal_pack_b", 300, 20));
        Assert.Equal(200, await Accept(player, "2", "4.99", ReceiptOf("crystal_pack_b", "0123")));
        Assert.Contains("Lunch Box brings you 320 crystals", await player.Text("item/shop/result_crystal.php?article_id=2"));
    }

    /// <summary>
    /// Returns the nonce of the new order, or an empty string when the shop refuses to open one.
    /// </summary>
    internal static async Task<string> Begin(TestPlayer player, string product) =>
        (await player.Post("shop/check_iab_flow", ("price", ""), ("product_id", product)))["nonce"]!.ToString();

    /// <summary>
    /// The exact text matters, as the signature is made over its bytes; even an added space makes
    /// it another record.
    /// </summary>
    internal static string ReceiptOf(string product, string nonce) => $$"""{"productId":"{{product}}","developerPayload":"{{nonce}}","purchaseTime":1}""";

    /// <summary>
    /// Signs with the Base64 form of a SHA-256 hash over the record, or over signed when the two
    /// are meant to differ. The result is the code inside the JSON reply, not the HTTP status.
    /// </summary>
    internal static async Task<int> Accept(TestPlayer player, string article, string price, string receipt, string? signed = null)
    {
        string signature = Convert.ToBase64String(SHA256.HashData(Encoding.UTF8.GetBytes(signed ?? receipt)));
        var reply = await player.Post("shop/accept_signature", ("article_id", article), ("price", price), ("result_json", receipt), ("signature", signature));
        return (int)reply["code"]!;
    }
}
