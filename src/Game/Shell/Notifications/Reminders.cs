namespace Orvo.Core;

/// <summary>Reminders as the server and its pages write them: a message, and after how many seconds it comes.</summary>
static class Reminders
{
    /// <summary>How <c>[{message:Ready,sec:[60,120]}]</c> becomes JSON, step by step.</summary>
    static readonly (string Old, string New)[] Quoting =
    [
        ("{", "{\""), (":", "\":\""), (",", "\",\""), ("[", "[\""), ("]", "\"]"),
        ("[\"{", "[{"), ("}\"]", "}]"), ("\"[", "["), ("\"{\"", "{\""), ("}\"", "}"),
    ];

    /// <param name="text">JSON, or the same without any quotation marks.</param>
    public static bool TryRead(string text, out Json list) => Json.TryRead(text.Contains('"') ? text : Quoted(text), out list);

    static string Quoted(string text) => Quoting.Aggregate(text, static (text, step) => text.Replace(step.Old, step.New, StringComparison.Ordinal));
}
