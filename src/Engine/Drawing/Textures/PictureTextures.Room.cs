/*
 * Gives finished pixels a texture of their own or a place on a shared page, and takes both back.
 * Place sets the entry's area, which makes it ready to draw. Drop undoes this for entries the
 * caller has already removed from the dictionary. A page's memory returns only when DropUnseen
 * finds no pictures left on it.
 */
namespace Orvo.Engine;

using System.Runtime.InteropServices;

/// <summary>Finds room on the pages, and drops pictures when there is too little.</summary>
sealed partial class PictureTextures
{
    void Place(Entry entry, SKBitmap pixels)
    {
        // Repeating works on whole textures, so such a picture can't share a page.
        if (entry.Key.Repeats || pixels.Width > LargestOnPage || pixels.Height > LargestOnPage)
        {
            entry.Own = NewTexture(pixels.Width, pixels.Height, entry.Key.Repeats);
            Write(entry.Own, SKRectI.Create(pixels.Width, pixels.Height), pixels);
            entry.Area = new TextureArea(entry.Own.Id, SKRect.Create(1, 1));
            return;
        }

        // Two more pixels each way leave room for the rim.
        var page = FindPage(pixels.Width + 2, pixels.Height + 2, out var place);
        page.Pictures++;
        entry.Page = page;
        // The place may be larger than asked for, and is kept whole so that Drop can give all of
        // it back.
        entry.Place = place;
        using var rimmed = WithRim(pixels);
        Write(page.Texture, SKRectI.Create(place.Left, place.Top, rimmed.Width, rimmed.Height), rimmed);
        const float unit = 1f / PageSize;
        // The area leaves out the rim: a picture 100 wide placed at 0 runs from 1/2048 to
        // 101/2048.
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
        // This succeeds on an empty page, as at most 642 of its 2048 pixels are needed each way.
        page.Packer.TryPlace(width, height, out place);
        return page;
    }

    /// <summary>Repeats the outermost pixels: smooth drawing reads a little beyond the edge, and must not find the neighbour there.</summary>
    static SKBitmap WithRim(SKBitmap pixels)
    {
        int width = pixels.Width, height = pixels.Height;
        var rimmed = Picture.NewBitmap(width + 2, height + 2);
        for (int y = 0; y < height + 2; y++)
        {
            // Clamping uses the first and last rows twice, which fills the corners too.
            var from = Row(pixels, Math.Clamp(y - 1, 0, height - 1));
            var to = Row(rimmed, y);
            from.CopyTo(to[1..]);
            to[0] = from[0];
            to[width + 1] = from[^1];
        }

        return rimmed;

        static Span<uint> Row(SKBitmap picture, int y) => MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan().Slice(y * picture.RowBytes, picture.Width * 4));
    }

    void DropDisposed()
    {
        for (int i = _live.Count - 1; i >= 0; i--)
        {
            var entry = _live[i];
            if (entry.Key.Picture is LivePicture { IsDisposed: false })
                continue;
            _live.RemoveAt(i);
            // DropUnseen may have dropped the entry before; dropping it again would subtract its
            // bytes twice.
            if (_entries.Remove(entry.Key))
                Drop(entry);
        }
    }

    public void DropUnseen(double seconds)
    {
        double before = _now - seconds;
        foreach (var (key, entry) in _entries)
        {
            // Pictures still being made stay. With 10 seconds at time 100, one last seen at 89
            // goes and one seen at 90 stays.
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
        // Pictures may still hold this entry as their last find; the mark makes Find look anew and
        // BeginFrame discard late pixels.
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
        // Balances what NewTexture added, so Bytes can be held against MostBytes.
        Bytes -= texture.Bytes;
        texture.Dispose();
    }
}
