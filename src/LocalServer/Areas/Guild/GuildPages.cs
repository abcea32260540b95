namespace Orvo.Server;

/// <summary>The guild's members, each with what they have said last.</summary>
static class GuildPages
{
    public static void Add(Routes routes) => routes.Page("guild/top", Members);

    static Reply Members(Call call)
    {
        var account = call.Account;
        var guild = call.World.Guild;
        if (!account.IsInGuild)
            return new ListPage("Guild", "guild", "You are not in a guild.").Show(call, []);
        var said = guild.Latest(100).Where(message => !message.IsPhrase).ToArray();
        JsonObject Row(string name, string role, string icon) => new()
        {
            ["icon"] = icon,
            ["name"] = name,
            ["line"] = call.Say(role) + (said.LastOrDefault(message => message.Name == name) is { } last ? $" · {string.Format(call.Say("“{0}”"), guild.TextOf(last, call.Language))}" : ""),
        };

        var player = Row(account.Name, account.IsOfficer ? "Officer" : "Warden", "star");
        player["tag"] = call.Say("You");
        string size = string.Format(call.Say("{0} members"), guild.Members.Count + 1);
        var page = new ListPage("Guild", "guild")
        {
            Note = new JsonObject { ["text"] = call.Say("To talk to your guild, open “Chat” at the lower edge.") },
            Banner = ListPage.BannerOf("ring_the_ninth_bell.png", Guild.Name, $"{call.Say("Level")} {Guild.Level} · {size}"),
        };
        return page.Show(call, [player, .. guild.Members.Select(member => Row(member.Name, member.Role, IconOf(member.Role)))]);
    }

    static string IconOf(string role) => role switch
    {
        "Master" => "leader",
        "Boarder" => "board-ship",
        "Pilot" => "fighter",
        "Engineer" => "bolt",
        "Trader" => "shop",
        _ => "axes",
    };
}
