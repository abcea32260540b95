namespace Orvo.Pages;

using SkiaSharp;

/// <summary>Widths at the four sides of a box.</summary>
readonly record struct Edges(float Top, float Right, float Bottom, float Left)
{
    public float Across => Left + Right;

    public float Down => Top + Bottom;

    public static Edges operator +(Edges a, Edges b) => new(a.Top + b.Top, a.Right + b.Right, a.Bottom + b.Bottom, a.Left + b.Left);

    public SKRect Inside(SKRect area) => new(area.Left + Left, area.Top + Top, Math.Max(area.Left + Left, area.Right - Right), Math.Max(area.Top + Top, area.Bottom - Bottom));
}
