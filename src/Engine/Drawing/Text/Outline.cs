namespace Orvo.Engine;

/// <summary>A line round the letters. Files write its width, its colour or both: "1.5 gold".</summary>
public readonly record struct Outline(float Width, Color Color)
{
    public static readonly Outline Usual = new(1, Color.Black);

    internal static Outline Read(string text, Func<string, Color> color) => TextEffect.Read(text, Usual,
        static (outline, number) => outline with { Width = ValueReaders.Number(number) },
        (outline, name) => outline with { Color = color(name) });
}
