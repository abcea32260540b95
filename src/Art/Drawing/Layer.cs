namespace Orvo.Art;

using System.Runtime.InteropServices;

/// <summary>Draws pictures on their own transparent ground.</summary>
static class Layer
{
    public static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);
    public static readonly SKSamplingOptions Shrink = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    public static SKImage Draw(int width, int height, Action<SKCanvas> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Clear(SKColors.Transparent);
        draw(surface.Canvas);
        return surface.Snapshot();
    }

    /// <summary>
    /// Draws a picture full of soft light. Files keep transparency without loss, and such light has another one at each pixel: with
    /// steps too small to see they take half the room.
    /// </summary>
    public static SKImage DrawCompact(int width, int height, Action<SKCanvas> draw)
    {
        byte[] steps = [0, 7, 15, 25, 37, 52, 70, 92, 118, 148, 182, 218, 255];
        byte[] same = [.. Enumerable.Range(0, 256).Select(value => (byte)value)];
        byte[] nearest = [.. same.Select(alpha => steps.MinBy(step => Math.Abs(step - alpha)))];
        using var filter = SKColorFilter.CreateTable(nearest, same, same, same);
        using var paint = new SKPaint { ColorFilter = filter };
        using var exact = Draw(width, height, draw);
        return Draw(width, height, canvas => canvas.DrawImage(exact, 0, 0, Smooth, paint));
    }

    /// <summary>Computes a picture pixel by pixel.</summary>
    public static SKImage Paint(int width, int height, Func<int, int, SKColor> colourAt)
    {
        var pixels = new SKColor[width * height];
        for (int i = 0; i < pixels.Length; i++)
            pixels[i] = colourAt(i % width, i / width);
        return SKImage.FromPixelCopy(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Unpremul), MemoryMarshal.AsBytes(pixels.AsSpan()));
    }

    public static SKImage Resize(SKImage picture, int width, int height) =>
        Draw(width, height, canvas => canvas.DrawImage(picture, new SKRect(0, 0, width, height), Shrink));

    /// <summary>
    /// Draws wide blurs at a third of the size, where blurring costs a ninth, and then stretches them. Draw and blur as if it were
    /// full size.
    /// </summary>
    public static void DrawSoft(SKCanvas target, SKRect area, SKBlendMode blend, Action<Ink> draw)
    {
        const float part = 1 / 3f;
        using var soft = Draw((int)MathF.Ceiling(area.Width * part), (int)MathF.Ceiling(area.Height * part), canvas =>
        {
            canvas.Scale(part);
            canvas.Translate(-area.Left, -area.Top);
            draw(new Ink(canvas));
        });
        using var brush = Brush.Picture(blend);
        target.DrawImage(soft, SKRect.Create(area.Left, area.Top, soft.Width / part, soft.Height / part), Smooth, brush);
    }
}
