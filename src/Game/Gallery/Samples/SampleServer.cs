namespace Orvo.Gallery;

using System.Net;
using Orvo.Network;

/// <summary>A server that answers the few calls that a state needs, so that it looks the same every time. All others never get an answer.</summary>
sealed class SampleServer : HttpMessageHandler
{
    readonly Dictionary<string, string> _answers = [];
    readonly StepTime _time;

    SampleServer(World world) => _time = new StepTime(world);

    /// <summary>The answer to a path.</summary>
    public string this[string path]
    {
        set => _answers[path] = value;
    }

    /// <summary>Puts a sample server in the place of the internet. Call it before the shell starts.</summary>
    public static SampleServer Start(World world)
    {
        var server = new SampleServer(world);
        world.Set(new Http(world.Jobs, server));
        world.Set(ConstantData.Of("http://sample/"));
        return server;
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken aborted)
    {
        if (_answers.TryGetValue(request.RequestUri!.AbsolutePath.Trim('/'), out string? answer))
            return new HttpResponseMessage(HttpStatusCode.OK) { Content = new StringContent(answer) };
        await Task.Delay(TimeSpan.FromDays(1), _time, aborted); // steps pass without waiting for it
        return new HttpResponseMessage(HttpStatusCode.GatewayTimeout);
    }
}
