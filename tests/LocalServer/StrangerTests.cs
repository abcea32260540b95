namespace Orvo.Server.Tests;

using System.Net.Http.Headers;

public sealed class StrangerTests : IDisposable
{
    readonly TestServer _server = new();
    readonly HttpClient _client = new(new HttpClientHandler { UseProxy = false });

    public void Dispose()
    {
        _client.Dispose();
        _server.Dispose();
    }

    [Theory]
    [InlineData("Host", "evil.example", 403)]
    [InlineData("Host", "127.0.0.1.evil.example:PORT", 403)]
    [InlineData("Host", "localhost:PORT", 200)]
    [InlineData("Host", "[::1]:PORT", 200)]
    [InlineData("Origin", "http://evil.example:PORT", 403)]
    [InlineData("Origin", "http://127.0.0.1:1", 403)]
    [InlineData("Origin", "http://127.0.0.2:PORT", 403)]
    [InlineData("Origin", "null", 403)]
    [InlineData("Origin", "http://127.0.0.1:PORT", 200)]
    [InlineData("Sec-Fetch-Site", "cross-site", 403)]
    public async Task OnlyThisMachinesOwnPagesAreServed(string header, string value, int status)
    {
        _client.DefaultRequestHeaders.TryAddWithoutValidation(header, value.Replace("PORT", $"{_server.Address.Port}"));
        using var reply = await _client.GetAsync(new Uri(_server.Address, "contact/form"), TestContext.Current.CancellationToken);
        Assert.Equal(status, (int)reply.StatusCode);
    }

    [Theory]
    [InlineData("application/x-www-form-urlencoded; charset=utf-7")]
    [InlineData("multipart/form-data")]
    public async Task AFormThatCannotBeReadIsTheCallersFault(string type)
    {
        using var form = new StringContent("text=Knock");
        form.Headers.ContentType = MediaTypeHeaderValue.Parse(type);
        using var reply = await _client.PostAsync(new Uri(_server.Address, "contact/form"), form, TestContext.Current.CancellationToken);
        Assert.Equal(400, (int)reply.StatusCode);
    }

    [Fact]
    public async Task AnInquiryKeepsWhatWasFilledInAndLeadsBack()
    {
        var player = await TestPlayer.SignUp(_server);
        string page = await Send("");
        Assert.Contains("value=\"other\" selected", page);
        Assert.Contains("value=\"a@b.org\"", page);
        Assert.Contains("href=\"/help/japan_rule\"", await Send("Knock"));

        async Task<string> Send(string text)
        {
            using var reply = await player.Submit("contact/form?from=help/japan_rule", ("topic", "other"), ("mail", "a@b.org"), ("text", text));
            return await reply.Content.ReadAsStringAsync(TestContext.Current.CancellationToken);
        }
    }

    [Fact]
    public async Task InquiriesHaveALimit()
    {
        var stranger = new TestPlayer(_server);
        for (int i = 0; i < 8; i++)
            await stranger.Submit("contact/form", ("text", "Knock"));
        _server.Clock.Pass(TimeSpan.FromHours(1));
        await stranger.Submit("contact/form", ("text", "Knock"));
        Assert.Equal(6, File.ReadLines(Path.Combine(_server.DataFolder, "inquiries.txt")).Count(line => line == "Knock"));
    }

    [Fact]
    public async Task NewAccountsAndTheirKeysHaveALimit()
    {
        var first = await TestPlayer.SignUp(_server);
        for (int i = 1; i < 100; i++)
            await TestPlayer.SignUp(_server);
        Assert.StartsWith("Too many new accounts", (string?)(await TestPlayer.AskForAccount(first))["message"]);
        Assert.Equal(200, (int)(await first.SignIn())["code"]!);

        _server.Clock.Pass(TimeSpan.FromHours(1));
        Assert.Equal(200, (int)(await TestPlayer.AskForAccount(first))["code"]!);
        Assert.StartsWith("This device", (string?)(await TestPlayer.AskForAccount(first, keysMeanwhile: 1000))["message"]);
    }

    [Theory]
    [InlineData("123456789", 5)]
    [InlineData("90000000N", 20)] // another id each time
    public async Task GuessingPasswordsGetsSlow(string id, int freeTries)
    {
        var stranger = new TestPlayer(_server);
        Task<JsonNode> Try(string account, string password) => stranger.Post("api/trans/transitionData", ("target_unique_cd", account), ("password", password));
        for (int i = 0; i < freeTries; i++)
            Assert.Equal("APP_TRANSFER_REFUSED", (string?)(await Try(id.Replace("N", $"{i % 10}"), "wrong"))["message"]);

        Assert.Equal("APP_TRANSFER_TOO_MANY_TRIES", (string?)(await Try("123456789", "nine_nights"))["message"]);
        _server.Clock.Pass(TimeSpan.FromSeconds(15));
        Assert.Equal(200, (int)(await Try("123456789", "nine_nights"))["code"]!);
    }

    [Fact]
    public async Task ATokenBringsItsOwnersForcedRepliesOnlyToTheSignIn()
    {
        var attacker = await TestPlayer.SignUp(_server);
        await attacker.Fetch("demo/set?path=help/company&body=planted");
        await attacker.Fetch("demo/set?path=api/login/authorize&body=planted");

        var victim = new TestPlayer(_server);
        Assert.DoesNotContain("planted", await victim.Text("help/company?token=" + attacker.Token));
        Assert.DoesNotContain("planted", await victim.Text("api/login/authorize?token=" + attacker.Token));
    }
}
