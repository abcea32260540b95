namespace Orvo.Art;

/// <summary>
/// A line of a design: what to draw, in which colour, with which options, and its shape. <c>assets/Art/designs/README.md</c>
/// explains the grammar.
/// </summary>
sealed class DesignLine
{
    readonly Dictionary<char, float> _options = [];

    public DesignLine(string text)
    {
        string[] halves = text.Split('|');
        var words = new Queue<string>(halves[0].Split(' ', StringSplitOptions.RemoveEmptyEntries));
        IsMirroredToo = Take(words, "both");
        IsInFront = Take(words, "front");
        FollowsTurn = Take(words, "facing");
        Kind = words.Dequeue();
        if (words.Count > 0 && !IsOption(words.Peek()))
            Colour = words.Dequeue();
        foreach (string word in words)
        {
            if (word.EndsWith('%'))
                Strength = DesignShape.Number(word[..^1]) / 100;
            else if (word[0] == '*')
            {
                string[] parts = word[1..].Split(':');
                Copies = (int)DesignShape.Number(parts[0]);
                Step = DesignShape.Point(parts[1]);
            }
            else
                _options[word[0]] = DesignShape.Number(word[1..]);
        }

        if (halves.Length > 1)
            Shape = DesignShape.Read(halves[1].Trim(), arcPoints: (int)Option('n', 9));
    }

    /// <summary>The way in which <see cref="Painter"/> draws the shape.</summary>
    public string Kind { get; }

    /// <summary>The recipe of a colour, for <see cref="Palette.Mix"/>. Empty for none.</summary>
    public string Colour { get; } = "";

    /// <summary>Whether the mirror image is drawn as well.</summary>
    public bool IsMirroredToo { get; }

    /// <summary>Whether it is drawn before everything else, without shadows.</summary>
    public bool IsInFront { get; }

    /// <summary>Whether it is drawn for a turn to the right, and mirrored when the figure turns left.</summary>
    public bool FollowsTurn { get; }

    /// <summary>The number of times that it is drawn, each moved by <see cref="Step"/>.</summary>
    public int Copies { get; } = 1;

    public Vector2 Step { get; }

    /// <summary>The strength of the colour, from 0 to 1.</summary>
    public float Strength { get; } = 1;

    /// <summary>The shape. Null for lines that have none, such as "end".</summary>
    public DesignShape? Shape { get; }

    /// <summary>The outline that the line itself describes.</summary>
    public Outline Outline => ((DesignShape.Drawn)Shape!).Outline;

    /// <summary>Finds an option such as <c>b7</c>.</summary>
    /// <param name="otherwise">The value when the line doesn't have the option.</param>
    public float Option(char letter, float otherwise) => _options.GetValueOrDefault(letter, otherwise);

    /// <summary>Tells options from colours: they are a letter and a number, a strength in percent, or copies.</summary>
    static bool IsOption(string word) => word[0] == '*' || word.EndsWith('%') || word.Length > 1 && char.IsLetter(word[0]) && !char.IsLetter(word[1]);

    static bool Take(Queue<string> words, string word)
    {
        if (words.Peek() != word)
            return false;
        words.Dequeue();
        return true;
    }
}
