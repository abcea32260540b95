namespace Orvo.Engine;

/// <summary>The colours from the top of the letters to their foot: "white,gold". When only one is written, the top has the text's own.</summary>
public readonly record struct Gradient(Color? Top, Color Foot)
{
    internal static Gradient Read(string text, Func<string, Color> color) => text.Split([',', ' '], StringSplitOptions.RemoveEmptyEntries) switch
    {
        [var foot] => new Gradient(null, color(foot)),
        [var top, var foot] => new Gradient(color(top), color(foot)),
        _ => throw new TemplateException($"'{text}' should be one or two colours"),
    };
}
