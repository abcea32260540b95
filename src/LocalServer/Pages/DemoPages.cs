/*
 * Offers a page of links that bring up screens, battles and unusual server states at will.
 * Overview builds the list from the tables here, the world's scenes and the demo commands. The
 * links then work in different ways: Switch sets lasting flags on the world and the account, Force
 * and Later prepare an answer for a path, and ShowBattle plays a staged battle. Switch, Force and
 * Later end in Done, which redirects to a page that confirms what happened.
 */
namespace Orvo.Server;

using System.Globalization;
using System.Text;
using System.Text.Json.Nodes;

/// <summary>Every screen in every state, one tap away, and the levers behind them.</summary>
static class DemoPages
{
    /// <summary>Long enough to see the spinner, and past the client's patience of a minute.</summary>
    static readonly TimeSpan Slow = TimeSpan.FromSeconds(8);

    /// <summary>
    /// The links to demo/switch each name one thing, as Switch puts all the others back to normal;
    /// the bare link therefore resets everything. The page demo/nothing has no route, which is what
    /// makes it a missing page.
    /// </summary>
    static readonly (string Label, string Link)[] States =
    [
        ("Slow page", "/demo/slow"),
        ("Page that never ends", "/demo/never"),
        ("Missing page", "/demo/nothing"),
        ("Screen that shows its parameters", PageMessage.To("unity.open", ("scene", "Echo"), ("params", """{"variable":{"sign":"R&D = \"灯\""},"image":{}}"""))),
        ("Maintenance on", "/demo/switch?assetver=1"),
        ("Clients refused", "/demo/switch?assetver=0"),
        ("Update required", "/demo/switch?need_versionup=1"),
        ("Tutorial: explore", "/demo/switch?tutorial=quest"),
        ("Tutorial: battle", "/demo/switch?tutorial=battle"),
        ("Popup: event", "/demo/switch?popup=event"),
        ("Popup: daily", "/demo/switch?popup=daily"),
        ("Chat rests", "/demo/switch?chat=rests"),
        ("Leave the guild", "/demo/switch?guild=no"),
        ("Plain member", "/demo/switch?officer=no"),
        ("All normal again", "/demo/switch"),
        ("Next home: error", "/demo/set?path=api/unity&code=500&message=UNITY_CLIENT_ERROR_NETWORK_UNKNOWN"),
        ("Next home: late", "/demo/set?path=api/unity&delay=10"),
        ("Next sign-in: update", "/demo/set?path=api/login/authorize&code=300"),
        ("Next sign-in: page", "/demo/set?path=api/login/authorize&code=302&jump_url=/help/error"),
        ("Next sign-in: message", "/demo/set?path=api/login/authorize&code=400&message=The gates are crowded."),
        ("Next sign-in: maintenance", "/demo/set?path=api/login/authorize&code=900"),
        ("Next sign-in: nonsense", "/demo/set?path=api/login/authorize&body=%7B%22code"),
    ];

    /// <summary>
    /// The last entries are made from the number of weapon scripts. Labels count from 1 and links
    /// from 0, so "Weapons 1" opens weapons0.
    /// </summary>
    static readonly (string Label, string Show)[] Battles =
    [
        ("Fight", "fight"),
        ("The same, defending", "defend"),
        ("Partner's cut-in", "partner"),
        ("No skipping", "noskip"),
        ("In the tutorial", "tutorial"),
        ("A picture is missing", "missing"),
        ("With a result page", "page"),
        ("Everybody at once", "crowd"),
        ("Time runs out", "time"),
        ("Trap", "trap"),
        ("Trap, defending", "trap-defend"),
        ("Penalty won", "penalty-won"),
        ("Penalty lost", "penalty-lost"),
        ("All results", "results"),
        ("All skills", "skills"),
        .. Enumerable.Range(0, BattleGallery.WeaponScripts).Select(part => ($"Weapons {part + 1}", $"weapons{part}")),
    ];

    /// <summary>
    /// Added to the scenes that the world lists. Battle is left out there by EmptyScenes and gets a
    /// link here that brings a script along.
    /// </summary>
    static readonly (string Label, string Link)[] OtherScreens =
    [
        ("Battle", "/demo/battle?show=fight"),
        ("Maintenance", PageMessage.To("page.maintenance")),
        ("Splash", PageMessage.To("unity.open", ("object", "Prefab/Splash/SplashManager"))),
    ];

    /// <summary>They show nothing by themselves.</summary>
    static readonly string[] EmptyScenes = ["Battle", "EmptyContent", "Start"];

