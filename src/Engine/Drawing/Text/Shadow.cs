namespace Orvo.Engine;

/// <summary>A copy behind the letters. Files write where it falls, its colour or both: "0,-1 black".</summary>
/// <param name="Offset">The way from the letters to their copy, x right and y up. A single number means so far to the right and down.</param>
public readonly record struct Shadow(Vector2 Offset, Color Color)
{
    public static readonly Shadow Usual = new(new Vector2(0, -1), new Color(0, 0, 0, 0.5f));

    internal static Shadow Read(string text, Func<string, Color> color) => TextEffect.Read(text, Usual,
        static (shadow, numbers) => shadow with { Offset = ReadOffset(numbers) },
        (shadow, name) => shadow with { Color = color(name) });

    static Vector2 ReadOffset(string text) => ValueReaders.Numbers(text, 1, 2) is [var both] ? new Vector2(both, -both) : Placing.Pair(text);
}
