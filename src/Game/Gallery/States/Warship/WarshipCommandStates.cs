/*
 * Opens the bridge of the warship war in a named set-up and taps its way to a dialog. Open signs
 * in, has SetUp ask the server for the set-up and load the scene, and then taps each path in turn
 * through Tap and Find. States that need a request to hang or to bring a special answer force that
 * reply on the stage's server just before the action that sends it. SetUp and Find are open to
 * other classes too; SetUp does not sign in, so its callers must.
 */
namespace Orvo.Gallery;

using Orvo.Bench;
using Orvo.Network;
using Orvo.Server;
using Orvo.WarshipCombat;

/// <summary>The bridge of the warship war with its dialogs, in the set-ups of the server's demo page.</summary>
static class WarshipCommandStates
{
    const string Usual = "Third turn";

    /// <summary>
    /// Looked up anew at each use, so it follows a reloaded scene. Single throws when there is no
    /// bridge, or more than one, so use it only after the scene has loaded.
    /// </summary>
    static SceneObject Bridge => World.Current.All<WarshipCombat>().Single().Object;

    [State("Warship/Bridge")]
    static IEnumerator<Wait> ThirdTurn(Stage stage) => Open(stage, Usual);

    [State("Warship/Bridge, first turn")]
    static IEnumerator<Wait> FirstTurn(Stage stage) => Open(stage, "First turn");

    [State("Warship/Bridge, ready to fire")]
    static IEnumerator<Wait> ReadyToFire(Stage stage) => Open(stage, "Ready to fire");

    [State("Warship/Bridge, shot ordered")]
    static IEnumerator<Wait> ShotOrdered(Stage stage) => Open(stage, "Shot ordered");

    [State("Warship/Bridge, main cannon down")]
    static IEnumerator<Wait> MainCannonDown(Stage stage) => Open(stage, "Main cannon down");

    [State("Warship/Bridge, heavy damage")]
    [Benchmark("warship bridge, both ships burning")]
    static IEnumerator<Wait> HeavyDamage(Stage stage) => Open(stage, "Heavy damage");

    [State("Warship/Bridge, fighter out")]
    static IEnumerator<Wait> FighterOut(Stage stage) => Open(stage, "Fighter out");

    [State("Warship/Bridge, nothing left to spend")]
    static IEnumerator<Wait> AllSpent(Stage stage) => Open(stage, "Nothing left to spend");

    /// <summary>
    /// Needs no tap: the set-up bears on the answer that comes next, so no other request should
    /// come between the set-up and the loading of the bridge.
    /// </summary>
    [State("Warship/Bridge, no texts")]
    static IEnumerator<Wait> NoTexts(Stage stage) => Open(stage, "Next answer: no texts");

    [State("Warship/Bridge, debug buttons")]
    static IEnumerator<Wait> Debug(Stage stage)
    {
        yield return Wait.All(Open(stage, Usual));
        var buttons = Bridge.Find<DebugButtons>()!;
        // SetUp has just switched this off, so it has to be switched on again after Open, and
        // before the debug call.
        buttons.IsAllowed = true;
        buttons.applyDebug("demo", WarshipCombat.Api + "debug_next_turn?debug=1");
    }

    /// <summary>
    /// Leaves out Open and its set-up, since the bridge is to be seen before its first answer. The
    /// silent reply must be in place before the scene loads and asks for init.
    /// </summary>
    [State("Warship/Turn starts")]
    static IEnumerator<Wait> TurnStart(Stage stage)
    {
        yield return Wait.All(stage.SignIn());
        stage.Server.Force(WarshipCombat.Api + "init", new ForcedReply { Silent = true });
        yield return Wait.All(stage.Load("WarshipCombat"));
        yield return Wait.Seconds(0.5f);
    }

    [State("Warship/Loading")]
    static IEnumerator<Wait> Loading(Stage stage)
    {
        yield return Wait.All(Open(stage, Usual));
        // Forced only now, so that the bridge has opened in the normal way and just the reload is
        // left waiting.
        stage.Server.Force(WarshipCombat.Api + "reload", new ForcedReply { Silent = true });
        yield return Wait.All(Tap(stage, "ButtonReload"));
    }

