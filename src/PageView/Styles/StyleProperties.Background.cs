/*
 * Holds the background properties: how each is read from text and which field of ComputedStyle it
 * fills. Images, sizes, positions and repeats are arrays with one entry for each layer between
 * commas, while colour, clip and origin are single values. The long properties read one field
 * each, mostly through Each or ReadImages. The shorthand goes through SetBackground, which fills
 * all seven fields at once.
 */
namespace Orvo.Pages;

static partial class StyleProperties
{
    /// <summary>
    /// The -x and -y forms change one half of the first layer's position and leave an array of just
    /// that layer. A lone length would be read as x, so the y form puts "0 " before it: "20px" is
    /// parsed as "0 20px" and only its Y is kept.
    /// </summary>
    static (string, StyleProperty)[] BackgroundProperties() =>
    [
        ("background-color", StyleProperty.Of((ComputedStyle s) => ref s.BackgroundColor, (scope, text) => scope.Color(text))),
        ("background-image", StyleProperty.OfObject((ComputedStyle s) => ref s.BackgroundImages, ReadImages)),
        ("background-size",
            StyleProperty.OfObject((ComputedStyle s) => ref s.BackgroundSizes, (scope, text) => Each(text, layer => BackgroundSize.Parse(layer, scope.Units)))),
        ("background-position", StyleProperty.OfObject((ComputedStyle s) => ref s.BackgroundPositions,
            (scope, text) => Each(text, layer => BackgroundPosition.Parse(layer, scope.Units)))),
        ("background-position-x", StyleProperty.OfObject((ComputedStyle s) => ref s.BackgroundPositions, (scope, text) =>
            BackgroundPosition.Parse(text, scope.Units) is { } x ? [scope.Style.BackgroundPositions[0] with { X = x.X }] : null)),
        ("background-position-y", StyleProperty.OfObject((ComputedStyle s) => ref s.BackgroundPositions, (scope, text) =>
            BackgroundPosition.Parse(text is "top" or "bottom" or "center" ? text : $"0 {text}", scope.Units) is { } y
                ? [scope.Style.BackgroundPositions[0] with { Y = y.Y }]
                : null)),
        ("background-repeat",
            StyleProperty.OfObject((ComputedStyle s) => ref s.BackgroundRepeats, (_, text) => text.Split(',', StringSplitOptions.TrimEntries))),
        ("background-clip", StyleProperty.Word((ComputedStyle s) => ref s.BackgroundClip)),
        ("background-origin", StyleProperty.Word((ComputedStyle s) => ref s.BackgroundOrigin)),
        ("background", Several(["background-color", "background-image", "background-size",
            "background-position", "background-repeat", "background-clip", "background-origin"], SetBackground)),
    ];

    /// <summary>
    /// One layer that cannot be read spoils the whole list, and so does a list without layers: both
    /// give null and not a shorter array, as the index ties a value to its image.
    /// </summary>
    static T[]? Each<T>(string text, Func<string, T?> read) where T : struct
    {
        var values = CssText.Split(text, ',').ConvertAll(layer => read(layer));
        return values.Count == 0 || values.Contains(null) ? null : [.. values.Select(value => value!.Value)];
    }

    /// <summary>
    /// All is gathered in locals and written at the end, so a word that nobody understands leaves
    /// the style as it was. What the text does not name is set back to its default, as the
    /// shorthand demands.
    /// </summary>
    static void SetBackground(StyleScope scope, string text)
    {
        var style = scope.Style;
        var layers = CssText.Split(text, ',');
        if (layers.Count == 0)
            return;
        var color = SKColors.Empty;
        var images = new BackgroundImage?[layers.Count];
        var sizes = new BackgroundSize[layers.Count];
        var positions = new BackgroundPosition[layers.Count];
        string[] repeats = new string[layers.Count];
        var clip = BackgroundClip.BorderBox;
        var origin = BackgroundClip.PaddingBox;
        foreach (var (index, layer) in layers.Index())
        {
            repeats[index] = "repeat";
            var place = new List<string>();
            List<string>? size = null;
            // Spaces are put round the slash so that it becomes a word of its own: "center/cover"
            // is read as "center", "/", "cover". Lengths before it belong to the position, those
            // after it to the size.
            foreach (string word in CssText.Words(string.Join(" / ", CssText.Split(layer, '/'))))
            {
                // A word with a bracket that is no image, such as "calc(...)" or "rgb(...)", falls
                // through to the tests for lengths and colours. These come last, after the fixed
                // words. A single box word sets both clip and origin.
                if (word.Contains('(') && ReadImage(scope, word) is { } image)
                    images[index] = image;
                else if (word == "/")
                    size = [];
                else if (word is "repeat" or "no-repeat" or "repeat-x" or "repeat-y" or "space" or "round")
                    repeats[index] = word;
                else if (Keywords<BackgroundClip>.Find(word) is { } box)
                    clip = origin = box;
                else if (word is "scroll" or "fixed" or "local" or "none")
                    continue;
                else if (size != null && (word is "cover" or "contain" or "auto" || scope.Length(word) != null))
                    size.Add(word);
                else if (word is "left" or "right" or "top" or "bottom" or "center" || scope.Length(word) != null)
                    place.Add(word);
                else if (scope.Color(word) is { } found)
                    color = found;
                else
                    return;
            }

            // A size or position that is missing or makes no sense together falls back to its
            // default and does not undo the layer.
            sizes[index] = BackgroundSize.Parse(string.Join(' ', size ?? []), scope.Units) ?? BackgroundSize.Natural;
            positions[index] = place.Count > 0 ? BackgroundPosition.Parse(string.Join(' ', place), scope.Units) ?? default : default;
        }

        // There is one colour for all layers, and the last one named wins.
        style.BackgroundColor = color;
        style.BackgroundImages = images;
        style.BackgroundSizes = sizes;
        style.BackgroundPositions = positions;
        style.BackgroundRepeats = repeats;
        style.BackgroundClip = clip;
        style.BackgroundOrigin = origin;
    }

    /// <summary>Pages name several forms of one gradient for several browsers: one that is not known must not undo the others.</summary>
    static BackgroundImage?[]? ReadImages(StyleScope scope, string text)
    {
        var layers = CssText.Split(text, ',');
        BackgroundImage?[] images = [.. layers.Select(layer => ReadImage(scope, layer))];
        // A null image is right for "none", which keeps its place in the array. For any other
        // layer it means that the text was not understood, and the whole list is refused.
        return layers.Where((layer, index) => images[index] == null && layer != "none").Any() ? null : images;
    }

    static BackgroundImage? ReadImage(StyleScope scope, string text)
    {
        if (!CssText.IsFunction(text, out string name, out string inside))
            return null;
        // A BackgroundImage holds either an address or a gradient, never both. Any function that
        // is neither gives null.
        return name == "url" ? new BackgroundImage(CssText.Unquote(inside), null)
            : GradientReader.Read(scope, name, inside) is { } gradient ? new BackgroundImage(null, gradient) : null;
    }
}
