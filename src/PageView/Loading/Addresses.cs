namespace Orvo.Pages;

using System.Text.RegularExpressions;

static partial class Addresses
{
    /// <summary>The scheme of addresses that are messages to the game.</summary>
    public const string MessageScheme = "vazidav:";

    public static bool IsMessage(string address) => address.StartsWith(MessageScheme, StringComparison.OrdinalIgnoreCase);

    /// <summary>Reads the script in a <c>javascript:</c> address.</summary>
    public static string? ScriptIn(string address) =>
        address.StartsWith("javascript:", StringComparison.OrdinalIgnoreCase) ? Uri.UnescapeDataString(address["javascript:".Length..]) : null;

    /// <summary>Writes an address for logs: without its query, which may carry the player's keys.</summary>
    public static string WithoutQuery(string address)
    {
        int end = address.AsSpan().IndexOfAny('?', '#');
        return end < 0 ? address : address[..end];
    }

    public static string WithoutQuery(Uri address) => WithoutQuery(address.AbsoluteUri);

    public static string WithoutFragment(string address) => address.Split('#')[0];

    /// <summary>Takes the queries off all addresses within a text, such as the message of a failed script.</summary>
    public static string WithoutQueries(string text) => Query().Replace(text, "$1");

    public static bool IsSameServer(Uri a, Uri b) => a.Scheme == b.Scheme && a.Authority.Equals(b.Authority, StringComparison.OrdinalIgnoreCase);

    /// <summary>Finds the <c>Referer</c> of a request. Other servers hear only which server it was, as the rest may hold secrets.</summary>
    public static string Referrer(string page, Uri to) => !Uri.TryCreate(page, UriKind.Absolute, out var from) ? ""
        : IsSameServer(from, to) ? WithoutFragment(from.AbsoluteUri) : from.GetLeftPart(UriPartial.Authority) + "/";

    [GeneratedRegex("""(\w+:[^\s?#"']*)[?#][^\s"']*""")]
    private static partial Regex Query();
}
