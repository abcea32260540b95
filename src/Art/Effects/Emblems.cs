namespace Orvo.Art;

using System.Globalization;

/// <summary>The outlines of <c>assets/Art/emblems.txt</c> by name.</summary>
static class Emblems
{
    static readonly Lazy<Dictionary<string, SKPath>> all = new(Read);

    /// <returns>a copy; null if there is no such emblem</returns>
    public static SKPath? Find(string name)
    {
        lock (all) return all.Value.TryGetValue(name, out var outline) ? new(outline) : null;
    }

    static Dictionary<string, SKPath> Read()
    {
        var emblems = new Dictionary<string, SKPath>();
        string name = "";
        foreach (string? line in Assets.Lines("Art/emblems.txt").Where(line => line[0] != '#'))
        {
            if (line.Split(' ') is ["emblem", var next])
            {
                emblems[name = next] = new();
                continue;
            }
            string[] parts = line[1..].Split('|', StringSplitOptions.TrimEntries);
            var form = parts[1].Split(' ') is ["circle", var radius] ? Circle(Number(radius))
                : emblems.GetValueOrDefault(parts[1]) ?? SKPath.ParseSvgPathData(parts[1]) ?? throw new FormatException($"Emblem {name}: no form {parts[1]}");
            for (var words = new Queue<string>(parts[0].Split(' ', StringSplitOptions.RemoveEmptyEntries)); words.Count > 0;)
                form = Change(form, words.Dequeue(), () => Number(words.Dequeue()));
            emblems[name] = emblems[name].Op(form, line[0] == '-' ? SKPathOp.Difference : SKPathOp.Union);
        }
        return emblems;
    }

    static SKPath Change(SKPath form, string word, Func<float> number) => word switch
    {
        "scale" when number() is var size => Moved(form, SKMatrix.CreateScale(size, size)),
        "turn" => Moved(form, SKMatrix.CreateRotationDegrees(number())),
        "at" => Moved(form, SKMatrix.CreateTranslation(number(), number())),
        "line" => Stroke(form, number()),
        "mirror" => form.Op(Moved(form, SKMatrix.CreateScale(-1, 1)), SKPathOp.Union),
        "round" when (int)number() is var copies => Enumerable.Range(1, copies - 1)
            .Aggregate(form, (whole, i) => whole.Op(Moved(form, SKMatrix.CreateRotationDegrees(360f * i / copies)), SKPathOp.Union)),
        _ => throw new FormatException($"Emblems know no '{word}'"),
    };

    static SKPath Moved(SKPath form, SKMatrix matrix)
    {
        var moved = new SKPath(form);
        moved.Transform(matrix);
        return moved;
    }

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
