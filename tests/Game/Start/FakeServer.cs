namespace Orvo.Game.Tests;

using System.Net;
using System.Text;
using Orvo.Engine;
using Orvo.Network;

/// <summary>Answers what a test has laid out for a path, and nothing ever to all others.</summary>
sealed class FakeServer : HttpMessageHandler
{
    public const string Address = "http://server/";

    readonly Dictionary<string, (int Status, byte[] Body)> _answers = [];
    readonly StepTime _time;

    public FakeServer(World world)
    {
        _time = new StepTime(world);
        world.Set(new Http(world.Jobs, this));
        world.Set(new ConstantData { afd = [Address], asd = [Address] });
    }

    /// <summary>The paths that were asked for, in order.</summary>
    public List<string> Asked { get; } = [];

    public void Answer(string path, string text, int status = 200) => Answer(path, Encoding.UTF8.GetBytes(text), status);

    public void Answer(string path, byte[] body, int status = 200) => _answers[path] = (status, body);

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken aborted)
    {
        string path = request.RequestUri!.AbsolutePath.TrimStart('/');
        lock (Asked)
            Asked.Add(path);
        if (!_answers.TryGetValue(path, out var answer))
            await Task.Delay(TimeSpan.FromDays(1), _time, aborted); // steps pass without waiting for it
        return new HttpResponseMessage((HttpStatusCode)answer.Status) { Content = new ByteArrayContent(answer.Body) };
    }
}
