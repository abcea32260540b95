namespace Orvo.Pages;

using System.Net;
using AngleSharp;
using AngleSharp.Io;
using AngleSharp.Media;

/// <summary>
/// Decides what the elements of a page may load: scripts and styles as they like, pictures together with the layout, frames and films
/// not at all.
/// </summary>
sealed class PageResources(IBrowsingContext context, IPageHost host, PageDocument page) : DefaultResourceLoader(context)
{
    /// <summary>The time that a page waits for its pictures. Those that take longer come in after it.</summary>
    static readonly TimeSpan PictureTimeout = TimeSpan.FromSeconds(2);

    public override IDownload FetchAsync(ResourceRequest request) => request.Source?.LocalName switch
    {
        "iframe" or "frame" when Addresses.IsMessage(request.Target.Href) => Send(request),
        _ when Addresses.IsMessage(request.Target.Href) => Nothing(request),
        "img" or "input" => new Download(request, PictureAsync(request)),
        "iframe" or "frame" or "object" or "embed" or "video" or "audio" or "track" => Nothing(request),
        _ => new Download(request, FileAsync(request)),
    };

    static Download Nothing(ResourceRequest request) => new(request, Task.FromResult<IResponse>(null!));

    /// <summary>A frame goes to its address as a page does; scripts use that to send several messages at once.</summary>
    Download Send(ResourceRequest request)
    {
        page.Follow(DocumentRequest.Get(request.Target));
        return Nothing(request);
    }

    /// <summary>Loads a script or style. Error pages are refused: what a server says about a missing file is no script.</summary>
    async Task<IResponse> FileAsync(ResourceRequest request)
    {
        var response = await base.FetchAsync(request).Task.ConfigureAwait(false);
        return response is { StatusCode: >= HttpStatusCode.BadRequest } ? null! : response;
    }

    /// <summary>Loads a picture. The document learns only whether it is there, for the sake of its scripts.</summary>
    async Task<IResponse> PictureAsync(ResourceRequest request)
    {
        var picture = host.Pictures.LoadAsync(request.Target.Href, page.ForeignOrigin);
        if (request.Source.GetAttribute("loading") != "lazy")
            await ((Task)picture.WaitAsync(PictureTimeout)).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        return picture is { IsCompletedSuccessfully: true, Result.IsBroken: true }
            ? null!
            : new DefaultResponse { Address = request.Target, Content = Stream.Null };
    }

    /// <summary>Tells scripts how large pictures are.</summary>
    public sealed class PictureSizes(PagePictures pictures, string? foreignOrigin) : IResourceService<IImageInfo>
    {
        public bool SupportsType(string mimeType) => true;

        public Task<IImageInfo> CreateAsync(IResponse response, CancellationToken cancel) =>
            Task.FromResult<IImageInfo>(new Size(pictures, response.Address, foreignOrigin));
    }

    sealed class Size(PagePictures pictures, Url address, string? foreignOrigin) : IImageInfo
    {
        public Url Source { get; set; } = address;

        public int Width => (int)(pictures.Find(Source.Href, foreignOrigin).Size?.Width ?? 0);

        public int Height => (int)(pictures.Find(Source.Href, foreignOrigin).Size?.Height ?? 0);
    }

    sealed class Download(ResourceRequest request, Task<IResponse> task) : IDownload
    {
        public Url Target => request.Target;

        public object Source => request.Source;

        public Task<IResponse> Task => task;

        public bool IsCompleted => task.IsCompleted;

        public bool IsRunning => !task.IsCompleted;

        public void Cancel()
        {
        }
    }
}
