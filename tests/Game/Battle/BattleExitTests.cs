/*
 * Opens battles through the Controller, as the shell does, and checks where the player lands and
 * which settings are left behind. The constructor starts the shell on a fake server and collects
 * every "page" entry of the log in _pages, which the tests read as the list of pages opened since
 * then. Open loads the battle scene with a script, a test leaves it by button, key, tap or
 * address, and the world must run some steps before the outcome can be seen. Speed, bars and crash
 * log are shared state, so several tests compare them after leaving.
 */
namespace Orvo.Battle.Tests;

using Orvo.Game.Tests;

/// <summary>A battle in the shell: whatever its script says, the player gets out, and finds everything as it was.</summary>
public sealed class BattleExitTests : IDisposable
{
    const string Callback = "http://localhost/home", Home = "http://s/home/home";

    readonly TestGame _game = new();
    readonly List<string> _pages = [];

    public BattleExitTests()
    {
        _ = new FakeServer(World);
        Controller.Create();
        World.Run(8);
        // The bars are shown before each test, so that a spread content area can only come from
        // the battle.
        Controller.SetContentArea(spread: false, withAnimation: false);
        // Listening begins after the start of the shell, so a page opened while it starts isn't
        // counted and Assert.Single sees only what the battle caused.
        World.Log.Written += entry =>
        {
            if (entry.Kind == "page")
                _pages.Add(entry.Message);
        };
    }

    World World => _game.World;

    [Theory]
    [InlineData(Callback, Callback)]
    [InlineData("", Home)]
    [InlineData("javascript:stay()", Home)]
    public void SkippingLeadsToAPageWithItsBars(string callback, string page)
    {
        var battle = Open(Duel().Replace(Callback, callback, StringComparison.Ordinal));
        Assert.True(Controller.IsContentAreaSpread);
        battle.skipButton.Click();
        LetThePageCome();
        Assert.Equal((page, false), (Assert.Single(_pages), Controller.IsContentAreaSpread));
    }

    /// <summary>
    /// The first script is whole but has no battle data, so its callback can still be read; the
    /// second breaks off within a name, which leaves only the home page.
    /// </summary>
    [Theory]
    [InlineData($$$"""{"variable":{"callback":"{{{Callback}}}"}}""", Callback)]
    [InlineData("""{"varia""", Home)]
    public void AScriptWithoutABattleEndsWithAMessage(string script, string page)
    {
        Open(script);
        World.All<Button>().Single(static button => button.Object is { Name: "ButtonPositive", IsOn: true }).Click();
        World.Run(30);
        Assert.Equal(page, Assert.Single(_pages));
    }

    [Theory]
    [InlineData("trap")]
    [InlineData("trap-defend")]
    [InlineData("penalty-won")]
    [InlineData("penalty-lost")]
    public void EndingsWithoutAFightPlayAtNormalSpeedAndGiveTheOwnOneBack(string name)
    {
        // The speed is stored before the battle opens. The ending must run at scale 1 all the
        // same, and -2 must still be stored after it.
        SystemData.SetBattleSpeed(-2);
        var battle = Open(BattlePlayer.Samples.Show(name));
        World.Run(600);
        Assert.Equal((true, 1f), (battle.skipScreenButton.Object.IsOn, World.Clock.Scale));
        battle.skipScreenButton.Click();
        World.Run(5);
        Assert.Equal((Callback, -2), (Assert.Single(_pages), SystemData.GetBattleSpeed()));
    }

    /// <summary>After a trap any press leads on, but not the answer to a question.</summary>
    [Fact]
    public void WhoWantsToStayIsNotSentOn()
    {
        Open(BattlePlayer.Samples.Show("trap"));
        World.Run(600);
        Controller.ConfirmToReturnToHome();
        World.Run(30);
        var no = World.All<Button>().Single(static button => button.Object is { Name: "ButtonPositive", IsOn: true }).Object;
        // A real tap at the button's place is used instead of Click, because only a tap could also
        // reach the whole-screen button that leads on.
        Press(Gallery.Stage.MiddleOf(no));
        Assert.Empty(_pages);
        Assert.Empty(Controller.Dialogs);

        Press(new Vector2(270, 480));
        Assert.Equal(Callback, Assert.Single(_pages));
    }

