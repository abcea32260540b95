/*
 * Brings card draws, rewards and races to a chosen moment and mostly freezes them there. The draws
 * pass through three layers: Open signs in and loads the demo page for a show, Reach waits until
 * its animator comes to a given state and progress, and Hold stops the clock. Races have a shorter
 * path: Race loads the scene and waits for some seconds, and HoldRace stops the clock. The
 * benchmarks use the layer below the freeze, so their animation keeps running.
 */
namespace Orvo.Gallery;

using Orvo.Bench;
using Orvo.Tween;

/// <summary>The card draw and the other presentations of the demo page, and the race, each held at its best moment.</summary>
static class PresentationStates
{
    [State("Draw/Gathering")]
    static IEnumerator<Wait> Gathering(Stage stage) => Hold(stage, "five", "Gather", 0.5f);

    [State("Draw/Waiting")]
    static IEnumerator<Wait> Waiting(Stage stage) => Hold(stage, "rarity4", "Beat4", 0.2f);

    [State("Draw/Rarity 1")]
    static IEnumerator<Wait> Plain(Stage stage) => Hold(stage, "rarity1", "Burst1", 0.9f);

    [State("Draw/Rarity 2")]
    static IEnumerator<Wait> Proven(Stage stage) => Hold(stage, "rarity2", "Burst2", 0.75f);

    [State("Draw/Rarity 3")]
    static IEnumerator<Wait> Rare(Stage stage) => Hold(stage, "rarity3", "Burst3", 0.65f);

    [State("Draw/Rarity 4")]
    static IEnumerator<Wait> Radiant(Stage stage) => Hold(stage, "rarity4", "Burst4", 0.6f);

    [State("Draw/Rarity 5")]
    static IEnumerator<Wait> Legend(Stage stage) => Hold(stage, "rarity5", "Burst5", 0.9f);

    /// <summary>
    /// The same show as Gathering, held at a later animator state.
    /// </summary>
    [State("Draw/All badges")]
    static IEnumerator<Wait> Badges(Stage stage) => Hold(stage, "five", "Burst5", 0.95f);

    [State("Draw/Missing picture")]
    static IEnumerator<Wait> Missing(Stage stage) => Hold(stage, "missing", "Shown", 0.5f);

    /// <summary>
    /// The last two digits of the state follow the number in the show's name: redraw2 ends in
    /// End02, redraw1 in End01 and redraw3 in End03.
    /// </summary>
    [State("Draw/Redraw")]
    static IEnumerator<Wait> Redraw(Stage stage) => Hold(stage, "redraw2", "Redraw3End02", 1.3f);

    [State("Draw/Redraw, one won")]
    static IEnumerator<Wait> RedrawOne(Stage stage) => Hold(stage, "redraw1", "Redraw3End01", 1.3f);

    [State("Draw/Redraw, all won")]
    static IEnumerator<Wait> RedrawAll(Stage stage) => Hold(stage, "redraw3", "Redraw3End03", 1.3f);

    [State("Draw/Legion")]
    static IEnumerator<Wait> Legion(Stage stage) => Hold(stage, "legion", "LegionWar0", 1);

    [State("Draw/Nine tiles")]
    static IEnumerator<Wait> Tiles(Stage stage) => Hold(stage, "tiles", "9TileStart", 1);

    [State("Draw/Ten cards")]
    static IEnumerator<Wait> TenCards(Stage stage) => Hold(stage, "ten", "Deal", 1.1f);

    [State("Draw/Reward")]
    static IEnumerator<Wait> Reward(Stage stage) => Hold(stage, "reward", "Open", 1);

    [State("Draw/Every action")]
    static IEnumerator<Wait> Actions(Stage stage) => Open(stage, "actions");

    /// <summary>
    /// Progress 0 ends the wait as soon as Beat5 begins, so that what follows it is still to be
    /// played when the method returns.
    /// </summary>
    [Benchmark("card draw, a legend")]
    static IEnumerator<Wait> Burst(Stage stage) => Reach(stage, "rarity5", "Beat5", 0);

    [State("Race/Start")]
    static IEnumerator<Wait> RaceStart(Stage stage) => HoldRace(stage, 2);

    [State("Race/Shield")]
    static IEnumerator<Wait> RaceShield(Stage stage) => HoldRace(stage, 10.2f);

    [State("Race/Last lengths")]
    static IEnumerator<Wait> RaceGoal(Stage stage) => HoldRace(stage, 17.3f);

    [State("Race/Winner")]
    static IEnumerator<Wait> RaceWinner(Stage stage)
    {
        yield return Wait.All(stage.SignIn());
        Controller.LoadUrl(NetworkManager.GetUri("race/top?favourite=2004"));
        // Single throws when there is no race yet, so the loaded page must have created it first.
        // The end is found by the animator's progress and not by seconds as in HoldRace.
        yield return Wait.While(() => !stage.World.All<Whirrell.Race>().Any());
        yield return Wait.Until(stage.World.All<Whirrell.Race>().Single().Object.Get<Animator>()!, "Race", 0.82f);
        stage.Clock.Scale = 0;
    }

    [Benchmark("race")]
    static IEnumerator<Wait> Racing(Stage stage) => Race(stage, 9);

    static IEnumerator<Wait> Open(Stage stage, string show)
    {
        yield return Wait.All(stage.SignIn());
        // The name goes into the address unescaped, so keep it to plain letters and digits.
        Controller.LoadUrl(NetworkManager.GetUri("demo/show?name=" + show));
        // Reach relies on this loop for an instance that is not null; the page must also have
        // stopped moving.
        while (TweenBehaviour.instance == null || Controller.IsMoving)
            yield return Wait.Step;
    }

    static IEnumerator<Wait> Reach(Stage stage, string show, string state, float progress)
    {
        yield return Wait.All(Open(stage, show));
        yield return Wait.Until(TweenBehaviour.instance!.Object.Get<Animator>()!, state, progress);
    }

    static IEnumerator<Wait> Hold(Stage stage, string show, string state, float progress)
    {
        yield return Wait.All(Reach(stage, show, state, progress));
        stage.Clock.Scale = 0;
    }

    static IEnumerator<Wait> Race(Stage stage, float seconds)
    {
        yield return Wait.All(stage.Load("Racing"));
        yield return Wait.Seconds(seconds);
    }

    static IEnumerator<Wait> HoldRace(Stage stage, float seconds)
    {
        yield return Wait.All(Race(stage, seconds));
        stage.Clock.Scale = 0;
    }
}
