namespace Orvo.Server.Tests;

using System.Text.Json.Nodes;

public sealed class PurchaseTests : IDisposable
{
    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public async Task APurchasePaysOutOnceAndOnlyWhenItWasAllowed()
    {
        var player = await TestPlayer.SignUp(_server);
        Task<JsonNode> accept(string nonce) =>
            player.Post("shop/accept_signature", ("article_id", "1"), ("result_json", $"{{\"developerPayload\":\"{nonce}\"}}"));
        Assert.Equal(400, (int)(await accept(""))["code"]!);

        var nonce = (await player.Post("shop/check_iab_flow", ("product_id", "crystal_pack_c"), ("price", "15.99")))["nonce"]!.ToString();
        Assert.Equal(200, (int)(await accept(nonce))["code"]!);
        Assert.Equal(400, (int)(await accept(nonce))["code"]!);
        Assert.Equal(50 + 980 + 120 + 200, (int)(await player.Home())["crystal"]!["total_num"]!);

        await player.Post("api/shop/set_age", ("type", "20"));
        Assert.Equal(1, (int)(await player.Post("shop/check_iab_flow", ("product_id", "crystal_pack_a"), ("price", "0.99")))["result"]!);
    }
}
