namespace Orvo.Server;

using System.Globalization;
using System.Text;

/// <summary>
/// <c>demo/set</c>: a player decides their own next answer to <c>path</c>.
/// <code>
/// code, message, jump_url   a JSON reply with these      body=TEXT, empty=1   this text, or nothing at all
/// status                    the HTTP status              broken=1             the connection breaks halfway
/// delay                     so many seconds late         silent=1             no answer ever
/// times                     for so many answers          then=/PAGE           the page that opens now
/// </code>
/// With a code or a body the call itself is not carried out; with a status, a delay or a break it is.
/// </summary>
static class ForceCalls
{
    const int MostTimes = 20;
    const double LongestDelay = 3600;

    public static void Add(Routes routes) => routes.Page("demo/set", Force);

    static Reply Force(Call call)
    {
        string path = ForcedReplies.PathOf(call["path"]);
        var reply = Read(call);
        bool isShared = call.World.Routes.Find("GET", path)?.Caller == Caller.Nobody;

        // These answers reach every player, so no caller may put anything into them.
        var content = reply with { Delay = default, Silent = false };
        bool hasContent = content != new ForcedReply() && content != new ForcedReply { Status = 404 };
        if (isShared && hasContent)
            return DemoPages.Done($"{path} is the same for all players: it can only be late or missing (status 404).");
        for (int i = call.Int("times", 1, MostTimes) ?? 1; i > 0; i--)
            call.World.Forced.Add(isShared ? null : call.Account.Id, path, reply);
        return call["then"] is ['/', .. var page] && page.All(sign => sign is > ' ' and <= '~')
            ? Reply.GoTo(call.Base + page)
            : DemoPages.Done($"The next answer to {path} is set.");
    }

    static ForcedReply Read(Call call) => new()
    {
        Code = call.Int("code", 0, 9999) ?? 0,
        Message = call["message"],
        JumpUrl = call["jump_url"] is ['/', .. var page] ? call.Base + page : call["jump_url"],
        Status = call.Int("status", 200, 599) ?? 0,
        Body = call["empty"] == "1" ? []
            : call["body"] is { Length: > 0 } body ? Encoding.UTF8.GetBytes(body)
            : null,
        Delay = double.TryParse(call["delay"], CultureInfo.InvariantCulture, out double seconds) && seconds > 0
            ? TimeSpan.FromSeconds(Math.Min(seconds, LongestDelay))
            : default,
        Broken = call["broken"] == "1",
        Silent = call["silent"] == "1",
    };
}
