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

    [Fact]
    public async Task HomeTellsOnceOfAReachedGoal()
    {
        var player = await TestPlayer.SignUp(_server);
        await player.Submit("gacha/draw?after=0");
        await player.Submit("gacha/draw?after=1");

        string news = (await player.Home())["whats_new_list"]!.ToJsonString();
        Assert.Equal(2, player.Stored.Presentation.Draws);
        Assert.Equal(2, news.Split("Goal reached: Draw your first card").Length);
    }

    [Theory]
    [InlineData("quest/top")]
    [InlineData("battle/top")]
    [InlineData("quest/line/top")]
    public async Task OnlyATiredNewcomerGetsSpareCapsules(string page)
    {
        var player = await TestPlayer.SignUp(_server);
        void Tire() => player.Edit(account => account.Energy = account.Battle = new Gauge(0, _server.Clock.GetUtcNow()));
        Assert.DoesNotContain("gift/spare", await player.Text(page));

        Tire();
        Assert.Contains("gift/spare?then=" + PageMessage.Escape("/" + page), await player.Text(page));
        Assert.Equal("/" + page, (await player.Submit("gift/spare?then=/" + page)).Headers.Location!.OriginalString);
        var status = (await player.Home())["player"]!;
        Assert.Equal((52, 10), ((int)status["hp"]!, (int)status["amp"]!));

        _server.Clock.Pass(TimeSpan.FromHours(2));
        await player.SignIn();
        Tire();
        Assert.DoesNotContain("gift/spare", await player.Text(page));
        Assert.Equal("/home/home", (await player.Submit("gift/spare?then=//elsewhere.example")).Headers.Location!.OriginalString);
        Assert.Equal(0, (int)(await player.Home())["player"]!["hp"]!);
    }
}
