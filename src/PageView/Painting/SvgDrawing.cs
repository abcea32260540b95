/*
 * Paints an svg element onto a canvas; the static SizeOf tells its size beforehand. The public
 * Draw clips to the area and hands the root to DrawInside, which fits the viewBox and calls the
 * private Draw for each child. That one chooses by element name and comes back to itself through
 * groups, nested drawings and "use". DrawInside and DrawUsed leave the canvas matrix changed, so
 * they rely on the Save and Restore of their callers. Each element gets an SvgLook chained to the
 * one round it.
 */
namespace Orvo.Pages;

/// <summary>Draws the simple shapes that icons in pages are made of.</summary>
sealed class SvgDrawing(SKCanvas canvas, IElement svg, PageFonts fonts)
{
    /// <summary>Shapes may use each other, also in a circle.</summary>
    const int Deepest = 20, MostShapes = 5000;

    /// <summary>
    /// Counts over the whole life of the object. Depth alone is no bound: shapes that each use two
    /// others would reach about a million at twenty levels.
    /// </summary>
    int _shapes;

    /// <summary>
    /// Null unless there are four numbers with a positive width and height, so callers can divide
    /// by these.
    /// </summary>
    public static SKRect? ViewBox(IElement svg)
    {
        float[] numbers = SvgLook.Numbers(svg.GetAttribute("viewBox"));
        return numbers.Length == 4 && numbers[2] > 0 && numbers[3] > 0 ? SKRect.Create(numbers[0], numbers[1], numbers[2], numbers[3]) : null;
    }

    public static SKSize? SizeOf(IElement svg)
    {
        float? width = Length(svg, "width") is { IsRelative: false } w ? w.Pixels : null;
        float? height = Length(svg, "height") is { IsRelative: false } h ? h.Pixels : null;
        float? shape = ViewBox(svg) is { } view ? view.Width / view.Height : null;
        if (width == null && height == null)
            return null;
        // A missing side follows from the shape of the viewBox: with "0 0 24 12" and a width of 48
        // the height is 48 / 2 = 24. Without a viewBox it is 300 or 150.
        return new SKSize(width ?? height * shape ?? 300, height ?? width / shape ?? 150);
    }

    /// <summary>
    /// A bare number counts as pixels: "12" is parsed as "12px". An empty attribute is like a
    /// missing one.
    /// </summary>
    static Length? Length(IElement svg, string name) => svg.GetAttribute(name) is { Length: > 0 } text
        ? LengthParser.Parse(char.IsAsciiDigit(text[^1]) ? text + "px" : text, new Units(16, 16, new Viewport(320, 480))) : null;

    public void Draw(SKRect area, in TextStyle style)
    {
        canvas.Save();
        canvas.ClipRect(area);
        DrawInside(svg, area, new SvgLook(svg, style), 0);
        canvas.Restore();
    }

    /// <summary>A drawing or a symbol, fitted into an area.</summary>
    void DrawInside(IElement frame, SKRect area, SvgLook look, int depth)
    {
        canvas.Translate(area.Left, area.Top);
        if (ViewBox(frame) is { } view)
        {
            float x = area.Width / view.Width;
            float y = area.Height / view.Height;
            if (frame.GetAttribute("preserveAspectRatio") != "none")
                x = y = Math.Min(x, y);
            // Centres what the smaller scale leaves over: a 20 by 20 view in an area of 100 by 50
            // is scaled by 2.5 and moved 25 to the right. Points pass these calls in reverse: off
            // the view's corner, scaled, centred.
            canvas.Translate((area.Width - view.Width * x) / 2, (area.Height - view.Height * y) / 2);
            canvas.Scale(x, y);
            canvas.Translate(-view.Left, -view.Top);
        }

        foreach (var child in frame.Children)
            Draw(child, ViewBox(frame)?.Size ?? area.Size, look, depth + 1);
    }

    void Draw(IElement element, SKSize room, SvgLook outer, int depth)
    {
        var look = new SvgLook(element, outer);
        // Leaves before Save, so that Save and Restore stay paired.
        if (depth > Deepest || ++_shapes > MostShapes || look.IsHidden)
            return;
        canvas.Save();
        canvas.Concat(Transform(element.GetAttribute("transform")));
        switch (element.LocalName)
        {
            case "g" or "a" or "switch":
                foreach (var child in element.Children)
                    Draw(child, room, look, depth + 1);
                break;
            case "svg":
                DrawInside(element, PlaceOf(element, room), look, depth);
                break;
            case "use":
                DrawUsed(element, room, look, depth);
                break;
            case "text":
                DrawText(element, room, look);
                break;
            // Names such as "defs" or "symbol" end here too. PathOf has no path for them and their
            // children aren't visited, so these show only through "use".
            default:
                DrawShape(element, room, look);
                break;
        }

        canvas.Restore();
    }

