/*
 * Sets up a replay for the tests and moves it through game time. The constructor prepares the
 * game, forces the script and creates the replay with this object as its host; Start then waits
 * until it is ready and begins the battle. Run, RunTo and RunUntil let time pass from wherever the
 * clock stands, and startUi counts each time the replay hands back. Script builds the reply from
 * short step texts.
 */
namespace Orvo.Game.Tests;

using System.Runtime.CompilerServices;
using System.Text.Json.Nodes;
using Orvo.Server;
using Orvo.WarshipCombat;

/// <summary>A replay to which a stand-in for the bridge has handed over.</summary>
sealed class ReplayRun : IReplayHost
{
    public const string ScriptPath = "api/guild/event/warship_combat/warship_combat_battle";

    readonly SignedInGame _game;

    public ReplayRun(SignedInGame game, ForcedReply answer)
    {
        _game = game;
        game.Begin();
        game.Show("EmptyContent");
        // Must come before Create, so that the replay's request meets this answer. Object is set
        // before Create as well, since the replay receives this host there.
        game.Server.Force(ScriptPath, answer);
        Object = new SceneObject("Bridge", new SceneObject("Screen"));
        Replay = WarshipCombatBattleManager.Create(this);
    }

    public SceneObject Object { get; }

    public WarshipCombatBattleManager Replay { get; }

    public WarshipCombatBattleGameManager Turns => Replay.wcGameManager;

    public string Shot => Replay.wcTurnAction.CameraAnim.State;

    /// <summary>How often the replay has handed back.</summary>
    public int Returns { get; private set; }

    /// <param name="steps">Each is a side, an effect or "-", and values: "2 deffence_main param_hp=40".</param>
    /// <param name="variables">More of them, as "key=value".</param>
    public static ForcedReply Script(string[] steps, string variables = "")
    {
        // Both ships get the same base values and gun positions, so tests can rely on a hull of 90
        // and a shield of 50.
        var variable = new JsonObject { ["wait_for_next_turn_time"] = 2 };
        foreach (string side in new[] { "p1_", "p2_" })
        {
            Add(side, "warship_number=3 param_hp=90 param_shield=50".Split(' '));
            variable[side + "tl0_pos"] = new JsonArray(4, 0, 0);
            variable[side + "lc0_pos"] = new JsonArray(2, 1, 0);
        }

        // Added after the base values, so a variable of the same name replaces them.
        Add("", variables.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        // "2 deffence_main param_hp=40" as the first step becomes turn1_player=2,
        // turn1_effect=deffence_main and turn1_param_hp=40. The second word is required; with "-"
        // the effect is left out altogether.
        foreach (var (i, words) in steps.Select(static step => step.Split(' ')).Index())
            Add($"turn{i + 1}_", [$"player={words[0]}", .. words[1] == "-" ? [] : new[] { $"effect={words[1]}" }, .. words[2..]]);
        return ForcedReply.Of(new JsonObject { ["variable"] = variable, ["image"] = new JsonObject() }.ToJsonString());

        void Add(string prefix, string[] pairs)
        {
            // Each pair needs a "=", and its value is sent as text, even when it is a number.
            foreach (string[]? pair in pairs.Select(static pair => pair.Split('=')))
                variable[prefix + pair[0]] = pair[1];
        }
    }

    public void startUi() => Returns++;

    public ReplayRun Start()
    {
        // A replay whose script was refused doesn't get ready, so it needs a successful retry
        // before this call.
        _game.RunUntil(() => Replay.isGameReady);
        Replay.StartBattle();
        Object.Parent!.IsActive = false;
        return this;
    }

    /// <summary>Goes on to some seconds after the start of a turn.</summary>
    public void RunTo(int turn, double seconds = 0)
    {
        // A turn that has already begun or passed doesn't wait; the seconds then count from now.
        _game.RunUntil(() => Turns.Turn >= turn);
        Run(seconds);
    }

    public void Run(double seconds) => _game.World.RunSeconds(seconds);

    /// <returns>The seconds that it took.</returns>
    public double RunUntil(Func<bool> isThere, [CallerArgumentExpression(nameof(isThere))] string? condition = null)
    {
        // Game time, not real time, so the result doesn't depend on the speed of the machine.
        double start = _game.World.Clock.Time;
        _game.RunUntil(isThere, condition);
        return _game.World.Clock.Time - start;
    }

    /// <summary>
    /// Header first, then footer. The states are read when the sequence is enumerated, so call it
    /// at the moment to be checked.
    /// </summary>
    public static IEnumerable<bool> BarButtons() =>
        Controller.Header!.ButtonSettings.Concat(Controller.Footer!.ButtonSettings).Select(static setting => setting.Button.interactable);
}
