namespace Orvo.Server;

/// <summary>Every message that a page can send to the game, with values that show what it does.</summary>
static class DemoCommands
{
    const string Push = """[{"message":"The lamps are lit","sec":[5,60]},{"message":"Your EP are full","sec":[120]}]""";

    public static IEnumerable<string> All(Call call) =>
    [
        PageMessage.To("unity.open", ("scene", "Home")),
        PageMessage.To("app.quit"),
        PageMessage.To("app.home"),
        PageMessage.To("app.quitDialog"),
        PageMessage.To("app.check"),
        PageMessage.To("menu.show"),
        PageMessage.To("menu.hide"),
        PageMessage.To("menu.lock"),
        PageMessage.To("menu.unlock"),
        PageMessage.To("loading.tips", ("tips", "Cheap cards win wars.")),
        PageMessage.To("game.openurl", ("url", call.Link("help/user_policy"))),
        PageMessage.To("page.start"),
        PageMessage.To("page.title"),
        PageMessage.To("page.maintenance", ("limit", "30")),
        PageMessage.To("page.error", ("error", "help/error")),
        PageMessage.To("session.start", ("id", call.Session)),
        PageMessage.To("web.clearcache"),
        PageMessage.To("set.currency", ("cur", "USD")),
        PageMessage.To("clear.currency"),
        PageMessage.To("music.play", ("file", "bg_aurentide")),
        PageMessage.To("music.stop"),
        PageMessage.To("se.play", ("file", "se_sys_menu_entr")),
        PageMessage.To("se.stop"),
        PageMessage.To("tweenc.open", ("params", "{}")),
        PageMessage.To("login.authorize"),
        PageMessage.To("login.signup"),
        PageMessage.To("trans.transitionData", ("target_unique_cd", AccountCalls.GuestId), ("password", AccountCalls.GuestPassword)),
        PageMessage.To("trans.success", ("target_unique_cd", ""), ("new_token", "")),
        PageMessage.To("localpush.regist_all", ("array", Push)),
        PageMessage.To("localpush.regist", ("id", "7"), ("sec", "10"), ("message", "Ten seconds have passed")),
        PageMessage.To("localpush.remove", ("id", "7")),
        PageMessage.To("localpush.remove_all"),
        PageMessage.To("shop.acceptSignature"),
        PageMessage.To("shop.checkIabFlow"),
        PageMessage.To("shop.checkOverLimit"),
        PageMessage.To("shop.getIabItemInfo"),
        PageMessage.To("shop.getItemInfo"),
        PageMessage.To("shop.getShopInfoAll"),
        PageMessage.To("shop.postProduct"),
        PageMessage.To("local.open", ("path", "prologue.html?p=12&name=")),
        PageMessage.To("clipboard.copy", ("value", call.Account.Id)),
        PageMessage.To("gmenu.jump"),
        PageMessage.To("gmenu.call"),
        PageMessage.To("gmenu.show"),
        PageMessage.To("gmenu.hide"),
        PageMessage.To("gmenu.toggle"),
        PageMessage.To("advertise.open"),
        PageMessage.To("guild.setInfo", ("gid", Guild.Id), ("ggid", Guild.GroupId), ("is_executive_user", "true")),
    ];
}
