namespace Orvo.Pages;

static class Addresses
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

    public static string WithoutFragment(string address) => address.Split('#')[0];

    public static string WithoutQuery(Uri address) => WithoutQuery(address.AbsoluteUri);
}