    [Fact]
    public void TheFightWaitsWhileAQuestionIsOpen()
    {
        var battle = Open(BattlePlayer.Samples.Show("fight"));
        World.RunUntil(() => battle.Turn == 2);
        World.The<Display>().Desktop.Input.Press(Key.Escape);
        World.Run(1200);
        Assert.Equal(2, battle.Turn);

        // Cancelling the question, without any other input, must be enough to set the turns going
        // again.
        Controller.GetTopDialog()!.Cancel();
        World.RunUntil(() => battle.Turn == 3);
    }

    [Fact]
    public void EscapeLeadsOnFromTheResultPage()
    {
        // Puts a result page in front of the callback, so skipping first opens an overlay and no
        // page; only Escape then leads to the callback.
        Open(Duel().Replace("\"callback\"", "\"result_page\":{},\"callback\"", StringComparison.Ordinal)).skipButton.Click();
        World.Run(30);
        Assert.Empty(_pages);
        Assert.Single(Controller.Overlays);

        World.The<Display>().Desktop.Input.Press(Key.Escape);
        World.Run(5);
        Assert.Equal(Callback, Assert.Single(_pages));
        Assert.DoesNotContain(Controller.Overlays, static overlay => overlay is BattleResult);
    }

    [Fact]
    public void ABattleOfTheTutorialLeadsBackIntoIt()
    {
        Open(BattlePlayer.Samples.Show("tutorial")).skipButton.Click();
        World.Run(5);
        Assert.Equal("12", Controller.SceneParams["json"]);
        Assert.Empty(_pages);
    }

    [Fact]
    public void WhereNobodyMaySkipOnlyTheWholeScreenLeadsOn()
    {
        var battle = Open(Duel().Replace("\"callback\"", "\"is_invalid_skip\":1,\"callback\"", StringComparison.Ordinal));
        World.Run(400);
        Assert.Equal((false, true), (battle.skipButtonObj.IsOn, battle.skipScreenButton.Object.IsOn));
    }

    [Fact]
    public void APauseAndTheHiddenBarsDoNotOutliveABattleThatIsLeftByAnotherWay()
    {
        // Leaves by an address instead of a button of the battle: the pause must not be stored as
        // the player's speed, which is 0 again afterwards.
        Open(Duel()).speedSlider.value = ReplaySpeed.Paused;
        Controller.LoadUrl(Home);
        LetThePageCome();
        Assert.Equal((0, false), (SystemData.GetBattleSpeed(), Controller.IsContentAreaSpread));
    }

    /// <summary>
    /// Leaves once just after loading and once when the battle has had time to open.
    /// </summary>
    [Theory]
    [InlineData(2)]
    [InlineData(60)]
    public void LeavingKeepsTheMarksOfBattlesThatHaveEndedTheProgram(int steps)
    {
        // Marks that are there before the battle. Loading must change the log, and leaving must
        // bring back exactly this text, without taking away older marks.
        foreach (string mark in (string[])["BattleStanby", "BattleStart", "BattleStanby"])
            LogManager.AddLog(LogManager.LogType.Crash, mark);
        string before = LogManager.GetLogFileString(LogManager.LogType.Crash);

        Controller.LoadScene("Battle", new Dictionary<string, object?> { ["json"] = Duel() });
        World.Run(steps);
        Assert.NotEqual(before, LogManager.GetLogFileString(LogManager.LogType.Crash));
        Controller.LoadUrl(Home);
        World.Run(5);
        Assert.Equal(before, LogManager.GetLogFileString(LogManager.LogType.Crash));
    }

    public void Dispose() => _game.Dispose();

    /// <summary>The bars come with the page, which no server sends here.</summary>
    void LetThePageCome()
    {
        // Does by hand what an arriving page would set off; the steps in between let the shell
        // take in the first call before the second.
        Controller.StopWebViewLoading();
        World.Run(2);
        Controller.EndProcessing();
        World.Run(30);
    }

    void Press(Vector2 place)
    {
        World.The<Display>().Desktop.Input.Tap(place);
        World.Run(30);
    }

    /// <summary>
    /// Gives a script with two cards. Its text holds the callback address and the name "callback",
    /// which tests replace; a replacement that finds neither would leave the script unchanged
    /// without a word.
    /// </summary>
    static string Duel()
    {
        var script = new ScriptMaker();
        script.Add(0, (0, 0));
        script.Add(1, (0, 0));
        return script.ToScript();
    }

    /// <summary>
    /// Expects exactly one BattleManager after 40 steps, even for a script that can't be shown.
    /// </summary>
    BattleManager Open(string script)
    {
        Controller.LoadScene("Battle", new Dictionary<string, object?> { ["json"] = script });
        World.Run(40);
        return World.All<BattleManager>().Single();
    }
}
