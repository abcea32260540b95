namespace Orvo.Apps;

using Orvo.Network;
using static Orvo.Apps.CustomSchemeEventHandler.ORVOMessage;

/// <summary>Does everything that pages can tell the game to do.</summary>
public sealed partial class CustomSchemeEventHandler
{
    readonly CustomScheme _customScheme = new();

    public CustomSchemeEventHandler()
    {
        foreach (var (command, handle) in (ReadOnlySpan<(string, Action<CustomScheme.Arguments>)>)
        [
            ("unity.open", UnityOpen),
            ("app.quit", AppQuit),
            ("app.home", AppHome),
            ("app.quitDialog", AppQuitDialog),
            ("app.check", AppCheck),
            ("menu.show", MenuShow),
            ("menu.hide", MenuHide),
            ("menu.lock", MenuHide),
            ("menu.unlock", MenuShow),
            ("loading.tips", LoadingTips),
            ("game.openurl", GameOpenUrl),
            ("page.start", PageTitle),
            ("page.title", PageTitle),
            ("page.maintenance", PageMaintenance),
            ("page.error", PageError),
            ("session.start", SessionStart),
            ("web.clearcache", ClearWebViewCache),
            ("set.currency", SetCurrency),
            ("clear.currency", ClearCurrency),
            ("music.play", MusicPlay),
            ("music.stop", StopSounds),
            ("se.play", SEPlay),
            ("se.stop", StopSounds),
            ("tweenc.open", ProxyTween),
            ("login.authorize", LoginAuthorize),
            ("login.signup", LoginSignUp),
            ("trans.transitionData", TransTransitionData),
            ("trans.success", TransSuccess),
            ("localpush.regist_all", LocalpushRegistAll),
            ("localpush.regist", LocalpushRegist),
            ("localpush.remove", LocalpushRemove),
            ("localpush.remove_all", LocalpushRemoveAll),

            // The shop asks the server itself by now; old pages still send these.
            ("shop.acceptSignature", Nothing),
            ("shop.checkIabFlow", Nothing),
            ("shop.checkOverLimit", Nothing),
            ("shop.getIabItemInfo", Nothing),
            ("shop.getItemInfo", Nothing),
            ("shop.getShopInfoAll", Nothing),
            ("shop.postProduct", Nothing),
            ("local.open", LocalOpen),
            ("clipboard.copy", ClipboardCopy),
            ("gmenu.jump", Nothing),
            ("gmenu.call", Nothing),
            ("gmenu.show", Nothing),
            ("gmenu.hide", Nothing),
            ("gmenu.toggle", Nothing),
            ("advertise.open", Nothing),
            ("guild.setInfo", SetLegionInfo),
        ])
            _customScheme.AddEvent(command, handle);
    }

    internal IReadOnlyCollection<string> Commands => _customScheme.Commands;

    /// <summary>Finds the one table of commands, which is made at the first message.</summary>
    public static CustomSchemeEventHandler Init() => World.The<CustomSchemeEventHandler>();

    /// <summary>Does what a page wants. A message that can't be understood changes nothing.</summary>
    public static void OnReceivedMessage(string message)
    {
        string shown = NetworkUtility.RemoveQuery(message); // the rest may be a password or a token
        try
        {
            bool isKnown = Init()._customScheme.Execute(MessageUri.Parse(message));
            Note($"{(isKnown ? "次のイベントを正常実行" : "次のイベントの実行に失敗")}: {shown}");
        }
        catch (FormatException e)
        {
            World.Current.Log.Warning($"The message {shown} has no effect: {e.Message}");
        }
    }

    /// <summary>Does what a message of the game itself wants.</summary>
    public static void Invoke(string message) => OnReceivedMessage(message);

    static void Note(string message) => World.Current.Log.Note("message", message);
}
