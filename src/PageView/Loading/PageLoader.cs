namespace Orvo.Pages;

using System.Net;
using System.Net.Http;
using AngleSharp.Io.Dom;
using AngleSharp.Io.Storage;
using Orvo.Engine;

/// <summary>Talks to servers for pages and everything in them. It keeps their cookies and follows redirects by hand, as these may lead to the game.</summary>
sealed class PageLoader : IDisposable
{
    const int MostRedirects = 20;

    static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(30), LongestLoad = TimeSpan.FromSeconds(60);

    /// <summary>The headers that scripts can't set.</summary>
    static readonly string[] OwnHeaders = ["Cookie", "Host", "Origin"];

    readonly HttpClient _http;
    readonly CookieJar _ownCookies = new(), _foreignCookies = new();
    readonly string? _folder;

    public string UserAgent { get; }

    public PageTrust Trust { get; }

    /// <summary>The storage in which scripts keep data for other pages. It lasts while the game runs.</summary>
    public IStorageProviderFactory Storage { get; } = StorageProviderFactory.CreateTemporary();

    /// <param name="network">The way to the network. It must not follow redirects or keep cookies itself.</param>
    /// <param name="folder">The only place from which <c>file:</c> pages are read.</param>
    public PageLoader(HttpMessageHandler? network, string userAgent, string? folder, PageTrust trust)
    {
        Trust = trust;
        network ??= new SocketsHttpHandler
        {
            Proxy = new ProxyPastLoopback(),
            AllowAutoRedirect = false,
            UseCookies = false,
            AutomaticDecompression = DecompressionMethods.All,
            MaxConnectionsPerServer = 6,
            ConnectTimeout = TimeSpan.FromSeconds(15),
            PooledConnectionLifetime = TimeSpan.FromMinutes(5),
        };
        _http = new HttpClient(network) { Timeout = Timeout.InfiniteTimeSpan };
        UserAgent = userAgent;
        if (userAgent != "")
            _http.DefaultRequestHeaders.TryAddWithoutValidation("User-Agent", string.Concat(userAgent.Where(char.IsAscii))); // no other is ever sent
        _folder = folder == null ? null : Path.GetFullPath(folder) + Path.DirectorySeparatorChar;
    }

    public void Dispose() => _http.Dispose();

    /// <summary>
    /// Finds the cookies for an address. The game's servers have a jar of their own: cookies know no ports, so another server on the
    /// same machine would share it.
    /// </summary>
    public CookieJar CookiesOf(Uri address) => Trust.IsOwn(address) ? _ownCookies : _foreignCookies;

