namespace Orvo.Chats;

using System.Globalization;

/// <summary>Reads the server's answers. It writes numbers as texts and flags as numbers, as it likes.</summary>
static class ChatReply
{
    public static bool isValidCheckValue(Json dict) => HasAll(dict, "reloadflg", "nid");

    public static bool isValidReadValue(Json dict) => HasAll(dict, "is_guild_user", "chat_list", "load_more", "link");

    public static bool isValidWriteValue(Json dict) => HasAll(dict, "success", "err_info", "is_member");

    /// <param name="last">The newest message known so far.</param>
    /// <returns>The server's newest message; null when it doesn't want to be asked again.</returns>
    public static ulong? ReadCheck(Json reply, ulong last)
    {
        bool isMaintenance = reply["reloadflg"].AsFlag() ?? true;
        return isMaintenance ? null : AsId(reply["nid"]) ?? last;
    }

    /// <summary>Reads the messages. Those that lack something are left out.</summary>
    public static IEnumerable<(ulong Id, Chat Chat)> ReadMessages(Json list) => list.Items
        .Where(static item => HasAll(item, "guild_chat_id", "message", "entry_date", "self_flag", "name", "chat_type", "state"))
        .Select(ReadMessage);

    /// <summary>Reads a text as it is, and everything else as it would be written.</summary>
    public static string TextOf(Json value) => value.Text ?? (value.Exists ? value.ToString() : "");

    static bool HasAll(Json dict, params string[] keys) => Array.TrueForAll(keys, dict.Has);

    /// <summary>Reads a message. After the first value that makes no sense, the ones behind it count for nothing.</summary>
    static (ulong Id, Chat Chat) ReadMessage(Json item)
    {
        var chat = new Chat { Name = TextOf(item["name"]), Date = TextOf(item["entry_date"]), Message = TextOf(item["message"]) };
        if (AsId(item["guild_chat_id"]) is not { } id)
            return (0, chat);
        if (item["self_flag"].AsFlag() is not { } isMine)
            return (id, chat);
        chat.IsMine = isMine;
        if (item["chat_type"].AsInt() is { } type && item["state"].AsInt() is { } state)
        {
            chat.SubmitType = (SubmitType)type;
            chat.InputType = (InputType)state;
        }

        return (id, chat);
    }

    static ulong? AsId(Json value) => value.Value switch
    {
        null => 0,
        bool flag => flag ? 1UL : 0,
        long number and >= 0 => (ulong)number,
        double number when number is >= -0.5 and <= ulong.MaxValue => (ulong)Math.Round(number),
        string text when ulong.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out ulong number) => number,
        _ => null,
    };
}
