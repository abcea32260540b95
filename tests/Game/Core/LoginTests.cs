namespace Orvo.Game.Tests;

using Orvo.Apps;
using Orvo.Login;
using Orvo.Maintenance;

/// <summary>What the server's replies lead to.</summary>
public sealed class LoginTests : IDisposable
{
    const string Id = "123456789", Token = "0123456789abcdef", Unknown = "An unexpected error occurred.";

    readonly TestGame _game = new();
    readonly FakeServer _server;

    public LoginTests()
    {
        _server = new FakeServer(_game.World) { IsSilent = true };
        _game.World.Scenes.Build = static name => new SceneObject(name).Add<Canvas>();
        SystemData.SetAccount(Id, Token);
        Controller.Create();
    }

    [Theory]
    [InlineData("""{"code": 200, "session_key": "s"}""", "signed in")]
    [InlineData("""{"code": "299"}""", "signed in")]
    [InlineData("""{"code": 249.5}""", "signed in")]
    [InlineData("""{"code": 300}""", "update")]
    [InlineData("""{"code": 301, "jump_url": "vazidav://nothing/"}""", "page")]
    [InlineData("""{"code": 399, "jump_url": null}""", "Error")]
    [InlineData("""{"code": 302, "jump_url": "file:///etc/passwd"}""", "Error")]
    [InlineData("""{"code": 400, "message": "Not today."}""", "Not today.")]
    [InlineData("""{"code": 400, "message": "UNITY_CLIENT_RETRY"}""", "Retry")]
    [InlineData("""{"code": 899}""", Unknown)]
    [InlineData("""{"code": 900}""", "maintenance")]
    [InlineData("""{"code": 199, "message": "Odd."}""", "Odd.")]
    [InlineData("""{"code": "abc"}""", "Error")]
    [InlineData("""{"code": {}}""", "Error")]
    [InlineData("""{}""", "Error")]
    [InlineData("""[200]""", "Error")]
    [InlineData("", "Error")]
    public void TheCodeDecides(string reply, string expected)
    {
        bool isSignedIn = false;
        _server.Answer("api/login/authorize", reply);
        LoginBase.GetInstance<LoginAuthorize>().Execute(() => isSignedIn = true);
        _game.World.Run(10);
        string outcome = isSignedIn ? "signed in"
            : SystemData.NeedUpdate ? "update"
            : Controller.Content == Controller.ContentType.Web ? "page"
            : _game.World.All<MaintenanceManager>().Any() ? "maintenance"
            : ((AlertDialog)Controller.GetTopDialog()!).Detail;
        Assert.Equal(expected, outcome);
        Assert.Equal((Id, Token), (SystemData.GetUserId(), SystemData.GetUserToken()));
    }

    [Fact]
    public void TheStoreLearnsWhatThereIsToBuy()
    {
        _server.Answer("api/login/authorize", """{"code": 200}""");
        _server.Answer("shop/get_iab_item_info", """{"code": 200, "currency": "JPY", "items": [{"iab_product_id": "a", "price": "1200"}]}""");
        LoginBase.GetInstance<LoginAuthorize>().Execute(static () => Controller.LoadScene("Home"));
        _game.World.Run(10);
        Assert.Equal("¥1,200", IabPlugin.GetPrice("a"));
    }

    [Fact]
    public void TheServerCannotHaveTheTokenLogged()
    {
        _server.Answer("api/login/authorize", $$"""{"code": 302, "jump_url": "ftp://{{Token}}/"}""");
        LoginBase.GetInstance<LoginAuthorize>().Execute(null);
        _game.World.Run(10);
        Assert.Contains(_game.World.Log.Entries, static entry => entry.Message.Contains("ftp://"));
        Assert.DoesNotContain(_game.World.Log.Entries, static entry => entry.Message.Contains(Token) || entry.Fields?.Values.Contains(Token) == true);
    }

    /// <summary>The player would lose the one that he has.</summary>
    [Theory]
    [InlineData("""{"code": 200}""")]
    [InlineData("""{"code": 200, "new_token": ""}""")]
    [InlineData("""{"code": 200, "new_token": null}""")]
    [InlineData("""{"code": 200, "new_token": 7}""")]
    [InlineData("""{"code": 200, "new_token": "__NULL_STRING__"}""")]
    [InlineData("""{"code": 200, "new_token": ["x"]}""")]
    public void ATransferWithoutATokenChangesNothing(string reply)
    {
        _server.Answer("api/trans/transitionData", reply);
        LoginBase.GetInstance<TransTransitionData>().Execute("987654321", "password");
        _game.World.Run(10);
        Assert.IsType<AlertDialog>(Controller.GetTopDialog());
        Assert.Equal((Id, Token), (SystemData.GetUserId(), SystemData.GetUserToken()));
    }

    [Theory]
    [InlineData(404)]
    [InlineData(503)]
    public void ABrokenConnectionEndsTheScreen(int status)
    {
        _server.Answer("api/login/authorize", """{"code": 200}""", status);
        LoginBase.GetInstance<LoginAuthorize>().Execute(null);
        _game.World.Run(10);
        Assert.True(Controller.IsErrorOccurred);
        LoginBase.GetInstance<LoginAuthorize>().Execute(null);
        _game.World.Run(5);
        Assert.Single(_server.Asked, "api/login/authorize");
    }

    public void Dispose() => _game.Dispose();
}
