namespace Orvo.Art;

using System.Globalization;

/// <summary>
/// One line of a machine's plan: a form or part, its colour, options such as <c>taper:0.2</c>, and the numbers of its shape.
/// A line may hold further lines, which it repeats or moves. <c>assets/Art/machines/README.md</c> explains the grammar.
/// </summary>
sealed class Blueprint
{
    readonly Dictionary<string, string> _options = [];

    public string Kind { get; }
    public string Colour { get; } = "";
    public string Shape { get; }
    public List<Blueprint> Inner { get; } = [];

    public Blueprint(string line)
    {
        int bar = line.IndexOf('|');
        Shape = bar < 0 ? "" : line[(bar + 1)..].Trim();
        string[] words = (bar < 0 ? line : line[..bar]).Split(' ', StringSplitOptions.RemoveEmptyEntries);
        Kind = words[0];
        foreach (string word in words.Skip(1))
        {
            int colon = word.IndexOf(':');
            if (colon > 0)
                _options[word[..colon]] = word[(colon + 1)..];
            else if (word == "lit" || word == "hanging")
                _options[word] = "";
            else
                Colour = word;
        }
    }

    public bool Has(string option) => _options.ContainsKey(option);

    public string? Word(string option) => _options.GetValueOrDefault(option);

    public float Number(string option, float otherwise) => _options.TryGetValue(option, out string? text) ? Parse(text) : otherwise;

    /// <summary>The shape as points of two numbers.</summary>
    public Outline Outline => Outline.Polygon([.. Shape.Split(' ').Select(word => Numbers(word)).Select(n => new Vector2(n[0], n[1]))]);

    /// <summary>The shape as groups of numbers.</summary>
    public float[][] Groups => [.. Shape.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Numbers)];

    static float[] Numbers(string word) => [.. word.Split(',').Select(Parse)];

    static float Parse(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
