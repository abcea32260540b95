namespace Orvo.Server;

/// <summary>When notifications may arrive, in whole hours of the player's day.</summary>
sealed class PushWindow
{
    public bool IsOn { get; set; } = true;

    public int Start { get; set; } = 8;

    public int End { get; set; } = 21;

    public bool IsSummerTime { get; set; }
}
