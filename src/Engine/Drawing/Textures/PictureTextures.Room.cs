namespace Orvo.Engine;

using SkiaSharp;

/// <summary>Room on the pages, and what has to go when there is too little.</summary>
sealed partial class PictureTextures
{
    void Place(Entry entry, SKBitmap pixels)
    {
        if (entry.Key.Repeats || pixels.Width > LargestOnPage || pixels.Height > LargestOnPage)
        {
            entry.Own = NewTexture(pixels.Width, pixels.Height, entry.Key.Repeats);
            entry.Own.Write(SKRectI.Create(pixels.Width, pixels.Height), pixels.GetPixels(), pixels.RowBytes);
            entry.Area = new TextureArea(entry.Own.Id, SKRect.Create(1, 1));
            return;
        }

        var page = FindPage(pixels.Width + 2, pixels.Height + 2, out var place);
        page.Pictures++;
        (entry.Page, entry.Place) = (page, place);
        WriteWithRim(page.Texture, pixels, place.Left + 1, place.Top + 1);
        const float unit = 1f / PageSize;
        entry.Area = new TextureArea(
            page.Texture.Id, SKRect.Create((place.Left + 1) * unit, (place.Top + 1) * unit, pixels.Width * unit, pixels.Height * unit));
    }

    Page FindPage(int width, int height, out SKRectI place)
    {
        for (int i = _pages.Count - 1; i >= 0; i--)
        {
            if (_pages[i].Packer.TryPlace(width, height, out place))
                return _pages[i];
        }

        var page = new Page(NewTexture(PageSize, PageSize));
        _pages.Add(page);
        page.Packer.TryPlace(width, height, out place);
        return page;
    }

    /// <summary>The outermost pixels are written twice: smooth drawing reads a little beyond the edge, and must not find the neighbour there.</summary>
    static void WriteWithRim(Texture texture, SKBitmap pixels, int left, int top)
    {
        int right = pixels.Width - 1, bottom = pixels.Height - 1;
        Write(left, top - 1, 0, 0, right + 1, 1);
        Write(left, top + bottom + 1, 0, bottom, right + 1, 1);
        Write(left - 1, top, 0, 0, 1, bottom + 1);
        Write(left + right + 1, top, right, 0, 1, bottom + 1);
        Write(left, top, 0, 0, right + 1, bottom + 1);

        void Write(int x, int y, int fromX, int fromY, int width, int height) =>
            texture.Write(SKRectI.Create(x, y, width, height), pixels.GetAddress(fromX, fromY), pixels.RowBytes);
    }

    void DropUnseen()
    {
        double before = Now - KeepSeconds;
        foreach (var (key, entry) in _entries)
        {
            if (entry.SeenAt >= before || !entry.Area.IsReady)
                continue;
            _entries.Remove(key); // allowed while going through them
            Drop(entry);
        }

        for (int i = _pages.Count - 1; i >= 0; i--)
        {
            if (_pages[i].Pictures > 0)
                continue;
            Forget(_pages[i].Texture);
            _pages.RemoveAt(i);
        }
    }

    void Drop(Entry entry)
    {
        entry.IsDropped = true;
        if (entry.Own != null)
            Forget(entry.Own);
        if (entry.Page == null)
            return;
        entry.Page.Packer.Free(entry.Place);
        entry.Page.Pictures--;
    }

    void Forget(Texture texture)
    {
        Bytes -= texture.Bytes;
        texture.Dispose();
    }
}
