namespace Orvo.Server;

/// <summary>The calls by which the prologue reports its progress. Each can be repeated without effect.</summary>
static class PrologueCalls
{
    const int LongestName = 14, NamedPage = 21;

    /// <summary>A word that no name may hold. It stands for all such words, so that the refusal can be tried.</summary>
    const string ForbiddenWord = "ng_lng";

    public static void Add(Routes routes)
    {
        routes.Get("gacha/tutorial/gacha", Reach(8, detours: 1), LostSession);
        routes.Get("tutorial/guide/gacha_result", Reach(10), LostSession);
        routes.Get("tutorial/guide/quest_clear", Reach(13), LostSession);
        routes.Post("battle/battle_do", Reach(16), LostSession);
        routes.Get("tutorial/battle_win", Reach(16), LostSession);
        routes.Get("ally/invite/autoinvite", Reach(23), LostSession);

        // Its count is a step of the scene, not a page: taken for one, 22 would skip the call sign.
        routes.Get("tutorial/guide/get_count", Reach(0), LostSession);
        routes.Get("tutorial/detour", call => Detour(call, call.Int("left", 0, 100) ?? 0), LostSession);
        routes.Shared("tutorial/session_error", _ => Reply.Text("The session is over."));
        routes.Post("player/update_name", UpdateName, stranger: _ => Reply.Json(new JsonObject { ["error"] = 1 }));
    }

    /// <summary>Answers the call by which the story has reached a page.</summary>
    /// <param name="detours">How often the answer is a redirection at first.</param>
    static Handler Reach(int page, int detours = 0) => call =>
    {
        var state = call.Account.Tutorial;
        state.Reach(page);
        var reply = Detour(call, Math.Max(detours, state.Detours));
        state.Detours = 0;
        return reply;
    };

    static Reply Detour(Call call, int left) =>
        left > 0 ? Redirect(call.Link($"tutorial/detour?left={left - 1}")) : Reply.Json(new JsonObject { ["code"] = 200 });

    /// <summary>Answers a caller without a session. The prologue reads no reply, so the usual refusal would pass for success.</summary>
    static Reply LostSession(Call call) => Redirect(call.Base + "tutorial/session_error");

    static Reply Redirect(string address) => Reply.GoTo(address) with { Status = 307 };

    static Reply UpdateName(Call call)
    {
        string name = call["nickname"].Trim(' ', '\u3000');
        bool isRefused = string.IsNullOrWhiteSpace(name) || name.EnumerateRunes().Count() > LongestName || name.Any(char.IsControl)
            || name.Contains(ForbiddenWord, StringComparison.OrdinalIgnoreCase);
        if (!isRefused)
        {
            call.Account.Name = name;
            call.Account.Tutorial.Reach(NamedPage);
        }
        return Reply.Json(new JsonObject { ["error"] = 0, ["ng_lng"] = isRefused ? 1 : 0, ["name"] = name });
    }
}
