namespace Orvo.Game.Tests;

using System.Collections.Concurrent;
using System.Net;
using System.Text;
using Orvo.Network;

/// <summary>Takes the place of the network: it answers what a test has laid out for a path, and "not found" to all others.</summary>
sealed class FakeServer : HttpMessageHandler
{
    public const string Address = "http://s/";

    readonly ConcurrentDictionary<string, (int Status, byte[] Body)> _answers = [];
    readonly ConcurrentQueue<(string Path, string Form)> _requests = [];
    readonly StepTime _time;

    public FakeServer(World world)
    {
        _time = new StepTime(world);
        world.Set(new Http(world.Jobs, this));
        world.Set(ConstantData.Of(Address));
    }

    /// <summary>All other paths never get an answer.</summary>
    public bool IsSilent { get; init; }

    /// <summary>The paths that were asked for, in order.</summary>
    public List<string> Asked => [.. _requests.Select(static request => request.Path)];

    /// <summary>The paths that were asked for, each with its form.</summary>
    public List<string> Requests => [.. _requests.Select(static request => $"{request.Path} {request.Form}".Trim())];

    /// <param name="text">Null takes the answer away.</param>
    public void Answer(string path, string? text, int status = 200)
    {
        if (text == null)
            _answers.TryRemove(path, out _);
        else
            Answer(path, Encoding.UTF8.GetBytes(text), status);
    }

    public void Answer(string path, byte[] body, int status = 200) => _answers[path] = (status, body);

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken aborted)
    {
        string path = request.RequestUri!.AbsolutePath.TrimStart('/');
        _requests.Enqueue((path, request.Content == null ? "" : await request.Content.ReadAsStringAsync(aborted)));
        if (_answers.TryGetValue(path, out var answer))
            return new HttpResponseMessage((HttpStatusCode)answer.Status) { Content = new ByteArrayContent(answer.Body) };
        if (IsSilent)
            await Task.Delay(TimeSpan.FromDays(1), _time, aborted); // steps pass without waiting for it
        return new HttpResponseMessage(HttpStatusCode.NotFound);
    }
}
