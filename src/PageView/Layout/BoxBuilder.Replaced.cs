/*
 * Makes the boxes of elements whose look isn't built from their child nodes: pictures, form
 * fields, gauges and progress bars. Build calls BuildReplaced once the counters of an element are
 * changed; a box settles the matter, while null sends the element on to be built from its content.
 * TextInstead serves both ways: inputs that it has words for are passed over here, and AddInside
 * later writes those words into an ordinary box. Styles are shared between boxes, so a method that
 * alters one works on a copy.
 */
namespace Orvo.Pages;

using AngleSharp.Html.Dom;

sealed partial class BoxBuilder
{
    /// <summary>Whether an element is a box even if it stands in the text like a word.</summary>
    static bool IsBoxInText(IElement element) =>
        element.LocalName is "img" or "svg" or "video" or "canvas" or "iframe" or "embed"
            or "object" or "audio" or "input" or "button" or "select" or "textarea" or "progress" or "meter";

    /// <summary>Boxes that are not made of their children.</summary>
    Box? BuildReplaced(IElement element, ComputedStyle style)
    {
        // The order of the cases matters: picture buttons and tick boxes without a native look
        // must be caught before the general case for inputs, which would turn them into fields.
        switch (element)
        {
            case IHtmlImageElement image:
                return BuildPicture(image, style, AddressOf(image), image.AlternativeText ?? "");
            case IHtmlInputElement { Type: "image" } button:
                return BuildPicture(button, style, button.GetAttribute("src") ?? "", button.AlternativeText ?? "Submit");
            case IHtmlInputElement { Type: "checkbox" or "radio" } when style.Appearance == "none":
                return null; // the page draws it like any other box
            // If no style comes back for the filled part, the element falls through to the plain
            // gauge in the default case.
            case IHtmlProgressElement progress when styles.Resolve(element, style, "progress-value") is { } filling:
                return BuildProgress(progress, style, filling);
            // Buttons and file inputs have words of their own, so they fail this test, match
            // nothing further down and come back as null.
            case IHtmlInputElement input when TextInstead(element) == null:
                return BuildInput(input, style);
            case IHtmlTextAreaElement area:
                return new FieldBox(element, style, FieldKind.Area)
                {
                    Text = FieldText(element, style, area.Value, area.Placeholder),
                    NaturalWidth = area.Columns > 0 ? area.Columns : 20,
                    NaturalHeight = area.Rows > 0 ? area.Rows : 2,
                };
            // Lists that are multiple or show several rows don't match and end up as null, so
            // Build makes boxes of their options and sets Rows.
            case IHtmlSelectElement { IsMultiple: false, Size: <= 1 } select:
                return BuildChoice(select, style);
            default:
                return element.LocalName switch
                {
                    "progress" or "meter" => new FieldBox(element, style, FieldKind.Gauge),
                    "svg" => new PictureBox(element, style, null, SvgDrawing.SizeOf(element))
                    {
                        Shape = SvgDrawing.ViewBox(element) is { } view ? view.Width / view.Height : null,
                    },
                    "canvas" => new PictureBox(element, style, null,
                        new SKSize(CssNumbers.Int(element.GetAttribute("width")) ?? 300, CssNumbers.Int(element.GetAttribute("height")) ?? 150)),
                    "video" or "iframe" or "embed" => new PictureBox(element, style, null, null),
                    "audio" => new PictureBox(element, style, null, new SKSize(300, 54)),
                    _ => null,
                };
        }
    }

    /// <summary>
    /// The size comes from the picture itself at the text's zoom, or else from the attributes of an
    /// img. A picture button isn't an IHtmlImageElement, so the cast gives null and its size stays
    /// open.
    /// </summary>
    Box BuildPicture(IHtmlElement image, ComputedStyle style, string address, string words)
    {
        var picture = pictures.Find(address);
        if (!picture.IsBroken)
            return new PictureBox(image, style, picture.Image, picture.SizeAt(style.Text.Zoom) ?? SizeFromAttributes(image as IHtmlImageElement));

        // Words stand in for pictures that can't be had, and within text take the room that they need.
        if (style.Display == Display.Inline)
        {
            // A size that the page sets is kept only if there are no words and both measures are
            // numbers; otherwise words would be forced into a frame meant for the picture.
            style = style.With(Display.InlineBlock);
            if (words != "" || !style.Width.IsNumber || !style.Height.IsNumber)
                style.Width = style.Height = Length.Auto;
        }

        var box = new Box(image, style);
        var content = new BoxContent(box);
        // Words get an icon beside them, and so does an address without any alt attribute. An
        // image with alt="" stays empty, as the page declares that it says nothing.
        if (words != "" || address != "" && !image.HasAttribute("alt"))
        {
            // The icon has a fresh style with only the text settings, so it doesn't repeat the
            // width, border or margin of the image. As a float it lets the words flow beside it.
            var icon = new ComputedStyle { Text = style.Text, Display = Display.Block, Float = FloatSide.Left };
            content.AddAside(new PictureBox(image, icon, null, new SKSize(16, 16)), content.Root);
        }

        content.Add(new TextItem(content.Root, words));
        content.EndParagraph();
        return box;
    }

