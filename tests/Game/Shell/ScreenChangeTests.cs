namespace Orvo.Game.Tests;

using Orvo.Drive;
using SkiaSharp;

/// <summary>Watches each step of the ways between home, pages and the screens that have the whole window.</summary>
public sealed class ScreenChangeTests(SignedInGame game) : IClassFixture<SignedInGame>
{
    const string Layers = "Controller/Layers/", Home = "home/home", Page = "card/top", Map = "demo/map?map=karrow", Battle = "demo/battle?show=fight";

    /// <summary>The steps without a change after which a way has ended. Bars and menus have come to rest by then.</summary>
    const int QuietSteps = 40;

    /// <summary>The pixels from which on a move in one step is seen as a jump, and a gap beside a page as a black strip.</summary>
    const float Jump = 20;

    readonly List<string> _faults = [];

    /// <param name="panel">What is open whenever a screen is left that has bars.</param>
    [Theory]
    [InlineData("")]
    [InlineData("chat")]
    [InlineData("menu")]
    public void NothingJumps(string panel)
    {
        game.Begin();
        foreach (string place in (string[])[Page, Map, Battle, Map, Home, Battle, Page, "card/deck/edit", Page, "demo/show?name=five", Page, Home])
        {
            if (!Controller.IsContentAreaSpread && Controller.IsChatWindowVisible != (panel == "chat"))
                Watch("the chat", static () => Controller.ToggleChatWindow(toggledByUser: true));
            if (!Controller.IsContentAreaSpread && panel == "menu")
                Watch("the menu", static () => Controller.SetMenu(Controller.MenuType.Card));
            Watch(place, () => Controller.LoadUrl(NetworkManager.GetUri(place)));
        }

        Assert.Empty(_faults);
    }

    [Fact]
    public void PagesReachToWhatLiesOverThem()
    {
        game.Begin();
        game.Show("Home"); // the bars come with it
        Watch(Page, static () => Controller.LoadUrl(NetworkManager.GetUri(Page)));
        foreach (var menu in (Controller.MenuType[])[Controller.MenuType.Card, Controller.MenuType.Ally, Controller.MenuType.Global, Controller.MenuType.Deactive])
            Watch($"{menu}", () => Controller.SetMenu(menu));
        for (int i = 0; i < 2; i++)
            Watch("the chat", static () => Controller.ToggleChatWindow(toggledByUser: true));
        Assert.Empty(_faults);
    }

    /// <summary>Does something in the middle of a step, as a click does, and looks at every step until all is at rest.</summary>
    void Watch(string name, Action act)
    {
        var before = Look(name, []);
        game.World.Beginning += Act;
        int quiet = 0;
        game.RunUntil(() =>
        {
            before = Look(name, before);
            quiet = Controller.IsMoving || game.World.Scenes.IsChanging ? 0 : quiet + 1;
            return quiet > QuietSteps;
        });

        void Act()
        {
            game.World.Beginning -= Act;
            act();
        }
    }

    /// <returns>The places of all that the screen or page shows on a flat ground.</returns>
    Dictionary<object, SKPoint> Look(string way, Dictionary<object, SKPoint> before)
    {
        var things = Commands.Things.ToList();
        var now = new Dictionary<object, SKPoint>();
        foreach (var thing in things.Where(static thing => !thing.Path.StartsWith(Layers, StringComparison.Ordinal)))
        {
            if (thing.Object == null || thing.Object.Above<Canvas>() is { Ground.inSpace: false })
                now[thing.Object ?? (object)(Controller.Url + thing.Path)] = thing.Area.Location;
        }

        var still = now.Keys.Where(before.ContainsKey).ToList();
        int moved = still.Count(key => SKPoint.Distance(now[key], before[key]) > Jump);
        if (moved > still.Count / 2) // single things may move by themselves
            _faults.Add($"{way}: {moved} of {still.Count} things jump");

        var area = World.The<Display>().Layout.Area;
        var panels = things.Where(static thing => thing.Path is Layers + "HeaderAndFooter/Footer" or Layers + "Chat/ChatWindow"
            || (thing.Path.StartsWith(Layers + "Menus/", StringComparison.Ordinal) && thing.Path.EndsWith("Menu", StringComparison.Ordinal))).ToList();
        float top = things.Find(static thing => thing.Path == Layers + "HeaderAndFooter/Header")?.Area.Bottom ?? area.Top;
        float bottom = panels.Select(static panel => panel.Area.Top).Append(area.Bottom).Min();
        if (things.Find(static thing => thing.Path == Layers + "Web/Page")?.Area is { } page && (page.Top > top + Jump || page.Bottom < bottom - Jump))
            _faults.Add($"{way}: the page goes from {page.Top} to {page.Bottom} instead of {top} to {bottom}");
        if (panels.Count > 0 && !panels.Exists(static panel => panel.Path.EndsWith("Footer", StringComparison.Ordinal)))
            _faults.Add($"{way}: {panels[0].Path} is left without the footer");
        return now;
    }
}
