namespace Orvo.Engine;

using System.Net;
using System.Text;

/// <summary>Requests to servers. Their results appear at the start of a step.</summary>
public sealed class Http : IDisposable
{
    // No reply of a game server comes near it; one gone mad must not fill the memory.
    const int LargestReply = 64 << 20;

    readonly Jobs _jobs;
    readonly HttpClient _client;

    /// <param name="handler">Another way to the servers, for tests.</param>
    public Http(Jobs jobs, HttpMessageHandler? handler = null)
    {
        _jobs = jobs;
        _client = new HttpClient(handler ?? new SocketsHttpHandler { AutomaticDecompression = DecompressionMethods.All, UseCookies = false })
        {
            Timeout = Timeout.InfiniteTimeSpan, // whoever asks counts in game time, and aborts
        };
    }

    /// <param name="form">Fields to post, already escaped: "a=1&amp;b=2". Without them it is a GET.</param>
    public HttpExchange Send(string address, string? form = null, string? userAgent = null)
    {
        var exchange = new HttpExchange();
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https"))
        {
            _jobs.Post(() => exchange.Fail("This is no web address."));
            return exchange;
        }

        var request = new HttpRequestMessage(form == null ? HttpMethod.Get : HttpMethod.Post, uri);
        if (form != null)
            request.Content = new StringContent(form, Encoding.ASCII, "application/x-www-form-urlencoded");
        if (userAgent != null)
            request.Headers.TryAddWithoutValidation("User-Agent", string.Concat(userAgent.Where(char.IsAscii)));
        _jobs.Run(() => Exchange(request, exchange), exchange.Finish, e => exchange.Fail(e.Message));
        return exchange;
    }

    public void Dispose() => _client.Dispose();

    async Task<HttpReply> Exchange(HttpRequestMessage request, HttpExchange exchange)
    {
        using var answer = await _client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, exchange.Aborted);
        await using var stream = await answer.Content.ReadAsStreamAsync(exchange.Aborted);
        using var body = new MemoryStream();
        byte[] block = new byte[32768];
        for (int read; (read = await stream.ReadAsync(block, exchange.Aborted)) > 0;)
        {
            if (body.Length + read > LargestReply)
                throw new HttpRequestException("The reply is too large.");
            body.Write(block, 0, read);
            if (answer.Content.Headers.ContentLength is > 0 and var length)
                exchange.Progress = (float)body.Length / length;
        }

        var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var (name, values) in answer.Headers.Concat(answer.Content.Headers))
            headers[name] = string.Join(',', values);
        return new HttpReply((int)answer.StatusCode, headers, body.ToArray());
    }
}
