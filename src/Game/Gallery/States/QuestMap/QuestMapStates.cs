/*
 * Walks on the quest maps to the windows that a step can open. A query sets the map and often the
 * starting place, and the string of steps leads on from there; Open, Walk and Press come from
 * SampleWalk. Answer adds a press on a button, for what lies one choice further. Step and Busy
 * start their walk as a separate routine, so that something else can happen while it runs.
 */
namespace Orvo.Gallery;

using Orvo.Bench;
using Orvo.Map;
using static SampleWalk;

/// <summary>The three quest maps, and every window that a step can open.</summary>
static class QuestMapStates
{
    [State("Quest map/Karrow Mines")]
    static IEnumerator<Wait> Karrow(Stage stage) => Open(stage, "map=karrow&at=6_3&is_target_search=1&ally_help=1&stock_num_a=4&stock_num_b=2&stock_num_c=1", "RDU");

    [State("Quest map/Night Market")]
    static IEnumerator<Wait> Market(Stage stage) => Open(stage, "map=market&chance_time=3725&chance_time_type=2", "RRR");

    [State("Quest map/Bounty")]
    static IEnumerator<Wait> Bounty(Stage stage) => Open(stage, "map=bounty", "LD");

    [State("Quest map/Every kind")]
    static IEnumerator<Wait> EveryKind(Stage stage) => Open(stage, "map=gallery&at=4_2&chance_time=90&chance_time_type=1");

    [State("Quest map/Numbers of a step")]
    static IEnumerator<Wait> Step(Stage stage)
    {
        yield return Wait.All(Open(stage, "map=karrow&at=6_3"));
        yield return Wait.Seconds(1); // the camera comes to rest
        // Runs beside this routine, because the numbers appear during the step; waiting for the
        // walk to end could miss them.
        stage.StartRoutine(Walk("R"));
        var numbers = World.Current.All<QuestMapUiManager>().Single().EpEffect.Object;
        while (!numbers.IsActive)
            yield return Wait.Step;
        // Lets the numbers come into view before the clock stops.
        yield return Wait.Seconds(0.3f);
        stage.Clock.Scale = 0;
    }

    [State("Quest map/Enemy")]
    static IEnumerator<Wait> Enemy(Stage stage) => Open(stage, "map=karrow&at=2_3", "R");

    [State("Quest map/Enemy, three answers")]
    static IEnumerator<Wait> ThreeAnswers(Stage stage) => Open(stage, "map=market&at=2_5&battle_skip_flag=1", "R");

    [State("Quest map/Boss")]
    static IEnumerator<Wait> Boss(Stage stage) => Open(stage, "map=karrow&at=8_4", "D");

    /// <summary>
    /// Starts from the same place as ThreeAnswers and then presses ButtonJump in the window that
    /// the step opened.
    /// </summary>
    [State("Quest map/Confirmation")]
    static IEnumerator<Wait> Confirmation(Stage stage) => Answer(stage, "map=market&at=2_5", "R", "ButtonJump");

    [State("Quest map/Ally")]
    static IEnumerator<Wait> Ally(Stage stage) => Open(stage, "map=karrow&at=4_4", "R");

    [State("Quest map/Hiding places")]
    static IEnumerator<Wait> Hints(Stage stage) => Answer(stage, "map=karrow&at=4_4", "R", "ButtonMapDetail");

    [State("Quest map/Bounty hunter")]
    static IEnumerator<Wait> BountyAlly(Stage stage) => Open(stage, "map=bounty&at=5_4", "L");

    /// <summary>
    /// With no steps the button is pressed on the map itself, not in a window.
    /// </summary>
    [State("Quest map/Wanted")]
    static IEnumerator<Wait> Wanted(Stage stage) => Answer(stage, "map=bounty&target_destroy=2", "", "UiMapButton");

    [State("Quest map/Cut-in")]
    static IEnumerator<Wait> Cutin(Stage stage) => Open(stage, "map=karrow&at=4_6", "R");

    /// <summary>
    /// Same start as Cutin; the direction of the step decides what comes up.
    /// </summary>
    [State("Quest map/Popup")]
    static IEnumerator<Wait> Popup(Stage stage) => Open(stage, "map=karrow&at=4_6", "D");

    [State("Quest map/Popup, long")]
    static IEnumerator<Wait> LongPopup(Stage stage) => Open(stage, "map=gallery&at=5_2", "D");

    [State("Quest map/Upgrade")]
    static IEnumerator<Wait> Upgrade(Stage stage) => Answer(stage, "map=karrow&exp=-5", "R", "AutoButton");

    [Benchmark("quest map, bounty")]
    static IEnumerator<Wait> Busy(Stage stage)
    {
        yield return Wait.All(Open(stage, "map=bounty&at=3_3&search_allopen=1&ep=999&upgrade_flag=0"));
        // Makes 60 steps, to and fro between neighbouring cells, so the walk needs little room.
        stage.StartRoutine(Walk(string.Concat(Enumerable.Repeat("LR", 30))));
    }

    static IEnumerator<Wait> Answer(Stage stage, string query, string steps, string button)
    {
        yield return Wait.All(Open(stage, query, steps));
        yield return Wait.All(Press(stage, button));
    }
}
