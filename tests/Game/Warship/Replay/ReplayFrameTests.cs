/*
 * Checks the edges of a replay: loading its script, refusing a bad one, showing the result,
 * skipping, and handing back to the screen it came from. Most tests drive a ReplayRun, whose
 * Returns counts the hand-backs, while one shows the battle scene directly to see where it goes
 * without a host. The bars at the top and bottom are locked during a replay, so several tests
 * check that they are freed afterwards. Replies are forced on the server before the replay asks
 * for them.
 */
namespace Orvo.Game.Tests;

using System.Text.Json.Nodes;
using Orvo.Apps;
using Orvo.Localizations;
using Orvo.Server;

/// <summary>How a replay begins and ends.</summary>
public class ReplayFrameTests(SignedInGame game) : IClassFixture<SignedInGame>
{
    /// <summary>
    /// The key of the text expected for any reply that can't be used and brings no known text key
    /// of its own.
    /// </summary>
    const string Communication = "UNITY_CLIENT_ERROR_NETWORK_COMMUNICATION";

    /// <summary>
    /// Ship 2 breaks under the main cannon, which counts as a win. The times in these tests depend
    /// on both steps.
    /// </summary>
    static readonly string[] Win = ["1 attack_main", "2 deffence_main param_hp=ship_break effect_size_explosion=3"];

    /// <summary>The ship breaks at 2.9 s, the banner comes at 4.3 s, and the end begins by itself at 8.3 s.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2.8)]
    [InlineData(3.2)]
    [InlineData(4.2)]
    [InlineData(8.45)]
    public void SkipHandsBackOnceAndFreesTheBars(double seconds)
    {
        var run = new ReplayRun(game, ReplayRun.Script(Win)).Start();
        // The moments lie at the very start, just before and after the ship breaks, just before
        // the banner, and after the end has begun by itself.
        run.Run(seconds);
        // Exactly one button of both bars stays usable, and the next line tells which.
        Assert.Single(ReplayRun.BarButtons(), isFree => isFree);
        Assert.True(Controller.Footer!.ButtonSettings[3].Button.interactable);

        run.Turns.Skip();
        // The second call, like a skip after the end has begun, must not hand back again: Returns
        // has to stay at 1.
        run.Turns.Skip();
        run.Run(0.5);

        Assert.Equal(1, run.Returns);
        // Start made the parent of this object inactive, so the replay has to bring the screen
        // back before it goes.
        Assert.True(run.Object.IsOn);
        Assert.False(run.Replay.Exists);
        Assert.DoesNotContain(false, ReplayRun.BarButtons());
        game.World.AssertNoErrors();
    }

    [Theory]
    [InlineData("1 attack_near effect_pod_num=2")]
    [InlineData("2 attack_vehicle effect_vehicle_num=2")]
    [InlineData("1 deffence_vehicle")]
    [InlineData("2 shield")]
    public void SkipInTheMiddleOfAnEffectLeavesWithoutAnError(string step)
    {
        var run = new ReplayRun(game, ReplayRun.Script([step, "1 -"])).Start();
        // Every step lasts at least a second, so 0.6 seconds is in the middle of the first one,
        // with its craft or effect still under way.
        run.Run(0.6);

        run.Turns.Skip();
        run.Run(1);

        Assert.Equal(1, run.Returns);
        game.World.AssertNoErrors();
    }

    [Fact]
    public void AResultIsShownAfterTwoSecondsAndStaysUntilTheSixth()
    {
        var run = new ReplayRun(game, ReplayRun.Script(Win)).Start();
        // Both times count from the start of the last turn, at about 2.3 seconds. The banner then
        // comes at 2.3 + 2 = 4.3 and the end at 4.3 + 4 = 8.3 seconds of the whole replay.
        run.RunTo(2);

        Assert.Equal(2, run.RunUntil(() => run.Replay.wcUiManager.YouWinObj.IsOn), 0.05);
        Assert.Equal(4, run.RunUntil(() => run.Turns.isEnd), 0.05);
    }

