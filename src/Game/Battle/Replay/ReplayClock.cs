namespace Orvo.Battle;

using static BattleDefine;
using static BattleManager;

/// <summary>
/// Says what the replay does next, and when. Below 0 it goes through the states of the opening; from 0 on it counts turns: the
/// sides meet in turn 0, then they fight, and one step after the last turn is the end.
/// </summary>
sealed class ReplayClock
{
    /// <summary>Turns before the limit in which the player is warned.</summary>
    const int AlertTurns = 10;

    /// <summary>Frames since the last step. Below 0 they are a pause before the next one.</summary>
    int _frames;

    /// <summary>The last turn that is fought.</summary>
    public int LastTurn { get; init; }

    /// <summary>The turn in which the time is up.</summary>
    public int TurnLimit { get; init; } = 1;

    /// <summary>Steps between the front rows at the beginning.</summary>
    public int Distance { get; init; }

    /// <summary>Traps and penalties take the place of the fight.</summary>
    public REASON Reason { get; init; }

    /// <summary>The state or turn of the next step.</summary>
    public int Turn { get; private set; } = (int)BattleState.Prepare;

    /// <summary>A turn of the fight is still to come.</summary>
    public bool IsFighting => Turn > 0 && Turn <= LastTurn;

    public bool IsOver => Turn > LastTurn + 1;

    public bool IsTimeRunningOut => Turn == TurnLimit - AlertTurns;

    /// <summary>Steps that still lie between the two sides.</summary>
    public int DistanceLeft => Math.Max(0, Distance - Turn);

    /// <summary>The player wants to see it from the start. That comes in place of the next turn.</summary>
    public bool IsReplayAsked { get; private set; }

    /// <summary>Share of the time that is left in a turn.</summary>
    public float TimeLeftIn(int turn) => Math.Clamp(1 - turn / (float)TurnLimit, 0, 1);

    /// <summary>Counts a frame in which nothing holds the replay up.</summary>
    /// <param name="interval">Frames that its speed puts between two steps.</param>
    /// <returns>Whether the next step is due.</returns>
    public bool Tick(int interval)
    {
        if (_frames++ <= interval)
            return false;
        _frames = 0;
        return true;
    }

    /// <summary>The step has been taken.</summary>
    public void Advance() => Turn = ((BattleState)Turn, Reason) switch
    {
        (BattleState.Prepare_Start, REASON.TRAP) => (int)BattleState.Trap,
        (BattleState.Prepare_Start, REASON.PUNISH_LV or REASON.PUNISH_STICK) => (int)BattleState.Punishment,
        _ => Turn + 1,
    };

    /// <returns>False when it is too late: no turn is left in whose place the replay could begin.</returns>
    public bool AskForReplay() => IsReplayAsked = IsFighting;

    /// <param name="pause">Frames before the opening begins.</param>
    public void Restart(int pause)
    {
        Turn = (int)BattleState.Replay;
        _frames = -pause;
        IsReplayAsked = false;
    }
}
