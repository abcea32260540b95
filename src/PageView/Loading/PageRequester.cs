/*
 * Passes what AngleSharp asks for on behalf of a page to the host's loader, with the page's
 * foreign origin attached. PerformRequestAsync asks the script limit first, lets the host count
 * the load as pending, and turns a PageException or the closing of the limit into a null response.
 * LoadAsync does the translation: an AngleSharp request becomes a PageRequest, and the PageReply
 * becomes a DefaultResponse.
 */
namespace Orvo.Pages;

using System.Net;
using AngleSharp.Io;

/// <summary>Lets styles, scripts and their requests load in the same way as pages.</summary>
sealed class PageRequester(IPageHost host, ScriptLimit limit, string? foreignOrigin) : BaseRequester
{
    public override bool SupportsProtocol(string protocol) => protocol is "http" or "https" or "file" or "data";

    protected override async Task<IResponse?> PerformRequestAsync(Request request, CancellationToken cancel)
    {
        try
        {
            // Must outlive the load, so the load is awaited in here and not handed out as a task.
            using var either = CancellationTokenSource.CreateLinkedTokenSource(cancel, limit.Closed);
            if (!limit.AllowsRequest())
                return null;
            var loading = LoadAsync(request, either.Token);
            // The host gets the same task that is awaited below, so its count falls again however
            // the load ends.
            host.Await(loading);
            return await loading.ConfigureAwait(false);
        }
        catch (OperationCanceledException) when (limit.Closed.IsCancellationRequested)
        {
            // A cancellation that came only from the caller's token doesn't match the filter and
            // goes on to the caller.
            return null; // the next page needs the connections
        }
        catch (PageException e)
        {
            host.Report(e); // a page without one of its parts is still a page
            return null;
        }
    }

    async Task<IResponse?> LoadAsync(Request request, CancellationToken cancel)
    {
        if (request.Address.Scheme == "data")
        {
            byte[] content = await host.Loader.LoadBytesAsync(request.Address.Href, foreignOrigin, cancel).ConfigureAwait(false);
            return new DefaultResponse { Address = request.Address, StatusCode = HttpStatusCode.OK, Content = new MemoryStream(content) };
        }

        using var body = new MemoryStream();
        if (request.Content != null)
            await request.Content.CopyToAsync(body, cancel).ConfigureAwait(false);
        // Without such a header the default pair has a null value, and the body goes out as
        // text/plain.
        string? type = request.Headers.FirstOrDefault(header => header.Key.Equals("Content-Type", StringComparison.OrdinalIgnoreCase)).Value;
        if (!Uri.TryCreate(request.Address.Href, UriKind.Absolute, out var target))
            throw new PageException("This is no address of a file");
        // Content headers are left out, as the type travels in BodyType. MostBytes keeps its
        // default, so replies are limited to 4 MiB.
        var reply = await host.Loader.LoadAsync(new PageRequest(target, foreignOrigin)
        {
            Method = System.Net.Http.HttpMethod.Parse(request.Method.ToString()),
            Body = body.Length > 0 ? body.ToArray() : null,
            BodyType = type ?? "text/plain",
            Headers = request.Headers.Where(header => !header.Key.StartsWith("Content-", StringComparison.OrdinalIgnoreCase))
                .ToDictionary(header => header.Key, header => header.Key == "Referer" ? Addresses.Referrer(header.Value, target) : header.Value),
        }, cancel).ConfigureAwait(false);
        // Caught in PerformRequestAsync, which reports it and answers null.
        if (reply.Message != null)
            throw new PageException("A part of a page can't send a message to the game");

        return new DefaultResponse
        {
            Address = new AngleSharp.Dom.Url(reply.Address.AbsoluteUri),
            StatusCode = reply.Status,
            Headers = reply.Headers.ToDictionary(StringComparer.OrdinalIgnoreCase),
            Content = new MemoryStream(reply.Content),
        };
    }
}
