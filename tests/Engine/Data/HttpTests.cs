namespace Orvo.Engine.Tests;

using System.Net;

public class HttpTests
{
    readonly World _world = new();

    [Fact]
    public void TheReplyComesWithAStep()
    {
        using var http = new Http(_world.Jobs, new Server(request => $"{request.Method} {request.Content?.ReadAsStringAsync().Result}"));
        var exchange = http.Send("http://server/", "a=1&b=2");
        Assert.False(exchange.IsOver);
        _world.Run(1);
        Assert.Equal("POST a=1&b=2", exchange.Reply!.Text);
    }

    [Fact]
    public void FailuresAndOddAddressesEndWithAnError()
    {
        using var http = new Http(_world.Jobs, new Server(_ => throw new HttpRequestException("no way")));
        var failed = http.Send("http://server/");
        var odd = http.Send("file:///etc/passwd");
        _world.Run(1);
        Assert.Equal("no way", failed.Error);
        Assert.NotNull(odd.Error);
    }

    [Fact]
    public void AServersDelaysPassWithTheSteps()
    {
        var time = new StepTime(_world);
        using var http = new Http(_world.Jobs, new Server(_ => "late") { Delay = () => Task.Delay(TimeSpan.FromSeconds(10), time) });
        var exchange = http.Send("http://server/");
        _world.Run(599);
        Assert.False(exchange.IsOver);
        _world.Run(3);
        Assert.True(exchange.IsOver);
    }

    sealed class Server(Func<HttpRequestMessage, string> answer) : HttpMessageHandler
    {
        public Func<Task> Delay { get; init; } = () => Task.CompletedTask;

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
        {
            await Delay();
            return new HttpResponseMessage(HttpStatusCode.OK) { Content = new StringContent(answer(request)) };
        }
    }
}
