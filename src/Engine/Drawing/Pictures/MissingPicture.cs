namespace Orvo.Engine;

/// <summary>Draws what stands where a picture is missing or broken: clear to see, and nothing else looks like it.</summary>
static class MissingPicture
{
    public static void Draw(SKCanvas canvas, SKSize size)
    {
        using var fill = new SKPaint { Color = new SKColor(0x1D, 0x27, 0x46) };
        using var line = new SKPaint { Color = new SKColor(0xFF, 0x6B, 0x5E), Style = SKPaintStyle.Stroke, StrokeWidth = 1.5f, IsAntialias = true };
        canvas.DrawRect(0, 0, size.Width, size.Height, fill);
        canvas.DrawRect(0.75f, 0.75f, size.Width - 1.5f, size.Height - 1.5f, line);
        canvas.DrawLine(0, 0, size.Width, size.Height, line);
        canvas.DrawLine(size.Width, 0, 0, size.Height, line);
    }
}
