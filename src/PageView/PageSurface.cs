namespace Orvo.Pages;

/// <summary>The pixels of a page. Only what has changed is drawn again; scrolling moves the rest.</summary>
sealed class PageSurface : IDisposable
{
    /// <summary>The rows from which on several processors share the drawing.</summary>
    const int MostRows = 160;

    static readonly int Bands = Math.Clamp(Environment.ProcessorCount / 2, 1, 6);

    readonly List<SKRectI> _dirty = [];
    SKRectI _changes;

    public SKBitmap? Bitmap { get; private set; }

    /// <summary>A number that grows whenever the pixels change.</summary>
    public int Version { get; private set; }

    /// <inheritdoc cref="PageOptions.IsAccelerated"/>
    public bool IsAccelerated { get; set; } = true;

    public bool IsDirty => _dirty.Count > 0;

    SKRectI Everything => Bitmap == null ? default : SKRectI.Create(Bitmap.Width, Bitmap.Height);

    public bool Resize(int width, int height)
    {
        if (Bitmap?.Width == width && Bitmap.Height == height)
            return false;
        Bitmap?.Dispose();
        // The drawing has its quick ways only for this order of colours.
        Bitmap = new SKBitmap(new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        Bitmap.Erase(SKColors.White);
        _changes = default; // they belonged to another size
        Invalidate();
        return true;
    }

    public void Dispose() => Bitmap?.Dispose();

    /// <summary>What has changed since the last call, for those who copy the pixels elsewhere.</summary>
    public SKRectI TakeChanges()
    {
        var changes = _changes;
        _changes = default;
        return changes;
    }

    public void Invalidate()
    {
        _dirty.Clear();
        _dirty.Add(Everything);
    }

    /// <param name="area">The area in pixels.</param>
    public void Invalidate(SKRect area)
    {
        var part = SKRectI.Intersect(SKRectI.Ceiling(SKRect.Inflate(area, 1, 1), outwards: true), Everything);
        if (part is not { Width: > 0, Height: > 0 } || _dirty.Exists(known => known.Contains(part)))
            return;
        _dirty.RemoveAll(known => part.Contains(known));
        _dirty.Add(part);
    }

    /// <summary>Moves everything up by some rows; what comes into view has to be drawn.</summary>
    public void Scroll(int rows)
    {
        if (Bitmap == null || rows == 0)
            return;
        if (Math.Abs(rows) >= Bitmap.Height || _dirty.Contains(Everything))
        {
            Invalidate();
            return;
        }

        var pixels = Bitmap.GetPixelSpan();
        int moved = rows * Bitmap.RowBytes;
        unsafe
        {
            var all = new Span<byte>((void*)Bitmap.GetPixels(), pixels.Length);
            if (rows > 0)
                all[moved..].CopyTo(all);
            else
                all[..^-moved].CopyTo(all[-moved..]);
        }

        Bitmap.NotifyPixelsChanged();
        for (int i = 0; i < _dirty.Count; i++)
            _dirty[i] = SKRectI.Intersect(_dirty[i] with { Top = _dirty[i].Top - rows, Bottom = _dirty[i].Bottom - rows }, Everything);
        _dirty.RemoveAll(static part => part.Height <= 0);
        Invalidate(rows > 0 ? new SKRect(0, Bitmap.Height - rows, Bitmap.Width, Bitmap.Height) : new SKRect(0, 0, Bitmap.Width, -rows));
        _changes = Everything;
    }

    /// <summary>Draws the parts that need it, one after the other.</summary>
    public void Paint(Action<SKCanvas> paint)
    {
        if (Bitmap == null || _dirty.Count == 0)
            return;
        if (!IsAccelerated)
            Invalidate();
        foreach (var part in _dirty)
        {
            if (part.Height <= MostRows || Bands == 1 || !IsAccelerated)
                PaintPart(part, paint);
            else
                PaintBands(part, paint);
            _changes = _changes.IsEmpty ? part : SKRectI.Union(_changes, part);
        }

        _dirty.Clear();
        Version++;
    }

    void PaintPart(SKRectI part, Action<SKCanvas> paint)
    {
        var info = new SKImageInfo(Bitmap!.Width, part.Height, Bitmap.ColorType, Bitmap.AlphaType);
        using var surface = SKSurface.Create(info, Bitmap.GetPixels() + part.Top * Bitmap.RowBytes, Bitmap.RowBytes);
        surface.Canvas.ClipRect(new SKRect(part.Left, 0, part.Right, part.Height));
        surface.Canvas.Translate(0, -part.Top);
        paint(surface.Canvas);
    }

    /// <summary>Draws into a recording, which several threads play back, each into rows of its own.</summary>
    void PaintBands(SKRectI part, Action<SKCanvas> paint)
    {
        using var recorder = new SKPictureRecorder();
        paint(recorder.BeginRecording(part, useRTree: true));
        using var picture = recorder.EndRecording();
        int rows = (part.Height + Bands - 1) / Bands;
        Parallel.For(0, Bands, band =>
        {
            int top = part.Top + band * rows;
            if (top < part.Bottom)
                PaintPart(new SKRectI(part.Left, top, part.Right, Math.Min(part.Bottom, top + rows)), canvas => canvas.DrawPicture(picture));
        });
    }
}
