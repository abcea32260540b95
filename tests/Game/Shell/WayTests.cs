/*
 * Clicks the buttons of home, its bars and its menus, and checks where each one leads. All tests
 * of the class share one signed-in game, so the constructor calls Begin before each of them and
 * every test shows home itself. Click returns the words on the button, Settle waits until the move
 * is over, and Place names what is then open; the tests compare these. Some tests also change
 * home's reply, to make dialogs open by themselves, or watch the screen step by step while it
 * changes.
 */
namespace Orvo.Game.Tests;

using System.Text;
using System.Text.Json.Nodes;
using Orvo.Apps;
using Orvo.Gallery;
using Orvo.Server;

/// <summary>Where the buttons of home and the menus lead.</summary>
public sealed class WayTests : IClassFixture<SignedInGame>
{
    const string Home = "Home/Scroll/Content/";

    static readonly Controller.MenuType[] Menus = [Controller.MenuType.Explore, Controller.MenuType.Card, Controller.MenuType.Ally, Controller.MenuType.Global];

    readonly SignedInGame _game;

    public WayTests(SignedInGame game)
    {
        _game = game;
        _game.Begin();
    }

    [Fact]
    public void EachButtonLeadsToThePlaceThatBearsItsName()
    {
        _game.Show("Home");
        (Controller.MenuType Menu, SceneObject[] Buttons)[] places =
        [
            .. Menus.Select(static menu => (menu, EntriesOf(menu))),
            (Controller.MenuType.Deactive, [.. Find("Buttons").Children, Find("Banners/Inbox"), Find("Banners/Offers")]),
        ];
        // Keeps paths and not objects, because each click leaves home and the button has to be
        // looked up again in the screen that is there then.
        var ways = places.SelectMany(static place => place.Buttons.Select(button => (place.Menu, button.Path))).ToList();
        // Without the count, a search that finds too few buttons would go unnoticed, as Assert.All
        // passes on an empty list.
        Assert.Equal(21, ways.Count);
        // Arguments are evaluated from left to right: Click has to lead away before Place reads
        // where the game is.
        Assert.All(ways, way => Assert.Contains(Click(way.Path, way.Menu), Place(), StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>
    /// The heading is a child like the entries but is no button, so it is left out.
    /// </summary>
    static SceneObject[] EntriesOf(Controller.MenuType menu) =>
        [.. Controller.GetMenu(menu)!.Object.Find("Entries")!.Children.Where(static entry => entry.Name != "Title")];

    SceneObject Find(string path) => _game.World.Find(Home + path)!;

    [Theory]
    [InlineData("Footer/Menus/Explore", "ExploreMenu")]
    [InlineData("Footer/Menus/Card", "CardMenu")]
    [InlineData("Footer/Menus/Ally", "AllyMenu")]
    [InlineData("Header/Menu", "GlobalMenu")]
    public void EachButtonOfTheBarsOpensItsMenu(string button, string menu)
    {
        _game.Show("Home");
        Click("Controller/Layers/HeaderAndFooter/" + button);
        Assert.Equal(menu, Assert.Single(Controller.Overlays).Caption);
    }

    [Theory]
    [InlineData("News")]
    [InlineData("Offers")]
    [InlineData("daily_popup_banner")]
    [InlineData("event_popup")]
    [InlineData("goals_popup_info")]
    public void ADialogClosesWhenItOpensAnotherPlace(string name)
    {
        // The real reply is parsed, changed and written again, so home gets all its other values.
        // For "News" and "Offers" no popup is asked for, and the button clicked below opens the
        // dialog.
        _game.Server.Force("api/unity", new ForcedReply { Change = body => Encoding.UTF8.GetBytes(Pop(JsonNode.Parse(body)!, name).ToJsonString()) });
        _game.Show("Home");
        if (name == "News")
            Click("Controller/Layers/Menus/GlobalMenu/Entries/News", Controller.MenuType.Global);
        else if (name == "Offers")
            Click(Home + "Banners/Offers");
        _game.World.Run(60);
        Controller.GetTopDialog()!.Object.All<Button>().First(static button => button.IsRunning).Click();
        Settle();
        // Both matter: the button must have led somewhere, and the dialog must not lie over the
        // new place.
        Assert.NotEqual("Home", Place());
        Assert.Empty(Controller.Dialogs);
    }

    /// <summary>Home's reply with one of the things that open by themselves.</summary>
    static JsonNode Pop(JsonNode reply, string name)
    {
        reply["is_popup_dialog"] = name.Contains("_popup_");
        reply["is_event_popup"] = name == "event_popup";
        reply["is_announcement_popup"] = name == "daily_popup_banner";
        reply["is_popup_dialog"] = name is "event_popup" or "daily_popup_banner";
        // This dialog comes from an object of its own in the reply, whose uri is where its button
        // leads.
        if (name == "goals_popup_info")
            reply[name] = new JsonObject { ["comment"] = "Reached", ["button_info"] = new JsonObject { ["text"] = "Goals", ["uri"] = "goals/top" } };
        return reply;
    }

    /// <summary>A quick reply brings it while the one before is still being covered.</summary>
    [Theory]
    [InlineData("HeaderAndFooter/Header/Home", Controller.MenuType.Deactive, "Home")]
    [InlineData("Menus/CardMenu/Entries/Deck", Controller.MenuType.Card, "DeckEdit")]
    [InlineData("Menus/CardMenu/Entries/Formation", Controller.MenuType.Card, "Formation")]
    public void NothingIsSeenOfAScreenBeforeItFadesIn(string button, Controller.MenuType menu, string scene)
    {
        _game.Show("Home");
        Controller.SetMenu(menu);
        _game.World.Run(60);
        // A real tap goes through the input, unlike Click, which calls the button itself.
        World.The<Display>().Desktop.Input.Tap(Stage.MiddleOf(_game.World.Find("Controller/Layers/" + button)!));
        _game.RunUntil(() => _game.World.Scenes.Current != "Home");
        var black = _game.World.Find("Controller/Layers/ContentOverlay/Black")!.Get<Group>()!;
        // Looks before every step, so even a single step with the cover partly clear fails the
        // test.
        while (Controller.ProcessingState != Dialog.StateType.Idle)
        {
            Assert.Equal(1, black.alpha);
            _game.World.Step();
        }

        Assert.Equal(scene, Controller.SceneName);
    }

    /// <returns>What the button is called.</returns>
    string Click(string path, Controller.MenuType menu = Controller.MenuType.Deactive)
    {
        _game.Begin();
        // Buttons that belong to no menu are reached from home, so home is shown again if the last
        // click led away.
        if (menu == Controller.MenuType.Deactive && Controller.SceneName != "Home")
            _game.Show("Home");
        Controller.SetMenu(Controller.MenuType.Deactive); // asked for again, the same one would close
        Controller.SetMenu(menu);
        _game.World.Run(30);
        var button = _game.World.Find(path)!;
        // Buttons without a text of their own go by the name of their object.
        string name = button.Find<Text>("Text")?.text ?? button.Name;
        button.Get<Button>()!.Click();
        Settle();
        return name;
    }

    void Settle()
    {
        // The first steps let the move begin; without them the idle state from before the click
        // would end the wait at once.
        _game.World.Run(10);
        _game.RunUntil(static () => Controller.ProcessingState == Dialog.StateType.Idle);
        _game.World.Run(30);
    }

    /// <summary>The dialog with the tab that is open, else the screen or the heading of the page.</summary>
    static string Place()
    {
        // A page of the server has no scene name, so its first text element stands for it. For a
        // dialog, the labels of the tabs that are on follow the caption, so a button may be named
        // after either.
        if (Controller.GetTopDialog() is not { } dialog)
            return Controller.SceneName ?? Controller.PageElements.First(static element => element.Type == "Text").Text;
        var tabs = dialog.Object.All<Toggle>().Where(static tab => tab.isOn).SelectMany(static tab => tab.Object.All<Text>());
        return $"{dialog.Caption} {string.Join(' ', tabs.Select(static tab => tab.text))}";
    }
}
