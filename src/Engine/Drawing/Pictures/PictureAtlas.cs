namespace Orvo.Engine;

/// <summary>
/// Several pictures in one, each in a place of its own. The drawer packs what is on the screen by itself: this is for those
/// who want to look at a packing, or to keep it.
/// </summary>
public sealed class PictureAtlas
{
    const int SmallestPage = 256, LargestPage = 4096;

    PictureAtlas(Picture picture, SKRect[] parts)
    {
        Picture = picture;
        Parts = parts;
    }

    public Picture Picture { get; }

    /// <summary>The place of each picture, as shares of the whole.</summary>
    public IReadOnlyList<SKRect> Parts { get; }

    /// <summary>Packs pictures into one. They are made smaller when there are too many.</summary>
    /// <param name="most">The greatest width and height of the whole.</param>
    public static PictureAtlas Pack(string name, IReadOnlyList<Picture> pictures, int most)
    {
        most = Math.Clamp(most, 1, LargestPage);
        for (float scale = 1; ; scale /= 2)
        {
            for (int side = Math.Min(SmallestPage, most); side <= most; side = side < most ? Math.Min(most, side * 2) : most + 1)
            {
                if (Place(pictures, scale, side) is { } places)
                    return Draw(name, pictures, places);
            }
        }
    }

    static SKRectI[]? Place(IReadOnlyList<Picture> pictures, float scale, int side)
    {
        var packer = new PagePacker(side);
        var places = new SKRectI[pictures.Count];

        // High ones first: then rows waste little.
        foreach (int i in Enumerable.Range(0, pictures.Count).OrderByDescending(i => pictures[i].Size.Height))
        {
            if (!packer.TryPlace(Scaled(pictures[i].Size.Width), Scaled(pictures[i].Size.Height), out places[i]))
                return null;
        }

        return places;

        int Scaled(int length) => Math.Max(1, (int)(length * scale));
    }

    static PictureAtlas Draw(string name, IReadOnlyList<Picture> pictures, SKRectI[] places)
    {
        int width = places.Select(static place => place.Right).DefaultIfEmpty(1).Max();
        int height = places.Select(static place => place.Bottom).DefaultIfEmpty(1).Max();
        var pixels = Picture.NewBitmap(width, height);
        pixels.Erase(SKColors.Transparent);
        using (var canvas = new SKCanvas(pixels))
        {
            for (int i = 0; i < places.Length; i++)
            {
                var raster = pictures[i].Raster(pictures[i].RasterFor(new SKSize(places[i].Width, places[i].Height), 1));
                using var image = SKImage.FromBitmap(raster);
                canvas.DrawImage(image, places[i], new SKSamplingOptions(SKFilterMode.Linear));
                if (pictures[i] is not LivePicture)
                    raster.Dispose();
            }
        }

        var parts = Array.ConvertAll(places, place =>
            new SKRect(place.Left / (float)width, place.Top / (float)height, place.Right / (float)width, place.Bottom / (float)height));
        return new PictureAtlas(new StoredPicture(name, new SKSizeI(width, height), pixels.Copy), parts);
    }
}
