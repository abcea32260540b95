/*
 * Reads the shape functions of CSS and builds their outlines for a box. Parse splits the text into
 * lengths, a centre and a corner radius, and In later applies them to an area, so one parsed shape
 * serves boxes of different sizes. What the values mean depends on Kind: points, distances from
 * the sides, or radii.
 */
namespace Orvo.Pages;

/// <summary>The outline that a box is cut to. Shares count of the box's own size.</summary>
/// <param name="Radius">That of the corners of an <c>inset</c>.</param>
sealed record ClipShape(string Kind, Length[] Values, BackgroundPosition Center, Length Radius)
{
    public static ClipShape? Parse(string text, in Units units)
    {
        if (!CssText.IsFunction(text, out string kind, out string inside) || kind is not ("polygon" or "inset" or "rect" or "circle" or "ellipse"))
            return null;
        // The corners stand after "round" and the centre after "at": "40px at 10px 20px" splits
        // into the radius and the position.
        string[] edge = inside.Split(" round "), halves = edge[0].Split("at ");
        var values = new List<Length>();
        foreach (string word in CssText.Split(halves[0], ',').SelectMany(CssText.Words))
        {
            // Words that are no lengths, such as a polygon's evenodd, are passed over without
            // making the shape invalid.
            if (LengthParser.Parse(word, units) is { } length)
                values.Add(length);
        }

        if (kind == "rect" && values.Count != 4 || kind == "inset" && values.Count == 0)
            return null;
        var center = halves.Length > 1 ? BackgroundPosition.Parse(halves[1], units) : null;
        // Only the first radius is taken, and it holds for all corners.
        var radius = edge.Length > 1 && CssText.Words(edge[1]) is [var round, ..] ? LengthParser.Parse(round, units) : null;
        return new ClipShape(kind, [.. values], center ?? BackgroundPosition.Center, radius ?? default);
    }

    public SKPath In(SKRect area)
    {
        using var path = new SKPathBuilder();
        switch (Kind)
        {
            case "polygon":
                // Values are taken in pairs of x and y. With an odd number, the last one serves as
                // both.
                path.AddPoly([.. Values.Chunk(2).Select(point => new SKPoint(area.Left + point[0].In(area.Width), area.Top + point[^1].In(area.Height)))]);
                break;
            case "inset":
                path.AddRoundRect(new SKRoundRect(Edges.Of(Values, area.Size).Inside(area), Radius.In(area.Width), Radius.In(area.Height)));
                break;
            case "rect":
                // Right and bottom are measured from the area's left and top here, whereas inset
                // counts inwards from each side.
                var sides = Edges.Of(Values, area.Size);
                path.AddRect(new SKRect(area.Left + sides.Left, area.Top + sides.Top, area.Left + sides.Right, area.Top + sides.Bottom));
                break;
            default:
                float nearest = Math.Min(area.Width, area.Height);
                // A circle's share counts of the mean of both sides: 50% in 200 by 100 gives a
                // radius of 75. Without a radius it is half the shorter side, here 50.
                float across = Values.Length > 0 ? Values[0].In(Kind == "circle" ? (area.Width + area.Height) / 2 : area.Width) : nearest / 2;
                float down = Values.Length > 1 ? Values[1].In(area.Height) : across;
                path.AddOval(SKRect.Create(area.Left + Center.X.In(area.Width) - across, area.Top + Center.Y.In(area.Height) - down, 2 * across, 2 * down));
                break;
        }

        // The finished path goes to the caller, while the builder is disposed of here.
        return path.Detach();
    }
}
