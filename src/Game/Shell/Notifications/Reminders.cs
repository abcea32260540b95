namespace Orvo.Core;

/// <summary>Reads reminders as the server and its pages write them: a message, and after how many seconds it comes.</summary>
static class Reminders
{
    /// <summary>The steps in which <c>[{message:Ready,sec:[60,120]}]</c> becomes JSON.</summary>
    static readonly (string Old, string New)[] Quoting =
    [
        ("{", "{\""), (":", "\":\""), (",", "\",\""), ("[", "[\""), ("]", "\"]"),
        ("[\"{", "[{"), ("}\"]", "}]"), ("\"[", "["), ("\"{\"", "{\""), ("}\"", "}"),
    ];

    /// <param name="text">The reminders as JSON, or the same without any quotation marks.</param>
    public static bool TryRead(string text, out Json list) => Json.TryRead(text.Contains('"') ? text : Quoted(text), out list);

    static string Quoted(string text) => Quoting.Aggregate(text, static (text, step) => text.Replace(step.Old, step.New, StringComparison.Ordinal));
}
