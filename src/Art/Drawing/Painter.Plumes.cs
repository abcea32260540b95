namespace Orvo.Art;

/// <summary>Draws feathers, feelers, ruffs and manes: many leaves in a row.</summary>
sealed partial class Painter
{
    /// <summary>Draws barbs on both sides of a stem, longest in the middle.</summary>
    static void DrawFeather(Ink ink, Outline stem, SKColor colour, float length, float width)
    {
        var points = stem.Bend(point => point, 1).Points;
        float distance = 4 + width * 0.9f;
        float walked = 0f;
        var barbs = new List<(Vector2 Root, float Angle, float Part)>();
        float all = points.Zip(points.Skip(1), Vector2.Distance).Sum();
        for (int i = 1; i < points.Count; i++)
        {
            var step = points[i] - points[i - 1];
            int before = (int)(walked / distance);
            walked += step.Length();
            if ((int)(walked / distance) > before)
                barbs.Add((points[i], step.Degrees(), walked / all));
        }
        foreach (var (root, angle, part) in Enumerable.Reverse(barbs))
        {
            float reach = length * (0.2f + MathF.Sin(Math.Min(part, 0.98f) * 3.1f));
            ink.Shape(Outline.Leaf(root, angle + 62, reach, width), colour.Darker(0.12f), 0.3f, 0.6f, seam: 0.5f);
            ink.Shape(Outline.Leaf(root, angle - 62, reach, width), colour.Darker(0.2f), 0.3f, 0.6f, seam: 0.5f);
        }
        ink.Line(stem, colour.Darker(0.55f), width * 0.75f);
        ink.Line(stem, colour.Lighter(0.2f), width * 0.25f);
    }

    /// <summary>Draws leaves that point away from the middle of an arc, the outer ones first. No two are quite alike.</summary>
    void DrawTufts(Ink ink, DesignLine line, Matrix3x2 place, SKColor colour)
    {
        var arc = (DesignShape.Arc)line.Shape!;
        var roots = arc.Outline.Points;
        var random = new RandomStream(line.Colour, "tufts");
        for (int i = 0; i < roots.Count; i++)
        {
            var root = roots[i % 2 == 0 ? i / 2 : roots.Count - 1 - i / 2];
            float angle = (root - arc.Middle).Degrees();
            float length = line.Option('l', 60) * random.Between(0.9f, 1.15f);
            var leaf = Outline.Leaf(root, angle, length, line.Option('w', 30), line.Option('b', 0) + random.Between(-0.09f, 0.09f) * length);
            ink.Shape(leaf.Transform(place), colour, line.Option('c', 0.5f), 0.8f, seam: 0.4f);
        }
    }
}
