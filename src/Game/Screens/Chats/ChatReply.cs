namespace Orvo.Chats;

using System.Globalization;
using Orvo.Engine;

/// <summary>What the server's answers mean. It writes numbers as texts and flags as numbers, as it likes.</summary>
static class ChatReply
{
    /// <summary>Whether it is an object that has all that an answer must have.</summary>
    public static bool Has(Json reply, params ReadOnlySpan<string> keys)
    {
        foreach (string key in keys)
        {
            if (!reply.Has(key))
                return false;
        }

        return true;
    }

    /// <param name="last">The newest message known so far.</param>
    /// <returns>The server's newest message; null when it doesn't want to be asked again.</returns>
    public static ulong? ReadCheck(Json reply, ulong last) => ToFlag(reply["reloadflg"]) is false ? ToId(reply["nid"]) ?? last : null;

    /// <summary>Those that can't be read are left out. Of equal numbers the last one counts.</summary>
    public static SortedDictionary<ulong, Chat> ReadMessages(Json list)
    {
        var chats = new SortedDictionary<ulong, Chat>();
        foreach (var item in list.Items)
        {
            if (Has(item, "guild_chat_id", "message", "entry_date", "self_flag", "name", "chat_type", "state"))
            {
                var (id, chat) = ReadMessage(item);
                chats[id] = chat;
            }
        }

        return chats;
    }

    /// <summary>True and false, numbers, and the words for both; null when it is something else.</summary>
    public static bool? ToFlag(Json value) => value.Value switch
    {
        null => false,
        bool flag => flag,
        long number => number != 0,
        double number => number != 0,
        string text when bool.TryParse(text, out bool flag) => flag,
        _ => null,
    };

    public static ulong? ToId(Json value) => value.Value switch
    {
        null => 0,
        bool flag => flag ? 1UL : 0,
        long number and >= 0 => (ulong)number,
        double number when Math.Round(number) is >= 0 and < 18446744073709551616.0 and var whole => (ulong)whole,
        string text when ulong.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out ulong number) => number,
        _ => null,
    };

    /// <summary>Texts as they are, everything else as it would be written.</summary>
    public static string ToText(Json value) => value.Text ?? (value.Exists ? value.ToString() : "");

    /// <summary>After the first value that makes no sense, the ones behind it count for nothing.</summary>
    static (ulong Id, Chat Chat) ReadMessage(Json item)
    {
        var (submit, input) = (SubmitType.Normal, InputType.Normal);
        bool? isMine = null;
        var id = ToId(item["guild_chat_id"]);
        if (id != null)
            isMine = ToFlag(item["self_flag"]);
        if (isMine != null && ToNumber(item["chat_type"]) is { } type && ToNumber(item["state"]) is { } state)
            (submit, input) = ((SubmitType)type, (InputType)state);
        return (id ?? 0, new Chat(ToText(item["name"]), ToText(item["entry_date"]), ToText(item["message"]), isMine ?? false, submit, input));
    }

    static int? ToNumber(Json value) => value.Value switch
    {
        null => 0,
        bool flag => flag ? 1 : 0,
        long number and >= int.MinValue and <= int.MaxValue => (int)number,
        double number when Math.Round(number) is >= int.MinValue and <= int.MaxValue and var whole => (int)whole,
        string text when int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) => number,
        _ => null,
    };
}
