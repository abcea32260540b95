namespace Orvo.Pages;

/// <summary>Widths at the four sides of a box.</summary>
readonly record struct Edges(float Top, float Right, float Bottom, float Left)
{
    public float Across => Left + Right;

    public float Down => Top + Bottom;

    /// <param name="sides">One to four, clockwise from the top; what is left out is like the opposite side.</param>
    public static Edges Of(Length[] sides, SKSize size)
    {
        var right = sides[sides.Length > 1 ? 1 : 0];
        return new Edges(sides[0].In(size.Height), right.In(size.Width),
            sides[sides.Length > 2 ? 2 : 0].In(size.Height), (sides.Length > 3 ? sides[3] : right).In(size.Width));
    }

    public static Edges operator +(Edges a, Edges b) => new(a.Top + b.Top, a.Right + b.Right, a.Bottom + b.Bottom, a.Left + b.Left);

    public SKRect Inside(SKRect area) =>
        new(area.Left + Left, area.Top + Top, Math.Max(area.Left + Left, area.Right - Right), Math.Max(area.Top + Top, area.Bottom - Bottom));
}
