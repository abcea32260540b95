namespace Orvo.Utils;

/// <summary>Which time something moves with.</summary>
public enum UpdateModeType
{
    Normal,

    /// <summary>It goes on while the game is slowed down or stopped.</summary>
    UnscaledTime,
}

static class UpdateModeExtensions
{
    /// <summary>Seconds in this step.</summary>
    public static float Delta(this UpdateModeType mode, Clock clock) => mode == UpdateModeType.UnscaledTime ? clock.RealDelta : clock.Delta;
}
