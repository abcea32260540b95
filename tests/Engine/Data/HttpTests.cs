/*
 * Checks how requests are sent, redirected, delayed and failed, without any network. Http gets the
 * nested Server as its handler, which answers from functions that each test supplies, often by
 * echoing the request so that the reply shows what was really sent. An exchange is completed by
 * the world's steps, so the tests call Run between Send and looking at the result.
 */
namespace Orvo.Engine.Tests;

using System.Net;

public class HttpTests
{
    readonly World _world = new() { JobTimeout = TimeSpan.FromMinutes(1) };

    [Fact]
    public void TheReplyComesWithAStep()
    {
        using var http = new Http(_world.Jobs, new Server(request => $"{request.Method} {request.Content?.ReadAsStringAsync().Result}"));
        var exchange = http.Send("http://server/", "a=1&b=2");
        // The server answers at once, yet the exchange stays open until a step delivers the reply,
        // so game code sees no change in the middle of a step.
        Assert.False(exchange.IsCompleted);
        _world.Run(1);
        Assert.Equal("POST a=1&b=2", exchange.Reply!.Text);
    }

    [Theory]
    [InlineData("127.0.0.1:80", true)]
    [InlineData("127.7.7.7", true)]
    [InlineData("localhost", true)]
    [InlineData("[::1]", true)]
    [InlineData("localhost.example", false)]
    [InlineData("192.168.0.1", false)]
    public void OnlyThisComputerIsReachedWithoutTheProxy(string host, bool isDirect)
    {
        var address = new Uri($"http://{host}/");
        var proxy = new ProxyPastLoopback();
        Assert.Equal(isDirect, proxy.IsBypassed(address));
        // A null proxy means a direct connection, so both members have to tell the same story.
        Assert.Equal(isDirect, proxy.GetProxy(address) == null);
    }

    [Fact]
    public void FailuresAndOddAddressesEndWithAnError()
    {
        using var http = new Http(_world.Jobs, new Server(_ => throw new HttpRequestException("no way")));
        var failed = http.Send("http://server/");
        // An address of another scheme doesn't throw from Send; it ends as an error in the
        // exchange, like a failed connection.
        var odd = http.Send("file:///etc/passwd");
        _world.Run(1);
        Assert.Equal("no way", failed.Error);
        Assert.NotNull(odd.Error);
    }

    /// <summary>Forms hold passwords and tokens.</summary>
    [Theory]
    [InlineData(302, "/next", "GET http://server/next ")]
    [InlineData(302, "http://other/", "GET http://other/ ")]
    [InlineData(307, "/next", "POST http://server/next a=1")]
    [InlineData(307, "http://other/", null)]
    [InlineData(302, "file:///etc/passwd", null)]
    [InlineData(302, "/", null)] // round and round
    public void ServersMayLeadOnButNotPassOnWhatWasPosted(int status, string place, string? expected)
    {
        // A 302 is followed by a GET without the form, so it may lead to another host. A 307
        // repeats the POST with its body and is followed only on the same host. The echo ends in a
        // blank when there is no body. Where null is expected there is no reply at all, as with
        // "/", which leads back to itself.
        using var http = new Http(_world.Jobs, new Server(request => $"{request.Method} {request.RequestUri} {request.Content?.ReadAsStringAsync().Result}")
        {
            Redirect = request => request.RequestUri!.ToString() == "http://server/" ? (status, place) : null,
        });
        var exchange = http.Send("http://server/", "a=1");
        _world.Run(1);
        Assert.Equal(expected, exchange.Reply?.Text);
    }

    [Theory]
    [InlineData(307, "next?a=%26", "307 http://server/next?a=%26")]
    [InlineData(307, "file:///etc/passwd", " ")]
    [InlineData(302, "/next", "200 ")]
    public void ATemporaryRedirectCanBeHandedBack(int status, string place, string expected)
    {
        // With following switched off a 307 comes back as the reply, its Location made absolute
        // and %26 left escaped. A 302 is still followed, to a 200 without Location. The file
        // address yields no reply, which leaves just the blank between two empty values.
        using var http = new Http(_world.Jobs, new Server(_ => "") { Redirect = request => request.RequestUri!.AbsolutePath == "/" ? (status, place) : null });
        var exchange = http.Send("http://server/", followsTemporaryRedirects: false);
        _world.Run(1);
        Assert.Equal(expected, $"{exchange.Reply?.Status} {exchange.Reply?.Headers.GetValueOrDefault("Location")}");
    }

    [Fact]
    public void AServersDelaysPassWithTheSteps()
    {
        var time = new StepTime(_world);
        using var http = new Http(_world.Jobs, new Server(_ => "late") { Delay = () => Task.Delay(TimeSpan.FromSeconds(10), time) });
        var exchange = http.Send("http://server/");
        // The delay runs on the world's time: 10 seconds are 600 steps, so 599 are too few. The
        // three after that leave room for the reply to be delivered.
        _world.Run(599);
        Assert.False(exchange.IsCompleted);
        _world.Run(3);
        Assert.True(exchange.IsCompleted);
    }

    /// <summary>
    /// Waits for the delay, then tries the redirect, and calls answer only if there is none. What
    /// answer throws reaches Http as a failed request.
    /// </summary>
    sealed class Server(Func<HttpRequestMessage, string> answer) : HttpMessageHandler
    {
        public Func<Task> Delay { get; init; } = () => Task.CompletedTask;

        public Func<HttpRequestMessage, (int Status, string Place)?> Redirect { get; init; } = _ => null;

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
        {
            await Delay();
            // The pattern doesn't match null, so a null from Redirect falls through to the normal
            // answer.
            if (Redirect(request) is var (status, place))
                return new HttpResponseMessage((HttpStatusCode)status) { Headers = { { "Location", place } } };
            return new HttpResponseMessage(HttpStatusCode.OK) { Content = new StringContent(answer(request)) };
        }
    }
}
