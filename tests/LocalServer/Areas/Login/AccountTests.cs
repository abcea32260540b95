namespace Orvo.Server.Tests;

using System.Net;

public sealed class AccountTests : IDisposable
{
    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public async Task ANewPlayerGetsAnAccountAndTheFirstPage()
    {
        var player = await TestPlayer.SignUp(_server);

        Assert.Matches("^[0-9]{9}$", player.Id);
        string page = await player.Text("content_viewer/initialize?av=0");
        Assert.Contains("vazidav://menu.show/", page);
        Assert.Contains("vazidav://guild.setInfo/?gid=1&amp;ggid=1&amp;is_executive_user=true", page);
        Assert.Contains("home/home?PHPSESSID=", page);
    }

    [Fact]
    public async Task AClientWithOldAssetsIsSentThroughTheLoader()
    {
        var player = await TestPlayer.SignUp(_server);
        int version = (int)(await player.Get("api/init/check_unity"))["apk_info"]!["assetver"]!;

        Assert.Contains("scene=Loader", await player.Text("content_viewer/initialize?av=7"));
        Assert.Contains("scene=Loader", await player.Text("content_viewer/initialize?av=1")); // the server was closed when it started
        Assert.DoesNotContain("scene=Loader", await player.Text("content_viewer/initialize?av=" + version));
    }

    [Fact]
    public async Task DuringMaintenanceNobodySignsIn()
    {
        var player = await TestPlayer.SignUp(_server);
        await player.Text("demo/switch?assetver=1");
        Assert.Equal(900, (int)(await player.SignIn())["code"]!);
        await player.Text("demo/switch");
        Assert.Equal(200, (int)(await player.SignIn())["code"]!);
    }

    [Fact]
    public async Task NobodyGetsInWithAWrongTokenOrProof()
    {
        var player = await TestPlayer.SignUp(_server);
        var stranger = await TestPlayer.SignUp(_server);
        player.TakeOver(player.Id, stranger.Token);
        Assert.Equal(100, (int)(await player.SignIn())["code"]!);
    }

    [Fact]
    public async Task TheSessionDecidesWhoseDataIsReadNotTheId()
    {
        var one = await TestPlayer.SignUp(_server);
        var other = await TestPlayer.SignUp(_server);
        await one.Get("setting/update?enable=0&start_time=3&end_time=4&is_dst=0");

        other.TakeOver(one.Id, other.Token);
        Assert.Equal(8, (int)(await other.Get("api/setting/push_notification/info"))["time_start"]!);
        other.Session = other.Session[..32] + one.Id;
        Assert.Equal(503, (int)(await other.Get("api/setting/push_notification/info"))["code"]!);
    }

    [Fact]
    public async Task EverythingSurvivesARestart()
    {
        var player = await TestPlayer.SignUp(_server);
        await player.Get("setting/update?enable=1&start_time=22&end_time=6&is_dst=0");
        await player.Post("api/guild/chat/write_do", ("message", "Still here?"), ("chat_type", "0"), ("state", "0"));

        _server.Restart();

        Assert.Equal(22, (int)(await player.Get("api/setting/push_notification/info"))["time_start"]!);
        var chat = await player.Post("unity/chat/reload_do", ("disp_num", "10"));
        Assert.Equal("Still here?", chat["chat_list"]!.AsArray()[^1]!["message"]!.ToString());
        Assert.Equal(200, (int)(await player.SignIn())["code"]!);
    }

    [Fact]
    public async Task ADamagedAccountFallsBackToTheVersionBefore()
    {
        var player = await TestPlayer.SignUp(_server);
        await player.Get("setting/update?enable=1&start_time=22&end_time=6&is_dst=0");
        _server.Restart(() => File.WriteAllText(Path.Combine(_server.DataFolder, "accounts", player.Id + ".json"), "{ \"Id\": "));

        Assert.Equal(200, (int)(await player.SignIn())["code"]!);
        Assert.Single(_server.Log);
    }

    [Fact]
    public async Task AnAccountMovesToAnotherDeviceWithItsPassword()
    {
        var device = new TestPlayer(_server);
        Assert.Equal(400, (int)(await device.Post("api/trans/transitionData", ("target_unique_cd", "123456789"), ("password", "wrong")))["code"]!);

        var reply = await device.Post("api/trans/transitionData", ("target_unique_cd", "123456789"), ("password", "nine_nights"));
        device.TakeOver("123456789", reply["new_token"]!.ToString());
        Assert.Equal(200, (int)(await device.SignIn())["code"]!);
        Assert.Equal(5 * (device.Stored.Level - 1), device.Stored.QuestMap.UnspentPoints);

        await device.Post("api/trans/transitionData", ("target_unique_cd", "123456789"), ("password", "nine_nights"));
        Assert.Equal(503, (int)(await device.Home())["code"]!);
        Assert.StartsWith("This account has moved to another device.", (string?)(await device.SignIn())["message"]);
    }

    [Theory]
    [InlineData("accounts/../../etc/passwd")]
    [InlineData("img/../../../etc/passwd")]
    [InlineData("img/%2e%2e/%2e%2e/etc/passwd")]
    [InlineData("app_assets/x/..%2f..%2fetc%2fpasswd")]
    public async Task PathsDoNotLeadOut(string path) =>
        Assert.Equal(HttpStatusCode.NotFound, (await new TestPlayer(_server).Fetch(path)).StatusCode);
}
