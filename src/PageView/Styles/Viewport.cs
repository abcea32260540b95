namespace Orvo.Pages;

using System.Text.RegularExpressions;

/// <summary>The part of the page that can be seen at once, in CSS pixels.</summary>
sealed partial record Viewport(float Width, float Height, float PixelsPerUnit = 1)
{
    /// <summary>Pages are written for this width unless they name another; the window scales it.</summary>
    const float UsualWidth = 320, MostWidth = 1280;

    public static Viewport Fit(SKSizeI pixels, IDocument? document)
    {
        string wish = document?.Head?.QuerySelector("meta[name=viewport]")?.GetAttribute("content") ?? "";
        float width = Math.Clamp(CssNumbers.Parse(WidthIn().Match(wish).Groups[1].Value) ?? UsualWidth, UsualWidth, MostWidth);
        return new Viewport(width, pixels.Height * width / pixels.Width, pixels.Width / width);
    }

    public SKRect ToPixels(SKRect area) => SKMatrix.CreateScale(PixelsPerUnit, PixelsPerUnit).MapRect(area);

    [GeneratedRegex(@"(?<![\w-])width\s*=\s*(\d+)")]
    private static partial Regex WidthIn();
}
