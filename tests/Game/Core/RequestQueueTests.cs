namespace Orvo.Game.Tests;

using System.Net;
using Orvo.Network;
using static Orvo.Network.NetworkManagerSecured;

public sealed class RequestQueueTests : IDisposable
{
    readonly TestGame _game = new();
    readonly Server _server;
    readonly NetworkManagerSecured _queue;

    public RequestQueueTests()
    {
        _server = new Server(_game.World.Jobs);
        _game.World.Set(new Http(_game.World.Jobs, _server));
        _queue = Instance;
    }

    [Fact]
    public void TwoRunAtOnceAndTheThirdFollows()
    {
        int[] ids = [.. Enumerable.Range(0, 3).Select(number => _queue.Request($"http://s/{number}"))];
        _game.World.Run(2);
        Assert.Equal(["/0", "/1"], _server.Asked.Order());
        _server.Answer("/0");
        _game.World.Run(3);
        Assert.Contains("/2", _server.Asked);
        Assert.Equal([StatusType.Success, StatusType.Busy, StatusType.Busy], ids.Select(_queue.GetStatus));
    }

    [Fact]
    public void WhatTakesTooLongEndsEvenWhenItsReplyComesInTheSameStep()
    {
        string outcome = "";
        int id = _queue.Request("http://s/slow", onSuccess: (_, _) => outcome += "success", onTimeOut: _ => outcome += "time-out", timeOut: 0.99f);
        _game.World.Run(59);
        Assert.Equal("", outcome);
        _server.Answer("/slow");
        _game.World.Run(1);
        Assert.Equal("time-out", outcome);
        _queue.Release(id);
        Assert.Equal(StatusType.Idle, _queue.GetStatus(id));
    }

    [Fact]
    public void WhatACallbackReleasesIsNeverHeardOfAgain()
    {
        int second = 0;
        var heard = new List<string>();
        _queue.Request("http://s/1", onSuccess: (_, _) => _queue.Release(second));
        second = _queue.Request("http://s/2", onSuccess: (_, _) => heard.Add("second"));
        _game.World.Run(2);
        _server.Answer("/1");
        _server.Answer("/2");
        _game.World.Run(3);
        Assert.Empty(heard);
        Assert.False(_queue.HasRequested(second));
    }

    [Theory]
    [InlineData(0)] // still in the queue
    [InlineData(2)] // already with the server
    public void AChangeOfSceneReleasesAllButThoseThatAskedToStay(int steps)
    {
        _game.World.Scenes.Build = _ => { };
        int lost = _queue.Request("http://s/1"), kept = _queue.Request("http://s/2", autoRelease: false);
        _game.World.Run(steps);
        _game.World.Scenes.Load("Next");
        _game.World.Run(1);
        Assert.Equal((false, true), (_queue.HasRequested(lost), _queue.HasRequested(kept)));
    }

    [Fact]
    public void ANameIsTakenUntilItIsReset()
    {
        NetworkManager.RequestPostHttp("Save", "http://s/save", new Dictionary<string, string> { ["a"] = "1 2", ["b"] = "" });
        NetworkManager.RequestHttp("Save", "http://s/other");
        _game.World.Run(2); // sent in the first step, and with the server before the second
        Assert.Equal(NetworkManager.Status.Access, NetworkManager.CheckWwwAccessMode("Save"));
        _server.Answer("/save");
        _game.World.Run(2);
        Assert.Equal(NetworkManager.Status.Finished, NetworkManager.CheckWwwAccessMode("Save"));
        Assert.Equal("POST a=1%202&b=", NetworkManager.GetWwwData("Save")!.Reply!.Text);
        NetworkManager.ResetRequest("Save");
        Assert.Equal(NetworkManager.Status.NoAccess, NetworkManager.CheckWwwAccessMode("Save"));
        Assert.Equal(["/save"], _server.Asked);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>Answers when the test says so, with what it was asked.</summary>
    sealed class Server(Jobs jobs) : HttpMessageHandler
    {
        readonly System.Collections.Concurrent.ConcurrentDictionary<string, TaskCompletionSource> _open = new();

        public IEnumerable<string> Asked => _open.Keys;

        public void Answer(string path)
        {
            jobs.Rest(-1);
            _open[path].SetResult();
        }

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
        {
            var answer = _open.GetOrAdd(request.RequestUri!.AbsolutePath, _ => new TaskCompletionSource());
            jobs.Rest(1);
            await answer.Task.WaitAsync(stop);
            string body = request.Content == null ? "" : await request.Content.ReadAsStringAsync(stop);
            return new HttpResponseMessage(HttpStatusCode.OK) { Content = new StringContent($"{request.Method} {body}") };
        }
    }
}
