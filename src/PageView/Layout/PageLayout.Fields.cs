namespace Orvo.Pages;

/// <content>Form fields (HTML, Rendering): their size without any rule, and the text in them.</content>
sealed partial class PageLayout
{
    const float ChoiceIndent = 4;

    /// <summary>The width that browsers keep free for a scroll bar in fields of several lines.</summary>
    const float ScrollBar = 15;

    /// <summary>Lays out a field and its text, which is as wide as it wants: the field shows a part of it.</summary>
    float ArrangeField(FieldBox field, float width, float? height)
    {
        float natural = FieldHeight(field);
        float tall = height ?? natural;
        if (field.Kind == FieldKind.Color)
            field.TextLine = field.Frame.Top + tall - 4; // its sample of the colour stands on the line like text
        if (field.Text is not { } text)
            return tall;
        bool wraps = field.Kind == FieldKind.Area;
        Arrange(text, wraps ? width : Math.Max(width, LineWidths(text).Max), null, new Room(width, height));
        Move(field, text, field.Kind == FieldKind.Choice && field.Style.Appearance != "none" ? ChoiceIndent : 0, wraps ? 0 : (tall - text.Height) / 2);
        if (!wraps)
            field.TextLine = field.Frame.Top + (tall - LineHeight(field.Style)) / 2 + HeightOf(field.Style).Up;
        return tall;
    }

    WidthRange FieldWidths(FieldBox field)
    {
        float width = field.Kind switch
        {
            FieldKind.Line => field.PickerWidth ?? LineWidth(field),
            FieldKind.Area => field.NaturalWidth * LetterWidth(field) + ScrollBar,
            _ => field.NaturalWidth,
        };
        width = MathF.Ceiling(width * view.PixelsPerUnit) / view.PixelsPerUnit;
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

    float FieldHeight(FieldBox field) => field.Kind switch
    {
        FieldKind.Area => field.NaturalHeight * LineHeight(field.Style),
        FieldKind.Line => LineHeight(field.Style),
        FieldKind.Choice => fonts.For(field.Style.Text) is var font ? font.Ascent + font.Descent + (field.Style.Appearance == "none" ? 0 : 2) : 0,
        _ => field.NaturalHeight,
    };
}
