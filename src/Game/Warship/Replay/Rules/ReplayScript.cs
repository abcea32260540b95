namespace Orvo.WarshipCombat;

/// <summary>The script of a replay, checked once: what is malformed counts as missing.</summary>
public sealed class ReplayScript
{
    /// <summary>The number of levels of smoke.</summary>
    const int SmokeScale = 3;

    /// <summary>The hull at or below which each level of smoke shows.</summary>
    static readonly int[] smokeThresholdDefault = [50, 30, 10];

    readonly Json _variable;
    readonly int[] _smokeThreshold;

    public ReplayScript(Json variable)
    {
        _variable = variable;
        _smokeThreshold = [.. Enumerable.Range(0, SmokeScale).Select(i => variable[$"smoke_flag_param{i + 1}"].ParseInt() ?? smokeThresholdDefault[i])];
        var steps = new List<ReplayStep>();
        for (int turn = 1; variable.Has($"turn{turn}_player"); turn++)
            steps.Add(ReplayStep.Read(variable, $"turn{turn}_"));
        Steps = steps;
        Result = (IsBroken(1), IsBroken(2)) switch
        {
            (false, true) => GameResult.Win,
            (true, false) => GameResult.Lose,
            (true, true) => GameResult.Draw,
            _ => GameResult.None,
        };

        bool IsBroken(int side) => steps.Exists(step => step.Side == side && step.IsShipBroken);
    }

    public IReadOnlyList<ReplayStep> Steps { get; }

    public GameResult Result { get; }

    /// <summary>The seconds that most steps last; null keeps those of the replay before.</summary>
    public float? Pause => (float?)_variable["wait_for_next_turn_time"].Number;

    /// <param name="turn">The number of the turn, from 1; beyond the end there is <see cref="ReplayStep.Nothing"/>.</param>
    public ReplayStep this[int turn] => turn >= 1 && turn <= Steps.Count ? Steps[turn - 1] : ReplayStep.Nothing;

    public ReplayShip Ship(int side) => new(_variable, side);

    /// <summary>Finds a label, a sound or an address; null when it was not sent.</summary>
    public string? Text(string key) => _variable[key].Text;

    /// <returns>The level of smoke: from 0 for a little to 2; -1 for none.</returns>
    public int SmokeLevel(int hull) => Array.FindLastIndex(_smokeThreshold, threshold => threshold >= hull);
}