    /// <summary>The first of the pictures that a page offers for this view.</summary>
    string AddressOf(IHtmlImageElement image)
    {
        // Outside a picture element there are no offers, and the image's own attributes decide.
        var offers = image.ParentElement is { LocalName: "picture" } choice ? choice.Children.Where(child => child.LocalName == "source") : [];
        var source = offers.FirstOrDefault(offer => offer.GetAttribute("type") != "image/avif" && MediaQuery.Fits(offer.GetAttribute("media") ?? "", view));
        // Takes the first address of a srcset and ignores the sizes and densities: both "a.png 1x,
        // b.png 2x" and "a.png, b.png 2x" give "a.png". The comma is trimmed because the split is
        // at spaces only.
        static string? First(IElement? element) => element?.GetAttribute("srcset")?.Trim().Split(' ')[0].TrimEnd(',');
        // A fitting source wins over src, and the image's own srcset counts only if it has no src.
        return First(source) ?? image.GetAttribute("src") ?? First(image) ?? "";
    }

    /// <summary>So the page does not jump when the picture comes.</summary>
    static SKSize? SizeFromAttributes(IHtmlImageElement? image) =>
        image is { DisplayWidth: > 0, DisplayHeight: > 0 } && image.HasAttribute("width") && image.HasAttribute("height")
            ? new SKSize(image.DisplayWidth, image.DisplayHeight)
            : null;

    /// <summary>
    /// NaturalWidth has a unit that depends on the kind: a number of letters for lines of text (20
    /// if the page names none) and for areas, but pixels for the native fields, dates and choices.
    /// A password becomes one dot for each character before it reaches the paragraph, so the box
    /// never holds its letters.
    /// </summary>
    FieldBox BuildInput(IHtmlInputElement input, ComputedStyle style) => input.Type switch
    {
        "checkbox" => NativeField(input, WithoutFrame(style), FieldKind.Tick, 13, 13),
        "radio" => NativeField(input, WithoutFrame(style), FieldKind.Radio, 13, 13),
        "range" => NativeField(input, style, FieldKind.Slider, 129, 16),
        "color" => NativeField(input, style, FieldKind.Color, 6, 10),
        "date" or "time" or "month" or "week" or "datetime-local" => BuildDate(input, style),
        var type => new FieldBox(input, style, FieldKind.Line)
        {
            Text = FieldText(input, style, type == "password" ? new string('•', input.Value.Length) : input.Value, input.Placeholder),
            NaturalWidth = NumberLength(input) ?? (input.Size > 0 ? input.Size : 20),
            ButtonWidth = NumberLength(input) == null ? 0 : 15,
        },
    };

    /// <summary>
    /// Width and height are given for a zoom of 1 and grow with the zoom of the text.
    /// </summary>
    static FieldBox NativeField(IElement input, ComputedStyle style, FieldKind kind, float width, float height) =>
        new(input, style, kind) { NaturalWidth = width * style.Text.Zoom, NaturalHeight = height * style.Text.Zoom };

    /// <summary>The letters of the longest number that fits between the limits of a field for numbers, if it has both.</summary>
    static int? NumberLength(IHtmlInputElement input)
    {
        // One limit alone gives null, and BuildInput then falls back to the size attribute and
        // leaves out the room for the button.
        if (input is not { Type: "number", Minimum: { Length: > 0 } least, Maximum: { Length: > 0 } most })
            return null;
        // The step adds its decimal point and what follows it. With limits "0" and "100" and a
        // step of "0.25" that is 3 + (4 - 1) = 6 letters, enough for "100.25". A minus sign counts
        // as a letter, too.
        string step = input.Step ?? "";
        return Math.Max(least.Length, most.Length) + (step.Contains('.') ? step.Length - step.IndexOf('.') : 0);
    }

    /// <summary>Dates and times have room for their longest value, each part of which has a padding of 1 pixel, and for a button behind it.</summary>
    FieldBox BuildDate(IHtmlInputElement input, ComputedStyle style)
    {
        // The patterns are only measured, never shown; the number beside each says how many parts
        // it has, such as 3 for month, day and year.
        var (longest, parts) = input.Type switch
        {
            "date" => ("mm/00/000000", 3),
            "time" => ("00:00\u202fAM", 3),
            "month" => ("September 000000", 2),
            "week" => ("Week 00, 000000", 2),
            _ => ("mm/00/000000, 00:00\u202fAM", 6),
        };
        bool isTime = input.Type == "time";
        // Each part has 1 pixel on both sides, hence 2 for each: a date that measures 80.3 needs
        // 80.3 + 6, rounded up to 87.
        float value = MathF.Ceiling(fonts.For(style.Text).Measure(longest) + parts * 2);
        // At a text size of 16 the button takes 22.8 pixels in a time field and 20 in the others.
        // The same number is the height of the field.
        float button = isTime ? style.Text.Size * 1.05f + 6 : style.Text.Size + 4;
        return new FieldBox(input, style, FieldKind.Date)
        {
            Text = FieldText(input, style, input.Value, null),
            NaturalWidth = value + (isTime ? 8 : 0) + button,
            NaturalHeight = button,
        };
    }