    public static void Add(Routes routes)
    {
        routes.Page("demo", Overview);
        routes.Page("demo/switch", Switch);
        routes.Page("demo/done", call => Page.Notice(call, "check", "Done", call["what"], "/demo"));
        routes.Page("demo/slow", call => Later(call, new ForcedReply { Delay = Slow }));
        routes.Page("demo/never", call => Later(call, new ForcedReply { Silent = true }));
        routes.Page("demo/battle", ShowBattle);
        // Open to callers without a session, so answers to a sign-in can be prepared before
        // anybody has signed in. Force must therefore not rely on call.Account.
        routes.Open("GET", "demo/set", Force);
        routes.Page("demo/say", call =>
        {
            // Speaks as the first member of the guild, so the guild must have one.
            call.World.Guild.Say(call.World.Guild.Members[0].Name, call["message"], important: false);
            return Done("Said.");
        });
    }

    static Reply Overview(Call call)
    {
        var groups = new JsonArray(
            Group("Screens", [.. call.World.Scenes.Except(EmptyScenes).Select(scene => (scene, PageMessage.Open(scene))), .. OtherScreens]),
            Group("Battles", Battles.Select(battle => (battle.Label, "/demo/battle?show=" + battle.Show))),
            Group("States", States),
            Group("Messages to the game", DemoCommands.All(call).Select(message => (message.Split('/')[2], message))));
        return Page.Show(call, "demo.html", new JsonObject
        {
            ["groups"] = groups,
            ["guest"] = AccountCalls.GuestId,
            ["password"] = AccountCalls.GuestPassword,
        });
    }

    static Reply ShowBattle(Call call)
    {
        var show = call["show"];
        // The callback leads back to the demo page instead of the result page. Nothing is settled
        // here, so the account's LastFight still tells of the last real battle.
        var gallery = new BattleGallery(call.World, battle => BattlePages.Script(call, battle) with { Callback = call.Link("demo") });
        return BattlePages.Watch(call, gallery.Show(show, call.Account));
    }

    static JsonObject Group(string name, IEnumerable<(string Label, string Link)> links) => new()
    {
        ["group"] = name,
        ["links"] = new JsonArray([.. links.Select(link => new JsonObject { ["label"] = link.Label, ["link"] = link.Link })]),
    };

    /// <summary>Sets what is named and everything else back to normal.</summary>
    static Reply Switch(Call call)
    {
        var switches = call.World.Switches;
        // Without a number the version becomes null, which ends a forced 0 or 1.
        switches.AssetVersion = call.Number("assetver", 0, 1);
        switches.NeedsUpdate = call["need_versionup"] == "1";
        switches.Tutorial = call["tutorial"];
        switches.Popup = call["popup"];
        switches.ChatRests = call["chat"] == "rests";
        // Only "no" takes these away; a missing value gives them back. A link that just lets the
        // chat rest thus also returns the player to the guild and to the rank of officer.
        call.Account.IsInGuild = call["guild"] != "no";
        call.Account.IsOfficer = call["officer"] != "no";
        call.Save();
        return Done("Set.");
    }

    static Reply Force(Call call)
    {
        // What is not named keeps a neutral value: 0 for code and status, null for the body, no
        // delay. A jump address starting with a slash is put below the server's base without that
        // slash, so /help/error becomes the base plus help/error; others are passed on as they
        // are. Delays are read with a decimal point and held between 0 and 3600 seconds, so -5
        // means none.
        call.World.Forced.Add(call["path"], new ForcedReply
        {
            Code = call.Number("code", 0, 9999) ?? 0,
            Message = call["message"],
            JumpUrl = call["jump_url"] is ['/', .. var page] ? call.Base + page : call["jump_url"],
            Status = call.Number("status", 100, 599) ?? 0,
            Body = call["body"] is { Length: > 0 } body ? Encoding.UTF8.GetBytes(body) : null,
            Delay = double.TryParse(call["delay"], CultureInfo.InvariantCulture, out var seconds)
                ? TimeSpan.FromSeconds(Math.Clamp(seconds, 0, 3600))
                : default,
            Broken = call["broken"] == "1",
            Silent = call["silent"] == "1",
        });
        return Done($"The next answer to {call["path"]} is set.");
    }

    static Reply Later(Call call, ForcedReply how)
    {
        // The answer is prepared for demo/done, not for the request at hand. This one redirects at
        // once, and the request that follows meets the delay or the silence. It has to be added
        // before the redirect goes out, or the client could get there first.
        call.World.Forced.Add("demo/done", how);
        return Done("Here at last.");
    }

    /// <summary>
    /// The text becomes part of the address and is read back there as "what", so blanks and signs
    /// such as &amp; must be escaped.
    /// </summary>
    static Reply Done(string what) => Reply.GoTo("/demo/done?what=" + PageMessage.Escape(what));
}
