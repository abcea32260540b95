/*
 * Answers what a shape looks like and makes the paints for it. Each look reads one element and
 * points to the look round it; the one for the whole drawing also takes in the page's style.
 * Lookups climb this chain until a value is found. Fill and Stroke both go through Paint, which
 * turns the text into a colour or a gradient; they return a new paint that the caller disposes, or
 * null if there is nothing to draw.
 */
namespace Orvo.Pages;

/// <summary>Colours and lines of a shape in a drawing; what it does not say itself it takes over from the group round it.</summary>
sealed class SvgLook(IElement element, SvgLook? outer)
{
    readonly Dictionary<string, string> _style = Declaration.ParsePlain(element.GetAttribute("style"));

    /// <summary>What the page's rules say about the whole drawing.</summary>
    public SvgLook(IElement svg, in TextStyle style) : this(svg, null)
    {
        // Replaces a colour in the svg's own style. The alpha becomes whole percents: 128 * 100 /
        // 255 gives 50.
        _style["color"] = $"rgba({style.Color.Red},{style.Color.Green},{style.Color.Blue},{style.Color.Alpha * 100 / 255}%)";
        foreach (var (name, value) in (ReadOnlySpan<(string, string)>)[("fill", style.Fill), ("stroke", style.Stroke), ("stroke-width", style.LineWidth)])
        {
            // The svg's own style attribute wins over the page, but the page wins over plain
            // attributes, as Own looks into _style first.
            if (value != "")
                _style.TryAdd(name, value);
        }
    }

    public bool IsHidden => Own("display") == "none" || this["visibility"] == "hidden";

    /// <summary>
    /// Multiplies up the chain instead of being taken over: 0.5 inside 0.5 gives 0.25.
    /// </summary>
    float Opacity => (CssNumbers.Parse(Own("opacity")) ?? 1) * (outer?.Opacity ?? 1);

    public string? this[string name] => Own(name) ?? outer?[name];

    /// <summary>
    /// An unreadable word becomes 0 and keeps its place, so the numbers after it don't shift. Null
    /// gives an empty array, which lets callers choose their default.
    /// </summary>
    public static float[] Numbers(string? text) =>
        [.. (text ?? "").Replace("px", "").Split([' ', ',', '\n', '\t'], StringSplitOptions.RemoveEmptyEntries).Select(word => CssNumbers.Parse(word) ?? 0)];

    public SKPaint? Fill(SKRect bounds) => Paint("fill", "black", bounds);

    public SKPaint? Stroke(SKRect bounds)
    {
        float width = Numbers(this["stroke-width"]).FirstOrDefault(1);
        // The width is checked first, so no paint is made that nobody would dispose.
        if (width <= 0 || Paint("stroke", "none", bounds) is not { } paint)
            return null;
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = width;
        paint.StrokeCap = Keywords<SKStrokeCap>.Find(this["stroke-linecap"] ?? "") ?? SKStrokeCap.Butt;
        paint.StrokeJoin = Keywords<SKStrokeJoin>.Find(this["stroke-linejoin"] ?? "") ?? SKStrokeJoin.Miter;
        // Skia needs an even count of dashes, so the list is doubled: 5 3 2 becomes 5 3 2 5 3 2.
        // An empty or all-zero list leaves the line solid.
        if (Numbers(this["stroke-dasharray"]) is var dashes && dashes.Sum() > 0)
            paint.PathEffect = SKPathEffect.CreateDash([.. dashes, .. dashes], Numbers(this["stroke-dashoffset"]).FirstOrDefault());
        return paint;
    }

    string? Own(string name) => _style.GetValueOrDefault(name) ?? element.GetAttribute(name);

    SKColor? Color(string text) => CssColors.Parse(text, CssColors.Parse(this["color"] ?? "", SKColors.Black) ?? SKColors.Black);

    SKPaint? Paint(string part, string otherwise, SKRect bounds)
    {
        string text = this[part] ?? otherwise;
        var shader = CssText.IsFunction(text, out string name, out string link) && name == "url" ? Gradient(CssText.Unquote(link), bounds) : null;
        // Under a shader only the alpha of the colour counts, so black serves as an opaque base.
        if ((shader != null ? SKColors.Black : Color(text)) is not { } color)
            return null;
        float opacity = Math.Clamp(Opacity * (CssNumbers.Parse(this[part + "-opacity"]) ?? 1), 0, 1);
        return new SKPaint { IsAntialias = true, Shader = shader, Color = color.WithAlpha((byte)(color.Alpha * opacity)) };
    }

    SKShader? Gradient(string link, SKRect bounds)
    {
        if (element.Owner!.GetElementById(link.TrimStart('#')) is not { ChildElementCount: > 0 } gradient)
            return null;
        // Stops get no outer look, so a missing "stop-color" isn't taken from the shape but
        // becomes black.
        var stops = gradient.Children.Select(stop => new SvgLook(stop, null)).ToList();
        SKColor[] colors = [.. stops.Select(
            stop => (Color(stop["stop-color"] ?? "") ?? SKColors.Black).WithAlpha((byte)(255 * (CssNumbers.Parse(stop["stop-opacity"]) ?? 1))))];
        float[] places = [.. stops.Select(stop => CssNumbers.Parse(stop["offset"]) ?? 0)];
        // Stretches the gradient's 0 to 1 over the shape: with bounds from 10 to 50, 0.5 lands on
        // 30. The gradient's own transform comes before that stretch.
        var onto = gradient.GetAttribute("gradientUnits") == "userSpaceOnUse" ? SKMatrix.Identity
            : SKMatrix.CreateScaleTranslation(bounds.Width, bounds.Height, bounds.Left, bounds.Top);
        onto = onto.PreConcat(SvgDrawing.Transform(gradient.GetAttribute("gradientTransform")));
        float At(string name, float otherwise) => CssNumbers.Parse(gradient.GetAttribute(name)) ?? otherwise;
        return gradient.LocalName == "radialGradient"
            ? SKShader.CreateRadialGradient(new SKPoint(At("cx", 0.5f), At("cy", 0.5f)), At("r", 0.5f), colors, places, SKShaderTileMode.Clamp, onto)
            : SKShader.CreateLinearGradient(new SKPoint(At("x1", 0), At("y1", 0)),
                new SKPoint(At("x2", 1), At("y2", 0)), colors, places, SKShaderTileMode.Clamp, onto);
    }
}