    /// <summary>Boxes to tick have the browser's own look, which knows neither border nor padding.</summary>
    static ComputedStyle WithoutFrame(ComputedStyle style)
    {
        // The style may belong to other boxes as well, so the frame is taken off a copy.
        var own = style.Copy();
        own.PaddingTop = own.PaddingRight = own.PaddingBottom = own.PaddingLeft = default;
        own.BorderTop = own.BorderRight = own.BorderBottom = own.BorderLeft = default;
        return own;
    }

    FieldBox BuildChoice(IHtmlSelectElement select, ComputedStyle style)
    {
        // A list with appearance "none" loses the native look: it keeps the page's line height and
        // gets no 20 pixels for an arrow.
        bool hasArrow = style.Appearance != "none";
        if (hasArrow)
            style = style.WithFontsLineHeight();
        var font = fonts.For(style.Text);
        const string InGroup = "    ";
        // The widest option sets the width, whichever is chosen, so the field doesn't change its
        // size with the choice. Options in a group are measured with their indent. DefaultIfEmpty
        // is needed because Max throws on a list without options.
        float widest = select.Options
            .Select(option => font.Measure((option.ParentElement is IHtmlOptionsGroupElement ? InGroup : "") + option.Label!.Trim()))
            .DefaultIfEmpty(0).Max();
        // Shows the first selected option, or else the first one, or else an empty text.
        return new FieldBox(select, style, FieldKind.Choice)
        {
            Text = FieldText(select, style, (select.SelectedOptions.FirstOrDefault() ?? select.Options.FirstOrDefault())?.Label?.Trim() ?? "", null),
            NaturalWidth = widest + (hasArrow ? 20 : 0),
        };
    }

    /// <summary>A gauge in the page's own look: a box for its track, and one in it for what is filled.</summary>
    Box BuildProgress(IHtmlProgressElement progress, ComputedStyle style, ComputedStyle filling)
    {
        // The second number of a Length is a share of the room, so 0.4 makes a part 40% wide, and
        // a height of 1 fills the box round it. Clamp also handles a bar without a value: HTML
        // gives it the position -1, which becomes an empty bar.
        static Box Part(ComputedStyle style, double share)
        {
            var own = style.With(Display.Block);
            own.Width = new Length(0, (float)Math.Clamp(share, 0, 1));
            own.Height = new Length(0, 1);
            return new Box(null, own);
        }

        var box = new Box(progress, style);
        // Without a style of the page the track starts from the initial one. Part copies it before
        // setting the size, so the shared initial style stays as it is.
        var track = Part(styles.Resolve(progress, style, "progress-bar") ?? ComputedStyle.Initial, 1);
        track.Add(Part(filling, progress.Position));
        box.Add(track);
        return box;
    }

    /// <summary>
    /// Makes the single paragraph that a field shows: its value, or the hint while the value is
    /// empty. A null hint means that the field has none, and an empty value then gives an empty
    /// text.
    /// </summary>
    Paragraph FieldText(IElement field, ComputedStyle style, string value, string? hint)
    {
        bool showsHint = value == "" && !string.IsNullOrEmpty(hint);
        var own = style.ForText;
        if (showsHint)
        {
            // The copy made by With allows the colour to be changed below without touching the
            // field's own text.
            own = (styles.Resolve(field, style, "placeholder") ?? own).With(Display.Block);
            // A hint in the same colour as the field's text turns grey, so that it isn't taken for
            // a value. A different colour set by the page stays.
            if (own.Text.Color == style.Text.Color)
                own.Text.Color = new SKColor(0xFF757575);
        }

        var text = new Paragraph(own);
        text.Items.Add(new TextItem(new Inline(field, own, null), showsHint ? hint! : value));
        return text;
    }

    /// <summary>A text that shows nothing, but is as high as a line.</summary>
    const string EmptyLine = "\u200b";

    /// <summary>The words on buttons that have no content.</summary>
    static string? TextInstead(IElement element) => element is IHtmlInputElement input
        ? input.Type switch
        {
            "submit" or "reset" or "button" => input.GetAttribute("value") switch
            {
                null => input.Type == "button" ? EmptyLine : input.Type == "submit" ? "Submit" : "Reset",
                "" => EmptyLine,
                var text => text,
            },
            "file" => "No file chosen",
            _ => null,
        }
        : null;
}