    void DrawUsed(IElement use, SKSize room, SvgLook look, int depth)
    {
        string link = use.Attributes.FirstOrDefault(attribute => attribute.LocalName is "href" or "xlink:href")?.Value ?? "";
        var place = PlaceOf(use, room);
        // An unknown id gives null, which matches no case, so nothing is drawn. A circle of links
        // ends because both ways raise the depth.
        switch (use.Owner!.GetElementById(link.TrimStart('#')))
        {
            case { LocalName: "symbol" or "svg" } symbol:
                DrawInside(symbol, place, new SvgLook(symbol, look), depth);
                break;
            case { } shape:
                canvas.Translate(place.Location);
                Draw(shape, room, look, depth + 1);
                break;
        }
    }

    void DrawText(IElement element, SKSize room, SvgLook look)
    {
        float size = Math.Clamp(SvgLook.Numbers(look["font-size"]).FirstOrDefault(16), 0, 1000);
        var font = fonts.For(new TextStyle
        {
            Family = look["font-family"] ?? "sans-serif",
            Size = size,
            Weight = look["font-weight"] is "bold" or "700" ? 700 : 400,
        });
        var text = font.Shape(element.TextContent.Trim());
        var at = PlaceOf(element, room).Location;
        // Moves the start to the left: a text 40 wide at x = 100 starts at 80 for "middle" and at
        // 60 for "end".
        at.X -= text.Width * look["text-anchor"] switch { "middle" => 0.5f, "end" => 1, _ => 0 };
        // The y of a text is its baseline. An ascent of 12 and a descent of 4 lower it by 4, which
        // puts the middle of the letters on y.
        at.Y += look["dominant-baseline"] is "middle" or "central" ? (font.Ascent - font.Descent) / 2 : 0;
        using var fill = look.Fill(SKRect.Create(at.X, at.Y - font.Ascent, text.Width, font.LineHeight));
        if (fill != null && text.Glyphs != null)
            canvas.DrawText(text.Glyphs, at.X, at.Y, fill);
    }

    void DrawShape(IElement element, SKSize room, SvgLook look)
    {
        using var path = PathOf(element, room);
        if (path == null)
            return;
        // The fill goes first, as the stroke straddles the edge and its inner half would be
        // covered otherwise. The bounds are there for gradients.
        path.FillType = look["fill-rule"] == "evenodd" ? SKPathFillType.EvenOdd : SKPathFillType.Winding;
        using SKPaint? fill = look.Fill(path.TightBounds), stroke = look.Stroke(path.TightBounds);
        if (fill != null)
            canvas.DrawPath(path, fill);
        if (stroke != null)
            canvas.DrawPath(path, stroke);
    }

    static float? Measure(IElement element, string name, float room) => Length(element, name)?.In(room);

    /// <summary>
    /// Without x and y the place starts at the corner of the room, and without a width or height it
    /// takes that of the room.
    /// </summary>
    static SKRect PlaceOf(IElement element, SKSize room) => SKRect.Create(
        Measure(element, "x", room.Width) ?? 0, Measure(element, "y", room.Height) ?? 0,
        Measure(element, "width", room.Width) ?? room.Width, Measure(element, "height", room.Height) ?? room.Height);

    static SKPath? PathOf(IElement element, SKSize room)
    {
        // A "y" in the name picks the height as the measure for relative lengths, as in "cy" or
        // "y1"; "r" goes by the width. Missing ones are 0.
        float Size(string name) => Measure(element, name, name.Contains('y') ? room.Height : room.Width) ?? 0;
        using var path = new SKPathBuilder();
        switch (element.LocalName)
        {
            case "path":
                return SKPath.ParseSvgPathData(element.GetAttribute("d") ?? "");
            case "rect":
                // One radius serves both directions, so "rx" alone is enough: 4 and a missing "ry"
                // give 4.
                path.AddRoundRect(new SKRoundRect(PlaceOf(element, room), Math.Max(Size("rx"), Size("ry"))));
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
                float[] numbers = SvgLook.Numbers(element.GetAttribute("points"));
                // Takes the numbers in pairs and drops an odd last one: five numbers make two
                // points. Only a polygon is closed.
                path.AddPoly([.. Enumerable.Range(0, numbers.Length / 2).Select(i => new SKPoint(numbers[2 * i], numbers[2 * i + 1]))],
                    element.LocalName == "polygon");
                break;
            default:
                return null;
        }

        // The path outlives the builder and belongs to the caller, who disposes it.
        return path.Detach();
    }

    /// <summary>
    /// Spaces are put after the brackets so that "rotate(45)scale(2)" falls into two words. The
    /// last step meets a point first: "translate(10,0) scale(2)" takes x = 3 to 16.
    /// </summary>
    public static SKMatrix Transform(string? text) =>
        CssText.Words((text ?? "").Replace(")", ") ").Replace(") ,", ") ")).Aggregate(SKMatrix.Identity, (all, step) =>
        CssText.IsFunction(step, out string name, out string inside) ? all.PreConcat(Step(name, SvgLook.Numbers(inside))) : all);

    /// <summary>
    /// Three numbers turn about a point, so this case must come before the general one.
    /// </summary>
    static SKMatrix Step(string name, float[] numbers) => (name, numbers) switch
    {
        ("rotate", [var angle, var x, var y]) => SKMatrix.CreateRotationDegrees(angle, x, y),
        (_, []) => SKMatrix.Identity,
        _ => new TransformStep(name, Array.ConvertAll(numbers, number => new Length(number))).In(default),
    };
}
