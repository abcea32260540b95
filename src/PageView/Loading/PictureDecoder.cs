/*
 * Turns downloaded bytes into a PagePicture, or null if they are no picture it can read. Decode
 * goes by the first meaningful byte, not by a content type: a '<' leads to DecodeDrawing, which
 * parses the markup, has ApplyStyles copy the style sheets into the elements and draws the result;
 * everything else goes to Skia's codecs. No state is kept between calls, and PagePictures, which
 * calls this on pool threads, takes null as broken.
 */
namespace Orvo.Pages;

using System.Text.RegularExpressions;
using AngleSharp.Html.Parser;

/// <summary>Makes pictures of what pages load: JPEG and the like, and SVG drawings.</summary>
static partial class PictureDecoder
{
    const int MostPixels = 40_000_000, LongestSheet = 20_000;

    /// <summary>Drawings have no pixels of their own; this is enough for sharp icons.</summary>
    const float DrawingScale = 3, LeastDrawing = 192;

    public static PagePicture? Decode(byte[] content)
    {
        if (content.Length == 0)
            return null;
        // Skips blanks and the bytes of a UTF-8 byte order mark: EF BB BF 0A 3C gives 4, a '<'.
        int first = Array.FindIndex(content, letter => letter is not ((byte)' ' or (byte)'\n' or (byte)'\r' or (byte)'\t' or 0xEF or 0xBB or 0xBF));
        if (first >= 0 && content[first] == '<')
            return DecodeDrawing(System.Text.Encoding.UTF8.GetString(content));

        using var data = SKData.CreateCopy(content);
        using var codec = SKCodec.Create(data);
        // Checked from the header, before memory for the pixels is taken. The product needs a
        // long: 65,535 × 65,535 is beyond an int.
        if (codec == null || (long)codec.Info.Width * codec.Info.Height > MostPixels)
            return null;
        using var encoded = SKImage.FromEncodedData(data);
        var image = encoded?.ToRasterImage(ensurePixelData: true); // decoded here, not when it is first drawn
        return image == null ? null : new PagePicture(image, new SKSize(image.Width, image.Height), IsBroken: false);
    }

    /// <summary>Drawings have style sheets of their own. Longer ones are none that anybody drew, and would be searched for minutes.</summary>
    static void ApplyStyles(IElement svg)
    {
        var sheets = svg.QuerySelectorAll("style").Select(style => style.TextContent).Where(text => text.Length <= LongestSheet);
        foreach (Match rule in sheets.SelectMany(text => Rule().Matches(text)))
        {
            // Rules are appended in sheet order: fill:red, then fill:blue, on an element without a
            // style gives ";fill:red;fill:blue".
            foreach (var element in svg.QuerySelectorAll(rule.Groups["selector"].Value.Trim()))
                element.SetAttribute("style", $"{element.GetAttribute("style")};{rule.Groups["lines"].Value}");
        }
    }

    /// <summary>
    /// Takes single names, or lists of them: ".a, path { fill: red }" gives the selector ".a,
    /// path".
    /// </summary>
    [GeneratedRegex(@"(?<selector>[.#]?[a-zA-Z_][\w-]*(?:\s*,\s*[.#]?[a-zA-Z_][\w-]*)*)\s*\{(?<lines>[^}]*)\}")]
    private static partial Regex Rule();

    static PagePicture? DecodeDrawing(string text)
    {
        var svg = new HtmlParser().ParseDocument(text).QuerySelector("svg");
        if (svg == null)
            return null;
        var view = SvgDrawing.SizeOf(svg) ?? SvgDrawing.ViewBox(svg)?.Size ?? new SKSize(300, 150);
        // A 24 × 24 icon gets 192 / 24 = 8 and becomes 192 × 192; a 100 × 50 drawing gets 3.
        float scale = Math.Max(DrawingScale, LeastDrawing / Math.Max(view.Width, view.Height));
        var info = new SKImageInfo((int)Math.Clamp(view.Width * scale, 1, 2048),
            (int)Math.Clamp(view.Height * scale, 1, 2048), SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        using var surface = SKSurface.Create(info);
        ApplyStyles(svg);
        // Taken from the real bitmap, since clamping can change one side alone: 1000 × 500 becomes
        // 2048 × 1500, so 2.048 across and 3 down.
        surface.Canvas.Scale(info.Width / view.Width, info.Height / view.Height);
        new SvgDrawing(surface.Canvas, svg, new PageFonts(1)).Draw(SKRect.Create(view), new TextStyle());
        return new PagePicture(surface.Snapshot(), view, IsBroken: false);
    }
}
