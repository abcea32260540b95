namespace Orvo.Utils;

/// <summary>The times with which something can move.</summary>
public enum UpdateModeType
{
    Normal,

    /// <summary>Real time, which goes on while the game is slowed down or stopped.</summary>
    UnscaledTime,
}

static class UpdateModeExtensions
{
    /// <summary>Finds the seconds in this step.</summary>
    public static float Delta(this UpdateModeType mode, Clock clock) => mode == UpdateModeType.UnscaledTime ? clock.RealDelta : clock.Delta;
}