    [State("Warship/Charge")]
    static IEnumerator<Wait> Charge(Stage stage) => Open(stage, Usual, "MyShipChargeInfo/MainCannonChargeInfo");

    [State("Warship/Charge, over-charge")]
    static IEnumerator<Wait> OverCharge(Stage stage) => Open(stage, "Shield over-charge", "MyShipChargeInfo/ShieldChargeInfo");

    /// <summary>
    /// The paths are tapped in order: the first opens the charge dialog, and the second is a button
    /// inside it, which can't be found before that.
    /// </summary>
    [State("Warship/Charge, question")]
    static IEnumerator<Wait> Question(Stage stage) => Open(stage, "Shield over-charge", "MyShipChargeInfo/ShieldChargeInfo", "DialogCharge/ButtonChargeInfo");

    [State("Warship/Power")]
    static IEnumerator<Wait> Power(Stage stage) => Open(stage, Usual, "PowerInfo/ButtonElement");

    [State("Warship/Power result")]
    static IEnumerator<Wait> PowerResult(Stage stage) => Open(stage, "Five capsules", "PowerInfo/ButtonElement", "ButtonMaxInfo");

    [State("Warship/Power result, level-up")]
    static IEnumerator<Wait> LevelUp(Stage stage) => Open(stage, "Level-up at the next gain", "PowerInfo/ButtonElement", "ButtonOnceInfo");

    /// <summary>
    /// Taps the same button as Power. What opens depends on the set-up alone, here one without EP.
    /// </summary>
    [State("Warship/Recovery")]
    static IEnumerator<Wait> Recovery(Stage stage) => Open(stage, "No EP", "PowerInfo/ButtonElement");

    [State("Warship/Recovery, no crystals")]
    static IEnumerator<Wait> NoCrystals(Stage stage) => Open(stage, "No EP, no crystals", "PowerInfo/ButtonElement");

    [State("Warship/Hangar")]
    static IEnumerator<Wait> Hangar(Stage stage) => Open(stage, Usual, "VehicleInfo", "DialogVehicle/Row");

    [State("Warship/Hangar, fighter out")]
    static IEnumerator<Wait> Recall(Stage stage) => Open(stage, "Fighter out", "VehicleInfo");

    [State("Warship/Fire")]
    static IEnumerator<Wait> Fire(Stage stage) => Open(stage, "Ready to fire", "MainCannonFireInfo");

    /// <summary>
    /// Same tap as Fire; with a shot already ordered it leads to the abort instead.
    /// </summary>
    [State("Warship/Abort")]
    static IEnumerator<Wait> Abort(Stage stage) => Open(stage, "Shot ordered", "MainCannonFireInfo");

    [State("Warship/Boarding")]
    static IEnumerator<Wait> Boarding(Stage stage) => Open(stage, Usual, "AbordageInfo");

    [State("Warship/Roles")]
    static IEnumerator<Wait> Roles(Stage stage) => Open(stage, Usual, "AbordageInfo", "DialogAbordage/RoleButtonInfo");

    /// <summary>
    /// Reaches the roles through the power dialog, where Roles goes through the boarding dialog.
    /// </summary>
    [State("Warship/Roles, none")]
    static IEnumerator<Wait> NoRole(Stage stage) => Open(stage, "No role", "PowerInfo/ButtonElement", "DialogPower/RoleButtonInfo");

    [State("Warship/Action log")]
    static IEnumerator<Wait> ActionLog(Stage stage) => Open(stage, "Ready to fire", "ButtonLog");

    [State("Warship/Combat log")]
    static IEnumerator<Wait> CombatLog(Stage stage) => Open(stage, "Long logs", "ButtonLog", "DialogLog/DialogButton", "ButtonPrev");

