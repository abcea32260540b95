namespace Orvo.Engine;

using System.Net;
using System.Text;

/// <summary>Requests to servers. Their results appear at the start of a step.</summary>
public sealed class Http : IDisposable
{
    // No reply of a game server comes near it; one gone mad must not fill the memory.
    const int LargestReply = 64 << 20;

    const int MostRedirects = 10;

    readonly Jobs _jobs;
    readonly HttpClient _client;

    /// <param name="handler">Stands in for the network in tests.</param>
    public Http(Jobs jobs, HttpMessageHandler? handler = null)
    {
        _jobs = jobs;
        _client = new HttpClient(handler ?? NewHandler())
        {
            Timeout = Timeout.InfiniteTimeSpan, // whoever asks counts in game time, and aborts
        };
    }

    /// <param name="form">The fields to post, already escaped: "a=1&amp;b=2". Without them it is a GET.</param>
    /// <param name="followsTemporaryRedirects">Goes where a status of 307 leads. Otherwise that is the reply, with its location made absolute.</param>
    public HttpExchange Send(string address, string? form = null, string? userAgent = null, bool followsTemporaryRedirects = true)
    {
        var exchange = new HttpExchange();
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https"))
        {
            _jobs.Post(() => exchange.Fail("This is no web address."));
            return exchange;
        }

        _jobs.Run(() => Exchange(uri, form, userAgent, followsTemporaryRedirects, exchange), exchange.Finish, e => exchange.Fail(e.Message));
        return exchange;
    }

    public void Dispose() => _client.Dispose();

    static SocketsHttpHandler NewHandler() => new()
    {
        Proxy = new ProxyPastLoopback(),
        AutomaticDecompression = DecompressionMethods.All,
        UseCookies = false,
        AllowAutoRedirect = false,
        PooledConnectionLifetime = TimeSpan.Zero, // on a connection that is used again, a reply sent twice passes for the next one
    };

    async Task<HttpReply> Exchange(Uri address, string? form, string? userAgent, bool followsTemporaryRedirects, HttpExchange exchange)
    {
        for (int i = 0; i < MostRedirects; i++)
        {
            using var request = NewRequest(address, form, userAgent);
            using var answer = await _client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, exchange.Aborted);
            bool leadsOn = answer.StatusCode is >= HttpStatusCode.MovedPermanently and <= HttpStatusCode.PermanentRedirect;
            if (!leadsOn || !answer.Headers.TryGetValues("Location", out var places))
                return await Read(answer, exchange);

            var next = new Uri(address, places.First());
            bool isSameServer = Uri.Compare(address, next, UriComponents.SchemeAndServer, UriFormat.Unescaped, StringComparison.OrdinalIgnoreCase) == 0;
            bool isHandedBack = answer.StatusCode == HttpStatusCode.TemporaryRedirect && !followsTemporaryRedirects;
            if (isHandedBack || answer.StatusCode is not (HttpStatusCode.TemporaryRedirect or HttpStatusCode.PermanentRedirect))
                form = null;
            // Forms hold the player's secrets: no server may pass them on to another one. Nor may it lead from https to http.
            if ((next.Scheme != Uri.UriSchemeHttps && next.Scheme != address.Scheme) || (!isSameServer && form != null))
                throw new HttpRequestException("The server leads to a place that is not allowed.");
            if (isHandedBack)
            {
                answer.Headers.Location = new Uri(next.AbsoluteUri);
                return await Read(answer, exchange);
            }
            address = next;
        }

        throw new HttpRequestException("The server leads on without end.");
    }

    static HttpRequestMessage NewRequest(Uri address, string? form, string? userAgent)
    {
        var request = new HttpRequestMessage(form == null ? HttpMethod.Get : HttpMethod.Post, address);
        if (form != null)
            request.Content = new StringContent(form, Encoding.UTF8, "application/x-www-form-urlencoded");
        if (userAgent != null)
            request.Headers.TryAddWithoutValidation("User-Agent", string.Concat(userAgent.Where(char.IsAscii)));
        return request;
    }

    static async Task<HttpReply> Read(HttpResponseMessage answer, HttpExchange exchange)
    {
        await using var stream = await answer.Content.ReadAsStreamAsync(exchange.Aborted);
        using var body = new MemoryStream();
        byte[] block = new byte[32768];
        for (int read; (read = await stream.ReadAsync(block, exchange.Aborted)) > 0;)
        {
            if (body.Length + read > LargestReply)
                throw new HttpRequestException("The reply is too large.");
            body.Write(block, 0, read);
            long length = answer.Content.Headers.ContentLength ?? 0;
            if (length > 0)
                exchange.Progress = (float)body.Length / length;
        }

        var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var (name, values) in answer.Headers.Concat(answer.Content.Headers))
            headers[name] = string.Join(',', values);
        return new HttpReply((int)answer.StatusCode, headers, body.ToArray());
    }
}
