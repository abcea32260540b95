/*
 * Builds Skia's round rectangles from the corner radii of a style. Outer and inner edge share one
 * calculation, in which the outer edge has borders of zero width. Radii are measured on the outer
 * box and shrunk together if they do not fit; only then are the border widths taken off.
 */
namespace Orvo.Pages;

/// <summary>Boxes with round corners.</summary>
static class Corners
{
    public static SKRoundRect Of(ComputedStyle style, SKRect area) => Of(style, area, default);

    /// <summary>Finds the inner edge of a border, whose corners are less round.</summary>
    public static SKRoundRect Inside(ComputedStyle style, SKRect area, Edges edges) => Of(style, area, edges);

    static SKRoundRect Of(ComputedStyle style, SKRect area, Edges edges)
    {
        var inner = edges.Inside(area);
        float topLeft = style.RadiusTopLeft.In(area.Width), topRight = style.RadiusTopRight.In(area.Width);
        float bottomRight = style.RadiusBottomRight.In(area.Width), bottomLeft = style.RadiusBottomLeft.In(area.Width);
        if (topLeft + topRight + bottomRight + bottomLeft == 0)
            return new SKRoundRect(inner);

        // Shares count of both sides, so corners may be higher than wide.
        SKPoint Radius(Length length, float across) => new(across, length.Share != 0 ? length.In(area.Height) : across);
        SKPoint[] radii = [Radius(style.RadiusTopLeft, topLeft), Radius(style.RadiusTopRight, topRight),
            Radius(style.RadiusBottomRight, bottomRight), Radius(style.RadiusBottomLeft, bottomLeft)];
        // One factor for all corners keeps their proportions. A box of 100 by 40 with radii of 30
        // gets 40 / 60, so they become 20. The 0.01 avoids a division by zero on sides without
        // radii.
        float scale = Math.Min(1, Math.Min(
            Math.Min(area.Width / Math.Max(0.01f, radii[0].X + radii[1].X), area.Width / Math.Max(0.01f, radii[2].X + radii[3].X)),
            Math.Min(area.Height / Math.Max(0.01f, radii[0].Y + radii[3].Y), area.Height / Math.Max(0.01f, radii[1].Y + radii[2].Y))));
        // A radius of 20 behind a border of 5 leaves 15; a border thicker than the radius leaves a
        // sharp corner.
        SKPoint Less(SKPoint radius, float across, float down) => new(Math.Max(0, radius.X * scale - across), Math.Max(0, radius.Y * scale - down));
        var shape = new SKRoundRect();
        shape.SetRectRadii(inner, [Less(radii[0], edges.Left, edges.Top), Less(radii[1], edges.Right, edges.Top),
            Less(radii[2], edges.Right, edges.Bottom), Less(radii[3], edges.Left, edges.Bottom)]);
        return shape;
    }
}
