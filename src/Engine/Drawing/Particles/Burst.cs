namespace Orvo.Engine;

/// <summary>A moment at which many particles come at once.</summary>
public sealed class Burst
{
    /// <summary>The moment, in seconds after the start of a round.</summary>
    public float at;

    public int count = 10;
}
