namespace Orvo.Host;

using Orvo.Art;
using Orvo.Engine;
using SkiaSharp;

/// <summary>Lets templates and code name the shapes of <c>assets/Art/shapes.txt</c>: <c>sprite="ui/button"</c>.</summary>
static class ArtPictures
{
    public static Picture? Find(string name) => VectorShape.Find(name) is not { } shape ? null
        : new ShapePicture(name, new SKSizeI((int)MathF.Ceiling(shape.Size.Width), (int)MathF.Ceiling(shape.Size.Height)), Painter(shape))
        {
            Ends = shape.Ends,
            Margin = Math.Max(0, shape.Margin),
        };

    static Action<SKCanvas, SKSize> Painter(VectorShape shape) =>
        (canvas, size) => shape.Draw(canvas, SKRect.Create(size), SKColors.White);
}
