namespace Orvo.Engine;

public static class TextExtensions
{
    /// <summary>Cuts a text that is too long and ends it with dots, never within a character.</summary>
    public static string Shortened(this string text, int longest) =>
        text.Length <= longest ? text : $"{text.AsSpan(0, char.IsLowSurrogate(text[longest]) ? longest - 1 : longest)}…";
}
