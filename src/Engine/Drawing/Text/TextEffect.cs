namespace Orvo.Engine;

/// <summary>Reads outlines and shadows.</summary>
static class TextEffect
{
    /// <summary>Reads one: "true" is the usual one and "false" none; else each word changes the usual one.</summary>
    public static T Read<T>(string text, T usual, Func<T, string, T> withNumbers, Func<T, string, T> withColor) where T : struct => text switch
    {
        "true" => usual,
        "false" => default,
        _ => text.Replace(", ", ",").Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Aggregate(usual, (effect, word) => char.IsLetter(word[0]) || word[0] == '#' ? withColor(effect, word) : withNumbers(effect, word)),
    };
}
