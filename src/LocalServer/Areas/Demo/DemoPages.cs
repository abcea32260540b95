namespace Orvo.Server;

/// <summary>Every screen in every state, one tap away, and the levers behind them.</summary>
static class DemoPages
{
    /// <summary>How late a slow page is: long enough to see the spinner, but well within the client's timeout.</summary>
    static readonly TimeSpan Slow = TimeSpan.FromSeconds(8);

    static readonly DemoLink[] States =
    [
        new("Slow page", "/demo/slow"),
        new("Page that never ends", "/demo/never"),
        new("Missing page", "/demo/nothing"),
        new("Screen that shows its parameters",
            PageMessage.To("unity.open", ("scene", "Echo"), ("params", """{"variable":{"sign":"R&D = \"灯\""},"image":{}}"""))),
        new("All normal again", "/demo/switch"),
    ];

    static readonly DemoLink[] OtherScreens =
    [
        new("Battle", "/demo/battle?show=fight"),
        new("Maintenance", PageMessage.To("page.maintenance")),
        new("Splash", PageMessage.To("unity.open", ("object", "Prefab/Splash/SplashManager"))),
    ];

    public static void Add(Routes routes)
    {
        routes.Page("demo", Overview);
        routes.Page("demo/switch", Switch);
        routes.Page("demo/done", call => Page.Notice(call, "check", "Done", call["what"], "/demo"));
        routes.Page("demo/slow", call => Later(call, new ForcedReply { Delay = Slow }));
        routes.Page("demo/never", call => Later(call, new ForcedReply { Silent = true }));
        routes.Page("demo/say", call =>
        {
            call.World.Guild.Say(call.World.Guild.Members[0].Name, call["message"], important: false);
            return Done("Said.");
        });
    }

    static Reply Overview(Call call)
    {
        var areas = call.World.Areas;
        var scenes = call.World.Scenes.Except(areas.SelectMany(area => area.ScenesWithParameters));
        DemoGroup[] groups =
        [
            new("Screens", [.. scenes.Select(scene => new DemoLink(scene, PageMessage.Open(scene))), .. OtherScreens]),
            new("States", States),
            .. areas.SelectMany(area => area.Demo(call)),
            new("Messages to the game", DemoCommands.All(call).Select(message => new DemoLink(message.Split('/')[2], message))),
        ];
        return Page.Show(call, "demo.html", new JsonObject
        {
            ["groups"] = new JsonArray([.. groups.Select(Group)]),
            ["guest"] = AccountCalls.GuestId,
            ["password"] = AccountCalls.GuestPassword,
        });
    }

    static JsonObject Group(DemoGroup group) => new()
    {
        ["group"] = group.Name,
        ["links"] = new JsonArray([.. group.Links.Select(link => new JsonObject { ["label"] = link.Label, ["link"] = link.Link })]),
    };

    /// <summary>Sets what is named and everything else back to normal.</summary>
    static Reply Switch(Call call)
    {
        var switches = call.World.Switches;
        switches.AssetVersion = call.Int("assetver", 0, 1);
        switches.NeedsUpdate = call["need_versionup"] == "1";
        switches[call.Account] = new PlayerSwitches(call["tutorial"], call["popup"], ChatRests: call["chat"] == "rests");
        call.Account.IsInGuild = call["guild"] != "no";
        call.Account.IsOfficer = call["officer"] != "no";
        return Done("Set.");
    }

    static Reply Later(Call call, ForcedReply how)
    {
        call.Force("demo/done", how);
        return Done("Here at last.");
    }

    public static Reply Done(string what) => Reply.GoTo("/demo/done?what=" + PageMessage.Escape(what));
}
