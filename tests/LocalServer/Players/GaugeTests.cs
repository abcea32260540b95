namespace Orvo.Server.Tests;

using System.Text.RegularExpressions;

public sealed class GaugeTests
{
    /// <summary>Ten points at most, one every 15 minutes.</summary>
    [Theory]
    [InlineData(5, 10, 14, 4)]
    [InlineData(5, 10, 15, 5)] // the ten minutes before the point was spent still count
    [InlineData(5, 40, 45, 7)]
    [InlineData(10, 10, 24, 9)] // a full gauge has nothing begun
    [InlineData(10, 10, 25, 10)]
    public void SpendingAPointKeepsTheRechargeThatHasBegun(int points, int spentAt, int readAt, int expected)
    {
        var start = DateTimeOffset.UnixEpoch;
        var each = TimeSpan.FromMinutes(15);
        var gauge = new Gauge(points, start).Changed(-1, start.AddMinutes(spentAt), 10, each);
        Assert.Equal(expected, gauge.Now(start.AddMinutes(readAt), 10, each));
    }

    [Theory]
    [InlineData(-400)]
    [InlineData(-365 * 60)] // before 2000, as with an empty battery
    public async Task PointsComeBackAndHomeOpensWhateverTheClockSays(int days)
    {
        using var server = new TestServer();
        var player = await TestPlayer.SignUp(server);
        player.Edit(account => account.Energy = account.Battle = new Gauge(0, server.Clock.GetUtcNow()));

        server.Clock.Pass(TimeSpan.FromDays(days));
        Assert.Equal("0 0", await Points());
        server.Clock.Pass(TimeSpan.FromMinutes(30));
        Assert.Equal("10 2", await Points());

        async Task<string> Points() => (await player.Home())["player"] is { } shown ? $"{shown["hp"]} {shown["amp"]}" : "no home";
    }

    /// <summary>Not a minute earlier, nor later.</summary>
    [Theory]
    [InlineData("Your EP are full again.", "hp")]
    [InlineData("Your BP are full again.", "amp")]
    public async Task AReminderIsDueWhenItsPointsAreFull(string message, string points)
    {
        using var server = new TestServer();
        var player = await TestPlayer.SignUp(server);
        player.Edit(account => account.Energy = account.Battle = new Gauge(7, server.Clock.GetUtcNow()));
        var reminders = JsonNode.Parse((string)(await player.Home())["local_notification"]!)!.AsArray();
        int seconds = (int)Assert.Single(reminders, reminder => (string?)reminder!["message"] == message)!["sec"]![0]!;

        server.Clock.Pass(TimeSpan.FromSeconds(seconds - 60));
        Assert.False(await IsFull());
        server.Clock.Pass(TimeSpan.FromMinutes(1));
        Assert.True(await IsFull());

        player.Edit(account =>
        {
            account.Energy = account.Battle = new Gauge(0, server.Clock.GetUtcNow());
            account.Push.IsOn = false;
        });
        Assert.Equal("[]", (string?)(await player.Home())["local_notification"]);

        async Task<bool> IsFull() => (await player.Home())["player"] is { } shown && (int)shown[points]! == (int)shown[points + "_max"]!;
    }

    /// <summary>Who fights on and stays away from home would else be told of full BP while some are missing.</summary>
    [Fact]
    public async Task TheResultOfABattlePlansTheRemindersAnew()
    {
        using var server = new TestServer();
        var player = await TestPlayer.SignUp(server);
        await player.Submit("battle/start", ("kind", "rival"), ("number", "0"));
        server.Clock.Pass(TimeSpan.FromMinutes(5));
        await player.Submit("battle/start", ("kind", "rival"), ("number", "0"));

        string page = await player.Text("battle/result");
        string reminders = (string)(await player.Home())["local_notification"]!;
        Assert.Contains($"[{25 * 60}]", reminders);
        Assert.Matches($"(?s)localpush.remove_all/.*{Regex.Escape(PageMessage.To("localpush.regist_all", ("array", reminders)))}\"", page);
    }
}