    /// <exception cref="PageException">Nothing usable came back.</exception>
    public async Task<PageReply> LoadAsync(PageRequest request, CancellationToken cancel)
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        if (request.PieceArrived == null)
            limit.CancelAfter(LongestLoad);
        try
        {
            for (int redirects = 0; redirects <= MostRedirects; redirects++)
            {
                if (request.ForeignOrigin != null)
                    request = Restrict(request);
                if (Addresses.IsMessage(request.Address.OriginalString))
                    return new PageReply(request.Address, HttpStatusCode.OK, request.Headers, [], request.Address.OriginalString);
                if (request.Address.IsFile)
                    return await ReadFileAsync(request, limit.Token).ConfigureAwait(false);
                if (request.Address.Scheme is not ("http" or "https"))
                    throw new PageException($"Pages can't be loaded with \"{request.Address.Scheme}:\"");

                using var message = CreateMessage(request);
                using var reply = await SendAsync(request, message, limit.Token).ConfigureAwait(false);
                if (reply.Headers.TryGetValues("Set-Cookie", out var cookies))
                {
                    foreach (string cookie in cookies)
                        CookiesOf(request)?.KeepFromServer(request.Address, cookie);
                }

                if ((int)reply.StatusCode is >= 300 and < 400 && NextAddress(request.Address, reply) is { } next)
                {
                    // What was meant for one server is never handed to another.
                    bool keepsBody = Addresses.IsSameServer(request.Address, next)
                        && reply.StatusCode is HttpStatusCode.TemporaryRedirect or HttpStatusCode.PermanentRedirect;
                    request = request with { ForeignOrigin = request.ForeignOrigin ?? Trust.ForeignOriginOf(request.Address) };
                    request = keepsBody ? request with { Address = next } : request with { Address = next, Method = HttpMethod.Get, Body = null };
                    if (request.Headers.TryGetValue("Referer", out string? from))
                        request = request with { Headers = new Dictionary<string, string>(request.Headers) { ["Referer"] = Addresses.Referrer(from, next) } };
                    continue;
                }

                return await ReadAsync(request, reply, limit).ConfigureAwait(false);
            }

            throw new PageException($"{Addresses.WithoutQuery(request.Address)} redirects in a circle");
        }
        catch (Exception e) when (e is HttpRequestException or IOException or OperationCanceledException && !cancel.IsCancellationRequested)
        {
            throw new PageException(
                $"{Addresses.WithoutQuery(request.Address)}: {(e is OperationCanceledException ? "no answer in time" : e.GetType().Name)}", e);
        }
    }

    /// <summary>Sends a request, and once more if the connection has broken: a busy server may refuse one that it takes a moment later.</summary>
    async Task<HttpResponseMessage> SendAsync(PageRequest request, HttpRequestMessage message, CancellationToken cancel)
    {
        try
        {
            return await _http.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, cancel).ConfigureAwait(false);
        }
        catch (HttpRequestException e) when (request.Method == HttpMethod.Get
            && e.HttpRequestError is HttpRequestError.ResponseEnded or HttpRequestError.Unknown && e.InnerException is IOException)
        {
            using var again = CreateMessage(request);
            return await _http.SendAsync(again, HttpCompletionOption.ResponseHeadersRead, cancel).ConfigureAwait(false);
        }
    }

    /// <summary>Loads a file that belongs to a page. A <c>data:</c> address holds it itself.</summary>
    /// <exception cref="PageException">There is no such file.</exception>
    public async Task<byte[]> LoadBytesAsync(string address, string? foreignOrigin, CancellationToken cancel)
    {
        if (address.StartsWith("data:", StringComparison.OrdinalIgnoreCase))
            return ReadData(address);
        if (!Uri.TryCreate(address, UriKind.Absolute, out var target))
            throw new PageException("This is no address of a file");
        var reply = await LoadAsync(new PageRequest(target, foreignOrigin) { MostBytes = 16 << 20 }, cancel).ConfigureAwait(false);
        return (int)reply.Status < 400 && reply.Message == null ? reply.Content : throw new PageException($"{Addresses.WithoutQuery(target)} is missing");
    }

    static byte[] ReadData(string address)
    {
        int comma = address.IndexOf(',');
        string data = Uri.UnescapeDataString(address[(comma + 1)..]);
        try
        {
            return address[..Math.Max(0, comma)].EndsWith("base64", StringComparison.OrdinalIgnoreCase)
                ? Convert.FromBase64String(data)
                : System.Text.Encoding.UTF8.GetBytes(data);
        }
        catch (FormatException e)
        {
            throw new PageException("A picture in a page is damaged", e);
        }
    }

    /// <summary>Refuses a foreign page's request for files and messages, and takes the player's session from any other.</summary>
    PageRequest Restrict(PageRequest request) => request.Address.IsFile || Addresses.IsMessage(request.Address.OriginalString)
        ? throw new PageException($"{request.ForeignOrigin} is not the game's server, and may not open \"{request.Address.Scheme}:\"")
        : request with { Address = Trust.WithoutSession(request.Address) };

    /// <returns>Null for a foreign page that asks the game's server: it does so as a stranger.</returns>
    CookieJar? CookiesOf(PageRequest request) => request.ForeignOrigin != null && Trust.IsOwn(request.Address) ? null : CookiesOf(request.Address);

    HttpRequestMessage CreateMessage(PageRequest request)
    {
        var message = new HttpRequestMessage(request.Method, request.Address);
        foreach (var (name, value) in request.Headers)
        {
            if (value != "" && !OwnHeaders.Contains(name, StringComparer.OrdinalIgnoreCase))
                message.Headers.TryAddWithoutValidation(name, value);
        }

        if (request.ForeignOrigin != null && Trust.IsOwn(request.Address) && !(request.IsNavigation && request.Method == HttpMethod.Get))
            message.Headers.TryAddWithoutValidation("Origin", request.ForeignOrigin);
        if (CookiesOf(request)?.ForServer(request.Address) is { Length: > 0 } cookies)
            message.Headers.TryAddWithoutValidation("Cookie", cookies);
        if (request.Body != null)
        {
            message.Content = new ByteArrayContent(request.Body);
            message.Content.Headers.TryAddWithoutValidation("Content-Type", request.BodyType);
        }

        return message;
    }

    static Uri? NextAddress(Uri from, HttpResponseMessage reply)
    {
        // The address is taken as text, for a message must reach the game as it was sent.
        string? text = reply.Headers.NonValidated.TryGetValues("Location", out var values) ? values.FirstOrDefault() : null;
        return !string.IsNullOrWhiteSpace(text) && Uri.TryCreate(from, text.Trim(), out var next) ? next : null;
    }

    static async Task<PageReply> ReadAsync(PageRequest request, HttpResponseMessage reply, CancellationTokenSource limit)
    {
        string place = Addresses.WithoutQuery(request.Address);
        if (reply.Content.Headers.ContentLength > request.MostBytes)
            throw new PageException($"{place} is too large");
        using var stream = await reply.Content.ReadAsStreamAsync(limit.Token).ConfigureAwait(false);
        using var content = new MemoryStream();
        byte[] buffer = new byte[32 << 10];
        using var silence = CancellationTokenSource.CreateLinkedTokenSource(limit.Token);
        while (true)
        {
            if (request.PieceArrived == null)
                silence.CancelAfter(LongestSilence);
            int count = await stream.ReadAsync(buffer, silence.Token).ConfigureAwait(false);
            if (count == 0)
                break;
            if (content.Length + count > request.MostBytes)
                throw new PageException($"{place} is too large");
            content.Write(buffer, 0, count);
            request.PieceArrived?.Invoke();
        }

        var headers = reply.Headers.Concat(reply.Content.Headers)
            .Where(header => !header.Key.StartsWith("Set-Cookie", StringComparison.OrdinalIgnoreCase)) // scripts read the rest
            .GroupBy(header => header.Key, StringComparer.OrdinalIgnoreCase)
            .ToDictionary(group => group.Key, group => string.Join(", ", group.SelectMany(header => header.Value)), StringComparer.OrdinalIgnoreCase);
        return new PageReply(request.Address, reply.StatusCode, headers, content.ToArray()) { AskedBy = request.ForeignOrigin };
    }

    async Task<PageReply> ReadFileAsync(PageRequest request, CancellationToken cancel)
    {
        string path = Path.GetFullPath(request.Address.LocalPath);
        if (_folder == null || !path.StartsWith(_folder, StringComparison.Ordinal) || !File.Exists(path) || new FileInfo(path).Length > request.MostBytes)
            throw new PageException("This file is not one of the game's pages");
        byte[] content = await File.ReadAllBytesAsync(path, cancel).ConfigureAwait(false);
        return new PageReply(request.Address, HttpStatusCode.OK, new Dictionary<string, string>(), content) { AskedBy = request.ForeignOrigin };
    }
}
