namespace Orvo.Pages;

/// <summary>Line heights and baselines (CSS 2, 10.8): how much of a line text and boxes take up above and below the baseline.</summary>
sealed class LineHeights(PageFonts fonts, Viewport view, bool hasQuirk)
{
    /// <summary>In quirks and limited-quirks mode a line that holds only pictures is no higher than they are.</summary>
    public bool HasQuirk => hasQuirk;

    /// <summary>The used <c>line-height</c>.</summary>
    public float Of(ComputedStyle style) => style.Text.LineHeight is var height && float.IsNaN(height) ? fonts.For(style.Text).LineHeight : height;

    /// <summary>How far text reaches above and below its baseline, with its share of the room between lines.</summary>
    public (float Up, float Down) HeightOf(ComputedStyle style, ShapedText? text = null)
    {
        var font = fonts.For(style.Text);
        float height = style.Text.LineHeight;
        if (float.IsNaN(height))
        {
            float gap = font.LineHeight - font.Ascent - font.Descent;
            float half = ToPixelBelow(gap / 2);
            return (Math.Max(font.Ascent + half, text?.Ascent ?? 0), Math.Max(font.Descent + gap - half, text?.Descent ?? 0));
        }

        float above = ToPixelBelow((height - font.Ascent - font.Descent) / 2);
        return (font.Ascent + above, height - font.Ascent - above);
    }

    /// <summary>How far a box in a line reaches above and below the baseline.</summary>
    public (float Up, float Down) HeightOf(Box box)
    {
        float height = box.Height + box.Margin.Down;
        float? line = box switch
        {
            FieldBox { Kind: FieldKind.Area } => null,
            { IsButton: true } => box.LastBaseline ?? box.Height - box.Frame.Bottom,
            { Style.Scrolls: true } and not FieldBox => null,
            { Style.Display: Display.InlineTable or Display.InlineFlex or Display.InlineGrid, IsRuby: false } => box.FirstBaseline,
            _ => box.LastBaseline,
        };
        bool standsOnBorder = box is FieldBox { Kind: not (FieldKind.Area or FieldKind.Gauge) };
        float up = line is { } baseline ? box.Margin.Top + baseline : standsOnBorder ? box.Margin.Top + box.Height : height;
        return (up, height - up);
    }

    /// <summary>How far the baseline of an element lies above that of the element round it.</summary>
    public float RaiseOf(Inline inline)
    {
        var parent = inline.Parent!;
        var font = parent.Font ??= fonts.For(parent.Style.Text);
        return inline.Style.VerticalAlign switch
        {
            VerticalAlign.Sub => -(font.Size / 5 + 1),
            VerticalAlign.Super => font.Size / 3 + 1,
            VerticalAlign.Middle => font.XHeight / 2 - (inline.Up - inline.Down) / 2,
            VerticalAlign.BaselineMiddle => (inline.Down - inline.Up) / 2,
            VerticalAlign.TextTop => font.Ascent - inline.Up,
            VerticalAlign.TextBottom => inline.Down - font.Descent,
            _ => inline.Style.Raise?.In(Of(inline.Style)) ?? 0,
        };
    }

    float ToPixelBelow(float size) => MathF.Floor(size * view.PixelsPerUnit + 0.001f) / view.PixelsPerUnit;
}