    [Theory]
    [InlineData("1 shield", 2.3)]
    [InlineData("2 deffence_main effect_size_explosion=3 param_hp=10", 2.8)]
    [InlineData("2 deffence_main effect_size_shield=1 param_shield=shield_break", 4.1)]
    public void ALastTurnWithoutAResultEndsOnceNothingBurns(string step, double seconds)
    {
        // The attack in front keeps the tested step from being the only one, and the wait below
        // starts with the last turn.
        var run = new ReplayRun(game, ReplayRun.Script(["1 attack_main", step])).Start();
        run.RunTo(2);

        Assert.Equal(seconds, run.RunUntil(() => run.Turns.isEnd), 0.2);
    }

    [Fact]
    public void AShipHasBrokenBeforeSomethingElseIsShown()
    {
        var run = new ReplayRun(game, ReplayRun.Script([.. Win, "1 -"])).Start();
        run.RunTo(2);

        // A plain main defence step hands over after 2 + 0.3 seconds; the breaking ship holds the
        // next turn back until about 3.1.
        Assert.Equal(3.1, run.RunUntil(() => run.Turns.Turn == 3), 0.1);
    }

    /// <summary>
    /// A reply needs both variable and image to count as a script. An error reply shows its message
    /// only if that is a known text key: "no key" falls back to the general text, the timeout key
    /// shows its own.
    /// </summary>
    [Theory]
    [InlineData("", Communication)]
    [InlineData("[1]", Communication)]
    [InlineData("""{"image":{}}""", Communication)]
    [InlineData("""{"variable":{}}""", Communication)]
    [InlineData("""{"code":500,"message":"no key","variable":{},"image":{}}""", Communication)]
    [InlineData("""{"code":300,"message":"UNITY_CLIENT_ERROR_NETWORK_TIMEOUT"}""", "UNITY_CLIENT_ERROR_NETWORK_TIMEOUT")]
    public void ABadScriptOffersRetry(string body, string textKey)
    {
        var run = new ReplayRun(game, ForcedReply.Of(body));
        AssertRetryWorks(run, textKey);
    }

    [Fact]
    public void ARequestThatWasGivenUpOffersRetry()
    {
        // The server never answers here, so the request is still open when it is given up a second
        // later.
        var run = new ReplayRun(game, new ForcedReply { Silent = true });
        run.Run(1);
        NetworkManager.ResetAllRequest();
        AssertRetryWorks(run, Communication);
    }

    [Theory]
    [InlineData("", "Home")]
    [InlineData("callback_jump=nowhere", "Home")]
    [InlineData("callback_jump={0}help/company", "help/company")]
    public void AloneItEndsAtItsPageOrAtHome(string variables, string page)
    {
        game.Begin();
        // The address of the server is known only at run time, so {0} in the row is replaced here.
        // The script has no steps at all, and it must be forced before the scene is shown and asks
        // for it.
        game.Server.Force(ReplayRun.ScriptPath, ReplayRun.Script([], variables.Replace("{0}", game.Server.Address.AbsoluteUri)));
        game.Show("WarshipCombatBattle");

        // A page without an address is recognised by the name of its scene, as Home may be.
        game.RunUntil(() => (Controller.Url ?? Controller.SceneName)?.Contains(page) == true);
        // Two steps of the world, not two seconds.
        game.World.Run(2);
        Assert.DoesNotContain(false, ReplayRun.BarButtons());
    }

    [Fact]
    public void TheLayoutIsKeptForTheNextReplay()
    {
        var hud = new ReplayRun(game, ReplayRun.Script(Win)).Start().Replay.wcUiManager;
        // Switches the layout in the first replay; the second one, built from scratch, has to
        // start with it.
        game.Tap(hud.SwitchToggleText.Object);
        hud = new ReplayRun(game, ReplayRun.Script(Win)).Start().Replay.wcUiManager;

        Assert.Equal(("ShowHeader", "ShowUnder"), (hud.UnderPanelAnim.State, hud.GaugeGroup.State));
        Assert.Same(hud.HighPanel, hud.UnderPanelAnim.Object.Parent);
        // Switching once more has to store 0 again, which is also how the test leaves the layout.
        game.Tap(hud.SwitchToggleText.Object);
        Assert.Equal(0, SystemData.GetWarshipCombatLayout());
    }

