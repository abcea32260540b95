/*
 * Reads a small drawing language into paths. The first Find runs Read, which builds each emblem by
 * adding forms to it or cutting them out, line by line. Change alters a form one word at a time
 * through Moved, Stroke and path operations, which return new paths and leave their input as it
 * was. Later calls to Find only copy from the finished table.
 */
namespace Orvo.Art;

using System.Globalization;

/// <summary>Finds the outlines of <c>assets/Art/emblems.txt</c> by name.</summary>
static class Emblems
{
    static readonly Lazy<Dictionary<string, SKPath>> all = new(Read);

    /// <returns>A copy. Null if there is no such emblem.</returns>
    public static SKPath? Find(string name)
    {
        // The lock also covers the copying, so one thread at a time touches the shared paths. The
        // caller owns the copy and should dispose of it.
        lock (all) return all.Value.TryGetValue(name, out var outline) ? new(outline) : null;
    }

    static Dictionary<string, SKPath> Read()
    {
        var emblems = new Dictionary<string, SKPath>();
        string name = "";
        foreach (string line in Assets.Lines("Art/emblems.txt").Where(line => line[0] != '#'))
        {
            if (line.Split(' ') is ["emblem", var next])
            {
                name = next;
                emblems[name] = new();
                continue;
            }
            // The first character is the sign, then come the changes, a bar and the form. "+scale
            // 0.5 at 10 0|circle 20" adds a circle of radius 10 round (10, 0).
            string[] parts = line[1..].Split('|', StringSplitOptions.TrimEntries);
            var form = parts[1].Split(' ') is ["circle", var radius] ? Circle(Number(radius))
                : emblems.GetValueOrDefault(parts[1]) ?? SKPath.ParseSvgPathData(parts[1]) ?? throw new FormatException($"Emblem {name}: no form {parts[1]}");
            var words = new Queue<string>(parts[0].Split(' ', StringSplitOptions.RemoveEmptyEntries));
            // Words work from left to right, so order counts: "at 10 0 mirror" gives two pieces,
            // "mirror at 10 0" moves the mirrored whole.
            while (words.Count > 0)
                form = Change(form, words.Dequeue(), () => Number(words.Dequeue()));
            emblems[name] = emblems[name].Op(form, line[0] == '-' ? SKPathOp.Difference : SKPathOp.Union);
        }
        return emblems;
    }

    /// <param name="number">Reads the next number of the line.</param>
    static SKPath Change(SKPath form, string word, Func<float> number)
    {
        switch (word)
        {
            case "scale":
                float size = number();
                return Moved(form, SKMatrix.CreateScale(size, size));
            case "turn":
                return Moved(form, SKMatrix.CreateRotationDegrees(number()));
            case "at":
                return Moved(form, SKMatrix.CreateTranslation(number(), number()));
            case "line":
                return Stroke(form, number());
            case "mirror":
                return form.Op(Moved(form, SKMatrix.CreateScale(-1, 1)), SKPathOp.Union);
            case "round":
                int copies = (int)number();
                // The form itself is the first copy: "round 6" adds five more, 60 degrees apart. A
                // count of 0 makes Range throw.
                return Enumerable.Range(1, copies - 1)
                    .Aggregate(form, (whole, i) => whole.Op(Moved(form, SKMatrix.CreateRotationDegrees(360f * i / copies)), SKPathOp.Union));
            default:
                throw new FormatException($"Emblems know no '{word}'");
        }
    }

    static SKPath Moved(SKPath form, SKMatrix matrix)
    {
        var moved = new SKPath(form);
        moved.Transform(matrix);
        return moved;
    }

    /// <summary>
    /// Turns the stroke into an area, so that it can be joined or cut like any other form.
    /// </summary>
    static SKPath Stroke(SKPath form, float width)
    {
        using var line = Brush.Line(Tones.White, width);
        return ((SKPaint)line).GetFillPath(form, 4);
    }

    static SKPath Circle(float radius)
    {
        using var circle = new SKPathBuilder();
        circle.AddCircle(0, 0, radius);
        return circle.Detach();
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
