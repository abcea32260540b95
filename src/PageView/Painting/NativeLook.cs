namespace Orvo.Pages;

/// <summary>Fields and buttons that the page gives no look of their own have thin grey lines and slightly round corners.</summary>
static class NativeLook
{
    static readonly SKColor Line = new(0xFF767676), Face = new(0xFFEFEFEF);

    /// <returns>The colour of its inside; nothing for boxes that look as the page says.</returns>
    public static SKColor? FaceOf(Box box)
    {
        var style = box.Style;
        if (!IsPlain(style))
            return null;
        var border = style.BorderTop;
        return box switch
        {
            FieldBox { Kind: FieldKind.Line or FieldKind.Date or FieldKind.Area } =>
                border.Color == Line && style.BackgroundColor == SKColors.White ? SKColors.White : null,
            FieldBox { Kind: FieldKind.Choice } =>
                border == new BorderSide(1, BorderStyle.Solid, Line) && style.BackgroundColor == Face ? SKColors.White : null,
            { Element: null or { LocalName: "button" or "input" } } => IsButton(style) ? Face : null,
            _ => null,
        };
    }

    /// <summary>Whether a button has the browser's own look.</summary>
    public static bool IsButton(ComputedStyle style) => IsPlain(style) && style.BorderTop.Style == BorderStyle.Outset && style.BackgroundColor == Face;

    static bool IsPlain(ComputedStyle style) => style.RadiusTopLeft == default && style.BackgroundImages.Length == 0 && style.Appearance != "none"
        && style.BorderBottom == style.BorderTop && style.BorderLeft == style.BorderTop;

    public static void Paint(SKCanvas canvas, SKRect area, SKColor face)
    {
        using var paint = new SKPaint { Color = face, IsAntialias = true };
        var shape = new SKRoundRect(area, 2.5f);
        canvas.DrawRoundRect(shape, paint);
        shape.Deflate(0.5f, 0.5f);
        paint.Color = Line;
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = 1;
        canvas.DrawRoundRect(shape, paint);
    }
}
