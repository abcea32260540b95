/*
 * Sends page commands to CustomSchemeEventHandler and compares the visible state of the game
 * before and after. The constructor brings the game into a known state, with scene Home, the bars
 * shown, one playable sound and a server that does not answer, and then begins to collect log
 * messages in _done. Look turns what a command could change into named texts, and the test joins
 * those that differ into one line. A side effect that Look covers therefore fails a case just as a
 * missing effect does.
 */
namespace Orvo.Game.Tests;

using Ixtrel;
using Ixtrel.Tests;
using Orvo.Apps;
using Orvo.Chats;
using Orvo.Pages;

/// <summary>What pages can make the game do: each command, and nothing besides its own effect.</summary>
public sealed class PageCommandTests : IDisposable
{
    /// <summary>
    /// The value holds an encoded ampersand, equals sign and apostrophe as well as a character
    /// beyond ASCII. The query must be split before it is decoded, or the value would be cut at its
    /// own "&amp;".
    /// </summary>
    const string Json = "%7B%22variable%22%3A%7B%22a%22%3A%22%26%3D%27%E7%81%AF%22%7D%7D";

    readonly TestGame _game = new();
    readonly List<string> _done = [];

    public PageCommandTests()
    {
        var server = new FakeServer(_game.World) { IsSilent = true }; // an answer would race with the step that is looked at
        _game.World.Set(new PageOptions { Network = server });
        World.The<Pictures>().Sources[^1] = static _ => World.The<Pictures>()["ui/panel"]; // scenery takes long to draw
        _game.World.Scenes.Build = static name => new SceneObject(name).Add<Canvas>();
        Controller.Create();
        _game.World.Run(8);
        // The tables build on each other: the label se_a names the clip and the category, and the
        // category names the master SE. The clip is one second of silence.
        AudioManager.LoadBinaryTable(TableWriter.Masters(("SE", 1)), 0);
        AudioManager.LoadBinaryTable(TableWriter.Categories(("effects", 0, "SE")), 0);
        AudioManager.AddAudioClip([new Clip("clip", new short[Mixer.Rate], 1, Mixer.Rate)]);
        AudioManager.LoadBinaryTable(
            TableWriter.Labels(3, new AudioManager.AudioLabelSettings { name = "se_a", clipName = "clip", categoryName = "effects" }), 0);
        // The commands start from a named scene with the bars shown, because only a change is
        // reported: from EmptyContent the many rows that lead there would lose their "scene"
        // entry, and with hidden bars menu.hide would show nothing.
        Controller.LoadScene("Home");
        Controller.SetContentArea(spread: false, withAnimation: false);
        _game.World.Run(5);
        // Collecting begins last, so that requests and sounds from the preparation stay out of the
        // "done" entry.
        _game.World.Log.Written += entry =>
        {
            if (entry.Kind is "page" or "request" or "sound" || entry.Message.StartsWith("Play ", StringComparison.Ordinal))
                _done.Add(entry.Message);
        };
    }

