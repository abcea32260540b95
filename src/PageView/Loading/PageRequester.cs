namespace Orvo.Pages;

using AngleSharp.Io;

/// <summary>Lets styles, scripts and their requests load in the same way as pages.</summary>
sealed class PageRequester(IPageHost host) : BaseRequester
{
    public override bool SupportsProtocol(string protocol) => protocol is "http" or "https" or "file" || Addresses.IsMessage(protocol + ":");

    protected override async Task<IResponse?> PerformRequestAsync(Request request, CancellationToken cancel)
    {
        try
        {
            return await LoadAsync(request, cancel).ConfigureAwait(false);
        }
        catch (PageException e)
        {
            host.Report(e); // a page without one of its parts is still a page
            return null;
        }
    }

    async Task<IResponse?> LoadAsync(Request request, CancellationToken cancel)
    {
        if (Addresses.IsMessage(request.Address.Href))
        {
            host.Send(request.Address.Href);
            return null;
        }

        using var body = new MemoryStream();
        if (request.Content != null)
            await request.Content.CopyToAsync(body, cancel).ConfigureAwait(false);
        string? type = request.Headers.FirstOrDefault(header => header.Key.Equals("Content-Type", StringComparison.OrdinalIgnoreCase)).Value;
        var reply = await host.Loader.LoadAsync(new PageRequest(new Uri(request.Address.Href))
        {
            Method = System.Net.Http.HttpMethod.Parse(request.Method.ToString()),
            Body = body.Length > 0 ? body.ToArray() : null,
            BodyType = type ?? "text/plain",
            Headers = request.Headers.Where(header => !header.Key.StartsWith("Content-", StringComparison.OrdinalIgnoreCase))
                .ToDictionary(header => header.Key, header => header.Key == "Referer" && Uri.TryCreate(header.Value, UriKind.Absolute, out var from) ? Addresses.Referrer(from, new Uri(request.Address.Href)) : header.Value),
        }, cancel).ConfigureAwait(false);
        if (reply.Message != null)
        {
            host.Send(reply.Message);
            return null;
        }

        return new DefaultResponse
        {
            Address = new AngleSharp.Dom.Url(reply.Address.AbsoluteUri),
            StatusCode = reply.Status,
            Headers = reply.Headers.ToDictionary(StringComparer.OrdinalIgnoreCase),
            Content = new MemoryStream(reply.Content),
        };
    }
}
