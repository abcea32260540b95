/*
 * Lists the web pages of the built-in server as states, each made by Of from a name, a path and an
 * optional address to visit first. Open signs in, sends the request for that address if there is
 * one, and then loads the page, which can so show a finished battle or war. A single method
 * returns the whole list, so a new page needs one more entry and no method of its own.
 */
namespace Orvo.Gallery;

using Orvo.Network;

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
        Of("Victory", "battle/result", after: "battle/start?kind=rival&number=0"), Of("Defeat", "battle/result", after: "battle/start?kind=boss&number=7"),
        Of("Boarding", "guild/event/warship_combat/abordage_add/confirm", after: "demo/warship?show=Third turn"),
        Of("War won", "guild/event/warship_combat/result", after: "demo/warship?show=War won"), Of("Card drawn", "gacha/top?drawn=70079", after: "gacha/draw"),
        Of("End of a map", "map/goal?map=demo", after: "demo/map?map=karrow&at=8_7"), Of("No EP", "map/no_ep?map=demo", after: "demo/map?map=karrow&ep=0"),
    ];

    /// <param name="after">What the player has done before, as the address to which its button leads.</param>
    static State Of(string name, string path, string? after = null) => new(name, stage => Open(stage, path, after));

    static IEnumerator<Wait> Open(Stage stage, string path, string? after)
    {
        yield return Wait.All(stage.SignIn());
        if (after != null)
        {
            string address = NetworkManager.GetUri(after);
            // Addresses under demo/ are fetched with GET; others stand for a pressed form button
            // and are posted with no fields. So battle/start is posted and demo/map fetched.
            bool isForm = !after.StartsWith("demo/", StringComparison.Ordinal);
            yield return Wait.Until(isForm ? ServerRequest.Post("sample", address, new Dictionary<string, string>()) : ServerRequest.Get("sample", address));
        }

        Controller.LoadUrl(NetworkManager.GetUri(path));
        // A visible web view may still be empty, so the page must also have an element.
        while (!Controller.WebViewVisible || !Controller.PageElements.Any())
            yield return Wait.Step;
    }
}
