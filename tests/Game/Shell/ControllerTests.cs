/*
 * Checks the static Controller from outside: which scenes and pages it loads, what covers them,
 * how errors end and what the back key does. A test asks for something, runs the World for some
 * steps, 60 to the second, and then looks at the state, because loading and fading only get on
 * while steps run. The constructor gives each scene name a bare canvas and then creates the
 * Controller; a test that needs more on its screen replaces the builder before it loads. Key
 * presses go through the display's input queue and not straight to a handler.
 */
namespace Orvo.Game.Tests;

using System.Net;
using System.Net.Sockets;
using Orvo.Apps;
using Orvo.Gallery;
using Orvo.Utils;

/// <summary>What is shown, and how the player gets away from it.</summary>
public sealed class ControllerTests : IDisposable
{
    readonly TestGame _game = new();

    public ControllerTests()
    {
        _game.World.Scenes.Build = static name => new SceneObject(name).Add<Canvas>();
        Controller.Create();
    }

    /// <summary>
    /// An empty name loads the scene EmptyContent, and that scene counts as none: SceneName is null
    /// whether it was asked for by name or not.
    /// </summary>
    [Theory]
    [InlineData("Home", "Home", "Home")]
    [InlineData("", "EmptyContent", null)]
    [InlineData("EmptyContent", "EmptyContent", null)]
    public void ScenesAreLoadedByName(string asked, string loaded, string? name)
    {
        Controller.LoadScene(asked);
        _game.World.Run(2);
        Assert.Equal((loaded, name), (_game.World.Scenes.Current, Controller.SceneName));
        Assert.Equal(Controller.ContentType.Normal, Controller.Content);
    }

    [Fact]
    public void AScreenReadsWhatItWasCalledWith()
    {
        Controller.LoadScene("Home", new Dictionary<string, object?> { ["json"] = "{}" });
        // What is written into the returned dictionary is lost, so a screen can't change what the
        // next reader gets.
        Controller.SceneParams["json"] = "changed";
        Assert.Equal("{}", Controller.SceneParams["json"]);
        // A load without parameters must also drop those of the load before.
        Controller.LoadScene("Home");
        Assert.Empty(Controller.SceneParams);
    }

