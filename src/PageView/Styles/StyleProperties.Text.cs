/*
 * Builds the table entries for text, fonts, lists, table spacing, decoration lines and generated
 * content. Most of the values lie in ComputedStyle.Text and pass true as the inherited flag; those
 * outside it, such as vertical-align and content, do not. Relative values start from scope.Parent:
 * font size, weight, zoom and colour are worked out against the parent's style. SetFont combines
 * FontSize, Weight and SetLineHeight, while SetLines and ChangeLines share the Text.Lines array,
 * in which the parent's lines come first. ReadShadows also serves box-shadow and the drop-shadow
 * filter.
 */
namespace Orvo.Pages;

static partial class StyleProperties
{
    /// <summary>
    /// Zoom is multiplied by the parent's, so 2 inside 1.5 gives 3; factors of 0 or less and of 100
    /// or more are refused. Any font-style but normal counts as italic. For text-align a -webkit-
    /// prefix is removed before the lookup, except in -webkit-center, which has a value of its own,
    /// and -internal-center takes effect just where the parent is aligned to Start.
    /// </summary>
    static (string, StyleProperty)[] TextProperties() =>
    [
        ("color", StyleProperty.Of((ComputedStyle s) => ref s.Text.Color, (scope, text) => CssColors.Parse(text, scope.Parent.Text.Color), true)),
        ("text-fill-color", StyleProperty.Optional((ComputedStyle s) => ref s.Text.FillColor, (scope, text) => scope.Color(text), true)),
        ("text-stroke-color", StyleProperty.Optional((ComputedStyle s) => ref s.Text.StrokeColor, (scope, text) => scope.Color(text), true)),
        ("text-stroke-width", StyleProperty.Of((ComputedStyle s) => ref s.Text.StrokeWidth, (scope, text) => scope.Length(text)?.Pixels, true)),
        ("text-stroke", AnyOrder("text-stroke-width", "text-stroke-color")),
        ("accent-color", StyleProperty.Optional((ComputedStyle s) => ref s.Text.AccentColor, (scope, text) => scope.Color(text), true)),
        ("zoom", StyleProperty.Of((ComputedStyle s) => ref s.Text.Zoom, (scope, text) =>
            Number(text) is > 0 and < 100 and var zoom ? scope.Parent.Text.Zoom * zoom : null, true)),
        ("font-family", StyleProperty.OfObject((ComputedStyle s) => ref s.Text.Family, (_, text) => text, true)),
        ("font-size", StyleProperty.Of((ComputedStyle s) => ref s.Text.Size, FontSize, true)),
        ("font-weight", StyleProperty.Of((ComputedStyle s) => ref s.Text.Weight, Weight, true)),
        ("font-style", StyleProperty.Of((ComputedStyle s) => ref s.Text.IsItalic, (_, text) => (bool?)(text != "normal"), true)),
        ("font", new StyleProperty(SetFont, (to, from) =>
        {
            // Copies what SetFont writes, line height included, since the shorthand resets that as
            // well.
            to.Text.Family = from.Text.Family;
            to.Text.Size = from.Text.Size;
            to.Text.Weight = from.Text.Weight;
            to.Text.IsItalic = from.Text.IsItalic;
            to.Text.LineHeightFactor = from.Text.LineHeightFactor;
            to.Text.LineHeightPixels = from.Text.LineHeightPixels;
        }, true)),
        ("line-height", new StyleProperty(SetLineHeight, (to, from) =>
            (to.Text.LineHeightFactor, to.Text.LineHeightPixels) = (from.Text.LineHeightFactor, from.Text.LineHeightPixels), true)),
        ("text-align", StyleProperty.Of((ComputedStyle s) => ref s.Text.Align, (scope, text) => text switch
        {
            "-webkit-center" => TextAlign.CenterAll,
            "-internal-center" => scope.Parent.Text.Align == TextAlign.Start ? TextAlign.Center : null, // headings follow a table that says more
            _ => Keywords<TextAlign>.Find(text.Replace("-webkit-", "")),
        }, true)),
        ("text-transform", StyleProperty.Word((ComputedStyle s) => ref s.Text.Transform, true)),
        ("text-indent", Lengths((ComputedStyle s) => ref s.Text.Indent, true)),
        ("text-shadow", StyleProperty.OfObject((ComputedStyle s) => ref s.Text.Shadows, ReadShadows, true)),
        ("letter-spacing", StyleProperty.Of((ComputedStyle s) => ref s.Text.LetterSpacing, Spacing, true)),
        ("word-spacing", StyleProperty.Of((ComputedStyle s) => ref s.Text.WordSpacing, Spacing, true)),
        ("white-space", StyleProperty.Word((ComputedStyle s) => ref s.Text.WhiteSpace, true)),
        ("text-wrap", new StyleProperty((scope, text) =>
        {
            // Two fields are involved: nowrap changes the white space and, as a known word, also
            // ends balancing. Unknown words change neither.
            if (text == "nowrap")
                scope.Style.Text.WhiteSpace = WhiteSpace.Nowrap;
            if (text is "auto" or "wrap" or "nowrap" or "balance" or "stable" or "pretty")
                scope.Style.Text.IsBalanced = text == "balance";
        }, (to, from) => (to.Text.WhiteSpace, to.Text.IsBalanced) = (from.Text.WhiteSpace, from.Text.IsBalanced), true)),
        ("overflow-wrap", StyleProperty.Word((ComputedStyle s) => ref s.Text.OverflowWrap, true)),
        ("word-break", StyleProperty.Word((ComputedStyle s) => ref s.Text.WordBreak, true)),
        ("line-break", StyleProperty.Word((ComputedStyle s) => ref s.Text.LineBreak, true)),
        ("fill", StyleProperty.OfObject((ComputedStyle s) => ref s.Text.Fill, (_, text) => text, true)),
        ("stroke", StyleProperty.OfObject((ComputedStyle s) => ref s.Text.Stroke, (_, text) => text, true)),
        ("stroke-width", StyleProperty.OfObject((ComputedStyle s) => ref s.Text.LineWidth, (_, text) => text, true)),
        ("visibility", StyleProperty.Word((ComputedStyle s) => ref s.Text.Visibility, true)),
        ("pointer-events", StyleProperty.Word((ComputedStyle s) => ref s.Text.PointerEvents, true)),
        ("list-style-type", StyleProperty.OfObject((ComputedStyle s) => ref s.Text.ListType, (_, text) => text, true)),
        ("list-style-position", StyleProperty.Word((ComputedStyle s) => ref s.Text.ListPosition, true)),
        ("list-style-image", StyleProperty.Always((ComputedStyle s) => ref s.Text.ListPicture, (scope, text) => ReadImage(scope, text)?.Address, true)),
        ("list-style", Several(["list-style-type", "list-style-image", "list-style-position"], (scope, text) =>
        {
            // Starts from the defaults so that parts left out are reset. A word that is neither a
            // position nor an image is taken as the type, so that test has to come last.
            scope.Style.Text.ListType = "disc";
            scope.Style.Text.ListPosition = ListPosition.Outside;
            scope.Style.Text.ListPicture = null;
            foreach (string word in CssText.Words(text))
            {
                if (Keywords<ListPosition>.Find(word) is { } place)
                    scope.Style.Text.ListPosition = place;
                else if (ReadImage(scope, word) is { } picture)
                    scope.Style.Text.ListPicture = picture.Address;
                else
                    scope.Style.Text.ListType = word;
            }
        })),
        ("border-collapse", StyleProperty.Word((ComputedStyle s) => ref s.Text.BorderCollapse, true)),
        ("caption-side", StyleProperty.Word((ComputedStyle s) => ref s.Text.CaptionSide, true)),
        ("border-spacing", new StyleProperty((scope, text) =>
        {
            var words = CssText.Words(text);
            // With one word the first and the last are the same, so "2px" sets both directions,
            // while "2px 4px" sets 2 across and 4 down. Both must be readable or neither is
            // stored.
            if (scope.Length(words[0]) is { } x && scope.Length(words[^1]) is { } y)
            {
                scope.Style.Text.SpacingX = x.Pixels;
                scope.Style.Text.SpacingY = y.Pixels;
            }
        }, (to, from) => (to.Text.SpacingX, to.Text.SpacingY) = (from.Text.SpacingX, from.Text.SpacingY), true)),
        ("text-decoration", new StyleProperty(SetLines, (to, from) => to.Text.Lines = from.Text.Lines, false)),
        ("text-decoration-line", new StyleProperty(SetLines, (to, from) => to.Text.Lines = from.Text.Lines, false)),
        ("text-decoration-color", ChangeLines((scope, line, text) => line with { Color = scope.Color(text) ?? line.Color })),
        ("text-decoration-style", ChangeLines((_, line, text) => line with { Style = Keywords<BorderStyle>.Find(text) ?? line.Style })),
        ("text-decoration-thickness", ChangeLines((scope, line, text) => line with { Thickness = scope.Length(text)?.Pixels ?? line.Thickness })),
        ("vertical-align", new StyleProperty((scope, text) =>
        {
            // A keyword and a raised baseline exclude each other: a keyword clears Raise, and a
            // length brings the alignment back to Baseline. The copier moves the two together for
            // the same reason.
            if (Keywords<VerticalAlign>.Find(text) is { } word)
            {
                scope.Style.VerticalAlign = word;
                scope.Style.Raise = null;
            }
            else if (scope.Length(text) is { } length)
            {
                scope.Style.VerticalAlign = VerticalAlign.Baseline;
                scope.Style.Raise = length;
            }
        }, (to, from) => (to.VerticalAlign, to.Raise) = (from.VerticalAlign, from.Raise), false)),
        ("text-overflow", StyleProperty.Word((ComputedStyle s) => ref s.TextOverflow)),
        ("line-clamp", StyleProperty.Of((ComputedStyle s) => ref s.LineClamp, (_, text) => Int(text) ?? 0)),
        ("content", StyleProperty.Always((ComputedStyle s) => ref s.Content, (_, text) => text)),
        ("counter-reset", StyleProperty.Always((ComputedStyle s) => ref s.CounterReset, (_, text) => text)),
        ("counter-increment", StyleProperty.Always((ComputedStyle s) => ref s.CounterIncrement, (_, text) => text)),
    ];

