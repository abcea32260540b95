namespace Orvo.Pages;

/// <summary>Form fields (HTML, Rendering): their size without any rule, and the text in them.</summary>
sealed class FieldLayout(PageLayout layout, PageFonts fonts)
{
    const float ChoiceIndent = 4;

    /// <summary>The width that browsers keep free for a scroll bar in fields of several lines.</summary>
    const float ScrollBar = 15;

    /// <summary>Lays out a field and its text, which is as wide as it wants: the field shows a part of it.</summary>
    public float Arrange(FieldBox field, float width, in HeightRange height)
    {
        float tall = height.Limit(height.Definite ?? FieldHeight(field));
        if (field.Kind == FieldKind.Color)
            field.TextLine = field.Frame.Top + Math.Max(tall - 4, tall / 2 + 2); // its sample of the colour stands on the line like text
        if (field.Text is not { } text)
            return tall;
        var room = new Room(width, height.Definite);
        if (field.Kind == FieldKind.Area)
        {
            layout.Arrange(text, width, null, room);
            field.Place(text, 0, 0);
            return tall;
        }

        layout.Arrange(text, Math.Max(width, layout.Lines.Widths(text).Max), null, room);
        bool isChoice = field.Kind == FieldKind.Choice;
        float Middle(float line) => isChoice ? Math.Max(0, (tall - line) / 2) : (tall - line) / 2;
        field.Place(text, isChoice && field.Style.Appearance != "none" ? ChoiceIndent : 0, Middle(text.Height));
        field.TextLine = field.Frame.Top + Middle(layout.LineHeights.Of(field.Style)) + layout.LineHeights.HeightOf(field.Style).Up;
        return tall;
    }

    public WidthRange Widths(FieldBox field)
    {
        float width = field.Kind switch
        {
            FieldKind.Line => LineWidth(field) + field.ButtonWidth,
            FieldKind.Area => field.NaturalWidth * LetterWidth(field) + (field.Style.OverflowY == Overflow.Hidden ? 0 : ScrollBar),
            _ => field.NaturalWidth,
        };
        if (field.Kind != FieldKind.Date)
            width = MathF.Ceiling(width * layout.View.PixelsPerUnit) / layout.View.PixelsPerUnit;
        return new WidthRange(width, width);
    }

    /// <summary>A field for files has the same width whatever it shows.</summary>
    public WidthRange FileWidth(Box box)
    {
        float width = MathF.Ceiling(34 * fonts.For(box.Style.Text).Measure("0"));
        return new WidthRange(width, width);
    }

    /// <summary>Finds the width of a field's line: room for as many letters of common width as the field asks for, and one wide one.</summary>
    float LineWidth(FieldBox field)
    {
        float letter = LetterWidth(field);
        var font = fonts.For(field.Style.Text);
        float extra = HasUnsureWidths(field.Style.Text.Family, font) ? 0 : font.WidestLetter - letter;
        return letter * field.NaturalWidth + Math.Max(0, extra);
    }

    /// <summary>
    /// Whether letters are measured by the zero. Browsers don't trust what some old fonts say of their widths, nor those with mostly
    /// Chinese signs.
    /// </summary>
    static bool HasUnsureWidths(string families, FontFace font) => font.AverageWidth > 1.7f * font.Measure("0")
        || CssText.Split(families, ',') is [var first, ..]
            && CssText.Unquote(first).ToLowerInvariant() is "times" or "helvetica" or "courier" or "geneva" or "monaco";

    float LetterWidth(FieldBox field)
    {
        var font = fonts.For(field.Style.Text);
        return HasUnsureWidths(field.Style.Text.Family, font) ? font.Measure("0") : Math.Max(font.AverageWidth, fonts.Round(font.AverageWidth));
    }

    float ChoiceHeight(ComputedStyle style)
    {
        var font = fonts.For(style.Text);
        float line = float.IsNaN(style.Text.LineHeight) ? font.Ascent + font.Descent : style.Text.LineHeight;
        return style.Appearance == "none" ? line : line + 2;
    }

    float FieldHeight(FieldBox field) => field.Kind switch
    {
        FieldKind.Area => field.NaturalHeight * layout.LineHeights.Of(field.Style),
        FieldKind.Line when field.Style.Text.LineHeight <= field.Style.Text.Size => fonts.For(field.Style.Text).LineHeight, // letters stay whole
        FieldKind.Line => layout.LineHeights.Of(field.Style),
        FieldKind.Date => Math.Max(layout.LineHeights.Of(field.Style) + 2, field.NaturalHeight),
        FieldKind.Choice => ChoiceHeight(field.Style),
        _ => field.NaturalHeight,
    };
}
