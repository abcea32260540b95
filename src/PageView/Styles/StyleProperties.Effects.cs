/*
 * Builds the table entries for opacity, transforms, filters, clipping, masks and the parts of
 * animations that are kept. Transforms and filters go through the same route: Calls cuts the text
 * into functions, which ReadTransform or ReadFilter turns into steps. They differ on bad input,
 * since one unreadable function rejects a whole transform but merely drops out of a filter list.
 * Mask entries borrow the background setters and point them at a separate ComputedStyle in
 * Style.Mask, created on first use.
 */
namespace Orvo.Pages;

static partial class StyleProperties
{
    /// <summary>
    /// Opacity is clamped, so 1.7 becomes 1. The fill mode is found by looking for "forwards" or
    /// "both" among words split at spaces and commas, which lets it read a full animation text too.
    /// </summary>
    static (string, StyleProperty)[] EffectProperties() =>
    [
        ("opacity", StyleProperty.Of((ComputedStyle s) => ref s.Opacity, (_, text) => Number(text) is { } value ? Math.Clamp(value, 0, 1) : null)),
        ("transform", StyleProperty.OfObject((ComputedStyle s) => ref s.Transform, ReadTransform)),
        ("transform-origin", StyleProperty.Of((ComputedStyle s) => ref s.TransformOrigin, (scope, text) => BackgroundPosition.Parse(text, scope.Units))),
        ("translate", TransformBy("translate", (ComputedStyle s) => ref s.Translate)),
        ("rotate", TransformBy("rotate", (ComputedStyle s) => ref s.Rotate)),
        ("scale", TransformBy("scale", (ComputedStyle s) => ref s.Scale)),
        ("filter", StyleProperty.Always((ComputedStyle s) => ref s.Filters, (scope, text) =>
            [.. Calls(text).Select(call => ReadFilter(scope, call)).OfType<Filter>()])),
        ("clip-path", StyleProperty.Always((ComputedStyle s) => ref s.ClipPath, (scope, text) => ClipShape.Parse(text, scope.Units))),
        ("clip", StyleProperty.Always((ComputedStyle s) => ref s.OldClip, (scope, text) => ClipShape.Parse(text, scope.Units))),
        ("mask", AsMask("background")),
        ("mask-image", AsMask("background-image")),
        ("mask-size", AsMask("background-size")),
        ("mask-position", AsMask("background-position")),
        ("mask-repeat", AsMask("background-repeat")),
        ("animation-name", StyleProperty.Always((ComputedStyle s) => ref s.Animation, (_, text) => text)),
        ("animation-fill-mode",
            StyleProperty.Always((ComputedStyle s) => ref s.KeepsAnimation, (_, text) => text.Split(' ', ',').Any(word => word is "forwards" or "both"))),
        ("animation", Several(["animation-name", "animation-fill-mode"], (scope, text) =>
        {
            // Both longhands get the whole shorthand text, so animation-name holds more than a
            // name here, such as "fade 1s forwards".
            Find("animation-name")!.Set(scope, text);
            Find("animation-fill-mode")!.Set(scope, text);
        })),
    ];

    /// <summary>A mask is written like a background, so it is kept as a style that has nothing else.</summary>
    static StyleProperty AsMask(string background) => new(
        (scope, text) => Find(background)!.Set(new StyleScope(scope.Style.Mask ??= new ComputedStyle(), scope.Parent, scope.Units), text),
        (to, _) => to.Mask = null,
        isInherited: false);

    /// <summary>
    /// Rewrites the value as a function call so that ReadTransform can read it: "10px 20px" for
    /// translate becomes "translate(10px,20px)". The single step is then taken from the list; text
    /// that can't be read gives null.
    /// </summary>
    static StyleProperty TransformBy(string name, StyleProperty.Slot<TransformStep?> slot) =>
        StyleProperty.Always(slot, (scope, text) => ReadTransform(scope, $"{name}({string.Join(',', CssText.Words(text))})")?.FirstOrDefault());

    /// <summary>Functions in a row need no spaces between them.</summary>
    static List<string> Calls(string text) => CssText.Words(text.Replace(")", ") "));

    static TransformStep[]? ReadTransform(StyleScope scope, string text)
    {
        // An empty list means no transform, whereas null means that the text could not be read.
        if (text == "none")
            return [];
        var steps = new List<TransformStep>();
        foreach (string word in Calls(text))
        {
            if (!CssText.IsFunction(word, out string name, out string inside))
                return null;
            var values = CssText.Split(inside, ',').ConvertAll(value => ReadTransformValue(scope, name, value));
            // A value that can't be read, or a function without values, rejects the list instead
            // of leaving a shorter one with another meaning.
            if (values.Contains(null) || values.Count == 0)
                return null;
            steps.Add(new TransformStep(name, [.. values.Select(value => value!.Value)]));
        }

        return [.. steps];
    }

    /// <summary>
    /// The function's name decides the unit: lengths for translate and perspective, angles for
    /// rotate and skew, plain numbers for scale and matrix. Prefixes are compared, so translateX
    /// and scale3d are covered. Angles and numbers are wrapped in a Length so that a step holds one
    /// type of value.
    /// </summary>
    static Length? ReadTransformValue(StyleScope scope, string function, string text)
    {
        if (function.StartsWith("translate", StringComparison.Ordinal) || function == "perspective")
            return scope.Length(text);
        bool isAngle = function.StartsWith("rotate", StringComparison.Ordinal) || function.StartsWith("skew", StringComparison.Ordinal);
        bool isNumber = function.StartsWith("scale", StringComparison.Ordinal) || function.StartsWith("matrix", StringComparison.Ordinal);
        return (isAngle ? CssAngles.Parse(text) : isNumber ? Number(text) : null) is { } number ? new Length(number) : null;
    }

    /// <summary>
    /// A drop-shadow must hold exactly one shadow. Unreadable amounts fall back to 0 for blur and
    /// hue-rotate and to 1 for the others.
    /// </summary>
    static Filter? ReadFilter(StyleScope scope, string text) => !CssText.IsFunction(text, out string name, out string inside) ? null : name switch
    {
        "drop-shadow" => ReadShadows(scope, inside) is [var shadow] ? new Filter(name, 0, shadow) : null,
        "blur" => new Filter(name, Math.Clamp(scope.Length(inside)?.Pixels ?? 0, 0, Shadow.MostBlur)),
        "hue-rotate" => new Filter(name, CssAngles.Parse(inside) ?? 0),
        "grayscale" or "sepia" or "saturate" or "brightness" or "contrast" or "invert" or "opacity" => new Filter(name, Number(inside) ?? 1),
        _ => null,
    };
}
