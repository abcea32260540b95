namespace Orvo.Pages;

using System.Globalization;
using AngleSharp.Dom;
using SkiaSharp;

/// <summary>Draws the simple shapes that icons in pages are made of.</summary>
static class SvgDrawing
{
    const int Deepest = 20;

    public static SKRect? ViewBox(IElement svg)
    {
        float[] numbers = Numbers(svg.GetAttribute("viewBox"));
        return numbers.Length == 4 && numbers[2] > 0 && numbers[3] > 0 ? SKRect.Create(numbers[0], numbers[1], numbers[2], numbers[3]) : null;
    }

    public static SKSize? SizeOf(IElement svg)
    {
        float? width = Length(svg, "width") is { IsRelative: false } w ? w.Pixels : null;
        float? height = Length(svg, "height") is { IsRelative: false } h ? h.Pixels : null;
        float? shape = ViewBox(svg) is { } view ? view.Width / view.Height : null;
        if (width == null && height == null)
            return null;
        return new SKSize(width ?? height * shape ?? 300, height ?? width / shape ?? 150);
    }

    static Length? Length(IElement svg, string name) => svg.GetAttribute(name) is { Length: > 0 } text
        ? LengthParser.Parse(char.IsAsciiDigit(text[^1]) ? text + "px" : text, new Units(16, 16, new Viewport(320, 480))) : null;

    public static void Draw(SKCanvas canvas, IElement svg, SKRect area, in TextStyle style)
    {
        var current = style.Color;
        canvas.Save();
        canvas.ClipRect(area);
        canvas.Translate(area.Left, area.Top);
        if (ViewBox(svg) is { } view)
        {
            float scale = Math.Min(area.Width / view.Width, area.Height / view.Height);
            canvas.Translate((area.Width - view.Width * scale) / 2, (area.Height - view.Height * scale) / 2);
            canvas.Scale(scale);
            canvas.Translate(-view.Left, -view.Top);
        }

        var look = new Look(Look.ColorOf(style.Fill, current, SKColors.Black), Look.ColorOf(style.Stroke, current, null), 1, 1, false);
        DrawInside(canvas, svg, Look.Of(svg, look, current), current, 0);
        canvas.Restore();
    }

    static void DrawInside(SKCanvas canvas, IElement parent, Look look, SKColor current, int depth)
    {
        if (depth > Deepest)
            return;
        foreach (var element in parent.Children)
        {
            if (element.LocalName is "defs" or "title" or "desc" or "symbol" or "clipPath" or "mask" or "linearGradient")
                continue;
            var own = Look.Of(element, look, current);
            canvas.Save();
            Transform(canvas, element.GetAttribute("transform"));
            using var path = PathOf(element);
            if (path != null)
                own.Paint(canvas, path);
            else if (element.LocalName == "use" && element.GetAttribute("href") is { } link && element.Owner!.GetElementById(link.TrimStart('#')) is { } shape)
                DrawInside(canvas, shape, own, current, depth + 1);
            else
                DrawInside(canvas, element, own, current, depth + 1);
            canvas.Restore();
        }
    }

    static SKPath? PathOf(IElement element)
    {
        float Size(string name) => Numbers(element.GetAttribute(name)).FirstOrDefault();
        using var path = new SKPathBuilder();
        switch (element.LocalName)
        {
            case "path":
                return SKPath.ParseSvgPathData(element.GetAttribute("d") ?? "");
            case "rect":
                path.AddRoundRect(new SKRoundRect(SKRect.Create(Size("x"), Size("y"), Size("width"), Size("height")), Size("rx")));
                break;
            case "circle":
                path.AddCircle(Size("cx"), Size("cy"), Size("r"));
                break;
            case "ellipse":
                path.AddOval(SKRect.Create(Size("cx") - Size("rx"), Size("cy") - Size("ry"), 2 * Size("rx"), 2 * Size("ry")));
                break;
            case "line":
                path.MoveTo(Size("x1"), Size("y1"));
                path.LineTo(Size("x2"), Size("y2"));
                break;
            case "polygon" or "polyline":
                float[] numbers = Numbers(element.GetAttribute("points"));
                path.AddPoly([.. Enumerable.Range(0, numbers.Length / 2).Select(i => new SKPoint(numbers[2 * i], numbers[2 * i + 1]))], element.LocalName == "polygon");
                break;
            default:
                return null;
        }

        return path.Detach();
    }

    static void Transform(SKCanvas canvas, string? text)
    {
        foreach (string step in CssText.Words((text ?? "").Replace(")", ") ")))
        {
            if (!CssText.IsFunction(step, out string name, out string inside))
                continue;
            float[] numbers = Numbers(inside);
            if (numbers.Length == 0)
                continue;
            float second = numbers.ElementAtOrDefault(1);
            switch (name)
            {
                case "translate":
                    canvas.Translate(numbers[0], second);
                    break;
                case "scale":
                    canvas.Scale(numbers[0], numbers.Length > 1 ? second : numbers[0]);
                    break;
                case "rotate":
                    canvas.RotateDegrees(numbers[0], second, numbers.ElementAtOrDefault(2));
                    break;
                case "matrix" when numbers.Length == 6:
                    canvas.Concat(new SKMatrix(numbers[0], numbers[2], numbers[4], numbers[1], numbers[3], numbers[5], 0, 0, 1));
                    break;
            }
        }
    }

    static float[] Numbers(string? text) => [.. (text ?? "").Replace("px", "").Split([' ', ',', '\n', '\t'], StringSplitOptions.RemoveEmptyEntries)
        .Select(word => float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : 0)];

    /// <summary>Colours and lines, which shapes take over from the group round them.</summary>
    sealed record Look(SKColor? Fill, SKColor? Stroke, float Width, float Opacity, bool IsRound)
    {
        public static SKColor? ColorOf(string? text, SKColor current, SKColor? otherwise) =>
            string.IsNullOrEmpty(text) ? otherwise : text == "none" ? null : CssColors.Parse(text, current) ?? otherwise;

        public static Look Of(IElement element, Look outer, SKColor current)
        {
            var inline = Declaration.ParsePlain(element.GetAttribute("style"));
            string? Value(string name) => inline.GetValueOrDefault(name) ?? element.GetAttribute(name);
            float Number(string name, float otherwise) => Value(name) is { } text ? Numbers(text).FirstOrDefault(otherwise) : otherwise;
            return new Look(ColorOf(Value("fill"), current, outer.Fill), ColorOf(Value("stroke"), current, outer.Stroke), Number("stroke-width", outer.Width), outer.Opacity * Number("opacity", 1),
                outer.IsRound || Value("stroke-linecap") == "round");
        }

        public void Paint(SKCanvas canvas, SKPath path)
        {
            using var paint = new SKPaint { IsAntialias = true };
            if (Fill is { } fill)
            {
                paint.Color = fill.WithAlpha((byte)(fill.Alpha * Opacity));
                canvas.DrawPath(path, paint);
            }

            if (Stroke is { } stroke && Width > 0)
            {
                (paint.Style, paint.StrokeWidth, paint.Color) = (SKPaintStyle.Stroke, Width, stroke.WithAlpha((byte)(stroke.Alpha * Opacity)));
                (paint.StrokeCap, paint.StrokeJoin) = IsRound ? (SKStrokeCap.Round, SKStrokeJoin.Round) : (SKStrokeCap.Butt, SKStrokeJoin.Miter);
                canvas.DrawPath(path, paint);
            }
        }
    }
}
