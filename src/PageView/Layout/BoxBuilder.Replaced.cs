namespace Orvo.Pages;

using AngleSharp.Html.Dom;

sealed partial class BoxBuilder
{
    static bool IsReplaced(IElement element) =>
        element.LocalName is "img" or "svg" or "video" or "canvas" or "iframe" or "embed"
            or "object" or "audio" or "input" or "select" or "textarea" or "progress" or "meter";

    /// <summary>Boxes that are not made of their children.</summary>
    Box? BuildReplaced(IElement element, ComputedStyle style)
    {
        switch (element)
        {
            case IHtmlImageElement image:
                return BuildPicture(image, style);
            case IHtmlInputElement { Type: "image" } button:
                var picture = pictures.Find(button.GetAttribute("src") ?? "");
                return new PictureBox(element, style, picture.Image, picture.Size);
            case IHtmlInputElement { Type: "checkbox" or "radio" } when style.Appearance == "none":
                return null; // the page draws it like any other box
            case IHtmlProgressElement progress when styles.Resolve(element, style, "progress-value") is { } filling:
                return BuildProgress(progress, style, filling);
            case IHtmlInputElement input when TextInstead(element) == null:
                return BuildInput(input, style);
            case IHtmlTextAreaElement area:
                return new FieldBox(element, style, FieldKind.Area)
                {
                    Text = FieldText(element, style, area.Value, area.Placeholder),
                    NaturalWidth = area.Columns > 0 ? area.Columns : 20,
                    NaturalHeight = area.Rows > 0 ? area.Rows : 2,
                };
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

    Box BuildPicture(IHtmlImageElement image, ComputedStyle style)
    {
        var picture = pictures.Find(AddressOf(image));
        if (!picture.IsBroken)
            return new PictureBox(image, style, picture.Image, picture.SizeAt(style.Text.Zoom) ?? SizeFromAttributes(image));

        // Words stand in for pictures that can't be had.
        var box = new Box(image, style.Display == Display.Inline ? style.With(Display.InlineBlock) : style);
        var content = new BoxContent(box);
        if (image.GetAttribute("alt") != "")
            content.Add(new BoxItem(content.Root, new PictureBox(image, new ComputedStyle { Text = style.Text }, null, new SKSize(16, 16))));
        content.Add(new TextItem(content.Root, image.AlternativeText ?? ""));
        content.EndParagraph();
        return box;
    }

    /// <summary>The first of the pictures that a page offers for this view.</summary>
    string AddressOf(IHtmlImageElement image)
    {
        var offers = image.ParentElement is { LocalName: "picture" } choice ? choice.Children.Where(child => child.LocalName == "source") : [];
        var source = offers.FirstOrDefault(offer => offer.GetAttribute("type") != "image/avif" && MediaQuery.Fits(offer.GetAttribute("media") ?? "", view));
        static string? First(IElement? element) => element?.GetAttribute("srcset")?.Trim().Split(' ')[0].TrimEnd(',');
        return First(source) ?? image.GetAttribute("src") ?? First(image) ?? "";
    }

    /// <summary>So the page does not jump when the picture comes.</summary>
    static SKSize? SizeFromAttributes(IHtmlImageElement image) =>
        image.DisplayWidth > 0 && image.DisplayHeight > 0 && image.HasAttribute("width") && image.HasAttribute("height")
            ? new SKSize(image.DisplayWidth, image.DisplayHeight)
            : null;

    FieldBox BuildInput(IHtmlInputElement input, ComputedStyle style) => input.Type switch
    {
        "checkbox" => new FieldBox(input, WithoutFrame(style), FieldKind.Tick) { NaturalWidth = 13, NaturalHeight = 13 },
        "radio" => new FieldBox(input, WithoutFrame(style), FieldKind.Radio) { NaturalWidth = 13, NaturalHeight = 13 },
        "range" => new FieldBox(input, style, FieldKind.Slider) { NaturalWidth = 129, NaturalHeight = 16 },
        "color" => new FieldBox(input, style, FieldKind.Color) { NaturalWidth = 44, NaturalHeight = 23 },
        var type => new FieldBox(input, style, FieldKind.Line)
        {
            Text = FieldText(input, style, type == "password" ? new string('•', input.Value.Length) : input.Value, input.Placeholder),
            NaturalWidth = input.Size > 0 ? input.Size : 20,
            PickerWidth = PickerWidth(type, style.Text.Size),
        },
    };

    /// <summary>Dates and times are as wide as their longest value, with a button behind it.</summary>
    static float? PickerWidth(string type, float fontSize) => type switch
    {
        "date" => 8.2f * fontSize + 7,
        "time" => 5.85f * fontSize + 17,
        "month" => 10.6f * fontSize + 5,
        "week" => 10 * fontSize + 5,
        "datetime-local" => 14.2f * fontSize + 13,
        _ => null,
    };

    /// <summary>Boxes to tick have the browser's own look, which knows neither border nor padding.</summary>
    static ComputedStyle WithoutFrame(ComputedStyle style)
    {
        var own = style.With(style.Display);
        own.PaddingTop = own.PaddingRight = own.PaddingBottom = own.PaddingLeft = default;
        own.BorderTop = own.BorderRight = own.BorderBottom = own.BorderLeft = default;
        return own;
    }

    FieldBox BuildChoice(IHtmlSelectElement select, ComputedStyle style)
    {
        var font = fonts.For(style.Text);
        float widest = select.Options.Select(option => font.Measure(option.Text.Trim())).DefaultIfEmpty(0).Max();
        string chosen = select.SelectedOptions.FirstOrDefault()?.Text.Trim() ?? select.Options.FirstOrDefault()?.Text.Trim() ?? "";
        return new FieldBox(select, style, FieldKind.Choice)
        {
            Text = FieldText(select, style, chosen, null),
            NaturalWidth = widest + (style.Appearance == "none" ? 0 : 20),
        };
    }

    /// <summary>A gauge in the page's own look: a box for its track, and one in it for what is filled.</summary>
    Box BuildProgress(IHtmlProgressElement progress, ComputedStyle style, ComputedStyle filling)
    {
        static Box Part(ComputedStyle style, double share)
        {
            var own = style.With(Display.Block);
            own.Width = new Length(0, (float)Math.Clamp(share, 0, 1));
            own.Height = new Length(0, 1);
            return new Box(null, own);
        }

        var (box, track) = (new Box(progress, style), Part(styles.Resolve(progress, style, "progress-bar") ?? ComputedStyle.Initial, 1));
        track.Add(Part(filling, progress.Position));
        box.Add(track);
        return box;
    }

    Paragraph FieldText(IElement field, ComputedStyle style, string value, string? hint)
    {
        bool showsHint = value == "" && !string.IsNullOrEmpty(hint);
        var own = style.ForText;
        if (showsHint)
        {
            own = (styles.Resolve(field, style, "placeholder") ?? own).With(Display.Block);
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
            "file" => "Choose File  No file chosen",
            _ => null,
        }
        : null;
}
