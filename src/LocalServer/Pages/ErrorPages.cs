namespace Orvo.Server;

/// <summary>What callers get when their call cannot be carried out.</summary>
static class ErrorPages
{
    public static Reply Error(Call call) => Page.Notice(call, "warn", "Something went wrong", "The gate flickered. Nothing is lost.");

    public static Reply Missing(Call call) => Page.Notice(call, "search", "Something went wrong", "There is no such page.") with { Status = 404 };

    /// <summary>Answers a caller without a session: it may have ended, or never begun.</summary>
    public static Reply NoSession(Call call, Caller caller) => caller == Caller.Reader
        ? Page.Notice(call, "lock", "Your session has ended", "Please start again from the title.")
        : Reply.Json(new JsonObject { ["code"] = 503 });

    /// <summary>
    /// Tells that a file can't be written or read. Some screens take any reply that arrives for a success, so theirs fails by its status,
    /// too.
    /// </summary>
    public static Reply Failure(Call call, Caller caller, string text)
    {
        var reply = caller == Caller.Reader
            ? Page.Notice(call, "warn", "Something went wrong", text)
            : Reply.Json(new JsonObject { ["code"] = 500, ["message"] = text });
        return caller == Caller.Anybody ? reply : reply with { Status = 500 };
    }
}
