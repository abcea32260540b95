namespace Orvo.Engine.Tests;

using SkiaSharp;

public sealed class PictureAtlasTests
{
    [Fact]
    public void EachPictureHasAPlaceOfItsOwn()
    {
        using var world = new World();
        SKColor[] colors = [SKColors.Red, SKColors.Lime, SKColors.Blue, SKColors.Yellow];
        var atlas = PictureAtlas.Pack("atlas", [.. colors.Select((color, i) => Filled(color, 40 + 30 * i, 90 - 20 * i))], most: 256);

        Assert.All([atlas.Picture.Size.Width, atlas.Picture.Size.Height], side => Assert.InRange(side, 1, 256));
        using var pixels = atlas.Picture.Raster(new RasterSize(atlas.Picture.Size.Width, atlas.Picture.Size.Height));
        Assert.Equal(colors, atlas.Parts.Select(part => pixels.GetPixel((int)(part.MidX * pixels.Width), (int)(part.MidY * pixels.Height))));
    }

    [Fact]
    public void TooManyAreMadeSmaller()
    {
        using var world = new World();
        var atlas = PictureAtlas.Pack("atlas", [.. Enumerable.Range(0, 20).Select(_ => Filled(SKColors.Red, 100, 100))], most: 256);
        Assert.Equal(20, atlas.Parts.Distinct().Count());
        Assert.InRange(atlas.Picture.Size.Width, 1, 256);
    }

    static StoredPicture Filled(SKColor color, int width, int height) => new($"{color}", new SKSizeI(width, height), () =>
    {
        var pixels = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        pixels.Erase(color);
        return pixels;
    });
}
