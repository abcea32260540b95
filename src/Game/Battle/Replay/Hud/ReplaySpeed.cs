namespace Orvo.Battle;

/// <summary>A speed of the replay. It is chosen by a place of the slider: -3 is the fastest, 0 normal, 3 a pause.</summary>
/// <param name="Interval">Frames between two turns.</param>
/// <param name="Index">Index into tables that have a value for each speed.</param>
/// <param name="TimeScale">How fast game time runs.</param>
public readonly record struct ReplaySpeed(int Interval, int Index, float TimeScale)
{
    public const int Fastest = -3, Paused = 3;

    /// <summary>So many frames that no turn follows.</summary>
    const int Never = 9999;

    public static ReplaySpeed Of(int slider) => slider switch
    {
        < 0 => new(0, -slider, -slider + 0.5f),
        0 => new(0, 0, 1),
        1 => new(30, 0, 1),
        2 => new(60, 0, 1),
        _ => new(Never, 0, 1),
    };
}
