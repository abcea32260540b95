/*
 * Builds outlines from text, corner lists or a few measures by laying out knots for the
 * constructor. Smooth knots leave the curve between them to be worked out when the outline is
 * drawn or bent, so an oval needs just eight. The results are closed, except for a Polyline or a
 * Parse told otherwise.
 */
namespace Orvo.Art;

using System.Globalization;

/// <summary>Makes outlines of usual shapes.</summary>
sealed partial class Outline
{
    /// <summary>Reads "x,y x,y! …"; an exclamation mark makes a corner.</summary>
    public static Outline Parse(string points, bool closed = true) => new(points.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(ParseKnot), closed);

    static Knot ParseKnot(string text)
    {
        bool corner = text.EndsWith('!');
        int comma = text.IndexOf(',');
        // The second length leaves out the comma and a corner's mark: "3,4!" gives 4 - 1 - 2 = 1
        // character.
        return new(new(ParseNumber(text.AsSpan(0, comma)), ParseNumber(text.AsSpan(comma + 1, text.Length - comma - (corner ? 2 : 1)))), corner);
    }

    static float ParseNumber(ReadOnlySpan<char> text) => float.Parse(text, CultureInfo.InvariantCulture);

    public static Outline Polygon(params ReadOnlySpan<Vector2> corners) => new(Corners(corners));

    public static Outline Polyline(params ReadOnlySpan<Vector2> corners) => new(Corners(corners), closed: false);

    static Knot[] Corners(ReadOnlySpan<Vector2> corners)
    {
        var knots = new Knot[corners.Length];
        for (int i = 0; i < knots.Length; i++)
            knots[i] = Knot.Sharp(corners[i]);
        return knots;
    }

    public static Outline Circle(float x, float y, float radius) => Oval(x, y, radius, radius);

    /// <summary>
    /// Width and height act as radii, since they stretch a unit circle: a width of 10 spans 20.
    /// </summary>
    public static Outline Oval(float x, float y, float width, float height)
    {
        var knots = new Knot[8];
        for (int i = 0; i < 8; i++)
        {
            var point = Geometry.Polar(i * 45, 1);
            knots[i] = new(new(x + point.X * width, y + point.Y * height));
        }
        return new(knots);
    }

    /// <summary>
    /// The inner circle becomes a second contour, which the even-odd fill of the path leaves empty.
    /// </summary>
    public static Outline Ring(float x, float y, float inner, float outer) => Circle(x, y, outer).With(Circle(x, y, inner));

    public static Outline Box(float left, float top, float right, float bottom, float radius = 0)
    {
        if (radius <= 0)
            return Polygon(new(left, top), new(right, top), new(right, bottom), new(left, bottom));
        // Half the shorter side is the limit, or arcs would overlap: a 40 by 10 box with radius 8
        // gets 5.
        float r = Math.Min(radius, Math.Min(right - left, bottom - top) / 2);
        float s = r * 0.3f;
        Vector2[] arc = [new(0, r), new(s, s), new(r, 0)];
        var knots = new List<Knot>();
        void Corner(float x, float y, float towardsX, float towardsY, bool back)
        {
            for (int i = 0; i < 3; i++)
            {
                // Mirroring on one axis reverses an arc, so every second corner is read backwards
                // to keep the knots going round in one direction.
                var p = arc[back ? 2 - i : i];
                // Only the middle knot is smooth; the sharp ends keep the sides between arcs
                // straight.
                knots.Add(new(new(x + p.X * towardsX, y + p.Y * towardsY), i != 1));
            }
        }

        Corner(left, top, 1, 1, back: false);
        Corner(right, top, -1, 1, back: true);
        Corner(right, bottom, -1, -1, back: false);
        Corner(left, bottom, 1, -1, back: true);
        return new(knots);
    }

    /// <summary>Makes a leaf, feather, spike or tuft: rooted at a place, pointed at its end.</summary>
    public static Outline Leaf(Vector2 root, float degrees, float length, float width, float bend = 0) => new Outline(
    [
        new(new(0, -width * 0.35f)), new(new(length * 0.4f, -width * 0.5f + bend * 0.4f)), Knot.Sharp(new(length, bend)),
        new(new(length * 0.45f, width * 0.5f + bend * 0.3f)), new(new(0, width * 0.35f)),
    ]).Transform(Geometry.Place(root, degrees));

    /// <summary>Makes a finger, tail or ribbon, which follows an open line and has round ends of two radii.</summary>
    public static Outline Taper(Outline line, float first, float last)
    {
        var spine = line.Bend(point => point, 6).Points;
        int end = spine.Count - 1;
        Knot Edge(int i, float degrees)
        {
            // The direction runs between both neighbours; at an end, the point itself stands in
            // for the missing one.
            float along = (spine[Math.Min(i + 1, end)] - spine[Math.Max(i - 1, 0)]).Degrees();
            return new(spine[i] + Geometry.Polar(along + degrees, float.Lerp(first, last, i / (float)end)));
        }
        var all = Enumerable.Range(0, spine.Count);
        // Runs along one side, round the last end, back along the other side and round the first,
        // making one loop.
        return new([.. all.Select(i => Edge(i, -90)), Edge(end, -45), Edge(end, 0), Edge(end, 45),
            .. all.Reverse().Select(i => Edge(i, 90)), Edge(0, 135), Edge(0, 180), Edge(0, 225)]);
    }
}