    [Theory]
    [InlineData("unity.open/?scene=Shop&params=" + Json, "scene: Shop; params: [json, {\"variable\":{\"a\":\"&='灯\"}}]")]
    [InlineData("unity.open/?scene=Tutorial", "scene: Tutorial; params: [json, ]")]
    [InlineData("unity.open/?object=Prefab/Ui/Badge&params=1", "things: Badge; scene: EmptyContent; params: [json, 1]")]
    [InlineData("unity.open/?object=Prefab/Ui/Badge&scene=Shop", "")]
    [InlineData("unity.open/?object=../Nothing%00*", "things: Placeholder; scene: EmptyContent; params: [json, ]")]
    [InlineData("unity.open/", "")]
    [InlineData("app.quit/", "over: True")]
    [InlineData("app.home/", "scene: EmptyContent; content: Web; busy: True; done: http://s/home/home")]
    [InlineData("app.quitDialog/", "dialogs: Quit the game?")]
    [InlineData("app.check/", "scene: Opening; needs update: True")]
    [InlineData("menu.hide/", "bars: False")]
    [InlineData("menu.lock/", "bars: False")]
    [InlineData("menu.hide/ menu.show/", "")]
    [InlineData("menu.lock/ menu.unlock/", "")]
    [InlineData("loading.tips/?tips=Save%20oil", "tips: Save oil")]
    [InlineData("game.openurl/?url=http%3A%2F%2Fs%2Fnews%3Fid%3D1", "scene: EmptyContent; content: Web; busy: True; done: http://s/news")]
    [InlineData("game.openurl/?url=https%3A%2F%2Fexample.org%2F", "outside: https://example.org/")]
    [InlineData("game.openurl/?url=http%3A%2F%2Fs.example.org%2F", "outside: http://s.example.org/")]
    [InlineData("game.openurl/?url=file%3A%2F%2F%2Fetc%2Fpasswd", "")]
    [InlineData("game.openurl/?url=mailto%3Aa%40example.org", "")]
    [InlineData("game.openurl/", "")]
    [InlineData("page.start/", "scene: Opening")]
    [InlineData("page.title/", "scene: Opening")]
    [InlineData("page.maintenance/?limit=30",
        "things: MaintenanceManager; scene: EmptyContent; params: [limit, 30]; bars: False; done: GET http://s/api/news/getNewsJson")]
    [InlineData("page.maintenance/?limit=-5", "things: MaintenanceManager; scene: EmptyContent; bars: False; done: GET http://s/api/news/getNewsJson")]
    [InlineData("page.error/?error=help%2Ferror", "scene: EmptyContent; content: Web; busy: True; done: http://s/help/error")]
    [InlineData("session.start/?id=abc", "session: abc")]
    [InlineData("session.start/?id=abc session.start/", "")]
    [InlineData("web.clearcache/", "scene: Opening; params: [isCacheDelete, True]")]
    [InlineData("set.currency/?cur=EUR", "first currency: EUR")]
    [InlineData("set.currency/", "")]
    [InlineData("clear.currency/", "currency: ")]
    [InlineData("music.play/?file=se_a", "done: se_a, Play Music :1")]
    [InlineData("music.play/?file=nothing", "done: nothing, Play Music :失敗")]
    [InlineData("music.play/?file=se_a music.stop/", "done: se_a, Play Music :1")]
    [InlineData("se.play/?file=se_a", "done: se_a, Play SE :1")]
    [InlineData("se.play/?file=se_a se.stop/", "done: se_a, Play SE :1")]
    [InlineData("""tweenc.open/?params={"tweenBehaviourAssetBundlePath":"a","image":{"a":"late"}}""",
        "scene: EmptyContent; content: Tween; busy: True; bars: False")]
    [InlineData("tweenc.open/?params=%5B%5D", "")]
    [InlineData("login.authorize/", "busy: True; done: POST http://s/api/login/authorize")]
    [InlineData("login.signup/", "busy: True; done: POST http://s/api/login/signup")]
    [InlineData("trans.transitionData/?target_unique_cd=1&password=2", "busy: True; done: POST http://s/api/trans/transitionData")]
    [InlineData("trans.success/?target_unique_cd=123&new_token=456", "busy: True; account: 123 456; done: POST http://s/api/login/authorize")]
    [InlineData("trans.success/?target_unique_cd=123", "")]
    [InlineData("trans.success/?target_unique_cd=123&new_token=%20", "")]
    [InlineData("trans.success/?target_unique_cd=123&new_token=__NULL_STRING__", "")]
    [InlineData("trans.success/?target_unique_cd=__NULL_STRING__&new_token=456", "")]
    [InlineData("localpush.regist/?id=7&sec=10&message=Now", "planned: 7 in 10 Now")]
    [InlineData("localpush.regist/?id=7&sec=soon&message=Now", "")]
    [InlineData("localpush.regist/?id=7&sec=10 localpush.remove/?id=7", "")]
    [InlineData("localpush.regist/?id=7&sec=10 localpush.remove_all/", "")]
    [InlineData("localpush.regist_all/?array=[{message:ready,sec:[60,120]},{message:late,sec:[9]}]", "planned: 0 in 60 ready, 1 in 120 ready, 2 in 9 late")]
    [InlineData("localpush.regist_all/?array=[{\"message\":\"a:b\",\"sec\":[1,\"x\",3]}]", "planned: 0 in 1 a:b")]
    [InlineData("localpush.regist_all/?array=[{sec:[60],message:ready}]", "")]
    [InlineData("shop.acceptSignature/", "")]
    [InlineData("shop.checkIabFlow/", "")]
    [InlineData("shop.checkOverLimit/", "")]
    [InlineData("shop.getIabItemInfo/", "")]
    [InlineData("shop.getItemInfo/?any=1", "")]
    [InlineData("shop.getShopInfoAll/", "")]
    [InlineData("shop.postProduct/", "")]
    [InlineData("local.open/?path=prologue.html%3Fp%3D10%26name%3D", "scene: Tutorial; params: [json, 6]")]
    [InlineData("local.open/?path=prologue.html%3Fp%3D101%26name%3D", "scene: Tutorial; params: [json, 101]")]
    [InlineData("local.open/?path=prologue.html", "")]
    [InlineData("clipboard.copy/?value=123-456", "clipboard: 123-456")]
    [InlineData("gmenu.jump/", "")]
    [InlineData("gmenu.call/", "")]
    [InlineData("gmenu.show/", "")]
    [InlineData("gmenu.hide/", "")]
    [InlineData("gmenu.toggle/", "")]
    [InlineData("advertise.open/", "")]
    [InlineData("guild.setInfo/?gid=5&ggid=6&is_executive_user=TRUE", "guild: 5 6 True; chat stops: False")]
    [InlineData("guild.setInfo/?gid=5&ggid=6&is_executive_user=1", "guild: 5 6 False; chat stops: False")]
    [InlineData("guild.setInfo/?gid=5&ggid=6 guild.setInfo/?gid=0&ggid=6", "guild: 0 6 False")]
    [InlineData("loading.start/", "")]
    [InlineData("app.quit/?a=1&a=2", "")]
    public void CommandsHaveTheirOwnEffectOnly(string messages, string expected)
    {
        var before = Look();
        // A space separates commands within a row, so a space inside a parameter has to be written
        // as %20.
        foreach (string message in messages.Split(' '))
            CustomSchemeEventHandler.OnReceivedMessage($"vazidav://{message}");
        // One step lets the commands take effect. With the silent server a page that was asked for
        // is still loading then, which is why such rows expect "busy: True".
        _game.World.Step();
        // Except compares key and value together, so it keeps just the entries whose value is new,
        // in the order in which Look lists them. After menu.hide and menu.show "bars" is True
        // again and drops out.
        Assert.Equal(expected, string.Join("; ", Look().Except(before).Select(seen => $"{seen.Key}: {seen.Value}")));
        // Refused commands have to be quiet as well: an empty difference is not enough if an error
        // was logged.
        _game.World.AssertNoErrors();
    }

