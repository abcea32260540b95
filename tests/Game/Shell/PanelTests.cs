/*
 * Plays the shell's bars and sliding menus against a fake server and checks their states, places,
 * selected buttons and the height left for the page. The constructor brings a fresh game to the
 * Home scene, and xUnit runs it again for each case, so no menu is open when a test begins. Tests
 * then act through the static Controller or the buttons and let time pass with Pass, because the
 * panels move only while the world runs.
 */
namespace Orvo.Game.Tests;

using Orvo.Controllers.ButtonSetting;
using Orvo.Controllers.Slidable;
using static Orvo.Shell.Controller;

/// <summary>Bars and menus: what slides when, and which button shines.</summary>
public sealed class PanelTests : IDisposable
{
    readonly TestGame _game = new();

    /// <summary>
    /// Build has to be set before LoadScene, which needs a scene to load. The half second at the
    /// end lets the bars come to rest, since the tests measure from there.
    /// </summary>
    public PanelTests()
    {
        _ = new FakeServer(_game.World);
        _game.World.Scenes.Build = static name => new SceneObject(name).Add<Canvas>();
        Create();
        SetContentArea(spread: false, withAnimation: false);
        LoadScene("Home");
        Pass(0.5);
    }

    /// <param name="presses">Footer buttons, 0 to 2.</param>
    [Theory]
    [InlineData("1", "Card")]
    [InlineData("1 2", "Ally")]
    [InlineData("1 2 2", "")]
    [InlineData("0 0 0", "Explore")]
    public void OneMenuIsOpenAtATime(string presses, string expected)
    {
        // Clicks made directly on the button count one by one, even 0.1 seconds apart: "1 2 2"
        // opens Card, changes to Ally and closes it. The buttons are compared while the menus may
        // still slide, the menus a second later.
        foreach (string press in presses.Split(' '))
        {
            Footer!.ButtonSettings[int.Parse(press, System.Globalization.CultureInfo.InvariantCulture)].Button.Click();
            Pass(0.1);
        }

        Assert.Equal(expected, string.Join(' ', Footer!.ButtonSettings.Where(static button => button.IsSelected).Select(static button => button.Object.Name)));
        Pass(1);
        MenuType[] menus = [MenuType.Explore, MenuType.Card, MenuType.Ally, MenuType.Global];
        Assert.Equal(expected, string.Join(' ', menus.Where(static menu => GetMenu(menu)!.State != StateType.Closed)));
        Assert.Equal(expected == "", SlidableMenu.IsClosedAll);
        Assert.All(menus, static menu => Assert.Equal(GetMenu(menu)!.State == StateType.Opened, GetMenu(menu)!.Object.IsOn));
    }

    /// <summary>The second click would close what the first has opened.</summary>
    [Fact]
    public void ADoubleClickOpensWhatOneClickOpens()
    {
        ButtonSettingBase[] buttons = [.. Footer!.ButtonSettings, Header!.ButtonSettings[1]];
        Assert.All(buttons, button =>
        {
            // Two taps through the input, 0.1 seconds apart, count as one: the first pair must
            // select the button and the second pair release it. The half second after a pair keeps
            // the next from being taken as part of it.
            foreach (bool isOpen in (bool[])[true, false])
            {
                Tap(button);
                Tap(button);
                Assert.Equal(isOpen, button.IsSelected);
                Pass(0.5);
            }
        });

        void Tap(ButtonSettingBase button)
        {
            World.The<Display>().Desktop.Input.Tap(Gallery.Stage.MiddleOf(button.Object));
            Pass(0.1);
        }
    }

    [Fact]
    public void PagesMakeRoomForMenusAndBars()
    {
        float full = PageHeight();
        // SetMenu toggles, so the same call further down closes the menu and gives the page its
        // full height back.
        SetMenu(MenuType.Card);
        Pass(0.5);
        Assert.Equal(full - GetMenu(MenuType.Card)!.Object.Box!.Height, PageHeight(), 0.5f);
        SetMenu(MenuType.Card);
        Pass(0.5);
        Assert.Equal(full, PageHeight(), 0.5f);

        SetMenu(MenuType.Card); // goes with the footer
        // Called while the menu has only begun to open. A page as high as the whole layout shows
        // that the menu has gone as well as the bars.
        SetContentArea(spread: true, withAnimation: true);
        Pass(1);
        Assert.Equal((StateType.Closed, StateType.Closed), (Header!.State, Footer!.State));
        Assert.Equal(World.The<Display>().Layout.Height, PageHeight(), 0.5f);
    }

