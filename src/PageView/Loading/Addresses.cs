namespace Orvo.Pages;

using System.Text.RegularExpressions;

static partial class Addresses
{
    /// <summary>Addresses with this scheme are messages to the game.</summary>
    public const string MessageScheme = "vazidav:";

    public static bool IsMessage(string address) => address.StartsWith(MessageScheme, StringComparison.OrdinalIgnoreCase);

    /// <summary>What a <c>javascript:</c> address wants to run.</summary>
    public static string? ScriptIn(string address) =>
        address.StartsWith("javascript:", StringComparison.OrdinalIgnoreCase) ? Uri.UnescapeDataString(address["javascript:".Length..]) : null;

    /// <summary>Fit for logs: queries carry the player's keys.</summary>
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

    /// <summary>Where a request comes from: other servers hear only of the server, as the rest may hold secrets.</summary>
    public static string Referrer(string page, Uri to) => !Uri.TryCreate(page, UriKind.Absolute, out var from) ? ""
        : IsSameServer(from, to) ? WithoutFragment(from.AbsoluteUri) : from.GetLeftPart(UriPartial.Authority) + "/";

    [GeneratedRegex("""(\w+:[^\s?#"']*)[?#][^\s"']*""")]
    private static partial Regex Query();
}
