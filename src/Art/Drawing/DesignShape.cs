namespace Orvo.Art;

using System.Globalization;

/// <summary>The shape that a line of a design draws, as it is written behind the bar.</summary>
abstract record DesignShape
{
    /// <summary>Reads a shape; null when there is none.</summary>
    /// <param name="arcPoints">The number of points, if it is an arc.</param>
    public static DesignShape? Read(string text, int arcPoints)
    {
        if (text.StartsWith("wrap ", StringComparison.Ordinal))
            return new Drawn(ReadOutline(text[5..].Split(' ')), IsWrapped: true);
        string[] words = text.Split(' ');
        return words[0] switch
        {
            "" => null,
            "solid" => new Silhouette(),
            "band" => new Band(Number(words[1]), Number(words[2])),
            "last" => new Last(),
            "at" => new Place(Point(words[1]), words.Length > 2 ? words[2] : ""),
            "arc" => ReadArc(Point(words[1]), Point(words[2]), Number(words[3]), Number(words[4]), arcPoints),
            _ => new Drawn(ReadOutline(words), IsWrapped: false),
        };
    }

    public static Vector2 Point(string text)
    {
        int comma = text.IndexOf(',');
        return new(Number(text[..comma]), Number(text[(comma + 1)..]));
    }

    public static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    static Arc ReadArc(Vector2 middle, Vector2 radii, float from, float to, int points)
    {
        var knots = Enumerable.Range(0, points).Select(i => Knot.Sharp(middle + Geometry.Polar(from + (to - from) * i / (points - 1), 1) * radii));
        return new(middle, new Outline(knots, closed: false));
    }

    static Outline ReadOutline(string[] words)
    {
        switch (words[0])
        {
            case "circle":
                var centre = Point(words[1]);
                return Outline.Circle(centre.X, centre.Y, Number(words[2]));
            case "oval":
                var middle = Point(words[1]);
                var radii = Point(words[2]);
                return Outline.Oval(middle.X, middle.Y, radii.X, radii.Y);
            case "ring":
                var hub = Point(words[1]);
                return Outline.Ring(hub.X, hub.Y, Number(words[2]), Number(words[3]));
            case "rect":
                var from = Point(words[1]);
                var to = Point(words[2]);
                return Outline.Box(from.X, from.Y, to.X, to.Y, words.Length > 3 ? Number(words[3]) : 0);
            case "leaf":
                return Outline.Leaf(Point(words[1]), Option(words, 'a'), Option(words, 'l'), Option(words, 'w'), Option(words, 'b'));
            case "taper":
                return Outline.Taper(Outline.Parse(string.Join(' ', words.Skip(3)), closed: false), Number(words[1]), Number(words[2]));
            case "open":
                return Outline.Parse(string.Join(' ', words.Skip(1)), closed: false);
            default:
                return Outline.Parse(string.Join(' ', words));
        }
    }

    static float Option(string[] words, char letter) => words.Skip(2).FirstOrDefault(word => word[0] == letter) is { } found ? Number(found[1..]) : 0;

    /// <summary>An outline that the line itself describes.</summary>
    /// <param name="IsWrapped">Whether it is given in degrees and height, and laid round the last turned solid.</param>
    public record Drawn(Outline Outline, bool IsWrapped) : DesignShape;

    /// <summary>A part of an oval, from whose points tufts grow away from its middle.</summary>
    public sealed record Arc(Vector2 Middle, Outline Outline) : Drawn(Outline, IsWrapped: false);

    /// <summary>The silhouette of the last turned solid.</summary>
    public sealed record Silhouette : DesignShape;

    /// <summary>A band round the last turned solid, between two angles.</summary>
    public sealed record Band(float From, float To) : DesignShape;

    /// <summary>The outline of the line before, mostly to paint inside it.</summary>
    public sealed record Last : DesignShape;

    /// <summary>A place without an outline, for a light or for another design.</summary>
    public sealed record Place(Vector2 At, string Design) : DesignShape;
}
