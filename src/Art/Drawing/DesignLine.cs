namespace Orvo.Art;

using System.Globalization;

/// <summary>One line of a design: what to draw, in which colour, with which options, and its outline.
/// <c>assets/Art/designs/README.md</c> explains the grammar.</summary>
sealed class DesignLine
{
    public string Kind { get; }
    public string Colour { get; } = "";
    public bool Both { get; }
    public bool Front { get; }

    /// <summary>Drawn for a turn to the right; mirrored when the figure turns left.</summary>
    public bool Facing { get; }
    public bool Wrapped { get; }
    public Outline? Outline { get; }

    /// <summary>The outline of the line before, mostly to paint inside it.</summary>
    public bool Last { get; }

    /// <summary>For outlines that only the turned solid knows: its silhouette, or a band between two angles.</summary>
    public (float From, float To)? Band { get; }
    public string Name { get; } = "";
    public Vector2 At { get; }

    public int Copies { get; } = 1;
    public Vector2 Step { get; }
    public float Strength { get; } = 1;

    readonly Dictionary<char, float> _numbers = [];

    public DesignLine(string text)
    {
        var (head, shape) = text.Split('|') is [var h, var s] ? (h, s.Trim()) : (text, "");
        var words = new Queue<string>(head.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        Both = Take(words, "both");
        Front = Take(words, "front");
        Facing = Take(words, "facing");
        Kind = words.Dequeue();
        if (words.Count > 0 && !IsOption(words.Peek()))
            Colour = words.Dequeue();
        foreach (string word in words)
        {
            if (word.EndsWith('%'))
                Strength = Number(word[..^1]) / 100;
            else if (word[0] == '*')
            {
                string[] parts = word[1..].Split(':');
                Copies = (int)Number(parts[0]);
                Step = Point(parts[1]);
            }
            else
                _numbers[word[0]] = Number(word[1..]);
        }
        if (shape.Length == 0)
            return;
        if (shape.StartsWith("wrap ", StringComparison.Ordinal))
            (Wrapped, shape) = (true, shape[5..]);
        string[] form = shape.Split(' ');
        switch (form[0])
        {
            case "solid": break;
            case "last": Last = true; break;
            case "arc":
                At = Point(form[1]);
                Outline = ReadArc(At, Point(form[2]), Number(form[3]), Number(form[4]), (int)Option('n', 9));
                break;
            case "band": Band = (Number(form[1]), Number(form[2])); break;
            case "at": (At, Name) = (Point(form[1]), form.Length > 2 ? form[2] : ""); break;
            default: Outline = Read(form); break;
        }
    }

    /// <summary>An option such as <c>b7</c>, or what holds without it.</summary>
    public float Option(char letter, float otherwise) => _numbers.GetValueOrDefault(letter, otherwise);

    /// <summary>Options are a letter and a number, a strength in percent, or copies.</summary>
    static bool IsOption(string word) => word[0] == '*' || word.EndsWith('%') || word.Length > 1 && char.IsLetter(word[0]) && !char.IsLetter(word[1]);

    static Outline ReadArc(Vector2 middle, Vector2 radii, float from, float to, int count) =>
        new(Enumerable.Range(0, count).Select(i => new Knot(middle + Geometry.Polar(from + (to - from) * i / (count - 1), 1) * radii, true)), closed: false);

    static bool Take(Queue<string> words, string word)
    {
        if (words.Peek() != word)
            return false;
        words.Dequeue();
        return true;
    }

    static Outline Read(string[] form)
    {
        float Letter(char letter) => form.Skip(2).FirstOrDefault(part => part[0] == letter) is { } found ? Number(found[1..]) : 0;
        switch (form[0])
        {
            case "circle": { var at = Point(form[1]); return Outline.Circle(at.X, at.Y, Number(form[2])); }
            case "oval": { var (at, size) = (Point(form[1]), Point(form[2])); return Outline.Oval(at.X, at.Y, size.X, size.Y); }
            case "ring": { var at = Point(form[1]); return Outline.Ring(at.X, at.Y, Number(form[2]), Number(form[3])); }
            case "rect":
                var (from, to) = (Point(form[1]), Point(form[2]));
                return Outline.Box(from.X, from.Y, to.X, to.Y, form.Length > 3 ? Number(form[3]) : 0);
            case "leaf": return Outline.Leaf(Point(form[1]), Letter('a'), Letter('l'), Letter('w'), Letter('b'));
            case "taper": return Outline.Taper(Outline.Parse(string.Join(' ', form.Skip(3)), closed: false), Number(form[1]), Number(form[2]));
            case "open": return Outline.Parse(string.Join(' ', form.Skip(1)), closed: false);
            default: return Outline.Parse(string.Join(' ', form));
        }
    }

    static Vector2 Point(string text)
    {
        int comma = text.IndexOf(',');
        return new(Number(text[..comma]), Number(text[(comma + 1)..]));
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
