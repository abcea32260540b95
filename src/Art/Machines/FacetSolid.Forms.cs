namespace Orvo.Art;

/// <summary>Adds the forms that machines are built from.</summary>
sealed partial class FacetSolid
{
    static readonly int[][] boxFaces = [[0, 1, 2, 3], [4, 5, 6, 7], [0, 1, 5, 4], [1, 2, 6, 5], [2, 3, 7, 6], [3, 0, 4, 7]];

    /// <param name="taper">The part by which the top is smaller than the foot.</param>
    public void Box(Vector3 low, Vector3 high, SKColor colour, Plating plating = default, float taper = 0, bool shining = false)
    {
        var middle = (low + high) / 2;
        float x = taper * (high.X - low.X) / 2, z = taper * (high.Z - low.Z) / 2;
        Vector3[] corners =
        [
            new(low.X, low.Y, low.Z), new(high.X, low.Y, low.Z), new(high.X, low.Y, high.Z), new(low.X, low.Y, high.Z),
            new(low.X + x, high.Y, low.Z + z), new(high.X - x, high.Y, low.Z + z), new(high.X - x, high.Y, high.Z - z), new(low.X + x, high.Y, high.Z - z),
        ];
        foreach (int[] face in boxFaces)
            Add([.. face.Select(i => corners[i])], colour, middle, plating, shining);
    }

