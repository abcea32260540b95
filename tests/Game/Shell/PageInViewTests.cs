/*
 * Follows the page layer through changes of screen: when it is visible, when it takes input, and
 * when the bars around it return. The tests share one signed-in game and call Begin first to start
 * anew. They load a page, let two frames pass so that the old one is gone, and wait for
 * WebViewVisible. Several put assertions inside the condition of RunUntil, so that the states on
 * the way are checked as well as the last one.
 */
namespace Orvo.Game.Tests;

using Orvo.Apps;
using Orvo.Gallery;
using Orvo.Presentation;
using Orvo.Server;

public sealed class PageInViewTests(SignedInGame game) : IClassFixture<SignedInGame>
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void BehindAMenuOrADialogThePageCanStillBeSeen(bool isMenu)
    {
        game.Begin();
        Controller.SetContentArea(spread: false, withAnimation: false);
        Controller.LoadUrl(NetworkManager.GetUri("help/detail"));
        game.World.Run(2); // the page before it goes
        game.RunUntil(static () => Controller.WebViewVisible);
        var page = game.World.Find("Controller/Layers/Web/Page")!;
        Assert.Equal((true, 1f), (page.IsOn, page.Get<Group>()!.alpha));

        if (isMenu)
            Controller.SetMenu(Controller.MenuType.Global);
        else
            AlertDialog.ShowError("Something went wrong.");
        game.World.Run(30);
        // WebViewVisible is false although the page is still switched on; it only stops taking
        // input. A menu also dims it below half, while a dialog does not.
        Assert.Equal((false, true, false), (Controller.WebViewVisible, page.IsOn, page.Get<Group>()!.blocks));
        Assert.Equal(isMenu, page.Get<Group>()!.alpha < 0.5f);

        // A change of scene, unlike a menu or a dialog, does switch the page off.
        Controller.LoadScene("EmptyContent");
        game.World.Run(2);
        Assert.False(page.IsOn);
    }

    [Fact]
    public void APageStaysInViewUntilTheNextOneIsThere()
    {
        game.Begin();
        Controller.SetContentArea(spread: false, withAnimation: false);
        Controller.LoadUrl(NetworkManager.GetUri("help/detail"));
        game.World.Run(2);
        game.RunUntil(static () => Controller.WebViewVisible);
        var page = game.World.Find("Controller/Layers/Web/Page")!;

        Controller.LoadUrl(NetworkManager.GetUri("help/company"));
        int steps = 0;
        game.RunUntil(() =>
        {
            steps++;
            // This holds at each check, so a gap between the two pages, or a fade, fails here and
            // not just at the end.
            Assert.Equal((true, 1f), (page.IsOn, page.Get<Group>()!.alpha));
            return Controller.WebViewVisible && Controller.Url!.EndsWith("help/company", StringComparison.Ordinal);
        });
        // Had the condition been met at the first check, the loop would have seen nothing of the
        // change.
        Assert.True(steps > 1);
    }

    /// <summary>It may lead straight on to another screen without bars, as from a map into a battle.</summary>
    [Fact]
    public void AfterAScreenWithoutBarsTheyComeWithThePage()
    {
        game.Begin();
        Controller.TakeWholeScreen(withAnimation: false);
        Controller.LoadUrl(NetworkManager.GetUri("help/detail"));
        game.World.Run(2);
        game.RunUntil(static () =>
        {
            // As long as the page is not visible the bars must stay away; otherwise they would
            // appear around an empty screen.
            Assert.True(Controller.WebViewVisible || Controller.IsContentAreaSpread);
            return Controller.WebViewVisible;
        });
        game.World.Run(1);
        Assert.False(Controller.IsContentAreaSpread);
    }

    [Theory]
    [InlineData("menu.hide", true)]
    [InlineData("menu.lock", true)]
    [InlineData("menu.show", false)]
    public void ThereThePageItselfDecidesAboutThem(string command, bool expected)
    {
        game.Begin();
        Controller.TakeWholeScreen(withAnimation: false);
        // The page runs its command by itself as it loads. The bars that would come with it stay
        // hidden after menu.hide or menu.lock, while menu.show leaves them to come.
        game.Server.Force("help/detail", ForcedReply.Of($"""<p>Far out</p><script>location.href = "vazidav://{command}/"</script>"""));
        Controller.LoadUrl(NetworkManager.GetUri("help/detail"));
        game.World.Run(2);
        game.RunUntil(static () => Controller.WebViewVisible);
        // This leaves time for the script's command and for the bars to come or stay away.
        game.World.Run(60);
        Assert.Equal(expected, Controller.IsContentAreaSpread);
    }

    /// <summary>The presentation has the whole screen, too.</summary>
    [Fact]
    public void ThereTheyWaitForTheEndOfAPresentation()
    {
        game.Begin();
        Controller.TakeWholeScreen(withAnimation: false);
        // With two dollar signs single braces are plain JSON, and only the doubled ones insert a
        // value.
        Controller.LoadTween($$"""{"tweenBehaviourAssetBundlePath":"{{Shows.Draw}}"}""");
        game.RunUntil(static () =>
        {
            // Loading the presentation must not bring the bars back for a moment; only the page
            // that follows it does so.
            Assert.True(Controller.IsContentAreaSpread);
            return Shows.Manager.State == TweenManager.StateType.Processing;
        });

        Controller.LoadUrl(NetworkManager.GetUri("help/detail"));
        game.World.Run(2);
        game.RunUntil(static () => Controller.WebViewVisible);
        game.World.Run(1);
        Assert.False(Controller.IsContentAreaSpread);
    }

    /// <summary>The first click has opened the page, and the second one falls on what lies in the same place there.</summary>
    [Theory]
    [InlineData(1, "help/termsof_use")]
    [InlineData(30, "help/detail#more")]
    public void ADoubleClickPressesNothingOnThePageThatHasJustCome(int stepsBetween, string expected)
    {
        game.Begin();
        Controller.SetContentArea(spread: false, withAnimation: false);
        // The Back link leads to the address in "from", where %23 stands for the "#" of the
        // target. One frame after the page has come a click on it is ignored and the address
        // stays; after 30 frames it leads on.
        Controller.LoadUrl(NetworkManager.GetUri("help/termsof_use?from=help/detail%23more"));
        game.World.Run(2);
        game.RunUntil(static () => Controller.WebViewVisible);
        game.World.Run(stepsBetween);
        var back = Controller.PageElements.First(static element => element.Text == "Back").Area;
        Click(new Vector2(back.MidX, back.MidY));
        game.World.Run(10); // time for a press that must not count
        game.RunUntil(() => Controller.WebViewVisible && Controller.Url!.EndsWith(expected, StringComparison.Ordinal));
    }

    [Theory]
    [InlineData(1, Controller.ContentType.Normal)]
    [InlineData(30, Controller.ContentType.Web)]
    public void NorDoesItOnAScreenOfTheGame(int stepsBetween, Controller.ContentType expected)
    {
        game.Begin();
        game.Show("Home");
        game.World.Run(stepsBetween);
        // Single makes the test fail if the button is missing or there are two of that name.
        Click(Stage.MiddleOf(game.World.All<Button>().Single(static button => button.Object.Name == "buttonQuest").Object));
        Assert.Equal(expected, Controller.Content);
    }

    /// <summary>
    /// Press and release are two frames apart, and five more follow, so a caller can read the
    /// result of the click at once.
    /// </summary>
    void Click(Vector2 place)
    {
        var input = World.The<Display>().Desktop.Input;
        input.Add(InputEvent.PointerDown(place));
        game.World.Run(2);
        input.Add(InputEvent.PointerUp(place));
        game.World.Run(5);
    }
}
