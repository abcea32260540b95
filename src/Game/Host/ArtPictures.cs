namespace Orvo.Host;

using Orvo.Art;
using SkiaSharp;

/// <summary>Lets templates and code name the pictures of the art library: <c>sprite="ui/button"</c>.</summary>
static class ArtPictures
{
    /// <summary>Finds pictures that the build has drawn. One that it has left out is drawn once, in the background; its place stays empty until then.</summary>
    public static Func<string, Picture?> Drawn(string folder)
    {
        var store = new PictureStore(ProgramFolders.Art, folder);
        return name => PictureStore.SizeOf(name) is { } size ? new StoredPicture(name, size, () => StoredPicture.Decode(store.Find(name)!)) : null;
    }

    /// <summary>Finds a shape of <c>assets/Art/shapes</c>, crisp at any size.</summary>
    public static Picture? Find(string name) => VectorShape.Find(name) is not { } shape ? null
        : new ShapePicture(name, new SKSizeI((int)MathF.Ceiling(shape.Size.Width), (int)MathF.Ceiling(shape.Size.Height)), Painter(shape))
        {
            Ends = shape.Ends,
            Margin = Math.Max(0, shape.Margin),
        };

    /// <summary>Draws the window's icon.</summary>
    public static SKBitmap DrawIcon()
    {
        const int size = 128;
        var icon = new SKBitmap(size, size, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        VectorShape.Find("ui/app-icon")!.Draw(surface.Canvas, SKRect.Create(size, size), SKColors.White);
        surface.ReadPixels(icon.Info, icon.GetPixels(), icon.RowBytes, 0, 0);
        return icon;
    }

    static Action<SKCanvas, SKSize> Painter(VectorShape shape) =>
        (canvas, size) => shape.Draw(canvas, SKRect.Create(size), SKColors.White);
}
