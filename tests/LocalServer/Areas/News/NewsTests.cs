namespace Orvo.Server.Tests;

public sealed class NewsTests : IDisposable
{
    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public async Task NewsCountUntilTheyAreLookedAtAndFollowTheLanguage()
    {
        var player = await TestPlayer.SignUp(_server);
        await player.Submit("battle/start", ("kind", "rival"), ("number", "0"));
        await player.Get("api/news/getPlayerUpdateJson");
        await player.Get("api/news/getNewsJson");
        await player.Submit("item/shop/buy", ("key", "battle"));
        await player.Submit("item/shop/buy", ("key", "battle")); // full already
        await player.SignIn("de_DE");

        var home = await player.Home();
        Assert.Equal("Gekauft: BP-Kapsel", (string?)home["whats_new_list"]![0]!["detail"]);
        Assert.Equal((1, 0), ((int)home["whats_new_list"]!["count"]!, (int)home["mds_list_num"]!));
    }
}
