namespace Orvo.Pages;

using System.Collections.Concurrent;

/// <summary>
/// Downloads and decodes pictures on other threads, and keeps them for the next pages. Pages that are still loading ask from their own
/// thread.
/// </summary>
sealed class PagePictures(PageLoader loader, TaskQueue queue)
{
    const long KeptBytes = 24 << 20, MostBytes = 512 << 20;

    static readonly PagePicture Waiting = new(null, null, IsBroken: false), Broken = new(null, null, IsBroken: true);

    readonly ConcurrentDictionary<(string Address, string? ForeignOrigin), Entry> _known = [];
    CancellationTokenSource _cancel = new();
    int _loading, _page;

    public event Action? Changed;

    public bool IsLoading => Volatile.Read(ref _loading) > 0;

    long Bytes => _known.Values.Sum(static entry => entry.Bytes);

    /// <summary>Begins a new page: gives up what the last one still waits for, and lets what has failed try again.</summary>
    /// <returns>The number of that page, for <see cref="Trim"/>.</returns>
    public int Restart()
    {
        Interlocked.Exchange(ref _cancel, new CancellationTokenSource()).Cancel();
        foreach (var (key, entry) in _known)
        {
            if (entry.Image == null)
                _known.TryRemove(key, out _);
        }

        return Interlocked.Increment(ref _page);
    }

    /// <summary>Frees the oldest pictures when there are too many, but none that the page which is shown now has asked for.</summary>
    public void Trim(int shownPage)
    {
        long bytes = Bytes;
        foreach (var (key, entry) in _known.ToArray().OrderBy(static known => known.Value.LastPage))
        {
            if (bytes <= KeptBytes || entry.LastPage >= shownPage)
                return;
            if (entry.Image is not { } image || !_known.TryRemove(key, out _))
                continue;
            bytes -= entry.Bytes;
            image.Dispose();
        }
    }

    public void Clear() => _known.Clear();

    /// <summary>Gives a document the pictures by the addresses that it writes.</summary>
    public IPagePictures For(IDocument document, string? foreignOrigin) => new DocumentPictures(this, new Url(document.BaseUri), foreignOrigin);

    public PagePicture Find(string address, string? foreignOrigin) => Now(LoadAsync(address, foreignOrigin));

    public Task<PagePicture> LoadAsync(string address, string? foreignOrigin)
    {
        var entry = _known.GetOrAdd((address, foreignOrigin), _ => new Entry(() => DownloadAsync(address, foreignOrigin, _cancel.Token)));
        entry.LastPage = Volatile.Read(ref _page);
        return entry.Picture.Value;
    }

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

    sealed class Entry(Func<Task<PagePicture>> download)
    {
        public Lazy<Task<PagePicture>> Picture { get; } = new(download);

        /// <summary>The number of the last page that has asked for the picture.</summary>
        public int LastPage { get; set; }

        public SKImage? Image => Picture.IsValueCreated ? Now(Picture.Value).Image : null;

        public long Bytes => Picture.IsValueCreated ? Now(Picture.Value).Bytes : 0;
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
