namespace Orvo.Gallery;

/// <summary>The built-in server's own pages, as a new player finds them.</summary>
static class PageStates
{
    [State("Pages")]
    static IEnumerable<State> All() =>
    [
        Of("Battle", "battle/top"), Of("Quest", "quest/top"), Of("Cards", "card/top"), Of("Arrange the cards", "card/arrange"), Of("Draw", "gacha/top"),
        Of("Inbox", "gift/list"), Of("Goals", "goals/top"), Of("Shop", "item/shop/list"), Of("Guild", "guild/top"), Of("Roles", "guild/executive/role_list"),
        Of("Warship war", "guild/event/warship_combat/top"), Of("Hangar", "treasure/hanger/list"), Of("Recovery", "item/use/confirm"),
        Of("Lane game", "quest/line/top"), Of("Help", "help/detail"), Of("Password", "user/password_form"), Of("Contact", "contact/form"),
    ];

    static State Of(string name, string path) => new(name, stage => Open(stage, path));

    static IEnumerator<Wait> Open(Stage stage, string path)
    {
        yield return Wait.All(stage.SignIn());
        Controller.LoadUrl(NetworkManager.GetUri(path));
        while (!Controller.WebViewVisible || !Controller.PageElements.Any())
            yield return Wait.Step;
    }
}
