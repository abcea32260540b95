namespace Orvo.Pages;

using AngleSharp.Dom;
using SkiaSharp;

/// <summary>Downloads and decodes pictures on other threads, and keeps them for the next pages.</summary>
sealed class PagePictures(PageLoader loader, TaskQueue queue) : IPagePictures
{
    const long MostBytes = 64 << 20;

    static readonly PagePicture Waiting = new(null, null, IsBroken: false), Broken = new(null, null, IsBroken: true);

    readonly Dictionary<string, PagePicture> _known = [];
    readonly HashSet<string> _loading = [];
    HashSet<string> _used = [];
    CancellationTokenSource _cancel = new();
    Url _base = new("about:blank");

    public event Action? Changed;

    public bool IsLoading => _loading.Count > 0;

    /// <summary>A new page begins: what the last one still waits for is given up.</summary>
    public void Restart(Url address)
    {
        _cancel.Cancel();
        _cancel = new CancellationTokenSource();
        foreach (string open in _loading)
            _known.Remove(open);
        _loading.Clear();
        _base = address;
        if (_known.Values.Sum(picture => picture.Image?.Info.BytesSize64 ?? 0) > MostBytes)
        {
            foreach (string old in _known.Keys.Where(old => !_used.Contains(old)).ToList())
                _known.Remove(old); // not disposed: the page may still be on its way to the screen
        }

        _used = [];
    }

    public void Clear() => _known.Clear();

    public PagePicture Find(string address)
    {
        if (string.IsNullOrWhiteSpace(address))
            return Broken;
        string full = address.StartsWith("data:", StringComparison.OrdinalIgnoreCase) ? address : new Url(_base, address).Href;
        _used.Add(full);
        if (_known.TryGetValue(full, out var picture))
            return picture;
        _known[full] = Waiting;
        _loading.Add(full);
        _ = LoadAsync(full, _cancel.Token);
        return Waiting;
    }

    async Task LoadAsync(string address, CancellationToken cancel)
    {
        var picture = Broken;
        try
        {
            picture = await Task.Run(async () => PictureDecoder.Decode(await loader.LoadBytesAsync(address, cancel).ConfigureAwait(false)), cancel).ConfigureAwait(false) ?? Broken;
        }
        catch (Exception e) when (e is PageException or OperationCanceledException)
        {
            // A page without one of its pictures is still a page.
        }

        queue.Add(() =>
        {
            if (cancel.IsCancellationRequested)
                return;
            _known[address] = picture;
            _loading.Remove(address);
            Changed?.Invoke();
        });
    }
}
