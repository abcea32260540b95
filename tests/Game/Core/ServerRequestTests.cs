namespace Orvo.Game.Tests;

public sealed class ServerRequestTests : IDisposable
{
    readonly TestGame _game = new();
    readonly FakeServer _server;

    public ServerRequestTests() => _server = new FakeServer(_game.World) { IsSilent = true };

    [Theory]
    [InlineData("""{"code":200}""", 200, RequestOutcome.Success)]
    [InlineData("[1]", 200, RequestOutcome.Unreadable)]
    [InlineData("", 200, RequestOutcome.Unreadable)]
    [InlineData("""{"code":200}""", 500, RequestOutcome.HttpError)]
    [InlineData(null, 0, RequestOutcome.TimeOut)]
    public void TheOutcomeTellsWhatWentWrong(string? reply, int status, RequestOutcome expected)
    {
        _server.Answer("call", reply, status);
        var request = Complete(ServerRequest.Get("Call", FakeServer.Address + "call", timeOut: 1));
        Assert.Equal(expected == RequestOutcome.Success, request.TryReadJson(out _));
        Assert.Equal((expected, NetworkManager.Status.NoAccess), (request.Outcome, NetworkManager.CheckWwwAccessMode("Call")));
    }

    [Fact]
    public void AnEndlessReplyIsNotRead()
    {
        _server.Answer("call", $"{{\"a\":\"{new string('x', 2_000_000)}\"}}");
        var request = Complete(ServerRequest.Get("Call", FakeServer.Address + "call"));
        Assert.False(request.TryReadJson(out _));
        Assert.Equal(RequestOutcome.Unreadable, request.Outcome);
    }

    [Fact]
    public void AFormIsPosted()
    {
        _server.Answer("save", "{}");
        Complete(ServerRequest.Post("Save", FakeServer.Address + "save", new Dictionary<string, string> { ["a"] = "1 2" }));
        Assert.Equal(["save a=1%202"], _server.Requests);
    }

    public void Dispose() => _game.Dispose();

    ServerRequest Complete(ServerRequest request)
    {
        for (int i = 0; i < 120 && !request.IsCompleted; i++)
            _game.World.Run(1);
        return request;
    }
}
