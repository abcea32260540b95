namespace Orvo.Pages.Tests;

using System.Net;
using System.Text;

/// <summary>A server in memory. It remembers what it was asked.</summary>
sealed class TestSite : HttpMessageHandler
{
    readonly Dictionary<string, Func<HttpRequestMessage, HttpResponseMessage>> _pages = [];

    /// <summary>Method, path and body of each request.</summary>
    public List<string> Requests { get; } = [];

    public List<string> Cookies { get; } = [];

    public List<string> Origins { get; } = [];

    public TestSite Page(string path, string html, string type = "text/html; charset=utf-8") => Page(path, Encoding.UTF8.GetBytes(html), type);

    public TestSite Page(string path, byte[] content, string type) => Reply(path, _ =>
    {
        var reply = new HttpResponseMessage { Content = new ByteArrayContent(content) };
        reply.Content.Headers.TryAddWithoutValidation("Content-Type", type);
        return reply;
    });

    public TestSite Redirect(string path, string target) => Reply(path, _ =>
    {
        var reply = new HttpResponseMessage(HttpStatusCode.Found);
        reply.Headers.TryAddWithoutValidation("Location", target);
        return reply;
    });

    public TestSite Reply(string path, Func<HttpRequestMessage, HttpResponseMessage> reply)
    {
        _pages[path] = reply;
        return this;
    }

    /// <summary>The first request for this waits for the gate, and may end in an error.</summary>
    public TestSite Delay(string path, ManualResetEventSlim gate, bool fails)
    {
        var reply = _pages[path];
        bool isFirst = true;
        return Reply(path, request =>
        {
            if (!isFirst)
                return reply(request);
            isFirst = false;
            gate.Wait();
            return fails ? new HttpResponseMessage(HttpStatusCode.InternalServerError) : reply(request);
        });
    }

    public bool HasBeenAsked(string path)
    {
        lock (Requests)
            return Requests.Contains("GET " + path);
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
    {
        string body = request.Content == null ? "" : await request.Content.ReadAsStringAsync(cancel);
        lock (Requests)
        {
            Requests.Add($"{request.Method} {request.RequestUri!.PathAndQuery} {body}".TrimEnd());
            if (request.Headers.TryGetValues("Cookie", out var cookies))
                Cookies.AddRange(cookies);
            if (request.Headers.TryGetValues("Origin", out var origins))
                Origins.AddRange(origins);
        }

        var reply = _pages.TryGetValue(request.RequestUri.AbsolutePath, out var page) ? page(request) : new HttpResponseMessage(HttpStatusCode.NotFound);
        reply.RequestMessage = request;
        return reply;
    }
}
