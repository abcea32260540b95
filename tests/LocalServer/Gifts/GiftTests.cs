namespace Orvo.Server.Tests;

public sealed class GiftTests : IDisposable
{
    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public async Task GiftsAndGoalsPayOnce()
    {
        var player = await TestPlayer.SignUp(_server);
        await player.Submit("gift/take", ("id", "1"));
        await player.Submit("gift/take", ("id", "1"));
        await player.Post("api/guild/chat/write_do", ("message", "Hello"), ("chat_type", "0"), ("state", "0"));
        await player.Submit("goals/take", ("key", "chatter"));
        await player.Submit("goals/take", ("key", "chatter"));
        await player.Submit("goals/take", ("key", "twenty_wins"));

        var home = await player.Home();
        Assert.Equal((80, 3300), ((int)home["crystal"]!["total_num"]!, TestPlayer.Amount(home["player"]!["money"])));
    }
}
