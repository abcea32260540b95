namespace Orvo.Pages;

using SkiaSharp;

static partial class StyleProperties
{
    static (string, StyleProperty)[] BackgroundProperties() =>
    [
        ("background-color", StyleProperty.Of((ComputedStyle s) => ref s.BackgroundColor, (scope, text) => scope.Color(text))),
        ("background-image", StyleProperty.OfObject((ComputedStyle s) => ref s.BackgroundImages, (scope, text) => [.. CssText.Split(text, ',').Select(layer => ReadImage(scope, layer))])),
        ("background-size", StyleProperty.OfObject((ComputedStyle s) => ref s.BackgroundSizes, (scope, text) => Each(text, layer => BackgroundSize.Parse(layer, scope.Units)))),
        ("background-position", StyleProperty.OfObject((ComputedStyle s) => ref s.BackgroundPositions, (scope, text) => Each(text, layer => BackgroundPosition.Parse(layer, scope.Units)))),
        ("background-position-x", StyleProperty.OfObject((ComputedStyle s) => ref s.BackgroundPositions, (scope, text) =>
            BackgroundPosition.Parse(text, scope.Units) is { } x ? [scope.Style.BackgroundPositions[0] with { X = x.X }] : null)),
        ("background-position-y", StyleProperty.OfObject((ComputedStyle s) => ref s.BackgroundPositions, (scope, text) =>
            BackgroundPosition.Parse(text is "top" or "bottom" or "center" ? text : $"0 {text}", scope.Units) is { } y ? [scope.Style.BackgroundPositions[0] with { Y = y.Y }] : null)),
        ("background-repeat", StyleProperty.OfObject((ComputedStyle s) => ref s.BackgroundRepeats, (_, text) => [.. CssText.Split(text, ',')])),
        ("background-clip", StyleProperty.Word((ComputedStyle s) => ref s.BackgroundClip)),
        ("background-origin", StyleProperty.Word((ComputedStyle s) => ref s.BackgroundOrigin)),
        ("background", Several(["background-color", "background-image", "background-size", "background-position", "background-repeat", "background-clip", "background-origin"], SetBackground)),
    ];

    static T[]? Each<T>(string text, Func<string, T?> read) where T : struct
    {
        var values = CssText.Split(text, ',').ConvertAll(layer => read(layer));
        return values.Count == 0 || values.Contains(null) ? null : [.. values.Select(value => value!.Value)];
    }

    static void SetBackground(StyleScope scope, string text)
    {
        var style = scope.Style;
        var layers = CssText.Split(text, ',');
        var color = SKColors.Empty;
        var images = new BackgroundImage?[layers.Count];
        var sizes = new BackgroundSize[layers.Count];
        var positions = new BackgroundPosition[layers.Count];
        var repeats = new string[layers.Count];
        var clip = BackgroundClip.BorderBox;
        var origin = BackgroundClip.PaddingBox;
        foreach (var (index, layer) in layers.Index())
        {
            (sizes[index], repeats[index]) = (BackgroundSize.Natural, "repeat");
            var place = new List<string>();
            bool isSize = false;
            foreach (string word in CssText.Words(layer.Replace("/", " / ").Replace("http: /  / ", "http://").Replace("https: /  / ", "https://")))
            {
                if (word.Contains('(') && ReadImage(scope, word) is { } image)
                    images[index] = image;
                else if (word == "/")
                    isSize = true;
                else if (word is "repeat" or "no-repeat" or "repeat-x" or "repeat-y" or "space" or "round")
                    repeats[index] = word;
                else if (Keywords<BackgroundClip>.Find(word) is { } box)
                    clip = origin = box;
                else if (word is "scroll" or "fixed" or "local" or "none")
                    continue;
                else if (isSize && (word is "cover" or "contain" or "auto" || scope.Length(word) != null))
                    sizes[index] = sizes[index] == BackgroundSize.Natural
                        ? BackgroundSize.Parse(word, scope.Units) ?? BackgroundSize.Natural
                        : sizes[index] with { Height = scope.Size(word) ?? Length.Auto };
                else if (word is "left" or "right" or "top" or "bottom" or "center" || scope.Length(word) != null)
                    place.Add(word);
                else if (scope.Color(word) is { } found)
                    color = found;
                else
                    return;
            }

            positions[index] = place.Count > 0 ? BackgroundPosition.Parse(string.Join(' ', place), scope.Units) ?? default : default;
        }

        (style.BackgroundColor, style.BackgroundImages, style.BackgroundSizes) = (color, images, sizes);
        (style.BackgroundPositions, style.BackgroundRepeats, style.BackgroundClip, style.BackgroundOrigin) = (positions, repeats, clip, origin);
    }

    static BackgroundImage? ReadImage(StyleScope scope, string text)
    {
        if (!CssText.IsFunction(text, out string name, out string inside))
            return null;
        return name == "url" ? new BackgroundImage(CssText.Unquote(inside), null)
            : ReadGradient(scope, name.Replace("-webkit-", ""), inside) is { } gradient ? new BackgroundImage(null, gradient) : null;
    }

    static Gradient? ReadGradient(StyleScope scope, string name, string inside)
    {
        bool repeats = name.StartsWith("repeating-", StringComparison.Ordinal);
        var parts = CssText.Split(inside, ',');
        var stops = new List<GradientStop>();
        float angle = 180;
        SKPoint? corner = null;
        var center = BackgroundPosition.Center;
        var shape = name.Replace("repeating-", "") switch
        {
            "linear-gradient" => GradientShape.Linear,
            "radial-gradient" => GradientShape.Ellipse,
            "conic-gradient" => GradientShape.Conic,
            _ => (GradientShape?)null,
        };
        if (shape == null || parts.Count == 0)
            return null;

        var head = CssText.Words(parts[0]);
        if (scope.Color(head[0]) == null)
        {
            parts.RemoveAt(0);
            int at = head.IndexOf("at");
            if (at >= 0)
                center = BackgroundPosition.Parse(string.Join(' ', head.Skip(at + 1)), scope.Units) ?? center;
            if (head.Contains("circle"))
                shape = GradientShape.Circle;
            if (shape == GradientShape.Conic)
                angle = head[0] == "from" && head.Count > 1 ? CssAngles.Parse(head[1]) ?? 0 : 0;
            else if (head[0] == "to")
                corner = new SKPoint(head.Contains("right") ? 1 : head.Contains("left") ? -1 : 0, head.Contains("bottom") ? 1 : head.Contains("top") ? -1 : 0);
            else if (CssAngles.Parse(head[0]) is { } degrees)
                angle = degrees;
        }
        else if (shape == GradientShape.Conic)
        {
            angle = 0;
        }

        foreach (string part in parts)
        {
            var words = CssText.Words(part);
            if (scope.Color(words[0]) is not { } color)
                continue; // a hint for the middle between two colours
            if (words.Count == 1)
                stops.Add(new GradientStop(color, null));
            foreach (string place in words.Skip(1))
                stops.Add(new GradientStop(color, shape == GradientShape.Conic && CssAngles.Parse(place) is { } degrees ? new Length(0, degrees / 360) : scope.Length(place)));
        }

        return stops.Count == 0 ? null : new Gradient(shape.Value, angle, corner, repeats, center, [.. stops]);
    }
}
