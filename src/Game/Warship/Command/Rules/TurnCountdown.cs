namespace Orvo.WarshipCombat;

/// <summary>The time left in a turn. It keeps no timer of its own: it is told the time on the wall whenever it is asked.</summary>
sealed class TurnCountdown
{
    double timerStartTime;
    bool nextTurnFlag;

    public bool isTimerStartFlag { get; private set; }

    /// <summary>The seconds that were left when the countdown was started.</summary>
    public double nextTurnTime { get; private set; }

    public void Start(double rest, double now)
    {
        nextTurnTime = rest;
        timerStartTime = now;
        isTimerStartFlag = true;
    }

    /// <summary>Marks the turn as over, whatever time is left or is told later.</summary>
    public void End()
    {
        isTimerStartFlag = true;
        nextTurnFlag = true;
    }

    public void Stop()
    {
        isTimerStartFlag = false;
        nextTurnFlag = false;
    }

    /// <summary>Tells the whole seconds that are left; the turn is over at 0.</summary>
    public int SecondsLeft(double now) => isTimerStartFlag && !nextTurnFlag ? (int)Math.Clamp(nextTurnTime - (now - timerStartTime), 0, int.MaxValue) : 0;

    public bool IsOver(double now) => isTimerStartFlag && SecondsLeft(now) == 0;
}
