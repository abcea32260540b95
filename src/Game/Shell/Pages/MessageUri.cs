namespace Orvo.Apps;

using System.Text.RegularExpressions;

/// <summary>
/// The parts of a message that count. The platform's own reader of addresses refuses names with "_", and messages hold JSON
/// in all states of escaping.
/// </summary>
/// <param name="Host">The command, in small letters.</param>
/// <param name="Query">The arguments as they are written, without "?". Null when there are none.</param>
public sealed partial record MessageUri(string Host, string? Query)
{
    public static MessageUri Parse(string message)
    {
        if (Form.Match(message) is not { Success: true } found)
            throw new FormatException("it is no address");
        var query = found.Groups["query"];
        return new MessageUri(found.Groups["host"].Value.ToLowerInvariant(), query.Success ? query.Value : null);
    }

    [GeneratedRegex(@"^[a-z][a-z0-9+.-]*://([^/?#@]*@)?(?<host>[^/?#:]*)[^?#]*(\?(?<query>[^#]*))?", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    static partial Regex Form { get; }
}
