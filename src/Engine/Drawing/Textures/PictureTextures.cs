namespace Orvo.Engine;

using System.Collections.Concurrent;
using System.Diagnostics;
using Silk.NET.OpenGL;

/// <summary>
/// Brings pictures to the graphics card when they are first drawn. Small ones share the pages of a texture atlas, so that many
/// can be drawn with one call. When there are too many, those that nobody has seen for a while go, and come back when they are
/// needed.
/// </summary>
sealed partial class PictureTextures(GL gl, Action<string> report) : IDisposable
{
    const int PageSize = 2048, LargestOnPage = 640;
    const double UploadMilliseconds = 2;

    readonly ShapePicture _white = new("white", new SKSizeI(4, 4), static (canvas, _) => canvas.Clear(SKColors.White));
    readonly Dictionary<Key, Entry> _entries = [];
    readonly List<Page> _pages = [];
    readonly ConcurrentQueue<Made> _made = new();
    readonly List<Entry> _live = [];
    int _underWay;
    double _now;

    /// <summary>The seconds after which a picture that was not drawn may go, when there is no room.</summary>
    public double KeepSeconds { get; init; } = 10;

    public long MostBytes { get; init; } = 256L << 20;

    public long Bytes { get; private set; }

    /// <summary>Counts the times that pixels were written to a texture.</summary>
    public long Version { get; private set; }

    /// <summary>Whether something that was drawn is still missing.</summary>
    public bool IsBusy => _underWay > 0;

    /// <summary>The texture for plain colours. It lies among the pictures, so that both share draw calls.</summary>
    public TextureArea White => Find(_white, new RasterSize(4, 4));

    /// <summary>Takes in what other threads have made, a little at a time so that no frame is late.</summary>
    /// <param name="takesAll">Whether it takes all, however long that lasts: for pictures of the screen.</param>
    public void BeginFrame(bool takesAll = false)
    {
        _now = Environment.TickCount64 / 1000.0;
        long start = Stopwatch.GetTimestamp();
        while ((takesAll || Stopwatch.GetElapsedTime(start).TotalMilliseconds < UploadMilliseconds) && _made.TryDequeue(out var made))
        {
            _underWay--;
            made.Entry.SeenAt = _now; // until now another size stood in for it
            if (!made.Entry.IsDropped)
                Finish(made);
            made.Pixels?.Dispose();
        }

        DropDisposed();
        if (Bytes > MostBytes)
            DropUnseen(KeepSeconds);
    }

    /// <param name="shown">The pixels that the whole picture covers on the screen.</param>
    /// <param name="scale">The pixels of a layout unit.</param>
    /// <param name="repeats">Whether the picture begins again beyond its edges.</param>
    public TextureArea Find(Picture picture, SKSize shown, float scale = 1, bool repeats = false) =>
        Find(picture, picture.RasterFor(shown, scale), repeats);

    public TextureArea Find(Picture picture, RasterSize size, bool repeats = false)
    {
        var found = picture.Found;
        if (found == null || found.Owner != this || found.IsDropped || found.Key.Size != size || found.Key.Repeats != repeats)
            found = FindOther(picture, new Key(picture, size, repeats), found);
        found.SeenAt = _now;
        if (picture is LivePicture live && live.TakeChanges(out int top, out int bottom))
            Write(found.Own!, new SKRectI(0, top, live.Size.Width, bottom), live.Pixels, top);
        return found.Area;
    }

    /// <summary>Waits until all that was asked for is made; the next frame takes it in.</summary>
    public void WaitForAll(TimeSpan atMost) => SpinWait.SpinUntil(() => _made.Count >= _underWay, atMost);

    public void Dispose()
    {
        foreach (var entry in _entries.Values)
            entry.Own?.Dispose();
        foreach (var page in _pages)
            page.Texture.Dispose();
    }

    /// <summary>Finds or loads another size of a picture. While that is on its way, the one that was there before is shown.</summary>
    Entry FindOther(Picture picture, Key key, Entry? before)
    {
        if (!_entries.TryGetValue(key, out var entry))
            _entries[key] = entry = Load(picture, key);
        if (entry.Area.IsReady)
            return picture.Found = entry;
        return before is { IsDropped: false, Area.IsReady: true } && before.Owner == this && before.Key.Repeats == key.Repeats ? before : entry;
    }

    Entry Load(Picture picture, Key key)
    {
        var entry = new Entry(this, key);
        if (picture is LivePicture live)
        {
            entry.Own = NewTexture(key.Size.Width, key.Size.Height, repeats: key.Repeats);
            entry.Area = new TextureArea(entry.Own.Id, SKRect.Create(1, 1));
            _live.Add(entry);
            live.Changed();
        }
        else if (picture.IsQuick)
        {
            var made = Make(entry);
            Finish(made);
            made.Pixels?.Dispose();
        }
        else
        {
            _underWay++;
            ThreadPool.QueueUserWorkItem(static state => state.Textures._made.Enqueue(Make(state.Entry)), (Textures: this, Entry: entry), preferLocal: false);
        }

        return entry;
    }

    /// <summary>Makes the pixels. May be called on any thread.</summary>
    static Made Make(Entry entry)
    {
        try
        {
            return new Made(entry, entry.Key.Picture.Raster(entry.Key.Size), null);
        }
        catch (Exception e)
        {
            return new Made(entry, null, e);
        }
    }

    void Finish(Made made)
    {
        if (made.Pixels != null)
        {
            Place(made.Entry, made.Pixels);
            return;
        }

        // The entry stays, so the message comes once.
        report($"Picture {made.Entry.Key.Picture.Name} can't be shown: {made.Error?.Message}");
        using var placeholder = new ShapePicture("missing", default, MissingPicture.Draw).Raster(new RasterSize(96, 96, 4));
        Place(made.Entry, placeholder);
    }

    void Write(Texture texture, SKRectI area, SKBitmap pixels, int firstRow = 0)
    {
        texture.Write(area, pixels.GetAddress(0, firstRow), pixels.RowBytes);
        Version++;
    }

    Texture NewTexture(int width, int height, bool repeats = false)
    {
        var texture = new Texture(gl, width, height, repeats: repeats);
        Bytes += texture.Bytes;
        return texture;
    }

    internal readonly record struct Key(Picture Picture, RasterSize Size, bool Repeats);

    readonly record struct Made(Entry Entry, SKBitmap? Pixels, Exception? Error);

    /// <summary>A picture in one size.</summary>
    internal sealed class Entry(PictureTextures owner, Key key)
    {
        public PictureTextures Owner => owner;
        public Key Key => key;
        public TextureArea Area { get; set; }
        public double SeenAt { get; set; }
        public bool IsDropped { get; set; }

        /// <summary>The texture of its own, unless it has a place on a page.</summary>
        public Texture? Own { get; set; }
        public Page? Page { get; set; }
        public SKRectI Place { get; set; }
    }

    internal sealed class Page(Texture texture)
    {
        public Texture Texture => texture;
        public PagePacker Packer { get; } = new(PageSize);
        public int Pictures { get; set; }
    }
}