    /// <summary>Reads a font size. Relative ones count in the font size of the parent.</summary>
    static float? FontSize(StyleScope scope, string text)
    {
        // Takes the parent's zoom out of its size and puts this element's in. A parent size of 32
        // at zoom 2 counts as 16 for an element at zoom 1, so "larger" gives 19.2 there. Keyword
        // sizes are multiplied by the same zoom.
        float zoom = scope.Units.Zoom, around = scope.Parent.Text.Size * zoom / scope.Parent.Text.Zoom;
        float? size = text switch
        {
            "xx-small" => 9 * zoom,
            "x-small" => 10 * zoom,
            "small" => 13 * zoom,
            "medium" => 16 * zoom,
            "large" => 18 * zoom,
            "x-large" => 24 * zoom,
            "xx-large" => 32 * zoom,
            "xxx-large" => 48 * zoom,
            "smaller" => around / 1.2f,
            "larger" => around * 1.2f,
            _ => LengthParser.Parse(text, scope.Units with { FontSize = around })?.In(around),
        };
        // The comparison is false for null as well as for negative sizes, so both give null. The
        // limit of 1000 applies after zooming.
        return size >= 0 ? Math.Min(size.Value, 1000) : null;
    }

    /// <summary>
    /// The relative words step from the parent's weight: bolder turns 400 into 700 and 600 into
    /// 900, lighter turns 700 into 400 and 400 into 100. Numbers must be whole and between 1 and
    /// 1000.
    /// </summary>
    static int? Weight(StyleScope scope, string text) => text switch
    {
        "normal" => 400,
        "bold" => 700,
        "bolder" => scope.Parent.Text.Weight < 350 ? 400 : scope.Parent.Text.Weight < 550 ? 700 : 900,
        "lighter" => scope.Parent.Text.Weight < 550 ? 100 : scope.Parent.Text.Weight < 750 ? 400 : 700,
        _ => Int(text) is { } weight and >= 1 and <= 1000 ? weight : null,
    };