    [Fact]
    public void APanelGoesFromPlaceToPlaceAndTellsOfIt()
    {
        var menu = GetMenu(MenuType.Ally)!;
        var told = new List<string>();
        menu.onOpen.Add(() => told.Add("open"));
        menu.onOpened.Add(() => told.Add("opened"));
        menu.onClose.Add(() => told.Add("close"));
        menu.onClosed.Add(() => told.Add("closed"));

        menu.Open();
        Assert.Equal((StateType.Opening, menu.firstAnchoredPosition), (menu.State, Place()));
        Pass(0.05);
        menu.Close();
        // Read right after Close, without a step between: the panel has to turn where it is, and
        // not jump to either end.
        float turned = Place().Y;
        Assert.InRange(turned, 1, menu.lastAnchoredPosition.Y - 1);
        Pass(1);
        Assert.Equal((StateType.Closed, menu.firstAnchoredPosition, false), (menu.State, Place(), menu.Object.IsActive));
        menu.OpenImmediately();
        Assert.Equal((StateType.Opened, menu.lastAnchoredPosition), (menu.State, Place()));
        // The first opening was turned round before its end, so it has no "opened".
        // OpenImmediately tells only "opened", without an "open" before it.
        Assert.Equal(["open", "close", "closed", "opened"], told);

        Vector2 Place() => menu.Object.Box!.AnchoredPosition;
    }

    [Fact]
    public void TheHomeButtonShinesOnTheHomePageAndScene()
    {
        Assert.Equal("Home", string.Join(' ', Shining()));
        SetMenu(MenuType.Global);
        Assert.Equal("Menu", string.Join(' ', Shining()));
        SetMenu(MenuType.Global);
        Assert.Equal("Home", string.Join(' ', Shining()));
        // The scene is still Home, yet the address of another page puts the light out. The query
        // does not count, so a session id behind home/home changes nothing.
        ButtonSettingShortcut.OnUrlChanged("http://s/card/top");
        Assert.Empty(Shining());
        ButtonSettingShortcut.OnUrlChanged("http://s/home/home?PHPSESSID=1");
        Assert.Equal("Home", string.Join(' ', Shining()));
    }

    [Fact]
    public void LockedButtonsCloseTheirMenu()
    {
        SetMenu(MenuType.Card);
        Footer!.SetButtonsInteractive(false, ignoreIdx: 3);
        Assert.Equal([false, false, false, true], Footer.ButtonSettings.Select(static setting => setting.Button.interactable));
        // No time has passed since the lock, so the closing must begin within
        // SetButtonsInteractive itself.
        Assert.Equal(StateType.Closing, GetMenu(MenuType.Card)!.State);
    }

    /// <param name="time">Seconds since the marks have changed.</param>
    /// <param name="expected">Green and alpha of the light.</param>
    [Theory]
    [InlineData(StateFlagType.Default, 0, 1, 1)]
    [InlineData(StateFlagType.Default, 1, 0, 0)]
    [InlineData(StateFlagType.Selected, 0.05, 0.5, 0.5)]
    [InlineData(StateFlagType.Selected | StateFlagType.Warning, 3, 1, 1)]
    [InlineData(StateFlagType.Notification, 1.5, 0.5, 0.25)]
    [InlineData(StateFlagType.Notification, 3, 1, 0.5)]
    [InlineData(StateFlagType.Notification, 4.5, 0.5, 0.25)]
    [InlineData(StateFlagType.Notification | StateFlagType.Warning, 9, 0.5, 1)]
    public void MarksBreathe(StateFlagType state, double time, float green, float alpha)
    {
        // With a fade of 0.1 seconds, Selected is halfway at 0.05. A Notification is at its
        // brightest at 3 seconds and equally dim at 1.5 and 4.5, with an alpha of half its green;
        // a Warning beside it brings the alpha to 1.
        var light = new ButtonSettingData().ColorAt(state, time, fade: 0.1f);
        Assert.Equal((green, alpha), (light.G, light.A));
    }

    public void Dispose() => _game.Dispose();

    static IEnumerable<string> Shining() =>
        World.Current.All<ButtonSettingBase>().Where(static button => button.IsSelected).Select(static button => button.Object.Name);

    /// <summary>
    /// Divided by the scale to compare with box heights and the layout's height. Single throws
    /// unless there is exactly one web view.
    /// </summary>
    static float PageHeight() => World.Current.All<OrvoWebView>().Single().Size.Y / World.The<Display>().Layout.Scale;

    void Pass(double seconds) => _game.World.RunSeconds(seconds);
}
