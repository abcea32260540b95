namespace Orvo.Engine;

/// <summary>A picture that changes: a server page, a movie. Draw into <see cref="Pixels"/> on the main thread, then tell which rows are new.</summary>
public sealed class LivePicture : Picture, IDisposable
{
    int _top, _bottom;

    public LivePicture(string name, int width, int height)
        : base(name, new SKSizeI(width, height))
    {
        Pixels = NewBitmap(width, height);
        Pixels.Erase(SKColors.Transparent);
        Changed();
    }

    public SKBitmap Pixels { get; }

    internal bool IsDisposed { get; private set; }

    internal override bool IsQuick => true;

    public void Changed() => Changed(0, Size.Height);

    /// <param name="bottom">The first row that is not new.</param>
    public void Changed(int top, int bottom)
    {
        top = Math.Clamp(top, 0, Size.Height);
        bottom = Math.Clamp(bottom, 0, Size.Height);
        if (top >= bottom)
            return;
        bool hasOthers = _top < _bottom;
        _top = hasOthers ? Math.Min(_top, top) : top;
        _bottom = hasOthers ? Math.Max(_bottom, bottom) : bottom;
    }

    /// <summary>Frees the pixels at once, instead of when nobody holds the picture any longer. It is clear from then on.</summary>
    public void Dispose()
    {
        IsDisposed = true;
        Pixels.Dispose();
    }

    /// <summary>Takes the rows that have changed since the last call.</summary>
    internal bool TakeChanges(out int top, out int bottom)
    {
        top = _top;
        bottom = _bottom;
        _top = 0;
        _bottom = 0;
        return top < bottom && !IsDisposed;
    }

    internal override RasterSize RasterFor(SKSize shown, float scale) => new(Size.Width, Size.Height);

    internal override SKBitmap Raster(RasterSize size) => Pixels;
}
