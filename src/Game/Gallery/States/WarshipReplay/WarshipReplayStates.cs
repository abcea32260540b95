/*
 * Plays a scripted replay of the warship war up to a given turn and freezes it there. Open loads
 * the battle scene with the address of a script, Reach hurries through the turns before the wanted
 * one, and Still waits some seconds more and stops the clock. TurnNow links them by reading the
 * battle manager's turn. Loading and Error call Open directly, as they wait for something other
 * than a turn.
 */
namespace Orvo.Gallery;

using Orvo.Bench;
using Orvo.Server;
using Orvo.WarshipCombat;

/// <summary>The replay of the warship war, stopped at a telling moment of each kind of step.</summary>
static class WarshipReplayStates
{
    /// <summary>
    /// Serves both as the address in Open and as the key of the forced reply in Loading, so the two
    /// must stay the same.
    /// </summary>
    const string ScriptPath = "api/demo/war_script";

    /// <summary>
    /// Reads as: play the script "encounter" up to turn 1, go on for 3 seconds, then stop.
    /// </summary>
    [State("WarshipReplay/Encounter")]
    static IEnumerator<Wait> Encounter(Stage stage) => Still(stage, "encounter", 1, 3);

    [State("WarshipReplay/Repair")]
    static IEnumerator<Wait> Repair(Stage stage) => Still(stage, "all", 1, 1.2f);

    [State("WarshipReplay/Shield")]
    static IEnumerator<Wait> Shield(Stage stage) => Still(stage, "all", 2, 1);

    [State("WarshipReplay/Main cannon charges")]
    static IEnumerator<Wait> MainCharge(Stage stage) => Still(stage, "all", 3, 1.4f);

    [State("WarshipReplay/Sub cannon charges")]
    static IEnumerator<Wait> SubCharge(Stage stage) => Still(stage, "all", 4, 1.4f);

    [State("WarshipReplay/Pods")]
    static IEnumerator<Wait> Pods(Stage stage) => Still(stage, "all", 6, 1.1f);

    [State("WarshipReplay/Boarded")]
    static IEnumerator<Wait> Boarded(Stage stage) => Still(stage, "all", 7, 0.6f);

    [State("WarshipReplay/Launch")]
    static IEnumerator<Wait> Launch(Stage stage) => Still(stage, "all", 8, 1.1f);

    [State("WarshipReplay/Dogfight with a cloak")]
    static IEnumerator<Wait> Dogfight(Stage stage) => Still(stage, "all", 10, 0.8f);

    [State("WarshipReplay/Fighter lost")]
    static IEnumerator<Wait> FighterLost(Stage stage) => Still(stage, "all", 11, 1.2f);

    [State("WarshipReplay/Sub cannon fires")]
    static IEnumerator<Wait> Flak(Stage stage) => Still(stage, "all", 14, 0.9f);

    [State("WarshipReplay/Run at the shield")]
    static IEnumerator<Wait> Run(Stage stage) => Still(stage, "all", 18, 1.35f);

    [State("WarshipReplay/Salvo")]
    static IEnumerator<Wait> Salvo(Stage stage) => Still(stage, "all", 22, 0.9f);

    [State("WarshipReplay/Salvo on the shield")]
    static IEnumerator<Wait> SalvoOnShield(Stage stage) => Still(stage, "all", 20, 1.55f);

    [State("WarshipReplay/Won")]
    static IEnumerator<Wait> Won(Stage stage) => Still(stage, "all", 23, 4);

    [State("WarshipReplay/Lost")]
    static IEnumerator<Wait> Lost(Stage stage) => Still(stage, "loss", 4, 4);

    [State("WarshipReplay/Draw")]
    static IEnumerator<Wait> Draw(Stage stage) => Still(stage, "draw", 5, 4);

    [State("WarshipReplay/Other layout")]
    static IEnumerator<Wait> OtherLayout(Stage stage)
    {
        // Set at the call, before Still takes its first step, so the layout is chosen by the time
        // the scene loads.
        SystemData.SetWarshipCombatLayout(1);
        return Still(stage, "loss", 2, 1.6f);
    }

    [State("WarshipReplay/Loading")]
    static IEnumerator<Wait> Loading(Stage stage)
    {
        yield return Wait.All(stage.SignIn());
        stage.Server.Force(ScriptPath, new ForcedReply { Silent = true });
        // Not Reach, which would wait for a turn that can't come while the script stays
        // unanswered.
        yield return Wait.All(Open(stage, "all"));
        yield return Wait.Seconds(0.5f);
    }

    [State("WarshipReplay/Error")]
    static IEnumerator<Wait> Error(Stage stage)
    {
        yield return Wait.All(stage.SignIn());
        yield return Wait.All(Open(stage, "error"));
        // This script ends in a dialog and not in a turn, so the dialog is the sign to wait for.
        while (Controller.GetTopDialog() == null)
            yield return Wait.Step;
        yield return Wait.Seconds(0.5f);
    }

    /// <summary>Shows smoke on both ships, the salvo, and the ship that breaks.</summary>
    [Benchmark("warship replay, a ship breaks")]
    static IEnumerator<Wait> Breaking(Stage stage) => Reach(stage, "draw", 2);

    static IEnumerator<Wait> Still(Stage stage, string script, int turn, float seconds)
    {
        yield return Wait.All(Reach(stage, script, turn));
        yield return Wait.Seconds(seconds);
        stage.Clock.Scale = 0;
    }

    static IEnumerator<Wait> Reach(Stage stage, string script, int turn)
    {
        yield return Wait.All(stage.SignIn());
        yield return Wait.All(Open(stage, script));
        while (TurnNow() < turn)
        {
            // Runs at eight times the speed until the turn before the wanted one, which passes at
            // normal speed so that the caller's seconds start from there. For turn 3, turns 0 and
            // 1 run at 8 and turn 2 at 1; for turn 1 nothing is hurried.
            stage.Clock.Scale = TurnNow() < turn - 1 ? 8 : 1;
            yield return Wait.Step;
        }
    }

    /// <summary>
    /// Counts as turn 0 while there is no battle manager yet, so Reach simply keeps waiting during
    /// the load.
    /// </summary>
    static int TurnNow() => WarshipCombatBattleManager.Instance?.wcGameManager.Turn ?? 0;

    /// <summary>
    /// With three dollar signs only triple braces are filled in, and the JSON's own braces stay as
    /// they are. "loss" gives the address api/demo/war_script?show=loss. The script name is not
    /// escaped, so it must be a plain word.
    /// </summary>
    static IEnumerator<Wait> Open(Stage stage, string script) =>
        stage.Load("WarshipCombatBattle", $$$"""{"variable":{"callback_api":"{{{ScriptPath}}}?show={{{script}}}"}}""");
}
