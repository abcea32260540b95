/*
 * Opens the operations board with a query that sets up the situation, walks some steps and presses
 * buttons. Play is the usual way: it leaves out the banner, waits for the player's turn, walks and
 * lets things come to rest. Then chains a further action to a state, and Frozen stops the clock at
 * a chosen moment of an animation. States that want the banner or the enemy's script call Open
 * directly, as Play would wait past them.
 */
namespace Orvo.Gallery;

using Orvo.Bench;
using Orvo.GalacticOperations;
using Orvo.Server;
using static SampleWalk;

/// <summary>The board of the operations in both turns, and each of its panels.</summary>
static class OperationStates
{
    /// <summary>
    /// The start of a query: states add further parameters to it, each with its own "&amp;".
    /// </summary>
    const string BesideEnemy = "sector=1&beside=enemy";

    /// <summary>
    /// Counts on a board being there, so it may be used only after Open has finished.
    /// </summary>
    static GOManager Mode => (GOManager)Board!;

    /// <summary>
    /// Open gets no "op_flag=0" here, so the banner plays, and the clock stops one second into it.
    /// </summary>
    [State("Operations/Sector banner")]
    static IEnumerator<Wait> Banner(Stage stage) => Frozen(stage, Open(stage, "sector=2"), 1);

    [State("Operations/Own turn")]
    static IEnumerator<Wait> OwnTurn(Stage stage) => Play(stage, BesideEnemy + "&hp=50");

    [State("Operations/After a step")]
    static IEnumerator<Wait> AfterStep(Stage stage) => Play(stage, "sector=1&hp=50", "D");

    [State("Operations/All items")]
    static IEnumerator<Wait> Items(Stage stage) => Play(stage, "sector=1&items=all&minimap_flag=0");

    [State("Operations/Recovering in danger")]
    static IEnumerator<Wait> Recovering(Stage stage) => Then(Play(stage, "sector=3&hp=30"), Press(stage, "UiMapButton"));

    /// <summary>
    /// Walks up beside the enemy, presses the button and stops 1.35 seconds later, while the turn
    /// is still being played.
    /// </summary>
    [State("Operations/Enemy turn")]
    static IEnumerator<Wait> EnemyTurn(Stage stage) => Frozen(stage, Then(Play(stage, BesideEnemy, "U"), Press(stage, "UiMapButton")), 1.35f);

    /// <summary>
    /// Adds "op_flag=0" itself, since it goes through Open. Play would first wait for the player's
    /// turn.
    /// </summary>
    [State("Operations/Boss appears")]
    static IEnumerator<Wait> Boss(Stage stage) => Frozen(stage, Open(stage, "sector=1&script=all&op_flag=0"), 1);

    [State("Operations/Encounter")]
    static IEnumerator<Wait> Encounter(Stage stage) => Play(stage, BesideEnemy + "&battle_skip_flag=0", "D");

    [State("Operations/Encounter, skipped")]
    static IEnumerator<Wait> EncounterSkipped(Stage stage) => Play(stage, BesideEnemy + "&battle_skip_flag=1&bp=1", "D");

    /// <summary>
    /// Builds on the skipped encounter, whose query leaves 1 BP, and then presses the button for
    /// the most.
    /// </summary>
    [State("Operations/No BP")]
    static IEnumerator<Wait> NoBp(Stage stage) => Then(EncounterSkipped(stage), Press(stage, "ButtonMax"));

    [State("Operations/Too weak")]
    static IEnumerator<Wait> TooWeak(Stage stage) => Play(stage, BesideEnemy + "&hp=5", "D");

    [State("Operations/No HP")]
    static IEnumerator<Wait> NoHp(Stage stage) => Play(stage, "sector=1&hp=1");

    [State("Operations/No EP")]
    static IEnumerator<Wait> NoEp(Stage stage) => Then(Play(stage, "sector=1&hp=60&ep=0"), Press(stage, "UiMapButton"));

    [State("Operations/Trader")]
    static IEnumerator<Wait> Trader(Stage stage) => Play(stage, "sector=1&beside=trader", "D");

    [State("Operations/Trader, question")]
    static IEnumerator<Wait> TraderQuestion(Stage stage) => Then(Trader(stage), Press(stage, "ButtonNegative"));

    [State("Operations/Sector clear")]
    static IEnumerator<Wait> SectorClearAnim(Stage stage) => Play(stage, "sector=1&beside=goal", "R");

    [State("Operations/Check point")]
    static IEnumerator<Wait> CheckPoint(Stage stage) => Play(stage, "sector=2&beside=goal&items=all", "D");

    [State("Operations/Check point, question")]
    static IEnumerator<Wait> CheckPointQuestion(Stage stage) => Then(CheckPoint(stage), Press(stage, "ButtonReturn"));

    [State("Operations/Defeat")]
    static IEnumerator<Wait> LoseAnim(Stage stage)
    {
        yield return Wait.All(Then(Play(stage, BesideEnemy + "&hp=6&battle_skip_flag=1", "D"), Press(stage, "ButtonNormal")));
        // The press only sets off the defeat, so the state waits until its panel is open. There is
        // no limit to this wait.
        while (!Mode.GOUiManager.Panels.LoseAnim.IsOpen)
            yield return Wait.Step;
    }

    [State("Operations/Error")]
    static IEnumerator<Wait> Error(Stage stage)
    {
        yield return Wait.All(Play(stage, "sector=1"));
        // Forced after the board has opened, so that opening it is not hit, and before the walk,
        // whose request should be.
        stage.Server.Force("operations/status", new ForcedReply { Status = 500 });
        yield return Wait.All(Walk("RRD"));
    }

    /// <summary>
    /// Ends as soon as the board is open and does not wait for the player's turn, so that the
    /// enemy's script is what runs while measuring.
    /// </summary>
    [Benchmark("operations, enemy turn", Steps = 150)]
    static IEnumerator<Wait> Script(Stage stage) => Open(stage, "sector=1&script=all&search_allopen=1");

    /// <summary>Opens a board without its banner, and walks as soon as it is the player's turn.</summary>
    static IEnumerator<Wait> Play(Stage stage, string query, string steps = "")
    {
        // For example, "sector=1&hp=50" becomes "sector=1&hp=50&op_flag=0".
        yield return Wait.All(Open(stage, query + "&op_flag=0"));
        // Steps are walked only once the turn is open. With no steps given, the state still waits
        // for this.
        while (!Mode.GOPlayer.IsTurnOpen)
            yield return Wait.Step;
        yield return Wait.All(Walk(steps));
        yield return Wait.Seconds(0.4f);
    }

    /// <summary>
    /// Waits for the first to end before the second is begun. An iterator such as Play runs nothing
    /// when it is merely passed in, so whole states can be handed over as the first part.
    /// </summary>
    static IEnumerator<Wait> Then(IEnumerator<Wait> first, IEnumerator<Wait> second)
    {
        yield return Wait.All(first);
        yield return Wait.All(second);
    }

    static IEnumerator<Wait> Frozen(Stage stage, IEnumerator<Wait> begin, float seconds)
    {
        yield return Wait.All(begin);
        yield return Wait.Seconds(seconds);
        // Comes last: with the scale at 0 the clock stands still, which holds the animation at
        // this moment.
        stage.Clock.Scale = 0;
    }
}
