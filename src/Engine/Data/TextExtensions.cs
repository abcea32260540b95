namespace Orvo.Engine;

public static class TextExtensions
{
    /// <summary>The beginning of a text that is too long, with dots. Never half a character.</summary>
    public static string Shortened(this string text, int longest) =>
        text.Length <= longest ? text : $"{text.AsSpan(0, char.IsLowSurrogate(text[longest]) ? longest - 1 : longest)}…";
}