    /// <summary>Adds a round bar, cone or drum between two points.</summary>
    /// <param name="end">The colour of the far end. Null for a darker shade of the tube's own.</param>
    public void Tube(Vector3 from, Vector3 to, float radius, float endRadius, int sides, SKColor colour, SKColor? end = null, bool shining = false,
        SKColor? stripes = null)
    {
        var along = Vector3.Normalize(to - from);
        var up = Vector3.Normalize(Vector3.Cross(along, MathF.Abs(along.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
        var across = Vector3.Cross(along, up);
        var middle = (from + to) / 2;
        Vector3 Rim(Vector3 centre, float r, int i)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
            return centre + (up * cos + across * sin) * r;
        }
        for (int i = 0; i < sides; i++)
        {
            var own = i % 2 == 0 ? stripes ?? colour : colour;
            Add([Rim(from, radius, i), Rim(from, radius, i + 1), Rim(to, endRadius, i + 1), Rim(to, endRadius, i)], own, middle);
        }
        Add([.. Enumerable.Range(0, sides).Select(i => Rim(from, radius, i))], colour.Darker(0.3f), middle);
        Add([.. Enumerable.Range(0, sides).Select(i => Rim(to, endRadius, i))], end ?? colour.Darker(0.3f), middle, shining: shining);
    }

    /// <summary>Adds a hull: cross sections one behind the other, joined to a skin.</summary>
    /// <param name="round">The roundness of the sections: 1 is an ellipse, 0.3 nearly a box.</param>
    /// <param name="paint">Finds the colour of a face by its section and by how far it looks up, from −1 to 1.</param>
    public void Loft(IReadOnlyList<Section> sections, int sides, float round, float x, Func<int, float, SKColor> paint, Plating plating)
    {
        Vector3 Point(Section section, int i)
        {
            var (sin, cos) = MathF.SinCos((i + 0.5f) / sides * MathF.Tau);
            static float Square(float part, float round) => MathF.Sign(part) * MathF.Pow(MathF.Abs(part), round);
            return new(x + Square(cos, round) * section.Width, section.Middle + Square(sin, round) * section.Height, section.Z);
        }
        for (int s = 0; s + 1 < sections.Count; s++)
        {
            Section near = sections[s], far = sections[s + 1];
            var inside = new Vector3(x, (near.Middle + far.Middle) / 2, (near.Z + far.Z) / 2);
            for (int i = 0; i < sides; i++)
                Skin(Point(near, i), Point(far, i), Point(near, i + 1), Point(far, i + 1), paint(s, MathF.Sin((i + 1) * MathF.Tau / sides)), inside, plating);
        }
        void Cap(Section section, Section next)
        {
            var corners = Enumerable.Range(0, sides).Select(i => Point(section, i)).ToArray();
            Add(corners, paint(0, 0).Darker(0.2f), new(x, next.Middle, next.Z));
        }
        Cap(sections[0], sections[1]);
        Cap(sections[^1], sections[^2]);
    }

    /// <summary>Adds a face of the skin. Where it is bent or ends in a point it becomes triangles.</summary>
    void Skin(Vector3 a, Vector3 b, Vector3 c, Vector3 d, SKColor colour, Vector3 inside, Plating plating)
    {
        if (Vector3.Distance(a, c) < 0.3f)
            Add([a, b, d], colour, inside);
        else if (Vector3.Distance(b, d) < 0.3f)
            Add([a, b, c], colour, inside);
        else if (MathF.Abs(Vector3.Dot(Vector3.Normalize(Vector3.Cross(b - a, c - a)), d - a)) > 2.5f)
        {
            Add([a, b, c], colour, inside);
            Add([b, d, c], colour, inside);
        }
        else
            Add([a, b, d, c], colour, inside, plating);
    }

    /// <summary>Adds a lying plate with bevelled edges. Its outline is seen from above.</summary>
    /// <param name="rise">The height by which it climbs towards the side.</param>
    public void Slab(Outline plan, float height, float thickness, SKColor colour, Plating plating, float rise = 0, float bevel = 0.06f)
    {
        var points = plan.Points;
        Vector3 Level(Vector2 p, float above) => new(p.X, height + p.X * rise + above, p.Y);
        var middle = Vector3.Zero;
        foreach (var point in points)
            middle += Level(point, 0) / points.Count;
        Vector3 Face(Vector2 p, float above) => Vector3.Lerp(Level(p, above), middle with { Y = middle.Y + above }, bevel);
        Add([.. points.Select(p => Face(p, thickness / 2))], colour, middle, plating);
        Add([.. points.Select(p => Face(p, -thickness / 2))], colour.Darker(0.1f), middle, plating);
        for (int i = 0; i < points.Count; i++)
        {
            Vector2 a = points[i], b = points[(i + 1) % points.Count];
            Add([Face(a, thickness / 2), Face(b, thickness / 2), Level(b, 0), Level(a, 0)], colour.Lighter(0.08f), middle);
            Add([Level(a, 0), Level(b, 0), Face(b, -thickness / 2), Face(a, -thickness / 2)], colour.Darker(0.1f), middle);
        }
    }

    /// <summary>Adds an upright plate. Its outline is height, length.</summary>
    public void Fin(Outline side, float x, float thickness, SKColor colour, Plating plating)
    {
        var before = Place;
        Place = Matrix4x4.CreateRotationZ(MathF.PI / 2) * before;
        Slab(side, -x, thickness, colour, plating);
        Place = before;
    }

    /// <summary>Adds a wheel without spokes round the length axis.</summary>
    public void Ring(float inner, float outer, float from, float to, int sides, SKColor colour, SKColor lining, SKColor marks, Plating plating)
    {
        for (int i = 0; i < sides; i++)
        {
            Vector3 At(float part, float radius, float z)
            {
                var (sin, cos) = MathF.SinCos((i + part) * MathF.Tau / sides);
                return new(cos * radius, sin * radius, z);
            }
            var middle = At(0.5f, (inner + outer) / 2, (from + to) / 2);
            var own = i % 3 == 0 ? marks : colour;
            Add([At(0, outer, from), At(1, outer, from), At(1, outer, to), At(0, outer, to)], own, middle, plating);
            Add([At(0, inner, from), At(1, inner, from), At(1, inner, to), At(0, inner, to)], lining, middle);
            Add([At(0, inner, from), At(1, inner, from), At(1, outer, from), At(0, outer, from)], own.Lighter(0.05f), middle);
            Add([At(0, inner, to), At(1, inner, to), At(1, outer, to), At(0, outer, to)], own, middle);
        }
    }
}

/// <summary>A cross section of a hull: half width, half height and middle height at a place along its length.</summary>
readonly record struct Section(float Z, float Width, float Height, float Middle);
