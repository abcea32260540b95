namespace Orvo.Engine;

/// <summary>The place of something in its box, as shares: (0,0) upper left, (1,1) lower right.</summary>
public readonly record struct Alignment(float X, float Y)
{
    public static readonly Alignment Left = new(0, 0.5f);
    public static readonly Alignment Center = new(0.5f, 0.5f);
    public static readonly Alignment Right = new(1, 0.5f);

    /// <summary>Reads "center", "top left" and the like; what is not named is left and middle.</summary>
    public static Alignment Parse(string text)
    {
        var found = Left;
        foreach (string word in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            found = word switch
            {
                "left" => found with { X = 0 },
                "center" => found with { X = 0.5f },
                "right" => found with { X = 1 },
                "top" => found with { Y = 0 },
                "middle" => found with { Y = 0.5f },
                "bottom" => found with { Y = 1 },
                _ => throw new FormatException($"'{word}' is none of left, center, right, top, middle, bottom"),
            };
        }

        return found;
    }
}