    /// <summary>
    /// Relative lengths are resolved against the element's own font size, not the parent's as in
    /// FontSize.
    /// </summary>
    static float? Spacing(StyleScope scope, string text) => text == "normal" ? 0 : scope.Length(text)?.In(scope.Units.FontSize);

    /// <summary>
    /// Keeps at most one of the two fields set; both null means normal. A plain number stays a
    /// factor, so it can be applied to whatever font size it meets, while a length is fixed in
    /// pixels here. Text that can't be read changes nothing.
    /// </summary>
    static void SetLineHeight(StyleScope scope, string text)
    {
        ref var style = ref scope.Style.Text;
        if (text == "normal")
        {
            style.LineHeightFactor = null;
            style.LineHeightPixels = null;
        }
        else if (!text.EndsWith('%') && Number(text) is { } factor)
        {
            style.LineHeightFactor = Math.Clamp(factor, 0, 1000);
            style.LineHeightPixels = null;
        }
        else if (scope.Length(text) is { } length)
        {
            style.LineHeightFactor = null;
            style.LineHeightPixels = length.In(scope.Units.FontSize);
        }
    }

    static void SetFont(StyleScope scope, string text)
    {
        var words = CssText.Words(text.Replace(" / ", "/"));
        // The size is the anchor of the shorthand: style and weight stand before it, the family
        // after it. Whole numbers other than 0 are skipped so that the weight in "700 16px Arial"
        // isn't taken for the size. Spaces round the slash were removed above, which keeps "16px /
        // 1.5" in one word.
        int size = words.FindIndex(word => FontSize(scope, word.Split('/')[0]) != null && Int(word) is null or 0);
        // Without a size, or without a family after it, the shorthand is invalid and nothing has
        // been changed yet.
        if (size < 0 || size + 1 >= words.Count)
            return;
        ref var style = ref scope.Style.Text;
        // Parts the text doesn't mention go back to normal, so "16px Arial" also ends an inherited
        // bold.
        style.IsItalic = false;
        style.Weight = 400;
        style.LineHeightFactor = null;
        style.LineHeightPixels = null;
        foreach (string word in words.Take(size))
        {
            // Words before the size that are neither a slant nor a weight are passed over without
            // rejecting the font.
            if (word is "italic" or "oblique")
                style.IsItalic = true;
            else if (Weight(scope, word) is { } weight)
                style.Weight = weight;
        }

        string[] parts = words[size].Split('/');
        // Can't be null: the search above accepted this word by the same call on the same part.
        style.Size = FontSize(scope, parts[0])!.Value;
        if (parts.Length > 1)
            SetLineHeight(scope, parts[1]);
        // The rest is joined again with its commas, so "Arial, sans-serif" stays one list of
        // families.
        style.Family = string.Join(' ', words.Skip(size + 1));
    }

