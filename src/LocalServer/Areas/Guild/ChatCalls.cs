namespace Orvo.Server;

/// <summary>The guild chat.</summary>
static class ChatCalls
{
    const int LongestMessage = 200;

    public static void Add(Routes routes)
    {
        routes.Post("api/guild/check_chat_update", call => Reply.Json(new JsonObject
        {
            ["reloadflg"] = call.World.Switches[call.Account].ChatRests,
            ["nid"] = call.Account.IsInGuild ? call.World.Guild.Newest() : 0,
        }));
        routes.Post("unity/chat/reload_do", Read);
        routes.Post("api/guild/chat/write_do", Write);
    }

    static Reply Read(Call call)
    {
        var messages = call.Account.IsInGuild ? call.World.Guild.Latest(call.Int("disp_num", 1, 100) ?? 10) : [];
        return Reply.Json(new JsonObject
        {
            ["is_guild_user"] = call.Account.IsInGuild,
            ["chat_list"] = new JsonArray([.. messages.Select(message => new JsonObject
            {
                ["guild_chat_id"] = message.Id,
                ["message"] = message.IsPhrase ? Phrase(call, message.Text) : call.World.Guild.TextOf(message, call.Account.Language),
                ["entry_date"] = DayAndTime(call, message.At),
                ["self_flag"] = message.Sender == call.Account.Id,
                ["name"] = message.Name,
                ["chat_type"] = message.IsImportant ? 1 : 0,
                ["state"] = message.IsPhrase ? 2 : 0,
            })]),
            ["load_more"] = false,
            ["link"] = "",
        });
    }

    static Reply Write(Call call)
    {
        string text = call["message"].Trim();
        bool isPhrase = call["state"] == "2";
        string error = !call.Account.IsInGuild ? "You are not in a guild."
            : text == "" ? "There is nothing to send."
            : text.Length > LongestMessage ? "The message is too long."
            : isPhrase && !call.World.Phrases.ContainsKey(text) ? "This phrase is not known."
            : "";
        if (error == "")
        {
            bool isNewcomer = !call.World.Deeds.HasBegun(call.Account, "chat");
            call.AfterSaving = () => call.World.Guild.Write(call.Account, text, call["chat_type"] == "1" && call.Account.IsOfficer, isPhrase, isNewcomer);
            call.World.Deeds.Add(call.Account, "chat");
        }
        return Reply.Json(new JsonObject
        {
            ["success"] = error == "",
            ["err_info"] = new JsonObject { ["err_message"] = call.Say(error) },
            ["is_member"] = call.Account.IsInGuild,
        });
    }

    static string DayAndTime(Call call, DateTimeOffset at)
    {
        var local = call.World.Clock.ToLocal(at);
        return $"{Languages.Day(local, call.Account.Language)} {local:HH:mm}";
    }

    /// <summary>The text of a fixed phrase, which everybody reads in their own language.</summary>
    static string Phrase(Call call, string key) => call.World.Phrases.TryGetValue(key, out var row) ? row[call.Account.Language] : key;
}
