namespace Orvo.Engine;

/// <summary>
/// A picture as the game knows it: a name, a size, and a source that can make its pixels again at any time. It never needs
/// to be disposed; the drawer keeps what is on the screen and drops the rest.
/// </summary>
public abstract class Picture(string name, SKSizeI size)
{
    public string Name => name;

    /// <summary>The size in pixels of the source. For shapes drawn from outlines it is in layout units.</summary>
    public SKSizeI Size => size;

    /// <summary>Whether its pixels are made at once, on the main thread. All others appear a frame later.</summary>
    internal virtual bool IsQuick => false;

    /// <summary>The textures in which the drawer found it last, so that it needn't search again.</summary>
    internal PictureTextures.Entry? Found { get; set; }

    /// <summary>Chooses the size to make, for a picture that covers so many pixels on the screen.</summary>
    internal abstract RasterSize RasterFor(SKSize shown, float scale);

    /// <summary>Makes the pixels in premultiplied RGBA. Called on any thread.</summary>
    internal abstract SKBitmap Raster(RasterSize size);

    public override string ToString() => Name;

    internal static SKBitmap NewBitmap(int width, int height) => new(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
}