    /// <summary>
    /// Words may come in any order, and style, colour and thickness apply to each line named:
    /// "underline overline red" makes two red lines. The default colour is the text colour at this
    /// moment, so the colour has to be set before this runs. Without a place, as with "none", the
    /// element adds no line of its own.
    /// </summary>
    static void SetLines(StyleScope scope, string text)
    {
        var color = scope.Style.Text.Color;
        var style = BorderStyle.Solid;
        float thickness = 0;
        var places = new List<TextLinePlace>();
        foreach (string word in CssText.Words(text))
        {
            TextLinePlace? place = word switch
            {
                "underline" => TextLinePlace.Under,
                "overline" => TextLinePlace.Over,
                "line-through" => TextLinePlace.Through,
                _ => null,
            };
            if (place != null)
                places.Add(place.Value);
            else if (Keywords<BorderStyle>.Find(word) is { } found and not BorderStyle.None)
                style = found;
            else if (scope.Color(word) is { } own)
                color = own;
            else if (scope.Length(word) is { } length)
                thickness = length.Pixels;
        }

        // The lines of the elements round it go on: only its own are replaced.
        scope.Style.Text.Lines = [.. scope.Parent.Text.Lines, .. places.Select(own => new TextLine(own, color, style, thickness))];
    }

    static StyleProperty ChangeLines(Func<StyleScope, TextLine, string, TextLine> change) => new((scope, text) =>
    {
        // Relies on the order SetLines keeps, with the parent's lines at the front. If the parent
        // has one line and this style three, indexes 1 and 2 are changed and 0 stays. The
        // element's lines must already be there, since with none of its own this changes nothing.
        int around = scope.Parent.Text.Lines.Length;
        scope.Style.Text.Lines = [.. scope.Style.Text.Lines.Select((line, index) => index < around ? line : change(scope, line, text))];
    }, (_, _) => { }, false);

    /// <summary>
    /// Gives an empty list for "none" and null for text it can't read; one bad word rejects the
    /// whole list.
    /// </summary>
    static Shadow[]? ReadShadows(StyleScope scope, string text)
    {
        if (text == "none")
            return [];
        var shadows = new List<Shadow>();
        foreach (string part in CssText.Split(text, ','))
        {
            var lengths = new List<float>();
            SKColor? color = null;
            bool isInset = false;
            foreach (string word in CssText.Words(part))
            {
                if (word == "inset")
                    isInset = true;
                else if (scope.Length(word) is { } length)
                    lengths.Add(length.Pixels);
                else if (scope.Color(word) is { } found)
                    color = found;
                else
                    return null;
            }

            // Lengths count by position: x, y, blur, spread. The first two are required, and for
            // "2px 3px 4px red" the missing spread is 0.
            if (lengths.Count < 2)
                return null;
            float blur = Math.Clamp(lengths.ElementAtOrDefault(2), 0, Shadow.MostBlur);
            // Without a colour of its own a shadow takes the text colour as it is now.
            shadows.Add(new Shadow(lengths[0], lengths[1], blur, lengths.ElementAtOrDefault(3), color ?? scope.Style.Text.Color, isInset));
        }

        return [.. shadows];
    }
}