    [State("Warship/Combat log, empty")]
    static IEnumerator<Wait> EmptyCombatLog(Stage stage)
    {
        yield return Wait.All(Open(stage, "Long logs", "ButtonLog", "DialogLog/DialogButton"));
        // Goes in between opening the log and paging back, so it answers the request of
        // ButtonPrev. The body names the turns 5 and 6 but carries no entries, which makes the
        // page empty.
        stage.Server.Force(WarshipCombat.Api + "combat_log", new ForcedReply { Body = """{"target_combat_turn":5,"next_combat_turn":6}"""u8.ToArray() });
        yield return Wait.All(Tap(stage, "ButtonPrev"));
    }

    /// <summary>
    /// Same tap as Charge, but while the cannon cools down it brings a message.
    /// </summary>
    [State("Warship/Message")]
    static IEnumerator<Wait> Message(Stage stage) => Open(stage, "Cooling down", "MyShipChargeInfo/MainCannonChargeInfo");

    [State("Warship/Refused")]
    static IEnumerator<Wait> Refused(Stage stage) => Open(stage, "Next answer: no success");

    [State("Warship/Error")]
    static IEnumerator<Wait> Error(Stage stage) => Open(stage, "Next answer: code 300");

    /// <summary>
    /// Outlasts the set-up's five seconds: SetUp waits 1 s after the scene is there and this adds
    /// 4.5 s, so 5.5 s in all. Change either wait and the sum must still pass 5.
    /// </summary>
    [State("Warship/Next turn")]
    static IEnumerator<Wait> NextTurn(Stage stage)
    {
        yield return Wait.All(Open(stage, "5 s left"));
        yield return Wait.Seconds(4.5f);
    }

    [State("Warship/Next turn, loading")]
    static IEnumerator<Wait> NextTurnLoading(Stage stage)
    {
        yield return Wait.All(NextTurn(stage));
        // Has to be forced before the tap below, which closes the turn and sends the request.
        stage.Server.Force(WarshipCombat.Api + "turn_end", new ForcedReply { Silent = true });
        yield return Wait.All(Tap(stage, "DialogNextTurn"));
    }

    /// <summary>Replaces the player's war with a set-up of the demo page, and opens the bridge.</summary>
    internal static IEnumerator<Wait> SetUp(string setUp)
    {
        // Asked directly, so that no state depends on how fast a page loads.
        string address = NetworkManager.GetUri("demo/warship?show=" + NetworkUtility.Escape(setUp));
        // The name is escaped because set-ups hold spaces, commas and colons, as in "Next answer:
        // code 300".
        var request = World.The<Http>().Send(address, null, NetworkManager.UserAgent);
        // The server must be done before the scene loads, or the bridge could fetch the war as it
        // was before. The answer itself is not read.
        while (!request.IsCompleted)
            yield return Wait.Step;
        Controller.LoadScene("WarshipCombat");
        // Bridge can be used only once the scene is current, so this wait must come before the
        // next line.
        while (World.Current.Scenes.Current != "WarshipCombat")
            yield return Wait.Step;
        Bridge.Find<DebugButtons>()!.IsAllowed = false; // a debug build would show them on every page
        yield return Wait.Seconds(1);
    }

    /// <param name="path">The names of objects of the bridge, each somewhere below the one before.</param>
    internal static SceneObject Find(string path) => path.Split('/').Aggregate(Bridge, (above, name) => above.FindBelow(name)!);

    /// <summary>
    /// With no taps the state is the bare bridge. Each path starts from the bridge again, not from
    /// the dialog opened last, so a dialog's parts need a path that is clear from there.
    /// </summary>
    static IEnumerator<Wait> Open(Stage stage, string setUp, params string[] taps)
    {
        yield return Wait.All(stage.SignIn());
        yield return Wait.All(SetUp(setUp));
        foreach (string path in taps)
            yield return Wait.All(Tap(stage, path));
    }

    static IEnumerator<Wait> Tap(Stage stage, string path)
    {
        yield return Wait.All(stage.Tap(Find(path)));
        // Gives a dialog time to appear, so that the next path finds its objects.
        yield return Wait.Seconds(0.6f);
    }
}
