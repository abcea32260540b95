namespace Orvo.Engine;

/// <summary>A picture drawn from outlines at the very size it is shown in, so that it is always crisp: icons, buttons, panels.</summary>
/// <param name="size">The natural size in layout units.</param>
/// <param name="draw">Fills a rectangle of the given size; the canvas counts in layout units, y down.</param>
public sealed class ShapePicture(string name, SKSizeI size, Action<SKCanvas, SKSize> draw) : Picture(name, size)
{
    /// <summary>
    /// The width of the left and right end, in units, when all between them is even and may be stretched: a growing gauge
    /// needs no new pixels then. 0 draws the whole.
    /// </summary>
    public float Ends { get; init; }

    /// <summary>The room for shadow and glow outside the rectangle on all sides, in units.</summary>
    public float Margin { get; init; }

    internal override bool IsQuick => true;

    /// <summary>Finds the margin in whole pixels.</summary>
    internal int MarginFor(float scale) => (int)MathF.Ceiling(Margin * scale);

    internal override RasterSize RasterFor(SKSize shown, float scale) => new(
        Math.Clamp((int)MathF.Round(shown.Width), 1, 4096), Math.Clamp((int)MathF.Round(shown.Height), 1, 4096), scale);

    internal override SKBitmap Raster(RasterSize size)
    {
        var picture = NewBitmap(size.Width, size.Height);
        picture.Erase(SKColors.Transparent);
        using var canvas = new SKCanvas(picture);
        int margin = MarginFor(size.Scale);
        canvas.Translate(margin, margin);
        canvas.Scale(size.Scale);
        draw(canvas, new SKSize((size.Width - 2 * margin) / size.Scale, (size.Height - 2 * margin) / size.Scale));
        return picture;
    }
}
