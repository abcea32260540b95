namespace Orvo.Engine;

/// <summary>A picture from a file, a bundle or a drawing routine.</summary>
/// <param name="decode">Gives the whole picture, on any thread, each time it is needed.</param>
public sealed class StoredPicture(string name, SKSizeI size, Func<SKBitmap> decode) : Picture(name, size)
{
    /// <summary>The widest and highest that every graphics card takes.</summary>
    const int LargestSide = 4096;

    /// <summary>The most pixels that are read. More would take gigabytes, and no honest picture has them.</summary>
    const long MostPixels = 64 << 20;

    /// <summary>Makes a picture of a file, of which only the size is read now. Null when it is no picture. May be called on any thread.</summary>
    /// <param name="data">A file in PNG, JPEG, WebP or GIF.</param>
    public static StoredPicture? From(string name, byte[] data)
    {
        using var copy = SKData.CreateCopy(data); // a stream that holds no picture is freed twice when several threads try one
        using var codec = SKCodec.Create(copy);
        return codec == null || (long)codec.Info.Width * codec.Info.Height > MostPixels ? null : new StoredPicture(name, codec.Info.Size, () => Decode(data));
    }

    /// <summary>Chooses the whole, half of it, a quarter and so on, like mipmaps: small pictures stay smooth and take little room.</summary>
    internal override RasterSize RasterFor(SKSize shown, float scale)
    {
        int halvings = 0;
        for (float share = 0.5f; halvings < 6 && Size.Width * share >= shown.Width && Size.Height * share >= shown.Height; share /= 2)
            halvings++;
        while (Math.Max(Size.Width, Size.Height) >> halvings > LargestSide)
            halvings++;
        return new RasterSize(Math.Max(1, Size.Width >> halvings), Math.Max(1, Size.Height >> halvings));
    }

    internal override SKBitmap Raster(RasterSize size)
    {
        var whole = decode();
        if (whole.Width == size.Width && whole.Height == size.Height && whole is { ColorType: SKColorType.Rgba8888, AlphaType: not SKAlphaType.Unpremul })
            return whole;

        using (whole)
        {
            var picture = NewBitmap(size.Width, size.Height);
            picture.Erase(SKColors.Transparent);
            using var canvas = new SKCanvas(picture);
            using var image = SKImage.FromBitmap(whole);
            canvas.DrawImage(image, SKRect.Create(size.Width, size.Height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            return picture;
        }
    }

    /// <summary>Reads the whole picture. May be called on any thread.</summary>
    public static SKBitmap Decode(byte[] data)
    {
        using var copy = SKData.CreateCopy(data);
        using var codec = SKCodec.Create(copy) ?? throw new InvalidDataException("no picture that can be read");
        var picture = NewBitmap(codec.Info.Width, codec.Info.Height);
        var result = codec.GetPixels(picture.Info, picture.GetPixels());
        if (result == SKCodecResult.Success)
            return picture;
        picture.Dispose();
        throw new InvalidDataException($"the picture is damaged ({result})");
    }
}