    [Theory]
    [InlineData("""{"variable":{"save_button":"Keep"},"save_button":"Wrong"}""", "Keep")]
    [InlineData("""{"variable":{}}""", null)]
    [InlineData("{broken", null)]
    public void LabelsShowTheVariablesOfTheirOwnPage(string json, string? expected)
    {
        // The first page leaves "Earlier" behind. A page without the variable, or one whose JSON
        // can't be parsed, must then give null and not this old text. In the first row only the
        // entry inside "variable" counts, not the one beside it.
        Controller.LoadScene("Home", new Dictionary<string, object?> { ["json"] = """{"variable":{"save_button":"Earlier"}}""" });
        // Reading twice gives the same object, so the variables are kept between reads. That is
        // why the next load has to replace them.
        Assert.Same(Controller.PageParams, Controller.PageParams);
        Controller.LoadScene("Home", new Dictionary<string, object?> { ["json"] = json });
        Assert.Equal(expected, _game.World.Templates.Texts.OfPage!("save_button"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheNextScreenBeginsAtTheUsualSpeed(bool isPage)
    {
        // A screen may leave the clock fast, here at 6, or stopped. Both ways of loading have to
        // set it back to 1.
        _game.World.Clock.Scale = 6;
        if (isPage)
            Controller.LoadUrl("vazidav://nothing/");
        else
            Controller.LoadScene("Home");
        _game.World.Run(2);
        Assert.Equal(1, _game.World.Clock.Scale);
    }

    /// <summary>Whatever the last one has begun, the next one, its spinner and its question are the same.</summary>
    [Fact]
    public void NothingOfAScreenIsLeftInTheNextOne()
    {
        (string What, Action Begin)[] things =
        [
            ("nothing", static () => { }), ("tips", static () => Controller.SetLoadingTips(true, "Save oil")), ("menu", static () => Controller.SetMenu(Controller.MenuType.Card)),
            ("global menu", static () => Controller.SetMenu(Controller.MenuType.Global)), ("whole screen", static () => Controller.TakeWholeScreen(withAnimation: true)),
            ("question", Controller.ConfirmToReturnToHome), ("page", static () => Controller.LoadUrl("vazidav://nothing/")), ("speed", () => _game.World.Clock.Scale = 0),
        ];
        // The bars stay in view, so they are among the things compared.
        Controller.SetContentArea(spread: false, withAnimation: false);
        // The first round begins "nothing", so what it shows is the measure for all later rounds.
        string[]? usual = null;
        Assert.All(things, thing =>
        {
            // Each round starts from a fresh Home, then leaves its own thing and a running spinner
            // behind for Shop.
            Controller.LoadScene("Home");
            _game.World.Run(30);
            thing.Begin();
            Controller.StartProcessing();
            _game.World.Run(30);
            Controller.LoadScene("Shop");
            _game.World.Run(60);
            // Shop is looked at three times: at rest, under its spinner and with the question that
            // the back key brings up. Something left over may show in just one of them.
            List<string> seen = [.. Look("quiet")];
            Controller.StartProcessing();
            _game.World.Run(30);
            seen.AddRange(Look("busy"));
            Controller.EndProcessing();
            _game.World.Run(30);
            Press(Key.Escape);
            seen.AddRange(Look("asked"));
            // The second press closes the question, so that the next round doesn't begin with it.
            Press(Key.Escape);
            usual ??= [.. seen];
            // The first check names what is left over, the second what has gone missing.
            Assert.Equal([], seen.Except(usual));
            Assert.Equal([], usual.Except(seen));
        });

        // The state stands in front of each entry, so a button seen while "quiet" can't make up
        // for one that is missing while "busy". Centres are rounded to whole numbers, which hides
        // tiny differences of layout.
        IEnumerable<string> Look(string when) =>
            ScreenItem.In(_game.World).Select(item => $"{when}: {item.Object.Path} \"{item.Text}\" round {item.Area.MidX:0},{item.Area.MidY:0}");
    }

    [Theory]
    [InlineData("http://s/", Controller.ContentType.Web)]
    [InlineData("vazidav://menu.show/", Controller.ContentType.Web)]
    [InlineData("javascript:pushBack();", Controller.ContentType.Normal)]
    [InlineData("Http://s/", Controller.ContentType.Normal)]
    [InlineData("home/home", Controller.ContentType.Normal)]
    [InlineData("market://details", Controller.ContentType.Normal)]
    public void OnlySomeAddressesAreOpened(string url, Controller.ContentType expected)
    {
        Controller.LoadUrl(url);
        Assert.Equal(expected, Controller.Content);
        Assert.Equal(expected == Controller.ContentType.Web, Controller.ProcessingState != Dialog.StateType.Idle);
    }

    [Fact]
    public void TheFirstErrorCountsAndLeadsToTheTitle()
    {
        Controller.LoadScene("Home");
        _game.World.Run(2);
        Controller.OnError(Controller.ErrorType.NetworkTimeOut);
        // The second error must not replace the text of the first, and the scene asked for after
        // it must not load: SceneName is still null 20 steps later.
        Controller.OnError(Controller.ErrorType.NetworkCommunication);
        Controller.LoadScene("Shop");
        _game.World.Run(20);
        Assert.Null(Controller.SceneName);
        var dialog = Assert.IsType<AlertDialog>(Controller.GetTopDialog());
        Assert.Equal("The server did not answer in time.", dialog.Detail);

        Press(Key.Escape); // this one must be answered
        Assert.Equal(dialog, Controller.GetTopDialog());
        // Only the answer ends the error. It clears IsErrorOccurred and loads "Opening".
        dialog.PositiveButtonSettings.OnClick!();
        _game.World.Run(2);
        Assert.Equal(("Opening", false), (Controller.SceneName, Controller.IsErrorOccurred));
    }

    [Fact]
    public void APageThatDoesNotGetOnIsGivenUp()
    {
        Controller.LoadUrl("vazidav://nothing/");
        _game.World.Run(2);
        var page = _game.World.All<OrvoWebView>().Single();
        // The page takes 250 seconds in all, but it reports progress every 50, and each report
        // starts the wait anew.
        for (int i = 0; i < 5; i++)
        {
            page.OnProgressChanged!(20 + i);
            _game.World.Run(50 * 60);
        }

        Assert.False(Controller.IsErrorOccurred);
        // With these 11 seconds the last report is 61 seconds old, and now the page is given up.
        // The limit thus lies between 50 and 61 seconds without progress.
        _game.World.Run(11 * 60);
        Assert.True(Controller.IsErrorOccurred);
    }

    [Fact]
    public void APageThatFailsAfterItWasLeftEndsNothing()
    {
        Controller.LoadUrl("vazidav://nothing/");
        // The page is left before a single step has run, yet its view still exists and can report
        // an error. That error belongs to no screen any more, so Home has to stay.
        Controller.LoadScene("Home");
        _game.World.Run(2);
        _game.World.All<OrvoWebView>().Single().OnReceivedError!();
        Assert.Equal(("Home", false), (Controller.SceneName, Controller.IsErrorOccurred));
    }

    /// <summary>Whatever can't be shown ends in the error, never in a spinner that stays.</summary>
    [Theory]
    [InlineData("bundle")]
    [InlineData("page")]
    public void WhatIsMissingEndsInAnError(string what)
    {
        if (what == "bundle")
            Controller.LoadAssetBundle("nothing");
        else
            Controller.LoadUrl("file:///nothing.html");
        // Neither the bundle nor the page exists. Within 100 steps the spinner must have ended by
        // itself and made room for the dialog.
        _game.World.Run(100);
        Assert.True(Controller.IsErrorOccurred);
        Assert.Equal((Dialog.StateType.Idle, "Error"), (Controller.ProcessingState, Controller.GetTopDialog()!.Title));
    }

    /// <summary>A press while the spinner fades must not hit what nobody has seen yet.</summary>
    [Theory]
    [InlineData(true)] // then nothing is dimmed
    [InlineData(false)]
    public void WhatTheSpinnerUncoversTakesNoPressBeforeItIsSeen(bool hasTips)
    {
        // The builder hands the scene's object out, because the loop below has to know when a
        // press would reach it. The Image gives the canvas something that can be hit.
        SceneObject? screen = null;
        _game.World.Scenes.Build = name =>
        {
            screen = new SceneObject(name);
            screen.Add<Canvas>();
            screen.Add<Image>();
        };
        Controller.LoadScene("Home");
        Controller.SetLoadingTips(hasTips, "Save oil");
        Controller.StartProcessing();
        _game.World.Run(30);
        Controller.EndProcessing();

        var input = World.The<Input>();
        var middle = Stage.MiddleOf(screen!);
        int stepsInView = 0;
        // The loop goes on until the middle is no longer guarded and the screen itself is what
        // lies there. The limit of 100 only keeps a failure from running forever.
        for (int i = 0; i < 100 && (input.IsGuarded(middle) || input.At(middle) != screen); i++)
        {
            _game.World.Run(1);
            // Steps count only once the spinner is Idle, so its fading is left out.
            stepsInView += Controller.ProcessingState == Dialog.StateType.Idle ? 1 : 0;
        }

        // The screen is thus in full view for about 24 steps, 0.4 seconds, before it takes a
        // press.
        Assert.InRange(stepsInView, 23, 25);
    }

    /// <summary>Players wait often, and the picture must not stop meanwhile.</summary>
    [Fact]
    public void WaitingMakesNoGarbage()
    {
        // The listener lets the game connect but never answers, so the request stays open for the
        // whole test.
        using var server = new TcpListener(IPAddress.Loopback, 0); // answers nobody
        server.Start();
        Controller.LoadUrl("vazidav://nothing/");
        NotificationsPlugin.GetInstance<OrvoNotificationsPlugin>().RegisterLocalNotification(1, 600, "Your ships are back.");
        NetworkManager.RequestHttp("Save", $"http://{server.LocalEndpoint}/");
        _game.World.JobTimeout = TimeSpan.Zero;
        // What is allocated only once, at the start of the page, the notification and the request,
        // happens in these steps and is not measured.
        _game.World.Run(100);
        Assert.Equal(0, Garbage.Of(() => _game.World.Run(100)));
        // The request must still be waiting, or the steps measured above were not spent waiting.
        Assert.Equal(NetworkManager.Status.Access, NetworkManager.CheckWwwAccessMode("Save"));
    }

    [Fact]
    public void TheBackKeyClosesWhatIsOnTop()
    {
        int pressed = 0;
        Controller.LoadScene("Home");
        _game.World.Run(2);
        Controller.OnBackPressed += () => pressed++;
        // A spinner swallows the key: it neither closes nor tells the screen.
        Controller.StartProcessing();
        Press(Key.Escape);
        Assert.Equal(0, pressed);
        Controller.EndProcessing();
        // The spinner has to be gone before the dialog comes, or it might still take the key.
        _game.World.Run(20);

        var dialog = AlertDialog.Create();
        dialog.Show();
        // The dialog takes this press for itself, so the screen's listener is called only by the
        // next one.
        Press(Key.Escape);
        Assert.Equal((0, Dialog.StateType.Idle), (pressed, dialog.State));
        Press(Key.Escape);
        Assert.Equal(1, pressed);

        // With its listeners gone, the new screen has nobody to answer the key, so the Controller
        // asks its own question.
        Controller.LoadScene("Shop"); // it forgets who listened
        _game.World.Run(2);
        Press(Key.Escape);
        Assert.Equal(1, pressed);
        Assert.Equal("Return to the home page?", Assert.IsType<AlertDialog>(Controller.GetTopDialog()).Detail);
    }

    [Fact]
    public void TheBackKeyMeansNothingBeforeTheFirstScreen()
    {
        // No scene was loaded through the Controller yet, so there is nothing to leave and no
        // question comes, unlike on a screen without listeners.
        new SceneObject("Start").Add<EntryPoint>();
        Press(Key.Escape);
        Assert.Null(Controller.GetTopDialog());
    }

    [Theory]
    [InlineData(true, "Return to the home page?")]
    [InlineData(false, null)]
    public void APageThatKnowsNoWayBackHoldsNobody(bool areBarsAway, string? question)
    {
        // The page never handles the key. With the content spread over the bars the Controller
        // asks in its place; with the bars in view nothing is asked.
        Controller.SetContentArea(areBarsAway, withAnimation: false);
        Controller.LoadUrl("vazidav://nothing/");
        _game.World.Run(30);
        Press(Key.Escape);
        Assert.Equal(question, (Controller.GetTopDialog() as AlertDialog)?.Detail);
    }

    [Fact]
    public void AScreenThatIsNotThereShowsItsParametersAndLeadsHome()
    {
        // These characters mean something in addresses and markup, and one lies outside ASCII. The
        // placeholder must show them unchanged.
        const string json = """{"a":"&=<b>灯"}""";
        // The real builder replaces the bare canvases here, because it is what puts a placeholder
        // where a screen is unknown.
        _game.World.Scenes.Build = ScreenBuilder.BuildScene;
        _ = new FakeServer(_game.World);
        Controller.LoadScene("Nothing", new Dictionary<string, object?> { ["json"] = json });
        _game.World.Run(2);
        var placeholder = _game.World.All<Placeholder>().Single();
        Assert.Equal(("Nothing", json), (Controller.SceneName, placeholder.textJson.text));
        _game.World.AssertNoErrors();
        placeholder.Object.Find<Button>()!.Click();
        Assert.Equal(Controller.ContentType.Web, Controller.Content);
    }

    [Fact]
    public void HiddenDialogsGoWithTheirScreenAndShownOnesStay()
    {
        // This one was never shown, so nobody could close it later; it is destroyed with the
        // change of scene. An open dialog outlives the change.
        var hidden = AlertDialog.Create();
        var shown = AlertDialog.Create();
        shown.Show();
        Controller.LoadScene("Home");
        _game.World.Run(2);
        Assert.Equal((false, true), (hidden.Exists, shown.Exists));
    }

    [Fact]
    public void CanvasesOfScreensLieBetweenTheBars()
    {
        Controller.SetContentArea(spread: false, withAnimation: false);
        Controller.LoadScene("Home");
        _game.World.Run(3);
        // The same canvas is measured twice: it has to grow when the bars leave, without its scene
        // being loaded again.
        var canvas = _game.World.Find("/Home")!;
        float bars = Controller.Header!.Height + Controller.Footer!.Height;
        Assert.Equal(World.The<Display>().Layout.Height - bars, canvas.Box!.Height, 1f);

        Controller.SetContentArea(spread: true, withAnimation: false);
        _game.World.Run(2);
        Assert.Equal(World.The<Display>().Layout.Height, canvas.Box.Height, 0.1f);
    }

    [Fact]
    public void LayersKeepTheirOrder()
    {
        LayerType[] fromBackToFront =
        [
            LayerType.ContentOverlay, LayerType.Web, LayerType.Menus, LayerType.Chat, LayerType.HeaderAndFooter,
            LayerType.DialogBottom, LayerType.DialogTop, LayerType.DebugMenu, LayerType.Express, LayerType.Root,
        ];
        var layers = _game.World.All<ControllerLayer>().ToDictionary(static layer => layer.Layer, static layer => layer.Object.Get<Canvas>()!);
        // Something moves a layer far to the back. One step later the order must be restored.
        layers[LayerType.Menus].order = 3;
        _game.World.Run(1);
        Assert.Equal(fromBackToFront, layers.OrderBy(static pair => pair.Value.order).Select(static pair => pair.Key));
        // ContentOverlay is the lowest of the layers, so all of them lie above 20000, which leaves
        // the orders below to the screens.
        Assert.True(layers[LayerType.ContentOverlay].order > 20000);
    }

    /// <summary>
    /// The cases are ranked. Black wins over everything, then comes the spinner, with tips if there
    /// are any and black if not, even while it hides. Only when it is Idle does the global menu
    /// count: ShowDim while it is open, HideDim while it is closed but still out.
    /// </summary>
    [Theory]
    [InlineData(false, Dialog.StateType.Idle, false, false, false, "Idle")]
    [InlineData(true, Dialog.StateType.Idle, false, true, true, "Blackout")]
    [InlineData(true, Dialog.StateType.Busy, true, false, false, "Blackout")]
    [InlineData(false, Dialog.StateType.Showing, false, false, false, "Blackout")]
    [InlineData(false, Dialog.StateType.Busy, true, false, false, "ShowTips")]
    [InlineData(false, Dialog.StateType.Hiding, true, false, false, "HideTips")]
    [InlineData(false, Dialog.StateType.Hiding, false, true, true, "Blackout")]
    [InlineData(false, Dialog.StateType.Idle, false, true, true, "ShowDim")]
    [InlineData(false, Dialog.StateType.Idle, false, false, true, "HideDim")]
    public void TheContentIsCovered(bool isBlack, Dialog.StateType busy, bool hasTips, bool isGlobalMenu, bool isGlobalMenuOut, string expected) =>
        Assert.Equal(expected, Controller.OverlayFor(isBlack, busy, hasTips, isGlobalMenu, isGlobalMenuOut));

    /// <summary>
    /// With a known density the diagonal decides: 1536 by 2048 has 2560 pixels, at 264 dpi 9.7
    /// inches and so above the limit of 7, while 1080 by 1920 at 400 dpi has only 5.5. A density of
    /// 0 gives no inches, so the pixels alone must do: 1200 by 1500 is then a tablet, 1536 by 2048
    /// a phone.
    /// </summary>
    [Theory]
    [InlineData(540, 960, 0, Controller.DeviceType.Phone)]
    [InlineData(1200, 1500, 0, Controller.DeviceType.Tablet)]
    [InlineData(1536, 2048, 0, Controller.DeviceType.Phone)]
    [InlineData(1536, 2048, 264, Controller.DeviceType.Tablet)]
    [InlineData(1080, 1920, 400, Controller.DeviceType.Phone)]
    public void LargeScreensAreTablets(int width, int height, float dpi, Controller.DeviceType expected) =>
        Assert.Equal(expected, Controller.DeviceOf(width, height, dpi, inches: 7));

    /// <summary>
    /// Screens narrower than 2:3 get a larger angle, so that the width in view stays the same. For
    /// 720 by 1280, tan 30° × 0.6667 / 0.5625 is 0.684, the tangent of 34.4°, and twice that is
    /// 68.8. Wider ones keep 60.
    /// </summary>
    [Theory]
    [InlineData(640, 960, 60)]
    [InlineData(720, 1280, 68.8)]
    [InlineData(1536, 2048, 60)]
    public void TallScreensSeeMore(float width, float height, float expected) =>
        Assert.Equal(expected, CameraUtil.FieldOfView(60, 480, width / height), 0.05f);

    /// <summary>
    /// The value is taken as it stands, "1%20" included, and ends before the "#". A value with a
    /// second "=" is passed over, and the first of the others counts, here 3 and not 4. Text that
    /// is no full address gives null.
    /// </summary>
    [Theory]
    [InlineData("http://s/a?PHPSESSID=1%20&x=2", "1%20")]
    [InlineData("http://s/a?x&PHPSESSID=a=b&PHPSESSID=3&PHPSESSID=4", "3")]
    [InlineData("http://s/カード?q=a|b&PHPSESSID=6#top", "6")]
    [InlineData("http://s/a", null)]
    [InlineData("no address?PHPSESSID=5", null)]
    public void PagesRenewTheSession(string url, string? expected) => Assert.Equal(expected, Controller.SessionIn(url));

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The 20 steps let the key arrive and give a dialog time to come or go before the test looks.
    /// </summary>
    void Press(Key key)
    {
        World.The<Display>().Desktop.Input.Add(InputEvent.KeyDown(key));
        _game.World.Run(20);
    }
}
