namespace Orvo.Pages;

using System.Collections.Concurrent;
using AngleSharp.Dom;

/// <summary>
/// Downloads and decodes pictures on other threads, and keeps them for the next pages. Pages that are still loading ask from their own
/// thread.
/// </summary>
sealed class PagePictures(PageLoader loader, TaskQueue queue)
{
    const long KeptBytes = 64 << 20, MostBytes = 512 << 20;

    static readonly PagePicture Waiting = new(null, null, IsBroken: false), Broken = new(null, null, IsBroken: true);

    readonly ConcurrentDictionary<(string Address, string? ForeignOrigin), Lazy<Task<PagePicture>>> _known = [];
    CancellationTokenSource _cancel = new();
    int _loading;

    public event Action? Changed;

    public bool IsLoading => Volatile.Read(ref _loading) > 0;

    long Bytes => _known.Values.Sum(picture => picture.IsValueCreated ? Now(picture.Value).Image?.Info.BytesSize64 ?? 0 : 0);

    /// <summary>A new page is on its way: what the last one still waits for is given up, and what failed gets another chance.</summary>
    public void Restart()
    {
        Interlocked.Exchange(ref _cancel, new CancellationTokenSource()).Cancel();
        bool isFull = Bytes > KeptBytes;
        foreach (var (address, picture) in _known)
        {
            if (isFull || Now(picture.Value).Image == null)
                _known.TryRemove(address, out _); // not disposed: the last page may still show it
        }
    }

    public void Clear() => _known.Clear();

    /// <summary>The pictures as a document names them.</summary>
    public IPagePictures For(IDocument document, string? foreignOrigin) => new DocumentPictures(this, new Url(document.BaseUri), foreignOrigin);

    public PagePicture Find(string address, string? foreignOrigin) => Now(LoadAsync(address, foreignOrigin));

    public Task<PagePicture> LoadAsync(string address, string? foreignOrigin) =>
        _known.GetOrAdd((address, foreignOrigin), _ => new(() => DownloadAsync(address, foreignOrigin, _cancel.Token))).Value;

    static PagePicture Now(Task<PagePicture> picture) => picture.IsCompletedSuccessfully ? picture.Result : Waiting;

    Task<PagePicture> DownloadAsync(string address, string? foreignOrigin, CancellationToken cancel)
    {
        Interlocked.Increment(ref _loading);
        var download = Task.Run(async () =>
        {
            try
            {
                byte[] content = await loader.LoadBytesAsync(address, foreignOrigin, cancel).ConfigureAwait(false);
                return Bytes > MostBytes ? Broken : PictureDecoder.Decode(content) ?? Broken;
            }
            catch (Exception)
            {
                return cancel.IsCancellationRequested ? Waiting : Broken; // a page without one of its pictures is still a page
            }
        }, CancellationToken.None);
        download.ContinueWith(_ => queue.Add(() =>
        {
            Interlocked.Decrement(ref _loading);
            if (!cancel.IsCancellationRequested)
                Changed?.Invoke();
        }), TaskScheduler.Default);
        return download;
    }

    sealed class DocumentPictures(PagePictures all, Url page, string? foreignOrigin) : IPagePictures
    {
        readonly Dictionary<string, PagePicture> _arrived = [];

        public PagePicture Find(string address)
        {
            if (_arrived.TryGetValue(address, out var picture))
                return picture;
            picture = string.IsNullOrWhiteSpace(address)
                ? Broken
                : all.Find(address.StartsWith("data:", StringComparison.OrdinalIgnoreCase) ? address : new Url(page, address).Href, foreignOrigin);
            return picture == Waiting ? picture : _arrived[address] = picture;
        }
    }
}
