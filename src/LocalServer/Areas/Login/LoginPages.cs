namespace Orvo.Server;

/// <summary>The first page after signing in, and the password with which an account moves.</summary>
static class LoginPages
{
    const int ShortestPassword = 8;

    /// <summary>The most letters of a password: as many as the game's own input takes.</summary>
    const int LongestPassword = 42;

    public static void Add(Routes routes)
    {
        routes.Page("content_viewer/initialize", First);
        routes.Page("user/password_form", call => PasswordForm(call, isRefused: false));
        routes.Submit("user/password_form", SetPassword);
    }

    /// <summary>The page after signing in. It shows the bars, tells the chat which guild to ask for, and leads on.</summary>
    static Reply First(Call call)
    {
        int installed = call.Int("av", 0, int.MaxValue) ?? 0;
        bool isOld = installed > 0 && installed != StartCalls.AssetVersion(call.World);
        var guild = HomeCalls.GuildInfo(call.Account);
        string? prologue = ProloguePages.Resume(call.Account);
        return Page.Show(call, "first.html", new JsonObject
        {
            ["music"] = null, // what follows asks for its own
            ["hasBars"] = prologue == null,
            ["guild"] = PageMessage.To("guild.setInfo",
                ("gid", $"{guild["guild_id"]}"), ("ggid", $"{guild["guild_group_id"]}"), ("is_executive_user", $"{guild["is_executive_user"]}")),
            ["next"] = isOld ? PageMessage.Open("Loader") : prologue ?? call.Link("home/home"),
        });
    }

    static Reply PasswordForm(Call call, bool isRefused) =>
        Page.Show(call, "password.html", new JsonObject
        {
            ["action"] = WayBack.Keep(call, "/user/password_form"),
            ["id"] = string.Join('-', call.Account.Id.Chunk(3).Select(digits => new string(digits))),
            ["short"] = isRefused,
        }, WayBack.OrShop(call));

    /// <summary>Keeps the password with which the account can move to another device.</summary>
    static Reply SetPassword(Call call)
    {
        if (call["password"].Length is < ShortestPassword or > LongestPassword)
            return PasswordForm(call, isRefused: true);
        call.Account.PasswordHash = Secret.HashPassword(call["password"]);
        return Page.Notice(call, "key", "Done", "Your password is registered.", WayBack.OrShop(call));
    }
}
