namespace Orvo.Engine;

using System.Numerics;

/// <summary>A line round the letters. Files write its width, its colour or both: "1.5 gold".</summary>
public readonly record struct Outline(float Width, Color Color)
{
    public static readonly Outline Usual = new(1, Color.Black);

    internal static Outline Read(string text, Func<string, Color> color) => TextEffect.Read(text, Usual,
        static (outline, number) => outline with { Width = ValueReaders.Number(number) },
        (outline, name) => outline with { Color = color(name) });
}

/// <summary>A copy behind the letters. Files write where it falls, its colour or both: "0,-1 black".</summary>
/// <param name="Offset">X right, y up; a single number means so far to the right and down.</param>
public readonly record struct Shadow(Vector2 Offset, Color Color)
{
    public static readonly Shadow Usual = new(new Vector2(0, -1), new Color(0, 0, 0, 0.5f));

    internal static Shadow Read(string text, Func<string, Color> color) => TextEffect.Read(text, Usual,
        static (shadow, numbers) => shadow with { Offset = ValueReaders.Numbers(numbers, 1, 2) is [var both] ? new Vector2(both, -both) : Placing.Pair(numbers) },
        (shadow, name) => shadow with { Color = color(name) });
}

/// <summary>Colours from the top of the letters to their foot: "white,gold". With one of them the top has the text's own.</summary>
public readonly record struct Gradient(Color? Top, Color Foot)
{
    internal static Gradient Read(string text, Func<string, Color> color) => text.Split([',', ' '], StringSplitOptions.RemoveEmptyEntries) switch
    {
        [var foot] => new Gradient(null, color(foot)),
        [var top, var foot] => new Gradient(color(top), color(foot)),
        _ => throw new TemplateException($"'{text}' should be one or two colours"),
    };
}

/// <summary>How small a text may get to fit its box: a size or, below 1, a share of its own. 0 never shrinks it.</summary>
public readonly record struct Shrinking(float Least)
{
    public static implicit operator Shrinking(float least) => new(least);

    public static implicit operator float(Shrinking fit) => fit.Least;

    public static Shrinking Parse(string text) => text switch { "true" => 0.85f, "false" => 0, _ => ValueReaders.Number(text) };

    internal float SmallestOf(float size) => Least < 1 ? Least * size : Least;
}

static class TextEffect
{
    /// <summary>"true" is the usual one and "false" none; else each word changes the usual one.</summary>
    public static T Read<T>(string text, T usual, Func<T, string, T> withNumbers, Func<T, string, T> withColor) where T : struct => text switch
    {
        "true" => usual,
        "false" => default,
        _ => text.Replace(", ", ",").Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Aggregate(usual, (effect, word) => char.IsLetter(word[0]) || word[0] == '#' ? withColor(effect, word) : withNumbers(effect, word)),
    };
}
