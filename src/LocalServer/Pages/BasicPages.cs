/*
 * Answers the entry page, help, terms, password and contact pages. Add ties each path to its
 * handler, and the kind of route chosen there decides what a handler may rely on: those added with
 * Page or Submit have a signed-in account, while those added with Open may be called without one.
 * The password and contact handlers show their form again when input is refused, and store
 * something only after their checks have passed.
 */
namespace Orvo.Server;

using System.Text.Json.Nodes;

/// <summary>The way in, help, and the pages that are open to everybody.</summary>
static class BasicPages
{
    const string Help = "/help/detail";
    const int ShortestPassword = 8;

    /// <summary>As many as the game's own input takes.</summary>
    const int LongestPassword = 42;

    const int LongestInquiry = 2000;

    public static void Add(Routes routes)
    {
        routes.Page("content_viewer/initialize", First);
        routes.Page("home/home", call => Page.Open(call, "Home"));
        routes.Page("help/detail", call => Page.Show(call, "faq.html"));
        routes.Page("user/password_form", call => PasswordForm(call, isRefused: false));
        routes.Submit("user/password_form", SetPassword);
        routes.Open("GET", "help/user_policy", Terms);
        routes.Open("GET", "help/termsof_use", Terms);
        routes.Open("GET", "help/japan_rule", Terms);
        routes.Open("GET", "help/company", call => Page.Notice(call, "gate", "Orvo", "This game server runs on your own computer."));
        routes.Open("GET", "help/error", Error);
        routes.Open("GET", "contact/form", InquiryForm);
        routes.Open("POST", "contact/form", Inquiry);
    }

    public static Reply Error(Call call) => Page.Notice(call, "warn", "Something went wrong", "The gate flickered. Nothing is lost.");

    public static Reply Missing(Call call) => Page.Notice(call, "search", "Something went wrong", "There is no such page.") with { Status = 404 };

    /// <summary>For readers without a session: it may have ended, or never begun.</summary>
    public static Reply BackToTitle(Call call) => Page.Notice(call, "lock", "Your session has ended", "Please start again from the title.");

    /// <summary>After signing in: shows the bars, tells the chat which guild to ask for, and leads on.</summary>
    static Reply First(Call call)
    {
        var installed = call.Number("av", 0, int.MaxValue) ?? 0;
        // Versions 0 (none given) and 1 never count as old. Otherwise any difference does, not
        // just a lower number: with 7 on the server, both 5 and 9 lead to the loader instead of
        // home.
        var isOld = installed > 1 && installed != StartCalls.AssetVersion(call.World);
        var guild = HomeCalls.GuildInfo(call.Account);
        return Page.Show(call, "first.html", new JsonObject
        {
            ["guild"] = PageMessage.To("guild.setInfo",
                ("gid", $"{guild["guild_id"]}"), ("ggid", $"{guild["guild_group_id"]}"), ("is_executive_user", $"{guild["is_executive_user"]}")),
            ["next"] = isOld ? PageMessage.Open("Loader") : call.Link("home/home"),
        });
    }

    static Reply Terms(Call call) => Page.Show(call, "policy.html", back: Help);

    /// <summary>
    /// The id is shown in groups of three, so 12345678 reads 123-456-78.
    /// </summary>
    static Reply PasswordForm(Call call, bool isRefused) =>
        Page.Show(call, "password.html", new JsonObject
        {
            ["id"] = string.Join('-', call.Account.Id.Chunk(3).Select(digits => new string(digits))),
            ["short"] = isRefused,
        }, Help);

    /// <summary>With a password the account can move to another device.</summary>
    static Reply SetPassword(Call call)
    {
        // Lengths 8 and 42 are both accepted. Refusal for either reason sets the same "short" mark
        // on the form, and the account stays as it was.
        if (call["password"].Length is < ShortestPassword or > LongestPassword)
            return PasswordForm(call, isRefused: true);
        call.Account.PasswordHash = Secret.HashPassword(call["password"]);
        call.Save();
        return Page.Notice(call, "key", "Done", "Your password is registered.");
    }

    static Reply InquiryForm(Call call) =>
        Page.Show(call, "contact.html", new JsonObject { ["missing"] = call.Has("text"), ["mail"] = call["mail"], ["longest"] = LongestInquiry }, Help);

    static Reply Inquiry(Call call)
    {
        var text = call["text"].Trim();
        // The text is trimmed first, so blanks alone are refused. Text, mail and topic share one
        // limit of 4000 characters: 3990 + 20 + 5 is too long.
        if (text == "" || text.Length + call["mail"].Length + call["topic"].Length > 2 * LongestInquiry)
            return InquiryForm(call);
        // The route is open to everybody, so the account is read only after the check for a
        // session; strangers are noted as "-".
        call.World.KeepInquiry($"{call.Now:u} {(call.IsSignedIn ? call.Account.Id : "-")} {call["topic"]} {call["mail"]}\n{text}\n\n");
        return Page.Notice(call, "mail", "Thank you", "Your message has arrived.");
    }
}