    [Fact]
    public void TheSampleOfAllEffectsPlaysWithItsPicturesAndWithoutComplaint()
    {
        // The constructor of ReplayRun calls Begin too, but its arguments are evaluated first, so
        // Ask would otherwise run before it.
        game.Begin();
        var run = new ReplayRun(game, ForcedReply.Of(game.Ask("api/demo/war_script?show=all")));
        var complaints = new List<string>();
        // Listening starts before Start, so that complaints while the pictures load are caught as
        // well. It stops before the assert, because the game and its log are shared with the other
        // tests.
        game.World.Log.Written += Collect;
        run.Start();

        // Steps without an effect have null here, which OfType drops before counting.
        Assert.Equal(13, run.Replay.Script.Steps.Select(static step => step.Effect).OfType<string>().Distinct().Count());
        Assert.Contains("fighter2007", run.Turns.player.VehicleList[^1].model.sprite!.Name);
        run.RunTo(12);
        run.RunUntil(() => run.Returns == 1);
        game.World.Log.Written -= Collect;
        Assert.Empty(complaints);

        void Collect(Log.Entry entry)
        {
            if (entry.Kind is "warning" or "error")
                complaints.Add(entry.Message);
        }
    }

    [Fact]
    public void APictureThatHasComeAlreadyIsHandedOverToo()
    {
        game.Begin();
        var run = new ReplayRun(game, ForcedReply.Of(game.Ask("api/demo/war_script?show=missing"))).Start();
        List<string> served = [];
        // Makes sure the picture has arrived before it is asked for below; otherwise the test
        // would only show the ordinary case.
        Assert.NotNull(run.Turns.player.Whole.sprite);

        // One picture that is there, one that is missing and one key that the script doesn't have:
        // only the first may be handed over.
        foreach (string key in (string[])["p1_ship", "p2_ship", "nobody's"])
            run.Replay.wcImage.SetImage(key, _ => served.Add(key));
        game.World.Run(2);

        Assert.Equal(["p1_ship"], served);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void AScriptFullOfNonsenseStillEnds(int seed)
    {
        // Kept as text and parsed anew for each use, since a JsonNode can have only one parent.
        string[] nonsense = ["null", "0", "-7", "2", "2147483647", "1e300", "\"\"", "\"<b>x\"", "\"img/../x\"", "true", "[]", "[1]", "{}"];
        // A fixed seed makes a failing script come back the same on the next run.
        var random = new Random(seed);
        game.Begin();
        var script = JsonNode.Parse(game.Ask("api/demo/war_script?show=all"))!;
        foreach (var part in new[] { script["variable"]!.AsObject(), script["image"]!.AsObject() })
        {
            // About one value in three is replaced. ToList settles the keys first, because the
            // object is changed inside the loop.
            foreach (string key in part.Select(static pair => pair.Key).Where(_ => random.Next(3) == 0).ToList())
                part[key] = JsonNode.Parse(nonsense[random.Next(nonsense.Length)]);
        }

        // Gives -1, 0 and 1 for the three seeds, and comes after the loop so that no nonsense can
        // replace it.
        script["variable"]!["wait_for_next_turn_time"] = seed - 2;
        var run = new ReplayRun(game, ForcedReply.Of(script.ToJsonString())).Start();

        run.RunUntil(() => run.Returns == 1);
        game.World.AssertNoErrors();
    }

    /// <summary>
    /// Expects a run that was never started, because its script was refused. It compares the dialog
    /// with the localized text, then taps retry and starts the battle on the same run.
    /// </summary>
    void AssertRetryWorks(ReplayRun run, string textKey)
    {
        run.RunUntil(static () => Controller.GetTopDialog() != null);
        run.Run(0.5);
        var dialog = (AlertDialog)Controller.GetTopDialog()!;
        Assert.Equal(LocalizationManager.Instance.GetValue(textKey, false, ""), dialog.Detail);

        // The good script has to be in place before the tap, which sends the request again.
        game.Server.Force(ReplayRun.ScriptPath, ReplayRun.Script(Win));
        game.Tap(game.World.All<Button>().Single(static button => button.Object is { Name: "ButtonPositive", IsOn: true }).Object);
        Assert.Equal(1, run.Start().Turns.Turn);
    }
}