    public void Dispose() => _game.Dispose();

    /// <summary>All that a message could change.</summary>
    OrderedDictionary<string, string> Look()
    {
        var world = _game.World;
        // The test window records the opened address and the copied text, where the two entries
        // below read them.
        var desktop = (NoWindow)World.The<Display>().Desktop;
        // The order of the entries is part of each expected text, so moving one breaks the rows
        // that name it together with others. "things" leaves out kept roots and the root of the
        // current scene, which has its own entry. "planned" shows the seconds left, rounded to
        // whole ones, so that the fraction used up by the step does not show. "busy" is true for
        // any state but Idle, and "bars" is the opposite of a spread content area.
        return new()
        {
            ["things"] = string.Join(", ", world.Roots.Where(root => !root.IsKept && root.Name != world.Scenes.Current).Select(static root => root.Name)),
            ["scene"] = world.Scenes.Current,
            ["params"] = string.Join(", ", Controller.SceneParams),
            ["content"] = $"{Controller.Content}",
            ["busy"] = $"{Controller.ProcessingState != Dialog.StateType.Idle}",
            ["bars"] = $"{!Controller.IsContentAreaSpread}",
            ["dialogs"] = string.Join(", ", Controller.Dialogs.OfType<AlertDialog>().Select(static dialog => dialog.Detail)),
            ["tips"] = world.Find("ContentOverlay/Tips/Text")!.Get<Text>()!.text,
            ["over"] = $"{World.The<Application>().IsOver}",
            ["outside"] = desktop.OpenedAddress,
            ["clipboard"] = desktop.Clipboard,
            ["needs update"] = $"{SystemData.NeedUpdate}",
            ["session"] = NetworkManager.SessionID,
            ["account"] = $"{SystemData.GetUserId()} {SystemData.GetUserToken()}",
            ["first currency"] = SystemData.GetInitialCurrency(),
            ["currency"] = SystemData.GetCurrency(),
            ["planned"] = string.Join(", ", NotificationsPlugin.GetInstance<OrvoNotificationsPlugin>().Planned.Select(
                static plan => $"{plan.Key} in {plan.Value.Due - World.Current.Clock.WallTime:0} {plan.Value.Message}")),
            ["guild"] = $"{ChatManager.LegionID} {ChatManager.LegionGroupID} {ChatManager.IsExecutiveUser}",
            ["chat stops"] = $"{ChatManager.ShouldStopCheck}",
            ["done"] = string.Join(", ", _done),
        };
    }
}
