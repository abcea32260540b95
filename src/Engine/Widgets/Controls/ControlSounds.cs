namespace Orvo.Engine;

/// <summary>Where controls send the names of their sounds.</summary>
public sealed class ControlSounds
{
    public Action<string> Play { get; set; } = static _ => { };
}
