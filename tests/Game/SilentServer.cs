/*
 * Answers the game's HTTP requests from memory. The constructor puts this handler behind the
 * world's Http and points the server addresses at it, so that requests end in SendAsync. There
 * each one is recorded and looked up among the answers the test has set through the indexer.
 */
namespace Orvo.Game.Tests;

using System.Net;
using Orvo.Core;
using Orvo.Engine;
using Orvo.Network;

/// <summary>A server at <c>http://s/</c> for tests: it answers what a test wants, else "not found".</summary>
sealed class SilentServer : HttpMessageHandler
{
    readonly Dictionary<string, string> _answers = [];

    public SilentServer(World world)
    {
        world.Set(new Http(world.Jobs, this));
        world.Set(new ConstantData { afd = ["http://s/"], asd = ["http://s/"] });
    }

    /// <summary>Path and form of each request.</summary>
    public List<string> Requests { get; } = [];

    /// <summary>Null takes the answer away.</summary>
    public string? this[string path]
    {
        set
        {
            // The request list is also the lock for the answers, because SendAsync may run on
            // another thread than the test.
            lock (Requests)
            {
                if (value == null)
                    _answers.Remove(path);
                else
                    _answers[path] = value;
            }
        }
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation)
    {
        string form = request.Content == null ? "" : await request.Content.ReadAsStringAsync(cancellation);
        // Without the leading slash and without the query, so answers are keyed by the bare path.
        string path = request.RequestUri!.AbsolutePath[1..];
        lock (Requests)
        {
            // Recorded before the lookup, so that requests answered with NotFound are listed too.
            Requests.Add($"{path} {form}".Trim());
            return _answers.TryGetValue(path, out string? answer) ? new() { Content = new StringContent(answer) } : new(HttpStatusCode.NotFound);
        }
    }
}
