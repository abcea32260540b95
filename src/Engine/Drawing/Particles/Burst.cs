namespace Orvo.Engine;

/// <summary>Many particles at once.</summary>
public sealed class Burst
{
    /// <summary>Seconds after the start of a round.</summary>
    public float at;

    public int count = 10;
}
