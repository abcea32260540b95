namespace Orvo.DeckEdit;

using Orvo.Editors;

/// <summary>The replies to the deck editor's loads and saves.</summary>
static class DeckReply
{
    /// <summary>Whether a reply is a lost session or another error code, or a text that is neither a form nor JSON.</summary>
    public static bool IsError(string reply) => ReplyCode.IsFailure(reply) || (ReplyCode.Of(reply) == null && !reply.Contains('='));

    /// <summary>Why the server has refused, unescaped a second time; empty when it has not.</summary>
    public static string ErrorMessage(IReadOnlyDictionary<string, string> reply) => Uri.UnescapeDataString(reply.GetValueOrDefault("error_message", ""));

    /// <summary>The pairs of a reply that is a form. Values are unescaped, and end at a second "=". Of repeated keys the first counts.</summary>
    public static Dictionary<string, string> GetWwwDic(string reply)
    {
        var pairs = new Dictionary<string, string>();
        foreach (string item in reply.Split('&'))
        {
            if (item.Split('=') is [var key, var value, ..])
                pairs.TryAdd(key, Uri.UnescapeDataString(value));
        }

        return pairs;
    }
}
